/*
 * Runs timer texts, timed buttons and cool-downs in a headless scene and checks what they show as
 * time passes. RunSeconds moves the host's time on, the controls react, and the tests read their
 * text, their state or the recorded events. Errors the host collected fail a test in Dispose.
 */
using Honeymoor.Engine.Ui;

namespace Honeymoor.Game.Tests.Framework;

public sealed class TimerTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();
    private readonly List<string> _events;

    public TimerTests()
    {
        _game.Runtime.Services.Add<IPlayerState>(new TestPlayer());
        _events = _game.RecordEvents();
    }

    [Fact]
    public void A_timer_counts_in_real_time_also_while_nobody_sees_it()
    {
        // Game time would pass ten times as fast and use up the 10 seconds at once.
        _game.Runtime.Clock.Scale = 10f;
        var label = new Label();
        var timer = new TimerText();
        label.AddComponent(timer);
        _game.Host.Scene.Add(label);
        timer.SetTimeSpan(TimeSpan.FromDays(3));
        // The later span replaces the three days.
        timer.SetTimeSpan(TimeSpan.FromSeconds(10));

        _game.Host.RunSeconds(3.2f);
        // 10 - 3.2 leaves 6.8, shown rounded up as 7s. After the hidden 4 seconds 2.8 are left,
        // shown as 3s without another frame.
        Assert.Equal("7s", label.Text);
        label.SetActive(false);
        _game.Host.RunSeconds(4f);
        label.SetActive(true);
        Assert.Equal("3s", label.Text);
        _game.Host.RunSeconds(5f);
        Assert.Equal("0s", label.Text);
    }

    [Theory]
    [InlineData(0, "", true)]
    [InlineData(61, "01:01", false)]
    [InlineData(3599, "59:59", false)]
    [InlineData(3600, "01:00", false)]
    [InlineData(360000, "100:00", false)]
    public void A_timed_button_opens_when_its_time_is_over(long seconds, string text, bool enabled)
    {
        var button = _game.Host.Scene.AddNew("Here").Place<BossButton>();
        button.SetTimer(seconds);
        // Below an hour the text is minutes and seconds, from 3600 on hours and minutes. Hours
        // don't turn into days: 360000 / 3600 = 100.
        Assert.Equal((text, enabled), (button.Shown, button.IsButtonEnabled));
    }

    [Fact]
    public void A_cool_down_ends_with_an_event()
    {
        var cover = new CoolTimeObject();
        _game.Host.Scene.Add(cover);
        cover.SetCoolTime(TimeSpan.FromSeconds(1), 2f);
        _game.Host.RunSeconds(0.9f);
        Assert.True(cover.IsActive);
        // 0.9 + 0.3 passes the one second that was set.
        _game.Host.RunSeconds(0.3f);
        Assert.False(cover.IsActive);
        Assert.Equal(["ItemCoolTimeUpdate"], _events);
    }

    public void Dispose()
    {
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private sealed class BossButton : TimerButton
    {
        private readonly Label _label = new();

        public string Shown => _label.Text;

        protected override Control CreateLayout()
        {
            // The base class writes to timerText, so Shown reads the very label it fills.
            timerText = _label;
            return _label;
        }
    }
}
