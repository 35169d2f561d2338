namespace Shared.Observer;

/// <summary>How far the damage to the ruler of a ruin has driven his level. The fight and whoever shows it ask the same.</summary>
/// <param name="band">The first band of levels; without one the level stays 0.</param>
/// <param name="required">Until so much damage is done nothing is looked at.</param>
public sealed class ChaosRuinLevels(TableChaosRuinsLevel? band, long required)
{
    private long _required = required;

    /// <summary>The band that the level lies in.</summary>
    public TableChaosRuinsLevel? Band { get; private set; } = band;

    public int Level { get; private set; }

    /// <param name="damage">All that was done so far.</param>
    /// <returns>Whether the level is another one now.</returns>
    public bool Follow(float damage)
    {
        if (Band is null || damage < _required || !FollowBands(damage)) return false;
        var level = FindLevel(Band, damage);
        if (level == Level) return false;
        Level = level;
        return true;
    }

    /// <summary>Goes on to the band that the damage lies in.</summary>
    /// <returns>False when the last level of the last band is reached.</returns>
    private bool FollowBands(float damage)
    {
        if (damage < Band!.LevelUpTotalDamage) return true;
        if (Band.NextLevelData is null && Level >= Band.MaxLevel) return false;
        while (Band.LevelUpTotalDamage <= damage && Band.NextLevelData is { } next) Band = next;
        return true;
    }

    /// <summary>Finds the level within the band by halving, and sets the damage at which it is looked at again.</summary>
    private int FindLevel(TableChaosRuinsLevel band, float damage)
    {
        var low = Math.Min(Math.Max(Level + 1, band.MinLevel), band.MaxLevel);
        if (damage <= Require(low)) return low;
        var high = band.MaxLevel;
        while (high - low > 1)
        {
            var middle = low + (int)((high - low) * 0.5f + 0.5f);
            var required = Require(middle);
            if (damage == required)
            {
                Require(middle + 1);
                return middle + 1;
            }
            if (damage < required) high = middle;
            else low = middle;
        }
        if (high > low && damage < Require(low)) return low;
        if (high > low) Require(high);
        return high;

        float Require(int level)
        {
            _required = band.GetLevelUpDamage(level - band.MinLevel);
            return _required;
        }
    }
}
