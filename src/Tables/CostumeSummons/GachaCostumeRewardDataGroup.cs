namespace Shared.StaticData;

/// <summary>What the numbered draws of each costume summon can give; draw n stands at position n - 1.</summary>
public sealed class GachaCostumeRewardDataGroup : StaticDataGroup<TableGachaCostumeReward>
{
    private readonly Dictionary<long, List<List<TableGachaCostumeReward>>> _drawsBySummon = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _drawsBySummon.Clear();
        foreach (var row in Rows)
        {
            if (row.GachaNumber < 1)
            {
                context.Warn(row, $"draw number {row.GachaNumber} is below 1; the row is left out");
                continue;
            }
            if (!_drawsBySummon.TryGetValue(row.GachaCostumeID, out var draws)) _drawsBySummon.Add(row.GachaCostumeID, draws = []);
            while (draws.Count < row.GachaNumber) draws.Add([]);
            draws[row.GachaNumber - 1].Add(row);
        }
    }

    public List<List<TableGachaCostumeReward>>? FindData(long gid) => _drawsBySummon.GetValueOrDefault(gid);

    /// <summary>The pool of the draw after <paramref name="num"/> draws; null when there is no further one.</summary>
    public List<TableGachaCostumeReward>? FindData(long gid, int num) => FindData(gid).At(num);

    /// <summary>The sum of the displayed weights of the draw after <paramref name="num"/> draws.</summary>
    public long FindMaxRate(long gid, int num) => FindData(gid, num)?.Sum(row => (long)row.ViewRateValue) ?? 0;

    public int FindGachaMaxCount(long gid) => FindData(gid)?.Count ?? 0;

    /// <summary>The entry that is the costume itself.</summary>
    public TableGachaCostumeReward? FindCostumeData(long gid) =>
        FindData(gid)?.SelectMany(draw => draw).FirstOrDefault(row => row.LegendCostume);
}
