using Orv;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Hud;

/// <summary>How full the gauge of a boss in the chaos ruins is: the damage drains it once for each level, one after the other.</summary>
internal sealed class ChaosRuinProgress
{
    private const float Empty = 0.01f;

    private TableChaosRuinsLevel? _level;
    private long _required;
    private long _requiredBefore;

    /// <summary>The level that is being drained.</summary>
    public long Level { get; private set; } = -1;

    /// <summary>From 1 to 0.</summary>
    public float Value { get; private set; } = 1f;

    private static ChaosRuinData Data => DataManager.Instance.ChaosRuinData;

    public void Reset()
    {
        (Level, Value, _requiredBefore) = (0, 1f, 0);
        _level = FindLevel(0);
        _required = _level?.GetLevelUpDamage(0) ?? 0;
    }

    /// <summary>Takes one step. False without the levels' rows.</summary>
    public bool Advance()
    {
        if (_level is null) return false;
        if (Level != Data.DamageLevel && Value == 0f) BeginNextLevel();
        var span = _required - _requiredBefore;
        var left = span > 0 ? MathF.Max(0f, 1f - (Data.TotalAccureDamage - _requiredBefore) / span) : 0f;
        var next = left + (Value - left) * 0.5f;
        Value = left == 0f && next <= Empty ? 0f : next;
        return true;
    }

    private static TableChaosRuinsLevel? FindLevel(long level) => TableManager.Instance.Group<ChaosRuinLevelDataGroup>()?.FindLevelData(level);

    private void BeginNextLevel()
    {
        Level++;
        if (Level > _level!.MaxLevel && FindLevel(Level) is { } next) _level = next;
        _requiredBefore = _required;
        _required = _level.GetLevelUpDamage((int)(Level - _level.MinLevel));
        Value = 1f;
    }
}
