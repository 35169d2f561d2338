/*
 * Shows a banner's chances at one level and lets the player step through the levels. Both arrows
 * end in MoveLevel, which asks the level table for the neighbouring row and goes through SetData,
 * so the heading and the list change together. SetData has to come first: until there is a banner,
 * ReloadData does nothing.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>The chances of a banner, tier by tier, at the player's summon level and at every other one.</summary>
public sealed class SummonProbabilityPopup : BasePopup
{
    private readonly Label _levelText = new() { Size = 36f, Align = TextAlign.Center, Grow = 1f };
    private readonly SummonProbabilityScroller _scroller = new();
    private GachaData? _data;

    public SummonProbabilityPopup()
    {
        nameTID = "UI_Summon_Chances";
    }

    public int Level { get; private set; }

    public void SetData(GachaData? gachaData, int level)
    {
        (_data, Level) = (gachaData, level);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (_data is null) return;
        ShowLevel();
        _scroller.SetData(_data, Level);
    }

    public override void SetText()
    {
        base.SetText();
        // The heading is formatted with a number, so it is built again here along with the other
        // texts.
        ShowLevel();
    }

    public void OnClickIncreaseLevel() => MoveLevel(1, "UI_Gacha_Level_Info_6");

    public void OnClickDecreaseLevel() => MoveLevel(-1, "UI_Gacha_Level_Info_5");

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Grow = 1f;
        return Wire(new Dialog
        {
            SheetHeight = 1500f,
            Content =
            [
                new Row
                {
                    Gap = 16f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        new RoundButton("next") { IsMirrored = true, OnClick = OnClickDecreaseLevel },
                        _levelText,
                        new RoundButton("next") { OnClick = OnClickIncreaseLevel },
                    ],
                },
                list,
            ],
        });
    }

    private void MoveLevel(int by, string endTID)
    {
        // The table sets the limits, not this class: when it has no row for the next level, Level
        // stays as it is and a toast with the given text appears.
        if (TableManager.Instance.Group<GachaLevelDataGroup>()?.GetLevelData(_data?.GachaType ?? eDefineGachaType.None, Level + by) is { } row)
            SetData(_data, row.GachaLevel);
        else ToastMessage.Show(endTID);
    }

    private void ShowLevel() => _levelText.Text = Texts.Format("UI_Gacha_Level_Bonus_2", Level);
}
