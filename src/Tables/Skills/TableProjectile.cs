using System.Globalization;

namespace Shared.StaticData.Infos;

/// <summary>What a skill fires: its shape, its hit times and what a hit attaches.</summary>
public sealed class TableProjectile : StaticInfoBase
{
    [AssetKey] public string Template { get; set; } = "";

    /// <summary>Whether a hit stiffens the target.</summary>
    public bool Stiff { get; set; }

    /// <summary>Damage factor; a projectile with 0 or less never hits.</summary>
    public float FactorPercentage { get; set; }
    public List<float> HitTiming { get; set; } = [];
    public float Duration { get; set; }

    /// <summary>Removed when its owner dies.</summary>
    public bool RemoveWhenOwnerDying { get; set; }
    public List<HitStateElement> HitStateList { get; set; } = [];
    public eDefineHitEffectTarget HitEffectTarget { get; set; }
    [RowRef(typeof(TableEffect))] public long HitEffectID { get; set; }
    [RowRef(typeof(TableSound))] public long HitSound { get; set; }
    [RowRef(typeof(TableProjectile))] public long HitProjectileID { get; set; }
    public float Width { get; set; }
    public float Length { get; set; }
    public eDefineCircleType CircleType { get; set; }
    public float Radius { get; set; }
    public float ShotSpeed { get; set; }

    /// <summary>MultiTarget hits several targets.</summary>
    public eDefineHitType HitType { get; set; }
    public List<long> Parameter { get; set; } = [];

    /// <summary>The kind of projectile, which follows from its speed and shape.</summary>
    public eDefineProjectileType ProjectileType =>
        ShotSpeed > 0 ? eDefineProjectileType.ProjectileType_Missile
        : Radius > 0 ? eDefineProjectileType.ProjectileType_Circle
        : Width > 0 || Length > 0 ? eDefineProjectileType.ProjectileType_Rectangle
        : eDefineProjectileType.ProjectileType_Single;

    /// <summary>The key under which the hit sound plays.</summary>
    public string HitSoundString => field ??= HitSound.ToString(CultureInfo.InvariantCulture);

    public override bool Verify(StaticDataContext context) =>
        HitStateList.TrueForAll(state => StateHelper.HasState(context, state.ID, state.Type));

    public sealed class HitStateElement : StateTable
    {
        public eDefineStateApplyTarget Target { get; set; }
    }
}
