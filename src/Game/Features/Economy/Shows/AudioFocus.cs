using Korvath.Service;

namespace Honeymoor.Game.Features.Economy.Shows;

/// <summary>Lets other apps on an Android phone fall silent for a while. A phone that won't be asked loses nothing but that.</summary>
public sealed class AudioFocus
{
    /// <summary>From this version of the system on, the wish is an object of its own.</summary>
    private const int FirstWithRequests = 26;

    private const int ForAWhile = 2;
    private const int MusicStream = 3;
    private const int MediaUsage = 1;
    private const int MusicContent = 2;

    /// <summary>The video goes on, whoever else wants to be heard.</summary>
    private readonly AndroidListener _listener =
        new("android.media.AudioManager$OnAudioFocusChangeListener", "onAudioFocusChange", static _ => { });

    private readonly IAndroidObject? _manager;

    /// <summary>None on older systems.</summary>
    private readonly IAndroidObject? _request;

    public AudioFocus(IAndroid android, Log log)
    {
        try
        {
            using var version = android.FindClass("android.os.Build$VERSION");
            using var activity = android.CurrentActivity;
            _manager = activity?.Call<IAndroidObject?>("getSystemService", "audio");
            if (version is null || version.Get<int>("SDK_INT") < FirstWithRequests) return;
            using var attributes = Build(
                android.Create("android.media.AudioAttributes$Builder"), ("setUsage", MediaUsage), ("setContentType", MusicContent));
            _request = Build(
                android.Create("android.media.AudioFocusRequest$Builder", ForAWhile),
                ("setAudioAttributes", attributes), ("setAcceptsDelayedFocusGain", true), ("setOnAudioFocusChangeListener", _listener));
        }
        catch (Exception error)
        {
            log.Warning($"Other apps can't be asked for silence: {error.Message}");
        }
    }

    public void Request()
    {
        if (_request is not null) _manager?.Call<int>("requestAudioFocus", _request);
        else _manager?.Call<int>("requestAudioFocus", _listener, MusicStream, ForAWhile);
    }

    public void Abandon()
    {
        if (_request is not null) _manager?.Call<int>("abandonAudioFocusRequest", _request);
        else _manager?.Call<int>("abandonAudioFocus", _listener);
    }

    private static IAndroidObject? Build(IAndroidObject? builder, params ReadOnlySpan<(string Method, object? Value)> wishes)
    {
        using (builder)
        {
            foreach (var (method, value) in wishes) builder?.Call<IAndroidObject?>(method, value)?.Dispose();
            return builder?.Call<IAndroidObject?>("build");
        }
    }
}
