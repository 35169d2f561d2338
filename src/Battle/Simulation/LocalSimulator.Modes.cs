/*
 * Sets up the battles of the different modes on a simulator that is then stepped from outside. The
 * path is the same in each: Prepare fixes the area and provides a log, the combatants join, and
 * Begin starts the context, so nobody may join through these methods before Prepare. Arena and
 * boss rush share Init, while ruins, special dungeons and test line-ups go through the steps
 * themselves. Whatever enters later, such as further waves or spawned monsters, is left to
 * observers, which Update runs after the tick.
 */
using Shared.Observer;
using Shared.Util;

namespace Shared.Simulation;

public sealed partial class LocalSimulator
{
    /// <summary>The place of line-ups made for tests.</summary>
    private static readonly Rect TestArea = new(Top: -40, Bottom: -120, Left: 0, Right: 200);

    /// <summary>Two line-ups on the arena's ground, after clearing the simulator.</summary>
    public void InitArena(
        IEnumerable<HeroEntry> owns, SideBonuses? ownBonuses, IEnumerable<HeroEntry> enemies, SideBonuses? enemyBonuses)
    {
        Clear();
        var constants = Context.Constants;
        var area = new Rect(
            Top: constants.ArenaLocationLimitValue_Z_Max,
            Bottom: constants.ArenaLocationLimitValue_Z_Min,
            Left: constants.ArenaLocationLimitValue_X_Min,
            Right: constants.ArenaLocationLimitValue_X_Max);
        Init(area, owns, ownBonuses, enemies, enemyBonuses);
    }

    /// <summary>Two line-ups on any ground. The simulator must be new or cleared.</summary>
    public void Init(
        Rect area,
        IEnumerable<HeroEntry> owns,
        SideBonuses? ownBonuses,
        IEnumerable<HeroEntry> enemies,
        SideBonuses? enemyBonuses)
    {
        // Prepare keeps a log that is already there and only fills in a missing one, so the
        // commands are cleared here, ahead of the joins and not after them.
        Prepare(area);
        Context.ClearCommands();
        Join(owns, TeamType.Team1, ownBonuses);
        Join(enemies, TeamType.Team2, enemyBonuses);
        // Boss rush comes through here too, so its first combatants also wait for the arena's
        // share of their cool time. Begin walks only the characters present now; later waves
        // aren't covered.
        Begin(delaySkills: true);
    }

    /// <summary>The waves of a boss rush season.</summary>
    /// <returns>False when the season or its rush has no row.</returns>
    public bool InitBossRush(long seasonTID, IEnumerable<HeroEntry> owns, SideBonuses? ownBonuses)
    {
        // Runs before the rows are looked up, so the simulator is emptied even when the result is
        // false.
        Clear();
        var data = Context.StaticDataContext;
        if (data.Get<TableBossRushSeason>(seasonTID) is not { } season
            || data.Get<TableBossRush>(season.BossRushID) is not { } rush)
        {
            return false;
        }
        // Must be added after Clear, which would drop it, and before Init, which leaves observers
        // alone.
        var observer = new BossSpawnObserver();
        AddObserver(observer);
        var places = data.Group<TableBossRushPositionGroup>();
        var firstWave = new List<HeroEntry>();
        foreach (var monster in data.Group<BossRushMonsterDataGroup>()?.FindGroupData(rush.MonsterGID) ?? [])
        {
            // Without a position group the monster stands at 0, 0.
            var (x, z) = places?.FindPosition(ISlotPosition.EnemySide, monster.PositionID) ?? default;
            var enemy = CreateMonster(monster.MonsterID, 1, x, z);
            // Phases up to 1 start on the floor and higher ones wait in the observer under their
            // number. Phases 1, 1, 2 and 3 give a first wave of two and one enemy each for 2 and
            // 3.
            if (monster.Phase > 1) observer.AddEnemy(monster.Phase, enemy);
            else firstWave.Add(enemy);
        }
        // The row's Y limits fill the sides that the arena takes from its Z limits: both mean
        // depth on the floor.
        var area = new Rect(
            Top: rush.LocationLimitValue_Y_Max,
            Bottom: rush.LocationLimitValue_Y_Min,
            Left: rush.LocationLimitValue_X_Min,
            Right: rush.LocationLimitValue_X_Max);
        Init(area, owns, ownBonuses, firstWave, null);
        return true;
    }

    /// <summary>A fight against the boss of a ruin until the time is over. Needs a new simulator.</summary>
    /// <returns>How the battle stands, from now on.</returns>
    public ChaosRuinData InitRuin(Rect area, long ruinTID, IEnumerable<HeroEntry> owns, SideBonuses? ownBonuses)
    {
        Prepare(area);
        var ruin = Context.StaticDataContext.Get<TableChaosRuins>(ruinTID);
        // The row may be null. The battle is then still set up, but without spawners or buffs and
        // with the boss's place at 0, 0.
        var data = new ChaosRuinData { TableData = ruin };
        Join(owns, TeamType.Team1, ownBonuses);
        // Drops observers only; the side that has just joined stays in the context. It has to come
        // before the first AddObserver below.
        _observers.Clear();

        // Observers run in the order they were added, so in each step the spawners come first,
        // then the boss's observer, then the buffs. They all share the one data object that the
        // caller gets back.
        var bossPlace = AddSpawners(ruin?.MonsterInfo ?? [], data);
        AddObserver(new ChaosRuinObserver
        {
            TID = ruinTID,
            Data = data,
            SpawnPositionX = bossPlace.X,
            SpawnPositionZ = bossPlace.Z,
        });
        foreach (var buff in ruin?.ChaosRuinsBuff ?? []) AddObserver(new ChaosRuinBuffObserver { BuffInfo = buff, Data = data });
        Begin(delaySkills: false);
        return data;
    }

    /// <summary>One level of a special dungeon. The simulator must be new or cleared.</summary>
    /// <returns>False when the dungeon, its level or its map has no row.</returns>
    public bool InitSpecialDungeon(long dungeonTID, int level, IEnumerable<HeroEntry> owns, SideBonuses? ownBonuses)
    {
        // The rows are checked before anything is touched, so a false result leaves the simulator
        // as it was.
        var data = Context.StaticDataContext;
        if (data.Get<TableDungeon>(dungeonTID) is not { } dungeon
            || data.Group<DungeonLevelDataGroup>()?.GetLevelTable(dungeonTID, level) is not { } levelData
            || data.Get<TableMap>(dungeon.DungeonMap) is not { } map)
        {
            return false;
        }
        Prepare(new Rect(
            Top: map.ServerLocationLimitValue_Z_Max,
            Bottom: map.ServerLocationLimitValue_Z_Min,
            Left: map.ServerLocationLimitValue_X_Min,
            Right: map.ServerLocationLimitValue_X_Max));
        Context.ClearCommands();
        // Missing bonuses become empty ones, so that the dungeon's mechanism has something to be
        // added to.
        Join(owns, TeamType.Team1, AddDungeonBuff(levelData.DungeonBuff, ownBonuses ?? new SideBonuses()));
        var places = data.Group<SpecialDungeonPositionDataGroup>();
        foreach (var enemy in data.Group<SpecialDungeonEnemyDataGroup>()?.FindDatas(levelData.ID) ?? [])
        {
            // Enemies take the dungeon's level as their own, get no bonuses, and stand at 0, 0
            // when their slot has no place.
            var place = places?.FindData(dungeon.Position_Group, (byte)ISlotPosition.EnemySide, enemy.Slot);
            CreateMonster(enemy.Character, level, place?.Position_X ?? 0, place?.Position_Z ?? 0)
                .Join(Context, TeamType.Team2);
        }
        Begin(delaySkills: false);
        return true;
    }

    /// <summary>A prepared line-up for tests, of the first grade.</summary>
    public void InitTest(long groupID) => InitTest(groupID, 1);

    /// <summary>Any of the prepared line-ups, without a grade.</summary>
    public void InitTest(BattleRandom random)
    {
        // Each group counts once however many rows it has, so large line-ups aren't drawn more
        // often.
        var groups = Context.StaticDataContext.GetGroup<TableTestSimulation>()?.GetList().Select(row => row.GroupID).Distinct().ToList() ?? [];
        // Without any rows nothing is drawn from the random source and group 0 is asked for.
        InitTest(groups.Count > 0 ? groups[random.Next(groups.Count)] : 0, 0);
    }

    /// <summary>The first side of one prepared line-up against the other side of another.</summary>
    public void InitTestMatch(long ownGroupID, long enemyGroupID) => InitTest(
        [.. FindTest(ownGroupID).Where(static row => row.TeamType == TeamType.Team1), .. FindTest(enemyGroupID).Where(static row => row.TeamType != TeamType.Team1)], 1);

    private void InitTest(long groupID, int grade) => InitTest(FindTest(groupID), grade);

    private void InitTest(List<TableTestSimulation> rows, int grade)
    {
        Clear();
        Prepare(TestArea);
        // Every row names its own side, so one list can hold both; rune and costume are 0 and
        // there are no bonuses.
        foreach (var row in rows) Context.AddCharacter(row.TeamType, row.CharacterID, row.Level, grade, 0, 0, row.Position);
        Begin(delaySkills: true);
    }

    /// <summary>
    /// An unknown group gives an empty list, and so a battle without combatants.
    /// </summary>
    private List<TableTestSimulation> FindTest(long groupID) => Context.StaticDataContext.Group<TestSimulationDataGroup>()?.GetGroupData(groupID) ?? [];

    private static HeroEntry CreateMonster(long tid, int level, float x, float z) => new(tid, level, 0, 0, 0, null, x, z);

    /// <summary>The dungeon gives its visitors one more mechanism.</summary>
    private SideBonuses AddDungeonBuff(long mechanismTID, SideBonuses bonuses)
    {
        var data = Context.StaticDataContext;
        if (data.Get<Mechanism>(mechanismTID) is not { } mechanism
            || data.Get<StatusDelta>(mechanism.StatusDelta) is not { } delta)
        {
            return bonuses;
        }
        // Works on a copy, so the caller's bonuses stay unchanged and can be used for another
        // battle.
        var mechanisms = new Dictionary<long, float>(bonuses.Mechanisms ?? new Dictionary<long, float>());
        // Adds to a value already held: 0.5 with a delta of 0.25 becomes 0.75, and a missing one
        // counts as 0.
        mechanisms[mechanismTID] = mechanisms.GetValueOrDefault(mechanismTID) + delta.Value;
        return bonuses with { Mechanisms = mechanisms };
    }

    private void Join(IEnumerable<HeroEntry> entries, TeamType team, SideBonuses? bonuses)
    {
        foreach (var entry in entries) entry.Join(Context, team, bonuses);
    }

    /// <summary>Every place of the monsters after the first, the boss, gets its own spawner.</summary>
    /// <returns>Where the boss enters.</returns>
    private (float X, float Z) AddSpawners(IReadOnlyList<TableChaosRuins.SpawnInfo> monsters, ChaosRuinData data)
    {
        var bossPlace = (X: 0f, Z: 0f);
        var places = Context.StaticDataContext.Group<ChaosRuinPositionDataGroup>();
        for (var index = 0; index < monsters.Count; index++)
        {
            // A monster without places is skipped. If that is the boss, its place stays 0, 0 and
            // the next monster doesn't move up, because the index decides who the boss is.
            if (places?.FindPositions(monsters[index].SpawnGroupID, ISlotPosition.EnemySide) is not { Count: > 0 } found) continue;
            if (index == 0)
            {
                // Only the boss's first place counts.
                bossPlace = (found[0].Position_X, found[0].Position_Z);
                continue;
            }
            // Three places make three spawners of the same monster, each with the repeat time of
            // its place.
            foreach (var place in found)
            {
                AddObserver(new SpawnMonsterObserver
                {
                    TeamType = TeamType.Team2,
                    Level = 1,
                    TargetTID = monsters[index].MonsterID,
                    Data = data,
                    DelayTime = place.SpawnRepeatTime,
                    PositionX = place.Position_X,
                    PositionZ = place.Position_Z,
                });
            }
        }
        return bossPlace;
    }
}
