/*
 * Groups the schedule rows by shop in PostProcess, then searches only the given shop's periods for
 * a time. FindSchedule needs PostProcess to have run, and where periods overlap, the earlier one
 * in the group wins.
 */
namespace Shared.StaticData;

public sealed class DailyShopScheduleDataGroup : StaticDataGroup<TableDailyShopSchedule>
{
    private GroupedIndex<long, TableDailyShopSchedule> _byShop = GroupedIndex<long, TableDailyShopSchedule>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byShop = Rows.GroupRows(row => row.ShopID);
    }

    /// <summary>The first period that holds the time; both ends belong to it.</summary>
    public TableDailyShopSchedule? FindSchedule(long shopID, DateTime currentTime) => _byShop.Find(shopID).FirstWhere(
        currentTime, static (row, now) => row.DailyShopStartDay <= now && now <= row.DailyShopEndDay);
}
