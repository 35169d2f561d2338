/*
 * Turns a configured value into an amount, either as it stands or as a fraction of the attack or
 * health of the cause or the target.
 */
using Shared.Actor;

namespace Shared.States;

/// <summary>Amounts that are given as a share of somebody's stats.</summary>
internal static class StateValue
{
    public static float Get(eDefineValueType valueType, float value, Character target, Character? generator) =>
        valueType switch
        {
            eDefineValueType.Constant => value,
            eDefineValueType.User_ATK_Percent => GetShare(generator, eDefineStatType.Attack, value),
            eDefineValueType.User_HP_Percent => GetShare(generator, eDefineStatType.Health, value),
            eDefineValueType.Target_HP_Percent => GetShare(target, eDefineStatType.Health, value),
            _ => 0,
        };

    /// <summary>
    /// Without a character the product is null and becomes 0; 0.2 of 500 attack gives 100.
    /// </summary>
    private static float GetShare(Character? character, eDefineStatType stat, float value) =>
        character?.Stat.GetStat(stat) * value ?? 0;
}
