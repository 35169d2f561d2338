/*
 * Runs pictures that stand for a given number of seconds and checks how the host divides them into
 * frames. Watcher logs input, frames and drawing in one list, so the order within a picture can be
 * compared as a whole. Real time must pass in full, while game time may fall short of it when the
 * picture is very long.
 */
using Honeymoor.Engine.Motion;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine.Tests.Core;

/// <summary>Where a picture takes long the game goes on as anywhere else.</summary>
public sealed class SlowPictureTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose()
    {
        // Exceptions in hooks are logged and do not reach the test, so an error would pass
        // unnoticed without this check.
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    [Theory]
    [InlineData(0.02, 1, 0.02)]
    [InlineData(0.1, 1, 0.1)]
    [InlineData(0.25, 3, 0.25)]
    [InlineData(8.0, 4, 1.0 / 3.0)]
    public void A_long_picture_takes_several_frames_and_only_the_last_is_drawn(double seconds, int frames, double played)
    {
        // For 8 seconds the game gets four frames, which together play a third of a second.
        var (watcher, clock) = (new Watcher(), _host.Runtime.Clock);
        _host.Scene.Add(watcher).AddComponent(new Canvas(0));
        // Lets the watcher start while no time passes. Real time is compared below without
        // subtracting a beginning, so it must still be at zero here.
        _host.Run(1, 0f);
        var (frame, time) = (clock.Frame, clock.Time);
        watcher.Log.Clear();
        _host.Runtime.Input.Push(new PointerEvent(PointerAction.Down, 0, 500f, 500f));
        _host.Runtime.Input.Press(Key.Enter);
        using var recorder = new SKPictureRecorder();
        _host.Runtime.RunPicture(seconds, recorder.BeginRecording(new SKRect(0f, 0f, 540f, 960f)));

        // The press and the key count in the first frame only, however many follow.
        Assert.Equal(["down", "enter", .. Enumerable.Repeat("frame", frames), "drawn"], watcher.Log);
        Assert.Equal(frames, clock.Frame - frame);
        Assert.Equal(seconds, clock.RealTime, 1e-5);
        Assert.Equal(played, clock.Time - time, 1e-5);
    }

    /// <summary>The machine slept, or something was read for long.</summary>
    [Fact]
    public void What_is_shown_for_a_while_is_still_there_after_a_long_picture()
    {
        var toast = new Control();
        _host.Scene.Add(toast).AddComponent(new Canvas(0));
        var clip = toast.AddComponent(new AnimationPlayer { UsesRealTime = true });
        clip.Add(new AnimationState("Wave", new Clip(1f)));
        _host.Run(1);
        var shown = toast.ShowForAWhile();
        clip.Play("Wave");
        _host.Runtime.RunPicture(8.0);
        // Both ran on while 8 real seconds went by in one picture, and neither may have ended or
        // begun to fade.
        Assert.Equal((true, true, 1f), (shown.IsRunning, clip.IsPlaying(), toast.Opacity));
    }

    private sealed class Watcher : Control, IPressTarget
    {
        public Watcher()
        {
            AddComponent(new Frames(this));
        }

        public List<string> Log { get; } = [];

        void IPressTarget.OnPointerDown(Pointer pointer) => Log.Add("down");

        void IPressTarget.OnPointerUp(Pointer pointer) => Log.Add("up");

        protected override void OnDraw(SKCanvas canvas, float opacity) => Log.Add("drawn");

        private sealed class Frames(Watcher watcher) : Component
        {
            protected override void OnFrame()
            {
                // Logged before "frame", so the key stands ahead of the frame that saw it.
                if (Runtime.Input.WasPressed(Key.Enter)) watcher.Log.Add("enter");
                watcher.Log.Add("frame");
            }
        }
    }
}
