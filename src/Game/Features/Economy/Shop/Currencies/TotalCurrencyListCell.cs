/*
 * Fills one row of the currency list from a goods table row. SetData keeps the row and calls
 * Refresh, which writes icon, name, stripe and amount; later calls of Refresh read the player's
 * holdings again for the same row. The controls sit in a CurrencyRow that passes a click on to
 * OnClickToolTip, which raises the tooltip event for the kept row.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Shared.Extensions;

namespace Honeymoor.Game.Features.Economy.Shop.Currencies;

/// <summary>One kind of goods: what it is called and how much of it the player has.</summary>
public sealed class TotalCurrencyListCell : ListCell, IDataCell<TableGoods?>
{
    public const float Height = 84f;

    private const long MostPlainRubies = 1_000_000;
    private const int ShownDigits = 3;

    private readonly Image _goodsIcon = new() { Width = 58f, Height = 58f };
    private readonly Plate _background = new("well.row") { Corner = 18f };
    private readonly Label _nameText = new() { Grow = 1f, Fit = TextFit.Shrink };
    private readonly Label _amountText = new() { Align = TextAlign.Right };

    public TotalCurrencyListCell()
    {
        new CurrencyRow(OnClickToolTip)
        {
            Ground = TextGround.Paper,
            Children =
            [
                _background,
                new Row { Gap = 16f, Padding = new Edges(16f, 0f, 20f, 0f), ChildAnchor = Anchor.Middle, Children = [_goodsIcon, _nameText, _amountText] },
            ],
        }.AddComponent(this);
    }

    public TableGoods? TableData { get; private set; }

    public string Amount => _amountText.Text;

    public void SetData(TableGoods? row)
    {
        // A null row leaves the cell with what it showed before.
        if (row is null) return;
        TableData = row;
        Refresh();
    }

    public override void Refresh()
    {
        if (TableData is not { } row) return;
        UIAssetHelper.LoadImageFromPath(_goodsIcon, row.IconResource);
        // The stripe follows ListOrder and not the place on screen, so neighbours with the orders
        // 2 and 4 both go without a ground.
        _background.Opacity = row.ListOrder % 2 == 0 ? 0f : 1f;
        _nameText.Text = Texts.Find(row.GoodsName);
        _amountText.Text = AmountOf((eDefineGoods)row.ID);
    }

    private static string AmountOf(eDefineGoods goods)
    {
        var held = DataManager.Instance.BrevansData;
        if (goods != eDefineGoods.Ruby) return held.GetGoodsString(goods);
        // The ruby count includes the charged ones: 1500 held with 300 charged shows 1200.
        var free = held.GetGoods(eDefineGoods.Ruby) - held.GetGoods(eDefineGoods.ChargedRuby);
        // Exactly 1,000,000 is still written in full; 1,000,001 is the first amount to be
        // shortened.
        return free > MostPlainRubies ? free.ToPrettyString(ShownDigits) : free.ToString(CultureInfo.InvariantCulture);
    }

    private void OnClickToolTip()
    {
        if (TableData is { } row) GameEvents.RewardToolTip.Raise((int)eDefineMetaType.Goods, row.ID, row.GoodsDesc);
    }

    private sealed class CurrencyRow(Action clicked) : Control("Currency"), IClickTarget
    {
        void IClickTarget.OnClick(Pointer pointer) => clicked();
    }
}
