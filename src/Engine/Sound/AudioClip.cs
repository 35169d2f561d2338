namespace Honeymoor.Engine;

/// <summary>
/// A sound as samples: 44,100 a second, two channels, left first. The samples may come about on another thread; until
/// then the sound waits.
/// </summary>
public sealed class AudioClip
{
    public const int SampleRate = 44100;
    public const int Channels = 2;

    private readonly Func<short[]>? _render;
    private volatile short[]? _samples;
    private int _rendering;

    public AudioClip(string name, short[] samples)
    {
        Name = name;
        _samples = samples;
    }

    /// <param name="render">Makes the samples when the clip is first played. They are forgotten after the last playing, because long pieces are large.</param>
    public AudioClip(string name, Func<short[]> render)
    {
        Name = name;
        _render = render;
    }

    public string Name { get; }

    /// <summary>The chords of a piece of music; none for other sounds.</summary>
    public Harmony? Harmony { get; init; }

    /// <summary>Written on C, to be played on the chord of the music.</summary>
    public bool IsTuned { get; init; }

    /// <summary>None while they are not made.</summary>
    internal short[]? Samples => _samples;

    /// <summary>Called on the game's thread before the clip is played.</summary>
    internal void Prepare(Log log)
    {
        if (_samples is null && _render is not null && Interlocked.Exchange(ref _rendering, 1) == 0) Render(log, _render);
    }

    internal void Forget()
    {
        if (_render is not null) _samples = null;
    }

    private void Render(Log log, Func<short[]> render)
    {
        ThreadPool.QueueUserWorkItem(_ =>
        {
            try
            {
                _samples = render();
            }
            catch (Exception error)
            {
                _samples = [];
                log.Error($"The sound {Name}", error);
            }
            finally
            {
                _rendering = 0;
            }
        });
    }
}
