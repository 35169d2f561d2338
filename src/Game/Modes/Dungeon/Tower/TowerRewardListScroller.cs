namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>The floors from the top down, ten in a row. It opens where the player has got to.</summary>
public sealed class TowerRewardListScroller : RowScroller<int, TowerRewardListCell>
{
    public TowerRewardListScroller() : base(static () => new TowerRewardListCell())
    {
        CellSize = TowerRewardListCell.RowHeight;
        ListView.Gap = 0f;
    }

    public override void ReloadData(bool keepPosition)
    {
        if (!Object.IsActive) return;
        base.ReloadData(keepPosition);
        if (!keepPosition) ShowCurrent();
    }

    protected override void OnStart()
    {
        base.OnStart();
        ShowCurrent();
    }

    /// <summary>The index of the first floor of each row.</summary>
    protected override IEnumerable<int> Load()
    {
        const int step = TowerRewardListCell.FloorCount;
        for (var first = (TowerFloors.All.Count - 1) / step * step; first >= 0; first -= step) yield return first;
    }

    private void ShowCurrent()
    {
        var row = (Math.Min(TowerFloors.Current, TowerFloors.All.Count) - 1) / TowerRewardListCell.FloorCount;
        ListView.JumpTo(Math.Max(0, DataList.Count - 1 - row), 0.5f, 0.5f);
    }
}
