namespace Honeymoor.Game.Features.Economy.Events;

/// <summary>A stretch of time in which an event says the same of itself.</summary>
/// <param name="Type">How the time left is shown.</param>
/// <param name="TextTID">Filled with the time left.</param>
public readonly record struct EventPeriod(DateTime Start, DateTime End, ActivatableType Type, string TextTID);

/// <summary>Something that runs for a limited time, as the list of events shows it.</summary>
/// <param name="TID">Handed on by a tap.</param>
/// <param name="EventType">Sent by a tap.</param>
public sealed record ContentsEventCellData(long TID, string TitleTID, string BannerImage, EventType EventType)
{
    /// <summary>What opens it for the player; 0 for nothing.</summary>
    public long BlockTID { get; init; }

    public required IReadOnlyList<EventPeriod> DayList { get; init; }

    /// <summary>Whether something waits there for the player.</summary>
    public Func<bool>? OnRedDotCondition { get; init; }
}
