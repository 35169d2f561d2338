/*
 * Holds its own copy of a boss's buffs and feeds it as cells to the scroller it derives from.
 * SetData takes each new list and either swaps the end times in place or replaces the copy. While
 * inactive, only the copy changes, so whoever opens the list must call ReloadData to show it.
 */
namespace Honeymoor.Game.Field.Hud;

/// <summary>All that skills have done to a boss since the fight began.</summary>
public sealed class BossBuffList : RowScroller<(long BuffID, DateTime EndTime), BossBuffListCell>
{
    private readonly List<(long BuffID, DateTime EndTime)> _buffs = [];

    public BossBuffList() : base(BossBuffListCell.Create)
    {
        CellSize = 104f;
        ListView.Gap = 8f;
    }

    /// <summary>Shows another list. One with the same buffs only gets their new ends.</summary>
    public void SetData(IReadOnlyList<(long BuffID, DateTime EndTime)> buffs)
    {
        // Order doesn't count here: with buffs 5 and 7 on view, an incoming 7 and 5 passes, and
        // the rows keep their places with new ends. Another count or an unknown ID leads to a full
        // reload.
        if (buffs.Count == _buffs.Count && _buffs.TrueForAll(shown => EndOf(buffs, shown.BuffID) is not null))
        {
            for (var i = 0; i < _buffs.Count; i++) _buffs[i] = (_buffs[i].BuffID, EndOf(buffs, _buffs[i].BuffID)!.Value);
            if (Object.IsActive) ShowChanges();
            return;
        }
        _buffs.Clear();
        _buffs.AddRange(buffs);
        if (Object.IsActive) ReloadData(keepPosition: true);
    }

    protected override IEnumerable<(long BuffID, DateTime EndTime)> Load() => _buffs;

    protected override void Show(BossBuffListCell cell, (long BuffID, DateTime EndTime) data)
    {
        if (TableManager.Instance.Get<TableBuff>(data.BuffID) is { } row) cell.SetData(row.SkillID, row.DurationSec, data.EndTime);
    }

    protected override Control CreateLayout() => ListView;

    private static DateTime? EndOf(IReadOnlyList<(long BuffID, DateTime EndTime)> buffs, long buffID)
    {
        foreach (var (id, endTime) in buffs)
        {
            if (id == buffID) return endTime;
        }
        return null;
    }
}
