/*
 * Puts a game of plain red into windows of several sizes and looks at the pixels beside it. The
 * first picture is checked at once; then the test waits for the painted land to replace it and
 * checks that for black, for variety and for its shading. Finally, thirty drawn frames must
 * allocate nothing and leave the picture unchanged. Red is the mark by which the game's edges are
 * found.
 */
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine.Tests.Ui;

/// <summary>A wide window has no black walls beside the game, and what lies there costs nothing.</summary>
public sealed class SurroundingsTests
{
    private static readonly SKColor Game = SKColors.Red;

    private sealed class Meadow : Control
    {
        protected override void OnDraw(SKCanvas canvas, float opacity) => canvas.Clear(Game);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1920, 1200)]
    [InlineData(1280, 800)]
    [InlineData(700, 900)]
    [InlineData(3840, 700)]
    public async Task A_wide_window_shows_one_still_picture_beside_the_game(int width, int height)
    {
        using var host = new HeadlessHost(width, height);
        host.Runtime.Surroundings = new Surroundings(host.Runtime);
        host.Scene.Add(new Meadow()).AddComponent(new Canvas());
        using var first = Picture(host);
        Assert.DoesNotContain(SidePixels(first), static pixel => IsBlack(pixel));

        // The land is painted beside the game.
        for (var i = 0; i < 600 && TopLeft(host) == first.GetPixel(0, 0); i++) await Task.Delay(50, TestContext.Current.CancellationToken);
        // The wait ends when the top left pixel changes, or after 600 * 50 ms = 30 seconds; in the
        // latter case the checks below run on a picture whose corner is still the first one's.
        using var land = Picture(host);
        host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", $"Surroundings-{width}x{height}.png"));
        Assert.DoesNotContain(SidePixels(land), static pixel => IsBlack(pixel));
        Assert.True(SidePixels(land).Distinct().Count() > 100);
        Assert.Equal(Game, land.GetPixel(width / 2, height / 2));
        // It gets darker towards the game, without a bright line at the edge.
        var (left, right) = (0, width - 1);
        while (land.GetPixel(left, 0) != Game) left++;
        while (land.GetPixel(right, 0) != Game) right--;
        // One pixel outside the edge must be no brighter than three pixels outside it.
        Assert.InRange(SkyBrightness(land, left - 1), 0, SkyBrightness(land, left - 3));
        Assert.InRange(SkyBrightness(land, right + 1), 0, SkyBrightness(land, right + 3));

        Assert.Equal(0, Allocations.Of(() => host.Run(30, draw: true)));
        using var later = Picture(host);
        Assert.Equal(land.Bytes, later.Bytes);
    }

    private static SKColor TopLeft(HeadlessHost host)
    {
        using var picture = Picture(host);
        return picture.GetPixel(0, 0);
    }

    /// <summary>
    /// A pixel that is not fully opaque counts as black, so a spot left unpainted fails too.
    /// </summary>
    private static bool IsBlack(SKColor color) => color.Alpha < 255 || color is { Red: < 8, Green: < 8, Blue: < 8 };

    private static IEnumerable<SKColor> SidePixels(SKBitmap picture)
    {
        // The game is widest, for its height, at the least height of the screen; half of what is
        // left over is one side. Each sample on the left is paired with its mirror on the right.
        var width = (int)((picture.Width - picture.Height * Screen.Width / Screen.LeastHeight) / 2f);
        for (var y = 0; y < picture.Height; y += 7)
        {
            for (var x = 0; x < width; x += 5)
            {
                yield return picture.GetPixel(x, y);
                yield return picture.GetPixel(picture.Width - 1 - x, y);
            }
        }
    }

    private static float SkyBrightness(SKBitmap picture, int x) =>
        Enumerable.Range(0, picture.Height / 2).Select(y => picture.GetPixel(x, y)).Average(static color => (float)color.Red + color.Green + color.Blue);

    private static SKBitmap Picture(HeadlessHost host)
    {
        using var image = host.TakePicture();
        return SKBitmap.FromImage(image);
    }
}
