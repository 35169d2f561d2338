using Shared.Actor;

namespace Honeymoor.Game.View.Effects;

/// <summary>Points at one flight of a projectile. The battle uses its projectiles again, and the next flight is none of ours.</summary>
internal readonly struct ProjectileHandle(Projectile? projectile)
{
    private readonly long _serial = projectile?.Serial ?? 0;

    /// <summary>None once the flight has ended.</summary>
    public Projectile? Running => projectile is { IsRunning: true } && projectile.Serial == _serial ? projectile : null;
}
