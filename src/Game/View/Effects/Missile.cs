using System.Numerics;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;
using Shared.Actor;

namespace Honeymoor.Game.View.Effects;

/// <summary>Shows a missile of the battle: it leaves its owner at the height of the weapon and meets the target in the middle.</summary>
public sealed class Missile : BaseObject
{
    private const string Middle = "M";

    private Orv.Character? _target;
    private ProjectileHandle _projectile;
    private ShotVisual? _shot;
    private float _firstY;
    private float _firstDistanceSqr;

    /// <summary>Follows the projectile until it ends. Without owner, target or projectile there is nothing to show.</summary>
    public void LaunchMissile(Orv.Character? owner, Projectile? projectile, Orv.Character? target)
    {
        (_projectile, _target) = (new(projectile), target);
        if (owner is null || projectile is null || target is null)
        {
            Return();
            return;
        }
        _firstY = projectile.Owner is null ? 0f : owner.GetBone(Middle)?.Y ?? 0f;
        _firstDistanceSqr = Vector3.DistanceSquared(target.Object.Position, At(projectile, _firstY));
        _shot?.Launch(At(projectile, _firstY));
        UpdateTransform(projectile);
    }

    public override void SetPause(bool pause)
    {
        base.SetPause(pause);
        _shot?.SetPause(pause);
        if (_projectile.Running is { } projectile) projectile.Paused = pause;
    }

    public override void ResetData()
    {
        _projectile = default;
        _target = null;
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
        if (!WorldManager.Instance.Pause && _projectile.Running is { } projectile) UpdateTransform(projectile);
    }

    private static Vector3 At(Projectile projectile, float height) => new(projectile.Position.X, height, projectile.Position.Z);

    private void UpdateTransform(Projectile projectile)
    {
        var height = _firstY;
        if (_firstDistanceSqr > 0f && _target is { SimulationCharacter.IsActivate: true } target && target.GetBone(Middle) is { } middle)
        {
            var left = Vector3.DistanceSquared(target.Object.Position, At(projectile, _firstY)) / _firstDistanceSqr;
            height += (1f - left) * (middle.Y - _firstY);
        }
        Object.Position = At(projectile, height);
        _shot?.Aim(projectile.Direction);
    }

    private void Return() => ResourceManager.Instance.MissilePool.ReturnResourceByName(this);
}
