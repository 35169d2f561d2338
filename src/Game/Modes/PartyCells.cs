using Honeymoor.Game.View.Hud;

namespace Honeymoor.Game.Modes;

/// <summary>A cell for each fighter of one side of a battle: health, and the wait for the skill.</summary>
public sealed class PartyCells : Control
{
    /// <summary>As many heroes as a party may have.</summary>
    private const int CellCount = 10;

    private const float Gap = 8f;

    private readonly ArenaHeroHudCell[] _cells;

    /// <param name="cellsPerRow">The front row stands outside.</param>
    public PartyCells(bool isMine = true, int cellsPerRow = CellCount) : base("Party")
    {
        _cells = [.. Enumerable.Range(0, CellCount).Select(_ => ArenaHeroHudCell.Create(isMine))];
        var grid = new Grid { Columns = cellsPerRow, ColumnGap = Gap, RowGap = Gap };
        for (var i = 0; i < CellCount; i++)
        {
            // The opponent's cells begin at the right. Places that nobody has stay free.
            var place = isMine ? i : i / cellsPerRow * cellsPerRow + cellsPerRow - 1 - i % cellsPerRow;
            grid.Add(new Control { Height = 120f, Children = [_cells[place].Object] });
        }
        Add(new Plate("well.dark") { Padding = new Edges(10f), Children = [grid] });
    }

    /// <summary>Gives each fighter a cell.</summary>
    public void SetData(IEnumerable<Orv.Character> fighters)
    {
        Clear();
        foreach (var (cell, fighter) in _cells.Zip(fighters))
        {
            cell.Object.SetActive(true);
            cell.SetData(fighter);
        }
    }

    public void Clear()
    {
        foreach (var cell in _cells) cell.Object.SetActive(false);
    }

    /// <summary>One tick has passed.</summary>
    public void Refresh()
    {
        foreach (var cell in _cells)
        {
            if (!cell.Object.ActiveSelf) continue;
            cell.UpdateHealth();
            cell.UpdateCooltime();
        }
    }
}
