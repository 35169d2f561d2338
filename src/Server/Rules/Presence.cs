using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>How long the player was here. Missions count it now and then, so that not every request moves them.</summary>
internal static class Presence
{
    /// <summary>A game in play sends a sign of life more often than this.</summary>
    public static readonly TimeSpan LongestSilence = TimeSpan.FromMinutes(2);

    /// <summary>Takes note of a sign of life.</summary>
    public static void Note(Turn turn)
    {
        // A developer may have moved the clock since the request came.
        var (entity, now) = (turn.Player.Entity, turn.World.Clock);
        var stay = GetSilence(turn, now);
        var isStay = stay > TimeSpan.Zero && stay < LongestSilence;
        turn.Player.Entity = entity with
        {
            SeenTime = now.DateTime, SeenOffset = now.Offset, UncountedTime = isStay ? entity.UncountedTime + stay : entity.UncountedTime,
        };
    }

    /// <summary>Real time since the last sign of life: neither a journey nor summer time adds an hour or takes one.</summary>
    public static TimeSpan GetSilence(Turn turn, DateTimeOffset now)
    {
        var entity = turn.Player.Entity;
        var offset = entity.SeenOffset ?? turn.World.Options.Clock.LocalTimeZone.GetUtcOffset(entity.SeenTime);
        return now.DateTime - entity.SeenTime - (now.Offset - offset);
    }

    /// <summary>Lets missions count the time up to now, in whole seconds.</summary>
    public static void Count(Turn turn)
    {
        Note(turn);
        var seconds = (long)turn.Player.Entity.UncountedTime.TotalSeconds;
        turn.Player.Entity = turn.Player.Entity with { UncountedTime = turn.Player.Entity.UncountedTime - TimeSpan.FromSeconds(seconds) };
        turn.Quests.Count(eDefineConditionType.ConnectTime, 0, seconds);
    }
}
