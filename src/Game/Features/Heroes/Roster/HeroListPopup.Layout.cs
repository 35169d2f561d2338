/*
 * Holds the controls of the hero list and builds its page from them: the filter over the scroller,
 * and the buttons at the foot. The count, the toggle and its label aren't placed here, since they
 * reach the page through the filter's Lead. Upgrade and decompose are both laid out, and
 * RefreshUpgradeButton shows one of them at a time.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Roster;

public sealed partial class HeroListPopup
{
    /// <summary>
    /// Assigned in the constructor because its Lead takes other instance fields, which a field
    /// initializer can't refer to.
    /// </summary>
    private readonly HeroListFilter _listFilter;
    private readonly HeroListScroller _heroListScroller = new();
    private readonly Label _heroCountText = new() { Grow = 1f };
    private readonly Label _showExistOnlyText = new() { Kind = TextKind.Body, Size = 28f };
    private readonly Toggle _showExistOnlyToggle = new();
    private readonly Button _allUpgradeButton = new(kind: ButtonKind.Primary) { Icon = "upgrade" };
    private readonly GuideHint _allUpgradeHint = new();
    private readonly Button _allDecomposeButton = new(kind: ButtonKind.Special) { Icon = "dice" };

    protected override Control CreateLayout()
    {
        _allUpgradeButton.Clicked += OnClickAllUpgrade;
        _allUpgradeButton.Add(_allUpgradeHint);
        _allDecomposeButton.Clicked += OnClickAllDecompose;
        Localized("UI_HeroList_Owned", _showExistOnlyText);
        // Opens the formation by an event, so this popup needs no reference to that screen.
        var formation = Button("UI_Hud_Formation", static () => EventManager.Instance.DispatchEvent(EventType.OpenFormationPopup), icon: "formation");
        formation.Add(new ContentConditionBlock(ContentIDs.Formation) { Corner = 30f, LockAnchor = Anchor.MiddleLeft }.AsControl());
        var list = _heroListScroller.AsControl();
        list.Grow = 1f;
        return Wire(new Page
        {
            Counters = [new IconGoods(eDefineGoods.HeroExp).AsControl()],
            Content = [_listFilter.AsControl(), list],
            Foot =
            [
                formation,
                Localized("UI_HeroList_UpgradeAll", _allUpgradeButton), Localized("UI_HeroList_Decompose", _allDecomposeButton),
            ],
        });
    }
}
