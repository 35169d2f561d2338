/*
 * Records effects and music through SoundBook and judges the raw samples by numbers. Tests of the
 * real content share one static book over the folder beside the test program; those of tuning,
 * ticks and complaints write a tiny book of JSON into a temporary folder that goes when the test
 * ends. Samples are shorts with their channels interleaved: Measure reduces them to length, peak
 * and loudness, and Strength tells how much of one frequency they hold.
 */
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Tests;

public sealed class SoundBookTests
{
    private const string Harp = """{ "harp": { "kind": "String", "decay": 2 } }""";

    private static readonly SoundBook Book = new(Path.Combine(AppContext.BaseDirectory, "content", "sounds"));

    [Fact]
    public void Every_effect_is_short_clear_and_gentle()
    {
        foreach (var name in Book.Effects)
        {
            var (seconds, peak, loudness) = Measure(Book.RecordEffect(name));
            Assert.True(seconds is > 0.1f and < 4f, $"{name} lasts {seconds} s");
            Assert.True(peak is > 0.2f and < 0.9f, $"{name} peaks at {peak}");
            Assert.True(loudness is > 0.03f and < 0.34f, $"{name} is as loud as {loudness}");
        }
    }

    /// <summary>
    /// The pieces are recorded on several threads at once from the one shared Book, so RecordMusic
    /// has to bear parallel calls.
    /// </summary>
    [Fact]
    public void Every_piece_is_long_even_and_goes_round_without_a_click() => Parallel.ForEach(Book.Music, name =>
    {
        var samples = Book.RecordMusic(name);
        var (seconds, peak, loudness) = Measure(samples);
        Assert.True(seconds is > 60f and < 180f, $"{name} lasts {seconds} s");
        Assert.True(peak < 0.9f, $"{name} peaks at {peak}");
        Assert.True(loudness is > 0.15f and < 0.22f, $"{name} is as loud as {loudness}");

        // The step from the last sample to the first is no larger than those within the music.
        var largest = 0;
        // Steps of two compare left samples with left samples, as the next one in the array
        // belongs to the other channel. For the same reason the last one is samples[^2].
        for (var i = 2; i < samples.Length; i += 2) largest = Math.Max(largest, Math.Abs(samples[i] - samples[i - 2]));
        Assert.True(Math.Abs(samples[0] - samples[^2]) <= largest, $"{name} clicks when it starts again");
    });

    /// <summary>
    /// Twelve half tones double the pace: 5 up give 2^(5/12) = 1.335, 3 down give 0.841 and 0 leave
    /// it at 1.
    /// </summary>
    [Theory]
    [InlineData("title", 0f, 0)]
    [InlineData("title", 4f, 5)]
    [InlineData("meadows", 0f, -3)]
    [InlineData("hills", 0f, 3)]
    public void Tuned_effects_follow_the_chords_of_a_piece(string piece, float seconds, int halfTones) =>
        Assert.Equal(MathF.Pow(2f, halfTones / 12f), Book.FindHarmony(piece).PaceAt(seconds), 3);

    [Theory]
    [InlineData("A2", 110f)]
    [InlineData("C4", 261.63f)]
    [InlineData("A5", 880f)]
    public void Strings_are_in_tune(string pitch, float frequency)
    {
        using var folder = Write(Harp, $$"""{ "note": { "room": 0, "notes": ["0 harp {{pitch}} 1 0.5"] } }""");
        var samples = new SoundBook(folder.Path).RecordEffect("note");

        // A tone as far off as a sixth of a half tone would have run away from the right one by the end.
        var best = new[] { 0.97f, 0.99f, 1f, 1.01f, 1.03f }.MaxBy(off => Strength(samples, frequency * off));
        // The winner is one of the literals above, not a computed number, so it can be compared
        // exactly.
        Assert.Equal(1f, best);
    }

    [Fact]
    public void A_string_rings_without_a_tick()
    {
        using var folder = Write("""{ "harp": { "kind": "String", "softness": 1 } }""", """{ "note": { "room": 0, "notes": ["0 harp D4 1 0.5"] } }""");
        var left = new SoundBook(folder.Path).RecordEffect("note").Where(static (_, i) => i % AudioClip.Channels == 0).ToArray();
        // The cast comes first because Math.Abs throws for the short -32768, whose opposite does
        // not fit a short.
        var loudest = left.Max(static sample => Math.Abs((int)sample));
        // A tick is one sample that stands away from both its neighbours.
        var tick = Enumerable.Range(1, left.Length - 2).Max(i => Math.Abs(left[i] - (left[i - 1] + left[i + 1]) / 2));
        // Between neighbours of 100 and 200 a sample of 400 stands 250 away from the expected 150.
        // The limit is relative, so the level of the note does not matter.
        Assert.True(tick < 0.05f * loudest, $"{tick} of {loudest}");
    }

    [Theory]
    [InlineData("""{ "note": { "notes": ["0 harp H4 1 0.5"] } }""", "effects.json, note: \"H4\"")]
    [InlineData("""{ "note": { "notes": ["0 lute C4 1 0.5"] } }""", "No instrument is called \"lute\"")]
    [InlineData("""{ "note": { "notes": ["0 harp C4"] } }""", "should read: start instrument pitch length level")]
    [InlineData("{ \"note\": {\n \"tones\": [] } }", "effects.json, line 2")]
    public void Wrong_notes_are_named_with_their_place(string effects, string complaint)
    {
        using var folder = Write(Harp, effects);
        Assert.Contains(complaint, Assert.Throws<ContentException>(() => new SoundBook(folder.Path).RecordEffect("note")).Message);
    }

    private static TemporaryFolder Write(string instruments, string effects)
    {
        var folder = new TemporaryFolder();
        folder.Write("instruments.json", instruments);
        folder.Write("effects.json", effects);
        Directory.CreateDirectory(folder["music"]);
        return folder;
    }

    /// <summary>
    /// Loudness is the root of the mean square, and 32768 turns both levels into fractions of full
    /// scale. Without samples it is NaN, which lies in no range and so fails the checks.
    /// </summary>
    private static (float Seconds, float Peak, float Loudness) Measure(short[] samples)
    {
        var (peak, sum) = (0, 0.0);
        foreach (var sample in samples)
        {
            peak = Math.Max(peak, Math.Abs((int)sample));
            sum += (double)sample * sample;
        }
        return ((float)samples.Length / AudioClip.Channels / AudioClip.SampleRate, peak / 32768f, (float)Math.Sqrt(sum / samples.Length) / 32768f);
    }

    /// <summary>
    /// Correlates the left channel with a cosine and a sine. The sum of both squares does not
    /// depend on where in its swing the tone starts, so only the frequency decides.
    /// </summary>
    private static double Strength(short[] samples, float frequency)
    {
        var (x, y) = (0.0, 0.0);
        for (var i = 0; i < samples.Length; i += AudioClip.Channels)
        {
            var (sin, cos) = Math.SinCos(Math.Tau * frequency * i / AudioClip.Channels / AudioClip.SampleRate);
            x += samples[i] * cos;
            y += samples[i] * sin;
        }
        return x * x + y * y;
    }
}
