using Shared.Command;
using Shared.Util;

namespace Shared.Simulation;

/// <summary>Sets up a context that runs a recorded battle again.</summary>
public static class Replay
{
    /// <summary>A battle that follows the log. Listen to it, then call <see cref="Begin"/> and update it once per step
    /// with <see cref="Context.UPDATE_INTERVAL"/>.</summary>
    /// <param name="log">Copied: the battle uses its own up.</param>
    public static Context Create(StaticDataContext dataContext, Rect area, IEnumerable<ICommand> log)
    {
        var context = new Context(dataContext)
        {
            PlayMode = Context.PlayModeType.Replay,
            SavedCommands = new Queue<ICommand>(log),
        };
        context.SetMapRect(area);
        return context;
    }

    /// <summary>Creates the first combatants.</summary>
    public static void Begin(Context context)
    {
        context.Start();
        context.ApplyAuraAndPassiveSkills();
    }
}
