/*
 * Asks for confirmation before all traits are reset and shows what that costs. OpenPopup calls
 * ReloadData, so the price is read from the constants table at each opening, and OnClickConfirm
 * passes the reset request on through CloseWith.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>Asks before all traits are forgotten; what they cost comes back.</summary>
public sealed class TraitMasteryResetPopup : RequestPopup
{
    private readonly CostText _priceText = new();

    public TraitMasteryResetPopup()
    {
        (nameTID, descTID) = ("UI_Trait_Reset", "UI_Trait_ResetDesc");
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        // Without a constants table the price text keeps what it had, and the dialog still opens.
        if (TableManager.Instance.TableConstant is { } constants)
            _priceText.SetCost(constants.TraitMasteryResetGoodsType, constants.TraitMasteryResetGoodsValue);
    }

    public override void OnClickConfirm() => CloseWith(static client => client.ReqResetTraitMastery());

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [Description(), _priceText.AsControl()], Buttons = [CancelButton(), ConfirmButton()] });
}
