/*
 * Checks how a ResourcePool hands out objects, takes them back and clears them, with Spark
 * counting resets and noting pauses. Objects come from the "spark" template added in the
 * constructor or, for other paths, from the assets. The constructor also sets the pool's View:
 * ResourceManager pauses, returns and clears what lies below it, while objects with another parent
 * are left alone.
 */
using System.Numerics;
using Honeymoor.Engine;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Framework;

public sealed class ResourcePoolTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Pool _pool;

    public ResourcePoolTests()
    {
        _pool = ResourceManager.Instance.TryGetPool<Pool>();
        _pool.View = _game.Host.Scene.AddNew("View");
        _pool.AddData(() => new SceneObject("new"), "spark");
    }

    [Fact]
    public void Objects_are_used_again_and_forget_their_last_use()
    {
        var first = _pool.GetResource("spark", new Vector3(1f, 2f, 3f))!;
        Assert.Equal((new Vector3(1f, 2f, 3f), true, 1), (first.Object.Position, first.Object.IsActive, first.Resets));

        _pool.ReturnResourceByName(first);
        // Returned twice on purpose: if the pool stored it twice, the next two requests would both
        // get this object, which the NotSame below rules out.
        _pool.ReturnResourceByName(first);
        Assert.False(first.Object.IsActive);
        // With active false the object comes back still switched off, so the caller can prepare it
        // first.
        Assert.Same(first, _pool.GetResource("spark", active: false));
        Assert.False(first.Object.IsActive);
        Assert.NotSame(first, _pool.GetResource("spark"));
        Assert.Null(_pool.GetResource(" "));
    }

    [Fact]
    public void Paths_without_a_template_come_from_the_assets()
    {
        // The object has neither a name nor a Spark. GetResource still returns a Spark, on an
        // object that is named after its path.
        _game.Runtime.Services.Get<Assets>().Register(Core.AssetDirectory + "effects/hit", () => new SceneObject());
        Assert.Equal("effects/hit", _pool.GetResource("effects/hit")!.Object.Name);
        Assert.Null(_pool.GetResource("effects/unknown"));
        Assert.Null(_pool.GetResourceByTable(null, "spark"));
    }

    [Fact]
    public void The_world_is_cleared_and_filled_again()
    {
        // Without a parent an object goes below View; this one is placed outside it, so that
        // pausing, returning and clearing must pass it by.
        var (inView, elsewhere) = (_pool.GetResource("spark")!, _pool.GetResource("spark", parent: _game.Host.Scene.AddNew("Elsewhere"))!);
        ResourceManager.Instance.SetViewPause(true);
        Assert.True(inView.Paused && !elsewhere.Paused);

        ResourceManager.Instance.ReturnViewResources(character: false);
        Assert.False(inView.Object.IsActive);
        Assert.True(elsewhere.Object.IsActive);

        ResourceManager.Instance.ClearResourcePool();
        _game.Host.Run(1);
        Assert.True(inView.IsDestroyed && !elsewhere.IsDestroyed);
        // It was in use when the pool was cleared, so it is destroyed on its return instead of
        // being kept for another use.
        _pool.ReturnResourceByName(elsewhere);
        _game.Host.Run(1);
        Assert.True(elsewhere.IsDestroyed);
    }

    public void Dispose() => _game.Dispose();

    private sealed class Pool : ResourcePool<Spark>;

    private sealed class Spark : Component, IPooledView
    {
        /// <summary>
        /// Already 1 after the first GetResource: the reset comes with handing out, even for a new
        /// object.
        /// </summary>
        public int Resets { get; private set; }

        public bool Paused { get; private set; }

        public void ResetData() => Resets++;

        public void SetTable(StaticInfoBase table) { }

        public void SetPause(bool pause) => Paused = pause;
    }
}
