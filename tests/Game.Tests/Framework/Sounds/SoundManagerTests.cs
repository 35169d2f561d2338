/*
 * Measures what the sound manager lets through by mixing the player's output straight into a
 * buffer. The constructor picks one interface sound and one effect from the sound table and
 * registers a second of constant signal for each path, so the level of a sample shows the volume
 * directly. Tests then change volumes, mute, pause or move a sound away and compare loudness or
 * state.
 */
using System.Numerics;
using Honeymoor.Engine;

namespace Honeymoor.Game.Tests.Framework;

public sealed class SoundManagerTests : IDisposable
{
    private const string Music = "11";
    private readonly TestGame _game = new TestGame().WithTables();
    private readonly string _click;
    private readonly string _hit;

    public SoundManagerTests()
    {
        var rows = TableManager.Instance.GetGroup<TableSound>()!.GetList();
        _click = rows.First(row => row.Type == SoundType.UI).ID.ToString();
        _hit = rows.First(row => row.Type == SoundType.SFX).ID.ToString();
        // Several rows may name the same path, and each path is registered once.
        foreach (var path in rows.Select(row => row.Sound).Distinct())
        {
            // A constant 8000 of 32768 is about 0.24 at full volume, which leaves room above the
            // limits of 0.1 and 0.05 used below.
            var second = Enumerable.Repeat((short)8000, AudioClip.SampleRate * AudioClip.Channels).ToArray();
            _game.Runtime.Services.Get<Assets>().Register(Core.AssetDirectory + path, () => new AudioClip(path, second), inBackground: true);
        }
    }

    private static SoundManager Sounds => SoundManager.Instance;

    /// <summary>What reaches the player's ears, between 0 and 1.</summary>
    private float Loudness
    {
        get
        {
            // Volumes glide to where they should be within one buffer.
            Span<float> output = stackalloc float[512];
            _game.Host.Run(1);
            Player.Mix(output);
            // Overwrites the first buffer, in which the volume may still have been gliding; only
            // the end of this one is read.
            Player.Mix(output);
            return output.Length == 0 ? 0f : MathF.Max(output[^1], output[^2]);
        }
    }

    private AudioPlayer Player => _game.Runtime.Services.Get<AudioPlayer>();

    [Fact]
    public void Each_category_has_its_volume()
    {
        Sounds.PlayUISound(_click);
        Assert.True(Loudness > 0.1f);
        Sounds.SetUIVolume(0f);
        Assert.Equal(0f, Loudness);

        // Loudness hears everything together, so the interface sound had to be silent before the
        // effect is measured.
        Sounds.PlayEffect(_hit);
        Assert.True(Loudness > 0.1f);
        Sounds.MuteSound(true);
        Assert.Equal(0f, Loudness);
        Sounds.MuteSound(false);
        Sounds.SetEffectVolume(0f);
        Assert.Equal(0f, Loudness);

        Assert.NotNull(Sounds.PlayMusic(Music));
        // Music starts from silence and rises, so it is measured again 1.2 seconds later.
        Assert.Equal(0f, Loudness);
        _game.Host.RunSeconds(1.2f);
        Assert.True(Loudness > 0.05f);
    }

    [Fact]
    public void Sounds_that_nobody_knows_stay_silent()
    {
        Assert.Null(Sounds.PlayUISound("999999999"));
        Assert.False(Sounds.PlayEffect("no number"));
        Sounds.PauseSound(true, SoundType.None);
        Assert.Empty(_game.Host.Errors);
    }

    [Fact]
    public void The_same_click_starts_anew_and_can_be_paused()
    {
        Sounds.PlayUISound(_click);
        var second = Sounds.PlayUISound(_click)!;
        // The second click takes the place of the first; they do not sound on top of each other.
        Assert.Single(Player.Playing, sound => sound.IsPlaying);
        Sounds.PauseSound(true, SoundType.UI);
        Assert.True(second.IsPaused);
        Sounds.ClearData();
        Assert.False(Sounds.IsPlaying(_click));
        Assert.NotNull(Sounds.PlayUISound(_click));
    }

    [Theory]
    [InlineData(false, 1f, true)]
    [InlineData(false, 900f, false)]
    [InlineData(true, 900f, true)]
    public void Effects_far_from_the_leader_are_left_out_on_the_field(bool simulationMap, float away, bool played)
    {
        _game.Runtime.Services.Add<IGameWorld>(new TestWorld { IsSimulationMap = simulationMap, Leader = _game.Host.Scene.AddNew("Leader") });
        // At 900 from the leader the effect is refused, at 1 it plays. On a simulation map
        // distance does not matter.
        Assert.Equal(played, Sounds.PlayEffect(_hit, position: new Vector3(away, 0f, 0f), checkLeaderPosition: true));
    }

    public void Dispose() => _game.Dispose();
}
