namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>The week of the arena: when it is settled, and what it still pays today.</summary>
public static class ArenaHelper
{
    private const int DaysOfWeek = 7;

    /// <summary>The season in which the player's score counts; none before the first answer of the server.</summary>
    public static TableArenaSeason? Season => TableManager.Instance.Get<TableArenaSeason>(Player.ArenaTotalData.TID);

    private static DataManager Player => DataManager.Instance;

    private static TableConstant Constants => TableManager.Instance.Constants;

    /// <summary>An hour of the day on which weeks are settled: this week, or the next one when it is over.</summary>
    public static DateTime GetSeasonResetTime(bool addWeek, int hour)
    {
        var now = Player.CurrentServerTime;
        var days = (Constants.ArenaSeasonSettlementDay + DaysOfWeek - (int)now.DayOfWeek) % DaysOfWeek;
        var time = now.Date.AddDays(days).AddHours(hour);
        return addWeek && time < now ? time.AddDays(DaysOfWeek) : time;
    }

    public static DateTime GetSeasonResetStartTime(bool addWeek) => GetSeasonResetTime(addWeek, Constants.ArenaSeasonSettlementStart);

    public static DateTime GetSeasonResetEndTime() => GetSeasonResetTime(addWeek: false, Constants.ArenaSeasonSettlementEnd);

    /// <summary>Whether the week is being settled, so that nobody can fight.</summary>
    /// <param name="left">Until it begins, or until it ends.</param>
    public static bool TryGetSeasonReset(out TimeSpan left)
    {
        var now = Player.CurrentServerTime;
        var (start, end) = (GetSeasonResetStartTime(addWeek: false), GetSeasonResetEndTime());
        if (start <= now && now <= end)
        {
            left = end - now;
            return true;
        }
        left = (start < now ? GetSeasonResetStartTime(addWeek: true) : start) - now;
        return false;
    }

    /// <summary>How many of the season's own goods were earned today, and how many there may be.</summary>
    public static string GetDailyRewardText() =>
        Season is { } season ? Texts.Format("UI_Arena_DailyGetToken_Info_2", Player.ArenaDailyArenaToken, season.ArenaRewardGoodsMax) : "";

    public static int GetDailyMaxReward() => Season?.ArenaRewardGoodsMax ?? 0;
}
