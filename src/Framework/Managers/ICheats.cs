namespace Honeymoor.Framework;

/// <summary>
/// The developer's switches as battles need them. The developer tools put themselves under this type into the services of
/// the running game; players have none.
/// </summary>
public interface ICheats
{
    /// <summary>One character shows the chosen skill again and again.</summary>
    bool IsEffectViewerMode { get; }

    /// <summary>0 the normal attack, 1 the critical one, 2 an active skill.</summary>
    int SelectActionType { get; }

    int SelectActionNum { get; }

    bool EnableProjectileDebugger { get; }

    /// <summary>The boss has all the time in the world.</summary>
    bool StopBossRemainTime { get; }

    /// <summary>Monsters tell how far from the leader they are.</summary>
    bool ShowMonsterDistance { get; }
}
