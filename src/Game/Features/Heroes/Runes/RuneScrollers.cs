namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>The player's heroes; those who fight in the arena come first.</summary>
public sealed class RuneHeroScroller : GridScroller<HeroData, RuneHeroCell>
{
    private readonly RunePopup _popup;

    public RuneHeroScroller(RunePopup popup) : base(() => new RuneHeroCell(popup))
    {
        _popup = popup;
        (CellSize, ColumnGap) = (262f, 12f);
    }

    protected override IEnumerable<HeroData> Load() => _popup.FilteredHeroes;

    protected override void Show(RuneHeroCell cell, HeroData data) => cell.SetData(data);
}

/// <summary>All runes that there are; those that the player has come first.</summary>
public sealed class RuneScroller : GridScroller<RuneData, RuneCell>
{
    public const float Side = 170f;

    private readonly RunePopup _popup;

    public RuneScroller(RunePopup popup) : base(() => new RuneCell(popup))
    {
        _popup = popup;
        (CellSize, ColumnGap) = (Side, 28f);
    }

    protected override IEnumerable<RuneData> Load() => _popup.FilteredRunes;

    protected override void Show(RuneCell cell, RuneData data) => cell.SetData(data);
}
