/*
 * Lets the player choose a tier and some stats, then raises both as the order for automatic rolls.
 * OpenPopup resets the choice to the lowest tier with no stat selected, and ReloadData writes the
 * state to the controls. The selection lives only in the buttons: button n stands for entry n of
 * the stat list, and confirming joins the two by that index.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Power;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Potentials;

/// <summary>Says what automatic rolls shall look for: a tier, and up to three stats.</summary>
public sealed class PotentialSettingPopup : BasePopup
{
    private const int MaxOptionCount = 3;
    private const int MostStats = 10;

    private readonly PlateButton[] _items;
    private readonly Image _tierImage = new() { Width = 120f, Height = 120f };
    private readonly TierLabel _tierText = new() { Anchor = Anchor.Middle };
    private readonly RoundButton _prevButton = new("next") { IsMirrored = true };
    private readonly RoundButton _nextButton = new("next");
    private readonly CostText _costText = new(eDefineGoods.Dice);
    /// <summary>
    /// Filled from the lowest tier at the first opening that finds one, then kept, so that the
    /// buttons keep their order.
    /// </summary>
    private List<eDefineStatType> _dataList = [];
    private eDefineTier _selectTier = eDefineTier.Tier_1;
    private bool _hasNotFixedLegend;

    public PotentialSettingPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Potential_Auto", "UI_Potential_AutoDesc", "UI_Potential_Start");
        // Each button gets its index as a lambda parameter of its own, so its click reports its
        // own place.
        _items = [.. Enumerable.Range(0, MostStats).Select(num => new PlateButton { Form = PlateButtonForm.Sign, Height = 76f, OnClick = () => OnClickCell(num) })];
        _prevButton.Clicked += () => Step(-1);
        _nextButton.Clicked += () => Step(1);
    }

    private static TableHeroPotentialPowerGroup? Group => TableManager.Instance.Group<TableHeroPotentialPowerGroup>();

    public override void OpenPopup()
    {
        if (IsActive) return;
        // The tiers run from the highest to the lowest, so the last is the starting point. Without
        // tiers the former choice stays.
        if (Group?.TierGroup is [.., var lowest])
        {
            _selectTier = lowest.Tier;
            if (_dataList.Count == 0)
                _dataList = [.. lowest.Options.Select(static row => TableManager.Instance.Get<StatusDelta>(row.OptionID)?.StatType).OfType<eDefineStatType>().Distinct()];
        }
        // The buttons outlive a closing, so an earlier selection has to be cleared here.
        foreach (var item in _items) item.IsSelected = false;
        base.OpenPopup();
        ReloadData();
    }

    public void SetCost(long cost) => _costText.SetCost(cost);

    public void SetHasNotFixedLegend(bool hasNotFixedLegend) => _hasNotFixedLegend = hasNotFixedLegend;

    public override void ReloadData()
    {
        // The picture's number is one above the tier's: a tier of value 2 shows die-3.
        _tierImage.Icon = $"die-{(int)_selectTier + 1}";
        _tierText.ShowTier((int)_selectTier);
        // A hidden button keeps its room, so that nothing jumps under the finger.
        (_prevButton.IsEnabled, _nextButton.IsEnabled) = (Group?.TierGroup is [.., var low] && _selectTier > low.Tier, Group?.TierGroup is [var high, ..] && _selectTier < high.Tier);
        // Buttons without a stat are hidden, and stats past the tenth get no button.
        for (var i = 0; i < _items.Length; i++)
        {
            _items[i].SetActive(i < _dataList.Count);
            if (i < _dataList.Count) _items[i].Text = CharacterStatTypeHelper.GetStatName(_dataList[i]);
        }
    }

    public override void SetText()
    {
        base.SetText();
        // Tier and stat names are written by ReloadData, so a refresh of the texts has to run it
        // too.
        ReloadData();
    }

    public override void OnClickConfirm() => PotentialPopup.AskAboutLegend(_hasNotFixedLegend, () =>
    {
        // Runs only when AskAboutLegend calls back. Selected buttons 0 and 2 send the first and
        // third stat; none selected sends an empty list. The bound keeps stats beyond the buttons
        // from indexing past the array.
        GameEvents.PotentialAuto.Raise(_selectTier, [.. _dataList.Where((_, num) => num < _items.Length && _items[num].IsSelected)]);
        base.OnClickConfirm();
    });

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content =
        [
            Description(),
            new Row { Gap = 30f, Gather = 0.5f, ChildAnchor = Anchor.Middle, Children = [_prevButton, _tierImage, _tierText, _nextButton] },
            new Grid { Columns = 2, ColumnGap = 14f, RowGap = 12f, Children = _items },
            _costText.AsControl(),
        ],
        Buttons = [CancelButton(), ConfirmButton()],
    });

    private void Step(int by)
    {
        // The range is kept by ReloadData, which enables the previous button only above the lowest
        // tier and the next one only below the highest.
        _selectTier += by;
        ReloadData();
    }

    private void OnClickCell(int index)
    {
        var item = _items[index];
        // Deselecting always works, selecting only while fewer than three are selected; a tap on a
        // fourth does nothing until one is given up.
        if (item.IsSelected || _items.Count(static other => other.IsSelected) < MaxOptionCount) item.IsSelected = !item.IsSelected;
    }
}
