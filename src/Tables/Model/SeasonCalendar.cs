namespace Shared.StaticData;

/// <summary>
/// Dated content lies within one cycle of days and comes round again: guests, seasons and festivals are moved by whole
/// cycles into the one that holds the present, daily offers by whole seasons, and dungeons that open for some days by fortnights.
/// </summary>
public static class SeasonCalendar
{
    /// <summary>The Monday on which the cycle of the design tables begins.</summary>
    public static DateTime FirstDay { get; } = new(2026, 12, 7);

    public static TimeSpan Season { get; } = TimeSpan.FromDays(28);

    public static TimeSpan Cycle { get; } = 3 * Season;

    private static TimeSpan Fortnight { get; } = TimeSpan.FromDays(14);

    /// <summary>The number of the season that a time lies in; seasons follow each other without a gap.</summary>
    public static long SeasonOf(DateTime time) => Count(time, Season);

    /// <summary>Moves every dated row into the cycle that holds <paramref name="now"/>. Safe to call again as time goes on.</summary>
    public static void MoveTo(StaticDataContext context, DateTime now)
    {
        // From the ends of time, where clocks stand that nobody has set, rows couldn't come back: the very first tick means no date.
        if (now - DateTime.MinValue < 2 * Cycle || DateTime.MaxValue - now < 2 * Cycle) return;
        foreach (var row in context.GetGroup<TableGacha>()?.GetList() ?? [])
            Move(now, Cycle, row.GachaStartDayGetter, row.GachaEndDayGetter);
        foreach (var row in context.GetGroup<TableGachaCostume>()?.GetList() ?? []) Move(now, Cycle, row.StartDayGetter, row.EndDayGetter);
        foreach (var row in context.GetGroup<TableBossRushSeason>()?.GetList() ?? [])
            Move(now, Cycle, row.StartDayGetter, row.RestDayGetter, row.ResetDayGetter, row.EndDayGetter);
        foreach (var row in context.GetGroup<TableCarnivalEvent>()?.GetList() ?? []) Move(now, Cycle, row.StartDayGetter, row.EndDayGetter);
        foreach (var row in context.GetGroup<TableDungeon>()?.GetList() ?? []) Move(now, Fortnight, row.StartDateGetter, row.EndDateGetter);
        foreach (var row in context.GetGroup<TableDailyShopSchedule>()?.GetList() ?? [])
            Move(now, Season, row.DailyShopStartDayGetter, row.DailyShopEndDayGetter);
        foreach (var row in context.GetGroup<TableMailSchedule>()?.GetList() ?? [])
            Move(now, Cycle, row.ScheduleStartDayGetter, row.ScheduleEndDayGetter);
    }

    private static void Move(DateTime now, TimeSpan period, SerializableDateTime start, params ReadOnlySpan<SerializableDateTime> others)
    {
        if (start.Ticks == 0) return;
        var distance = (Count(now, period) - Count(start.Get(), period)) * period;
        if (distance == TimeSpan.Zero) return;
        start.Set(start.Get() + distance);
        foreach (var date in others) date.Set(date.Get() + distance);
    }

    private static long Count(DateTime date, TimeSpan period) => (long)Math.Floor((date - FirstDay) / period);
}
