using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Tests.Drawing.Surfaces;

public sealed class KitTests
{
    private static readonly Look look = Gallery.Look();

    private static SKRect Box(float x, float y, float width, float height) => new(x, y, x + width, y + height);

    private static void Write(SKCanvas canvas, Surface surface, SKRect r, string text, float size = 38, SurfaceState state = SurfaceState.Normal)
    {
        surface.Draw(canvas, r, state);
        look.Type.Layout(text, surface.Ink(state).Style(size), r.Width - 24).DrawCentered(canvas, r.MidX, r.MidY + surface.Down(state));
    }

    [Fact]
    public void Kit()
    {
        using var picture = Gallery.Draw(1400, 1560, canvas =>
        {
            look.Surfaces["page.plain"].Draw(canvas, Box(0, 0, 1400, 1560));
            string[] kinds = ["primary", "go", "info", "special", "danger", "plain"];
            string[] texts = ["Claim", "Start", "Details", "Summon", "Delete", "Cancel"];
            foreach (var state in Enum.GetValues<SurfaceState>())
            {
                for (var i = 0; i < kinds.Length; i++)
                    Write(canvas, look.Surfaces["button." + kinds[i]], Box(178 + i * 200, 40 + (int)state * 104, 168, 76), texts[i], 36, state);
            }
            string[] sheets = ["Belohnung abholen", "보상 받기", "รับ\u200bรางวัล\u200bทั้งหมด", "استلام المكافأة"];
            for (var i = 0; i < sheets.Length; i++)
            {
                Write(canvas, look.Surfaces["button." + kinds[i]], Box(44 + i * 332, 590, 314, 92), sheets[i]);
                look.Surfaces["sheet"].Draw(canvas, Box(44 + i * 332, 710, 314, 120), corner: 30);
            }
            look.Surfaces["tray"].Draw(canvas, Box(48, 870, 640, 74));
            for (var i = 0; i < 4; i++)
                Write(canvas, look.Surfaces[i == 1 ? "tabOn" : "tab"], Box(50 + i * 160, 870, 156, i == 1 ? 69 : 74),
                    new[] { "All", "Gear", "Items", "Costume" }[i], 30);
            look.Surfaces["dot"].Draw(canvas, Box(502, 864, 26, 26));
            look.Surfaces["toggle.on"].Draw(canvas, Box(734, 880, 104, 54));
            look.Surfaces["toggle.off"].Draw(canvas, Box(864, 880, 104, 54));
            look.Surfaces["toggle.on"].Draw(canvas, Box(994, 880, 104, 54), SurfaceState.Disabled);
            look.Surfaces["check.on"].Draw(canvas, Box(1130, 880, 54, 54));
            look.Surfaces["tag.empty"].Draw(canvas, Box(1210, 880, 54, 54));
            look.Surfaces["check.on"].Draw(canvas, Box(1290, 880, 54, 54), SurfaceState.Disabled);

            look.Gauge.Draw(canvas, Box(50, 980, 400, 28), "hero", 0.72f, 0.86f);
            look.Gauge.Draw(canvas, Box(490, 980, 400, 28), "foe", 0.44f, 0.52f, 10);
            look.Gauge.Draw(canvas, Box(930, 980, 400, 28), "exp", 0.58f);
            look.Gauge.Draw(canvas, Box(50, 1040, 92, 9), "hero", 0.4f, 0.55f);
            look.Gauge.Draw(canvas, Box(200, 1034, 360, 20), "progress", 0.6f);
            look.Surfaces["knob"].Draw(canvas, Box(200 + 216 - 23, 1021, 46, 46));

            for (var tier = 1; tier <= 6; tier++)
            {
                var r = Box(50 + (tier - 1) * 150, 1110, 124, 124);
                if (tier == 4) look.Surfaces["selected"].Draw(canvas, r);
                look.Surfaces[$"frame.{tier}"].Draw(canvas, r);
                look.Icons[new[] { "potion", "leaf", "shard", "scroll", "key", "ruby" }[tier - 1]].Draw(canvas, r.MidX, r.MidY - 7, 74);
                Write(canvas, look.Surfaces[$"label.{tier}"], Box(50 + (tier - 1) * 150, 1260, 124, 40), look.Palette.Tiers[tier - 1].Name, 26);
            }
            Write(canvas, look.Surfaces["plate.warning"], Box(50, 1330, 400, 64), "Gold is not enough", 30);
            Write(canvas, look.Surfaces["plate.success"], Box(480, 1330, 400, 64), "Formation saved", 30);
            Write(canvas, look.Surfaces["well.row"], Box(910, 1330, 200, 64), "Daily login", 28);
            Write(canvas, look.Surfaces["well.dark"], Box(1130, 1330, 200, 64), "Empty", 28);
            Write(canvas, look.Surfaces["ribbon"], Box(480, 1430, 420, 92), "Reward", 48);
            look.Surfaces["round.danger"].Draw(canvas, Box(1000, 1440, 72, 72));
            look.Icons["x"].Draw(canvas, 1036, 1476, 40);
            look.Surfaces["bottomTray"].Draw(canvas, Box(1110, 1430, 260, 160));
        });
    }

    [Fact]
    public void Every_surface_draws_at_any_size()
    {
        using var surface = SKSurface.Create(new SKImageInfo(300, 300));
        foreach (var name in look.Surfaces.Names)
        {
            foreach (var (width, height) in new[] { (1f, 1f), (20f, 7f), (9f, 120f), (200.5f, 90.25f) })
            {
                // Light shows on a ground only.
                surface.Canvas.Clear(SKColors.Gray);
                look.Surfaces[name].Draw(surface.Canvas, Box(40, 40, width, height));
                if (width > 100) Assert.True(IsPainted(surface), name);
            }
        }
    }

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
            look.Surfaces["button.go"].Draw(surface.Canvas, Box(10, 10, 200, 80), SurfaceState.Hover);
            look.Icons["gold"].Draw(surface.Canvas, 50, 50, 52);
            look.Gauge.Draw(surface.Canvas, Box(10, 100, 200, 20), "hero", 0.5f, 0.7f, 4);
        }
        Frame();
        Assert.Equal(0, Allocations.Of(() => Frame()));
    }
}
