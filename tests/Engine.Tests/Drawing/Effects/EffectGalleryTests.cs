/*
 * Draws effects, fight numbers and a whole staged fight into pictures for people to look at.
 * Gallery.Draw runs the drawing at once, fails if the result has a single colour, and saves it
 * under the name of the test. The effect and number sheets have no check beyond that, while the
 * crowd also checks how many numbers found a place.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Effects;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Tests.Drawing.Effects;

public sealed class EffectGalleryTests
{
    private static readonly Look Look = Gallery.Look();
    private static readonly SKColor Meadow = new(0xFF5FA877);
    private static readonly TextStyle Name = new(24, SKColors.White) { Outline = 3 };

    [Fact]
    public void All_effects()
    {
        const int wide = 260, high = 330, moments = 5;
        using var picture = Gallery.Draw(wide * moments, high * Look.Effects.Names.Count, canvas =>
        {
            var row = 0;
            foreach (var effect in Look.Effects.Names)
            {
                for (var i = 0; i < moments; i++)
                {
                    var player = Look.Effects.Create(effect)!;
                    player.Target = new(-90, -60);
                    // The last of the five columns shows the effect turned to the right.
                    player.FacesRight = i == 4;
                    // Each column shows the middle of one fifth of the effect: 10, 30, 50, 70 and
                    // 90 % of its duration. A new player per column lets a single update reach
                    // that moment.
                    player.Update(player.Duration * (i + 0.5f) / moments);
                    var x = (i + 0.5f) * wide;
                    float y = (row + 1) * high - 60;
                    var figure = Look.Figures["sable"].CreatePlayer();
                    player.DrawBelow(canvas, x, y);
                    figure.Draw(canvas, x, y);
                    // The figure stands between the two layers of the effect. The effects listed
                    // here are drawn at the figure's own y, the others 60 higher.
                    player.Draw(canvas, x, effect is "heal" or "buff" or "weaken" or "levelUp" or "shield" or "dust" or "appear" or "death" ? y : y - 60);
                }
                // The row is counted up only here, after the last use of it, because the five
                // columns before need the same value.
                Look.Type.Layout(effect, Name).Draw(canvas, 8, row++ * high + 4);
            }
        }, Meadow);
    }

    [Fact]
    public void Numbers()
    {
        using var picture = Gallery.Draw(1300, 320, canvas =>
        {
            (string Text, string Kind)[] all =
                [("1,280", "hit"), ("12,845!", "critical"), ("3,410", "skill"), ("+845", "heal"), ("-318", "hurt"), ("Miss", "miss"), ("빗나감", "miss")];
            var x = 100f;
            foreach (var (text, kind) in all)
            {
                Look.Numbers.Draw(canvas, text, kind, x, 80);
                Look.Numbers.Draw(canvas, text, kind, x, 220, 0.7f, 0.6f);
                x += 185;
            }
        }, Meadow);
    }

    /// <summary>A staged fight of six heroes against a wave, with bars and numbers.</summary>
    [Fact]
    public void Crowd()
    {
        (string Id, float X, float Y, float Health)[] heroes =
            [("odo", 300, 742, 0.9f), ("liri", 190, 900, 1), ("yun", 372, 914, 0.5f), ("bram", 540, 860, 0.7f), ("korr", 490, 1046, 0.3f), ("mina", 212, 1096, 0.8f)];
        (string Id, float X, float Y, float Health)[] foes =
            [("grumbark", 840, 850, 0.6f), ("capling", 640, 1000, 0.5f), ("jelly", 780, 1010, 0.7f), ("capling", 870, 1090, 0.9f),
            ("jelly", 700, 1110, 0.4f), ("capling", 930, 980, 0.5f)];
        // The callback writes into the given buffer and returns the number of characters, or 0 if
        // they do not fit. 1234 becomes "+1,234" for a heal, "1,234!" for a critical and "1,234"
        // otherwise.
        var labels = new CrowdLabels(Look.Effects, Look.Numbers, Look.Gauge,
            (kind, value, letters) =>
            value.TryFormat(letters, out var count, kind == "heal" ? "+#,0" : kind == "critical" ? "#,0!" : "#,0", CultureInfo.InvariantCulture) ? count : 0);
        labels.Begin();
        using var picture = Gallery.Draw(1080, 1300, canvas =>
        {
            var ground = Look.Grounds["green-field"];
            ground.DrawBehind(canvas, 0, 0);
            var before = float.NegativeInfinity;
            var key = 0;
            // Sorted by y, so fighters who stand lower on the screen are drawn over those behind
            // them. The keys follow this order too.
            foreach (var (id, x, y, health) in heroes.Concat(foes).OrderBy(f => f.Y))
            {
                var hero = heroes.Any(h => h.Id == id);
                var player = Look.Figures[id].CreatePlayer();
                player.Scale = 0.94f;
                player.FacesRight = hero;
                player.Play(hero ? "Attack" : "Idle").ClipTime = 0.3f;
                // Arguments are evaluated from left to right: the old limit is passed first, then
                // y is stored and passed. The first call covers minus infinity to 742, the next
                // 742 to 850, so props fall between the fighters.
                ground.DrawProps(canvas, 0, before, before = y);
                player.Draw(canvas, x, y);
                SKRect bounds = player.Bounds, face = player.Face;
                // The figure's rectangles are relative to where it stands, while labels need them
                // on the canvas.
                bounds.Offset(x, y);
                face.Offset(x, y);
                labels.Add(new(key, x, y, bounds, face, health < 1 && id != "grumbark" ? hero ? "hero" : "foe" : null, health, health + 0.14f));
                // Key 0 divides by both 5 and 3 and becomes a critical, because that is asked
                // first. The key is counted up only in the next call, so both numbers belong to
                // the same fighter.
                labels.Say(key, key % 5 == 0 ? "critical" : key % 3 == 0 ? "heal" : "hit", 1234 + key * 7111);
                labels.Say(key++, "hit", 48213);
            }
            ground.DrawProps(canvas, 0, before, float.PositiveInfinity);
            ground.DrawAir(canvas, 0, 0);
            labels.Arrange(0);
            labels.Arrange(0.15f);
            labels.Draw(canvas);
        });
        Assert.True(labels.Shown.Count() > 10);
    }
}
