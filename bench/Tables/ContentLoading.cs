using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;
using Shared.StaticData;

namespace Honeymoor.Bench.Tables;

/// <summary>Reading all design tables as the game does at its start: once, with cold code. It must stay under 300 ms.</summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 8, warmupCount: 0, iterationCount: 1)]
public class ContentLoading
{
    private readonly ContentFolder _folder = new(Path.Combine(AppContext.BaseDirectory, "content"));

    [Benchmark]
    public StaticDataContext Load()
    {
        var context = new StaticDataContext();
        context.Replace(_folder.ReadGameTables());
        return context;
    }
}
