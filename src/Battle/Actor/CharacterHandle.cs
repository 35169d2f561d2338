namespace Shared.Actor;

/// <summary>
/// A combatant remembered over time. Combatants are recycled, so the object may meanwhile be somebody else: the
/// handle gives it only while it runs under the serial that was remembered.
/// </summary>
public readonly struct CharacterHandle(Character? character)
{
    private readonly Character? _character = character;

    /// <summary>0 when no combatant was remembered.</summary>
    public long Serial { get; } = character?.Serial ?? 0;

    public Character? Character =>
        _character is { IsRunning: true } held && held.Serial == Serial ? held : null;
}
