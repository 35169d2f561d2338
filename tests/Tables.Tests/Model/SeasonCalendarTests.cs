/*
 * Checks that SeasonCalendar.MoveTo shifts the dates of a gacha by whole cycles of 84 days, so
 * that they fall into the cycle that holds the given day. Dates nobody set and clocks without a
 * usable time must leave the rows as they are.
 */
namespace Honeymoor.Tables.Tests.Model;

public sealed class SeasonCalendarTests
{
    private static readonly DateTime SecondWeek = SeasonCalendar.FirstDay.AddDays(14);

    /// <summary>
    /// The shift is the number of days rounded down to a multiple of 84: 400 days hold four full
    /// cycles, so 336. Rounding goes down below zero too, which is why -1 gives -84.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(83, 0)]
    [InlineData(84, 84)]
    [InlineData(400, 336)]
    [InlineData(-1, -84)]
    public void A_guest_comes_in_the_cycle_of_the_present(int today, int movedDays)
    {
        var context = new StaticDataContext();
        context.Load(nameof(TableGacha), """{"": [{"ID": 1}, {"ID": 2}]}""");
        context.Get<TableGacha>(1)!.GachaStartDay = SecondWeek;
        context.Get<TableGacha>(1)!.GachaEndDay = SecondWeek.AddDays(14);

        // Moving twice must not move further.
        SeasonCalendar.MoveTo(context, SeasonCalendar.FirstDay.AddDays(today));
        SeasonCalendar.MoveTo(context, SeasonCalendar.FirstDay.AddDays(today));

        Assert.Equal(SecondWeek.AddDays(movedDays), context.Get<TableGacha>(1)!.GachaStartDay);
        Assert.Equal(SecondWeek.AddDays(movedDays + 14), context.Get<TableGacha>(1)!.GachaEndDay);
        // Row 2 has no dates, and default must stay default instead of being shifted.
        Assert.Equal(default, context.Get<TableGacha>(2)!.GachaStartDay);
    }

    [Fact]
    public void A_clock_that_nobody_has_set_moves_nothing()
    {
        var context = new StaticDataContext();
        context.Load(nameof(TableGacha), """{"": [{"ID": 1}]}""");
        var guest = context.Get<TableGacha>(1)!;
        (guest.GachaStartDay, guest.GachaEndDay) = (SeasonCalendar.FirstDay, SecondWeek);

        // SecondWeek is a real time, but it lies in the first cycle, so its shift is 0.
        foreach (var time in (DateTime[])[default, DateTime.MaxValue, SecondWeek]) SeasonCalendar.MoveTo(context, time);

        Assert.Equal((SeasonCalendar.FirstDay, SecondWeek), (guest.GachaStartDay, guest.GachaEndDay));
    }
}
