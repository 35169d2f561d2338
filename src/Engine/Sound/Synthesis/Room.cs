namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>The walls around the music: many soft echoes that run together.</summary>
internal static class Room
{
    private const float EchoTime = 1.6f;
    private const float Dullness = 0.45f;

    private static readonly int[] Walls = [1087, 1193, 1301, 1429, 1531, 1657];
    private static readonly int[] Corners = [223, 557];

    /// <summary>Adds the echoes of a sound to one side.</summary>
    /// <param name="spread">Samples by which this side's walls are further away, so that the room sounds wide.</param>
    public static void AddEchoes(float[] dry, float[] into, float level, int spread)
    {
        var wet = new float[dry.Length];
        foreach (var wall in Walls)
        {
            var echo = new float[wall + spread];
            var kept = MathF.Pow(0.001f, echo.Length / (EchoTime * AudioClip.SampleRate));
            var dull = 0f;
            for (int i = 0, at = 0; i < dry.Length; i++, at = at + 1 == echo.Length ? 0 : at + 1)
            {
                wet[i] += echo[at];
                dull += (echo[at] - dull) * (1f - Dullness);
                echo[at] = dry[i] + dull * kept;
            }
        }
        foreach (var corner in Corners)
        {
            var held = new float[corner + spread];
            for (int i = 0, at = 0; i < wet.Length; i++, at = at + 1 == held.Length ? 0 : at + 1)
            {
                var passed = held[at] - 0.5f * wet[i];
                held[at] = wet[i] + 0.5f * passed;
                wet[i] = passed;
            }
        }
        for (var i = 0; i < into.Length; i++) into[i] += wet[i] * level / Walls.Length;
    }
}
