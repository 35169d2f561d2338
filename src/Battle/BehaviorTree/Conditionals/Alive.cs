/*
 * Succeeds while the character lives. The flag is kept on the character, not here, so asking again
 * on later ticks or from a new tree appends no second DeadCharacter command.
 */
using Shared.Command;

namespace Shared.BehaviorTree.Conditionals;

/// <summary>Also announces the death, once.</summary>
public sealed class Alive : Conditional
{
    protected override bool Check()
    {
        var character = Blackboard.Character;
        if (!character.IsDead) return true;
        if (!character.RaiseDeadEvent)
        {
            character.RaiseDeadEvent = true;
            var command = Blackboard.Context.CreateCommand<DeadCharacter>();
            command.Serial = character.Serial;
            Blackboard.Context.AppendCommand(command);
        }
        return false;
    }
}
