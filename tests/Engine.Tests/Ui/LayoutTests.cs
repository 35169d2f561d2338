/*
 * Checks layout by comparing the bounds of controls with worked-out numbers on a screen of 1080 by
 * 1920. A UiStage lays its content out while it is built, so bounds can be read at once, but after
 * a change one more frame must run first. The last test maps points between a control and the
 * canvas instead.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine.Tests.Ui;

public sealed class LayoutTests
{
    private static Control Box(float width, float height) => new() { Width = width, Height = height };

    /// <summary>
    /// Worked from the screen's size: the plain box is centred at (1080 - 100) / 2 = 490, the one
    /// at the top right starts at 1080 - 24 - 100 = 956, and the middle pivot pulls the fifth from
    /// (7, 9) back by half its size to (-43, -16). The last takes its size from the largest child
    /// each way plus padding, 30 + 10 by 60 + 10.
    /// </summary>
    [Fact]
    public void Anchors_place_a_control_in_its_cell()
    {
        (Control Control, SKRect Expected)[] cases =
        [
            (new Control { Margin = new Edges(10f, 20f, 30f, 40f) }, new SKRect(10f, 20f, 1050f, 1880f)),
            (new Control { Width = 100f, Height = 50f }, SKRect.Create(490f, 935f, 100f, 50f)),
            (new Control { Width = 100f, Height = 50f, Anchor = Anchor.TopRight, Margin = 24f }, SKRect.Create(956f, 24f, 100f, 50f)),
            (new Control { Height = 50f, Anchor = Anchor.Bottom, Margin = new Edges(8f, 0f) }, SKRect.Create(8f, 1870f, 1064f, 50f)),
            (new Control { Width = 100f, Height = 50f, Anchor = Anchor.TopLeft, Pivot = new(0.5f, 0.5f), Offset = new(7f, 9f) },
                SKRect.Create(-43f, -16f, 100f, 50f)),
            (new Control { Anchor = Anchor.Center, Padding = 5f, Children = [Box(30f, 20f), Box(10f, 60f)] }, SKRect.Create(520f, 925f, 40f, 70f)),
        ];
        using var stage = new UiStage([.. cases.Select(c => c.Control)]);
        foreach (var (control, expected) in cases) Assert.Equal(expected, control.Bounds);
    }

    [Fact]
    public void A_row_shares_its_room()
    {
        var row = new Row
        {
            Anchor = Anchor.TopLeft, Width = 400f, Height = 50f, Gap = 10f,
            Children = [Box(50f, 20f), new Control { Grow = 1f }, new Control { Grow = 2f, LeastWidth = 30f }],
        };
        using var stage = new UiStage(row);
        // Of the 400, the fixed box takes 50, two gaps take 20 and the least width 30. The other
        // 300 are split 1 to 2, so the growing controls get 100 and 30 + 200.
        Assert.Equal([(0f, 50f), (60f, 160f), (170f, 400f)], Ends(row));

        row.Even = true;
        stage.Host.Run(1);
        // Even leaves weights and least width out of the split: 330 / 2 = 165 each.
        Assert.Equal([(0f, 50f), (60f, 225f), (235f, 400f)], Ends(row));

        row.Children[1].SetActive(false);
        stage.Host.Run(1);
        // An inactive child gives up its gap too: 400 - 50 - 10 leaves 340.
        Assert.Equal((60f, 400f), Ends(row)[2]);

        static (float, float)[] Ends(Row row) => [.. row.Children.Cast<Control>().Select(c => (c.Bounds.Left, c.Bounds.Right))];
    }

    [Fact]
    public void A_column_fits_wrapped_texts()
    {
        var text = new Label("Ausrüstungsverbesserung fehlgeschlagen: Es fehlen noch 1.250 Goldmünzen.") { Kind = TextKind.Body, Fit = TextFit.Wrap };
        var below = Box(20f, 30f);
        var column = new Column { Anchor = Anchor.TopLeft, Width = 300f, Gap = 8f, Children = [text, below] };
        using var stage = new UiStage(column);
        Assert.True(text.Lines.Count >= 3);
        Assert.False(text.IsCut);
        Assert.Equal(text.Bounds.Bottom + 8f, below.Bounds.Top);

        text.Text = "Kurz.";
        stage.Host.Run(1);
        Assert.Single(text.Lines);
        // 38 is the gap of 8 plus the box of 30.
        Assert.Equal(text.Bounds.Height + 38f, column.Bounds.Height);
    }

    [Fact]
    public void Points_find_their_way_through_turned_and_scaled_controls()
    {
        var inner = new Control { Width = 100f, Height = 50f, Anchor = Anchor.TopLeft, LocalScale = new(2f, 0.5f, 1f), LocalPosition = new(5f, 6f, 0f) };
        var outer = new Control { Width = 300f, Height = 300f, LocalTurn = 90f, Children = [inner] };
        using var stage = new UiStage(outer);
        // The outer middle stays where it is: half of 1080 by 1920.
        var middle = outer.ToCanvas(new SKPoint(150f, 150f));
        Assert.Equal(540f, middle.X, 0.01f);
        Assert.Equal(960f, middle.Y, 0.01f);
        var there = inner.ToCanvas(new SKPoint(80f, 40f));
        var back = inner.FromCanvas(there);
        Assert.Equal(80f, back.X, 0.01f);
        Assert.Equal(40f, back.Y, 0.01f);
        // Turned by a quarter, what was right of the middle is now below it.
        Assert.True(outer.ToCanvas(new SKPoint(300f, 150f)).Y > 1000f);
    }
}
