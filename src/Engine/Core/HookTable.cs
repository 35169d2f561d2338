/*
 * Sorts enabled components into one list per kind of hook and runs those lists on request.
 * ComponentLife calls Join and Leave as components are switched on and off; both consult the same
 * cached flags, found by reflection, so Leave searches just the lists that Join used. Starts go
 * through a queue of their own, which RunStarts empties.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Honeymoor.Engine;

/// <summary>Which components want which hook of the frame. Only overridden hooks are kept, so plain objects cost nothing.</summary>
internal sealed class HookTable
{
    /// <summary>
    /// A type's overrides can't change, so one answer per type serves every table.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, Hooks> KnownTypes = [];

    private readonly List<Component> _toStart = [];
    private readonly HookList _fixed = new(static c => c.FrameOrder);
    private readonly HookList _frame = new(static c => c.FrameOrder);
    private readonly HookList _late = new(static c => c.LateOrder);
    private readonly HookList _application = new(static c => c.FrameOrder);

    [Flags]
    private enum Hooks
    {
        None = 0,
        Start = 1,
        Fixed = 2,
        Frame = 4,
        Late = 8,
        Application = 16,
    }

    public void Join(Component component)
    {
        var hooks = HooksOf(component.GetType());
        // Queued even without an own OnStart, because RunStarts also sets HasStarted. The flag
        // keeps a component that is switched off and on again before its start from being queued
        // twice.
        if (!component.HasStarted && !component.StartQueued)
        {
            component.StartQueued = true;
            _toStart.Add(component);
        }
        if ((hooks & Hooks.Fixed) != 0) _fixed.Add(component);
        if ((hooks & Hooks.Frame) != 0) _frame.Add(component);
        if ((hooks & Hooks.Late) != 0) _late.Add(component);
        if ((hooks & Hooks.Application) != 0) _application.Add(component);
    }

    public void Leave(Component component)
    {
        var hooks = HooksOf(component.GetType());
        if ((hooks & Hooks.Fixed) != 0) _fixed.Remove(component);
        if ((hooks & Hooks.Frame) != 0) _frame.Remove(component);
        if ((hooks & Hooks.Late) != 0) _late.Remove(component);
        if ((hooks & Hooks.Application) != 0) _application.Remove(component);
    }

    /// <summary>Runs every start step that is due, also those that the start steps themselves bring about.</summary>
    public void RunStarts()
    {
        // Count is read anew each round, which is how starts queued by a start hook still get
        // their turn.
        for (var i = 0; i < _toStart.Count; i++)
        {
            var component = _toStart[i];
            // Cleared before the state check, or a component skipped here could never queue again.
            component.StartQueued = false;
            // One that was switched off before its start waits until it is enabled again.
            if (component.State != ComponentState.Enabled) continue;
            // Set before the hook, so one that switches itself off and on inside OnStart isn't
            // started twice; a start that throws counts as done too.
            component.HasStarted = true;
            ComponentLife.Guarded(component, static c => c.OnStart());
        }
        _toStart.Clear();
    }

    public void RunFixedSteps() => _fixed.Run(static c => c.OnFixedStep());

    public void RunFrames() => _frame.Run(static c => c.OnFrame());

    public void RunLateFrames() => _late.Run(static c => c.OnLateFrame());

    public void TellApplication(Action<Component> hook) => _application.Run(hook);

    private static Hooks HooksOf(Type type) => KnownTypes.GetOrAdd(type, static type =>
    {
        var hooks = Hooks.None;
        if (Overrides(type, nameof(Component.OnFixedStep))) hooks |= Hooks.Fixed;
        if (Overrides(type, nameof(Component.OnFrame))) hooks |= Hooks.Frame;
        if (Overrides(type, nameof(Component.OnLateFrame))) hooks |= Hooks.Late;
        // One list serves all three: overriding any of them is enough to be called for each, and
        // the others are empty in the base class.
        if (Overrides(type, nameof(Component.OnFocus)) || Overrides(type, nameof(Component.OnPause)) || Overrides(type, nameof(Component.OnQuit)))
            hooks |= Hooks.Application;
        return hooks;
    });

    /// <summary>
    /// An override inherited from a class between Component and the type counts as well. Hook names
    /// must not be overloaded, since GetMethod throws when a name is ambiguous.
    /// </summary>
    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
