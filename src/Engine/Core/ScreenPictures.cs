namespace Honeymoor.Engine;

/// <summary>Files with what the player sees.</summary>
public static class ScreenPictures
{
    /// <summary>Draws the screen as it stands, also where the window belongs to a graphics card, and stores that picture.</summary>
    public static void SavePicture(this Runtime runtime, string path)
    {
        var screen = runtime.Screen;
        using var surface = SKSurface.Create(new SKImageInfo(screen.PixelWidth, screen.PixelHeight, SKColorType.Bgra8888, SKAlphaType.Premul));
        runtime.Draw(surface.Canvas);
        using var image = surface.Snapshot();
        Save(image, path);
    }

    internal static void Save(SKImage image, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        // Hosts side by side may save the same picture.
        var draft = $"{path}.{Guid.NewGuid():N}";
        using (var file = File.Create(draft)) data.SaveTo(file);
        File.Move(draft, path, overwrite: true);
    }
}
