using Honeymoor.Engine;

namespace Honeymoor.Play.Tests;

/// <summary>Listens to the game in place of a sound device, and tells how loud ears would find it.</summary>
internal sealed class Hearing
{
    private const int FramesPerSecond = 30;

    private readonly AudioPlayer _player;
    private readonly float[] _buffer = new float[AudioClip.SampleRate / FramesPerSecond * AudioClip.Channels];

    public Hearing(Play play)
    {
        _player = play.Game.Runtime.Services.Get<AudioPlayer>();
        _player.HasDevice = true;
    }

    /// <summary>The loudness of so many seconds in LUFS, from the moment on in which the music plays, and their highest peak.</summary>
    public (double Loudness, float Peak) Listen(Play play, int seconds)
    {
        // It is composed beside the game, which may take a while.
        play.Until(() => Next() > 0f && _player.Music is { Seconds: > 0f });
        play.Game.Host.RunSeconds(0.1f);
        var (left, right, sum, peak) = (new Weighting(), new Weighting(), 0.0, 0f);
        for (var frame = 0; frame < seconds * FramesPerSecond; frame++)
        {
            play.Game.Host.Run(1, 1f / FramesPerSecond);
            peak = Math.Max(peak, Next());
            for (var i = 0; i < _buffer.Length; i += AudioClip.Channels) sum += left.Weigh(_buffer[i]) + right.Weigh(_buffer[i + 1]);
        }
        return (-0.691 + 10 * Math.Log10(sum / (seconds * FramesPerSecond * _buffer.Length / AudioClip.Channels)), peak);
    }

    /// <returns>The peak of the next frame.</returns>
    private float Next()
    {
        _player.Mix(_buffer);
        return _buffer.Max(MathF.Abs);
    }

    /// <summary>What ears make of one side: high tones are louder, very low ones softer (ITU-R BS.1770).</summary>
    private sealed class Weighting
    {
        private readonly Filter _head = Filter.Shelf(1681.974450955533, 3.999843853973347, 0.7071752369554196);
        private readonly Filter _low = Filter.HighPass(38.13547087602444, 0.5003270373238773);

        public double Weigh(float sample) => _low.Pass(_head.Pass(sample)) is var heard ? heard * heard : 0;
    }

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double _first, _second;

        public static Filter Shelf(double frequency, double gain, double quality)
        {
            var (k, high) = (Math.Tan(Math.PI * frequency / AudioClip.SampleRate), Math.Pow(10, gain / 20));
            var (middle, a0) = (Math.Pow(high, 0.4996667741545416), 1 + k / quality + k * k);
            return new Filter((high + middle * k / quality + k * k) / a0, 2 * (k * k - high) / a0, (high - middle * k / quality + k * k) / a0,
                2 * (k * k - 1) / a0, (1 - k / quality + k * k) / a0);
        }

        public static Filter HighPass(double frequency, double quality)
        {
            var k = Math.Tan(Math.PI * frequency / AudioClip.SampleRate);
            var a0 = 1 + k / quality + k * k;
            return new Filter(1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / quality + k * k) / a0);
        }

        public double Pass(double sample)
        {
            var result = b0 * sample + _first;
            (_first, _second) = (b1 * sample - a1 * result + _second, b2 * sample - a2 * result);
            return result;
        }
    }
}
