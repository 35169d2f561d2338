/*
 * Checks when an animation player fires the events of its clips, by stepping a host without a
 * window and reading a log. Each test gets a fresh card with two states: one turns it to 90
 * degrees in a second with events at the middle and the end, the other has no length and one
 * event. Disposing also asserts that the host met no errors.
 */
using Honeymoor.Engine.Motion;

namespace Honeymoor.Engine.Tests.Motion;

public sealed class AnimationPlayerTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly List<string> _log = [];
    private readonly SceneObject _object;
    private readonly AnimationPlayer _player;

    public AnimationPlayerTests()
    {
        _object = _host.Scene.AddNew("Card");
        _player = _object.AddComponent(new AnimationPlayer());
        _player.Add(new AnimationState("Open", new Clip(1f).Move(Channel.Turn, (0f, 0f), (1f, 90f)).Call(0.5f, Half).Call(1f, End)));
        _player.Add(new AnimationState("Bare", new Clip(0f).Call(0f, End)));
    }

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    [Fact]
    public void Events_come_once_and_in_their_time()
    {
        Assert.True(_player.Play("Open"));
        // Six steps reach 0.6 seconds, past the event at 0.5 but short of the end; eight more
        // reach 1.4.
        _host.Run(6, 0.1f);
        Assert.Equal(["half"], _log);
        Assert.True(_player.IsPlaying());
        _host.Run(8, 0.1f);
        Assert.Equal(["half", "end"], _log);
        Assert.False(_player.IsPlaying());
    }

    [Fact]
    public void Skipped_stretches_still_fire_their_events()
    {
        // Starting at the end fires both events within the call, before any frame has run.
        _player.Play("Open", normalisedTime: 1f);
        Assert.Equal(["half", "end"], _log);
        Assert.Equal(90f, _object.LocalTurn);
    }

    [Fact]
    public void A_state_without_a_picture_still_fires_and_an_unknown_one_is_refused()
    {
        Assert.True(_player.Play("Bare"));
        _host.Run(1);
        Assert.Equal(["end"], _log);
        Assert.False(_player.Play("Nonsense"));
        Assert.False(_player.Play("Bare", layer: 3));
    }

    [Fact]
    public void Stopping_ends_a_state_in_silence()
    {
        _player.Play("Open");
        _player.Stop();
        _host.Run(20, 0.1f);
        Assert.Empty(_log);
    }

    private void Half() => _log.Add("half");

    private void End() => _log.Add("end");
}
