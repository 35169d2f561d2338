namespace Honeymoor.Game.Features.Heroes.Details;

/// <summary>A hero as large as the screen allows. A tap closes it.</summary>
public sealed class HeroIllustPopup : BasePopup
{
    // The gear of some stands out far beyond the body.
    private readonly Image _portraitImage = new() { Grow = 1f, Margin = new Edges(170f, 60f), TakesInput = false };

    public HeroIllustPopup()
    {
        IsFullScreen = true;
    }

    public void SetData(long tID)
    {
        if (TableManager.Instance.Get<TableCharacter>(tID) is not { } row) return;
        nameTID = row.NameTID;
        SetText();
        UIAssetHelper.LoadImageFromPath(_portraitImage, row.GetFullImage());
    }

    protected override Control CreateLayout()
    {
        var page = new Page { Surface = "page.honey", Content = [_portraitImage] };
        page.Body.Add(new TapArea(OnClickClose) { Floats = true });
        return Wire(page);
    }
}
