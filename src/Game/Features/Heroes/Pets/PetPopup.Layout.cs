/*
 * Holds the controls of the pet list and arranges them: the walking pet on its stage, the filter,
 * the scrolling list and the buttons at the foot. The filter and the scroller have no initializer
 * here because the constructor makes them, the scroller from the pets it is given; they must exist
 * before CreateLayout runs.
 */
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Pets;

public sealed partial class PetPopup
{
    private readonly HeroStage _stage = new() { PedestalWidth = 400f, Anchor = Anchor.Fill };
    private readonly Label _slotText = new() { Size = 52f, Outline = 5f, OutlineColor = "night", Anchor = Anchor.TopLeft };
    /// <summary>
    /// Takes the taps on the walking pet and is also the place at which OnClickSlot opens the
    /// panel.
    /// </summary>
    private readonly TapArea _slot = new() { Width = 420f, Anchor = Anchor.Middle };
    private readonly HeroListFilter _petFilter;
    private readonly PetScroller _petScroller;
    private readonly PetSelectPanel _selectPanel = new();
    private readonly Label _countText = new() { Grow = 1f };
    private readonly Label _showExistOnlyText = new() { Kind = TextKind.Body, Size = 28f };
    private readonly Toggle _showExistOnlyToggle = new();
    private readonly Button _allUpgradeButton = new(kind: ButtonKind.Primary) { Icon = "upgrade" };
    /// <summary>
    /// Shares its place with the upgrade button; RefreshUpgradeButton shows one of the two.
    /// </summary>
    private readonly Button _allDecomposeButton = new(kind: ButtonKind.Special) { Icon = "treat" };

    protected override Control CreateLayout()
    {
        _stage.Hero.FigureScale = 2f;
        _slot.Clicked += OnClickSlot;
        _allUpgradeButton.Clicked += OnClickAllUpgrade;
        _allDecomposeButton.Clicked += OnClickAllDecompose;
        Localized("UI_Pet_Owned", _showExistOnlyText);
        var panel = _selectPanel.AsControl();
        panel.SetActive(false);
        // The list lies inside a tap area whose action is _selectPanel.Close, so a tap there can
        // dismiss the panel.
        var page = Wire(new Page
        {
            HelpButton = HelpLink.Button(3051),
            Counters = [new IconGoods(eDefineGoods.PetExp).AsControl()],
            Content =
            [
                new Control { Height = 380f, Children = [_stage, _slotText, _slot] },
                _petFilter.AsControl(),
                new TapArea(_selectPanel.Close) { Grow = 1f, Children = [_petScroller.AsControl()] },
            ],
            Foot =
            [
                Button("UI_PetStat_Title", static () => EventManager.Instance.DispatchEvent(EventType.ShowPetStat)),
                Localized("UI_HeroList_UpgradeAll", _allUpgradeButton), Localized("UI_HeroList_Decompose", _allDecomposeButton),
            ],
        });
        // The panel stands beside the page instead of in its Content, so it takes no room from the
        // list.
        return new Control { Children = [page, panel] };
    }
}
