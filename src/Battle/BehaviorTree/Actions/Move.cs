/*
 * Appends a MoveToTarget command unless the character is already moving, and fails without a
 * target or under a CC that forbids moving. It succeeds at once instead of running, so target and
 * range are judged again on the next tick.
 */
using Shared.Actor;
using Shared.Command;

namespace Shared.BehaviorTree.Actions;

/// <summary>Sets out for the chosen target.</summary>
public sealed class Move : Action
{
    public override TaskStatus OnUpdate(float dt)
    {
        var character = Blackboard.Character;
        if (Blackboard.NextTarget is not { } target || character.Stat.CheckCC(CCType.Move)) return TaskStatus.Failure;
        if (character.CurrentType != BehaviorType.Move)
        {
            var command = Blackboard.Context.CreateCommand<MoveToTarget>();
            command.Serial = character.Serial;
            command.TargetSerial = target.Serial;
            Blackboard.Context.AppendCommand(command);
        }
        return TaskStatus.Success;
    }
}
