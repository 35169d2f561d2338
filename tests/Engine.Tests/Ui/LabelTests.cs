/*
 * Checks labels on a headless stage: that their links catch taps and the rest of the text lets
 * them through, that the ink follows the surface beneath, and that a dialog holding a label works
 * while it still fades.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Tests.Ui;

public sealed class LabelTests
{
    [Fact]
    public void A_tap_on_a_link_tells_its_id_and_one_beside_it_goes_through()
    {
        var log = new List<string>();
        var label = new Label("Look at <link=Hero.3>Bram</link> and his shield") { Fit = TextFit.Wrap };
        label.LinkClicked += log.Add;
        var below = new TapArea(() => log.Add("below"));
        using var stage = new UiStage(below, new Control { Anchor = Anchor.TopLeft, Children = [label] });
        var link = label.Links.Single().Area;
        stage.Host.Tap(link.MidX, link.MidY);
        // This lands on the plain words after the link, which are part of the label but must not
        // stop the tap.
        stage.Host.Tap(link.Right + 60f, link.MidY);
        Assert.Equal(["Hero.3", "below"], log);
    }

    [Fact]
    public void Its_ink_suits_what_it_lies_on()
    {
        var label = new Label("Gold") { Anchor = Anchor.Center };
        var paper = new Plate("sheet") { Width = 300f, Height = 200f };
        using var stage = new UiStage(paper, new Plate { Anchor = Anchor.TopLeft, Width = 300f, Height = 200f, Children = [label] });
        Assert.Equal(SKColors.White, label.Ink);
        // Moves the label onto the light sheet. The ink is read without a frame between, so it has
        // to follow the new parent at once.
        paper.Add(label);
        Assert.True(label.Ink.Red < 100);
    }

    [Fact]
    public void A_fading_dialog_answers_input_at_once()
    {
        var clicks = 0;
        var button = new Button("B") { OnClick = () => clicks++ };
        var dialog = new Dialog("Title") { Content = [new Label("Text")], Buttons = [button] };
        using var stage = new UiStage(dialog);
        dialog.Open();
        // One frame is far too short for the dialog to finish opening, so the tap meets it in the
        // middle of its fade.
        stage.Host.Run(1);
        stage.Tap(button);
        Assert.Equal(1, clicks);
        stage.Host.RunSeconds(0.5f);
        // The early tap must not have cut the opening short: sheet, dim and content all arrive at
        // their full values.
        Assert.Equal((1f, 1f, 1f), (dialog.Sheet.LocalScale.X, dialog.Dim.Opacity, ((Control)dialog.Content[0]).Opacity));

        var closed = false;
        dialog.Close().Then(() => closed = true);
        stage.Host.RunSeconds(0.2f);
        Assert.True(closed);
    }
}
