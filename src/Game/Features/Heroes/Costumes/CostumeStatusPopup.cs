/*
 * Adds up the gains of the costumes in the player's data and shows them as a list, or a line of
 * text if there are none. Opening the popup and a change of texts both lead to ReloadData, which
 * works out the sum anew.
 */
using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Heroes.Costumes;

/// <summary>What all costumes of the player give together, whoever wears them.</summary>
public sealed class CostumeStatusPopup : BasePopup
{
    private readonly GainList _statusList = new();
    private readonly Control _emptyView;

    public CostumeStatusPopup()
    {
        (nameTID, descTID) = ("UI_Costume_Gains", "UI_Costume_GainsDesc");
        _emptyView = Localized("UI_Costume_NoGains", new Label { Kind = TextKind.Body, Align = Engine.Drawing.Lettering.TextAlign.Center });
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        // OfType also drops costumes whose CostumeTable is null, so SumUp gets real rows only.
        var gains = CostumeFacts.SumUp(DataManager.Instance.GetCostumeList().Select(static costume => costume.CostumeTable).OfType<TableCharacterCostume>());
        _statusList.Show(gains);
        _emptyView.SetActive(gains.Count == 0);
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description(), _statusList, _emptyView], Buttons = [ConfirmButton()] });
}
