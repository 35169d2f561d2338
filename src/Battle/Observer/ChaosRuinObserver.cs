using Shared.Actor;
using Shared.Command;

namespace Shared.Observer;

/// <summary>Lets the boss of the chaos ruins enter, turns the damage it takes into its level and ends the time.</summary>
public sealed class ChaosRuinObserver : IContextObserver
{
    private Context? _context;
    private float _tick;
    private float _maxTime;
    private TableChaosRuinsLevel? _levelData;

    /// <summary>From this damage on the level is looked at again.</summary>
    private long _requireLevelUpDamage;

    /// <summary>The ruin.</summary>
    public long TID { get; init; }

    public float SpawnPositionX { get; init; }

    public float SpawnPositionZ { get; init; }

    public required ChaosRuinData Data { get; init; }

    /// <summary>Starts the ruin: issues its boss and listens to the damage. Without a row for it nothing happens.</summary>
    public void SetContext(Context context)
    {
        _context = context;
        if (context.StaticDataContext.Get<TableChaosRuins>(TID) is not { MonsterInfo.Count: > 0 } ruin) return;
        _maxTime = ruin.BattleTime;
        var command = context.CreateCommand<ChaosRuinBossSpawnedCommand>();
        command.Serial = context.ObjectFactory.NextSerial();
        command.SpawnTID = ruin.MonsterInfo[0].MonsterID;
        command.PositionX = SpawnPositionX;
        command.PositionZ = SpawnPositionZ;
        Data.BossSerialKey = command.Serial;
        context.AppendCommand(command);

        Data.AccureTotalDamage = 0;
        Data.ProgressLevel = 0;
        Data.TotalTime = 0;
        _levelData = context.StaticDataContext.GetGroup<TableChaosRuinsLevel>()?.GetList().FirstOrDefault();
        if (_levelData is not null)
        {
            Data.LevelTID = _levelData.ID;
            _requireLevelUpDamage = _levelData.GetLevelUpDamage(0);
        }
        context.OnDamaged -= OnDamage;
        context.OnDamaged += OnDamage;
    }

    /// <summary>Counts the time. At its end the player's side falls.</summary>
    public void Update(float dt)
    {
        if (_tick >= _maxTime || _context is not { } context) return;
        _tick += dt;
        if (_tick >= _maxTime)
        {
            _tick = _maxTime;
            foreach (var character in context.Characters)
            {
                if (character.Team == TeamType.Team1) character.Stat.SetHp(0, false);
            }
        }
        Data.TotalTime = _tick;
    }

    private void OnDamage(Character? target, Character attacker, float damage, HitType hitType, long skillTID)
    {
        if (target?.Serial != Data.BossSerialKey) return;
        Data.AccureTotalDamage += damage;
        if (_levelData is null || Data.AccureTotalDamage < _requireLevelUpDamage || !FollowBands()) return;
        var level = FindLevel(_levelData);
        if (level == Data.ProgressLevel) return;
        var command = _context!.CreateCommand<ChaosRuinModifyDamageLevelCommand>();
        command.BossSerial = Data.BossSerialKey;
        command.TID = _levelData.ID;
        command.Level = level;
        _context.AppendCommand(command);
        Data.ProgressLevel = level;
        Data.LevelTID = _levelData.ID;
    }

    /// <summary>Goes on to the band that the damage lies in.</summary>
    /// <returns>False when the last level of the last band is reached.</returns>
    private bool FollowBands()
    {
        if (Data.AccureTotalDamage < _levelData!.LevelUpTotalDamage) return true;
        if (_levelData.NextLevelData is null && Data.ProgressLevel >= _levelData.MaxLevel) return false;
        while (_levelData.LevelUpTotalDamage <= Data.AccureTotalDamage && _levelData.NextLevelData is { } next) _levelData = next;
        return true;
    }

    /// <summary>Finds the level within the band by halving, and sets the damage at which it is looked at again.</summary>
    private int FindLevel(TableChaosRuinsLevel band)
    {
        var damage = Data.AccureTotalDamage;
        var low = Math.Min(Math.Max(Data.ProgressLevel + 1, band.MinLevel), band.MaxLevel);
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
            _requireLevelUpDamage = band.GetLevelUpDamage(level - band.MinLevel);
            return _requireLevelUpDamage;
        }
    }
}
