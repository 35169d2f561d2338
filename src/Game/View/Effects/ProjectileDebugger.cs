/*
 * Lays a mark over a projectile: Show takes its name, size and facing from the projectile once,
 * and UpdatePosition then only moves it.
 */
using System.Globalization;
using System.Numerics;
using Shared.Actor;

namespace Honeymoor.Game.View.Effects;

/// <summary>Shows developers where a projectile is and how far it reaches.</summary>
public sealed class ProjectileDebugger : ProjectileMark
{
    private const float MissileSize = 5f;

    public void Show(Projectile projectile)
    {
        var info = projectile.Info;
        Follow(projectile);
        Object.Name = string.Create(CultureInfo.InvariantCulture, $"PDebug_{info.ProjectileType}_{projectile.Serial}");
        Object.Position = projectile.Position;
        // The floor shapes are one unit across, so a circle of radius 3 needs a scale of 6 to put
        // its edge 3 units from the middle. Types not listed shrink to nothing.
        Object.LocalScale = info.ProjectileType switch
        {
            eDefineProjectileType.ProjectileType_Missile => new Vector3(MissileSize),
            eDefineProjectileType.ProjectileType_Circle => new Vector3(2f * info.Radius, 1f, 2f * info.Radius),
            eDefineProjectileType.ProjectileType_Rectangle => new Vector3(info.Width, 1f, info.Length),
            _ => Vector3.Zero,
        };
        // A sector faces left as it was drawn.
        if (info is { ProjectileType: eDefineProjectileType.ProjectileType_Circle, CircleType: eDefineCircleType.CircleType_1
            or eDefineCircleType.CircleType_2 })
        {
            // A half turn makes it face right, also when X is exactly 0.
            Object.Turn = projectile.Direction.X < 0f ? 0f : 180f;
        }
    }

    protected override void UpdatePosition(Projectile projectile) => Object.Position = projectile.Position;
}
