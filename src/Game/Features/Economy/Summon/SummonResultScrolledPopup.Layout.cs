/*
 * Builds the controls of the scrolled summon result and ties their taps to the class's other
 * methods. The field initialisers run ahead of the constructor, which already hands out _goods as
 * the place for toasts. CreateLayout then fills the rows and stacks them into one page; SetData
 * later picks which row of purchase buttons is seen.
 */
namespace Honeymoor.Game.Features.Economy.Summon;

public sealed partial class SummonResultScrolledPopup
{
    private readonly SummonPurchaseButton[] _purchaseButtonList = [new(eDefineSummonType.SummonCount_10), new(eDefineSummonType.SummonCount_30)];
    private readonly SummonPurchaseButton _largePurchaseButton = new(eDefineSummonType.SummonCount_300);
    private readonly Row _purchaseButtons = new() { Gap = 20f, Even = true };
    private readonly Row _largePurchaseButtons = new() { Gap = 20f, Even = true };
    private readonly Row _goods = new() { Gap = 14f, Even = true };
    private readonly Toggle _autoSummonButton = new();
    private readonly Row _autoSummonProgressState = new() { Gap = 20f, Even = true, Height = 84f };

    /// <summary>Keeps taps from the buttons while the next summon may be on its way.</summary>
    private readonly Control _blockMaskObj = new("Mask") { BlocksPointer = true };

    /// <summary>
    /// The mask is the last child of the control that also holds the toggle and the purchase
    /// buttons, so it lies over them. The stop button sits outside that control, so a run can be
    /// stopped while the mask is up.
    /// </summary>
    protected override Control CreateLayout()
    {
        foreach (var button in _purchaseButtonList) _purchaseButtons.Add(button);
        _largePurchaseButtons.Add(_largePurchaseButton);
        // The event's value is dropped: OnToggleAutoSummon flips _tryAutoSummon and writes that
        // back to the toggle.
        _autoSummonButton.Changed += _ => OnToggleAutoSummon();
        _autoSummonProgressState.Add(Text("UI_SummonResult_AutoRuns"));
        _autoSummonProgressState.Add(Button("UI_SummonResult_Stop", OnClickCancelAutoSummon, ButtonKind.Danger));
        Scroller.Grow = 1f;
        foreach (var goods in _again.RequireGoodsList) _goods.Add(goods.AsControl());
        return Wire(new Page
        {
            Surface = "page.summon",
            Content =
            [
                Scroller,
                _goods,
                _autoSummonProgressState,
                new Control
                {
                    Children =
                    [
                        new Column
                        {
                            Gap = 20f,
                            Children =
                            [
                                new Row { Gap = 14f, Gather = 0.5f, ChildAnchor = Anchor.Middle, Children = [Text("UI_SummonResult_Auto"), _autoSummonButton] },
                                _purchaseButtons,
                                _largePurchaseButtons,
                            ],
                        },
                        _blockMaskObj,
                    ],
                },
            ],
        });
    }
}
