/*
 * Shows one banner as a pressable plate with its icon, name, remaining time and marks. The
 * constructor fixes the size and arrangement for the centre or the side, and SetData fills the
 * plate for a banner and can be called again for another. A click reports the ItemIndex given
 * there, so the owner decides what is chosen.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>One of the banners side by side. A guest's banner says how long it stays.</summary>
public sealed class SummonShopBannerItem : Pressable
{
    private readonly Plate _plate;
    private readonly Label _titleText;
    private readonly RemainTimeText _remainTime;
    private readonly Image _bannerImage;
    private readonly ImageLoader _loader;
    private readonly GuideHint _hint = new();

    public SummonShopBannerItem(bool isCentre) : base("Banner")
    {
        Width = isCentre ? 352f : 226f;
        // The chosen one has its icon beside the name.
        var side = isCentre ? 78f : 48f;
        _bannerImage = new Image { Height = side, Width = side, Anchor = Anchor.Center };
        _titleText = new Label { Size = isCentre ? 34f : 26f, Align = TextAlign.Center, Fit = TextFit.Shrink, Color = isCentre ? "#5A2A08" : "white" };
        _loader = new ImageLoader(_bannerImage);
        var remainTimeText = RemainTimeText.On(out _remainTime);
        remainTimeText.Color = isCentre ? "#5A2A08" : "butter";
        _plate = new Plate(isCentre ? "plate.honey" : "plate.raised")
        {
            TakesInput = false, Padding = new Edges(10f, 8f),
            Children =
            [
                isCentre
                    ? new Row { Gap = 8f, ChildAnchor = Anchor.Middle, Children = [_bannerImage, new Column { Grow = 1f, Gather = 0.5f, Children = [_titleText, remainTimeText] }] }
                    : new Column { Gather = 0.5f, Children = [_bannerImage, _titleText, remainTimeText] },
            ],
        };
        Add(_plate);
        // Added after the plate, so that the hint is drawn over it.
        Add(_hint);
    }

    public Action<int>? OnClickDelegate { get; set; }

    public GachaData? Data { get; private set; }

    public int ItemIndex { get; private set; }

    /// <param name="isMarked">The guide leads there.</param>
    public void SetData(GachaData gachaData, int itemIndex, bool isMarked)
    {
        _hint.SetActive(isMarked);
        (Data, ItemIndex) = (gachaData, itemIndex);
        // Data and ItemIndex are already set here, so without a table row a click still reports
        // the new index, while picture, name and time stay as they were.
        if (gachaData.GachaTableData is not { } row) return;
        _loader.Load(row.GachaBanner);
        _titleText.Text = Texts.Find(row.GachaName);
        _remainTime.CountMinutes("UI_Gacha_TimeLimit_1", row.IsLimitedGacha ? row.GachaEndDay : null);
        UpdateRedDot();
    }

    /// <summary>
    /// Lit while a bonus lies above the last claimed count and within Exp: with 10 claimed and Exp
    /// 30, a bonus at 20 lights it and one at 40 doesn't. Call it again when either changes.
    /// </summary>
    public void UpdateRedDot() => HasDot = Data?.HasBonusReward() == true;

    protected override void OnClicked()
    {
        if (Data is not null) OnClickDelegate?.Invoke(ItemIndex);
    }
}
