using Shared.Pool;
using Shared.Util;

namespace Shared.Actor;

/// <summary>
/// How a skill reaches its targets: a hit on the target, a missile, a circle or a rectangle. All its clocks run at
/// its owner's attack speed. It decides whom it hits and how hard, once, and puts that into a command.
/// </summary>
public sealed partial class Projectile : IObject
{
    private Context? _context;
    private TableProjectile? _info;
    private TableSkill? _skill;
    private CharacterHandle _owner;
    private CharacterHandle _target;
    private eDefineProjectileType _type;
    private bool _isHitStarted;
    private float _duration;
    private int _hitNumber;

    public long Serial { get; set; }

    public bool IsRunning { get; private set; }

    public TeamType Team { get; set; }

    public Vector3 Position { get; private set; }

    public Vector3 Direction { get; private set; }

    public Character? Owner => _owner.Character;

    public Character? Target => _target.Character;

    /// <summary>Where the target was last seen alive.</summary>
    public Vector3 TargetReservedPosition { get; private set; }

    public Vector3 TargetPosition =>
        Target is { IsActivate: true } target ? target.Transform.Position : TargetReservedPosition;

    /// <summary>A paused projectile skips its tick.</summary>
    public bool Paused { get; set; }

    /// <summary>How many hits lie between a skill's own projectile and this one.</summary>
    public short Depth { get; private set; }

    public float RemainHitTime { get; private set; }

    public int RemainHitCount { get; private set; }

    public TableProjectile Info => _info ?? throw NotSetUp();

    private Context Context => _context ?? throw NotSetUp();

    public void SetOwner(Character owner) => _owner = new CharacterHandle(owner);

    public void SetTarget(Character? target, Vector3 reservedPosition)
    {
        _target = new CharacterHandle(target);
        TargetReservedPosition = reservedPosition;
    }

    /// <summary>Places and starts the projectile; owner, team and target are set before. Without a row it never runs.</summary>
    public void Init(Context context, long projectileID, eDefineRangeType rangeType, TableSkill? skill, short depth)
    {
        IsRunning = false;
        _context = context;
        _info = context.Find<TableProjectile>(projectileID);
        if (_info is null || Owner is not { } owner) return;
        Paused = false;
        _type = _info.ProjectileType;
        _skill = skill;
        Depth = depth;
        var isMissile = _type == eDefineProjectileType.ProjectileType_Missile;
        var startsAtOwner = isMissile || rangeType != eDefineRangeType.Target;
        Position = startsAtOwner ? owner.Transform.Position : TargetPosition;
        Direction = Position == TargetPosition
            ? owner.Transform.Direction
            : VectorMath.Normalize(TargetPosition - Position);
        FitShape();

        _hitNumber = 0;
        _isHitStarted = !isMissile;
        _duration = isMissile ? float.MaxValue : _info.Duration;
        RemainHitTime = _info.HitTiming.Count > 0 ? _info.HitTiming[0] : 0;
        RemainHitCount = _info.HitTiming.Count;
        IsRunning = true;
    }

    public void Update(float dt)
    {
        if (Paused || !IsRunning) return;
        // Without its owner's stats there is nothing to fly, wait or hit by.
        if (Owner is not { } owner || (Info.RemoveWhenOwnerDying && !owner.IsActivate))
        {
            IsRunning = false;
            return;
        }
        var scaledTime = owner.Stat.GetStat(eDefineStatType.AttackSpeed) / Character.RateUnit * dt;
        _duration -= scaledTime;
        if (_isHitStarted) UpdateHits(scaledTime);
        else Fly(owner, scaledTime);
    }

    public void Release() => IsRunning = false;

    /// <summary>A circle looks straight left or right; a rectangle begins at its start and reaches ahead.</summary>
    private void FitShape()
    {
        var isLeft = Direction.X < 0;
        if (_type == eDefineProjectileType.ProjectileType_Circle)
        {
            Direction = isLeft ? -Vector3.UnitX : Vector3.UnitX;
        }
        else if (_type == eDefineProjectileType.ProjectileType_Rectangle)
        {
            var half = Info.Width / 2;
            Position += new Vector3(isLeft ? -half : half, 0, 0);
        }
    }

    private void Fly(Character owner, float scaledTime)
    {
        if (Target is { IsActivate: true } target) TargetReservedPosition = target.Transform.Position;
        var radius = owner.Info.Radius;
        if (VectorMath.SquaredDistance(Position, TargetPosition) <= radius * radius)
        {
            _isHitStarted = true;
            return;
        }
        var nextPosition = Position + Direction * (scaledTime * Info.ShotSpeed);
        var nextDirection = VectorMath.Normalize(TargetPosition - nextPosition);
        if (VectorMath.Dot(Direction, nextDirection) >= 0)
        {
            Position = nextPosition;
            Direction = nextDirection;
        }
        else
        {
            _isHitStarted = true;
        }
    }

    private void UpdateHits(float scaledTime)
    {
        if (RemainHitTime > 0)
        {
            RemainHitTime -= scaledTime;
        }
        else if (RemainHitCount > 0)
        {
            MakeHit();
            _hitNumber++;
            RemainHitTime = _hitNumber < Info.HitTiming.Count ? Info.HitTiming[_hitNumber] : RemainHitTime;
            RemainHitCount--;
        }
        else if (_type == eDefineProjectileType.ProjectileType_Missile || _duration <= 0)
        {
            IsRunning = false;
        }
    }

    private static InvalidOperationException NotSetUp() => new("A projectile has a row from its set-up on.");
}
