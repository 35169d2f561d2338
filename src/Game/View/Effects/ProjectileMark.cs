using Shared.Actor;

namespace Honeymoor.Game.View.Effects;

/// <summary>Lies on the floor where a projectile is, and vanishes with it.</summary>
public abstract class ProjectileMark : Component
{
    private ProjectileHandle _projectile;

    protected void Follow(Projectile projectile) => _projectile = new(projectile);

    protected abstract void UpdatePosition(Projectile projectile);

    protected override void OnFrame()
    {
        if (_projectile.Running is null) Object.Destroy();
    }

    protected override void OnLateFrame()
    {
        if (_projectile.Running is { } projectile) UpdatePosition(projectile);
    }
}
