namespace Shared.Command;

/// <summary>Marks the tick at which a death was noticed; changes nothing.</summary>
public sealed class DeadCharacter : CharacterCommand
{
    public override void Execute() { }
}
