using Honeymoor.Game.Field.Hud;

namespace Orv;

/// <summary>What the screen over the battle reads of a character.</summary>
public sealed partial class Character : IFighter
{
    float IFighter.MaxHealth => GetStat(eDefineStatType.Health);

    IFighter? IFighter.Target => BattleTarget;

    bool IFighter.IsUsingActiveSkill => SimulationCharacter?.RunningSkillTable is { SkillType: eDefineSkillType.Skill_Active };
}
