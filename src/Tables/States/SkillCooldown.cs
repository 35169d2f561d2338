/*
 * Holds one cool time change as a type, an amount and a keyword, which have to be read together.
 */
namespace Shared.StaticData.Infos;

/// <summary>Changes cool times.</summary>
public sealed class SkillCooldown : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.SkillCooldown;

    public eDefineSkillCooldownType SkillCooldownType { get; set; }
    public float Value { get; set; }
    public eDefineKeyword Keyword { get; set; }
}
