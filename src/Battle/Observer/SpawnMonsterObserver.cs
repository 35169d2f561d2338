/*
 * Queues a command for the same monster each time DelayTime has gone by. In a chaos ruin, known by
 * the type of Data, and only if the monster has a row, the command also gets the stat growth of
 * the current damage level and the buffs that were already thrown. Both helpers only add to the
 * command, so they must run before it is queued.
 */
using Shared.Command;
using Shared.Extensions;

namespace Shared.Observer;

/// <summary>Lets a monster enter at one place, again and again.</summary>
public sealed class SpawnMonsterObserver : IContextObserver
{
    private Context? _context;
    private float _tick;

    public long TargetTID { get; init; }

    public TeamType TeamType { get; init; } = TeamType.None;

    public long Level { get; init; }

    public int Grade { get; init; }

    /// <summary>Seconds before each monster.</summary>
    public float DelayTime { get; init; }

    public float PositionX { get; init; }

    public float PositionZ { get; init; }

    public IObserverData? Data { get; init; }

    public void SetContext(Context context) => _context = context;

    public void Update(float dt)
    {
        _tick += dt;
        if (_tick < DelayTime || _context is not { } context) return;
        var command = context.CreateCommand<SpawnedMonsterCommand>();
        command.Serial = context.ObjectFactory.NextSerial();
        command.SpawnTID = TargetTID;
        command.TeamType = TeamType;
        command.Level = Level;
        command.Grade = Grade;
        command.PositionX = PositionX;
        command.PositionZ = PositionZ;
        // Stays 0 unless the ruin branch below puts in the boss's serial.
        command.BuffGeneratorSerial = 0;
        if (Data is ChaosRuinData ruin && context.StaticDataContext.Get<TableCharacter>(TargetTID) is { } monster)
        {
            command.BuffGeneratorSerial = ruin.BossSerialKey;
            AddGrowth(command, context.StaticDataContext, monster, ruin);
            AddThrownBuffs(command, monster, ruin);
        }
        context.AppendCommand(command);
        // Keeps the remainder, so the pace doesn't drift: with a delay of 1, a count of 1.02
        // leaves 0.02. One update queues at most one monster; a longer step leaves the rest to
        // later updates.
        _tick -= DelayTime;
    }

    /// <summary>The monster's stats grow with the damage level.</summary>
    private void AddGrowth(
        SpawnedMonsterCommand command, StaticDataContext data, TableCharacter monster, ChaosRuinData ruin)
    {
        // The stats are looked up with 1 and not with Level, so the growth doesn't depend on the
        // level the monster enters with.
        if (data.Get<TableChaosRuinsLevel>(ruin.LevelTID) is not { } levelData
            || data.Group<LevelDataGroup>()?.FindTable(monster.LevelLink, 1) is not { } stats)
        {
            return;
        }
        foreach (var growth in levelData.LevelUpMonster)
        {
            if (growth.MonsterID == TargetTID)
            {
                // With weight 0.5, 0.1 per level, progress 13 and a band from 10, this is 0.5 +
                // 0.1 * 3 = 0.8; a stat of 200 then grows by 160. Several rows for one stat add
                // up.
                var weight = growth.StatusWeight
                    + growth.AddLevelStatusWeight * (ruin.ProgressLevel - levelData.MinLevel);
                var delta = weight * stats.GetStat(growth.StatusType, 0);
                command.AccrueStatusDeltaList.Accrue(growth.StatusType, delta);
            }
        }
    }

    /// <summary>Buffs that are thrown only once reach also those who come later.</summary>
    private static void AddThrownBuffs(SpawnedMonsterCommand command, TableCharacter monster, ChaosRuinData ruin)
    {
        foreach (var buff in ruin.TableData?.ChaosRuinsBuff ?? [])
        {
            // A repeating buff is left out because its next throw comes anyway. None as the target
            // admits each type of unit.
            if (ruin.TotalTime >= buff.StanbyTime
                && buff.RepeatTime <= 0
                && (buff.BuffTarget == eDefineUnitType.None || buff.BuffTarget == monster.Type))
            {
                command.AttachBuffList.Add(buff.BuffID);
            }
        }
    }
}
