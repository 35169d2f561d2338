using System.Numerics;
using Honeymoor.Game.View.Pools;
using Shared.Actor;

namespace Honeymoor.Game.View.Effects;

/// <summary>Shows a missile of the battle: it leaves its owner at the height of the weapon and meets the target in the middle.</summary>
public sealed class Missile : ProjectileView
{
    private const string Middle = "M";

    private Orv.Character? _target;
    private float _firstY;
    private float _firstDistanceSqr;

    /// <summary>Follows the projectile until it ends. Without owner, target or projectile there is nothing to show.</summary>
    public void LaunchMissile(Orv.Character? owner, Projectile? projectile, Orv.Character? target)
    {
        Show(projectile);
        _target = target;
        if (owner is null || projectile is null || target is null)
        {
            ReturnToPool();
            return;
        }
        _firstY = projectile.Owner is null ? 0f : owner.GetBone(Middle)?.Y ?? 0f;
        _firstDistanceSqr = Vector3.DistanceSquared(target.Object.Position, At(projectile, _firstY));
        Shot?.Launch(At(projectile, _firstY));
        UpdateTransform(projectile);
    }

    /// <summary>The projectile waits with its missile.</summary>
    public override void SetPause(bool pause)
    {
        base.SetPause(pause);
        if (Running is { } projectile) projectile.Paused = pause;
    }

    public override void ResetData()
    {
        base.ResetData();
        _target = null;
    }

    protected override void UpdateTransform(Projectile projectile)
    {
        var height = _firstY;
        if (_firstDistanceSqr > 0f && _target is { SimulationCharacter.IsActivate: true } target && target.GetBone(Middle) is { } middle)
        {
            var left = Vector3.DistanceSquared(target.Object.Position, At(projectile, _firstY)) / _firstDistanceSqr;
            height += (1f - left) * (middle.Y - _firstY);
        }
        Object.Position = At(projectile, height);
        Shot?.Aim(projectile.Direction);
    }

    protected override void ReturnToPool() => ResourceManager.Instance.MissilePool.ReturnResourceByName(this);

    private static Vector3 At(Projectile projectile, float height) => new(projectile.Position.X, height, projectile.Position.Z);
}
