using System.Text.Json.Serialization;

namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>
/// How a note sounds: a plucked string, a sum of tones (bells, flutes, pads, drums) or coloured noise (brushes, swishes).
/// All times are in seconds; a decay is the time in which a sound falls to a thousandth.
/// </summary>
/// <param name="Level">Loudness beside the other instruments.</param>
/// <param name="Release">How long the note goes on after its written end.</param>
/// <param name="Decay">Of a string or of noise.</param>
/// <param name="Softness">0 to 1: how dull a string is plucked, or how wide the noise is.</param>
/// <param name="Tones">Each as its multiple of the pitch, its level and its decay; a decay of 0 lasts as long as the note.</param>
/// <param name="Vibrato">In half tones.</param>
/// <param name="Drop">Half tones that the pitch falls by right at the start, as of a drum.</param>
internal sealed record Instrument(
    InstrumentKind Kind, float Level = 1f, float Attack = 0.003f, float Release = 0.1f, float Decay = 1f, float Softness = 0.5f,
    IReadOnlyList<IReadOnlyList<float>>? Tones = null, float Vibrato = 0f, float Drop = 0f)
{
    private const int Rate = AudioClip.SampleRate;
    private const float Inaudible = 1e-5f;
    private const float HighestTone = 15000f;
    private const float VibratoRate = 5.2f;
    private const float VibratoDelay = 0.35f;
    private const float DropTime = 0.03f;

    /// <summary>How many samples a note of this length has until it has faded.</summary>
    public int CountSamples(float length) => (int)((length + Release) * Rate) + 1;

    /// <summary>Plays one note on one channel, in place of what the samples were before.</summary>
    /// <param name="to">Where the pitch glides to; the same pitch for a steady note.</param>
    public void Play(Span<float> samples, float pitch, float to, float length)
    {
        samples.Clear();
        switch (Kind)
        {
            case InstrumentKind.String:
                Pluck(samples, Pitch.Frequency(pitch));
                break;
            case InstrumentKind.Tones:
                foreach (var tone in Tones ?? []) AddTone(samples, pitch, to, length, tone);
                break;
            case InstrumentKind.Noise:
                Blow(samples, pitch, to, length);
                break;
        }
        Shape(samples, length);
    }

    // A wave runs round a loop of its own length and loses its sharp parts on the way, as on a string.
    private void Pluck(Span<float> samples, float frequency)
    {
        // High strings have little to lose, or nothing but their lowest tone would be left.
        var dullness = (0.1f + 0.3f * Softness) * MathF.Sqrt(MathF.Min(1f, 262f / frequency));
        var wave = Rate / frequency - dullness;
        var whole = (int)(wave - 0.1f);
        var rest = wave - whole;
        var allPass = (1f - rest) / (1f + rest);
        // High strings ring shorter than low ones.
        var loss = MathF.Pow(0.001f, 1f / (frequency * Decay * MathF.Pow(262f / frequency, 0.4f)));

        // Drawn aside near its end, the string makes a corner there; a little noise is the finger.
        var noise = new Noise();
        var loop = new float[whole];
        var corner = whole * (0.08f + 0.16f * Softness);
        for (var i = 0; i < whole; i++)
        {
            loop[i] = (i < corner ? i / corner : (whole - i) / (whole - corner)) - 0.5f + 0.06f * (1f - Softness) * noise.Next();
        }
        var strength = 0.5f / MathF.Max(1e-4f, loop.Max(MathF.Abs));

        // The wave comes round from its end; beginning with silence here would tick once.
        var (last, passedIn, passedOut) = (loop[^1], loop[^1], loop[^1]);
        for (int i = 0, at = 0; i < samples.Length; i++, at = at + 1 == whole ? 0 : at + 1)
        {
            var heard = loop[at];
            samples[i] = heard * strength;
            var dulled = (1f - dullness) * heard + dullness * last;
            last = heard;
            passedOut = allPass * (dulled - passedOut) + passedIn;
            passedIn = dulled;
            loop[at] = passedOut * loss;
        }
    }

    private void AddTone(Span<float> samples, float pitch, float to, float length, IReadOnlyList<float> tone)
    {
        if (tone.Count != 3) throw new FormatException("A tone has three numbers: multiple, level and decay.");
        var (multiple, level, decay) = (tone[0], tone[1], tone[2]);
        if (Pitch.Frequency(MathF.Max(pitch, to)) * multiple > HighestTone) return;
        var scaled = decay * MathF.Pow(262f / Pitch.Frequency(pitch), 0.3f);
        var fall = decay <= 0f ? 1f : MathF.Pow(0.001f, 1f / (scaled * Rate));
        // The tone is the height of a point on a turning wheel.
        var (x, y, turnX, turnY) = (1.0, 0.0, 1.0, 0.0);
        for (var i = 0; i < samples.Length && level > Inaudible; i++)
        {
            // The pitch changes slowly enough to be looked at every now and then.
            if (i % 32 == 0)
            {
                (turnY, turnX) = Math.SinCos(Math.Tau * Pitch.Frequency(PitchAt((float)i / Rate, pitch, to, length)) * multiple / Rate);
            }
            samples[i] += (float)y * level;
            (x, y) = (x * turnX - y * turnY, x * turnY + y * turnX);
            level *= fall;
        }
    }

    private float PitchAt(float time, float pitch, float to, float length)
    {
        var glide = pitch + (to - pitch) * MathF.Min(1f, time / length);
        var sway = Vibrato * MathF.Sin(MathF.Tau * VibratoRate * time) * Math.Clamp((time - VibratoDelay) * 3f, 0f, 1f);
        return glide + sway + Drop * MathF.Exp(-time / DropTime);
    }

    // Noise through a filter that lets a band around the pitch pass.
    private void Blow(Span<float> samples, float pitch, float to, float length)
    {
        var noise = new Noise();
        var width = 0.15f + 1.6f * Softness;
        var fall = MathF.Pow(0.001f, 1f / (Decay * Rate));
        var (low, band, level, tune) = (0f, 0f, 1f, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % 32 == 0) tune = 2f * MathF.Sin(MathF.PI * MathF.Min(Pitch.Frequency(PitchAt((float)i / Rate, pitch, to, length)), 7000f) / Rate);
            low += tune * band;
            band += tune * (noise.Next() - low - width * band);
            samples[i] = band * width * level;
            level *= fall;
        }
    }

    private void Shape(Span<float> samples, float length)
    {
        var attack = Math.Max(1, (int)(Attack * Rate));
        var end = (int)(length * Rate);
        for (var i = 0; i < samples.Length; i++)
        {
            var level = Level;
            if (i < attack) level *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / attack);
            if (i > end)
            {
                var left = 1f - (float)(i - end) / (samples.Length - end);
                level *= left * left;
            }
            samples[i] *= level;
        }
    }
}

[JsonConverter(typeof(JsonStringEnumConverter<InstrumentKind>))]
internal enum InstrumentKind
{
    String,
    Tones,
    Noise,
}
