namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>One part of the shop: its name, when it is filled anew, and its products on their shelves.</summary>
public sealed class ShopProductGroup : Control
{
    /// <summary>The picture of the board below a row.</summary>
    public const string Board = "shop-shelf";

    /// <summary>By which products stand before the edge of their board.</summary>
    public const float Overlap = 8f;

    private readonly Heading _titleText = new("") { Grow = 1f };
    private readonly Plate _countdown = new() { Height = 56f, Corner = 22f, Padding = new Edges(16f, 0f, 20f, 0f) };
    private readonly RemainTimeText _remainTime;
    private DateTime _nextRefreshTime;

    /// <param name="columns">Products side by side.</param>
    public ShopProductGroup(int columns) : base("Shelf")
    {
        var remainTime = RemainTimeText.On(out _remainTime);
        (remainTime.Size, remainTime.Color) = (28f, "butter");
        _countdown.Add(new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [new Image("clock") { Width = 36f, Height = 36f }, remainTime] });
        Container = new Grid { Columns = columns, ColumnGap = 18f, RowGap = 54f, Padding = new Edges(0f, 0f, 0f, 30f) };
        Add(new Column
        {
            Gap = 18f,
            Children = [new Row { Gap = 18f, ChildAnchor = Anchor.Middle, Children = [_titleText, _countdown] }, Container],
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

    /// <summary>Lets the judges have what is free in the last row.</summary>
    internal void Seat(ShopJudges judges)
    {
        Container.Add(judges);
        var products = Container.Children.Count(static child => child is ShopProductItem { ActiveSelf: true });
        judges.FreePlaces = (Container.Columns - products % Container.Columns) % Container.Columns;
    }

    /// <summary>A board below each row.</summary>
    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var board = Look.Pictures[Board];
        var high = Bounds.Width * board.Area.Height / board.Area.Width;
        var drawn = 0f;
        foreach (var child in Container.Children)
        {
            if (child is not Control { IsActive: true, Floats: false } product || product.Bounds.Bottom <= drawn) continue;
            drawn = product.Bounds.Bottom;
            board.Draw(canvas, Look.Images, SKRect.Create(0f, Container.Bounds.Top + drawn - Overlap, Bounds.Width, high), opacity.AsTint());
        }
    }

    public void ReloadData()
    {
        if (TableData is not { } row) return;
        _titleText.Text = Texts.Find(row.ShopCategoryName);
        _countdown.SetActive(row.RefreshTime != eDefineRefreshTime.None);
        _remainTime.CountMinutes("UI_Shop_UpdateTime_1", row.RefreshTime == eDefineRefreshTime.None ? null : _nextRefreshTime);
    }
}
