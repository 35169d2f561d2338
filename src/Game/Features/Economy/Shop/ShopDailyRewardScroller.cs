/*
 * Lists the rewards of one daily shop in a scrolling row, with the last one in a cell of its own
 * beside it. SetData stores the shop's ID and reloads; Load reads the rows for that ID and splits
 * them between the list and the fixed cell.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>The rewards for days of shopping. The last and greatest is always in sight.</summary>
public sealed class ShopDailyRewardScroller : RowScroller<TableDailyShop, ShopDailyRewardCell>
{
    private readonly ShopDailyRewardCell _lastDailyRewardCell = new();
    private long _shopID;

    public ShopDailyRewardScroller() : base(static () => new ShopDailyRewardCell())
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
        // Has to be compared before the field is overwritten, or it would always be true.
        var isSame = shopID == _shopID;
        _shopID = shopID;
        ReloadData(keepPosition: isSame);
    }

    protected override IEnumerable<TableDailyShop> Load()
    {
        var rows = TableManager.Instance.Group<DailyShopDataGroup>()?.GetDailyShopList(_shopID) ?? [];
        _lastDailyRewardCell.Control.SetActive(rows.Count > 0);
        _lastDailyRewardCell.SetData(rows.LastOrDefault());
        // The last row already has its own cell: of 7 rows, 6 scroll. With no rows the list is
        // empty and the fixed cell is hidden.
        return rows.SkipLast(1);
    }

    protected override Control CreateLayout() => new Row { Gap = 16f, Children = [ListView, _lastDailyRewardCell.Control] };
}
