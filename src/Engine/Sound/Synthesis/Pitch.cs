using System.Globalization;

namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>Pitches as numbers of half tones; 60 is the middle C, written C4.</summary>
internal static class Pitch
{
    public const float HalfTonesPerOctave = 12f;

    public static float Frequency(float pitch) => 440f * MathF.Pow(2f, (pitch - 69f) / HalfTonesPerOctave);

    /// <summary>Reads a name such as "F#5" or "Bb3".</summary>
    public static int Parse(string text)
    {
        var tone = ParseTone(text, out var length);
        return int.TryParse(text.AsSpan(length), NumberStyles.None, CultureInfo.InvariantCulture, out var octave) && octave < 10
            ? (octave + 1) * 12 + tone
            : throw new FormatException($"\"{text}\" is no pitch; it should look like F#5.");
    }

    /// <summary>Reads the name of a tone without its octave and says how many letters it took.</summary>
    public static int ParseTone(string text, out int length)
    {
        if (text.Length == 0) throw new FormatException("A tone is missing.");
        var tone = text[0] switch
        {
            'C' => 0,
            'D' => 2,
            'E' => 4,
            'F' => 5,
            'G' => 7,
            'A' => 9,
            'B' => 11,
            _ => throw new FormatException($"\"{text}\" doesn't begin with a tone from A to G."),
        };
        length = 1;
        if (text.Length > 1 && text[1] is '#' or 'b')
        {
            tone += text[1] == '#' ? 1 : -1;
            length = 2;
        }
        return tone;
    }
}
