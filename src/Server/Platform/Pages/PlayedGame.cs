namespace Honeymoor.Server.Platform;

/// <summary>What the pages tell of the game that is played on this server. A platform without one tells of none.</summary>
public sealed class PlayedGame
{
    /// <summary>Where the player finds their state and the log.</summary>
    public string DataFolder { get; init; } = "";

    /// <summary>Festivals go by the player's own time.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Whether this is somebody's first day here. Whoever still gets to know the garden isn't invited to festivals.</summary>
    public Func<string, Task<bool>> IsNew { get; init; } = static _ => Task.FromResult(false);

    /// <summary>What was said in the world's chat, the oldest line first.</summary>
    public Func<Task<IReadOnlyList<ChatDataPacket>>> ListChat { get; init; } = static () => Task.FromResult<IReadOnlyList<ChatDataPacket>>([]);

    /// <summary>The notices that hang on the board, by the ids of their texts, with the time since when.</summary>
    public Func<Task<IReadOnlyList<(long MailTID, DateTime Time)>>> ListNotices { get; init; } =
        static () => Task.FromResult<IReadOnlyList<(long, DateTime)>>([]);
}
