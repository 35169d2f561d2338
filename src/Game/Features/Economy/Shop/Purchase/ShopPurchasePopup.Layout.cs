/*
 * Builds the dialog in which the player picks an amount and buys: the product's text, its rewards,
 * the limit, the row of amount buttons and the extra currency, with the purchase button below.
 * CreateLayout ties the clicks to their handlers and nests the controls. What they show comes
 * later from SetData, SetText and RefreshAmount, which write to these same fields.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Shop.Purchase;

public sealed partial class ShopPurchasePopup
{
    private const int MostInMiddle = 6;

    private readonly Label _productInfoText = new() { Kind = TextKind.Body, Size = 32f, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly RewardScroller _scroller = new() { CenterArrange = true, LeftArrangeCount = MostInMiddle };
    private readonly IconGoods _additionalGoods = new();
    private readonly Label _limitBuyText = new() { Kind = TextKind.Small, Align = TextAlign.Center, Size = 28f };
    /// <summary>
    /// Holds the whole row of amount controls, so that SetData can hide them together for a product
    /// that is not sold in numbers.
    /// </summary>
    private readonly Control _amountObj = new("Amount");
    private readonly Label _amountText = new() { Size = 46f, Align = TextAlign.Center, Grow = 1f };
    private readonly Button _minButton = new(kind: ButtonKind.Plain) { Width = 150f, Height = 80f };
    private readonly Button _maxButton = new(kind: ButtonKind.Plain) { Width = 150f, Height = 80f };
    /// <summary>
    /// Both round buttons use the same picture; this one is mirrored to point the other way.
    /// </summary>
    private readonly RoundButton _decreaseButton = new("next", ButtonKind.Info) { Width = 80f, IsMirrored = true };
    private readonly RoundButton _increaseButton = new("next", ButtonKind.Info) { Width = 80f };
    private readonly Button _purchaseButton = new(kind: ButtonKind.Primary) { Name = "Purchase", Height = 112f };

    protected override Control CreateLayout()
    {
        // The handlers are added, not replaced, so a second run on the same buttons would make one
        // press count twice.
        _minButton.Clicked += OnClickMinAmount;
        _maxButton.Clicked += OnClickMaxAmount;
        _decreaseButton.Clicked += OnClickDecreaseAmount;
        _increaseButton.Clicked += OnClickIncreaseAmount;
        _purchaseButton.Clicked += OnClickPurchase;
        _amountObj.Add(new Row
        {
            Gap = 16f, Height = 84f, ChildAnchor = Anchor.Middle,
            Children =
            [
                Localized("UI_Common_MIN_1", _minButton),
                _decreaseButton,
                _amountText,
                _increaseButton,
                Localized("UI_Common_MAX_1", _maxButton),
            ],
        });
        var goods = _additionalGoods.AsControl();
        goods.Anchor = Anchor.Center;
        return Wire(new Dialog
        {
            Content = [_productInfoText, _scroller.AsControl(), _limitBuyText, _amountObj, goods],
            Buttons = [_purchaseButton],
        });
    }
}
