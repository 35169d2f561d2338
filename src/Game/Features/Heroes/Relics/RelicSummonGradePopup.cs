/*
 * Shows the old and the new level as two tier labels, with a sentence that names the new tier.
 * SetData stores both levels and draws them, and SetText draws them again from the same fields, so
 * new texts need no second SetData. Enabling the popup starts the routine that closes it.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>The summon has reached a new level, and with it a deeper layer of the ground.</summary>
public sealed class RelicSummonGradePopup : BasePopup
{
    private readonly TierLabel _from = new() { Width = 300f };
    private readonly TierLabel _to = new() { Width = 300f };
    private readonly Label _descriptionText = new() { Kind = TextKind.Body, Size = 32f, Align = TextAlign.Center, Fit = TextFit.Wrap };
    /// <summary>
    /// Both levels stay 0 until SetData runs, and ShowLevels draws whatever they hold.
    /// </summary>
    private int _fromLevel;
    private int _toLevel;

    public RelicSummonGradePopup()
    {
        nameTID = "UI_Relic_Deeper";
    }

    public void SetData(int fromLevel, int toLevel)
    {
        (_fromLevel, _toLevel) = (fromLevel, toLevel);
        ShowLevels();
    }

    public override void SetText()
    {
        base.SetText();
        ShowLevels();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(this.CloseLater());
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content =
        [
            new FigureView("lumo") { FigureScale = 1.5f, Clip = "Win", Anchor = Anchor.TopCenter },
            new Row { Gap = 26f, Gather = 0.5f, ChildAnchor = Anchor.Center, Children = [_from, new Image("next") { Width = 48f }, _to] }, _descriptionText,
        ],
    });

    private void ShowLevels()
    {
        _from.ShowTier(_fromLevel);
        _to.ShowTier(_toLevel);
        // The level is cast to a tier without an offset, so level 3 names the tier whose value is
        // 3.
        _descriptionText.Text = Texts.Format("UI_RelicSummonGradePopup_Text_1", TableManager.Instance.TextTableData.GetTierText((eDefineTier)_toLevel));
    }
}
