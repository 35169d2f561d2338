/*
 * Checks how the image store blends light onto a canvas and how long it keeps what it has painted.
 * Two small stills stand in for real pictures: one counts its paintings, the other fills its area
 * with a half-transparent colour. Each test draws them through a store of its own and looks at the
 * count or at a pixel.
 */
using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Tests.Drawing.Images;

public sealed class ImageStoreTests
{
    private sealed class Word(bool isPassing) : IStill
    {
        /// <summary>
        /// Counts real paintings only; a draw that the store serves from a kept image leaves it
        /// unchanged.
        /// </summary>
        public int Painted { get; private set; }

        public bool IsPassing => isPassing;

        public float Margin(StillForm form) => 0;

        public void Paint(SKCanvas canvas, StillForm form) => Painted++;
    }

    private sealed class Lamp : IStill
    {
        public float Margin(StillForm form) => 0;

        public StillKind Kind(StillForm form) => StillKind.Light;

        public void Paint(SKCanvas canvas, StillForm form) => canvas.Clear(new SKColor(200, 100, 50, 128));
    }

    /// <summary>Half of the colour is added, as far as the lamp shines and up to white, wherever it lies.</summary>
    [Theory]
    [InlineData(255, 0f, 1f)]
    [InlineData(150, 0f, 1f)]
    [InlineData(255, 0.3f, 1f)]
    [InlineData(150, 0.3f, 1.2f)]
    public void Light_adds_up_to_white(byte strength, float place, float scale)
    {
        using var images = new ImageStore();
        using var surface = SKSurface.Create(new SKImageInfo(60, 60));
        foreach (var below in new[] { new SKColor(20, 120, 60), new SKColor(250, 240, 230) })
        {
            surface.Canvas.Clear(below);
            surface.Canvas.Save();
            surface.Canvas.Scale(scale);
            images.Draw(surface.Canvas, new Lamp(), place, place, new(40, 40), SKColors.White.WithAlpha(strength));
            surface.Canvas.Restore();
            using var pixels = surface.PeekPixels();
            var lit = pixels.GetPixelColor(20, 20);
            // Red 20 at strength 150 gives 200 * 128 / 255 = 100, then 100 * 150 / 255 = 58, so 78
            // is expected; red 250 at full strength would reach 350 and is capped at 255. The 2
            // either way allows for rounding.
            Assert.All([(below.Red, 200, lit.Red), (below.Green, 100, lit.Green), (below.Blue, 50, lit.Blue)],
                channel => Assert.InRange(channel.Item3 - Math.Min(255, channel.Item1 + channel.Item2 * 128 / 255 * strength / 255), -2, 2));
        }
    }

    /// <summary>Drawn, out of sight for one period, drawn again, and then out of sight for two.</summary>
    [Theory]
    [InlineData(true, false, 2)]
    [InlineData(false, false, 1)]
    [InlineData(false, true, 2)]
    public void What_was_out_of_sight_for_long_is_forgotten_and_what_passes_sooner(bool isPassing, bool forgetsAll, int painted)
    {
        using var images = new ImageStore();
        using var surface = SKSurface.Create(new SKImageInfo(60, 60));
        var word = new Word(isPassing);
        Draw();
        Forget();
        Draw();
        Assert.Equal(1, word.Painted);
        // The first call follows a draw, so the word still counts as seen; the second finds a
        // whole period without one. Only then may the word be dropped, and the next draw has to
        // paint it anew.
        Forget();
        Forget();
        Draw();
        Assert.Equal(painted, word.Painted);

        void Draw() => images.Draw(surface.Canvas, word, 0, 0, new(40, 40), SKColors.White);

        void Forget()
        {
            if (forgetsAll) images.ForgetUnseen();
            else images.DropPassed();
        }
    }
}
