/*
 * Chooses a prefab by the projectile's type and, for circles, its circle type, places an instance
 * under the view of the projectile pool, and hands the projectile to a component on it. An empty
 * path stands for a kind without a mark; Make turns it into null, and the callers'
 * null-conditional calls then do nothing.
 */
using Honeymoor.Game.View.Effects;
using Honeymoor.Game.View.Pools;
using Shared.Actor;

namespace Honeymoor.Game.View.Characters;

/// <summary>Shows on the floor where a projectile will strike. The marks vanish by themselves.</summary>
internal static class ProjectileMarks
{
    public static void ShowIndicator(Projectile projectile)
    {
        // Missiles match no case and so get no mark here, unlike in ShowDebugger. Rectangles
        // ignore the circle type.
        var template = (projectile.Info.ProjectileType, projectile.Info.CircleType) switch
        {
            (eDefineProjectileType.ProjectileType_Circle, eDefineCircleType.CircleType_0) => "Prefab/Temp/RangeCircle.prefab",
            (eDefineProjectileType.ProjectileType_Circle, eDefineCircleType.CircleType_1) => "Prefab/Temp/RangeSemiCircle.prefab",
            (eDefineProjectileType.ProjectileType_Circle, eDefineCircleType.CircleType_2) => "Prefab/Temp/RangeFan.prefab",
            (eDefineProjectileType.ProjectileType_Rectangle, _) => "Prefab/Temp/RangeRect.prefab",
            _ => "",
        };
        // The prefab has to bring its ProjectileIndicator along, on itself or on a child.
        Make(template)?.GetComponentInChildren<ProjectileIndicator>()?.Show(projectile);
    }

    /// <summary>The exact shape, for developers.</summary>
    public static void ShowDebugger(Projectile projectile)
    {
        var template = (projectile.Info.ProjectileType, projectile.Info.CircleType) switch
        {
            (eDefineProjectileType.ProjectileType_Missile or eDefineProjectileType.ProjectileType_Rectangle, _) => "Debugger/BoxProjectile.prefab",
            (eDefineProjectileType.ProjectileType_Circle, eDefineCircleType.CircleType_0) => "Debugger/CircleProjectile.prefab",
            (eDefineProjectileType.ProjectileType_Circle, eDefineCircleType.CircleType_1) => "Debugger/CircleProjectile_Type1.prefab",
            (eDefineProjectileType.ProjectileType_Circle, eDefineCircleType.CircleType_2) => "Debugger/CircleProjectile_Type2.prefab",
            _ => "",
        };
        // Here the component is added to the new instance, so the debugger prefabs needn't contain
        // one.
        Make(template)?.AddComponent<ProjectileDebugger>().Show(projectile);
    }

    /// <summary>
    /// Gives null for an empty path and also while the pool has no view to serve as parent.
    /// </summary>
    private static SceneObject? Make(string template) =>
        template.Length > 0 && ResourceManager.Instance.ProjectileFollowerPool.View is { } view ? Core.Instantiate(template, view) : null;
}
