using Shared;
using Shared.Simulation;

namespace Honeymoor.Framework;

/// <summary>Runs the battle on the field: one tick each frame, unless the world is paused.</summary>
public sealed class SimulationManager : PersistentManager<SimulationManager>
{
    public Simulator Simulator { get; } = new(seed: 0);

    public Context Context => Simulator.Context;

    public override int FrameOrder => ManagerOrder.Simulation;

    /// <summary>Stops the battle.</summary>
    public void Init() => Simulator.Init();

    protected override void OnBecameInstance()
    {
        // Each run of the game is its own; a host that hands in a clock gets the same battle again.
        Context.Seed = (ulong)Runtime.Services.Get<TimeProvider>().GetUtcNow().Ticks;
        Context.SetStaticDataContext(TableManager.Instance.Context);
        Context.OnWarning += Runtime.Log.Warning;
        Simulator.Start();
    }

    protected override void OnFrame() => Simulator.Update(Clock.Delta, Runtime.Services.Find<IGameWorld>() is { Pause: true });
}
