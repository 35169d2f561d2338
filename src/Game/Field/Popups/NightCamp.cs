/*
 * Draws the party at a camp fire under a night sky. The constructor creates a fixed set of hero
 * figures, the fire and a fox as children; Gather later fills the figures from the present field
 * formation and hides the spare ones. The landscape is a still picture that OnDraw requests and
 * Paint draws, while Fire computes its movement from the clock on each draw. Call Gather again
 * when the formation may have changed, because nothing here listens for it.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Game.Field.Popups;

/// <summary>The player's party around its fire at night, as it spends the time when nobody looks.</summary>
public sealed class NightCamp : Control, IStill
{
    /// <summary>
    /// Places and Moods are read by the same index and need at least this many entries.
    /// </summary>
    private const int MostHeroes = 4;
    private const float HeroScale = 1.04f;
    private const float GroundLine = 0.9f;

    /// <summary>Places of the heroes as parts of the width; the fire burns between them.</summary>
    private static readonly float[] Places = [0.31f, 0.69f, 0.13f, 0.87f];
    private static readonly string[] Moods = ["happy", "closed", "closed", "happy"];

    private readonly float _height;
    private readonly FigureView[] _heroes = new FigureView[MostHeroes];
    private readonly FigureView _fox;

    /// <param name="zoom">Size of everybody in the picture.</param>
    public NightCamp(float height = 300f, float zoom = 1f) : base("Camp")
    {
        _height = height;
        TakesInput = false;
        ClipsChildren = true;
        ClipCorner = 30f;
        for (var i = 0; i < MostHeroes; i++)
        {
            // Whoever stands left of the middle looks right, so all look towards the fire: places
            // 0.31 and 0.13 face right, 0.69 and 0.87 left.
            _heroes[i] = new FigureView { FigureScale = HeroScale * zoom, Mood = Moods[i], FacesRight = Places[i] < 0.5f };
            Add(_heroes[i]);
        }
        Add(new Fire(zoom));
        // The fox is not among _heroes, so SetMood and Gather don't touch it.
        Add(_fox = new FigureView("lumo") { FigureScale = 1.05f * zoom, Mood = "closed" });
        Stand(_fox, 0.595f, 0.03f);
    }

    /// <summary>Gives everybody the same face.</summary>
    public void SetMood(string mood)
    {
        foreach (var hero in _heroes) hero.Mood = mood;
    }

    /// <summary>Asks the heroes of the present formation to the fire, its leader first.</summary>
    public void Gather()
    {
        var player = DataManager.Instance;
        var party = player.GetFormationData(eDefinePresetType.PresetField, player.FormationNum);
        // False sorts before true, which puts the leader first, and the sort is stable, so the
        // others keep their order. Keys 7, 3, 9 with leader 9 become 9, 7, 3.
        var ids = party.HeroDict.Keys.OrderBy(id => id != party.LeaderID).Take(MostHeroes).ToArray();
        for (var i = 0; i < MostHeroes; i++)
        {
            // Seats beyond the party, and heroes without a row, give null and are hidden rather
            // than removed, so a larger party can fill them later.
            var row = i < ids.Length ? TableManager.Instance.Get<TableCharacter>(ids[i]) : null;
            _heroes[i].SetActive(row is not null);
            if (row is null) continue;
            (_heroes[i].Id, _heroes[i].Skin) = GameAssets.FigureIn(row.SkeletonIllustImage);
            // The first two take the places beside the fire on the ground line at 0.9. The outer
            // two stand at 0.93, a little lower and so nearer to the viewer.
            Stand(_heroes[i], Places[i], i < 2 ? 0f : 0.03f);
        }
    }

    protected override SKSize MeasureContent(float widthLimit) => new(widthLimit, _height);

    protected override void OnDraw(SKCanvas canvas, float opacity) =>
        Look.Images.Draw(canvas, this, 0f, 0f, new StillForm(Bounds.Width, Bounds.Height), opacity.AsTint());

    /// <summary>
    /// Paint clips to its own box, so nothing reaches beyond the edge.
    /// </summary>
    float IStill.Margin(StillForm form) => 0f;

    /// <summary>Sky, hills and the light of the fire.</summary>
    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        var (width, height) = (form.Width, form.Height);
        var box = new SKRect(0f, 0f, width, height);
        using var leaf = Shape.Leaf(box, ClipCorner);
        // Clips before anything is painted, so the sky, the hills and the glow all get the same
        // round corners. From here on each step covers the one before: the hills go from far to
        // near, and the firelight lies over them all.
        canvas.ClipRoundRect(leaf, antialias: true);
        using (var sky = Brush.Down(0f, height * 0.8f, [new(0xFF241A5C), new(0xFF5A3C98), new(0xFFB070B4), new(0xFFF0A890)])) canvas.DrawRect(box, sky);
        DrawMoon(canvas, width * 0.85f, height * 0.2f, height * 0.11f);
        DrawStars(canvas, width, height * 0.55f);
        DrawHill(canvas, width, height, 0.62f, 0.1f, 0.2f, new(0xFF4A3A88));
        DrawHill(canvas, width, height, 0.72f, -0.07f, 0.75f, new(0xFF37346E));
        DrawHill(canvas, width, height, 0.8f, 0.03f, 0.45f, new(0xFF2F4A5E));
        using var glow = Brush.Round(width / 2f, height * GroundLine, height * 1.1f, new SKColor(0x99FFB04A), new SKColor(0x33FF8A3A), new SKColor(0x00FF8A3A));
        canvas.DrawRect(box, glow);
    }

    private static void Stand(Control figure, float x, float nearer)
    {
        figure.Anchor = Anchor.At(x, GroundLine + nearer);
        // The pivot is the middle of the feet, so figures of any scale stand on the line instead
        // of sinking through it.
        figure.Pivot = new Vector2(0.5f, 1f);
    }

    private static void DrawMoon(SKCanvas canvas, float x, float y, float radius)
    {
        using var shine = Brush.Round(x, y, radius * 4f, new SKColor(0x66FFF2C0), new SKColor(0x00FFF2C0));
        canvas.DrawCircle(x, y, radius * 4f, shine);
        using var fill = Brush.Fill(new SKColor(0xFFFFF0B0));
        using var full = Shape.Oval(SKRect.Create(x - radius, y - radius, radius * 2f, radius * 2f));
        // A disc of the same size, moved left by 0.75 and up by 0.35 of the radius. Cutting it out
        // of the full one leaves a crescent at the lower right.
        using var shade = Shape.Oval(SKRect.Create(x - radius * 1.75f, y - radius * 1.35f, radius * 2f, radius * 2f));
        using var crescent = full.Op(shade, SKPathOp.Difference);
        canvas.DrawPath(crescent, fill);
    }

    private static void DrawStars(SKCanvas canvas, float width, float height)
    {
        using var fill = Brush.Fill(new SKColor(0xE6FFF8DC));
        // Places and sizes follow from the index alone, so each painting gives the same sky. Star
        // 1 lies at about 0.755 of the width and 0.570 of the height, star 2 at 0.510 and 0.140.
        for (var i = 0; i < 42; i++)
        {
            // Steps of the plastic ratio lie evenly without a pattern.
            var (x, y) = (i * 0.7548777f % 1f * width, i * 0.5698403f % 1f * height);
            using var star = Shape.Spark(x, y, 3f + i % 5 * 1.5f, 0.24f);
            canvas.DrawPath(star, fill);
        }
    }

    /// <summary>
    /// Heights are parts of the picture, counted from above. The left edge lies at top + rise and
    /// the right one at top + rise / 2: 0.62 and 0.1 give 0.72 and 0.67. A negative rise lifts the
    /// left side instead. The peak only moves the control points of the curve sideways.
    /// </summary>
    private static void DrawHill(SKCanvas canvas, float width, float height, float top, float rise, float peak, SKColor color)
    {
        using var fill = Brush.Down(height * top, height, [color, color.WithRed((byte)(color.Red / 2))]);
        using var hill = Shape.Build(path =>
        {
            path.MoveTo(0f, height * (top + rise));
            path.CubicTo(width * peak * 0.5f, height * (top - rise), width * peak, height * (top - MathF.Abs(rise)), width, height * (top + rise * 0.5f));
            path.LineTo(width, height);
            path.LineTo(0f, height);
            path.Close();
        });
        canvas.DrawPath(hill, fill);
    }

    /// <summary>Three flames on crossed logs. They breathe at different speeds, so they never repeat.</summary>
    private sealed class Fire : Control
    {
        /// <summary>
        /// Ordered from large to small, since each flame is painted over the one before.
        /// </summary>
        private static readonly (float Size, uint Color, float Speed)[] Flames = [(1f, 0xFFF0642A, 3.1f), (0.7f, 0xFFFFA62E, 4.3f), (0.42f, 0xFFFFF0A0, 5.9f)];

        /// <summary>
        /// The foot of the flame is at the origin and its tip at -136, so scaling stretches it
        /// upwards while the foot stays on the logs.
        /// </summary>
        private readonly SKPath _flame = SKPath.ParseSvgPathData(
            "M0,0 C-52,0 -58,-44 -36,-78 C-32,-62 -24,-58 -18,-62 C-22,-96 -6,-118 10,-136 C8,-108 34,-92 40,-62 C46,-70 46,-78 44,-86 C66,-50 56,0 0,0 Z");
        private readonly SKPaint _fill = new() { IsAntialias = true };
        private readonly SKPaint _ink = Brush.Line(new SKColor(0xFF2A1A4A), 7f);

        public Fire(float zoom)
        {
            Anchor = Anchor.At(0.5f, GroundLine);
            (Width, Height) = (1f, 1f);
            LocalScale = new Vector3(zoom, zoom, 1f);
        }

        protected override void OnDraw(SKCanvas canvas, float opacity)
        {
            // The remainder is taken as a double before the cast; a float of a long running time
            // would be too coarse for smooth movement.
            var time = (float)(Runtime.Clock.RealTime % 1000.0);
            var alpha = (byte)(255f * opacity);
            _ink.Color = _ink.Color.WithAlpha(alpha);
            // The outline is drawn once, at full size and without breathing, behind all three
            // flames.
            canvas.DrawPath(_flame, _ink);
            foreach (var (size, color, speed) in Flames)
            {
                var saved = canvas.Save();
                // Height swings by 7 percent and width by 4, at 1.7 times the speed. The largest
                // flame is thus between 0.93 and 1.07 of its height.
                canvas.Scale(size * (1f + 0.04f * MathF.Sin(time * speed * 1.7f)), size * (1f + 0.07f * MathF.Sin(time * speed)));
                _fill.Color = new SKColor(color).WithAlpha(alpha);
                canvas.DrawPath(_flame, _fill);
                canvas.RestoreToCount(saved);
            }
            // The logs share the brush with the flames, so it must be recoloured after the loop.
            _fill.Color = new SKColor(0xFF8A5230).WithAlpha(alpha);
            DrawLog(canvas, 12f);
            DrawLog(canvas, -12f);
        }

        private void DrawLog(SKCanvas canvas, float turn)
        {
            // Restored at the end, or the second turn of -12 would only undo the first and lay
            // both logs askew to the plan.
            var saved = canvas.Save();
            canvas.RotateDegrees(turn);
            var log = new SKRect(-66f, -8f, 66f, 14f);
            // Ink goes first; the fill then covers the inner half of the line.
            canvas.DrawRoundRect(log, 10f, 10f, _ink);
            canvas.DrawRoundRect(log, 10f, 10f, _fill);
            canvas.RestoreToCount(saved);
        }
    }
}
