/*
 * Counts draws to check that controls under a page that fills the screen are skipped, and drawn
 * again as soon as the page lets anything through. The first test puts one control on a lower
 * canvas and one beside the popup on the same canvas, then spoils the cover in one way after
 * another. The second has a page that fails to draw.
 */
using System.Numerics;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine.Tests.Ui;

/// <summary>Nobody draws what nobody can see.</summary>
public sealed class CoverTests
{
    private sealed class Painting : Control
    {
        public int Draws { get; private set; }

        protected override void OnDraw(SKCanvas canvas, float opacity) => Draws++;
    }

    [Fact]
    public void Only_a_page_that_fills_the_screen_hides_what_lies_below()
    {
        using var host = new HeadlessHost();
        var (land, panel, lamp) = (new Painting(), new Painting(), new Painting());
        var page = new Plate("page.plain");
        var popup = new Control { Children = [page, lamp] };
        host.Scene.Add(land).AddComponent(new Canvas(0));
        host.Scene.Add(new Control { Children = [panel, popup] }).AddComponent(new Canvas(1));
        host.Run(1);

        Assert.False(IsSeen());
        // The lamp comes after the page among the children, so it lies on top and is drawn in the
        // frame that IsSeen has just run.
        Assert.True(lamp.Draws > 0);
        // Each change is taken back before the next, so each has to uncover the screen by itself,
        // and the cover has to work again afterwards.
        foreach (var (change, back) in new (Action, Action)[]
        {
            (() => popup.Opacity = 0.9f, () => popup.Opacity = 1f),
            (() => popup.LocalPosition = new Vector3(40f, 0f, 0f), () => popup.LocalPosition = Vector3.Zero),
            (() => popup.LocalScale = new Vector3(0.9f), () => popup.LocalScale = Vector3.One),
            (() => page.Margin = new Edges(10f), () => page.Margin = default),
            (() => page.Surface = "dim", () => page.Surface = "page.plain"),
            (() => popup.SetActive(false), () => popup.SetActive(true)),
        })
        {
            change();
            Assert.True(IsSeen());
            back();
            Assert.False(IsSeen());
        }
        // Draws one frame and tells whether the land was drawn in it. Both counters must grow
        // alike, so hiding works the same within a canvas as across canvases.
        bool IsSeen()
        {
            var before = (land.Draws, panel.Draws);
            host.Run(1, draw: true);
            Assert.Equal(land.Draws - before.Item1, panel.Draws - before.Item2);
            return land.Draws > before.Item1;
        }
    }

    [Fact]
    public void A_page_that_cannot_be_drawn_leaves_the_rest_of_the_screen()
    {
        using var host = new HeadlessHost();
        var land = new Painting();
        host.Scene.Add(land).AddComponent(new Canvas(0));
        host.Scene.Add(new Plate("page.unheard")).AddComponent(new Canvas(1));
        host.Run(1, draw: true);

        // A page that fails must not count as cover, or the screen would stay empty. The failure
        // ends up in the errors of the host instead of stopping the frame.
        Assert.True(land.Draws > 0);
        Assert.NotEmpty(host.Errors);
    }
}
