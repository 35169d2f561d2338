using System.Runtime.CompilerServices;
using Honeymoor.Engine.Drawing;

namespace Honeymoor.Engine.Tests.Drawing;

/// <summary>The look as the game ships it, and a place for the pictures that tests make of it.</summary>
internal static class Gallery
{
    public static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "content", "look");
    public static readonly string Fonts = Path.Combine(AppContext.BaseDirectory, "fonts");

    /// <summary>Pictures lie beside the test program, in "pictures".</summary>
    public static string PictureFolder { get; } = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "pictures")).FullName;

    /// <summary>A fresh look for each test class, because tests run side by side.</summary>
    public static Look Look() => new(Folder, Fonts);

    /// <summary>Draws a picture, saves it under the name of the test and returns its pixels.</summary>
    public static SKBitmap Draw(int width, int height, Action<SKCanvas> draw, SKColor? ground = null, [CallerMemberName] string name = "")
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(ground ?? new(0xFF4A367C));
            draw(canvas);
        }
        var pixels = bitmap.Pixels;
        Assert.True(pixels.AsSpan().ContainsAnyExcept(pixels[0]), "Nothing was drawn.");
        using var stream = File.Create(Path.Combine(PictureFolder, name + ".png"));
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 90);
        return bitmap;
    }
}
