/*
 * Shows a tier's chance as its head and splits that chance among the tier's rewards, in proportion
 * to their own rates. SetData sorts the rewards and hands the base class a callback that fills the
 * cell at a given place.
 */
namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>The chance of a tier and, while the group is open, of each hero or pet in it. Featured ones stand first.</summary>
public sealed class SummonProbabilityGroupCell : ProbabilityGroupCell
{
    /// <summary>Percent for each unit of a rate.</summary>
    private const float Percent = 0.0001f;

    private readonly TierLabel _titleText;
    private TableGachaTierRate? _tableData;

    public SummonProbabilityGroupCell(TierLabel title) : base(title)
    {
        _titleText = title;
    }

    public void SetData(TableGachaTierRate tableData, List<TableGachaTierRateGroup> rewards, bool isSpread)
    {
        _tableData = tableData;
        _titleText.Tier = (int)tableData.DefineTier + 1;
        Refresh();
        // Rows whose package isn't found drop out. False sorts before true, so rows with a pick-up
        // order precede those with 0.
        var shown = rewards
            .Select(static row => (Row: row, Package: TableManager.Instance.Get<TablePackage>(row.PackageID))).Where(static entry => entry.Package is not null)
            .OrderBy(static entry => entry.Row.PickUpOrder == 0).ThenBy(static entry => entry.Row.PickUpOrder)
            .ThenByDescending(static entry => entry.Row.RateValue).ThenBy(static entry => entry.Row.ID).ToList();
        // Summed over the shown rows, so their shares add up to the tier's whole chance: 50000 is
        // 5%, and rates of 300 and 100 get 3.75% and 1.25%.
        var total = shown.Sum(static entry => entry.Row.RateValue);
        Show((Math.Max(0, tableData.RateValue) * Percent).ToString("N4", Texts.Culture), isSpread, shown.Count, (cell, i) =>
            cell.SetData(shown[i].Package!, shown[i].Row.PickUpOrder > 0, tableData.RateValue * Percent * ((float)shown[i].Row.RateValue / total)));
    }

    public override void Refresh() => _titleText.Text = _tableData is null ? "" : TableManager.Instance.TextTableData.GetTierText(_tableData.DefineTier);
}
