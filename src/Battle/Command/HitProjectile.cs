/*
 * Carries out a projectile's hit from serials and row ids, so the combatants are looked up only
 * when the command runs. Execute attaches the listed states first, then takes each damage entry
 * through Hit, which may generate a follow-up projectile. Load and Save must handle the same
 * fields in the same order and widths, or a log can't be read back.
 */
using Shared.Actor;

namespace Shared.Command;

/// <summary>Applies one hit of a projectile, as it was decided when it was issued.</summary>
public sealed class HitProjectile : BattleCommand
{
    /// <summary>The projectile's.</summary>
    public long Serial { get; set; }

    public long OwnerSerial { get; set; }

    public long SkillTID { get; set; }

    public long ProjectileTID { get; set; }

    public List<DamageInfo> TargetDamages { get; } = [];

    /// <summary>The states to attach, and to whom.</summary>
    public List<(eDefineStateType Type, long ID, long TargetSerial)> StateTargetSerials { get; } = [];

    /// <summary>0 for a skill's own projectile.</summary>
    public short ProjectileDepth { get; set; }

    public override void Execute()
    {
        var info = Context.StaticDataContext.Get<TableProjectile>(ProjectileTID);
        var skill = Context.StaticDataContext.Get<TableSkill>(SkillTID);
        // A missing row drops the whole hit, states included.
        if (info is null || skill is null) return;
        var attacker = Context.GetCharacter(OwnerSerial);
        foreach (var (type, id, targetSerial) in StateTargetSerials) Context.GetCharacter(targetSerial)?.AttachState(type, id, attacker);
        // Update sweeps projectiles after running the commands, so one that stopped in this tick
        // is still found. One already removed gives null, and the hit goes on without it.
        var projectile = Context.FindProjectile(Serial);
        foreach (var damage in TargetDamages)
        {
            if (Context.GetCharacter(damage.Serial) is { } target) Hit(info, skill, projectile, attacker, target, damage);
        }
    }

    /// <summary>
    /// The pool calls this when it takes the command back; otherwise the next use would add to the
    /// old targets. The single fields keep their values until they are set again.
    /// </summary>
    protected internal override void ClearLists()
    {
        TargetDamages.Clear();
        StateTargetSerials.Clear();
    }

    public override void Load(MessageReader reader)
    {
        base.Load(reader);
        Serial = reader.ReadInt64();
        OwnerSerial = reader.ReadInt64();
        SkillTID = reader.ReadInt64();
        ProjectileTID = reader.ReadInt64();
        // An entry takes 8 + 4 + 2 = 14 bytes, just as Save writes it; a change to one must be
        // made in both.
        for (var count = reader.ReadCount(sizeof(long) + sizeof(float) + sizeof(short)); count > 0; count--)
        {
            var serial = reader.ReadInt64();
            var damage = reader.ReadSingle();
            TargetDamages.Add(new DamageInfo(serial, damage, (HitType)reader.ReadInt16()));
        }
        for (var count = reader.ReadCount(sizeof(int) + sizeof(long) + sizeof(long)); count > 0; count--)
        {
            var type = (eDefineStateType)reader.ReadInt32();
            var id = reader.ReadInt64();
            StateTargetSerials.Add((type, id, reader.ReadInt64()));
        }
        ProjectileDepth = reader.ReadInt16();
    }

    public override void Save(MessageWriter writer)
    {
        base.Save(writer);
        writer.WriteInt64(Serial);
        writer.WriteInt64(OwnerSerial);
        writer.WriteInt64(SkillTID);
        writer.WriteInt64(ProjectileTID);
        writer.WriteCount(TargetDamages.Count);
        foreach (var (serial, damage, hitType) in TargetDamages)
        {
            writer.WriteInt64(serial);
            writer.WriteSingle(damage);
            writer.WriteInt16((short)hitType);
        }
        writer.WriteCount(StateTargetSerials.Count);
        foreach (var (type, id, targetSerial) in StateTargetSerials)
        {
            writer.WriteInt32((int)type);
            writer.WriteInt64(id);
            writer.WriteInt64(targetSerial);
        }
        writer.WriteInt16(ProjectileDepth);
    }

    private void Hit(
        TableProjectile info,
        TableSkill skill,
        Projectile? projectile,
        Character? attacker,
        Character target,
        DamageInfo damage)
    {
        target.Stat.DamageHp(damage.Damage, target, attacker, damage.HitType, SkillTID);
        if (damage.CanAttachableState && info.Stiff) target.AttachStiff(attacker);
        // The owner may have left the battle: damage and stiffness still apply, but there is
        // nobody to notify or to generate the next projectile.
        if (attacker is null) return;
        attacker.OnHitProjectile?.Invoke(projectile, target, damage);
        if (info.HitProjectileID > 0)
        {
            // Counts the steps of a chain: a hit at depth 0 generates a projectile at depth 1. The
            // sum is an int, hence the cast.
            var depth = (short)(ProjectileDepth + 1);
            attacker.GenerateProjectile(info.HitProjectileID, eDefineRangeType.Target, skill, target, depth);
        }
    }

    /// <summary>What a hit does to one target.</summary>
    public readonly record struct DamageInfo(long Serial, float Damage, HitType HitType)
    {
        /// <summary>The hit landed: it may attach states and stiffen.</summary>
        public bool CanAttachableState => (HitType & HitType.AttachState) != 0;

        /// <summary>
        /// Invariant, so that 1.5 reads the same under every culture.
        /// </summary>
        public override string ToString() =>
            FormattableString.Invariant($"Serial : {Serial}, Damage : {Damage}, HitType : {HitType}");
    }
}
