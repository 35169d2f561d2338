namespace Shared.StaticData;

/// <summary>Chains of traits. Each node knows its neighbours and the totals of its chain up to itself.</summary>
public sealed class TraitMasteryDataGroup : StaticDataGroup<TableTraitMastery>
{
    private GroupedIndex<int, TableTraitMastery> _byChain = GroupedIndex<int, TableTraitMastery>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        _byChain = Rows.GroupRows(row => row.Group, row => row.Order);
        foreach (var chain in _byChain.Keys) LinkChain(_byChain.Find(chain)!);
    }

    /// <summary>The nodes of a chain in order.</summary>
    public List<TableTraitMastery>? GetGroupData(int group) => _byChain.Find(group);

    public IReadOnlyList<int> GetGroupList() => _byChain.Keys;

    public TableTraitMastery? FindData(int group, int order) =>
        _byChain.Find(group).FirstWhere(order, static (row, wanted) => row.Order == wanted);

    /// <summary>The first node of that effect in any chain.</summary>
    public TableTraitMastery? FindData(eDefineMasteryType type) =>
        Rows.FirstWhere(type, static (row, wanted) => row.Type == wanted);

    private static void LinkChain(List<TableTraitMastery> chain)
    {
        var totals = new RunningTotals();
        for (var i = 0; i < chain.Count; i++)
        {
            var node = chain[i];
            node.Index = i;
            node.PreviousTraitMastery = chain.At(i - 1);
            node.NextTraitMastery = chain.At(i + 1);
            totals.Add(node.Type == eDefineMasteryType.StatusDelta ? node.LinkID : (long)node.Type, node.Value);
            node.AccrueStatValues = totals.ToList();
        }
    }
}
