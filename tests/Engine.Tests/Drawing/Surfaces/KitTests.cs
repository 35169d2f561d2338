/*
 * Shows the surfaces, gauges, icons and lettering of one look together on a large picture for the
 * eye, and checks two rules by assertion: surfaces draw at odd sizes, and a repeated frame
 * allocates nothing. The helpers turn a corner and a size into a rectangle and put a text onto a
 * surface. The look is shared by the tests, so whatever it keeps from one may already be there for
 * the next.
 */
using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Tests.Drawing.Surfaces;

public sealed class KitTests
{
    private static readonly Look Look = Gallery.Look();

    private static SKRect Box(float x, float y, float width, float height) => new(x, y, x + width, y + height);

    /// <summary>
    /// Ink and shift both come from the surface's state, so the text takes the fitting colour and
    /// moves along with a pressed button. The layout gets 24 less than the width, which leaves 12
    /// free on either side.
    /// </summary>
    private static void Write(SKCanvas canvas, Surface surface, SKRect r, string text, float size = 38, SurfaceState state = SurfaceState.Normal)
    {
        surface.Draw(canvas, r, state);
        Look.Type.Layout(text, surface.Ink(state).Style(size), r.Width - 24).DrawCentered(canvas, r.MidX, r.MidY + surface.Down(state));
    }

    /// <summary>
    /// Nothing is asserted about the picture, so this fails only when a name is unknown or a
    /// drawing throws.
    /// </summary>
    [Fact]
    public void Kit()
    {
        using var picture = Gallery.Draw(1400, 1560, canvas =>
        {
            Look.Surfaces["page.plain"].Draw(canvas, Box(0, 0, 1400, 1560));
            string[] kinds = ["primary", "go", "info", "special", "danger", "plain"];
            string[] texts = ["Claim", "Start", "Details", "Summon", "Delete", "Cancel"];
            // The state's number picks the row: 2 gives y = 40 + 208 = 248. Number 4 ends at 532,
            // but a state numbered 5 would run into the sheets that start at 590.
            foreach (var state in Enum.GetValues<SurfaceState>())
            {
                for (var i = 0; i < kinds.Length; i++)
                    Write(canvas, Look.Surfaces["button." + kinds[i]], Box(178 + i * 200, 40 + (int)state * 104, 168, 76), texts[i], 36, state);
            }
            string[] sheets = ["Belohnung abholen", "보상 받기", "รับ\u200bรางวัล\u200bทั้งหมด", "استلام المكافأة"];
            for (var i = 0; i < sheets.Length; i++)
            {
                Write(canvas, Look.Surfaces["button." + kinds[i]], Box(44 + i * 332, 590, 314, 92), sheets[i]);
                Look.Surfaces["sheet"].Draw(canvas, Box(44 + i * 332, 710, 314, 120), corner: 30);
            }
            Look.Surfaces["tray"].Draw(canvas, Box(48, 870, 640, 74));
            // The chosen tab is 69 high and the others 74, so it ends 5 above the lower edge of
            // the tray.
            for (var i = 0; i < 4; i++)
                Write(canvas, Look.Surfaces[i == 1 ? "tabOn" : "tab"], Box(50 + i * 160, 870, 156, i == 1 ? 69 : 74),
                    new[] { "All", "Gear", "Items", "Costume" }[i], 30);
            Look.Surfaces["dot"].Draw(canvas, Box(502, 864, 26, 26));
            Look.Surfaces["toggle.on"].Draw(canvas, Box(734, 880, 104, 54));
            Look.Surfaces["toggle.off"].Draw(canvas, Box(864, 880, 104, 54));
            Look.Surfaces["toggle.on"].Draw(canvas, Box(994, 880, 104, 54), SurfaceState.Disabled);
            Look.Surfaces["check.on"].Draw(canvas, Box(1130, 880, 54, 54));
            Look.Surfaces["tag.empty"].Draw(canvas, Box(1210, 880, 54, 54));
            Look.Surfaces["check.on"].Draw(canvas, Box(1290, 880, 54, 54), SurfaceState.Disabled);

            Look.Gauge.Draw(canvas, Box(50, 980, 400, 28), "hero", 0.72f, 0.86f);
            Look.Gauge.Draw(canvas, Box(490, 980, 400, 28), "foe", 0.44f, 0.52f, 10);
            Look.Gauge.Draw(canvas, Box(930, 980, 400, 28), "exp", 0.58f);
            Look.Gauge.Draw(canvas, Box(50, 1040, 92, 9), "hero", 0.4f, 0.55f);
            Look.Gauge.Draw(canvas, Box(200, 1034, 360, 20), "progress", 0.6f);
            // The knob sits on the end of the filled part: 360 * 0.6 = 216 past the left edge at
            // 200, less half its width of 46. Whoever changes the gauge above must change these
            // numbers too.
            Look.Surfaces["knob"].Draw(canvas, Box(200 + 216 - 23, 1021, 46, 46));

            // Tiers count from 1 in the surface names but from 0 in the icon list and the palette,
            // hence the tier - 1.
            for (var tier = 1; tier <= 6; tier++)
            {
                var r = Box(50 + (tier - 1) * 150, 1110, 124, 124);
                // Drawn before the frame, so that the frame lies on top of the mark.
                if (tier == 4) Look.Surfaces["selected"].Draw(canvas, r);
                Look.Surfaces[$"frame.{tier}"].Draw(canvas, r);
                Look.Icons[new[] { "potion", "leaf", "shard", "scroll", "key", "ruby" }[tier - 1]].Draw(canvas, r.MidX, r.MidY - 7, 74);
                Write(canvas, Look.Surfaces[$"label.{tier}"], Box(50 + (tier - 1) * 150, 1260, 124, 40), Look.Palette.Tiers[tier - 1].Name, 26);
            }
            Write(canvas, Look.Surfaces["plate.warning"], Box(50, 1330, 400, 64), "Gold is not enough", 30);
            Write(canvas, Look.Surfaces["plate.success"], Box(480, 1330, 400, 64), "Formation saved", 30);
            Write(canvas, Look.Surfaces["well.row"], Box(910, 1330, 200, 64), "Daily login", 28);
            Write(canvas, Look.Surfaces["well.dark"], Box(1130, 1330, 200, 64), "Empty", 28);
            Write(canvas, Look.Surfaces["ribbon"], Box(480, 1430, 420, 92), "Reward", 48);
            Look.Surfaces["round.danger"].Draw(canvas, Box(1000, 1440, 72, 72));
            Look.Icons["x"].Draw(canvas, 1036, 1476, 40);
            Look.Surfaces["bottomTray"].Draw(canvas, Box(1110, 1430, 260, 160));
        });
    }

    [Fact]
    public void Every_surface_draws_at_any_size()
    {
        using var surface = SKSurface.Create(new SKImageInfo(300, 300));
        foreach (var name in Look.Surfaces.Names)
        {
            // The sizes go from a single pixel over very flat and very narrow to a broken one,
            // where corners and borders have more room to ask for than there is.
            foreach (var (width, height) in new[] { (1f, 1f), (20f, 7f), (9f, 120f), (200.5f, 90.25f) })
            {
                // Light shows on a ground only.
                surface.Canvas.Clear(SKColors.Gray);
                Look.Surfaces[name].Draw(surface.Canvas, Box(40, 40, width, height));
                // Only the largest size must leave a trace; at the small ones it is enough that
                // drawing does not throw.
                if (width > 100) Assert.True(IsPainted(surface), name);
            }
        }
    }

    /// <summary>
    /// One pixel that differs from the grey ground is enough, so the canvas must have been cleared
    /// to exactly this grey before.
    /// </summary>
    private static bool IsPainted(SKSurface surface)
    {
        using var image = surface.Snapshot();
        using var pixels = SKBitmap.FromImage(image);
        return pixels.Pixels.Any(p => p != SKColors.Gray);
    }

    [Fact]
    public void A_resting_screen_costs_no_allocation()
    {
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        void Frame()
        {
            Look.Surfaces["button.go"].Draw(surface.Canvas, Box(10, 10, 200, 80), SurfaceState.Hover);
            Look.Icons["gold"].Draw(surface.Canvas, 50, 50, 52);
            Look.Gauge.Draw(surface.Canvas, Box(10, 100, 200, 20), "hero", 0.5f, 0.7f, 4);
        }
        // The first frame may fill what is kept between frames. Only the second is counted, with
        // the same sizes and states, so a value that changed between them would spoil the test.
        Frame();
        Assert.Equal(0, Allocations.Of(() => Frame()));
    }
}
