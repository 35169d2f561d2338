using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>One of the banners side by side. A guest's banner says how long it stays.</summary>
public sealed class SummonShopBannerItem : Pressable
{
    private readonly Plate _plate;
    private readonly Label _titleText = new() { Size = 28f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly RemainTimeText _remainTime;
    private readonly Image _bannerImage = new() { Height = 84f, Width = 84f, Anchor = Anchor.Center };
    private readonly ImageLoader _loader;

    public SummonShopBannerItem(bool isCentre) : base("Banner")
    {
        _loader = new ImageLoader(_bannerImage);
        var remainTimeText = RemainTimeText.On(out _remainTime);
        remainTimeText.Color = isCentre ? "#5A2A08" : "butter";
        _plate = new Plate(isCentre ? "plate.honey" : "plate.raised")
        {
            TakesInput = false, Padding = new Edges(10f, 12f),
            Children = [new Column { Gather = 0.5f, Gap = 4f, Children = [_bannerImage, _titleText, remainTimeText] }],
        };
        Add(_plate);
    }

    public Action<int>? OnClickDelegate { get; set; }

    public GachaData? Data { get; private set; }

    public int ItemIndex { get; private set; }

    public void SetData(GachaData gachaData, int itemIndex)
    {
        (Data, ItemIndex) = (gachaData, itemIndex);
        if (gachaData.GachaTableData is not { } row) return;
        _loader.Load(row.GachaBanner);
        _titleText.Text = Texts.Find(row.GachaName);
        _remainTime.CountMinutes("UI_Gacha_TimeLimit_1", row.IsLimitedGacha ? row.GachaEndDay : null);
        UpdateRedDot();
    }

    public void UpdateRedDot() => HasDot = Data?.HasBonusReward() == true;

    protected override void OnClicked()
    {
        if (Data is not null) OnClickDelegate?.Invoke(ItemIndex);
    }
}
