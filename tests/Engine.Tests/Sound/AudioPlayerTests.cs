/*
 * Checks the audio player by mixing into a buffer and reading the last samples, or by looking at
 * the list of playing sounds. The constructor adds a short effect and a looping tune, both one
 * second of a constant level, so a mixed sample shows the product of the volumes directly. Running
 * the host moves time on for sounds, fades and delays; only Listen asks for samples.
 */
using System.Numerics;

namespace Honeymoor.Engine.Tests;

public sealed class AudioPlayerTests : IDisposable
{
    private const int Rate = AudioClip.SampleRate;

    private readonly HeadlessHost _host = new();
    private readonly AudioPlayer _player;

    public AudioPlayerTests()
    {
        _player = new AudioPlayer(_host.Runtime);
        // A steady level of one half tells exactly how loud each side is heard.
        var second = Enumerable.Repeat((short)16384, Rate * AudioClip.Channels).ToArray();
        _player.Add(new AudioItem("hum", _player.Category("SFX"), new AudioClip("hum", second)));
        _player.Add(new AudioItem("tune", _player.Category("BGM"), new AudioClip("tune", second), Loop: true));
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Volumes_multiply_and_places_are_heard()
    {
        _player.Volume = 0.5f;
        _player.Category("SFX").Volume = 0.8f;
        _player.Listener = _host.Scene.AddNew("Camera");
        var source = _host.Scene.AddNew("Hero");
        var sound = _player.Play("hum", source, volume: 0.5f)!;
        // The clip's 0.5 times the player's 0.5, the category's 0.8 and the sound's 0.5 gives 0.1
        // on both sides.
        AssertHeard(0.1f, 0.1f);

        source.Position = new Vector3(_player.Range / 2f, 0f, 0f);
        sound.Blend = 1f;
        _host.Run(1);
        // The result of the first mix after a move is dropped, and only the end of the second is
        // judged.
        Listen();
        var (left, right) = Listen();
        // At half the range the right side has fallen to half of 0.1, and the left, turned away
        // from the source, to a quarter.
        Assert.Equal(0.05f, right, 3);
        Assert.Equal(0.025f, left, 3);

        source.Position = new Vector3(_player.Range * 2f, 0f, 0f);
        _host.Run(1);
        Listen();
        AssertHeard(0f, 0f);
    }

    [Fact]
    public void Sounds_stop_and_pause_by_category_and_object()
    {
        var team = _host.Scene.AddNew("Team");
        var hero = new SceneObject("Hero");
        team.Add(hero);
        var own = _player.Play("hum", hero)!;
        var other = _player.Play("hum")!;
        var music = _player.PlayMusic("tune", fade: 0f)!;

        // The team holds the hero, so the hero's sound is reached through its parent. The other
        // hum has no object and the music another category, so both play on.
        _player.Pause(true, _player.Category("SFX"), team);
        Assert.Equal((true, false, false), (own.IsPaused, other.IsPaused, music.IsPaused));
        _player.Stop(under: team);
        Assert.Equal((false, true, true), (own.IsPlaying, other.IsPlaying, music.IsPlaying));

        // Sounds end in silence too; music goes round.
        _host.RunSeconds(1.1f);
        Assert.Equal([music], _player.Playing);
        _player.StopMusic(0.5f);
        // A fading tune stays in the list until the 0.5 seconds are over, yet already counts as
        // not playing.
        _host.RunSeconds(0.4f);
        Assert.Single(_player.Playing);
        Assert.False(_player.IsPlaying("tune"));
        _host.RunSeconds(0.3f);
        Assert.Empty(_player.Playing);
    }

    [Fact]
    public void A_sound_ends_with_its_object()
    {
        var hero = _host.Scene.AddNew("Hero");
        // The delay keeps the music waiting, so this also covers a sound that has not begun when
        // its object goes.
        _player.PlayMusic("tune", hero, delay: 5f);
        hero.DestroyNow();
        _host.Run(2);
        Assert.Empty(_player.Playing);
    }

    [Fact]
    public void A_crowd_neither_drowns_the_rest_nor_cuts_off()
    {
        for (var i = 0; i < 60; i++) _player.Play("hum");
        Listen();
        // Sixty hums would add up to 30, and even the four that are kept to 2, so the mix itself
        // must hold the level at 1 or below.
        Assert.InRange(Listen().Left, 0.8f, 1f);
        Assert.Equal(4, _player.Playing.Count(sound => sound.IsPlaying));
        Assert.Null(_player.Play("unknown"));
    }

    [Fact]
    public void The_same_blow_of_several_is_heard_once_and_stands_on_the_chord_of_the_music()
    {
        // The piece stands on D for a second, then on C; a tuned sound is written on C.
        var second = new short[Rate * AudioClip.Channels];
        _player.Add(new AudioItem("waltz", _player.Category("BGM"), new AudioClip("waltz", second) { Harmony = new Harmony([(0f, 2), (1f, 0)]) }));
        _player.Add(new AudioItem("blow", _player.Category("SFX"), new AudioClip("blow", second) { IsTuned = true }));
        _player.PlayMusic("waltz");
        // Each call answers true, though the five add just one sound beside the waltz. After 0.2
        // seconds the same blow is accepted as a new one.
        for (var hero = 0; hero < 5; hero++) Assert.True(_player.PlayOnce("blow"));
        Assert.Equal(2, _player.Playing.Count);
        _host.RunSeconds(0.2f);
        _player.PlayOnce("blow");
        Assert.Equal(3, _player.Playing.Count);

        // Two half tones up, a second is over after 0.89 seconds.
        _host.RunSeconds(0.72f);
        // At 0.92 seconds the first blow is over and the second, begun at 0.2, still sounds beside
        // the waltz. Left untuned, the first would last a full second and the count would be 3.
        Assert.Equal(2, _player.Playing.Count);
    }

    private void AssertHeard(float left, float right)
    {
        var heard = Listen();
        Assert.Equal(left, heard.Left, 3);
        Assert.Equal(right, heard.Right, 3);
    }

    /// <summary>Mixes a fiftieth of a second and answers how it ends.</summary>
    private (float Left, float Right) Listen()
    {
        // Left and right alternate in the buffer, so its last two values are the final moment of
        // both sides.
        var buffer = new float[Rate / 50 * AudioClip.Channels];
        _player.Mix(buffer);
        return (buffer[^2], buffer[^1]);
    }
}
