using Shared.Actor;

namespace Shared.BehaviorTree;

/// <summary>What the tasks of one combatant's tree share.</summary>
public sealed class Blackboard(Character character)
{
    private CharacterHandle _nextTarget;

    public Character Character { get; } = character;

    public Context Context => Character.Context;

    /// <summary>The target chosen last, unless it has left the battle.</summary>
    public Character? NextTarget
    {
        get => _nextTarget.Character;
        set => _nextTarget = new CharacterHandle(value);
    }

    /// <summary>What the target was chosen for.</summary>
    public eDefineSkillType SkillType { get; set; } = eDefineSkillType.Attack_Normal;

    public int SkillNum { get; set; } = -1;

    /// <summary>The ready active skill found last.</summary>
    public int NextSkillNum { get; set; } = -1;

    public void Reset()
    {
        NextTarget = null;
        SkillType = eDefineSkillType.Attack_Normal;
        SkillNum = -1;
        NextSkillNum = -1;
    }
}
