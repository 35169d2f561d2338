/*
 * Groups the pass steps by pass once the tables are loaded, then walks each group to give every
 * step the stat bonuses gathered so far. GetOrderList serves from that grouping, so it finds steps
 * only after PostProcess.
 */
namespace Shared.StaticData;

/// <summary>The steps of the passes. Each step knows the stat bonuses of both tracks up to itself.</summary>
public sealed class PassOrderDataGroup : StaticDataGroup<TablePassOrder>
{
    private GroupedIndex<long, TablePassOrder> _byPass = GroupedIndex<long, TablePassOrder>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        // Sorting by Order has to come first, because SumBonuses accumulates in list order.
        _byPass = Rows.GroupRows(row => row.PassID, row => row.Order);
        foreach (var pass in _byPass.Keys) SumBonuses(_byPass.Find(pass)!);
    }

    /// <summary>A pass's steps in order.</summary>
    public List<TablePassOrder>? GetOrderList(long passID) => _byPass.Find(passID);

    private static void SumBonuses(List<TablePassOrder> steps)
    {
        var free = new RunningTotals();
        var paid = new RunningTotals();
        foreach (var step in steps)
        {
            if (step.FreeRewardType == eDefinePassRewardType.StatusDelta) free.Add(step.FreeRewardLinkedID, step.FreeRewardValue);
            if (step.PassRewardType == eDefinePassRewardType.StatusDelta) paid.Add(step.PassRewardLinkedID, step.PassRewardValue);
            // Taken after the step's own rewards are added, so its totals include them; steps
            // without a StatusDelta reward carry the earlier totals on.
            step.AccrueFreeStatValues = free.ToList();
            step.AccruePassStatValues = paid.ToList();
        }
    }
}
