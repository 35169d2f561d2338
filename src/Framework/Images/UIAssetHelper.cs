namespace Honeymoor.Framework;

public static class UIAssetHelper
{
    /// <summary>Puts the picture of an asset path on an image; without one the image stays as it is.</summary>
    public static void LoadImageFromPath(Image? image, string? path)
    {
        if (image is not null && !string.IsNullOrEmpty(path) && Core.LoadAsset<ISprite>(path) is { } sprite) image.Sprite = sprite;
    }
}
