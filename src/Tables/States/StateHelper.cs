/*
 * Checks that a state reference, made of a kind and an id, points at an existing row. The kind
 * picks the table to search, so the same id under two kinds means two different rows; AddBuff ids
 * are looked up in TableBuff.
 */
namespace Shared.StaticData;

/// <summary>
/// A kind without an arm in the switch counts as missing whatever its id. For example, id 7 with
/// Heal needs a Heal row 7, while Taunt passes with any id, even 0.
/// </summary>
public static class StateHelper
{
    /// <summary>Whether a reference to a state leads somewhere. Kinds without a row of their own always do.</summary>
    public static bool HasState(StaticDataContext context, long id, eDefineStateType type) => type switch
    {
        eDefineStateType.None or eDefineStateType.SkillCooldown or eDefineStateType.Taunt or eDefineStateType.Stealth
            or eDefineStateType.SkillCooldownReset or eDefineStateType.RemoveBuff or eDefineStateType.RemoveDebuff => true,
        eDefineStateType.Heal => context.Has<Heal>(id),
        eDefineStateType.StatusDelta => context.Has<StatusDelta>(id),
        eDefineStateType.CrowdControl => context.Has<CrowdControl>(id),
        eDefineStateType.DotDamage => context.Has<DotDamage>(id),
        eDefineStateType.Mechanism => context.Has<Mechanism>(id),
        eDefineStateType.Knockback => context.Has<Knockback>(id),
        eDefineStateType.Teleport => context.Has<Teleport>(id),
        eDefineStateType.Shield => context.Has<Shield>(id),
        eDefineStateType.Immune => context.Has<Immune>(id),
        eDefineStateType.Barrier => context.Has<Barrier>(id),
        eDefineStateType.Block => context.Has<Block>(id),
        eDefineStateType.Revival => context.Has<Revival>(id),
        eDefineStateType.Vampiric => context.Has<Vampiric>(id),
        eDefineStateType.Undying => context.Has<Undying>(id),
        eDefineStateType.AddBuff => context.Has<TableBuff>(id),
        _ => false,
    };
}
