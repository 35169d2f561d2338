using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>
/// What was noted while the machine's clock was far ahead would keep the player waiting until that day comes. Who notes a time
/// that something waits for forgets it here.
/// </summary>
internal static class WrongClock
{
    /// <summary>Once a day, and when the clock is right again.</summary>
    public static void Forget(Turn turn)
    {
        var player = turn.Player;
        if (Period.IsAhead(player.Entity.NameTime, turn.Now)) player.Entity = player.Entity with { NameTime = default };
        foreach (var times in (Records<Lasting>[])[player.Neighbours, player.DailyRewards, player.CoolTimes])
        {
            foreach (var time in times.All.Where(time => Period.IsAhead(time.EndTime, turn.Now)).ToList()) times.Remove(time.ID);
        }
        foreach (var visits in player.Calendars.All.Where(visits => Period.IsAhead(visits.Time, turn.Now)).ToList())
            player.Calendars.Set(visits with { Time = turn.Now.AddDays(-1) });
        foreach (var days in player.ShopDays.All.Where(days => Period.IsAhead(days.LastDay, turn.Now)).ToList())
            player.ShopDays.Set(days with { LastDay = default });
    }
}
