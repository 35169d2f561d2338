namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>A piece of music as it stands in its file.</summary>
/// <param name="Tempo">Beats a minute.</param>
/// <param name="Beats">In a bar.</param>
/// <param name="Form">The sections in the order in which they are played.</param>
/// <param name="Transpose">Half tones up.</param>
/// <param name="Room">How much the walls add.</param>
internal sealed record Piece(
    float Tempo, int Beats, string Form, IReadOnlyDictionary<string, Section> Sections, IReadOnlyDictionary<string, Track> Tracks,
    int Transpose = 0, float Room = 0.3f);

/// <summary>Some bars that belong together.</summary>
/// <param name="Chords">One word for each bar; two chords share a bar as "C,G".</param>
/// <param name="Lines">
/// Melodies by name. Each note is a pitch with its beats, "E5:1.5", or "-:2" for a rest; without a number it lasts one beat.
/// Bars are set apart by "|".
/// </param>
internal sealed record Section(string Chords, IReadOnlyDictionary<string, string>? Lines = null);

/// <summary>What one instrument plays, either a line of the sections or a pattern over their chords.</summary>
/// <param name="Pattern">
/// The steps of one bar, evenly spread: a number is a tone of the chord counted from 0 upwards, "b" its bass, "2+4" two
/// tones at once, "x" a beat of an instrument without pitch, "." a rest, "-" holds the tone before.
/// </param>
/// <param name="Lowest">The pitch that a pattern's tones are counted from.</param>
/// <param name="In">The sections in which it plays; all when none is given.</param>
internal sealed record Track(string With, float Level, string? Line = null, string? Pattern = null, string Lowest = "C4", float Pan = 0f, string? In = null);
