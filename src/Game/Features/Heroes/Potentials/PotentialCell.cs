/*
 * Draws one line of a hero's potential as a row that is filled, empty, locked or disabled.
 * SetData, SetEmpty, SetLocked and SetDisabled each store the state first and then call ShowState,
 * which alone decides which parts are seen. A freshly rolled line also plays Hop once its parts
 * are visible. The row never changes its own lock: a tap only raises FixClicked, and the new lock
 * arrives with the next SetData.
 */
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Heroes.Potentials;

/// <summary>What a line of a hero's potential is.</summary>
public enum PotentialState
{
    Filled,
    Empty,

    /// <summary>It opens at a higher grade.</summary>
    Locked,

    /// <summary>It never opens for heroes of this tier.</summary>
    Disabled,
}

/// <summary>One line: the die that it was rolled with, what it gives, and the lock that keeps it.</summary>
public sealed class PotentialCell : Control
{
    private readonly Plate _plate;
    private readonly Image _die = new() { Width = 112f, Height = 112f };
    private readonly EffectView _sparks = new("burst") { Anchor = Anchor.MiddleLeft, Offset = new(82f, 0f), Width = 0f, Height = 0f, EffectScale = 1.6f };
    private readonly Slot _place = new() { Width = 108f, TakesInput = false };
    private readonly Label _statText = new() { Size = 38f, Color = "value" };
    private readonly TierLabel _tierText = new() { Height = 50f, Width = 200f, Anchor = Anchor.MiddleLeft };
    private readonly Label _conditionText = new() { Size = 34f, Color = "soft" };
    private readonly RoundButton _fixButton = new("unlock") { Width = 94f };
    /// <summary>
    /// Stands in for the button during automatic rolls, so a locked line can still be told from a
    /// loose one.
    /// </summary>
    private readonly Image _fixMark = new("lock") { Width = 62f, Height = 62f, Margin = new Edges(16f) };

    private bool _isAuto;

    public PotentialCell() : base("Line")
    {
        _fixButton.Clicked += () => FixClicked?.Invoke();
        _plate = new Plate("well.row")
        {
            Height = 158f, Padding = new Edges(26f, 0f, 24f, 0f),
            Children =
            [
                new Row
                {
                    Gap = 26f, ChildAnchor = Anchor.Middle,
                    Children = [_die, _place, new Column { Grow = 1f, Gap = 4f, Children = [_statText, _tierText, _conditionText] }, _fixButton, _fixMark],
                },
            ],
        };
        Add(_plate);
        Add(_sparks);
    }

    public event Action? FixClicked;

    public PotentialState State { get; private set; }

    public bool IsFixed { get; private set; }

    /// <summary>While rolls go on by themselves, nothing can be locked.</summary>
    public bool IsAuto
    {
        get => _isAuto;
        set
        {
            // ShowState reads IsAuto to choose between button and mark, so the row has to be drawn
            // again after a change.
            _isAuto = value;
            ShowState();
        }
    }

    /// <param name="hopsAfter">Seconds until the die of a line that was just rolled hops into its row; none for a line that stays as it was.</param>
    public void SetData(long tID, bool isFixed, float? hopsAfter)
    {
        // A line whose power row or stat delta isn't in the tables is shown as empty, which also
        // clears its lock.
        if (TableManager.Instance.Get<TableHeroPotentialPower>(tID) is not { } row || TableManager.Instance.Get<StatusDelta>(row.OptionID) is not { } delta)
        {
            SetEmpty();
            return;
        }
        (State, IsFixed) = (PotentialState.Filled, isFixed);
        // Tiers count from 0 and the die pictures from 1, so tier 2 shows die-3.
        _die.Icon = $"die-{row.Tier + 1}";
        _statText.Text = Texts.Format(row.DescriptionTID, CharacterStatTypeHelper.GetStatNameText(delta.StatType, delta.CalculationType),
            CharacterStatTypeHelper.GetStatValueText(delta.Value, delta.StatType, delta.CalculationType, plusSymbol: false));
        _tierText.ShowTier(row.Tier);
        ShowState();
        // Runs after ShowState, which has just switched the parts on. A locked line kept its value
        // through the roll and so stays still, even if a delay is given.
        if (hopsAfter is { } seconds && !isFixed && IsActive) Hop(seconds, isBest: row.Tier == (int)eDefineTier.Tier_5);
    }

    private void Hop(float after, bool isBest)
    {
        foreach (var part in (Control[])[_die, _statText, _tierText])
        {
            // Ends what is left of an earlier hop, which would otherwise go on changing the same
            // opacity and position.
            part.StopTweens();
            part.Opacity = 0f;
            part.FadeTo(1f, 0.1f).After(after).InRealTime();
        }
        _die.LocalPosition = new(0f, -90f, 0f);
        // The die lands 0.18 seconds after its delay, and the sparks wait for that moment. With a
        // delay of 0.66 they play at about 0.84 seconds.
        _die.MoveTo(System.Numerics.Vector3.Zero, 0.18f).With(Ease.OutBack).After(after).InRealTime().Then(() =>
        {
            if (isBest) _sparks.Play();
        });
    }

    public void SetEmpty() => SetPlace(PotentialState.Empty, "plus", "");

    public void SetLocked(int grade) => SetPlace(PotentialState.Locked, "lock", Texts.Format("UI_RandomDice_Text_5", grade));

    public void SetDisabled() => SetPlace(PotentialState.Disabled, "lock", "");

    /// <summary>
    /// Common to all lines without a power. IsFixed is reset here, so a lock left over from a
    /// filled line can't be counted when the cost is worked out.
    /// </summary>
    private void SetPlace(PotentialState state, string icon, string condition)
    {
        (State, IsFixed, _place.Icon, _conditionText.Text) = (state, false, icon, condition);
        ShowState();
    }

    private void ShowState()
    {
        var isFilled = State == PotentialState.Filled;
        // A disabled line vanishes as a whole; the other three states keep their row.
        SetActive(State != PotentialState.Disabled);
        foreach (var part in (Control[])[_die, _statText, _tierText]) part.SetActive(isFilled);
        foreach (var part in (Control[])[_place, _conditionText]) part.SetActive(!isFilled);
        _plate.Surface = IsFixed ? "well.now" : "well.row";
        // Only a filled line can be locked. By hand it shows the button, whether locked or not;
        // during automatic rolls the button goes and the mark appears only if the line is locked.
        _fixButton.SetActive(isFilled && !IsAuto);
        _fixMark.SetActive(isFilled && IsAuto && IsFixed);
        (_fixButton.Icon, _fixButton.Kind) = IsFixed ? ("lock", ButtonKind.Primary) : ("unlock", ButtonKind.Violet);
    }
}
