/*
 * Builds the editor's page and keeps it in step with the board and the formations. CreateLayout
 * connects the controls to the editor's handlers and stacks the page, the layer for the carried
 * hero, the caution text and the name dialog in that order. After that the refresh methods copy
 * state into the controls: ReloadData runs those for tabs, mode and board, and changes on the
 * board end with RefreshBoard, which also refills the list. The tabs and the check for changes
 * read the current formation, so _presets and PresetNum must fit together before a refresh.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Hud;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>The board on the ground where the party fights, and below it the heroes to choose from.</summary>
public sealed partial class FormationPopup
{
    private const float BoardHeight = 710f;

    /// <summary>
    /// Indexed by place number, which is also the index into _board: slot 4 shows _board[4].
    /// </summary>
    private readonly FormationSlot[] _slots;
    private readonly FormationScroller _list;
    private readonly HeroListFilter _filter;
    private readonly Label _ownedText = new() { Grow = 1f };
    private readonly Label _heroCountText = new() { Size = 40f, Outline = 4f };
    private readonly TabBar _presetTabs = new() { Grow = 1f };
    private readonly RoundButton _nameButton = new("quill") { Width = 76f };
    private readonly Label _formationText = new() { Size = 28f, Align = TextAlign.Center };
    private readonly Label _leaderText = new() { Size = 28f, Align = TextAlign.Center, Color = "butter" };
    private readonly Button _resetButton = new(kind: ButtonKind.Plain);
    private readonly Button _leaderButton = new() { Icon = "crown" };
    private readonly Button _autoButton = new(kind: ButtonKind.Primary) { Icon = "auto" };
    private readonly GuideHint _autoHint = new();
    private readonly GuideHint _leaveHint = new();
    /// <summary>
    /// MoveDrag places the carried figure in this layer's coordinates. It takes no input, so the
    /// slots beneath can still receive the drop.
    /// </summary>
    private readonly Control _hand = new("Hand") { TakesInput = false };
    private readonly FigureView _dragSlot = new() { Anchor = Anchor.TopLeft, Pivot = new(0.5f, 0.6f), FigureScale = 1.1f, FacesRight = true };
    private readonly CautionText _caution = new();
    private readonly FormationNamePopup _namePopup = new();

    protected override Control CreateLayout()
    {
        _presetTabs.Changed += OnClickPreset;
        _nameButton.Clicked += () => _namePopup.Open(Preset.Name, SetPresetName);
        _resetButton.Clicked += OnClickReset;
        _leaderButton.Clicked += OnClickLeader;
        _autoButton.Clicked += OnClickAutoFormation;
        _filter.OnChangeValue += RefreshList;
        var list = _list.AsControl();
        list.Grow = 1f;
        _hand.Add(_dragSlot);
        _autoButton.Add(_autoHint);
        var layout = new Control
        {
            Children =
            [
                Wire(new Page
                {
                    HelpButton = HelpLink.Button(1021),
                    Counters = [new Image("heroes") { Width = 60f }, _heroCountText],
                    Content =
                    [
                        new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [_presetTabs, _nameButton] },
                        Board(),
                        _filter.AsControl(),
                        list,
                    ],
                    Foot =
                    [
                        Localized("UI_Formation_Reset", _resetButton),
                        Localized("UI_Formation_Leader", _leaderButton),
                        Localized("UI_Formation_Auto", _autoButton),
                    ],
                }),
                _hand, _caution.AsControl(), _namePopup.AsControl(),
            ],
        };
        // Must follow the wiring of the page, since closeButton has to exist by now.
        closeButton!.Add(_leaveHint);
        return layout;
    }

    private FormationGround Board() => new(_slots)
    {
        Height = BoardHeight,
        Children =
        [
            new Plate("plate.menu")
            {
                Anchor = Anchor.Top, Margin = new Edges(14f), Padding = new Edges(20f, 10f), Corner = 24f, TakesInput = false,
                Children = [Localized("UI_Formation_Hint", _formationText), Localized("UI_Formation_Leader_Hint", _leaderText)],
            },
        ],
    };

    /// <summary>
    /// Tabs are added but never removed; surplus ones are hidden. With five tabs and three
    /// formations, tabs 3 and 4 go inactive and keep their old text.
    /// </summary>
    private void RefreshPresets()
    {
        while (_presetTabs.Children.Count < _presets.Count) _presetTabs.Add(new Tab());
        for (var i = 0; i < _presetTabs.Children.Count; i++)
        {
            _presetTabs.Children[i].SetActive(i < _presets.Count);
            if (i < _presets.Count) ((Tab)_presetTabs.Children[i]).Text = Markup.Plain(_presets[i].Name);
        }
        // Must not raise Changed: OnClickPreset would reload the board, and ReloadData calls this
        // method again.
        _presetTabs.SelectSilently(PresetNum);
    }

    /// <summary>
    /// Runs at each assignment of FormationMode, even of the same value, so ReloadData sets these
    /// controls right just by assigning true.
    /// </summary>
    private void RefreshMode()
    {
        _formationText.SetActive(FormationMode);
        _leaderText.SetActive(!FormationMode);
        _leaderButton.SetActive(Kind.ShowsLeader);
        _leaderButton.Kind = FormationMode ? ButtonKind.Info : ButtonKind.Go;
    }

    /// <summary>Shows who stands where, here and in the list.</summary>
    private void RefreshBoard()
    {
        // Read anew at each refresh and set first, because the count, the dot and the hints below
        // compare with it.
        _board.Capacity = Player.MaxTeamCapacity;
        foreach (var slot in _slots) slot.SetData(_board[slot.Num]);
        var isFull = _board.HeroCount >= _board.Capacity;
        _heroCountText.Text = $"<color=#{(isFull ? "ffffff" : "ff6b57")}>{_board.HeroCount}</color>/{_board.Capacity}";
        _autoButton.HasDot = !isFull;
        // The guide asks for a team of some size, and counts it when it is saved.
        var wanted = Math.Min(HeroGuide.WantedTeam, _board.Capacity);
        // The wanted size is capped by the capacity: 5 wanted with room for 3 asks for 3. Below
        // that this hint points to the automatic choice.
        _autoHint.SetActive(_board.HeroCount < wanted);
        // Once enough heroes stand, the hint moves to the close button, but only while something
        // is unsaved. A wanted size of 0 shows neither hint.
        _leaveHint.SetActive(wanted > 0 && _board.HeroCount >= wanted && IsDataChanged);
        RefreshList();
    }

    /// <summary>
    /// Also runs alone when the filter changes. While HeroListUpdateLock is set, the list ignores
    /// the new data and keeps its old order, but the owned count below is still updated.
    /// </summary>
    private void RefreshList()
    {
        _list.SetData(Player.HeroDataList.Where(hero => _filter.Fits(hero.CharacterTable)), new HeroOrder(IsSlotData, _filter.IsAscendingOrder));
        // Counts all heroes in the tables, whatever the filter hides, and falls back to 0 without
        // the group.
        var known = TableManager.Instance.Group<CharacterDataGroup>()?.GetListByUnitType(eDefineUnitType.Hero).Count ?? 0;
        _ownedText.Text = $"{Player.HeroDataList.Count}/{known}";
    }
}
