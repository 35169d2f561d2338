namespace Honeymoor.Engine;

/// <summary>
/// A behaviour of a <see cref="SceneObject"/>. Its hooks run in this order: created and enabled inside the call that
/// activates the object; started once, before its first step, frame or late hook; then the frame hooks; disabled and
/// destroyed inside the call that ends it. A hook that throws is logged and the frame goes on.
/// </summary>
public abstract class Component
{
    private SceneObject? _object;
    private bool _enabled = true;

    internal ComponentState State;
    internal bool StartQueued;

    /// <summary>The object that carries this component; set before any hook runs.</summary>
    public SceneObject Object => _object ?? throw new InvalidOperationException($"{GetType().Name} belongs to no object yet.");

    public Runtime Runtime => Object.Runtime;

    public Clock Clock => Runtime.Clock;

    public bool IsDestroyed => State == ComponentState.Destroyed;

    public bool HasStarted { get; internal set; }

    /// <summary>Whether the component takes part while its object is active.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (_object is { IsActive: true, IsAttached: true }) ComponentLife.Refresh(this);
        }
    }

    public bool IsActiveAndEnabled => _enabled && _object is { IsActive: true } && State == ComponentState.Enabled;

    /// <summary>Place among all components in fixed steps and frames: low numbers first, equal ones as they were enabled.</summary>
    public virtual int FrameOrder => 0;

    /// <summary>The same for the late hook.</summary>
    public virtual int LateOrder => FrameOrder;

    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnStart() { }

    protected internal virtual void OnFixedStep() { }

    protected internal virtual void OnFrame() { }

    protected internal virtual void OnLateFrame() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>The window gained or lost the player's attention.</summary>
    protected internal virtual void OnFocus(bool focused) { }

    /// <summary>The program was sent to the background or came back.</summary>
    protected internal virtual void OnPause(bool paused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>Starts a routine that ends with this component's object: its first step runs at once, the next ones once a frame.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Runtime.Routines.Start(this, steps);

    /// <summary>Ends every routine that this component started.</summary>
    public void StopRoutines() => Runtime.Routines.StopAllOf(this);

    public T? GetComponent<T>() where T : class => Object.GetComponent<T>();

    internal void AttachTo(SceneObject owner)
    {
        if (_object is not null) throw new InvalidOperationException($"{GetType().Name} already belongs to {_object.Path}.");
        _object = owner;
    }
}

internal enum ComponentState : byte
{
    New,
    Disabled,
    Enabled,
    Destroyed,
}
