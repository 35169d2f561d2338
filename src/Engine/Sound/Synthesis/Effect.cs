using System.Globalization;

namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>A short sound as it stands in its file.</summary>
/// <param name="Notes">
/// Each "start instrument pitch length level", times in seconds; a pitch "C5>G5" glides. A sixth word is the side, from -1 to 1.
/// </param>
/// <param name="Room">How much the walls add.</param>
/// <param name="Tuned">It is written on C and played on the chord of the music, so that it joins in however often it sounds.</param>
internal sealed record Effect(IReadOnlyList<string> Notes, float Room = 0.15f, bool Tuned = false)
{
    public IReadOnlyList<Note> Read() => [.. Notes.Select(Read)];

    private static Note Read(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is not (5 or 6)) throw new FormatException($"\"{text}\" should read: start instrument pitch length level, and perhaps the side.");
        var pitches = words[2].Split('>');
        return new Note(
            Number(words[0]), words[1], Pitch.Parse(pitches[0]), Pitch.Parse(pitches[^1]),
            Number(words[3]), Number(words[4]), words.Length > 5 ? Number(words[5]) : 0f);
    }

    private static float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && Math.Abs(number) <= 10f
            ? number
            : throw new FormatException($"\"{word}\" should be a number up to 10.");
}
