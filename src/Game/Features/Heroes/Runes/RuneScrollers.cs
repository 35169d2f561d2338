namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>The player's heroes; those who fight in the arena come first.</summary>
public sealed class RuneHeroScroller : GridScroller<HeroData, RuneHeroCell>
{
    private readonly RunePopup _popup;

    public RuneHeroScroller(RunePopup popup) : base(() => new RuneHeroCell(popup))
    {
        _popup = popup;
        (CellSize, ColumnGap, ListView.Gap) = (RuneHeroCell.CellHeight, 10f, 10f);
        EmptyView = MakeEmpty("UI_HeroList_Empty", "UI_HeroList_EmptyAdvice");
    }

    protected override IEnumerable<HeroData> Load() => _popup.FilteredHeroes;

    protected override void Show(RuneHeroCell cell, HeroData data) => cell.SetData(data);
}

/// <summary>All runes that there are; those that the player has come first.</summary>
public sealed class RuneScroller : GridScroller<RuneData?, RuneCell>
{
    /// <summary>The drawer has so many places, also for fewer runes.</summary>
    private const int LeastPlaces = 15;

    private readonly RunePopup _popup;

    public RuneScroller(RunePopup popup) : base(() => new RuneCell(popup))
    {
        _popup = popup;
        (CellSize, ColumnGap) = (RuneCell.CellHeight, 12f);
    }

    protected override IEnumerable<RuneData?> Load()
    {
        var runes = _popup.FilteredRunes.ToList();
        var places = Math.Max(LeastPlaces, (runes.Count + Columns - 1) / Columns * Columns);
        return [.. runes, .. Enumerable.Repeat<RuneData?>(null, places - runes.Count)];
    }

    protected override void Show(RuneCell cell, RuneData? data) => cell.SetData(data);
}
