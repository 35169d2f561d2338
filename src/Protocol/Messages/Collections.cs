/*
 * Carries runes, monster essences and the collection rewards claimed for them or for other
 * entries. Lists and notices share one shape through inheritance, so the message type alone tells
 * a full list from an addition or an update.
 */
namespace Common;

public sealed partial class RuneDataPacket : IMessage
{
    public long TID { get; set; }
    public long Stack { get; set; }
}

public sealed partial class MonsterEssenceDataPacket : IMessage
{
    public long TID { get; set; }
    public long Stack { get; set; }
}

/// <summary>The entries whose reward was taken.</summary>
public sealed partial class AnsCollectionList : IMessage
{
    public List<long> TIDs { get; set; } = [];
}

public sealed partial class ReqCollectionReward : IMessage
{
    public List<long> LevelTIDs { get; set; } = [];
    public List<long> GradeTIDs { get; set; } = [];
}

public sealed partial class AnsCollectionReward : IMessage
{
    /// <summary>
    /// Level and grade entries stay in separate lists, as in the request, so a claimed TID can be
    /// marked in the right group.
    /// </summary>
    public List<long> LevelTIDs { get; set; } = [];
    public List<long> GradeTIDs { get; set; } = [];
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed partial class AnsMonsterEssences : IMessage
{
    public List<MonsterEssenceDataPacket> Essence { get; set; } = [];
}

public partial class NtfAddMonsterEssence : IMessage
{
    public List<MonsterEssenceDataPacket> Essences { get; set; } = [];
}

public sealed class NtfUpdateMonsterEssence : NtfAddMonsterEssence;

public partial class AnsRunes : IMessage
{
    public List<RuneDataPacket> Runes { get; set; } = [];
}

public sealed class NtfAddRune : AnsRunes;

/// <summary>
/// Derives from AnsRunes, so a type test for AnsRunes matches it too; test for the notices first.
/// </summary>
public sealed class NtfUpdateRune : AnsRunes;

public partial class ReqRuneEquip : IMessage
{
    public long TID { get; set; }
    public long HeroTID { get; set; }
}

public sealed class AnsRuneEquip : ReqRuneEquip;
