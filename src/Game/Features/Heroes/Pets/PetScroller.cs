using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>Pets as cards, each with the copies that it has towards its next grade.</summary>
public sealed class PetScroller : ScrollerWithPopupData
{
    private readonly PetPopupData _pets;
    private readonly CellTemplate _template;

    public PetScroller(PetPopupData pets)
    {
        _pets = pets;
        CellSize = 304f;
        _template = new CellTemplate(MakeRow);
        EmptyView = MakeEmpty("UI_HeroList_Empty", "UI_Pet_EmptyAdvice");
    }

    public event Action<PetCellData>? Clicked;

    protected override IPopupData PopupData => _pets;

    /// <param name="tier">0 for all tiers, else one more than the tier of a row.</param>
    public void SetFilter(int tier, bool showExistOnly, bool isAscendingOrder)
    {
        IsAscendingOrder = isAscendingOrder;
        _pets.FilteredList.Clear();
        _pets.FilteredList.AddRange(_pets.AllList.Where(pet => (tier == 0 || (int)(pet.Data.Table?.Tier ?? 0) + 1 == tier) && (pet.IsOwned || !showExistOnly)));
    }

    /// <summary>The card that shows a pet, as long as at least half of it is in sight.</summary>
    public Control? FindCard(PetCellData pet)
    {
        var view = ListView.CanvasBounds;
        return ListView.Cells.OfType<PetRow>().Select(row => row.FindCard(pet))
            .FirstOrDefault(card => card?.CanvasBounds.MidY is { } middle && middle > view.Top && middle < view.Bottom);
    }

    public override ListCell GetCellView(int index)
    {
        var row = (PetRow)ListView.TakeCell(_template);
        row.Show(EntriesOf(index));
        return row;
    }

    public override void SortData() => _pets.FilteredList.Sort((a, b) => Standing.Compare(StandingOf(a), StandingOf(b), IsAscendingOrder));

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type != EventType.PetUpdate) return;
        if (GameEvents.HasListChanged(data)) ReloadData(keepPosition: true);
        else RefreshActiveCellViews();
    }

    /// <summary>Among equals the first pet of the game comes first, while the highest do.</summary>
    private static Standing StandingOf(PetCellData cell)
    {
        var pet = cell.Data;
        return new Standing(pet.IsEquipped, cell.IsOwned, pet.Level, (int)(pet.Table?.Tier ?? 0), pet.Grade, -pet.TID);
    }

    private Grid MakeRow()
    {
        var cells = Enumerable.Range(0, DataCountPerCell).Select(_ => new PetCell(pet => Clicked?.Invoke(pet))).ToArray();
        var grid = new Grid { Columns = DataCountPerCell, ColumnGap = 12f, Children = cells };
        grid.AddComponent(new PetRow(cells));
        return grid;
    }

    private sealed class PetRow(IReadOnlyList<PetCell> cells) : ListCell
    {
        public void Show(IEnumerable<ICellData> pets)
        {
            var entries = pets.Cast<PetCellData>().ToArray();
            for (var i = 0; i < cells.Count; i++) cells[i].SetData(entries.ElementAtOrDefault(i));
        }

        public Control? FindCard(PetCellData pet) => cells.FirstOrDefault(cell => cell.Data == pet);

        public override void Refresh()
        {
            foreach (var cell in cells) cell.Refresh();
        }
    }
}
