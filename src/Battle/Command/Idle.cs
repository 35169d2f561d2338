/*
 * Calls Idle on the combatant with the serial, if any.
 */
namespace Shared.Command;

/// <summary>Stands still.</summary>
public sealed class Idle : CharacterCommand
{
    public override void Execute() => Character?.Idle();
}
