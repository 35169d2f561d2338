using System.Numerics;
using Shared.Actor;

namespace Honeymoor.Game.View.Effects;

/// <summary>Warns of a hit on the ground: its front part fills the back one until the hit falls.</summary>
public sealed class ProjectileIndicator : ProjectileMark
{
    private const float Height = 0.1f;

    private SceneObject? _front;
    private int _remainHitCount;
    private float _totalTime;
    private bool _isLeft;

    /// <summary>Shapes without an area, and hits that fall at once, are not shown.</summary>
    public void Show(Projectile projectile)
    {
        Follow(projectile);
        var size = SizeOf(projectile);
        if (size == Vector3.Zero || projectile.RemainHitTime <= 0f)
        {
            Object.Destroy();
            return;
        }
        _isLeft = projectile.Owner?.Transform.Direction.X < 0f;
        (_remainHitCount, _totalTime) = (projectile.RemainHitCount, projectile.RemainHitTime);
        Object.LocalScale = size;
        // A sector faces left as it was drawn.
        Object.Turn = IsFrontMovable(projectile) || _isLeft ? 0f : 180f;
        _front = Object.Find("Front");
        UpdatePosition(projectile);
    }

    protected override void UpdatePosition(Projectile projectile)
    {
        Object.Position = new Vector3(projectile.Position.X, Height, projectile.Position.Z);
        UpdateFront(projectile);
    }

    private static bool IsFrontMovable(Projectile projectile) => projectile.Info.ProjectileType == eDefineProjectileType.ProjectileType_Rectangle;

    private static Vector3 SizeOf(Projectile projectile) => projectile.Info.ProjectileType switch
    {
        eDefineProjectileType.ProjectileType_Circle => new Vector3(2f * projectile.Info.Radius, 1f, 2f * projectile.Info.Radius),
        eDefineProjectileType.ProjectileType_Rectangle => new Vector3(projectile.Info.Width, 1f, projectile.Info.Length),
        _ => Vector3.Zero,
    };

    private void UpdateFront(Projectile projectile)
    {
        if (projectile.RemainHitCount != _remainHitCount)
        {
            Object.Destroy();
            return;
        }
        if (_front is null) return;
        var done = Math.Clamp((_totalTime - projectile.RemainHitTime) / _totalTime, 0f, 1f);
        if (!IsFrontMovable(projectile))
        {
            _front.LocalScale = new Vector3(done);
            return;
        }
        // A rectangle fills from its owner's side to the other.
        _front.LocalPosition = new Vector3((1f - done) * (_isLeft ? 0.5f : -0.5f), 0f, 0f);
        _front.LocalScale = new Vector3(done, 1f, 1f);
    }
}
