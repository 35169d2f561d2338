namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>The tones of a chord and its bass, without octaves.</summary>
internal sealed record Chord(IReadOnlyList<int> Tones, int Bass)
{
    private static readonly Dictionary<string, int[]> Kinds = new(StringComparer.Ordinal)
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9],
        ["add9"] = [0, 2, 4, 7],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["dim"] = [0, 3, 6],
    };

    /// <summary>Reads a name such as "Am7" or "C/E".</summary>
    public static Chord Parse(string text)
    {
        var slash = text.IndexOf('/', StringComparison.Ordinal);
        var name = slash < 0 ? text : text[..slash];
        var root = Pitch.ParseTone(name, out var length);
        if (!Kinds.TryGetValue(name[length..], out var steps)) throw new FormatException($"\"{text}\" is no known chord.");
        return new Chord([.. steps.Select(step => root + step)], slash < 0 ? root : Pitch.ParseTone(text[(slash + 1)..], out _));
    }

    /// <summary>The tone of this number, counted upwards from the lowest one that is not below a pitch.</summary>
    public int ToneAbove(int lowest, int number)
    {
        var pitches = Tones.Select(tone => Raise(tone, lowest)).Order().ToArray();
        return pitches[number % pitches.Length] + number / pitches.Length * 12;
    }

    public int BassAbove(int lowest) => Raise(Bass, lowest);

    private static int Raise(int tone, int lowest) => lowest + ((tone - lowest) % 12 + 12) % 12;
}
