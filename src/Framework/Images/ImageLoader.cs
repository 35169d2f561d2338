namespace Honeymoor.Framework;

/// <summary>Shows pictures by their asset path on one image, and loads each only when it is another one.</summary>
public sealed class ImageLoader(Image? image)
{
    private string _path = "";

    /// <summary>Shows the picture of a path. A blank path hides the image, and so does one without a picture.</summary>
    public void Load(string? path)
    {
        if (Begin(path)) Finish(path!, Core.LoadAsset<ISprite>(path!));
    }

    /// <summary>The same without holding up the frame. A picture that comes late shows only if it is still the wanted one.</summary>
    public void LoadAsync(string? path)
    {
        if (Begin(path)) _ = LoadLater(path!);
    }

    public void SetActive(bool active) => image?.SetActive(active);

    /// <summary>Whether there is something new to load.</summary>
    private bool Begin(string? path)
    {
        if (image is null || path == _path) return false;
        if (string.IsNullOrWhiteSpace(path))
        {
            _path = "";
            image.SetActive(false);
            return false;
        }
        _path = path;
        return true;
    }

    private async Task LoadLater(string path)
    {
        ISprite? sprite = null;
        try
        {
            sprite = await Core.LoadAssetAsync<ISprite>(path);
        }
        catch (InvalidDataException)
        {
            // The loading of assets has logged it already; here it is a picture that isn't there.
        }
        Finish(path, sprite);
    }

    private void Finish(string path, ISprite? sprite)
    {
        if (path != _path || !image.Exists()) return;
        // One that failed may be there the next time.
        if (sprite is null) _path = "";
        else image.Sprite = sprite;
        image.SetActive(sprite is not null);
    }
}
