/*
 * Holds one reward whose kind, TID and sort key are fixed at construction, while RewardData adds
 * equal rewards to its amount and sorts its lines by ListOrder.
 */
namespace Honeymoor.Game.Player;

public sealed class CommonRewardDataElement : IRewardDataElement
{
    public const long START_POINT = 10_000_000_000;
    public const long TYPE_POINT = 100_000_000;
    /// <summary>
    /// Ten of these steps make one TYPE_POINT, so an item's type outranks its tier only while tiers
    /// differ by less than 10.
    /// </summary>
    public const long TIER_POINT = 10_000_000;

    private long _amount;

    public CommonRewardDataElement(eDefineMetaType metaType, long tID, long amount, bool isNew)
    {
        MetaType = metaType;
        TID = tID;
        _amount = amount;
        IsNew = isNew;
        ListOrder = FindOrder(metaType, tID);
    }

    public eDefineMetaType MetaType { get; }

    public long TID { get; }

    public long ListOrder { get; }

    public bool IsBigInteger => false;

    public bool IsNew { get; set; }

    public void Add(long amount) => _amount += amount;

    public long GetAmount() => _amount;

    /// <summary>Goods by their number; everything else by kind, the higher tier first.</summary>
    private static long FindOrder(eDefineMetaType metaType, long tID)
    {
        var tables = TableManager.Instance;
        // An item of type 2 and tier 3 gets 30,000,000,000 + 200,000,000 - 30,000,000 =
        // 30,170,000,000; without a table row the type and tier terms drop out.
        return metaType switch
        {
            eDefineMetaType.Goods => tID,
            eDefineMetaType.Hero => START_POINT - (tables.Get<TableCharacter>(tID)?.Tier ?? 0) * TIER_POINT,
            eDefineMetaType.Pet => START_POINT - (long)(tables.Get<TablePet>(tID)?.Tier ?? 0) * TIER_POINT,
            eDefineMetaType.MonsterEssence => 2 * START_POINT,
            eDefineMetaType.Item => 3 * START_POINT + (tables.Get<TableItem>(tID) is { } item ? (long)item.ItemType * TYPE_POINT - item.Tier * TIER_POINT : 0),
            _ => START_POINT,
        };
    }
}
