/*
 * Shows the goods that a dungeon costs: icon, number held and a countdown. SetData stores the
 * dungeon and ReloadData draws it, again at each goods event, while OnFrame renews only the
 * countdown. Before SetData there is no dungeon, so ReloadData does nothing and the countdown text
 * is empty.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>How many keys the player has for a dungeon, and when the next one comes.</summary>
public sealed class DungeonKeys : BasePanel
{
    private readonly Image _icon = new("key") { Width = 66f, Height = 66f };
    private readonly Label _count = new() { Size = 42f };
    private readonly Label _timer = new() { Kind = TextKind.Body, Size = 28f, Grow = 1f };

    private TableDungeon? _dungeonTable;

    /// <summary>The timer stands at the far end, not beside the number.</summary>
    public bool IsWide { get; init; }

    private static BrevansData Player => DataManager.Instance.BrevansData;

    public void SetData(TableDungeon row)
    {
        _dungeonTable = row;
        ReloadData();
    }

    public override void ReloadData()
    {
        if (_dungeonTable is not { } row) return;
        _icon.Icon = IconGoods.IconOf(row.MetaID);
        var held = Player.GetGoods(row.MetaID);
        _count.Text = held.ToString(CultureInfo.InvariantCulture);
        // Zero turns the number coral; any other holding passes null, which sets no colour of its
        // own.
        _count.Color = held > 0 ? default(Tint?) : "coral";
        RefreshTimer();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.GoodsUpdate) ReloadData();
    }

    protected override Control CreateLayout()
    {
        // IsWide is an init property, still unset when the field initializers run, so the
        // alignment waits until here.
        _timer.Align = IsWide ? TextAlign.Right : TextAlign.Left;
        return new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [_icon, _count, _timer] };
    }

    protected override void OnFrame() => RefreshTimer();

    private void RefreshTimer()
    {
        var time = _dungeonTable is { } row ? Player.GetGoodsTimerString(row.MetaID) : "";
        var text = time.Length > 0 ? Texts.Format("UI_Common_Button_11", time) : "";
        // OnFrame comes here each frame, so the label is touched only when its text changes.
        if (_timer.Text == text) return;
        _timer.Text = text;
        _timer.SetActive(text.Length > 0);
    }
}
