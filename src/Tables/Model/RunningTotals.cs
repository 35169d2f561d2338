namespace Shared.StaticData;

/// <summary>Sums by key, in the order in which the keys first came.</summary>
internal sealed class RunningTotals
{
    private readonly OrderedDictionary<long, float> _totals = [];

    public void Add(long key, float value) => _totals[key] = _totals.GetValueOrDefault(key) + value;

    public List<(long Key, float Total)> ToList() => [.. _totals.Select(total => (total.Key, total.Value))];
}
