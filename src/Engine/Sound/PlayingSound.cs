using System.Numerics;

namespace Honeymoor.Engine;

/// <summary>One playing of an item, from its start to its end or stop.</summary>
public sealed class PlayingSound
{
    /// <summary>Even a sound that stops at once takes this long, or it would click.</summary>
    private const float ShortestFade = 0.012f;

    private Vector3 _place;
    private float _volume;
    private int _position;

    /// <summary>Samples of the clip for each that is heard, and how far the next one lies behind the position.</summary>
    private float _pace = 1f, _step;
    private int _delay;
    private float _fade;
    private float _fadeTarget;
    private float _fadeStep;
    private (float Left, float Right) _wanted;
    private (float Left, float Right)? _heard;

    internal PlayingSound(AudioItem item) => Item = item;

    public AudioItem Item { get; private set; }

    /// <summary>The object that the sound moves and ends with.</summary>
    public SceneObject? Parent { get; private set; }

    /// <summary>How much the place counts: 0 is heard alike everywhere, 1 fades with the distance and comes from its side.</summary>
    public float Blend { get; set; }

    public bool IsPaused { get; set; }

    /// <summary>How far it has come, in seconds of its clip.</summary>
    public float Seconds => _position / (float)(AudioClip.SampleRate * AudioClip.Channels);

    /// <summary>False once the sound has ended or is stopped, even while it fades.</summary>
    public bool IsPlaying { get; private set; }

    internal bool HasEnded { get; private set; }

    /// <summary>Nobody holds it, so after its end it can serve another playing.</summary>
    internal bool IsOnce { get; init; }

    internal void Begin(AudioItem item, SceneObject? parent, Vector3 place, float volume, float delay, float fadeIn, float blend, float pace)
    {
        (Item, Parent, Blend, IsPaused, IsPlaying, HasEnded) = (item, parent, blend, false, true, false);
        (_place, _volume, _position, _wanted, _heard) = (place, volume, 0, default, null);
        (_pace, _step) = (pace, 0f);
        _delay = (int)(delay * AudioClip.SampleRate);
        (_fade, _fadeTarget) = (fadeIn > 0f ? 0f : 1f, 1f);
        _fadeStep = 1f / (Math.Max(fadeIn, ShortestFade) * AudioClip.SampleRate);
    }

    /// <summary>Ends the sound, faded over so many seconds.</summary>
    public void Stop(float fadeOut = 0f)
    {
        IsPlaying = false;
        _fadeTarget = 0f;
        _fadeStep = 1f / (Math.Max(fadeOut, ShortestFade) * AudioClip.SampleRate);
    }

    public bool IsUnder(SceneObject above)
    {
        for (var at = Parent; at is not null; at = at.Parent)
        {
            if (at == above) return true;
        }
        return false;
    }

    /// <summary>Works out how loud each side should be.</summary>
    internal void Place(SceneObject? listener, float range, float masterVolume)
    {
        var volume = masterVolume * Item.Category.Volume * Item.Volume * _volume;
        var pan = 0f;
        if (Blend > 0f && Parent is not null && listener is not null)
        {
            var away = Parent.ToWorld(_place) - listener.Position;
            volume *= 1f - Blend * Math.Min(1f, away.Length() / range);
            pan = Blend * Math.Clamp(away.X / range, -1f, 1f);
        }
        _wanted = (volume * Math.Min(1f, 1f - pan), volume * Math.Min(1f, 1f + pan));
    }

    /// <summary>Adds the next samples to the output.</summary>
    internal void Mix(Span<float> output)
    {
        if (_delay > 0)
        {
            var silent = Math.Min(_delay, output.Length / AudioClip.Channels);
            if (!IsPaused) _delay -= silent;
            if (!IsPlaying) HasEnded = true;
            output = output[(silent * AudioClip.Channels)..];
        }
        if (output.Length == 0 || HasEnded) return;
        if (Item.Clip.Samples is not { } samples)
        {
            HasEnded = !IsPlaying;
            return;
        }
        var frames = output.Length / AudioClip.Channels;
        _fade = _fadeTarget > _fade ? Math.Min(_fadeTarget, _fade + _fadeStep * frames) : Math.Max(_fadeTarget, _fade - _fadeStep * frames);
        var loudness = IsPaused ? 0f : _fade;
        var to = (Left: _wanted.Left * loudness, Right: _wanted.Right * loudness);
        var from = _heard ?? to;
        _heard = to;
        if (IsPaused && from == (0f, 0f))
        {
            HasEnded = !IsPlaying;
            return;
        }
        var step = ((to.Left - from.Left) / frames, (to.Right - from.Right) / frames);
        if (_pace == 1f) Add(samples, output, from, step);
        else AddPaced(samples, output, from, step);
        if (_fade == 0f && _fadeTarget == 0f) HasEnded = true;
        if (HasEnded) IsPlaying = false;
    }

    private void Add(short[] samples, Span<float> output, (float Left, float Right) gain, (float Left, float Right) step)
    {
        const float scale = 1f / 32768f;
        for (var i = 0; i + 1 < output.Length; i += AudioClip.Channels)
        {
            if (_position + 1 >= samples.Length)
            {
                _position = 0;
                if (!Item.Loop || samples.Length < AudioClip.Channels)
                {
                    HasEnded = true;
                    return;
                }
            }
            output[i] += samples[_position] * scale * gain.Left;
            output[i + 1] += samples[_position + 1] * scale * gain.Right;
            gain.Left += step.Left;
            gain.Right += step.Right;
            _position += AudioClip.Channels;
        }
    }

    /// <summary>The same at another pitch: what is heard lies between two samples of the clip. Only what ends is played so.</summary>
    private void AddPaced(short[] samples, Span<float> output, (float Left, float Right) gain, (float Left, float Right) step)
    {
        const float scale = 1f / 32768f;
        for (var i = 0; i + 1 < output.Length; i += AudioClip.Channels)
        {
            if (_position + AudioClip.Channels + 1 >= samples.Length)
            {
                HasEnded = true;
                return;
            }
            output[i] += float.Lerp(samples[_position], samples[_position + 2], _step) * scale * gain.Left;
            output[i + 1] += float.Lerp(samples[_position + 1], samples[_position + 3], _step) * scale * gain.Right;
            gain.Left += step.Left;
            gain.Right += step.Right;
            _step += _pace;
            _position += (int)_step * AudioClip.Channels;
            _step -= (int)_step;
        }
    }
}
