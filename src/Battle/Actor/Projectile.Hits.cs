/*
 * Finds whom a projectile hits and writes targets, outcomes, damage and states into one
 * HitProjectile command. UpdateHits calls MakeHit once per entry of the hit timing; AddTargets
 * fills the damages, then AddStateTargets reads them to choose who gets a state, so the two can't
 * change places. No health is taken here: the outcome is what StatController.DamageHp acts on.
 */
using Shared.Command;
using Shared.Util;

namespace Shared.Actor;

public sealed partial class Projectile
{
    /// <summary>The cosine of half the angle of a quarter circle.</summary>
    private const float QuarterCircle = 0.7071f;

    private static readonly IComparer<(Character Target, float Distance)> ByDistance =
        Comparer<(Character Target, float Distance)>.Create((left, right) => left.Distance.CompareTo(right.Distance));

    /// <summary>
    /// Emptied and refilled by each search. The distances are squared, which sorts them just as
    /// true ones would.
    /// </summary>
    private readonly List<(Character Target, float Distance)> _candidates = [];

    /// <summary>Rolls the outcome of a hit: miss, then critical, then lethal, then reduction. A miss, a block and a
    /// barrier end the rolling.</summary>
    public HitType GetHitType(Character? target)
    {
        if (Owner is not { } owner || target is not { IsActivate: true } || Info.FactorPercentage <= 0) return HitType.None;
        var skillID = _skill?.ID ?? 0;
        // Hit counts keyword bonuses bound to this skill; dodge is asked without a skill, so only
        // bonuses bound to none count.
        var hit = owner.Stat.GetStat(eDefineStatType.Hit, target, skillID);
        var dodge = target.Stat.GetStat(eDefineStatType.Dodge, owner);
        if (owner.IsMissDamage(hit, dodge, Context.Constants.HitConstant)) return HitType.Miss;
        if (target.BlockKeyword != eDefineKeyword.Keyword_All
            && Array.IndexOf(owner.Keywords, target.BlockKeyword) >= 0)
        {
            return HitType.Block;
        }
        // Only looks: the charge is used up when DamageHp receives the Barrier outcome, so two
        // hits rolled before that both end here.
        if (target.Stat.HasBarrier()) return HitType.Barrier;
        // A normal attack became critical before it began, or never will.
        var isCritical = skillID == owner.Info.Critical
            || (skillID != owner.Info.BasicSkill01 && owner.IsCritical(target, skillID));
        var hitType = isCritical ? HitType.Critical : HitType.Hit;
        // Flags on top of the hit: one outcome can be Critical, Lethal and Reduction at once.
        hitType |= owner.IsLethal() ? HitType.Lethal : HitType.None;
        hitType |= target.IsReduction() ? HitType.Reduction : HitType.None;
        return hitType;
    }

    public float GetTotalDamage(Character? target, HitType hitType) =>
        Owner?.GetTotalDamage(target, _skill, hitType, Info.FactorPercentage) ?? 0;

    private void MakeHit()
    {
        // The log of a replay holds the hits with their outcome.
        if (Context.PlayMode == Context.PlayModeType.Replay) return;
        var command = Context.CreateCommand<HitProjectile>();
        command.Serial = Serial;
        command.OwnerSerial = _owner.Serial;
        command.SkillTID = _skill?.ID ?? 0;
        command.ProjectileTID = Info.ID;
        command.ProjectileDepth = Depth;
        AddTargets(command.TargetDamages);
        AddStateTargets(command);
        // A miss is an entry too, so an all-miss hit still goes out; only one that found nobody is
        // discarded.
        if (command.TargetDamages.Count > 0) Context.AppendCommand(command);
        else Context.DiscardCommand(command);
    }

    private void AddTargets(List<HitProjectile.DamageInfo> damages)
    {
        // These two kinds hit only their set target, or nobody once it is inactive, whatever the
        // row's hit type.
        if (_type is eDefineProjectileType.ProjectileType_Single or eDefineProjectileType.ProjectileType_Missile)
        {
            if (Target is { IsActivate: true } target) AddTarget(damages, target);
            return;
        }
        FindCandidates();
        switch (Info.HitType)
        {
            case eDefineHitType.None:
                foreach (var (target, _) in _candidates) AddTarget(damages, target);

                break;
            case eDefineHitType.MultiTarget when Info.Parameter.Count > 0 && _candidates.Count > 0:
                _candidates.Sort(ByDistance);
                // The rank counts from 1, nearest to the owner first, and wraps: 5 among 3
                // candidates gives (5 - 1) % 3 = 1, the second nearest. Max keeps the index from
                // going negative.
                var rank = Math.Max(1, (int)Info.Parameter[0]);
                AddTarget(damages, _candidates[(rank - 1) % _candidates.Count].Target);
                break;
        }
    }

    private void AddTarget(List<HitProjectile.DamageInfo> damages, Character target)
    {
        var hitType = GetHitType(target);
        damages.Add(new HitProjectile.DamageInfo(target.Serial, GetTotalDamage(target, hitType), hitType));
    }

    /// <summary>Gathers the living enemies inside the shape with their distance from the owner.</summary>
    private void FindCandidates()
    {
        _candidates.Clear();
        var origin = Owner?.Transform.Position ?? Position;
        foreach (var candidate in Context.Characters)
        {
            if (candidate.IsDead || candidate.Team == TeamType.TeamNPC || candidate.Team == Team) continue;
            var position = candidate.Transform.Position;
            var isInside = _type == eDefineProjectileType.ProjectileType_Circle
                ? IsInCircle(position)
                : IsInRectangle(position);
            if (isInside) _candidates.Add((candidate, VectorMath.SquaredDistance(position, origin)));
        }
    }

    private bool IsInCircle(Vector3 position)
    {
        var offset = position - Position;
        if (VectorMath.Dot(offset, offset) > Info.Radius * Info.Radius) return false;
        // A target at the very centre has no direction to compare, so it is inside for every
        // circle type.
        if (offset == Vector3.Zero) return true;
        // The cosine of the angle off the facing. With Direction (1, 0, 0) and offset (1, 0, 2) it
        // is about 0.447: inside the half circle, outside the quarter.
        var ahead = VectorMath.Dot(VectorMath.Normalize(offset), Direction);
        return Info.CircleType switch
        {
            eDefineCircleType.CircleType_1 => ahead >= 0,
            eDefineCircleType.CircleType_2 => ahead >= QuarterCircle,
            _ => true,
        };
    }

    /// <summary>
    /// The sides lie along X and Z and don't turn with Direction. FitShape has already moved
    /// Position half a width ahead: a start at X 10, width 4, facing right, covers 10 to 14, edges
    /// included. Y has to match exactly.
    /// </summary>
    private bool IsInRectangle(Vector3 position)
    {
        var halfWidth = Info.Width / 2;
        var halfLength = Info.Length / 2;
        return Position.X - halfWidth <= position.X && position.X <= Position.X + halfWidth
            && position.Y == Position.Y
            && Position.Z - halfLength <= position.Z && position.Z <= Position.Z + halfLength;
    }

    private void AddStateTargets(HitProjectile command)
    {
        // Team_All and SkillUser get a state once per hit if at least one target can take it;
        // Target checks the damages one by one. Other receivers add nothing.
        foreach (var element in Info.HitStateList)
        {
            switch (element.Target)
            {
                case eDefineStateApplyTarget.Team_All when HasLandedHit(command) && Context.GetTeam(Team) is { } team:
                    foreach (var member in team) command.StateTargetSerials.Add((element.Type, element.ID, member.Serial));

                    break;
                case eDefineStateApplyTarget.Target:
                    foreach (var damage in command.TargetDamages)
                    {
                        if (damage.CanAttachableState) command.StateTargetSerials.Add((element.Type, element.ID, damage.Serial));
                    }

                    break;
                case eDefineStateApplyTarget.SkillUser when HasLandedHit(command):
                    command.StateTargetSerials.Add((element.Type, element.ID, _owner.Serial));
                    break;
            }
        }
    }

    private static bool HasLandedHit(HitProjectile command)
    {
        foreach (var damage in command.TargetDamages)
        {
            if (damage.CanAttachableState) return true;
        }
        return false;
    }
}
