/*
 * Shows the goods that a sale of relic copies brought, as one reward cell and an amount.
 * SetInformation opens the popup and fills it, and enabling it starts the routine that closes it
 * later.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>What the copies of a relic at its top were sold for.</summary>
public sealed class RelicDecompositionPopup : BasePopup
{
    private readonly RewardCell _reward = new() { FrameSize = 190f, Anchor = Anchor.TopCenter };
    private readonly Label _rewardText = new() { Size = 54f, Align = TextAlign.Center };

    public RelicDecompositionPopup()
    {
        nameTID = "UI_Relic_Sold";
    }

    public void SetInformation((long TID, long Stack) sale)
    {
        // Without a normal relic and its reinforce row there is no price to show, so the popup
        // stays shut.
        if (DataManager.Instance.GetRelicData(eDefineRelicType.Relic, sale.TID) is not NormalRelicData { ReinforceTable: { } row }) return;
        OpenPopup();
        _reward.SetDataWithoutCount(eDefineMetaType.Goods, row.SellPriceType);
        // 12 copies at 1500 each give 18000, grouped as the culture has it.
        _rewardText.Text = (sale.Stack * row.SellPriceValue).ToString("#,###", Texts.Culture);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(this.CloseLater());
    }

    protected override Control CreateLayout() => Wire(new Dialog { SheetWidth = 720f, Content = [_reward, _rewardText] });
}
