using Shared.StaticData.Infos;

namespace Shared.StaticData;

/// <summary>
/// Dated content lies within one cycle of days and comes round again: guests, seasons and festivals are moved by whole
/// cycles into the one that holds the present.
/// </summary>
public static class SeasonCalendar
{
    /// <summary>The Monday on which the cycle of the design tables begins.</summary>
    public static DateTime FirstDay { get; } = new(2026, 1, 5);

    public static TimeSpan Length { get; } = TimeSpan.FromDays(84);

    /// <summary>Moves every dated row into the cycle that holds <paramref name="now"/>. Safe to call again as time goes on.</summary>
    public static void MoveTo(StaticDataContext context, DateTime now)
    {
        foreach (var row in context.GetGroup<TableGacha>()?.GetList() ?? [])
            Move(now, row.GachaStartDayGetter, row.GachaEndDayGetter);
        foreach (var row in context.GetGroup<TableGachaCostume>()?.GetList() ?? [])
            Move(now, row.StartDayGetter, row.EndDayGetter);
        foreach (var row in context.GetGroup<TableBossRushSeason>()?.GetList() ?? [])
            Move(now, row.StartDayGetter, row.RestDayGetter, row.ResetDayGetter, row.EndDayGetter);
        foreach (var row in context.GetGroup<TableCarnivalEvent>()?.GetList() ?? [])
            Move(now, row.StartDayGetter, row.EndDayGetter);
        foreach (var row in context.GetGroup<TableDungeon>()?.GetList() ?? [])
            Move(now, row.StartDateGetter, row.EndDateGetter);
        foreach (var row in context.GetGroup<TableMailSchedule>()?.GetList() ?? [])
            Move(now, row.ScheduleStartDayGetter, row.ScheduleEndDayGetter);
    }

    private static void Move(DateTime now, SerializableDateTime start, params ReadOnlySpan<SerializableDateTime> others)
    {
        if (start.Ticks == 0)
            return;
        var cycles = CycleOf(now) - CycleOf(start.Get());
        if (cycles == 0)
            return;
        start.Set(start.Get() + cycles * Length);
        foreach (var date in others)
            date.Set(date.Get() + cycles * Length);
    }

    private static long CycleOf(DateTime date) => (long)Math.Floor((date - FirstDay) / Length);
}
