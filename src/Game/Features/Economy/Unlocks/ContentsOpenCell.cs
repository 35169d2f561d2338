/*
 * Builds one cell of the row of opened contents and redraws it from the scroller that owns the
 * list. Create makes the controls, SetData ties the cell to a scroller and an entry, and Refresh
 * asks that scroller for the row each time, so the cell keeps an index and no copy of the data. A
 * tap goes back to the scroller through Choose.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Unlocks;

/// <summary>A part of the game with its sign and name; bright in the middle of the row, pale beside it.</summary>
public sealed class ContentsOpenCell : ListCell
{
    private readonly Plate _plate = new("plate.menu") { Corner = 40f, Padding = new Edges(12f, 20f), Margin = new Edges(0f, 10f), BlocksPointer = false };
    private readonly Image _icon = new() { Width = 130f, Height = 130f, Anchor = Anchor.TopCenter };
    private readonly Label _name = new() { Align = TextAlign.Center, Fit = TextFit.Wrap, Size = 28f };
    private ContentsOpenScroller? _scroller;
    private int _entry;

    public static Control Create()
    {
        var cell = new ContentsOpenCell();
        cell._plate.Add(new Column { Gap = 10f, Gather = 0.5f, Children = [cell._icon, cell._name] });
        return new Control { Children = [cell._plate, new TapArea(cell.OnClickCell)] }.With(cell);
    }

    public void SetData(ContentsOpenScroller scroller, int entry)
    {
        (_scroller, _entry) = (scroller, entry);
        Refresh();
    }

    public override void Refresh()
    {
        // Null before SetData and for an entry outside the list; the plate is then hidden, so its
        // old icon and name aren't seen.
        var row = _scroller?.DataAt(_entry);
        _plate.SetActive(row is not null);
        if (row is null) return;
        UIAssetHelper.LoadImageFromPath(_icon, row.UnLockIcon);
        _name.Text = Texts.Find(row.UnLockContentsName);
        var isChosen = _scroller!.Chosen == _entry;
        _plate.Surface = isChosen ? "plate.success" : "plate.menu";
        _plate.Opacity = isChosen ? 1f : 0.6f;
    }

    public void OnClickCell()
    {
        if (_scroller?.DataAt(_entry) is not null) _scroller.Choose(_entry);
    }
}
