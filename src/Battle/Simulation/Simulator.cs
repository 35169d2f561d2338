namespace Shared.Simulation;

/// <summary>Drives the battle on the field: one tick per frame, whatever the frame took.</summary>
public sealed class Simulator(ulong seed)
{
    private bool _active;

    public Context Context { get; } = new(seed: seed);

    /// <summary>Stops the battle.</summary>
    public void Init() => _active = false;

    public void Start()
    {
        _active = true;
        Context.Start();
    }

    /// <param name="dt">Seconds of the frame.</param>
    /// <param name="isWorldPaused">Nothing happens then.</param>
    public void Update(float dt, bool isWorldPaused)
    {
        if (_active && !isWorldPaused) Context.Update(dt);
    }
}
