using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Economy.Shop.Currencies;

public sealed class TotalCurrencyScroller : Scroller
{
    private List<TableGoods> _dataList = [];

    public TotalCurrencyScroller()
    {
        CellSize = TotalCurrencyListCell.Height;
        ListView.Gap = 0f;
    }

    public override void ReloadData(bool keepPosition)
    {
        _dataList = [.. TableManager.Instance.Rows<TableGoods>().Where(static row => row.IsViewGoodsList).OrderBy(static row => row.ListOrder)];
        base.ReloadData(keepPosition);
    }

    public override int GetNumberOfCells() => _dataList.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (TotalCurrencyListCell)ListView.TakeCell(TotalCurrencyListCell.Template);
        cell.SetData(_dataList[index]);
        return cell;
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.GoodsUpdate) RefreshActiveCellViews();
        else base.UpdateEvent(data);
    }
}
