namespace Shared.StaticData;

/// <summary>Items in the order in which lists show them.</summary>
public sealed class ItemDataGroup : StaticDataGroup<TableItem>
{
    public override void PostProcess(StaticDataContext context)
    {
        Rows.SortStably(item => item.ListOrder);
        base.PostProcess(context);
    }

    /// <summary>The first dish that gives a buff.</summary>
    public TableItem? FindTableByBuff(long buffTID) => Rows.FirstWhere(
        buffTID, static (item, buff) => item.ItemType == eDefineItemType.Cooking && item.LinkID == buff);
}
