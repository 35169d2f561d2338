/*
 * Builds the page of the potential popup and keeps its foot in step with the rolls. CreateLayout
 * puts the dice table above the lines, and the manual and automatic button rows into one shared
 * place. RefreshCost works out _cost and _isAllFixed and then calls RefreshButtons, which also
 * runs when goods change. RefreshAutoView has to follow a change of IsAuto, since the table, the
 * lines and the foot each hold their own copy of that state.
 */
using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Potentials;

public sealed partial class PotentialPopup
{
    /// <summary>
    /// The number of rows that exist; RefreshPotential fills them by index, so a line past the
    /// fifth would have no row.
    /// </summary>
    private const int LineCount = 5;
    private const float FootHeight = 124f;

    private readonly DiceTable _table = new();
    /// <summary>
    /// Created in the initializer because the constructor already hooks up FixClicked of each row.
    /// </summary>
    private readonly PotentialCell[] _potentials = [.. Enumerable.Range(0, LineCount).Select(static _ => new PotentialCell())];
    private readonly Button _rollButton = new(kind: ButtonKind.Primary) { Icon = "dice", Grow = 3f, Height = FootHeight, TextSize = 46f };
    private readonly Button _autoButton = new() { Icon = "auto", Grow = 2f, Height = FootHeight };
    private readonly Button _stopButton = new(kind: ButtonKind.Danger) { Icon = "dice", Width = 346f, Height = FootHeight };
    private readonly Row _normalView = new("Normal") { Gap = 26f };
    private readonly Row _autoView = new("Auto") { Gap = 26f };
    private readonly Image _targetDie = new() { Width = 86f, Height = 86f };
    private readonly TierLabel _targetTier = new() { Height = 48f, Width = 180f, Anchor = Anchor.MiddleLeft };
    private readonly Label _targetStats = new() { Size = 26f, Color = "haze" };

    protected override Control CreateLayout()
    {
        // The handlers are added here, so this must run once per popup; a second run would make
        // one tap count twice.
        _rollButton.Clicked += OnClickGivePotential;
        _autoButton.Clicked += OnClickGiveAuto;
        _stopButton.Clicked += OnClickStopAuto;
        Localized("UI_Potential_Roll", _rollButton);
        Localized("UI_Potential_Auto", _autoButton);
        Localized("UI_Potential_Stop", _stopButton);
        _normalView.Add(_autoButton);
        _normalView.Add(_rollButton);
        _autoView.Add(new Plate
        {
            Grow = 1f, Corner = 36f, Height = FootHeight, Padding = new Edges(20f, 8f),
            Children =
            [
                new Row
                {
                    Gap = 18f, ChildAnchor = Anchor.Middle,
                    Children = [_targetDie, new Column { Grow = 1f, Gap = 2f, Children = [_targetTier, _targetStats] }],
                },
            ],
        });
        _autoView.Add(_stopButton);
        var information = new RoundButton("meter")
        {
            Anchor = Anchor.TopRight, Margin = new Edges(38f), OnClick = static () => EventManager.Instance.DispatchEvent(EventType.ShowPotentialProbability),
        };
        return Wire(new Page
        {
            HelpButton = HelpLink.Button(2041),
            Counters = [new IconGoods(eDefineGoods.Dice).AsControl()],
            Content =
            [
                new Control { Children = [_table, information] },
                new Plate("sheet") { Grow = 1f, Corner = 46f, Padding = new Edges(30f, 32f), Children = [new Column { Gap = 12f, Children = _potentials }] },
            ],
            Foot = [new Control { Children = [_normalView, _autoView] }],
        });
    }

    private void RefreshButtons()
    {
        // The stop button carries the price too, as automatic rolls go on paying it. It turns
        // reddish when the dice don't cover it.
        _rollButton.Under = _stopButton.Under = $"<color=#{(HasDice ? "ffffff" : "ec8f8f")}>{_cost}</color>";
        // They still answer taps, to say what is missing.
        _rollButton.ShownState = _autoButton.ShownState = HasDice && !_isAllFixed ? null : SurfaceState.Disabled;
    }

    private void RefreshAutoView()
    {
        // Both rows lie in the same control, so exactly one of them may be active.
        _normalView.SetActive(!IsAuto);
        _autoView.SetActive(IsAuto);
        _table.IsJuggled = IsAuto;
        // Takes the lock buttons away while rolls go on by themselves, matching
        // OnClickPotentialFix, which ignores taps then.
        foreach (var line in _potentials) line.IsAuto = IsAuto;
        _targetDie.Icon = $"die-{(int)_selectedAutoTier + 1}";
        _targetTier.ShowTier((int)_selectedAutoTier);
        // No chosen stat means that any will do, just as HasAutoPotential then stops at the tier
        // alone.
        _targetStats.Text = _selectedStatTypes.Count == 0
            ? Texts.Find("UI_Potential_AnyStat")
            : string.Join("  ·  ", _selectedStatTypes.Select(CharacterStatTypeHelper.GetStatName));
    }
}
