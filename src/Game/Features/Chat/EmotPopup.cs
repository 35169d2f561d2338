/*
 * Shows the stickers a player may use, five to a row, and reports the one that is tapped.
 * OpenPopup makes the scroller load its rows anew; the scroller fills them up with nulls to whole
 * rows and hands each entry to an EmotCell. A tap travels back from the cell through the pick
 * delegate to OnClickEmoticon, and what follows is up to whoever listens there.
 */
namespace Honeymoor.Game.Features.Chat;

/// <summary>A sheet of stickers. It lies on the chat that it belongs to.</summary>
public sealed class EmotPopup : BasePopup
{
    private readonly EmotScroller _scroller;

    public EmotPopup()
    {
        // The event is read at the time of the tap, so listeners that subscribe after construction
        // are reached too, and without one the tap does nothing.
        _scroller = new EmotScroller(tID => OnClickEmoticon?.Invoke(tID));
    }

    /// <summary>The player has picked a sticker.</summary>
    public event Action<long>? OnClickEmoticon;

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData() => _scroller.ReloadData(keepPosition: false);

    protected override Control CreateLayout() =>
        new Plate("sheet") { Padding = new Edges(24f, 14f), Children = [_scroller.AsControl()] };
}

/// <summary>The stickers that the player may use, five in a row. Free places stay dashed.</summary>
internal sealed class EmotScroller : GridScroller<TableChatEmoticon?, EmotCell>
{
    private const int PerRow = 5;
    private const int LeastRows = 3;

    public EmotScroller(Action<long> pick) : base(() => new EmotCell(pick))
    {
        (Columns, CellSize) = (PerRow, EmotCell.High);
    }

    protected override IEnumerable<TableChatEmoticon?> Load()
    {
        var player = DataManager.Instance;
        var usable = TableManager.Instance.Rows<TableChatEmoticon>()
            .Where(row => row.Acquire == 0 || player.OwnsLooks(eDefineItemType.Emotionicon, row.ID)).ToList();
        // Rounds up to whole rows, three at least: 17 stickers give (17 + 4) / 5 = 4 rows, so 20
        // places and 3 nulls; none at all still give 15 free places.
        var places = Math.Max(LeastRows, (usable.Count + PerRow - 1) / PerRow) * PerRow;
        return usable.Concat(Enumerable.Repeat<TableChatEmoticon?>(null, places - usable.Count));
    }

    protected override void Show(EmotCell cell, TableChatEmoticon? data) => cell.SetData(data);
}

/// <summary>One sticker.</summary>
internal sealed class EmotCell : Control
{
    public const float High = 184f;

    private readonly Image _icon = new() { Margin = new Edges(6f) };
    private readonly Plate _free = new("place") { Margin = new Edges(12f), BlocksPointer = false };

    public EmotCell(Action<long> pick) : base("Sticker")
    {
        Height = High;
        Add(_free);
        Add(_icon);
        Add(new TapArea(() =>
        {
            // The tap area covers free places as well, and their TID of 0 must not be reported as
            // a sticker.
            if (TID != 0) pick(TID);
        }));
    }

    /// <summary>0 for a free place.</summary>
    public long TID { get; private set; }

    public void SetData(TableChatEmoticon? tableData)
    {
        // Sticker and free place are both set on each call, so nothing remains of what the cell
        // showed before.
        TID = tableData?.ID ?? 0;
        _icon.SetActive(tableData is not null);
        _free.SetActive(tableData is null);
        _icon.LocalTurn = TID % 2 == 0 ? 5f : -5f;
        UIAssetHelper.LoadImageFromPath(_icon, tableData?.Emoticon);
    }
}
