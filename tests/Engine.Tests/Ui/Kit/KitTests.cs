/*
 * Tries the ready-made controls on a headless stage: buttons, switches, sliders, tabs, drop-downs
 * and gauges. Most tests act through taps, drags and keys and compare what the callbacks wrote
 * down; others run time forward and read the state of the control. Where only the look counts,
 * Paint takes the screen as bytes and two pictures are compared.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Tests.Ui.Kit;

public sealed class KitTests
{
    [Fact]
    public void Buttons_answer_taps_holds_and_keys_while_enabled()
    {
        var log = new List<string>();
        var first = new Button("A") { Anchor = Anchor.TopLeft, OnClick = () => log.Add("A") };
        var second = new Button("B") { Anchor = Anchor.BottomLeft, OnClick = () => log.Add("B") };
        second.Held += () => log.Add("B held");
        using var stage = new UiStage(first, second);
        stage.Tap(first);

        var place = second.CanvasBounds;
        stage.Send(PointerAction.Down, place.MidX, place.MidY);
        // Long enough to count as a hold, which takes the place of the click: the log gets "B
        // held" but no "B".
        stage.Host.RunSeconds(0.6f);
        stage.Send(PointerAction.Up, place.MidX, place.MidY);

        // Tab moves the focus to the first button, and Enter then presses it, which gives the
        // second "A".
        stage.Host.Runtime.Input.Press(Key.Tab);
        stage.Host.Run(1);
        stage.Host.Runtime.Input.Press(Key.Enter);
        stage.Host.Run(1);
        Assert.Equal(["A", "B held", "A"], log);

        first.IsEnabled = false;
        stage.Tap(first);
        // Still the three entries from before, so the disabled button has not answered.
        Assert.Equal(3, log.Count);
    }

    [Fact]
    public void Keys_press_no_button_under_what_it_has_opened()
    {
        var opened = 0;
        var dialog = new Control("Dialog") { BlocksPointer = true };
        var opener = new Button("Open") { Anchor = Anchor.Center };
        opener.Clicked += () =>
        {
            opened++;
            dialog.SetActive(true);
        };
        dialog.SetActive(false);
        using var stage = new UiStage(opener, dialog);
        stage.Tap(opener);
        // The dialog now covers the button that opened it. A tap could not reach that button any
        // more, so a key must not either.
        stage.Host.Runtime.Input.Press(Key.Space);
        stage.Host.Run(1);
        Assert.Equal(1, opened);
    }

    [Fact]
    public void Keys_do_what_a_tap_does_on_a_button_with_a_lock()
    {
        var log = new List<string>();
        var button = new Button("Calendar") { Anchor = Anchor.Center, OnClick = () => log.Add("opened") };
        // Lies on the button and catches the tap, so "opened" never shows up. Enter goes to the
        // focused button and has to end at the same area.
        button.Add(new TapArea(() => log.Add("locked")));
        using var stage = new UiStage(button);
        stage.Tap(button);
        Interaction.Of(stage.Host.Runtime).SetFocus(button);
        stage.Host.Runtime.Input.Press(Key.Enter);
        stage.Host.Run(1);
        Assert.Equal(["locked", "locked"], log);
    }

    /// <summary>The ring of the guide lies around it, for one.</summary>
    [Fact]
    public void Whatever_frames_a_button_leaves_its_name_readable()
    {
        var button = new RoundButton("gift") { Anchor = Anchor.Center, Caption = "Boss" };
        // The negative margin makes the plate reach 60 beyond the button on each side, so it lies
        // over the caption too.
        button.Add(new Plate("sheet") { Floats = true, Margin = new Edges(-60f), TakesInput = false });
        using var stage = new UiStage(button);
        var named = Paint(stage);
        button.Caption = "";
        // If the plate hid the caption, taking the caption away would change nothing and both
        // pictures would be the same.
        Assert.False(named.AsSpan().SequenceEqual(Paint(stage)));
    }

    [Fact]
    public void A_main_button_is_grey_to_the_edges_of_its_letters()
    {
        using var stage = new UiStage(Create(isEnabled: true));
        using var grey = new UiStage(Create(isEnabled: false));
        // Draws the button once while it is enabled. Anything kept from that picture, such as a
        // coloured rim around the letters, would show in the comparison after it is disabled.
        Paint(stage);
        ((Button)stage.Root.Children[0]).IsEnabled = false;
        Assert.Equal(Paint(grey), Paint(stage));

        static Button Create(bool isEnabled) => new("Go", ButtonKind.Primary) { Anchor = Anchor.Center, Width = 500f, Height = 130f, IsEnabled = isEnabled };
    }

    [Fact]
    public void Switches_sliders_and_tabs_tell_of_changes_unless_set_silently()
    {
        var log = new List<string>();
        var toggle = new Toggle { Anchor = Anchor.TopLeft, OnChange = isOn => log.Add($"toggle {isOn}") };
        var slider = new Slider { Anchor = Anchor.Center, Width = 446f, Most = 10f, IsWhole = true, OnChange = value => log.Add($"slider {value}") };
        var tabs = new TabBar { Anchor = Anchor.Bottom, Children = [new Tab("A"), new Tab("B"), new Tab("C")], OnChange = index => log.Add($"tab {index}") };
        using var stage = new UiStage(toggle, slider, tabs);

        // The tap further down finds the toggle on because of this, and so reports False.
        toggle.SetSilently(true);
        slider.SetSilently(3f);
        tabs.SelectSilently(2);
        stage.Host.Run(1);
        Assert.Empty(log);

        stage.Tap(toggle);
        var knob = slider.CanvasBounds;
        // The knob runs over 400 of the 446, with 23 left at either end, so one step of value is
        // 40 wide. The drag starts on the knob at 3 (120), passes 5 (200) and ends at 7 (280).
        stage.Drag(knob.Left + 23f + 120f, knob.MidY, knob.Left + 23f + 280f, knob.MidY, steps: 2);
        stage.Tap((Control)tabs.Children[1]);
        // Tapping the tab that is already chosen is no change and tells nothing.
        stage.Tap((Control)tabs.Children[1]);
        Assert.Equal(["toggle False", "slider 5", "slider 7", "tab 1"], log);
    }

    [Fact]
    public void A_drop_down_closes_with_a_choice_or_a_tap_beside_it()
    {
        var chosen = new List<int>();
        var choice = new DropDown { Anchor = Anchor.TopCenter, Entries = ["A", "B", "C"], OnChange = chosen.Add };
        using var stage = new UiStage(choice);
        stage.Tap(choice);
        Assert.True(choice.IsOpen);
        // Beside the list: it closes without a choice, so the only entry in chosen comes from the
        // second round.
        stage.Host.Tap(20f, 1800f);
        Assert.False(choice.IsOpen);

        stage.Tap(choice);
        stage.Host.Run(1);
        // A little below the closed box, which is where the second entry lies; its index is 1.
        stage.Host.Tap(540f, choice.Bounds.Bottom + 60f);
        Assert.Equal([1], chosen);
        Assert.False(choice.IsOpen);
    }

    [Fact]
    public void A_gauge_keeps_what_was_lost_pale_for_a_moment()
    {
        var gauge = new Gauge("hero") { Value = 1f };
        using var stage = new UiStage(gauge);
        gauge.RunTo(0.4f);
        stage.Host.RunSeconds(0.35f);
        // The value itself jumps at once, while Before stays at the old 1 for a moment. Half a
        // second later it has caught up.
        Assert.Equal((0.4f, 1f), (gauge.Value, gauge.Before));
        stage.Host.RunSeconds(0.5f);
        Assert.Equal(0.4f, gauge.Before, 0.001f);
    }

    /// <summary>
    /// Long words, and scripts with other rules for breaking lines. Thai writes no spaces between
    /// words, so zero-width spaces mark where a line may break.
    /// </summary>
    [Theory]
    [InlineData("Ausrüstungsverbesserung bestätigen")]
    [InlineData("장비 강화를 지금 시작하시겠습니까")]
    [InlineData("รับ\u200bรางวัล\u200bทั้งหมด\u200bใน\u200bครั้ง\u200bเดียว")]
    [InlineData("استلام جميع المكافآت اليومية الآن")]
    public void A_long_text_fits_a_button(string text)
    {
        var button = new Button(text, ButtonKind.Primary) { Icon = "gift", Width = 330f };
        using var stage = new UiStage(button);
        stage.Host.Run(1, draw: true);
        Assert.False(button.IsCut);
    }

    /// <summary>
    /// The same stage size gives arrays of the same length, so two pictures can be compared byte by
    /// byte.
    /// </summary>
    private static byte[] Paint(UiStage stage)
    {
        using var picture = stage.Host.TakePicture();
        using var pixels = SKBitmap.FromImage(picture);
        return pixels.Bytes;
    }
}
