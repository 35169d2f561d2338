namespace Honeymoor.Game.Features.Settings.News;

/// <summary>Holds a note on the board.</summary>
internal static class NoticePin
{
    /// <summary>Its place is that of the needle.</summary>
    public static Image Make() =>
        new() { Sprite = Core.LoadAsset<ISprite>("pictures/news-pin"), Color = "#F0465E", Width = 40f, Height = 36f, Anchor = Anchor.TopCenter, Pivot = new(0.45f, 0.3f), TakesInput = false };
}
