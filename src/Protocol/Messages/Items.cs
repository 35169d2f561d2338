/*
 * Carries the item inventory, its changes and the use of items. The first answer brings cooldowns
 * beside the items, and using an item returns the new cooldown of its category with the reward.
 */
namespace Common;

public sealed partial class ItemDataPacket : IMessage
{
    public string UID { get; set; } = "";
    public long TID { get; set; }
    public long Stack { get; set; }

    [NotSent]
    public DateTime CreateTime { get; set; }
}

public sealed partial class ReqItems : IMessage
{
    public string KID { get; set; } = "";
}

public sealed partial class AnsItems : IMessage
{
    /// <summary>
    /// Kept by category, so items of one category share a single end time.
    /// </summary>
    public List<(int Category, DateTime EndTime)> CoolTime { get; set; } = [];
    public List<ItemDataPacket> Items { get; set; } = [];
}

public partial class NtfAddItem : IMessage
{
    public List<ItemDataPacket> Items { get; set; } = [];
}

/// <summary>
/// Also matches a type test for NtfAddItem; test for this type first.
/// </summary>
public sealed class NtfUpdateItem : NtfAddItem;

public sealed partial class ReqUseItem : IMessage
{
    public long TID { get; set; }
    public long Count { get; set; }

    /// <summary>The option taken from a select box, else 0.</summary>
    public int Order { get; set; }
}

public sealed partial class AnsUseItem : IMessage
{
    public int Category { get; set; }
    public DateTime CoolTime { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
    public long TID { get; set; }
    public long Count { get; set; }
}
