/*
 * Asks whether to learn a step together with the missing ones below it. SetData stores the TID,
 * from which ReloadData derives the gains and the price, and confirming sends that TID alone.
 */
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>Asks before a step is learnt together with those below it: what all of them give and cost.</summary>
public sealed class TraitMasteryBundleUnlockPopup : RequestPopup
{
    private readonly GainList _gains = new();
    private readonly CostText _requireCostText = new(eDefineGoods.TraitMasteryToken);

    public TraitMasteryBundleUnlockPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Trait_Bundle", "UI_Trait_BundleDesc", "UI_Trait_Learn");
    }

    public long TID { get; private set; }

    public void SetData(long tID)
    {
        TID = tID;
        ReloadData();
    }

    public override void ReloadData()
    {
        // SetText can lead here before SetData, while TID is still 0. Without a row the list is
        // empty and the cost 0.
        var step = TableManager.Instance.Get<TableTraitMastery>(TID);
        _gains.Show(step is null ? [] : TraitSteps.SumUp(TraitSteps.Missing(step)));
        _requireCostText.SetCost(step?.PriceGoodsType ?? eDefineGoods.None, step is null ? 0 : TraitSteps.Price(step));
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void OnClickConfirm()
    {
        // Copied, so that the request names the step that was confirmed even if TID changes before
        // the lambda runs.
        var step = TID;
        CloseWith(client => client.ReqUnLimitTraitMastery(step));
    }

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [Description(), _gains, _requireCostText.AsControl()], Buttons = [CancelButton(), ConfirmButton()] });
}
