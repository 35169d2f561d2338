using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>The player's heroes below the board, those who are placed first. One of them may be selected.</summary>
public sealed class FormationScroller : GridScroller<HeroData, FormationCell>
{
    private IReadOnlyList<HeroData> _heroes = [];

    public FormationScroller(FormationPopup popup) : base(() => new FormationCell(popup))
    {
        (CellSize, ColumnGap) = (262f, 12f);
        EmptyView = MakeEmpty("UI_HeroList_Empty", "UI_HeroList_EmptyAdvice");
    }

    /// <summary>The selected hero.</summary>
    public HeroData? Data { get; private set; }

    /// <summary>Selects a hero; the one already selected, or none, clears the selection.</summary>
    public void SetSelectedData(HeroData? hero)
    {
        Data = hero == Data ? null : hero;
        RefreshActiveCellViews();
        if (Data is null) return;
        var row = DataList.ToList().IndexOf(Data) / Columns;
        // A card that is cut by an edge of the list comes into sight with all that can be done.
        if (row <= ListView.FirstVisible) ListView.JumpTo(row, seconds: 0.2f);
        else if (row >= ListView.LastVisible) ListView.JumpTo(row, 1f, 1f, 0.2f);
    }

    public void SetData(IEnumerable<HeroData> heroes, HeroOrder order)
    {
        if (UIManager.Instance.HeroListUpdateLock) return;
        _heroes = [.. heroes.Order(order)];
        ReloadData(keepPosition: true);
    }

    /// <summary>The page of a hero steps through them in the order of this list.</summary>
    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (GameEvents.HeroInformationSelectNextHero.TryRead(data, out var hero)) DataList.ShowNeighbour(hero, 1);
        else if (GameEvents.HeroInformationSelectPrevHero.TryRead(data, out hero)) DataList.ShowNeighbour(hero, -1);
    }

    protected override IEnumerable<HeroData> Load() => _heroes;

    protected override void Show(FormationCell cell, HeroData data) => cell.SetData(data, this);
}
