/*
 * Shows one ware of the labyrinth's trader and asks the server to sell it. SetData keeps the row
 * and paints the cell, while IsSold looks into the player's purchase list each time it is read. A
 * purchase changes nothing in the cell itself, so SetData has to run again before the ware looks
 * sold.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;

namespace Honeymoor.Game.Modes.Dungeon.Labyrinth;

/// <summary>One ware, how much of it there is, and its price. It is sold once.</summary>
public sealed class LabyrinthTradeCell : Control
{
    private readonly RewardCell _rewardCell = new() { FrameSize = 180f, Anchor = Anchor.TopCenter };
    private readonly Button _buyButton = new(kind: ButtonKind.Plain) { Name = "Buy", Height = 96f };
    private readonly Label _soldText = new() { Size = 36f, Align = TextAlign.Center, Fit = TextFit.Shrink, Color = "white", Outline = 3f };
    private readonly Plate _soldOut;
    /// <summary>
    /// Null until the first SetData; until then IsSold is false and a press does nothing.
    /// </summary>
    private TableLabyrinthTraderItem? _row;

    public LabyrinthTradeCell() : base("Ware")
    {
        // Made in the constructor because it holds _soldText, and a field initializer can't refer
        // to another instance field.
        _soldOut = new Plate("plate.warning")
        {
            Width = 170f, Height = 66f, Corner = 18f, Anchor = Anchor.TopCenter, Offset = new(0f, 62f), LocalTurn = -10f, TakesInput = false,
            Padding = new Edges(10f, 2f), Children = [_soldText],
        };
        _buyButton.Clicked += OnClickBuy;
        Add(new Plate("well.row")
        {
            Padding = new Edges(20f, 24f, 20f, 20f),
            Children = [new Column { Gap = 18f, Children = [new Control { Children = [_rewardCell, _soldOut] }, _buyButton] }],
        });
    }

    private static DataManager Player => DataManager.Instance;

    private bool IsSold => _row is not null && Player.LabyrinthTradePurchaseList.Contains(_row.ID);

    /// <param name="heroID">Who is for hire, if it is a hero.</param>
    public void SetData(TableLabyrinthTraderItem row, long heroID)
    {
        _row = row;
        // For a hero the ID comes from the caller and the row's TraderItemID is passed over; other
        // wares use the row's own ID, and heroID is ignored.
        _rewardCell.SetData(row.TraderItemType, row.TraderItemType == eDefineMetaType.LabyrinthHero ? heroID : row.TraderItemID, row.TraderItemValue);
        (_buyButton.Icon, _buyButton.Text) = (IconGoods.IconOf(row.LabyrinthPriceType), row.PriceValue.ToString("N0", Texts.Culture));
        _rewardCell.IsGrey = IsSold;
        _soldText.Text = Texts.Find("UI_Maze_Sold");
        _soldOut.SetActive(IsSold);
        _buyButton.IsEnabled = !IsSold;
    }

    public void OnClickBuy()
    {
        // Asked again at the press, because the list may have grown since SetData enabled the
        // button.
        if (_row is not { } row || IsSold) return;
        var client = NetworkManager.Instance.Client;
        // Having exactly the price is enough: with a price of 300, 300 sends the request and 299
        // only shows the message. Nothing is deducted here, and a hired hero joins the party in
        // LabyrinthScene when Labyrinth_BuyItem arrives.
        if (Player.BrevansData.GetGoods(row.LabyrinthPriceType) < row.PriceValue) ToastMessage.Show("UI_Common_Warning_Message_2");
        else client.ReqLabyrinthBuy(row.ID);
    }
}
