namespace Honeymoor.Engine.Ui.Lists;

/// <summary>What a <see cref="ListView"/> shows. It is asked for all sizes at a reload, and for a cell when its row comes into view.</summary>
public interface IListSource
{
    int CountCells(ListView list);

    /// <summary>Length of a row along the way the list scrolls, in units.</summary>
    float SizeOfCell(ListView list, int index);

    /// <summary>Takes a cell with <see cref="ListView.TakeCell"/> and fills it for the row.</summary>
    ListCell CellFor(ListView list, int index);
}
