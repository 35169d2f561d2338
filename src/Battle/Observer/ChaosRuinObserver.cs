/*
 * Runs the clock and the damage level of a fight against one boss. SetContext queues the boss,
 * resets the shared Data and subscribes to the damage event. From then on each hit on the boss
 * goes through OnDamage to ChaosRuinLevels, which decides whether the level moves, while Update
 * counts up to the battle time. The other observers of the ruin read time, level and boss serial
 * from Data.
 */
using Shared.Actor;
using Shared.Command;

namespace Shared.Observer;

/// <summary>Lets the boss of the chaos ruins enter, turns the damage it takes into its level and ends the time.</summary>
public sealed class ChaosRuinObserver : IContextObserver
{
    private Context? _context;
    private float _tick;
    private float _maxTime;
    private ChaosRuinLevels _levels = new(null, 0);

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
        // Drawn here and not when the command runs, so Data knows the boss before it has entered.
        command.Serial = context.ObjectFactory.NextSerial();
        command.SpawnTID = ruin.MonsterInfo[0].MonsterID;
        command.PositionX = SpawnPositionX;
        command.PositionZ = SpawnPositionZ;
        Data.BossSerialKey = command.Serial;
        context.AppendCommand(command);

        Data.AccureTotalDamage = 0;
        Data.ProgressLevel = 0;
        Data.TotalTime = 0;
        var first = context.StaticDataContext.GetGroup<TableChaosRuinsLevel>()?.GetList().FirstOrDefault();
        _levels = new ChaosRuinLevels(first, first?.GetLevelUpDamage(0) ?? 0);
        if (first is not null) Data.LevelTID = first.ID;
        // Removing first keeps a single subscription when the same context is set twice; otherwise
        // each hit would count double.
        context.OnDamaged -= OnDamage;
        context.OnDamaged += OnDamage;
    }

    /// <summary>Counts the time. At its end the player's side falls.</summary>
    public void Update(float dt)
    {
        // Without a ruin _maxTime stays 0, so this returns at once and no one falls.
        if (_tick >= _maxTime || _context is not { } context) return;
        _tick += dt;
        if (_tick >= _maxTime)
        {
            // Cutting to the limit makes the next update return above, so the side falls only
            // once.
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
        // A hit without a target gives null here, which equals no serial, and is ignored too.
        if (target?.Serial != Data.BossSerialKey) return;
        Data.AccureTotalDamage += damage;
        if (!_levels.Follow(Data.AccureTotalDamage)) return;
        var command = _context!.CreateCommand<ChaosRuinModifyDamageLevelCommand>();
        command.BossSerial = Data.BossSerialKey;
        command.TID = _levels.Band!.ID;
        command.Level = _levels.Level;
        _context.AppendCommand(command);
        Data.ProgressLevel = _levels.Level;
        Data.LevelTID = _levels.Band.ID;
    }
}
