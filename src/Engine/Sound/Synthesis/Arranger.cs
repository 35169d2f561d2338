/*
 * Walks the sections named in a piece's form and turns their melodies and patterns into timed
 * notes. Perform runs Play on one section after another; Play hands a track's line to PlayLine and
 * its pattern, bar by bar, to PlayPattern, and both store notes through Add. Seconds is where the
 * current section starts, so sections must be played in order, and it ends as the length of the
 * piece. HarmonyOf walks the same form but keeps only the start and root of each chord.
 */
using System.Globalization;

namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>Turns a written piece into the notes of its performance.</summary>
internal sealed class Arranger(Piece piece)
{
    /// <summary>Players are never quite together nor quite even; these are the most seconds and the part of the level they are off by.</summary>
    private const float LooseTime = 0.009f;
    private const float LooseLevel = 0.12f;

    private readonly List<Note> _notes = [];
    private readonly float _beat = 60f / piece.Tempo;
    /// <summary>
    /// Must not be readonly: Next changes the struct itself, and through a readonly field it would
    /// change a copy and give the same number each time.
    /// </summary>
    private Noise _hand = new();

    public float Seconds { get; private set; }

    /// <summary>
    /// In the order of sections and tracks, not sorted by time.
    /// </summary>
    public IReadOnlyList<Note> Notes => _notes;

    public static Arranger Perform(Piece piece)
    {
        var arranger = new Arranger(piece);
        foreach (var name in piece.Form.Split(' ', StringSplitOptions.RemoveEmptyEntries)) arranger.Play(name);
        return arranger;
    }

    /// <summary>The chords of the whole piece, without a note of it.</summary>
    public static Harmony HarmonyOf(Piece piece)
    {
        var chords = new List<(float At, int Root)>();
        var (at, length) = (0f, piece.Beats * 60f / piece.Tempo);
        foreach (var bar in piece.Form.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(name => ReadBars(piece, name).Bars))
        {
            // Chords share their bar evenly: in a first bar of 2 seconds, "C,G" gives 0 and 1. The
            // root is not wrapped into an octave, so B transposed by 2 is 13.
            for (var i = 0; i < bar.Length; i++) chords.Add((at + length * i / bar.Length, bar[i].Tones[0] + piece.Transpose));
            at += length;
        }
        return new Harmony(chords);
    }

    private static (Section Section, Chord[][] Bars) ReadBars(Piece piece, string name) =>
        piece.Sections.TryGetValue(name, out var section)
            ? (section, [.. section.Chords.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static bar => bar.Split(',').Select(Chord.Parse).ToArray())])
            : throw new FormatException($"The form names a section \"{name}\" that is not there.");

    private void Play(string name)
    {
        var (section, bars) = ReadBars(piece, name);
        foreach (var track in piece.Tracks.Values)
        {
            if (track.In is { } places && !places.Split(' ').Contains(name)) continue;
            // A section without this line gives the track no melody there, and no error.
            if (track.Line is { } line && section.Lines?.GetValueOrDefault(line) is { } melody) PlayLine(track, melody, name, bars.Length);
            if (track.Pattern is not { } pattern) continue;
            for (var bar = 0; bar < bars.Length; bar++) PlayPattern(track, pattern, bars[bar], Seconds + bar * piece.Beats * _beat);
        }
        // Only after the last track, since they all count from the start of the section.
        Seconds += bars.Length * piece.Beats * _beat;
    }

    private void PlayLine(Track track, string melody, string section, int expected)
    {
        var bars = melody.Split('|');
        // A "|" at the end counts as one more, empty bar.
        if (bars.Length != expected) throw new FormatException($"The line of section {section} has {bars.Length} bars, its chords have {expected}.");
        for (var bar = 0; bar < bars.Length; bar++)
        {
            var beat = 0f;
            foreach (var word in bars[bar].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var halves = word.Split(':');
                var length = halves.Length == 1 ? 1f : float.Parse(halves[1], NumberStyles.Float, CultureInfo.InvariantCulture);
                if (halves[0] != "-") Add(track, Seconds + (bar * piece.Beats + beat) * _beat, Pitch.Parse(halves[0]), length * _beat);
                beat += length;
            }
            // The tolerance lets rounded lengths pass: three notes of 0.333 make 0.999 beats.
            if (MathF.Abs(beat - piece.Beats) > 0.01f)
            {
                throw new FormatException($"Bar {bar + 1} of section {section} has {beat} beats in place of {piece.Beats}.");
            }
        }
    }

    private void PlayPattern(Track track, string pattern, Chord[] chords, float at)
    {
        var steps = pattern.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var length = piece.Beats * _beat / steps.Length;
        var lowest = Pitch.Parse(track.Lowest);
        for (var i = 0; i < steps.Length; i++)
        {
            // A "-" after a tone was already counted into its length; one after a rest stays
            // silent.
            if (steps[i] is "." or "-") continue;
            var held = 1;
            while (i + held < steps.Length && steps[i + held] == "-") held++;
            // Whole-number division spreads the chords over the steps: with 8 steps and 2 chords,
            // step 3 gives 0 and step 4 gives 1. A held tone keeps the chord it began on.
            var chord = chords[i * chords.Length / steps.Length];
            foreach (var tone in steps[i].Split('+'))
            {
                var pitch = tone switch
                {
                    "x" => lowest - piece.Transpose,
                    "b" => chord.BassAbove(lowest),
                    _ when int.TryParse(tone, NumberStyles.None, CultureInfo.InvariantCulture, out var number) => chord.ToneAbove(lowest, number),
                    _ => throw new FormatException($"\"{tone}\" is no step of a pattern."),
                };
                Add(track, at + i * length, pitch, length * held);
            }
        }
    }

    private void Add(Track track, float at, int pitch, float length)
    {
        var sounding = pitch + piece.Transpose;
        var level = track.Level * (1f + LooseLevel * _hand.Next());
        // A note at 0 could be moved to -0.009, hence the limit. Both pitches are the same, so
        // nothing glides.
        _notes.Add(new Note(MathF.Max(0f, at + LooseTime * _hand.Next()), track.With, sounding, sounding, length, level, track.Pan));
    }
}
