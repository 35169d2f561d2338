using System.Numerics;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Pools;
using Shared.Actor;

namespace Honeymoor.Game.View.Effects;

/// <summary>Shows a projectile that isn't a missile, such as a circle on the ground.</summary>
public sealed class ProjectileFollower : BaseObject
{
    private static readonly Vector3 Raise = new(0f, 0.5f, 0f);

    private ProjectileHandle _projectile;
    private ShotVisual? _shot;

    public void Follow(Projectile? projectile)
    {
        _projectile = new(projectile);
        if (projectile is null) Return();
        else _shot?.Launch(projectile.Position + Raise);
    }

    public override void SetPause(bool pause)
    {
        base.SetPause(pause);
        _shot?.SetPause(pause);
    }

    public override void ResetData()
    {
        _projectile = default;
        base.ResetData();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _shot = ShotVisual.Of(Object);
    }

    protected override void OnFrame()
    {
        if (!WorldManager.Instance.Pause && _projectile.Running is null) Return();
    }

    protected override void OnLateFrame()
    {
        if (!WorldManager.Instance.Pause && _projectile.Running is { } projectile) Object.Position = projectile.Position + Raise;
    }

    private void Return() => ResourceManager.Instance.ProjectileFollowerPool.ReturnResourceByName(this);
}
