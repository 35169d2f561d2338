/*
 * Lists the results in the order in which they are given. SetData stores them and reloads, and the
 * list is then filled through GetNumberOfCells and GetCellView, which takes a cell from the
 * scroller and gives it the result at its index.
 */
namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>What was learnt when all studies of a region went on at once.</summary>
public sealed class MonsterLabSubmitResultPopup : BaseScrollerPopup
{
    private readonly CellTemplate _template = new(static () => new MonsterLabSubmitResultCellView().Control);

    private IReadOnlyList<(long TID, int Level, int Gain)> _dataList = [];

    public MonsterLabSubmitResultPopup()
    {
        nameTID = "UI_MonsterLab_Result";
        CellSize = 92f;
    }

    public void SetData(IReadOnlyList<(long TID, int Level, int Gain)> results)
    {
        // The list is kept by reference, so the caller mustn't change it while the popup shows it.
        _dataList = results;
        ReloadData();
    }

    public override int GetNumberOfCells() => _dataList.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (MonsterLabSubmitResultCellView)Scroller.TakeCell(_template);
        cell.SetData(_dataList[index]);
        return cell;
    }

    protected override Control CreateLayout()
    {
        Scroller.MostHeight = 900f;
        return Wire(new Dialog { Content = [Scroller], Buttons = [ConfirmButton()] });
    }
}
