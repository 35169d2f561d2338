/*
 * Draws the cast, the skins and the clips of the figures as contact sheets, and plays every clip
 * on every figure to see that nothing throws. Each cell of a sheet gets its own player, so no pose
 * or scale carries over to the next. Gallery.Draw saves the sheets; theories add their argument to
 * the file name, since otherwise each case would overwrite the last.
 */
using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Tests.Drawing.Figures;

public sealed class FigureGalleryTests
{
    private static readonly Look Look = Gallery.Look();
    private static readonly SKColor Meadow = new(0xFFBFE3C0);
    private static readonly TextStyle Name = new(22, SKColors.White) { Outline = 3, Align = TextAlign.Center };

    [Theory]
    [InlineData("hero", 9, 0.9f)]
    [InlineData("monster", 10, 0.9f)]
    [InlineData("boss", 8, 0.62f)]
    [InlineData("pet", 8, 1.2f)]
    public void Cast(string kind, int columns, float scale)
    {
        var cast = Look.Figures.All.Where(f => f.Kind == kind).ToList();
        const int wide = 190, high = 250;
        // Adding columns - 1 before the division rounds the number of rows up: 10 figures in 9
        // columns need 2 rows.
        using var picture = Gallery.Draw(columns * wide, (cast.Count + columns - 1) / columns * high, canvas =>
        {
            for (var i = 0; i < cast.Count; i++)
            {
                var player = cast[i].CreatePlayer();
                player.Scale = scale;
                var x = (i % columns + 0.5f) * wide;
                // Whole-number division gives the row. The feet stand 50 above the lower edge of
                // the cell, which leaves room for the name.
                float y = (i / columns + 1) * high - 50;
                player.Draw(canvas, x, y);
                Look.Type.Layout(cast[i].Name, Name, wide - 10).DrawCentered(canvas, x, y + 30);
            }
        }, Meadow, "Cast_" + kind);
    }

    [Fact]
    public void Skins()
    {
        // Flattens the figures into pairs of figure and skin, without the usual skin and "grown".
        var skins = Look.Figures.All.SelectMany(f => f.Skins.Where(s => s is not (Figure.UsualSkin or "grown")).Select(s => (Figure: f, Skin: s))).ToList();
        using var picture = Gallery.Draw(skins.Count / 2 * 240, 660, canvas =>
        {
            for (var i = 0; i < skins.Count; i++)
            {
                // Fills column by column: skins 0 and 1 stand above each other in the first
                // column, 2 and 3 in the second.
                var x = (i / 2 + 0.5f) * 240;
                float y = (i % 2 + 1) * 330 - 50;
                var player = skins[i].Figure.CreatePlayer(skins[i].Skin);
                // Takes the skin's own scale out again, so that skins can be compared at one size.
                // With a figure scale of 1 and a skin scale of 2, the player gets 0.575.
                player.Scale = 1.15f * skins[i].Figure.Scale / skins[i].Figure.ScaleOf(skins[i].Skin);
                player.Draw(canvas, x, y);
                Look.Type.Layout(skins[i].Skin, Name, 230).DrawCentered(canvas, x, y + 30);
            }
        }, Meadow);
        Assert.Equal(23, skins.Count);
    }

    /// <summary>A strip of frames for each clip, in the figure's usual skin.</summary>
    [Theory]
    [InlineData("bram")]
    [InlineData("odo")]
    [InlineData("grumbark")]
    [InlineData("lumo")]
    public void Clips(string id)
    {
        var figure = Look.Figures[id];
        // Cells grow with large figures but never shrink: a scale of 1.5 gives 315 by 375, while
        // anything up to 1 keeps 210 by 250.
        var zoom = Math.Max(1, figure.Scale);
        var wide = (int)(210 * zoom);
        var high = (int)(250 * zoom);
        const int steps = 9;
        using var picture = Gallery.Draw(wide * steps, high * Look.Figures.Clips.Count, canvas =>
        {
            for (var row = 0; row < Look.Figures.Clips.Count; row++)
            {
                for (var i = 0; i < steps; i++)
                {
                    var clip = Look.Figures.Clips[row];
                    var player = figure.CreatePlayer();
                    // Every other row faces right, so both sides are seen without a second sheet.
                    player.FacesRight = row % 2 == 1;
                    // Dividing by steps - 1 puts the first frame at 0 and the last exactly at the
                    // end of the clip, with eighths of its duration between them. The time is set
                    // directly, so no update is needed.
                    player.Play(clip.Name).ClipTime = clip.Duration * i / (steps - 1);
                    player.Draw(canvas, (i + 0.5f) * wide, (row + 1) * high - 30);
                    if (i == 0) Look.Type.Layout(clip.Name, Name).Draw(canvas, 10, row * high + 10);
                }
            }
        }, Meadow, "Clips_" + id);
    }

    [Fact]
    public void Every_figure_plays_every_clip()
    {
        // One small surface serves all figures. Nobody looks at the pixels; the test passes if no
        // update and no draw throws.
        using var surface = SKSurface.Create(new SKImageInfo(200, 200));
        foreach (var figure in Look.Figures.All)
        {
            foreach (var clip in Look.Figures.Clips)
            {
                var player = figure.CreatePlayer();
                player.Scale = 0.2f;
                player.Play(clip.Name);
                for (var i = 0; i < 4; i++)
                {
                    // Four of these steps reach about 98 % of the clip, so it is drawn near its
                    // end but has not yet ended.
                    player.Update(clip.Duration / 4.1f);
                    player.Draw(surface.Canvas, 100, 150);
                }
            }
        }
    }
}
