namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>The walls around the music: many soft echoes that run together.</summary>
internal static class Room
{
    private const float EchoTime = 1.6f;
    private const float Dullness = 0.45f;

    /// <summary>Samples that sound at a time, so that no second track is needed for the echoes.</summary>
    private const int Stretch = 4096;

    private static readonly int[] Walls = [1087, 1193, 1301, 1429, 1531, 1657];
    private static readonly int[] Corners = [223, 557];

    /// <summary>Adds the echoes of a sound to it.</summary>
    /// <param name="spread">Samples by which this side's walls are further away, so that the room sounds wide.</param>
    public static void AddEchoes(Span<float> side, float level, int spread)
    {
        var walls = Array.ConvertAll(Walls, distance => new Wall(distance + spread));
        var corners = Array.ConvertAll(Corners, distance => new Corner(distance + spread));
        var echoes = new float[Stretch];
        for (var from = 0; from < side.Length; from += Stretch)
        {
            var dry = side.Slice(from, Math.Min(Stretch, side.Length - from));
            var wet = echoes.AsSpan(0, dry.Length);
            wet.Clear();
            foreach (var wall in walls) wall.Throw(dry, wet);
            foreach (var corner in corners) corner.Scatter(wet);
            for (var i = 0; i < dry.Length; i++) dry[i] += wet[i] * level / Walls.Length;
        }
    }

    private sealed class Wall(int distance)
    {
        private readonly float[] _echo = new float[distance];
        private readonly float _kept = MathF.Pow(0.001f, distance / (EchoTime * AudioClip.SampleRate));
        private float _dull;
        private int _at;

        /// <summary>Adds what comes back of a sound.</summary>
        public void Throw(ReadOnlySpan<float> dry, Span<float> wet)
        {
            var (echo, dull, at) = (_echo, _dull, _at);
            for (var i = 0; i < dry.Length; i++, at = at + 1 == echo.Length ? 0 : at + 1)
            {
                wet[i] += echo[at];
                dull += (echo[at] - dull) * (1f - Dullness);
                echo[at] = dry[i] + dull * _kept;
            }
            (_dull, _at) = (dull, at);
        }
    }

    private sealed class Corner(int distance)
    {
        private readonly float[] _held = new float[distance];
        private int _at;

        /// <summary>Blurs echoes into each other.</summary>
        public void Scatter(Span<float> wet)
        {
            var (held, at) = (_held, _at);
            for (var i = 0; i < wet.Length; i++, at = at + 1 == held.Length ? 0 : at + 1)
            {
                var passed = held[at] - 0.5f * wet[i];
                held[at] = wet[i] + 0.5f * passed;
                wet[i] = passed;
            }
            _at = at;
        }
    }
}
