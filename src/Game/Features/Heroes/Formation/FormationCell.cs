/*
 * Shows one hero of the list with rune, leader mark and, when selected, buttons for information
 * and for placing or removing. SetData repaints the whole cell from the popup's formation and the
 * scroller's selection, so it has to run again after either changes. Taps are judged here but
 * carried out by the popup and the scroller, while the controller added to the card handles
 * carrying.
 */
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Features.Heroes.Runes;

namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>
/// A hero of the list below the board. A tap selects, a second one soon after places the hero; held still for a moment
/// the hero can be carried to a place of the board.
/// </summary>
public sealed class FormationCell : Control
{
    private readonly FormationPopup _popup;
    private readonly HeroCard _card = new();
    private readonly Slot _rune = RuneSlot.OnCard();
    private readonly RoundButton _infoButton = new("info") { Width = 80f };
    private readonly RoundButton _placeButton = new("plus") { Width = 80f };
    private readonly Image _leaderMark = new("crown") { Anchor = Anchor.TopLeft, Width = 48f, Height = 48f, Offset = new(8f, 84f), TakesInput = false };
    private readonly Row _selectPanel;
    private FormationScroller? _scroller;
    /// <summary>
    /// Makes the first tap infinitely late after the one before, so it can never count as a second.
    /// </summary>
    private double _tapTime = double.NegativeInfinity;

    public FormationCell(FormationPopup popup) : base("Cell")
    {
        _popup = popup;
        _card.Clicked += OnClickCell;
        _card.AddComponent(new FormationCellController(popup, this));
        // Data is read at the click, so a cell that is given another hero acts on the new one.
        _infoButton.Clicked += () => GameEvents.ShowHeroInformation.Raise(Data!);
        _placeButton.Clicked += () => popup.OnClickFormation(Data!);
        _selectPanel = new Row { Anchor = Anchor.BottomCenter, Gap = 10f, Offset = new(0f, -12f), Children = [_infoButton, _placeButton] };
        Add(_card);
        Add(_rune);
        Add(_leaderMark);
        Add(_selectPanel);
    }

    public HeroData? Data { get; private set; }

    public void SetData(HeroData hero, FormationScroller scroller)
    {
        (Data, _scroller) = (hero, scroller);
        _card.Show(hero);
        _rune.ShowWorn(hero);
        _card.IsInTeam = _popup.IsSlotData(hero);
        _card.IsSelected = scroller.Data == hero;
        _leaderMark.SetActive(_popup.IsLeaderData(hero));
        _selectPanel.SetActive(_card.IsSelected);
        (_placeButton.Icon, _placeButton.Kind) = _card.IsInTeam ? ("x", Engine.Ui.Kit.ButtonKind.Danger) : ("plus", Engine.Ui.Kit.ButtonKind.Go);
    }

    private void OnClickCell()
    {
        if (Data is not { } hero || !_popup.HeedsTaps) return;
        var now = Runtime.Clock.RealTime;
        // The hero must also still be the selected one, so a quick tap after the selection has
        // moved only selects. Without a TableConstant the comparison with null is false and no tap
        // counts as a second.
        var isSecondTap = now - _tapTime <= TableManager.Instance.TableConstant?.DoubleClickTime && _scroller?.Data == hero;
        _tapTime = now;
        if (isSecondTap)
        {
            _popup.OnClickFormation(hero);
            return;
        }
        // Drops the selection on the board before the list takes its own.
        _popup.SelectSlot(null);
        _scroller?.SetSelectedData(hero);
    }
}
