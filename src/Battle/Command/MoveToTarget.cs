namespace Shared.Command;

/// <summary>Walks towards the current target.</summary>
public sealed partial class MoveToTarget : CharacterCommand
{
    /// <summary>Kept for the record; the walk follows the target that was set before.</summary>
    public long TargetSerial { get; set; }

    public override void Execute() => Character?.MoveToTarget();
}
