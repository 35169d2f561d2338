/*
 * Plays what an AudioPlayer mixes, through an SDL stream on the default device. TryOpen starts
 * SDL's audio, opens the stream and sets it going; if a step fails, the game gets null and goes on
 * without sound. From then on SDL calls Fill whenever the stream wants more samples.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Honeymoor.Engine;

/// <summary>Lets the player hear what the game plays, on the system's standard sound device.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private readonly SDL_AudioStream* _stream;
    private readonly AudioPlayer _player;
    private GCHandle _handle;

    private SoundDevice(AudioPlayer player)
    {
        _player = player;
        // SDL carries only a bare pointer to the static callback. The handle gives it one and
        // keeps the player from being collected meanwhile.
        _handle = GCHandle.Alloc(player);
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = AudioClip.Channels, freq = AudioClip.SampleRate };
        _stream = SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(_handle));
    }

    /// <summary>None when the machine has no sound.</summary>
    public static SoundDevice? TryOpen(AudioPlayer player)
    {
        if (!SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        var device = new SoundDevice(player);
        // A stream opened this way starts paused and stays silent until it is resumed.
        if (device._stream is not null && SDL3.SDL_ResumeAudioStreamDevice(device._stream))
        {
            player.HasDevice = true;
            return device;
        }
        device.Dispose();
        return null;
    }

    public void Dispose()
    {
        _player.HasDevice = false;
        // The stream goes first, since Fill reads the handle for as long as SDL may call it.
        if (_stream is not null) SDL3.SDL_DestroyAudioStream(_stream);
        if (_handle.IsAllocated) _handle.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint player, SDL_AudioStream* stream, int wanted, int total)
    {
        const int most = 2048;
        var buffer = stackalloc float[most];
        // SDL asks in bytes: 20000 are 5000 floats, mixed in rounds of 2048, 2048 and 904.
        for (var left = wanted / sizeof(float); left > 0; left -= most)
        {
            var count = Math.Min(left, most);
            ((AudioPlayer)GCHandle.FromIntPtr(player).Target!).Mix(new Span<float>(buffer, count));
            SDL3.SDL_PutAudioStreamData(stream, (nint)buffer, count * sizeof(float));
        }
    }
}
