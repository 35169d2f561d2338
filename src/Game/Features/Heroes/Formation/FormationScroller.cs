using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Player;

namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>The player's heroes below the board, those who are placed first. One of them may be selected.</summary>
public sealed class FormationScroller : Scroller
{
    private const int DataCountPerCell = 5;

    private readonly FormationPopup _popup;
    private readonly CellTemplate _template;
    private List<HeroData> _dataList = [];

    public FormationScroller(FormationPopup popup)
    {
        _popup = popup;
        _template = new CellTemplate(MakeRow);
        CellSize = 262f;
    }

    /// <summary>The selected hero.</summary>
    public HeroData? Data { get; private set; }

    /// <summary>Selects a hero; the one already selected, or none, clears the selection.</summary>
    public void SetSelectedData(HeroData? hero)
    {
        Data = hero == Data ? null : hero;
        RefreshActiveCellViews();
        if (Data is null) return;
        var row = _dataList.IndexOf(Data) / DataCountPerCell;
        // A card that is cut by an edge of the list comes into sight with all that can be done.
        if (row <= ListView.FirstVisible) ListView.JumpTo(row, seconds: 0.2f);
        else if (row >= ListView.LastVisible) ListView.JumpTo(row, 1f, 1f, 0.2f);
    }

    public void SetData(IEnumerable<HeroData> heroes, HeroOrder order)
    {
        if (UIManager.Instance.HeroListUpdateLock) return;
        _dataList = [.. heroes];
        _dataList.Sort(order);
        ReloadData(keepPosition: true);
    }

    public override int GetNumberOfCells() => (_dataList.Count + DataCountPerCell - 1) / DataCountPerCell;

    public override ListCell GetCellView(int index)
    {
        var row = (FormationCellView)ListView.TakeCell(_template);
        row.SetData(_dataList, index * DataCountPerCell);
        return row;
    }

    private Grid MakeRow()
    {
        var cells = Enumerable.Range(0, DataCountPerCell).Select(_ => new FormationCell(_popup, this)).ToArray();
        var grid = new Grid { Columns = DataCountPerCell, ColumnGap = 12f, Children = cells };
        grid.AddComponent(new FormationCellView(cells));
        return grid;
    }

    private sealed class FormationCellView(IReadOnlyList<FormationCell> cells) : ListCell
    {
        private IReadOnlyList<HeroData> _dataList = [];
        private int _first;

        public void SetData(IReadOnlyList<HeroData> dataList, int first)
        {
            (_dataList, _first) = (dataList, first);
            Refresh();
        }

        public override void Refresh()
        {
            for (var i = 0; i < cells.Count; i++) cells[i].SetData(_first + i < _dataList.Count ? _dataList[_first + i] : null);
        }
    }
}
