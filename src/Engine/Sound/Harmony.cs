namespace Honeymoor.Engine;

/// <summary>The roots of the chords that a piece of music goes through, so that other sounds can stand on them.</summary>
/// <param name="chords">When each begins, in seconds, and its root in half tones above a C. The first one begins at 0.</param>
public sealed class Harmony(IReadOnlyList<(float At, int Root)> chords)
{
    private const int Octave = 12;

    /// <summary>How much faster a sound written on C has to be played to stand on the chord of a time. It moves by half an octave at most.</summary>
    public float PaceAt(float seconds)
    {
        var root = 0;
        for (var i = 0; i < chords.Count && chords[i].At <= seconds; i++) root = chords[i].Root;
        var up = (root % Octave + Octave) % Octave;
        return MathF.Pow(2f, (up > Octave / 2 ? up - Octave : up) / (float)Octave);
    }
}
