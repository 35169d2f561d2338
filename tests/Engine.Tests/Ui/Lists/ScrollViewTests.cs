using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Engine.Tests.Ui.Lists;

public sealed class ScrollViewTests
{
    [Fact]
    public void A_drag_over_a_button_scrolls_and_a_tap_presses_it()
    {
        var clicks = 0;
        var button = new Button("A") { Height = 200f, OnClick = () => clicks++ };
        var view = new ScrollView { Padding = 0f, Content = new Column { Children = [button, new Control { Height = 4000f }] } };
        using var stage = new UiStage(view);
        stage.Tap(button);
        Assert.Equal(1, clicks);

        stage.Drag(540f, 190f, 540f, 90f);
        Assert.Equal(1, clicks);
        Assert.InRange(view.ScrollPosition, 99d, 130d);
        Assert.Equal(4200d - 1920d, view.ScrollLength);
    }

    [Fact]
    public void A_strip_in_a_page_takes_drags_along_itself_only()
    {
        var strip = new ScrollView { Padding = 0f, IsHorizontal = true, Height = 300f, Content = new Row { Children = [new Control { Width = 3000f }] } };
        var page = new ScrollView { Padding = 0f, Content = new Column { Children = [strip, new Control { Height = 4000f }] } };
        using var stage = new UiStage(page);
        stage.Drag(800f, 150f, 500f, 160f);
        Assert.True(strip.ScrollPosition >= 300d);
        Assert.Equal(0d, page.ScrollPosition);

        var before = strip.ScrollPosition;
        stage.Host.RunSeconds(5f);
        before = strip.ScrollPosition;
        stage.Drag(500f, 280f, 510f, 80f);
        stage.Send(PointerAction.Wheel, 500f, 60f, wheel: -1f);
        stage.Host.RunSeconds(1f);
        Assert.Equal(before, strip.ScrollPosition);
        Assert.True(page.ScrollPosition >= 300d);
    }
}
