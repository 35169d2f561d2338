using Common;
using Honeymoor.Game.Player;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>Rewards side by side: the contents of a package, or a list of their own.</summary>
public sealed class RewardScroller : Scroller
{
    private static readonly CellTemplate Template = new(static () => new RewardCell());

    private readonly List<(eDefineMetaType Type, long ID, long Count)> _dataList = [];
    private TablePackage? _packageTable;
    private bool _usingCustomReward;

    public RewardScroller()
    {
        CellSize = 148f;
        ListView.IsHorizontal = true;
        ListView.ShowsBar = false;
        ListView.Height = 190f;
        ListView.Padding = new Edges(0f, 16f);
    }

    /// <summary>Short lists stand in the middle.</summary>
    public bool CenterArrange { get; init; }

    /// <summary>From this many rewards on, a list isn't short any more.</summary>
    public int LeftArrangeCount { get; init; } = 4;

    public void SetData(long packageTID)
    {
        var package = TableManager.Instance.Get<TablePackage>(packageTID);
        if (!_usingCustomReward && package is not null && package == _packageTable)
        {
            ListView.JumpTo(0);
            return;
        }
        (_usingCustomReward, _packageTable) = (false, package);
        ReloadData();
    }

    public void SetData(IReadOnlyList<MailData.CustomMailRewardData> rewards)
    {
        _usingCustomReward = true;
        _dataList.Clear();
        foreach (var reward in rewards) _dataList.Add((reward.metaType, reward.metaID, reward.value));
        ReloadData();
    }

    public override void ReloadData(bool keepPosition)
    {
        if (!Object.IsActive) return;
        if (!_usingCustomReward) ReadPackage();
        ListView.Gather = CenterArrange && _dataList.Count < LeftArrangeCount ? 0.5f : 0f;
        base.ReloadData(keepPosition);
    }

    public override int GetNumberOfCells() => _dataList.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = ListView.TakeCell(Template);
        var (type, id, count) = _dataList[index];
        ((RewardCell)cell.Control).SetData(type, id, count);
        return cell;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // What was set while the list was out of sight.
        if (HasStarted) ReloadData();
    }

    protected override void OnStart()
    {
        base.OnStart();
        ReloadData();
    }

    private void ReadPackage()
    {
        _dataList.Clear();
        for (var slot = 0; slot < TablePackage.MaxMetaCount && _packageTable?.GetMetaType(slot) is { } type and not eDefineMetaType.None; slot++)
            _dataList.Add((type, _packageTable.GetMetaID(slot), _packageTable.GetMetaValue(slot)));
    }
}
