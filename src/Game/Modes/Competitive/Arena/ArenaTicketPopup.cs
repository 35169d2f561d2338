/*
 * Sells match tickets through the season's shop product. The round buttons, the typed text,
 * opening and reloading change the count through SetCount, which keeps it in range and redraws
 * field, price and colour. Product is looked up anew at each use, and without one neither SetCount
 * nor a purchase does anything. Confirming reads the field once more, checks the player's goods
 * and then today's stock, and only then hands the purchase to the client.
 */
using System.Globalization;
using Network;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>Buys more tickets for matches.</summary>
public sealed class ArenaTicketPopup : BasePopup
{
    private readonly InputField _input = new() { Limit = 3, Width = 220f, Accepts = InputField.TakesDigits };
    private readonly Image _priceIcon = new() { Width = 60f, Height = 60f };
    private readonly Label _priceText = new() { Size = 48f, Color = "value" };
    private int _ticketCount = 1;

    public ArenaTicketPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Arena_Ticket_Title", "UI_Arena_Ticket_Desc", "UI_Arena_Ticket_Buy");
        // An emptied field reads as 1, but SetCount leaves it empty here, so that the player can
        // type a new number.
        _input.Changed += text => SetCount(Read(text), keepsText: true);
        _input.Submitted += _ => OnClickConfirm();
    }

    private static DataManager Player => DataManager.Instance;

    private static TableShopProduct? Product => TableManager.Instance.Get<TableShopProduct>(ArenaHelper.Season?.ProductID ?? 0);

    public override void OpenPopup()
    {
        base.OpenPopup();
        SetCount(1);
    }

    /// <summary>
    /// While the player types, a reload corrects the count but doesn't rewrite text that already
    /// reads as it.
    /// </summary>
    public override void ReloadData() => SetCount(_ticketCount, keepsText: _input.IsFocused);

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Goods and earlier purchases both bound the count, so a change of either calls for a new
        // clamp.
        if (data.Type is EventType.GoodsUpdate or EventType.ShopProductUpdate) ReloadData();
    }

    /// <summary>How many the player can pay.</summary>
    public static long GetMaxTicketCount() => Product is { PurchaseMetaType: eDefineMetaType.Goods, PurchaseValue: > 0 } row
        ? Player.BrevansData.GetGoods((eDefineGoods)row.PurchaseMetaID) / row.PurchaseValue
        : 0;

    public void OnClickPlus() => SetCount(_ticketCount + 1);

    public void OnClickMinus() => SetCount(_ticketCount - 1);

    public override void OnClickConfirm()
    {
        // Enter comes before the field has told of its last letter.
        SetCount(Read(_input.Text));
        if (Product is not { } row) return;
        // SetCount never goes below 1, even for a player who can pay for none; that case is caught
        // here as 0 < 1.
        if (GetMaxTicketCount() < _ticketCount)
        {
            ToastMessage.Show("UI_Common_Warning_Message_2");
            return;
        }
        // Likewise the count is 1 when nothing is left today, so the stock needs its own check.
        if (LeftToday(row) < 1)
        {
            ToastMessage.Show("UI_Arena_Ticket_SoldOut");
            return;
        }
        // The lambda captures this local, not the field, so a later change of _ticketCount can't
        // alter the request.
        var count = _ticketCount;
        NetworkManager.Instance.Client.Owe(() => NetworkManager.Instance.Client.ReqBuyInShop(
            row.ShopID, row.ID, row.PurchaseMetaType, row.PurchaseMetaID, row.PurchaseValue, count));
        base.OnClickConfirm();
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content =
        [
            Description(),
            new Row
            {
                Gap = 24f, Anchor = Anchor.Center, ChildAnchor = Anchor.Middle,
                Children = [new Image("arena-ticket") { Width = 96f, Height = 96f }, new RoundButton("next", ButtonKind.Info) { Width = 80f, IsMirrored = true, OnClick = OnClickMinus }, _input, new RoundButton("next", ButtonKind.Info) { Width = 80f, OnClick = OnClickPlus }],
            },
            new Row { Gap = 12f, Anchor = Anchor.Center, ChildAnchor = Anchor.Middle, Children = [_priceIcon, _priceText] },
        ],
        Buttons = [CancelButton(), ConfirmButton()],
    });

    /// <summary>
    /// Digits only: a sign, a space, an empty text or a number too large for an int gives 1.
    /// </summary>
    private static int Read(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var count) ? count : 1;

    private static int LeftToday(TableShopProduct row) => row.GetLeft(Player.GetShopProductData(row.ID)?.PurchaseCount ?? 0);

    /// <summary>No more than the player can pay, than are sold at once, and than the shop still sells today.</summary>
    private void SetCount(int count, bool keepsText = false)
    {
        if (Product is not { } row) return;
        // With goods for 7, a limit of 5 and 3 left today, most is 3, and a wish for 12 becomes 3.
        var most = Math.Min(Math.Min(GetMaxTicketCount(), TableManager.Instance.Constants.ArenaTicketBuyLimit), LeftToday(row));
        _ticketCount = (int)Math.Clamp(count, 1, Math.Max(1, most));
        // Typed "007" reads as 7 and stays if 7 is allowed; "0" is clamped to 1 and rewritten.
        if (!keepsText || (_input.Text.Length > 0 && Read(_input.Text) != _ticketCount)) _input.Text = _ticketCount.ToString(CultureInfo.InvariantCulture);
        _priceIcon.Icon = IconGoods.IconOf((eDefineGoods)row.PurchaseMetaID);
        // Shows only when the player can't pay for a single ticket, as any higher count is already
        // clamped.
        _priceText.Color = GetMaxTicketCount() < _ticketCount ? "berry" : "value";
        _priceText.Text = ((long)row.PurchaseValue * _ticketCount).ToString("N0", Texts.Culture);
    }
}
