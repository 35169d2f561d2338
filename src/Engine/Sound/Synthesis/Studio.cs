namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>Records notes: plays them on their instruments, adds the room and brings the whole to an even loudness.</summary>
internal sealed class Studio(IReadOnlyDictionary<string, Instrument> instruments)
{
    private const int Rate = AudioClip.SampleRate;
    private const float TailSeconds = 2.5f;
    private const float HighestPeak = 0.85f;
    private const float EffectLoudness = 0.34f;
    private const float MusicLoudness = 0.19f;

    /// <summary>So much louder than its highest peak allows may a sound become; the peaks are then rounded.</summary>
    private const float MostRounding = 1.8f;

    /// <summary>Computed strings and bells have little above this frequency, so that part is raised.</summary>
    private const float BrightFrom = 3200f;
    private const float Brightness = 2.6f;

    /// <summary>A sound that ends when its last note has faded.</summary>
    public short[] RecordEffect(IReadOnlyList<Note> notes, float room)
    {
        var length = LengthOf(notes.Max(note => note.At + note.Length));
        using Tape left = new(length), right = new(length);
        Perform(notes, left.Samples, right.Samples, room);
        return Finish(left.Samples, right.Samples, EffectLoudness, loops: false);
    }

    /// <summary>A piece that can be played round and round: what rings on after its end is heard at its start.</summary>
    public short[] RecordLoop(IReadOnlyList<Note> notes, float seconds, float room)
    {
        var length = LengthOf(seconds);
        using Tape left = new(length), right = new(length);
        Perform(notes, left.Samples, right.Samples, room);
        return Finish(Fold(left.Samples, seconds), Fold(right.Samples, seconds), MusicLoudness, loops: true);
    }

    private static int LengthOf(float seconds) => (int)((seconds + TailSeconds) * Rate);

    private void Perform(IReadOnlyList<Note> notes, Span<float> left, Span<float> right, float room)
    {
        using var sound = new Tape(notes.Select(note => Find(note.Instrument).CountSamples(note.Length)).DefaultIfEmpty().Max());
        // Notes that sound alike are played once.
        foreach (var alike in notes.GroupBy(static note => (note.Instrument, note.Pitch, note.To, note.Length)))
        {
            var (name, pitch, to, length) = alike.Key;
            var samples = sound.Samples[..Find(name).CountSamples(length)];
            Find(name).Play(samples, pitch, to, length);
            foreach (var note in alike)
            {
                Add(samples, left, note.At, note.Level * MathF.Min(1f, 1f - note.Pan));
                Add(samples, right, note.At, note.Level * MathF.Min(1f, 1f + note.Pan));
            }
        }
        if (room <= 0f) return;
        Room.AddEchoes(left, room, spread: 0);
        Room.AddEchoes(right, room, spread: 23);
    }

    private Instrument Find(string name) => instruments.GetValueOrDefault(name) ?? throw new FormatException($"No instrument is called \"{name}\".");

    private static void Add(ReadOnlySpan<float> sound, Span<float> to, float at, float level)
    {
        var start = Math.Max(0, (int)(at * Rate));
        var count = Math.Min(sound.Length, to.Length - start);
        for (var i = 0; i < count; i++) to[start + i] += sound[i] * level;
    }

    private static Span<float> Fold(Span<float> samples, float seconds)
    {
        var loop = samples[..(int)(seconds * Rate)];
        for (var i = loop.Length; i < samples.Length; i++) loop[i - loop.Length] += samples[i];
        return loop;
    }

    private static short[] Finish(Span<float> left, Span<float> right, float loudness, bool loops)
    {
        Brighten(left, loops);
        Brighten(right, loops);
        var peak = MathF.Max(Peak(left), Peak(right));
        if (peak == 0f) return [];
        var gain = MathF.Min(MostRounding * HighestPeak / peak, loudness / Loudest(left, right, loops ? left.Length : Rate / 20));
        var length = left.Length;
        // What can't be heard any more needs no memory.
        if (!loops) while (length > 1 && MathF.Max(MathF.Abs(left[length - 1]), MathF.Abs(right[length - 1])) * gain < 0.0015f) length--;
        var samples = new short[length * AudioClip.Channels];
        for (var i = 0; i < length; i++)
        {
            var fade = loops ? 1f : MathF.Min(1f, (length - i) / (Rate * 0.02f));
            samples[i * 2] = (short)MathF.Round(Soften(left[i] * gain) * fade * short.MaxValue);
            samples[i * 2 + 1] = (short)MathF.Round(Soften(right[i] * gain) * fade * short.MaxValue);
        }
        return samples;
    }

    private static float Peak(ReadOnlySpan<float> samples)
    {
        var peak = 0f;
        foreach (var sample in samples) peak = MathF.Max(peak, MathF.Abs(sample));
        return peak;
    }

    private static void Brighten(Span<float> samples, bool loops)
    {
        var step = 1f - MathF.Exp(-MathF.Tau * BrightFrom / Rate);
        var low = 0f;
        // A loop goes on from its own end.
        if (loops) foreach (var sample in samples[Math.Max(0, samples.Length - 1000)..]) low += (sample - low) * step;
        for (var i = 0; i < samples.Length; i++)
        {
            low += (samples[i] - low) * step;
            samples[i] += Brightness * (samples[i] - low);
        }
    }

    /// <summary>Rounds what is higher than the highest peak, without ever cutting it off.</summary>
    private static float Soften(float sample)
    {
        const float knee = 0.6f * HighestPeak;
        var over = MathF.Abs(sample) - knee;
        return over <= 0f ? sample : MathF.CopySign(knee + (HighestPeak - knee) * MathF.Tanh(over / (HighestPeak - knee)), sample);
    }

    /// <summary>The root mean square of the loudest stretch of this many samples.</summary>
    private static float Loudest(ReadOnlySpan<float> left, ReadOnlySpan<float> right, int stretch)
    {
        var loudest = 0.0;
        for (var from = 0; from < left.Length; from += stretch)
        {
            var sum = 0.0;
            var to = Math.Min(left.Length, from + stretch);
            for (var i = from; i < to; i++) sum += (double)left[i] * left[i] + (double)right[i] * right[i];
            loudest = Math.Max(loudest, sum / (2 * stretch));
        }
        return (float)Math.Sqrt(loudest);
    }
}
