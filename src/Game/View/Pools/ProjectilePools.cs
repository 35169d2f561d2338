/*
 * Pools missiles and projectile followers separately; all behaviour comes from ResourcePool.
 */
using Honeymoor.Game.View.Effects;

namespace Honeymoor.Game.View.Pools;

public sealed class MissilePool : ResourcePool<Missile>;

public sealed class ProjectileFollowerPool : ResourcePool<ProjectileFollower>;
