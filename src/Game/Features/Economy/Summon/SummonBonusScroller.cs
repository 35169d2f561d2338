using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Player;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>What many summons of one guest bring, from milestone to milestone.</summary>
public sealed class SummonBonusScroller : Scroller
{
    private readonly Label _gachaCountText = new() { Size = 32f, Align = TextAlign.Center };
    private List<TableGachaBonus> _dataList = [];
    private GachaData? _selectedGachaData;

    public SummonBonusScroller()
    {
        CellSize = 230f;
        ListView.IsHorizontal = true;
        ListView.ShowsBar = false;
        ListView.Gap = 0f;
        ListView.Height = SummonBonusCell.Height;
        ListView.Grow = 1f;
    }

    /// <summary>Shows a guest's milestones from the last one that was claimed on. The same guest again leaves the player where they look.</summary>
    public void SetData(GachaData gachaData)
    {
        if (gachaData == _selectedGachaData)
        {
            ShowCount();
            RefreshActiveCellViews();
            return;
        }
        _selectedGachaData = gachaData;
        _dataList = TableManager.Instance.Group<GachaBonusDataGroup>()?.GetBonusList(gachaData.TID) ?? [];
        ReloadData(keepPosition: false);
        if (gachaData.RewardedTID != 0) ListView.JumpTo(Math.Max(0, _dataList.FindLastIndex(row => row.ID == gachaData.RewardedTID)));
    }

    public override void ReloadData(bool keepPosition)
    {
        ShowCount();
        base.ReloadData(keepPosition);
    }

    public override int GetNumberOfCells() => _dataList.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (SummonBonusCell)ListView.TakeCell(SummonBonusCell.Template);
        if (_selectedGachaData is not null) cell.SetData(_dataList[index], _selectedGachaData, index == 0 ? 0 : _dataList[index - 1].GachaCount);
        return cell;
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.GachaRewardResult) RefreshActiveCellViews();
        else if (data.Type == EventType.GachaDataUpdate) ReloadData(keepPosition: true);
        else base.UpdateEvent(data);
    }

    protected override Control CreateLayout() => new Plate("plate.plum")
    {
        Padding = new Edges(20f, 10f), Corner = 30f,
        Children = [new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [_gachaCountText, ListView] }],
    };

    private void ShowCount() => _gachaCountText.Text = $"{_selectedGachaData?.Exp ?? 0}/{_dataList.LastOrDefault()?.GachaCount ?? 0}";
}
