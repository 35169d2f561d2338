/*
 * Carries play on the field maps: entering and leaving, clears, monster drops, deaths and
 * revivals, buffs, NPCs and summoned monsters. A clear sends a battle report and gets back the
 * rank and a reward. Buff ends and NPC cooldowns are points in time, not durations. Summon rewards
 * reuse the dungeon clear messages whole, so a change to those changes the summon messages as
 * well.
 */
namespace Common;

public sealed partial class MapDataPacket : IMessage
{
    public long TID { get; set; }
    public long Rank { get; set; }

    /// <summary>The highest level cleared of each event summon.</summary>
    public List<(long TID, short Level)> SummonList { get; set; } = [];
}

public sealed partial class FieldNpcDataPacket : IMessage
{
    public long TID { get; set; }
    public DateTime CoolTime { get; set; }
}

public sealed class ReqMaps : EmptyPacket;

public sealed partial class AnsMaps : IMessage
{
    public List<MapDataPacket> Maps { get; set; } = [];
}

public sealed partial class ReqEnterMap : IMessage
{
    public long TID { get; set; }
    public long Rank { get; set; }
}

public sealed partial class AnsEnterMap : IMessage
{
    /// <summary>
    /// The elements have no names, so they are read as Item1 and Item2. Their types match those of
    /// SummonList in MapDataPacket.
    /// </summary>
    public List<(long, short)> Details { get; set; } = [];
}

public sealed class ReqLeaveMap : EmptyPacket;

public sealed class AnsLeaveMap : EmptyPacket;

public sealed partial class ReqClearMap : IMessage
{
    public BattleReportPacket Report { get; set; } = new();
}

public sealed partial class AnsClearMap : IMessage
{
    public long Rank { get; set; }

    /// <summary>True when this clear raised the rank.</summary>
    public bool IsFirst { get; set; }

    public RewardResultPacket Reward { get; set; } = new();
}

/// <summary>The monsters that died since the last one.</summary>
public sealed partial class ReqDrop : SecurePacket
{
    /// <summary>
    /// Serial tells apart two monsters of the same kind: two deaths of TID 7 are two entries with
    /// different serials. Do not collapse the list by TID.
    /// </summary>
    public List<(int Serial, long TID)> Drops { get; set; } = [];
}

public class ReqDie : TIDPacket;

public sealed class AnsDie : ReqDie;

public partial class ReqRevive : IMessage
{
    public List<long> TIDs { get; set; } = [];
}

/// <summary>
/// Inherits the request's list, so the answer names the revived heroes in the same form.
/// </summary>
public sealed class AnsRevive : ReqRevive;

public sealed partial class AnsBuffs : IMessage
{
    public List<(long TID, DateTime EndTime)> Buffs { get; set; } = [];
}

public sealed partial class NtfAddBuff : IMessage
{
    public long TID { get; set; }

    /// <summary>When the buff ends.</summary>
    public DateTime Value { get; set; }
}

/// <summary>All of them, where its base brings what changed.</summary>
public sealed class AnsFieldNpcs : NtfUpdateFieldNpc;

public partial class NtfUpdateFieldNpc : IMessage
{
    /// <summary>
    /// Serves both the full list and the changes. AnsFieldNpcs passes a type test for this class,
    /// so test for it first, or a full list is handled as a partial update.
    /// </summary>
    public List<FieldNpcDataPacket> Npcs { get; set; } = [];
}

public sealed partial class ReqFieldNpcInteraction : IMessage
{
    public int Serial { get; set; }
    public long TID { get; set; }
}

public sealed partial class AnsFieldNpcInteraction : IMessage
{
    /// <summary>
    /// Echoes the request's Serial, so the answer can be matched to one NPC even if others share
    /// its TID.
    /// </summary>
    public int Serial { get; set; }
    public long TID { get; set; }
    public DateTime CoolTime { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class ReqSummonMonster : TIDValuePacket;

public sealed class AnsSummonMonster : TIDValuePacket;

public sealed class ReqSummonMonsterReward : ReqDungeonClear;

public sealed class AnsSummonMonsterReward : AnsDungeonClear;
