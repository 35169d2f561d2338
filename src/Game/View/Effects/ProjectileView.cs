using Honeymoor.Game.Field;
using Shared.Actor;

namespace Honeymoor.Game.View.Effects;

/// <summary>Shows one flight of a projectile and goes back to its pool when that ends. It stands still while the world does.</summary>
public abstract class ProjectileView : BaseObject
{
    private ProjectileHandle _projectile;

    /// <summary>None for a template that shows nothing.</summary>
    private protected ShotVisual? Shot { get; private set; }

    private protected Projectile? Running => _projectile.Running;

    public override void SetPause(bool pause)
    {
        base.SetPause(pause);
        Shot?.SetPause(pause);
    }

    public override void ResetData()
    {
        _projectile = default;
        base.ResetData();
    }

    protected void Show(Projectile? projectile) => _projectile = new(projectile);

    /// <summary>Moves to where the projectile is now.</summary>
    protected abstract void UpdateTransform(Projectile projectile);

    protected abstract void ReturnToPool();

    protected override void OnCreated()
    {
        base.OnCreated();
        Shot = ShotVisual.Of(Object);
    }

    protected override void OnFrame()
    {
        if (!WorldManager.Instance.Pause && Running is null) ReturnToPool();
    }

    protected override void OnLateFrame()
    {
        if (!WorldManager.Instance.Pause && Running is { } projectile) UpdateTransform(projectile);
    }
}
