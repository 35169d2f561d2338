/*
 * Checks that a page shown by ShowWhenPainted appears in one go. The wanted picture comes from a
 * second stage that holds an equal page and is given no device. The tested stage is drawn again
 * and again until a frame differs from the empty one, and that frame must match byte for byte.
 */
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine.Tests.Ui;

public sealed class ShowWhenPaintedTests
{
    /// <summary>A picture with a whole fighting ground on it, icons, and a row that is still to fade in.</summary>
    private static Control CreatePage() => new()
    {
        Children =
        [
            new Plate("page.violet"), new Painting("poster-saucer-bay") { Anchor = Anchor.Bottom },
            new Image("ruby") { Width = 300f, Anchor = Anchor.Center }, new Control { Opacity = 0f, Children = [new Image("coin") { Width = 200f }] },
        ],
    };

    [Fact]
    public void What_opens_is_seen_whole_or_not_at_all()
    {
        using var folder = new TemporaryFolder();
        using var device = new Device(folder.Path) { Graphics = "a window" };
        using var usual = new UiStage(CreatePage());
        using var stage = new UiStage();
        stage.Host.Runtime.Services.Add(device);
        // The empty picture has to be taken before the page is added, as it is what the wait
        // compares with.
        byte[] whole = Draw(usual), empty = Draw(stage);

        var page = CreatePage();
        stage.Root.Add(page);
        page.ShowWhenPainted();
        var pictures = new List<byte[]>();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            pictures.Add(Draw(stage));
            return !pictures[^1].AsSpan().SequenceEqual(empty);
        }, TimeSpan.FromSeconds(30)));

        Assert.Equal(whole, pictures[^1]);
    }

    private static byte[] Draw(UiStage stage)
    {
        stage.Host.Run(1);
        using var picture = stage.Host.TakePicture();
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }
}
