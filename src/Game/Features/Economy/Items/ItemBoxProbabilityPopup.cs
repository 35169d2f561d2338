/*
 * Lists what a random box can yield, with chances in percent. SetData hands the box's group to the
 * nested scroller, which reads the matching rows from the static tables and sums their rates; its
 * cells then turn a rate into a share of that sum. ReloadData only redraws the rows already held,
 * so another group needs SetData.
 */
using Honeymoor.Game.Features.Economy.Summon;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>What a random box may hold, and how often. Only its first part counts; what lies beside that comes with it.</summary>
public sealed class ItemBoxProbabilityPopup : BasePopup
{
    private readonly ChanceScroller _scroller = new();

    public ItemBoxProbabilityPopup()
    {
        nameTID = "UI_Summon_Chances";
    }

    public void SetData(long groupID) => _scroller.SetData(groupID);

    public override void ReloadData() => _scroller.ReloadData();

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Height = 900f;
        return Wire(new Dialog { Content = [list] });
    }

    private sealed class ChanceScroller : GridScroller<TableRandomBox, SummonProbabilityCell>
    {
        private const long FirstPart = 1;

        private List<TableRandomBox> _rows = [];
        private int _totalRate;

        public ChanceScroller() : base(static () => new SummonProbabilityCell())
        {
            CellSize = 232f;
        }

        public void SetData(long groupID)
        {
            _rows = TableManager.Instance.Group<RandomBoxDataGroup>()?.GetGroupDatas(groupID)?.FindAll(static row => row.SubGroup == FirstPart) ?? [];
            // Rows of other parts must stay out of this sum, or the shares of the listed rows
            // would fall short of 100.
            _totalRate = _rows.Sum(static row => row.Rate);
            ReloadData();
        }

        protected override IEnumerable<TableRandomBox> Load() => _rows;

        protected override void Show(SummonProbabilityCell cell, TableRandomBox data)
        {
            var package = TableManager.Instance.Get<TablePackage>(data.Reward);
            cell.SetActive(package is not null);
            // The cast stops the division from dropping the fraction: a rate of 30 in a total of
            // 200 gives 15. A row without a package is hidden but still counts in the total.
            if (package is not null) cell.SetData(package, isFeatured: false, (float)data.Rate / _totalRate * 100f, showName: true);
        }
    }
}
