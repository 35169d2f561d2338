using Shared.Actor;
using Shared.Command;

namespace Shared;

public sealed partial class Context
{
    private readonly Queue<ICommand> _commands = [];
    private readonly CommandPool _commandPool = new();

    /// <summary>Commands that wait for the end of the tick.</summary>
    public IReadOnlyCollection<ICommand> Commands => _commands;

    /// <summary>The log: what a server battle recorded, or what a replay still has to run. A replay uses it up.</summary>
    public Queue<ICommand>? SavedCommands { get; set; }

    /// <summary>Runs what creates the first combatants. On the field they appear with the first update.</summary>
    public void Start()
    {
        var queue = PlayMode switch
        {
            PlayModeType.Replay => SavedCommands,
            PlayModeType.Server => _commands,
            _ => null,
        };
        while (queue is not null && queue.TryPeek(out var command) && command.Tick <= 0) DoCommand(queue.Dequeue());
    }

    /// <summary>One tick.</summary>
    /// <param name="dt">Seconds that pass for the combatants.</param>
    public void Update(float dt)
    {
        Tick++;
        FeedReplay();
        foreach (var character in Characters) character.Update(dt);
        foreach (var projectile in _projectiles) projectile.Update(dt);
        RunCommands();
        SweepProjectiles();
        SweepCharacters();
    }

    /// <summary>A command to fill and append. Unless a log keeps it, it is used again after it has run.</summary>
    public T CreateCommand<T>() where T : BattleCommand, new() => _commandPool.Pop<T>();

    /// <summary>Queues a command for the end of the tick, and in server mode logs it. A replay takes none.</summary>
    public void AppendCommand(ICommand command)
    {
        if (PlayMode == PlayModeType.Replay)
        {
            DiscardCommand(command);
            return;
        }
        command.Tick = Tick;
        _commands.Enqueue(command);
        if (PlayMode == PlayModeType.Server && SavedCommands is { } log)
        {
            log.Enqueue(command);
            CommandPool.Keep(command);
        }
    }

    public void DoCommand(ICommand command)
    {
        if (command is IHasContext hasContext) hasContext.Context = this;
        command.Execute();
        OnCommandRaised?.Invoke(command);
    }

    /// <summary>Runs the waiting commands and those they append.</summary>
    public void RunCommands()
    {
        while (_commands.TryDequeue(out var command))
        {
            DoCommand(command);
            DiscardCommand(command);
        }
    }

    /// <summary>Drops what waits, so that it never happens.</summary>
    public void ClearCommands() => _commands.Clear();

    public void AddProjectile(Projectile projectile)
    {
        // The parts of a serial run into each other after many uses of a skill; the next free one serves as well.
        while (!_projectiles.TryAdd(projectile.Serial, projectile)) projectile.Serial++;
        ProjectileList.Add(projectile);
    }

    public bool RemoveProjectile(Projectile projectile)
    {
        ProjectileList.Remove(projectile);
        return _projectiles.Remove(projectile.Serial);
    }

    public Projectile? FindProjectile(long serial) =>
        _projectiles.TryGetValue(serial, out var projectile) ? projectile : null;

    /// <summary>Empties the battle for another one. Waiting commands, mode, map and the counting of serials stay;
    /// those who listened to damage and healing are forgotten.</summary>
    public void Clear()
    {
        Tick = 0;
        Phase = 1;
        BossHpRatio = 1;
        SavedCommands?.Clear();
        foreach (var character in Characters)
        {
            character.Release();
            ObjectFactory.Release(character);
        }
        foreach (var projectile in ProjectileList)
        {
            projectile.Release();
            ObjectFactory.Release(projectile);
        }
        Characters.Clear();
        _teams.Clear();
        _projectiles.Clear();
        ProjectileList.Clear();
        _approachSlots.Clear();
        OnDamaged = null;
        OnHeal = null;
    }

    /// <summary>Takes back a command that no log keeps.</summary>
    internal void DiscardCommand(ICommand command) => _commandPool.Push(command);

    private void FeedReplay()
    {
        if (PlayMode != PlayModeType.Replay || SavedCommands is not { } log) return;
        while (log.TryPeek(out var command) && command.Tick == Tick) _commands.Enqueue(log.Dequeue());
    }

    private void SweepProjectiles()
    {
        for (var index = ProjectileList.Count - 1; index >= 0; index--)
        {
            var projectile = ProjectileList[index];
            if (!projectile.IsRunning)
            {
                ProjectileList.RemoveAt(index);
                _projectiles.Remove(projectile.Serial);
                ObjectFactory.Release(projectile);
            }
        }
    }

    private void SweepCharacters()
    {
        foreach (var (_, members) in _teams)
        {
            for (var index = members.Count - 1; index >= 0; index--)
            {
                var character = members[index];
                if (character.IsRunning) continue;
                members.RemoveAt(index);
                Characters.Remove(character.Serial);
                RemoveTarget(character.Serial);
                RemoveTarget(character.TargetSerial, character.Serial);
                ObjectFactory.Release(character);
            }
        }
    }
}
