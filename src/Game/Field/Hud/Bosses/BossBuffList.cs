using Honeymoor.Game.Hud;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Field.Hud;

/// <summary>All that skills have done to a boss since the fight began.</summary>
public sealed class BossBuffList : Scroller
{
    private static readonly CellTemplate Template = new(BossBuffListCell.Create);

    private readonly List<(long BuffID, DateTime EndTime)> _dataList = [];

    public BossBuffList()
    {
        CellSize = 104f;
        ListView.Gap = 8f;
    }

    /// <summary>Shows another list. One with the same buffs only gets their new ends.</summary>
    public void SetData(IReadOnlyList<(long BuffID, DateTime EndTime)> buffs)
    {
        if (buffs.Count == _dataList.Count && _dataList.TrueForAll(shown => EndOf(buffs, shown.BuffID) is not null))
        {
            for (var i = 0; i < _dataList.Count; i++) _dataList[i] = (_dataList[i].BuffID, EndOf(buffs, _dataList[i].BuffID)!.Value);
            if (Object.IsActive) RefreshActiveCellViews();
            return;
        }
        _dataList.Clear();
        _dataList.AddRange(buffs);
        if (Object.IsActive) ReloadData(keepPosition: true);
    }

    public override int GetNumberOfCells() => _dataList.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (BossBuffListCell)ListView.TakeCell(Template);
        Fill(cell, index);
        return cell;
    }

    public override void RefreshActiveCellViews()
    {
        foreach (var cell in ListView.Cells) Fill((BossBuffListCell)cell, cell.Index);
    }

    protected override Control CreateLayout() => ListView;

    private void Fill(BossBuffListCell cell, int index)
    {
        var (buffID, endTime) = _dataList[index];
        if (TableManager.Instance.Get<TableBuff>(buffID) is { } row) cell.SetData(row.SkillID, row.DurationSec, endTime);
    }

    private static DateTime? EndOf(IReadOnlyList<(long BuffID, DateTime EndTime)> buffs, long buffID)
    {
        foreach (var (id, endTime) in buffs)
        {
            if (id == buffID) return endTime;
        }
        return null;
    }
}
