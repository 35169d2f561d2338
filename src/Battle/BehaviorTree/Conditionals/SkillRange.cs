using Shared.Util;

namespace Shared.BehaviorTree.Conditionals;

/// <summary>Whether the skill that the target was chosen for reaches it.</summary>
public sealed class SkillRange : Conditional
{
    protected override bool Check()
    {
        if (Blackboard.NextTarget is not { } target) return false;
        var character = Blackboard.Character;
        var range = character.GetSkillRange(Blackboard.SkillType, Blackboard.SkillNum);
        return range * range >= VectorMath.SquaredDistance(target.Transform.Position, character.Transform.Position);
    }
}
