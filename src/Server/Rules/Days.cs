using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>What a new day, week or month brings.</summary>
internal static class Days
{
    /// <summary>Lets the time since the player's last request pass, and tells a game in play of a new day.</summary>
    public static void Pass(Turn turn)
    {
        if (turn.Session.Player is null) return;
        // The machine may have slept without ending the connection.
        AwayReward.Gather(turn);
        turn.Purse.Regrow();
        if (Begin(turn) is { } types) TellNewDay(turn, types);
        // The weeks of the arena and the ruins turn in the middle of a day.
        else if (SettleContests(turn)) turn.Send(new NtfNewMail());
        if (Shows.OpenKitchen(turn)) turn.Send(Shows.List(turn));
        Shows.Serve(turn);
    }

    private static void TellNewDay(Turn turn, List<eDefineQuestType> types)
    {
        if (types.Count > 0)
        {
            var reset = new NtfMissionReset();
            reset.Types.AddRange(types);
            turn.Send(reset);
        }
        turn.Send(Shows.List(turn));
        turn.TellNews();
        Attendance.Visit(turn);
        turn.Send(Wheel.Describe(turn));
        turn.Send(Festivals.ListTasks(turn));
        turn.Send(Festivals.ListProducts(turn));
        turn.Send(CostumeSummons.List(turn));
        Settle(turn);
        NoticeBoard.Announce(turn);
        turn.Send(new NtfDailyReset());
    }

    /// <summary>Ends the weeks and seasons that are over, and points to the letters that this or anything else has brought.</summary>
    public static void Settle(Turn turn)
    {
        SettleContests(turn);
        Letters.Announce(turn);
    }

    /// <returns>Whether a letter was written.</returns>
    private static bool SettleContests(Turn turn) => Arena.Settle(turn) | Ruins.Settle(turn) | Rush.Settle(turn);

    /// <returns>The kinds of missions that began anew; null while it is the same day.</returns>
    public static List<eDefineQuestType>? Begin(Turn turn)
    {
        var before = turn.Player.Entity.Day;
        var today = turn.Now.Date;
        if (today <= before && !Period.IsAhead(before, today)) return null;
        turn.Player.Entity = turn.Player.Entity with { Day = today };
        WrongClock.Forget(turn);
        Leftovers.Send(turn);
        if (turn.World.Constants.ReturnUserReconnectionHour is > 0 and var hours && today - before >= TimeSpan.FromHours(hours))
            Attendance.WelcomeBack(turn);
        NoticeBoard.HangUpNext(turn);
        turn.Purse.Refill(period => Period.HasPassed(period, before, today));
        Shows.BeginDay(turn);
        return turn.Quests.Reset(period => Period.HasPassed(period, before, today));
    }
}
