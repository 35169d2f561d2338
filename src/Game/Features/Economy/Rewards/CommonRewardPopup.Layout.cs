namespace Honeymoor.Game.Features.Economy.Rewards;

public partial class CommonRewardPopup
{
    private const int MostColumns = 5;
    private const float CellSize = 148f;
    private const float CellGap = 18f;

    private readonly Grid _grid = new("Rewards")
    {
        Columns = MostColumns, ColumnGap = CellGap, RowGap = CellGap, Margin = new Edges(0f, 18f), Anchor = Anchor.TopCenter,
    };
    private readonly ScrollView _scroll = new("Rewards") { Grow = 1f };

    protected override Control CreateLayout() => CreateDialog([Description()], []);

    /// <summary>The dialog with the rewards below some content of the popup's own.</summary>
    protected Dialog CreateDialog(IReadOnlyList<SceneObject> content, IReadOnlyList<SceneObject> buttons)
    {
        var dialog = CreateBareDialog(content, buttons);
        // Lumo is happy about everything that somebody gets.
        dialog.Sheet.Add(new FigureView("lumo")
        {
            Floats = true, Anchor = Anchor.At(0.07f, 0f), Pivot = new(0.5f, 1f), Offset = new(0f, -66f), FigureScale = 1.1f, Mood = "happy", FacesRight = true, TakesInput = false,
        });
        return dialog;
    }

    /// <summary>The same where nobody stands on the sheet.</summary>
    protected Dialog CreateBareDialog(IReadOnlyList<SceneObject> content, IReadOnlyList<SceneObject> buttons)
    {
        _scroll.Content = new Control { Children = [_grid] };
        _grid.GathersRest = true;
        return Wire(buttons.Count == 0 ? new Dialog { Content = [.. content, _scroll] } : new Dialog { Content = [.. content, _scroll], Buttons = buttons });
    }

    /// <summary>The same with the popup's name on the paper, where a long one has room, and another text on the ribbon.</summary>
    protected Dialog CreateNamedDialog(string headTID)
    {
        var name = Paragraph();
        var dialog = CreateDialog([name], []);
        Localized(headTID, dialog.Title);
        nameText = name;
        return dialog;
    }

    /// <summary>A few rewards stand in the middle.</summary>
    private void FitColumns()
    {
        _grid.Columns = Math.Min(MostColumns, _cellList.Count(static cell => cell.ActiveSelf));
        _grid.Width = _grid.Columns * (CellSize + CellGap) - CellGap;
    }
}
