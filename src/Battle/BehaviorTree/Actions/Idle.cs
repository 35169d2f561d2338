/*
 * Appends an Idle command unless the character is idle already, and succeeds at once, so the tree
 * can end and decide anew on the next tick.
 */
using Shared.Actor;

namespace Shared.BehaviorTree.Actions;

public sealed class Idle : Action
{
    public override TaskStatus OnUpdate(float dt)
    {
        var character = Blackboard.Character;
        if (character.CurrentType != BehaviorType.Idle)
        {
            var command = Blackboard.Context.CreateCommand<Command.Idle>();
            command.Serial = character.Serial;
            Blackboard.Context.AppendCommand(command);
        }
        return TaskStatus.Success;
    }
}
