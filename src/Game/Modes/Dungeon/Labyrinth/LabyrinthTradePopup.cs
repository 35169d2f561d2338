/*
 * Shows up to six wares of the labyrinth's trader in a three-column grid under her picture.
 * Opening, a change of text, and the events for a purchase or a change of goods all end in
 * ReloadData, which reads the trade list afresh and fills the cells by position. The cells are
 * built once with the popup and afterwards only shown, hidden or refilled.
 */
namespace Honeymoor.Game.Modes.Dungeon.Labyrinth;

/// <summary>What the trader of a floor has on her back.</summary>
public sealed class LabyrinthTradePopup : BasePopup
{
    private const int CellCount = 6, Columns = 3;

    private readonly LabyrinthTradeCell[] _tradeCells = [.. Enumerable.Range(0, CellCount).Select(static _ => new LabyrinthTradeCell())];
    private readonly FigureView _trader = new("snailor") { Skin = "sally", FigureScale = 2.35f, TakesInput = false };

    public LabyrinthTradePopup()
    {
        nameTID = "Maze_Name_Trader";
    }

    private static DataManager Player => DataManager.Instance;

    public override void OpenPopup()
    {
        if (IsActive) return;
        // ReloadData returns at once while the popup is inactive, so the base has to open it
        // first.
        base.OpenPopup();
        ReloadData();
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        base.ReloadData();
        for (var i = 0; i < _tradeCells.Length; i++)
        {
            // Past the end of the list this gives a default pair. With four items, cells 4 and 5
            // find no row for their ware and are hidden.
            var (ware, hero) = Player.LabyrinthTradeItems.ElementAtOrDefault(i);
            var row = TableManager.Instance.Get<TableLabyrinthTraderItem>(ware);
            _tradeCells[i].SetActive(row is not null);
            if (row is not null) _tradeCells[i].SetData(row, hero);
        }
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.Labyrinth_BuyItem or EventType.GoodsUpdate) ReloadData();
    }

    protected override Control CreateLayout()
    {
        var scene = new Painting("maze-shop") { Corner = 32f };
        scene.Put(_trader, 500f, 766f);
        var coins = new IconGoods(eDefineGoods.LabyrinthCoin).AsControl();
        (coins.Anchor, coins.Margin) = (Anchor.BottomRight, new Edges(0f, 0f, 16f, 12f));
        return Wire(new Dialog
        {
            Content =
            [
                new Control { Children = [scene, coins, new Painting("maze-awning") { Anchor = Anchor.Top, Margin = new Edges(-58f, -96f, -58f, 0f) }] },
                new Grid { Columns = Columns, ColumnGap = 14f, RowGap = 14f, Children = [.. _tradeCells] },
            ],
        });
    }
}
