/*
 * Shows and hides a sheet with the player's currencies over a dimmed ground. CreateLayout puts the
 * dim and the sheet into one container, and OnTotalCurrencyEnabled switches that container, so its
 * active state is also the answer of IsUnfolded. Folding by the dim, at the start and by the
 * surrounding popup goes through Fold and thus the same switch. The button in the heading only
 * dispatches an event and leaves the sheet as it is.
 */
namespace Honeymoor.Game.Features.Economy.Shop.Currencies;

/// <summary>Unfolds a list of everything that the player can pay with. It folds when the popup that holds it closes.</summary>
public sealed class TotalCurrencyPanel : BasePanel
{
    private readonly Control _scrollerContainer = new("Unfolded");
    private readonly TotalCurrencyScroller _scroller = new();
    private BasePopup? _parentPopup;

    public bool IsUnfolded => _scrollerContainer.ActiveSelf;

    public void OnTotalCurrencyEnabled(bool on)
    {
        _scrollerContainer.SetActive(on);
        // Rows are loaded again at each unfolding, once the container is active; folding doesn't
        // touch them.
        if (on) _scroller.ReloadData();
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Grow = 1f;
        var dim = new Dim();
        dim.Clicked += Fold;
        _scrollerContainer.Add(dim);
        _scrollerContainer.Add(new SafeArea
        {
            Children =
            [
                new Plate("sheet")
                {
                    Anchor = Anchor.TopRight, Margin = new Edges(24f, 124f, 24f, 24f), Width = 700f, Height = 1200f, Padding = new Edges(34f, 30f, 34f, 34f),
                    Children =
                    [
                        new Column
                        {
                            Gap = 16f,
                            Children =
                            [
                                new Row
                                {
                                    Height = 78f, ChildAnchor = Anchor.Middle,
                                    Children =
                                    [
                                        Grow(Text("UI_Currency_Title", TextKind.Head)),
                                        new RoundButton("ruby")
                                        {
                                            Width = 76f, OnClick = static () => EventManager.Instance.DispatchEvent(EventType.ShowTotalRubyInformation),
                                        },
                                    ],
                                },
                                list,
                            ],
                        },
                    ],
                },
            ],
        });
        return _scrollerContainer;

        static Label Grow(Label label)
        {
            label.Grow = 1f;
            return label;
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Hides the sheet until something asks for it.
        Fold();
        // The popup is looked up among the parents. Without one the field stays null and the
        // subscription below is skipped.
        _parentPopup = Object.GetComponentInParent<BasePopup>();
        _parentPopup?.OnClosed += Fold;
    }

    protected override void OnDestroyed()
    {
        // Takes back the subscription from OnStart, or the popup would go on calling a destroyed
        // panel.
        _parentPopup?.OnClosed -= Fold;
        base.OnDestroyed();
    }

    private void Fold() => OnTotalCurrencyEnabled(false);
}
