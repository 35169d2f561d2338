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
    public short[] RecordEffect(IReadOnlyList<Note> notes, float room) =>
        Finish(Perform(notes, notes.Max(note => note.At + note.Length), room), EffectLoudness, loops: false);

    /// <summary>A piece that can be played round and round: what rings on after its end is heard at its start.</summary>
    public short[] RecordLoop(IReadOnlyList<Note> notes, float seconds, float room)
    {
        var (left, right) = Perform(notes, seconds, room);
        return Finish((Fold(left, seconds), Fold(right, seconds)), MusicLoudness, loops: true);
    }

    private (float[] Left, float[] Right) Perform(IReadOnlyList<Note> notes, float seconds, float room)
    {
        var left = new float[(int)((seconds + TailSeconds) * Rate)];
        var right = new float[left.Length];
        var played = new Dictionary<(string, float, float, float), float[]>();
        foreach (var note in notes)
        {
            var key = (note.Instrument, note.Pitch, note.To, note.Length);
            if (!played.TryGetValue(key, out var sound)) played[key] = sound = Find(note.Instrument).Play(note.Pitch, note.To, note.Length);
            Add(sound, left, note.At, note.Level * MathF.Min(1f, 1f - note.Pan));
            Add(sound, right, note.At, note.Level * MathF.Min(1f, 1f + note.Pan));
        }
        if (room > 0f)
        {
            var (dryLeft, dryRight) = ((float[])left.Clone(), (float[])right.Clone());
            Room.AddEchoes(dryLeft, left, room, spread: 0);
            Room.AddEchoes(dryRight, right, room, spread: 23);
        }
        return (left, right);
    }

    private Instrument Find(string name) => instruments.GetValueOrDefault(name) ?? throw new FormatException($"No instrument is called \"{name}\".");

    private static void Add(float[] sound, float[] to, float at, float level)
    {
        var start = Math.Max(0, (int)(at * Rate));
        var count = Math.Min(sound.Length, to.Length - start);
        for (var i = 0; i < count; i++) to[start + i] += sound[i] * level;
    }

    private static float[] Fold(float[] samples, float seconds)
    {
        var loop = samples[..(int)(seconds * Rate)];
        for (var i = loop.Length; i < samples.Length; i++) loop[i - loop.Length] += samples[i];
        return loop;
    }

    private static short[] Finish((float[] Left, float[] Right) sides, float loudness, bool loops)
    {
        var (left, right) = sides;
        Brighten(left, loops);
        Brighten(right, loops);
        var peak = MathF.Max(left.Max(MathF.Abs), right.Max(MathF.Abs));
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

    private static void Brighten(float[] samples, bool loops)
    {
        var step = 1f - MathF.Exp(-MathF.Tau * BrightFrom / Rate);
        var low = 0f;
        // A loop goes on from its own end.
        if (loops) foreach (var sample in samples.AsSpan(Math.Max(0, samples.Length - 1000))) low += (sample - low) * step;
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
    private static float Loudest(float[] left, float[] right, int stretch)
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
