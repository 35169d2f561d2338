namespace Shared.Util;

/// <summary>
/// A small generator with the same numbers on every machine. It is seeded from the battle's seed and the serial of
/// its owner, so a battle of the same set-up and seed runs the same again, however often its objects were used.
/// </summary>
public sealed class BattleRandom
{
    private const ulong Increment = 0x9E3779B97F4A7C15;

    private ulong _state;

    public void Seed(ulong seed, long stream) => _state = Mix(seed + Mix((ulong)stream));

    /// <summary>A whole number from 0 up to, but not including, the end.</summary>
    public int Next(int end)
    {
        _state += Increment;
        return (int)(((Mix(_state) >> 32) * (ulong)end) >> 32);
    }

    private static ulong Mix(ulong value)
    {
        value = (value ^ (value >> 30)) * 0xBF58476D1CE4E5B9;
        value = (value ^ (value >> 27)) * 0x94D049BB133111EB;
        return value ^ (value >> 31);
    }
}
