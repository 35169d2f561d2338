namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>One shelf of the shop: its name, when it is filled anew, and its products.</summary>
public sealed class ShopProductGroup : Control
{
    private readonly Heading _titleText = new("") { Grow = 1f };
    private readonly RemainTimeText _remainTime;
    private DateTime _nextRefreshTime;

    /// <param name="columns">Products side by side.</param>
    public ShopProductGroup(int columns) : base("Shelf")
    {
        var remainTime = RemainTimeText.On(out _remainTime);
        Container = new Grid { Columns = columns, ColumnGap = 18f, RowGap = 20f };
        Add(new Column
        {
            Gap = 18f,
            Children = [new Row { Gap = 18f, ChildAnchor = Anchor.Middle, Children = [_titleText, remainTime] }, Container],
        });
    }

    /// <summary>Carries the products.</summary>
    public Grid Container { get; }

    public TableShop? TableData { get; private set; }

    public void SetData(TableShop? row, DateTime nextRefreshTime)
    {
        if (row is null) return;
        (TableData, _nextRefreshTime) = (row, nextRefreshTime);
        ReloadData();
    }

    public void ReloadData()
    {
        if (TableData is not { } row) return;
        _titleText.Text = Texts.Find(row.ShopCategoryName);
        _remainTime.CountMinutes("UI_Shop_UpdateTime_1", row.RefreshTime == eDefineRefreshTime.None ? null : _nextRefreshTime);
    }
}
