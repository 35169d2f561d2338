using System.Numerics;
using Honeymoor.Game.View.Pools;
using Shared.Actor;

namespace Honeymoor.Game.View.Effects;

/// <summary>Shows a projectile that isn't a missile, such as a circle on the ground.</summary>
public sealed class ProjectileFollower : ProjectileView
{
    private static readonly Vector3 Raise = new(0f, 0.5f, 0f);

    public void Follow(Projectile? projectile)
    {
        Show(projectile);
        if (projectile is null) ReturnToPool();
        else Shot?.Launch(projectile.Position + Raise);
    }

    protected override void UpdateTransform(Projectile projectile) => Object.Position = projectile.Position + Raise;

    protected override void ReturnToPool() => ResourceManager.Instance.ProjectileFollowerPool.ReturnResourceByName(this);
}
