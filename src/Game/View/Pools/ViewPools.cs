using Honeymoor.Game.View.Drops;

namespace Honeymoor.Game.View.Pools;

/// <summary>The pools of the battle's view, as the resource manager keeps them.</summary>
public static class ViewPools
{
    extension(ResourceManager resources)
    {
        public CharacterPool CharacterPool => resources.TryGetPool<CharacterPool>();

        public DropItemPool DropItemPool => resources.TryGetPool<DropItemPool>();

        public EffectPool EffectPool => resources.TryGetPool<EffectPool>();

        public MissilePool MissilePool => resources.TryGetPool<MissilePool>();

        public ProjectileFollowerPool ProjectileFollowerPool => resources.TryGetPool<ProjectileFollowerPool>();

        /// <summary>Makes the pools that aren't there yet.</summary>
        public void CreateResourcePool() =>
            _ = (resources.CharacterPool, resources.DropItemPool, resources.EffectPool, resources.MissilePool, resources.ProjectileFollowerPool);

        /// <summary>Gives each pool a place of its own below an object of the scene; what it hands out stands there.</summary>
        public void SetPoolViews(SceneObject parent)
        {
            resources.CharacterPool.View = Add("Characters");
            resources.DropItemPool.View = Add("Drops");
            resources.EffectPool.View = Add("Effects");
            resources.MissilePool.View = Add("Missiles");
            resources.ProjectileFollowerPool.View = Add("Projectiles");

            SceneObject Add(string name)
            {
                var view = new SceneObject(name);
                parent.Add(view);
                return view;
            }
        }
    }
}
