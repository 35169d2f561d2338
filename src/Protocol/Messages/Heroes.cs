/*
 * Carries the player's heroes and what is done with them: levels, upgrades, conversion,
 * restoration, potentials, accessories and costumes. HeroDataPacket is the full row, used by the
 * first list and by updates, while the narrower answers bring just the changed values for the
 * receiver to merge into its own row. Several answers derive from their request and so echo its
 * fields.
 */
namespace Common;

public sealed partial class HeroDataPacket : IMessage
{
    public string UID { get; set; } = "";
    public long TID { get; set; }
    public long Level { get; set; }
    public short Grade { get; set; }

    /// <summary>Spare copies.</summary>
    public long Stack { get; set; }

    public long CostumeID { get; set; }
    public long RuneID { get; set; }

    /// <summary>
    /// A byte in memory, marked As&lt;int&gt; for the message, so assigning a larger value needs a
    /// cast that can cut it off.
    /// </summary>
    [As<int>]
    public byte Status { get; set; }

    /// <summary>
    /// Marked NotSent, so a receiver cannot rely on it; a packet that was never given a time holds
    /// the DateTime default.
    /// </summary>
    [NotSent]
    public DateTime CreateTime { get; set; }
}

public sealed partial class ReqHeroes : IMessage
{
    /// <summary>
    /// A string here, while the chat and crew messages hold KID as a long, so it needs converting
    /// between them.
    /// </summary>
    public string KID { get; set; } = "";
}

public sealed partial class AnsHeroes : IMessage
{
    public List<HeroDataPacket> Heroes { get; set; } = [];
}

public sealed partial class NtfUpdateHero : IMessage
{
    public List<HeroDataPacket> Heroes { get; set; } = [];
}

public sealed class ReqHeroLevelUp : TIDPacket;

public sealed partial class AnsHeroLevelUp : IMessage
{
    public long TID { get; set; }
    public long Level { get; set; }
}

public sealed class ReqHeroUpgrade : TIDListPacket;

public sealed partial class AnsHeroUpgrade : IMessage
{
    /// <summary>
    /// One entry for each upgraded hero, since the request takes a list; match them by TID and not
    /// by position.
    /// </summary>
    public List<(long TID, short Grade)> Results { get; set; } = [];
}

/// <summary>Turns heroes into rewards.</summary>
public sealed class ReqHeroConversion : TIDListPacket;

public sealed partial class AnsHeroConversion : IMessage
{
    public RewardResultPacket Reward { get; set; } = new();
}

/// <summary>Takes a hero back to the first level.</summary>
public sealed class ReqHeroRestoration : TIDPacket;

public sealed partial class AnsHeroRestoration : IMessage
{
    public long TID { get; set; }

    /// <summary>The hero experience that came back.</summary>
    public long AddExp { get; set; }
}

/// <summary>Rolls the free potentials anew. Answered by <see cref="NtfUpdateHeroPotential"/>.</summary>
public sealed class ReqHeroPotential : TIDPacket;

public sealed partial class NtfUpdateHeroPotential : IMessage
{
    public long TID { get; set; }

    /// <summary>
    /// The rows carry no slot number, so their order is all that can tie them to the SlotIndex of a
    /// lock request. Do not sort them.
    /// </summary>
    [WideCount]
    public List<(long TID, bool Fix)> Potentials { get; set; } = [];
}

public partial class ReqHeroPotentialLockStatus : IMessage
{
    public long HeroTID { get; set; }
    public short SlotIndex { get; set; }
    public bool Fix { get; set; }
}

public sealed class AnsHeroPotentialLockStatus : ReqHeroPotentialLockStatus;

public sealed partial class AnsHeroAccessories : IMessage
{
    /// <summary>
    /// Four fixed places for each hero, not a list; a fifth accessory would change the tuple and
    /// its readers.
    /// </summary>
    public List<(long HeroTID, long TID1, long TID2, long TID3, long TID4)> AccessoryTIDs { get; set; } = [];
}

public partial class ReqHeroAccessoryLevelUp : IMessage
{
    public long HeroTID { get; set; }

    /// <summary>The row of the next level.</summary>
    public long AccessoryTID { get; set; }
}

public sealed class AnsHeroAccessoryLevelUp : ReqHeroAccessoryLevelUp;

public sealed partial class AnsCostumes : IMessage
{
    public List<long> Costumes { get; set; } = [];
}

public sealed class NtfUpdateCostume : TIDPacket;

public sealed class ReqEquipCostume : TIDPacket;

public sealed class AnsEquipCostume : TIDPacket;

public sealed class ReqBuyCostume : TIDPacket;

public sealed class AnsBuyCostume : TIDPacket;
