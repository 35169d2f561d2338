/*
 * Gives the design data on skills a typed shape: one root record with a list for each kind of row,
 * some kinds nested here and others shared with the game's tables. Rows point at each other by id,
 * and the two Find methods turn such an id into its row, refusing an unknown id with the
 * InvalidDataException that Program reports as a message and exit code 1.
 */
namespace Honeymoor.Importer.Design;

/// <summary>The document of skills with their projectiles, buffs and states. Its members carry the names of the columns.</summary>
public sealed record SkillBook(
    IReadOnlyList<SkillBook.Skill> Skills,
    IReadOnlyList<SkillBook.Projectile> Projectiles,
    IReadOnlyList<SkillBook.Buff> Buffs,
    IReadOnlyList<Heal> Heal,
    IReadOnlyList<StatusDelta> StatusDelta,
    IReadOnlyList<SkillBook.NamedCrowdControl> CrowdControl,
    IReadOnlyList<DotDamage> DotDamage,
    IReadOnlyList<Mechanism> Mechanism,
    IReadOnlyList<Knockback> Knockback,
    IReadOnlyList<Shield> Shield,
    IReadOnlyList<Barrier> Barrier,
    IReadOnlyList<Block> Block,
    IReadOnlyList<Immune> Immune,
    IReadOnlyList<Revival> Revival,
    IReadOnlyList<Vampiric> Vampiric,
    IReadOnlyList<SkillCooldown> SkillCooldown)
{
    /// <summary>
    /// A second projectile with the same id makes SingleOrDefault itself throw an
    /// InvalidOperationException, so ids must be unique within the list.
    /// </summary>
    public Projectile FindProjectile(long id) =>
        Projectiles.SingleOrDefault(projectile => projectile.ID == id) ?? throw new InvalidDataException($"There is no projectile {id}");

    /// <summary>
    /// Each call scans the list on past a match, since only that rules out a second one.
    /// </summary>
    public Buff FindBuff(long id) => Buffs.SingleOrDefault(buff => buff.ID == id) ?? throw new InvalidDataException($"There is no buff {id}");

    /// <summary>
    /// These Projectiles are elements of the skill table, not the Projectile rows of the book.
    /// Record equality compares the lists by reference, so skills with equal contents in separate
    /// lists are unequal.
    /// </summary>
    public sealed record Skill(
        long ID,
        long Owner,
        string Name,
        string Icon,
        eDefineSkillType SkillType,
        float CoolTime,
        float SkillRange,
        int SkillFactor,
        float SkillFrame,
        List<eDefineTargetingCondition> TargetingCondition,
        string Desc,
        List<float> SkillDesc_Value,
        IReadOnlyList<TableSkill.ProjectileElement> Projectiles,
        List<TableSkill.StateElement> States);

    /// <summary>
    /// HitStateList alone is declared nullable, so readers must expect null there.
    /// </summary>
    public sealed record Projectile(
        long ID,
        string Shape,
        float FactorPercentage,
        List<float> HitTiming,
        float Duration,
        float ShotSpeed,
        bool Stiff,
        float Radius,
        eDefineCircleType CircleType,
        float Width,
        float Length,
        List<TableProjectile.HitStateElement>? HitStateList);

    public sealed record Buff(
        long ID,
        string Name,
        string Icon,
        long GroupID,
        long OrderID,
        eDefineBuffCategory Category,
        float DurationSec,
        List<StateTable> States);

    public sealed record NamedCrowdControl(
        long ID,
        string Name,
        bool CanMove,
        bool CanAttack,
        bool CanSkill,
        bool CanRecovery,
        bool HitRemove,
        string AniName);
}
