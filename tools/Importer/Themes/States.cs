/*
 * Passes the states of the skill book on to the game content, one kind after the other. Heals,
 * damage over time and barriers are given an effect on the book's own rows, crowd control is
 * copied into new rows, and all other kinds go through unchanged. Skills.Import calls this last,
 * with the book it has already read.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The states that skills and buffs attach. Most rows come from the design as they are; here they get their effects.</summary>
public static class States
{
    public static void Import(DesignFolder design, SkillBook book, GameContent content)
    {
        foreach (var heal in book.Heal)
        {
            heal.EffectID = Effects.Heal;
            content.Add(heal);
        }
        foreach (var control in book.CrowdControl)
        {
            design.GoTo("skills", "CrowdControl", control.ID);
            // The effect follows from the name in the design, which the new row does not carry. A
            // stiff target shows no effect, a root borrows the snare, and any other name must
            // itself be one that Effects.State accepts.
            content.Add(new CrowdControl
            {
                ID = control.ID,
                CanMove = control.CanMove,
                CanAttack = control.CanAttack,
                CanSkill = control.CanSkill,
                CanRecovery = control.CanRecovery,
                HitRemove = control.HitRemove,
                AniName = control.AniName,
                EffectID = control.Name switch
                {
                    "stiff" => 0,
                    "root" => Effects.State("snare"),
                    var name => Effects.State(name),
                },
            });
        }
        foreach (var damage in book.DotDamage)
        {
            design.GoTo("skills", "DotDamage", damage.ID);
            damage.EffectID = Effects.State(IsPoison(book, damage.ID) ? "poison" : "burn");
            content.Add(damage);
        }
        foreach (var barrier in book.Barrier)
        {
            barrier.EffectID = Effects.State("block");
            content.Add(barrier);
        }
        content.AddAll(book.StatusDelta);
        content.AddAll(book.Mechanism);
        content.AddAll(book.Knockback);
        content.AddAll(book.Shield);
        content.AddAll(book.Block);
        content.AddAll(book.Immune);
        content.AddAll(book.Revival);
        content.AddAll(book.Vampiric);
        content.AddAll(book.SkillCooldown);
    }

    /// <summary>
    /// Damage does not say what it is, so the buff that attaches it decides. Only the first such
    /// buff in the book counts if several share the damage, and damage that no buff attaches makes
    /// First throw.
    /// </summary>
    private static bool IsPoison(SkillBook book, long damage) => book.Buffs
        .First(buff => buff.States.Any(state => state.Type == eDefineStateType.DotDamage && state.ID == damage))
        .Name == "poison";
}
