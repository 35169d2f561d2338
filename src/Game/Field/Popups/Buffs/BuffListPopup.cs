/*
 * Lists what GlobalBuffs collects, one BuffListCell for each entry, or an empty view when there is
 * none. The entries are a copy taken on opening and whenever a buff is added or removed; the
 * scroller's cells are filled from it by index.
 */
namespace Honeymoor.Game.Field.Popups;

/// <summary>The buffs of the whole party with what they do and how long they last.</summary>
public sealed class BuffListPopup : BaseScrollerPopup
{
    private readonly CellTemplate _template = new(static () => BuffListCell.Create());
    private readonly List<GlobalBuffs.Entry> _entries = [];
    private readonly EmptyState _emptyView = new();

    public BuffListPopup()
    {
        nameTID = "UI_BuffList_Title";
        CellSize = 150f;
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        // Refilled before the base call, since GetNumberOfCells and GetCellView answer from these
        // entries. Expired buffs stay listed as long as the player data holds them.
        GlobalBuffs.Collect(_entries, withExpired: true);
        _emptyView.SetActive(_entries.Count == 0);
        base.ReloadData();
    }

    public override int GetNumberOfCells() => _entries.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (BuffListCell)Scroller.TakeCell(_template);
        var (tID, endTime, freedom) = _entries[index];
        // The freedom from shows has id 0 and brings its own icon and texts, so it bypasses the
        // buff table.
        if (freedom is null) cell.SetData(tID, endTime);
        else cell.SetData(freedom.IconLink, freedom.NameTID, freedom.DecriptionTID, endTime);
        return cell;
    }

    public override void SetText()
    {
        base.SetText();
        RefreshActiveCellViews();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.AddBuff or EventType.RemoveBuff) ReloadData();
    }

    protected override Control CreateLayout()
    {
        Localized("UI_BuffList_Empty", _emptyView.Missing);
        Localized("UI_BuffList_Advice", _emptyView.Advice);
        Scroller.Grow = 1f;
        return Wire(new Dialog { Content = [_emptyView, Scroller] });
    }
}
