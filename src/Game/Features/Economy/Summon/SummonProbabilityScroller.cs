using Common;
using Honeymoor.Game.Player;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>A group for each tier, the best first. Groups open and close.</summary>
public sealed class SummonProbabilityScroller : Scroller
{
    private readonly Dictionary<eDefineTier, bool> _spreadGroupList = [];
    private List<TableGachaTierRate> _itemList = [];
    private long _gachaTID;

    public SummonProbabilityScroller()
    {
        CellSize = SummonProbabilityGroupCell.HeadHeight;
    }

    /// <summary>Shows the chances at a level, with all groups open.</summary>
    public void SetData(GachaData gachaData, int level)
    {
        _gachaTID = gachaData.TID;
        var rates = TableManager.Instance.Group<GachaTierRateDataGroup>()?.FindListByGachaLevelID(gachaData.GachaTableData?.TierRateKey ?? 0, level) ?? [];
        _itemList = [.. rates.Where(static rate => rate.RateValue > 0).OrderByDescending(static rate => rate.DefineTier)];
        foreach (var rate in _itemList) _spreadGroupList[rate.DefineTier] = true;
        ReloadData(keepPosition: false);
    }

    public override int GetNumberOfCells() => _itemList.Count;

    public override float GetCellViewSize(int index) =>
        CellSize + (_spreadGroupList[_itemList[index].DefineTier] ? SummonProbabilityGroupCell.HeightOf(FindRewards(_itemList[index]).Count) : 0f);

    public override ListCell GetCellView(int index)
    {
        var cell = (SummonProbabilityGroupCell)ListView.TakeCell(SummonProbabilityGroupCell.Template);
        var rate = _itemList[index];
        cell.OnSpreadGroupDelegate = isSpread => OnSpreadGroup(rate.DefineTier, isSpread);
        cell.SetData(rate, FindRewards(rate), _spreadGroupList[rate.DefineTier]);
        return cell;
    }

    private void OnSpreadGroup(eDefineTier tier, bool isSpread)
    {
        _spreadGroupList[tier] = isSpread;
        ReloadData(keepPosition: true);
    }

    private List<TableGachaTierRateGroup> FindRewards(TableGachaTierRate rate) =>
        TableManager.Instance.Group<GachaTierRateGroupDataGroup>()?.FindList(_gachaTID, rate.GachaLevel, rate.DefineTier) ?? [];
}
