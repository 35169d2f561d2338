using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>The rewards for days of shopping. The last and greatest is always in sight.</summary>
public sealed class ShopDailyRewardScroller : Scroller
{
    private readonly ShopDailyRewardCell _lastDailyRewardCell = new();
    private List<TableDailyShop> _dataList = [];
    private long _shopID;

    public ShopDailyRewardScroller()
    {
        CellSize = ShopDailyRewardCell.Width;
        ListView.IsHorizontal = true;
        ListView.ShowsBar = false;
        ListView.Gap = 16f;
        ListView.Height = ShopDailyRewardCell.Height;
        ListView.Padding = default;
        ListView.Grow = 1f;
        _lastDailyRewardCell.Control.Width = ShopDailyRewardCell.Width;
    }

    /// <summary>The same shop again leaves the player where they look.</summary>
    public void SetData(long shopID)
    {
        var isSame = shopID == _shopID;
        _shopID = shopID;
        ReloadData(keepPosition: isSame);
    }

    public override void ReloadData(bool keepPosition)
    {
        var rows = TableManager.Instance.Group<DailyShopDataGroup>()?.GetDailyShopList(_shopID) ?? [];
        _dataList = [.. rows.SkipLast(1)];
        _lastDailyRewardCell.Control.SetActive(rows.Count > 0);
        _lastDailyRewardCell.SetData(rows.LastOrDefault());
        base.ReloadData(keepPosition);
    }

    public override int GetNumberOfCells() => _dataList.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (ShopDailyRewardCell)ListView.TakeCell(ShopDailyRewardCell.Template);
        cell.SetData(_dataList[index]);
        return cell;
    }

    protected override Control CreateLayout() => new Row { Gap = 16f, Children = [ListView, _lastDailyRewardCell.Control] };
}
