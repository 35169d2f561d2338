/*
 * Shows a costume on its hero with its gains and its price, and sends the purchase once the player
 * confirms. SetData stores the costume and ReloadData draws it, also after a change of text.
 * OnClickConfirm looks up product and price anew instead of relying on what was drawn.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Costumes;

/// <summary>Asks before a costume is bought.</summary>
public sealed class CostumePurchasePopup : RequestPopup
{
    private readonly FigureView _figure = new() { FigureScale = 1.7f, Height = 350f, Anchor = Anchor.BottomCenter };
    private readonly Label _costumeNameText = new() { Kind = TextKind.Head, Align = TextAlign.Center };
    private readonly GainList _gains = new();
    private readonly CostText _costText = new(eDefineGoods.CostumeTicket);
    private TableCharacterCostume? _costume;

    public CostumePurchasePopup()
    {
        (nameTID, confirmTID) = ("UI_Costume_BuyTitle", "UI_Costume_Buy");
    }

    public void SetData(TableCharacterCostume costume)
    {
        _costume = costume;
        ReloadData();
    }

    public override void ReloadData()
    {
        // SetText can run before SetData; without a costume there is nothing to draw.
        if (_costume is not { } row) return;
        (_figure.Id, _) = GameAssets.FigureIn(TableManager.Instance.Get<TableCharacter>(row.CharacterID)?.Template ?? "");
        _figure.Skin = row.Skin;
        _costumeNameText.Text = Texts.Find(row.NameTID);
        _gains.Show([.. CostumeFacts.Gains(row).Select(static gain => (gain.Name, gain.Value))]);
        var (goods, price) = CostumeFacts.PriceOf(row);
        _costText.SetCost(goods, price);
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void OnClickConfirm()
    {
        // Without a costume the lookup goes by ID 0. If no product is found, the tap has no effect
        // and the popup stays open.
        if (TableManager.Instance.Get<TableShopProduct>(_costume?.ShopProductID ?? 0) is not { } product) return;
        var (goods, price) = CostumeFacts.PriceOf(_costume!);
        // PriceOf gives None for a product that isn't paid in goods, so that case ends in the same
        // message as too small a purse. Exactly the price is enough: 50 of 50 passes.
        if (goods == eDefineGoods.None || DataManager.Instance.BrevansData.GetGoods(goods) < price)
        {
            ToastMessage.Show("UI_Shop_Warning_1");
            return;
        }
        // Goods and amount come from the product's own row, the same one PriceOf reads; the last
        // argument asks for a single piece.
        CloseWith(client => client.ReqBuyInShop(product.ShopID, product.ID, eDefineMetaType.Goods, product.PurchaseMetaID, product.PurchaseValue, 1));
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content = [_figure, _costumeNameText, _gains, _costText.AsControl()], Buttons = [CancelButton(), ConfirmButton()],
    });
}
