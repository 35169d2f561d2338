/*
 * Records six values of every combatant per update and finds the first place where two such
 * records differ, so that a battle and its replay can be compared. Note has to be called at the
 * same ticks in both runs, before FindDifference sets one record against the other.
 */
using Shared.Actor;

namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>How every combatant stands after each update, to the last bit.</summary>
internal sealed class BattleStates
{
    /// <summary>
    /// Bits instead of floats forgive no rounding: 0 and -0 differ, while a NaN equals a NaN of the
    /// same bits.
    /// </summary>
    private readonly List<(long Tick, long Serial, string Field, int Bits)> _fields = [];

    public void Note(Context context)
    {
        foreach (var character in context.Characters)
        {
            Note(context.Tick, character, "health", character.Stat.CurrentHealth);
            Note(context.Tick, character, "shield", character.Stat.CurrentShield);
            Note(context.Tick, character, "x", character.Transform.Position.X);
            Note(context.Tick, character, "z", character.Transform.Position.Z);
            Note(context.Tick, character, "direction", character.Transform.Direction.X);
            Note(context.Tick, character, "attack", character.Stat.GetStat(eDefineStatType.Attack));
        }
    }

    /// <summary>The first difference, or none.</summary>
    public string? FindDifference(BattleStates other)
    {
        foreach (var (own, theirs) in _fields.Zip(other._fields))
        {
            // Tick, serial and field name count too, so a combatant who is missing or out of order
            // also shows.
            if (own != theirs)
            {
                return $"tick {own.Tick}, combatant {own.Serial}: {own.Field} is {Value(own.Bits)}, "
                    + $"then {Value(theirs.Bits)} (tick {theirs.Tick}, combatant {theirs.Serial}, {theirs.Field})";
            }
        }
        // Zip stops at the shorter list, so surplus values at the end show only in the counts.
        return _fields.Count == other._fields.Count ? null : $"{_fields.Count} values, then {other._fields.Count}";
    }

    private static float Value(int bits) => BitConverter.Int32BitsToSingle(bits);

    private void Note(long tick, Character character, string field, float value) =>
        _fields.Add((tick, character.Serial, field, BitConverter.SingleToInt32Bits(value)));
}
