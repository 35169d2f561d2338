using Shared.Command;
using Shared.Observer;
using Shared.Util;

namespace Shared.Simulation;

/// <summary>
/// Runs a whole battle and records it: set it up with one of the modes, then call <see cref="Update"/> once per step
/// or <see cref="RunToEnd"/>, and take the log. The rules of a mode run beside the tick, as observers.
/// </summary>
public sealed partial class LocalSimulator(StaticDataContext dataContext, ulong seed = 0)
{
    private readonly List<IContextObserver> _observers = [];

    public Context Context { get; } = new(dataContext, seed);

    /// <summary>The log so far; none after it was taken.</summary>
    public Queue<ICommand>? SavedCommands => Context.SavedCommands;

    public void Clear()
    {
        _observers.Clear();
        Context.Clear();
    }

    /// <summary>Hands the log over. A replay uses a log up: keep a copy to show it again.</summary>
    public Queue<ICommand>? MoveCommandList()
    {
        var log = Context.SavedCommands;
        Context.SavedCommands = null;
        return log;
    }

    /// <summary>One step: the tick, then the rules.</summary>
    public void Update()
    {
        Context.Update(Context.UPDATE_INTERVAL);
        var count = _observers.Count;
        for (var index = 0; index < count; index++) _observers[index].Update(Context.UPDATE_INTERVAL);
    }

    /// <summary>Steps until one side has won, or decides after the given number of steps.</summary>
    public TeamType RunToEnd(long maxSteps = Context.MAX_TICK)
    {
        for (var step = 0L; step < maxSteps; step++)
        {
            Update();
            if (Context.GetWinTeam() is var winner && winner != TeamType.None) return winner;
        }
        return Context.GetWinTeamByDecision();
    }

    /// <summary>An empty battle on an area, to be filled with <see cref="Context.AddCharacter"/> and begun with
    /// <see cref="Begin"/>.</summary>
    public void Prepare(Rect area)
    {
        Context.SetMapRect(area);
        Context.PlayMode = Context.PlayModeType.Server;
        Context.SavedCommands ??= [];
    }

    /// <summary>Creates the combatants and applies their auras and passives.</summary>
    /// <param name="delaySkills">Active skills first wait for a share of their cool time.</param>
    public void Begin(bool delaySkills)
    {
        Context.Start();
        Context.ApplyAuraAndPassiveSkills();
        if (!delaySkills) return;
        foreach (var character in Context.Characters) character.ResetSkillCooltime(Context.Constants.ArenaSkillDelayPercentage);
    }

    private void AddObserver(IContextObserver observer)
    {
        observer.SetContext(Context);
        _observers.Add(observer);
    }
}
