/*
 * Attaches two groups of changes to the stats, growth by map rank and summed bonuses, and takes
 * the old ones back when they are applied again. Both go through AttachStatusDeltaInternal, and
 * the lists keep the serials needed to detach. DetachAllStatusDeltaInternal starts those serials
 * anew, so it has to empty the lists too; a stale serial could detach a different change.
 */
namespace Shared.Actor;

public sealed partial class StatController
{
    private readonly List<long> _mapRankSerials = [];
    /// <summary>
    /// Runs parallel to the serials: the same index means the same stat.
    /// </summary>
    private readonly List<(eDefineStatType Type, float Before, float After)> _mapRankStats = [];
    private readonly List<InfluenceSum> _influenceSerials = [];

    /// <summary>Lets a stat grow by its coefficient for every map rank above the level: source x coefficient^n.</summary>
    /// <param name="coefficientTable">The level-0 row of the level group; none for who doesn't grow with the map.</param>
    public void ApplyMapRank(TableLevel? coefficientTable, long mapRank)
    {
        if (coefficientTable is null || LevelTableData is null) return;
        for (var i = 0; i < _mapRankSerials.Count; i++)
        {
            var (type, before, after) = _mapRankStats[i];
            // Has to be compared before the detach changes the stat. With 100 and a growth of 1e10
            // the float sum is 1e10 and subtracting leaves 0, so the remembered 100 is put back.
            // If the stat has changed since, the plain subtraction stands.
            var isUntouched = _stats[(int)type] == after;
            DetachStatusDelta(_mapRankSerials[i]);
            // Next to a growth of many ranks the stat itself is too small to survive the way back.
            if (isUntouched) _stats[(int)type] = before;
        }
        _mapRankSerials.Clear();
        _mapRankStats.Clear();
        var steps = mapRank - LevelTableData.Level;
        if (steps < 1) return;
        for (var type = eDefineStatType.Health; (int)type < StatCount; type++)
        {
            // Growth builds on the rows' value, not on attached changes: source 100, coefficient
            // 1.1 and 2 steps give 100 * 1.21 - 100 = 21 to add.
            var source = GetSrcStat(type);
            var factor = (float)Power(coefficientTable.GetStat(type, 0), steps);
            var before = _stats[(int)type];
            _mapRankSerials.Add(AttachStatusDeltaInternal(type, source * factor - source, false));
            _mapRankStats.Add((type, before, _stats[(int)type]));
        }
    }

    /// <summary>Replaces the account-wide bonuses.</summary>
    public void ApplyInfluence(IReadOnlyList<IInfluence>? influenceList)
    {
        // Null keeps the bonuses in force; an empty list removes them.
        if (influenceList is null) return;
        foreach (var applied in _influenceSerials) DetachStatusDelta(applied.Serial);
        _influenceSerials.Clear();
        for (var index = 0; index < influenceList.Count; index++)
        {
            var influence = influenceList[index];
            var known = FindInfluence(influence);
            if (known < 0)
            {
                // One entry for each pair of stat and calculation type; its serial stays 0 until
                // the loop below attaches the finished sum.
                _influenceSerials.Add(new InfluenceSum(influence.StatType, influence.CalculationType, influence.ApplyStat, 0));
            }
            else
            {
                _influenceSerials[known] =
                    _influenceSerials[known] with { Sum = _influenceSerials[known].Sum + influence.ApplyStat };
            }
        }
        for (var index = 0; index < _influenceSerials.Count; index++)
        {
            var sum = _influenceSerials[index];
            var delta = GetInfluenceDelta(sum.StatType, sum.CalculationType, sum.Sum);
            var isMultiply = sum.CalculationType == eDefineCalculationType.Multiple;
            _influenceSerials[index] = sum with { Serial = AttachStatusDeltaInternal(sum.StatType, delta, isMultiply) };
        }
    }

    /// <summary>Brings one bonus up to date after it has grown.</summary>
    public void OnInfluenceLevelChanged(IInfluence influence, IReadOnlyList<IInfluence> totalInfluenceList)
    {
        var known = FindInfluence(influence);
        if (known < 0) return;
        var sum = 0f;
        for (var index = 0; index < totalInfluenceList.Count; index++)
        {
            var other = totalInfluenceList[index];
            if (other.StatType == influence.StatType && other.CalculationType == influence.CalculationType) sum += other.ApplyStat;
        }
        // Changes the delta in place, so the serial stays valid for the next ApplyInfluence.
        ModifyStatusDelta(
            _influenceSerials[known].Serial,
            GetInfluenceDelta(influence.StatType, influence.CalculationType, sum));
    }

    /// <summary>
    /// Rate is a share of the rows' value: 0.1 and 0.05 on a source of 200 add 30. Other kinds pass
    /// the sum on as it is.
    /// </summary>
    private float GetInfluenceDelta(eDefineStatType statType, eDefineCalculationType calculationType, float sum) =>
        calculationType == eDefineCalculationType.Rate ? sum * GetSrcStat(statType) : sum;

    private int FindInfluence(IInfluence influence)
    {
        for (var index = 0; index < _influenceSerials.Count; index++)
        {
            var applied = _influenceSerials[index];
            if (applied.StatType == influence.StatType && applied.CalculationType == influence.CalculationType) return index;
        }
        return -1;
    }

    /// <summary>A whole power by squaring: the library's may differ in the last bit from system to system.</summary>
    private static double Power(double value, long exponent)
    {
        var result = 1d;
        // Each set bit of the exponent multiplies in the current square: 3^5, bits 101, gives 3 *
        // 81 = 243. An exponent below 1 gives 1.
        for (var rest = exponent; rest > 0; rest >>= 1)
        {
            if ((rest & 1) == 1) result *= value;
            value *= value;
        }
        return result;
    }

    private readonly record struct InfluenceSum(
        eDefineStatType StatType, eDefineCalculationType CalculationType, float Sum, long Serial);
}
