/*
 * Turns what the battle reports about a combatant into gauge, numbers, animations, effects and
 * sounds. A direct blow arrives at OnDamage of the character who was struck, a shot at
 * OnHitProjectile of the shooter; both lead to DamageHealth of the one struck, which starts the
 * fight timers, remembers the attacker and shows the number. The gauge moves separately, through
 * OnHpChanged and RefreshHud. Without a combatant the readers give fixed values and the setters do
 * nothing.
 */
using System.Numerics;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;
using Shared.Actor;
using Shared.Command;
using Combatant = Shared.Actor.Character;

namespace Orv;

/// <summary>What the player sees of a fight: gauge, numbers, blows and missiles. Runs within the tick of the battle.</summary>
public sealed partial class Character
{
    /// <summary>Under the developer's protection health falls back to this share.</summary>
    private const float ProtectedHealth = 0.9f;

    /// <summary>Missiles start and followers ride this high over the floor.</summary>
    private static readonly Vector3 ProjectileHeight = new(0f, 0.5f, 0f);

    /// <summary>The character used a skill.</summary>
    public event Action? OnUseSkillEvent;

    /// <summary>Health now; 1 without a combatant.</summary>
    public float HealthPt => SimulationCharacter?.Stat.CurrentHealth ?? 1f;

    /// <summary>
    /// False without a combatant, although HealthPt and GetStat both give 1 then.
    /// </summary>
    public bool IsMaxHp() => SimulationCharacter is { } combatant && combatant.Stat.GetStat(eDefineStatType.Health) == combatant.Stat.CurrentHealth;

    public void RefreshHud()
    {
        if (SimulationCharacter is { } combatant) Hud?.SetHealth(combatant.Stat.CurrentHealth, combatant.Stat.GetStat(eDefineStatType.Health));
    }

    public void SetHealth(float hp) => SimulationCharacter?.Stat.SetHp(hp, forcedUpdate: false);

    /// <summary>
    /// Sets the share outright, from above or below: with a maximum of 500, health becomes 450.
    /// </summary>
    public void SetViewerHp() => SetHealth(GetStat(eDefineStatType.Health) * ProtectedHealth);

    public void SetMaxHP()
    {
        if (SimulationCharacter is null) return;
        SetHealth(GetStat(eDefineStatType.Health));
        RefreshHud();
    }

    public void ResetHud() => Hud?.ResetHud();

    /// <summary>Shows what a blow did.</summary>
    /// <param name="attacker">None when nobody who can be seen struck it.</param>
    /// <param name="right">The number leaves to the right.</param>
    public void DamageHealth(Character? attacker, float damage, HitType hitType, bool right)
    {
        if (attacker is not null)
        {
            // Comes before the stealth test, so a hidden attacker starts the clocks too, while
            // Attacker keeps its earlier value.
            StartFightTimers(attacker);
            if (attacker.SimulationCharacter is { Stat.Stealth: false }) Attacker = attacker;
        }
        Hud?.SetDamage(damage, hitType, right);
    }

    public float GetSkillRange(eDefineSkillType skillType, int skillNum) => SimulationCharacter?.GetSkillRange(skillType, skillNum) ?? 0f;

    /// <summary>How far the hero's active skill is on its way from used (0) to ready (1).</summary>
    public float GetSkillCooltimeRatio()
    {
        // Without a cooldown entry, for anyone but a hero, or for a skill with no cooldown the
        // answer is 0. IsHero is asked before the row is read, because it is false when
        // CharacterTable is null.
        if (SimulationCharacter is not { RemainActiveSkillCoolTimes: { Count: > 0 } remaining } combatant
            || !IsHero || CharacterTable!.GetSkillTable(eDefineSkillType.Skill_Active, 0) is not { CoolTime: not 0f } skill) return 0f;
        // The delta comes off before the rate multiplies: 10 with delta 2 and rate 0.5 makes 4,
        // and 1 remaining then gives 1 - 1/4 = 0.75.
        var whole = (skill.CoolTime - combatant.Stat.SkillCooldownDelta) * combatant.Stat.SkillCooldownRate;
        // A whole of zero or below counts as ready and is never divided by. The clamp gives 0 if
        // more remains than the whole, such as 5 of 4.
        return whole <= 0f ? 1f : Math.Clamp(1f - remaining[0].Remaining / whole, 0f, 1f);
    }

    /// <summary>The clocks of a boss and of summoned monsters start with the first blow that counts.</summary>
    private void StartFightTimers(Character attacker)
    {
        // Characters that a scene placed itself have no spawn point, and then neither clock
        // starts.
        if (!SpawnPoint.Exists() || !attacker.SpawnPoint.Exists()) return;
        var (mine, theirs) = (SpawnPoint.UnitType, attacker.SpawnPoint.UnitType);
        if ((mine, theirs) is (eDefineUnitType.Hero, eDefineUnitType.BossMonster) or (eDefineUnitType.BossMonster, eDefineUnitType.Hero))
            World.BossRemainTimerStarted = true;
        if (World.EventSummonState == WorldManager.EEventSummonState.Playing) World.EventMonsterSummonRemainTimeStarted = true;
    }

    private void OnHpChanged(Combatant? attacker, Combatant? defender, long skillTID, float damage)
    {
        Player.BattleReport.AddHit(attacker, defender, skillTID, damage);
        // Under protection a change of at least 1 in either direction puts health back at nine
        // tenths. This comes before RefreshHud so that the gauge shows the restored value.
        if (MathF.Abs(damage) >= 1f && (Characters.IsInvincibility(this) || IsEffectViewer)) SetViewerHp();
        RefreshHud();
    }

    private void OnVampiric() => PlayEffect(Constants.Effect_Vampiric);

    private void OnHeal(int amount)
    {
        if (amount >= 1) Hud?.SetDamage(amount, HitType.Heal, FaceDirectionIsRight);
    }

    private void OnDamage(Combatant? attacker, HitType hitType, int damage)
    {
        if (hitType == HitType.None) return;
        var right = attacker is null || attacker.Transform.Position.X - Position.X > 0f;
        DamageHealth(Characters.FindTarget(attacker), damage, hitType, right);
    }

    private void OnStiff() => StopNavMeshPath();

    private void OnUseSkill()
    {
        StopNavMeshPath();
        if (SimulationCharacter?.RunningSkillTable is not { } skill) return;
        PlaySkeletonAnimation(CharacterActionType.Attack, skill.AniName, forced: true);
        // A skill with a loop queues its stages behind the opening just started: the loop for
        // LoopTime, then the shot if one is named. Without LoopTime no shot animation is queued.
        if (skill.LoopTime > 0f)
        {
            ReserveSkeletonAnimation(skill.AniNameLoop ?? "", skill.LoopTime);
            if (!string.IsNullOrWhiteSpace(skill.AniNameShot)) ReserveSkeletonAnimation(skill.AniNameShot, 0f);
        }
        if (BattleTarget is { } target) SetLastDirection(target.Position);
        OnUseSkillEvent?.Invoke();
        Hud?.OnUseSkill();
    }

    private void OnCreateProjectile(Projectile projectile, TableSkill? skill)
    {
        var row = projectile.Info;
        // Missiles leave from the character and appear even with effects turned off; other shots
        // get a follower at their own position, and only with effects on and a template named.
        if (row.ProjectileType == eDefineProjectileType.ProjectileType_Missile)
        {
            ResourceManager.Instance.MissilePool.GetResource(MissileTemplateOf(row), Position + ProjectileHeight)?.LaunchMissile(this, projectile,
                BattleTarget);
        }
        else if (Player.EnableEffect && !string.IsNullOrWhiteSpace(row.Template))
        {
            ResourceManager.Instance.ProjectileFollowerPool.GetResource(row.Template, projectile.Position + ProjectileHeight)?.Follow(projectile);
        }
        if (skill is { RangeIndicator: true }) ProjectileMarks.ShowIndicator(projectile);
        if (Cheats is { EnableProjectileDebugger: true }) ProjectileMarks.ShowDebugger(projectile);
    }

    private void OnHitProjectile(Projectile? projectile, Combatant targetCombatant, HitProjectile.DamageInfo damage)
    {
        if (projectile is null || Characters.FindTarget(targetCombatant) is not { } target) return;
        if (damage.HitType != HitType.None)
        {
            // Positive when the target stands to the right of the shot; number and recoil share
            // this sign. With radius 0.5, a target at 5 and a shot at 4.8 differ by only 0.2, so a
            // shooter at 1 decides instead: 4, to the right.
            var side = target.Position.X - projectile.Position.X;
            // Within the target's body the shot says nothing about where it came from.
            if (target.CharacterTable is { } body && MathF.Abs(side) < body.Radius) side = target.Position.X - Position.X;
            target.DamageHealth(this, damage.Damage, damage.HitType, side > 0f);
            if ((damage.HitType & (HitType.Hit | HitType.Critical)) != 0) target.Skeleton?.Recoil(side > 0f);
        }
        var row = projectile.Info;
        // Stands outside the test above, so effect and sound also come with HitType.None.
        if (row.HitEffectID > 0) PlayEffect(row.HitEffectTarget, row.HitEffectID, target, 0);
        if (row.HitSound > 0) PlaySound(row.HitEffectTarget, row.HitSoundString, target);
    }

    /// <summary>
    /// A costume changes the missile only if its row says so; with costume 0 none is looked up and
    /// the projectile's own template stands.
    /// </summary>
    private string MissileTemplateOf(TableProjectile row)
    {
        var costumeTID = CostumeTID;
        return costumeTID != 0 && Tables.Get<TableCharacterCostume>(costumeTID) is { ChangeProjecttile: true } costume
            ? DataManager.GetCostumeTemplatePath(row.Template, costume.Skin)
            : row.Template;
    }
}
