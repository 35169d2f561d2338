/*
 * Fill puts the same rows into both maps before anything is timed; then each benchmark walks the
 * same wanted ids and returns the sum.
 */
using System.Collections.Frozen;
using BenchmarkDotNet.Attributes;
using Shared.StaticData;

namespace Honeymoor.Bench.Tables;

/// <summary>Finding a row by id, against the fastest read-only map there is. It must stay within 1.5 times and allocate nothing.</summary>
[MemoryDiagnoser]
public class RowLookUp
{
    private const int Rows = 10_000;

    private readonly StaticDataGroup<TableLevel> _table = new();
    private readonly long[] _wanted = new long[1000];
    private FrozenDictionary<long, TableLevel> _frozen = FrozenDictionary<long, TableLevel>.Empty;

    [GlobalSetup]
    public void Fill()
    {
        // Ids lie 37 apart, from 1100000 to 1469963, so they have gaps.
        var rows = Enumerable.Range(0, Rows).Select(i => new TableLevel { ID = 1_100_000L + (i * 37) }).ToList();
        _table.InitData(rows);
        _frozen = rows.ToFrozenDictionary(row => row.ID);
        var random = new Random(1);
        // Drawn from the rows, so each look-up hits; the fixed seed repeats the order.
        for (var i = 0; i < _wanted.Length; i++) _wanted[i] = rows[random.Next(Rows)].ID;
    }

    [Benchmark(Baseline = true)]
    public long Frozen()
    {
        var sum = 0L;
        foreach (var id in _wanted) sum += _frozen[id].ID;
        return sum;
    }

    [Benchmark]
    public long Table()
    {
        var sum = 0L;
        // Summing uses each row found; one call times 1000 look-ups.
        foreach (var id in _wanted) sum += _table.Get(id)!.ID;
        return sum;
    }
}
