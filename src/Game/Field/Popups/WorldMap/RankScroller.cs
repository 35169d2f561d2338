namespace Honeymoor.Game.Field.Popups;

/// <summary>The ranks of a map that the player has reached.</summary>
public sealed class RankScroller : GridScroller<long, RankCell>
{
    private MapData? _mapData;
    private long _chosen = 1;

    public RankScroller() : base(static () => new RankCell())
    {
        CellSize = RankCell.High;
        ListView.Padding = new Edges(0f, 12f);
    }

    public Action<long>? Picked { get; init; }

    /// <param name="rank">The one that is chosen, which comes into view.</param>
    /// <param name="data">None for a map where nobody has been.</param>
    public void SetData(long rank, MapData? data)
    {
        (_chosen, _mapData) = (rank, data);
        ReloadData(keepPosition: false);
        if (DataList.Count > 0) ListView.JumpTo((int)(rank - DataList[0]) / Columns);
    }

    protected override IEnumerable<long> Load()
    {
        if (_mapData is not { TableData: { } map } data) yield break;
        for (var rank = Math.Max(1L, map.StartRank); rank <= data.Rank; rank++) yield return rank;
    }

    protected override void Show(RankCell cell, long data) => cell.SetData(data, data == _chosen, Picked);
}
