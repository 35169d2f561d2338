using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>A week whose results are counted for some hours of a day, during which nobody can fight. The next one begins when that is done.</summary>
internal readonly record struct CountedWeek(int Day, int Start, int End)
{
    private const int DaysOfWeek = 7;

    /// <summary>From the beginning of a calendar week to that of this one.</summary>
    public TimeSpan Turn => TimeSpan.FromDays((Day + DaysOfWeek - 1) % DaysOfWeek) + TimeSpan.FromHours(End);

    public static CountedWeek OfArena(Turn turn) => turn.World.Constants is var constants
        ? new(constants.ArenaSeasonSettlementDay, constants.ArenaSeasonSettlementStart, constants.ArenaSeasonSettlementEnd)
        : default;

    public static CountedWeek OfRuins(Turn turn) => turn.World.Constants is var constants
        ? new(constants.ChaosRuinsSeasonSettlementDay, constants.ChaosRuinsSeasonSettlementStart, constants.ChaosRuinsSeasonSettlementEnd)
        : default;

    public bool IsCounting(DateTime now) => (int)now.DayOfWeek == Day % DaysOfWeek && now.Hour >= Start && now.Hour < End;

    /// <summary>A time as the calendar would count it if its weeks began with this one.</summary>
    public DateTime Shift(DateTime time) => time - DateTime.MinValue > Turn ? time - Turn : time;

    /// <summary>Whether a new week has begun between two times.</summary>
    public bool HasPassed(DateTime before, DateTime now) => Period.HasPassed(eDefineRefreshTime.Weekly, Shift(before), Shift(now));
}
