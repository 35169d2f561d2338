namespace Honeymoor.Importer.Design;

/// <summary>How many times the gold and hero experience that the sheet of ranks names hunting brings.</summary>
public sealed class HuntPace(DesignFolder design)
{
    private readonly List<(int Rank, double Times)> _steps =
        [.. design.Document("modes").Row("hunt").Rows("Steps").Select(step => (step.Int("Rank"), step.Double("Times")))];

    /// <summary>What holds from the last step on.</summary>
    public double Last => _steps[^1].Times;

    /// <summary>Grows or falls evenly from step to step, so that nobody gains much by one rank more before he goes to bed.</summary>
    public double At(int rank)
    {
        var next = _steps.FindIndex(step => step.Rank > rank);
        if (next < 0) return Last;
        if (next == 0) return _steps[0].Times;
        var (before, after) = (_steps[next - 1], _steps[next]);
        return before.Times * Math.Pow(after.Times / before.Times, (double)(rank - before.Rank) / (after.Rank - before.Rank));
    }
}
