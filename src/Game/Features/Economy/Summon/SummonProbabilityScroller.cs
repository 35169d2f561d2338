/*
 * Lists the tiers of a banner at one level and remembers by tier which groups are open. SetData
 * collects the rows and the open states before it reloads, since the base class then asks for the
 * rows, their heights and their contents. A tap on a group changes its state and reloads in place.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>A group for each tier, the best first. Groups open and close.</summary>
public sealed class SummonProbabilityScroller : RowScroller<TableGachaTierRate, SummonProbabilityGroupCell>
{
    private readonly Dictionary<eDefineTier, bool> _spreadGroupList = [];
    private List<TableGachaTierRate> _itemList = [];
    private long _gachaTID;

    public SummonProbabilityScroller() : base(static () => new SummonProbabilityGroupCell(new TierLabel()))
    {
        CellSize = SummonProbabilityGroupCell.HeadHeight;
    }

    /// <summary>Shows the chances at a level, with all groups open.</summary>
    public void SetData(GachaData gachaData, int level)
    {
        _gachaTID = gachaData.TID;
        var rates = TableManager.Instance.Group<GachaTierRateDataGroup>()?.FindListByGachaLevelID(gachaData.GachaTableData?.TierRateKey ?? 0, level) ?? [];
        // Tiers without a chance get no group.
        _itemList = [.. rates.Where(static rate => rate.RateValue > 0).OrderByDescending(static rate => rate.DefineTier)];
        // Every listed tier needs an entry before the reload, because the height and the contents
        // read the dictionary by key and a missing one would throw.
        foreach (var rate in _itemList) _spreadGroupList[rate.DefineTier] = true;
        ReloadData(keepPosition: false);
    }

    /// <summary>
    /// A closed group is as high as its head; an open one adds the height for its number of
    /// rewards.
    /// </summary>
    public override float GetCellViewSize(int index) =>
        CellSize + (_spreadGroupList[DataList[index].DefineTier] ? SummonProbabilityGroupCell.HeightOf(FindRewards(DataList[index]).Count) : 0f);

    protected override IEnumerable<TableGachaTierRate> Load() => _itemList;

    protected override void Show(SummonProbabilityGroupCell cell, TableGachaTierRate data)
    {
        cell.OnSpreadGroupDelegate = isSpread => OnSpreadGroup(data.DefineTier, isSpread);
        cell.SetData(data, FindRewards(data), _spreadGroupList[data.DefineTier]);
    }

    private void OnSpreadGroup(eDefineTier tier, bool isSpread)
    {
        _spreadGroupList[tier] = isSpread;
        // The heights have changed, so the list is laid out anew, but the player stays where he
        // was.
        ReloadData(keepPosition: true);
    }

    private List<TableGachaTierRateGroup> FindRewards(TableGachaTierRate rate) =>
        TableManager.Instance.Group<GachaTierRateGroupDataGroup>()?.FindList(_gachaTID, rate.GachaLevel, rate.DefineTier) ?? [];
}
