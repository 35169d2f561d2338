namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>One row of the garden: the steps of all chains at the same height, and the level of the Keeper that they need.</summary>
public sealed class TraitMasteryCell : ListCell
{
    private readonly List<TraitMasteryCellElement> _elements = [];
    private readonly Label _levelText = new() { Size = 26f, Align = Engine.Drawing.Lettering.TextAlign.Right };
    private readonly Plate _level;
    private readonly Action<long> _onClick;

    private TraitMasteryCell(Action<long> onClick)
    {
        _onClick = onClick;
        _level = new Plate("plate.honey")
        {
            Anchor = Anchor.MiddleLeft, Width = 118f, Height = 54f, Offset = new(-22f, 0f), Corner = 22f, Padding = new Edges(24f, 0f, 12f, 0f),
            Children = [_levelText],
        };
    }

    /// <summary>The height of the row in the chains; 1 is at the ground.</summary>
    public int OrderNum { get; private set; }

    public IReadOnlyList<TraitMasteryCellElement> Elements => _elements;

    public static Control Create(Action<long> onClick)
    {
        var cell = new TraitMasteryCell(onClick);
        return new Control("Row") { Children = [cell._level] }.With(cell);
    }

    public void SetData(int order)
    {
        OrderNum = order;
        Refresh();
    }

    public override void Refresh()
    {
        var chains = TraitSteps.Chains?.GetGroupList() ?? [];
        while (_elements.Count < chains.Count)
        {
            var element = new TraitMasteryCellElement { Anchor = TraitMasteryScroller.PlaceOf(_elements.Count, chains.Count) };
            element.Clicked += () => _onClick(element.TID);
            _elements.Add(element);
            Control.Add(element);
        }
        var level = 0;
        var isWithinBand = false;
        for (var i = 0; i < _elements.Count; i++)
        {
            var step = i < chains.Count ? TraitSteps.Chains!.FindData(chains[i], OrderNum) : null;
            _elements[i].SetData(step, i);
            if (step is null) continue;
            level = step.RequireLevel;
            isWithinBand |= step.NextTraitMastery?.RequireLevel == step.RequireLevel;
        }
        ShowLevel(isWithinBand ? 0 : level);
    }

    /// <summary>The sign stands on the highest row of those that need the same level.</summary>
    private void ShowLevel(int level)
    {
        _level.SetActive(level != 0);
        var isReached = DataManager.Instance.BrevansData.Level >= level;
        _level.Surface = isReached ? "plate.honey" : "plate.plum";
        _levelText.Color = isReached ? "#5A2A08" : "haze";
        _levelText.Text = Texts.Format("UI_MasteryPopup_LevelText", level);
    }
}
