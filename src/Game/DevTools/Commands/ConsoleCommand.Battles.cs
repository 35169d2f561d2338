/*
 * Console commands that work a battle out in a LocalSimulator and then let the game show it.
 * PvpTest and SpecialDungeonTest go the same way: line up heroes from the player's formations,
 * seed the simulator, run it to the end, call Update, and put the outcome where the game's own
 * screens take it from. ChaosRuinTest only looks up its row and leaves the rest to
 * ChaosRuinPractice.
 */
using Honeymoor.Game.Features.Crews;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Ruins;
using Shared.Simulation;
using Shared.StaticData;

namespace Honeymoor.Game.DevTools;

// Battles that are fought here at once and then shown, as if the server had fought them.
public static partial class ConsoleCommand
{
    /// <summary>
    /// Keys of TableArenaTier rows; PvpTest takes the first when isGold is set.
    /// </summary>
    private const long HighTier = 1, UsualTier = 39;

    /// <summary>Steps for each second of a special dungeon.</summary>
    private const int StepsPerSecond = 100;

    /// <summary>Two of the player's arena formations against each other.</summary>
    [CommandHandler]
    public static void PvpTest(int preset1 = 1, int preset2 = 2, bool isGold = false)
    {
        var tier = TableManager.Instance.Get<TableArenaTier>(isGold ? HighTier : UsualTier);
        // A new seed for each call, so the same two formations needn't fight the same battle
        // twice.
        var simulator = new LocalSimulator(TableManager.Instance.Context, (ulong)Characters.Random.NextInt64());
        // Both sides get the player's own bonuses and differ only in the calibration of the tier.
        // If the tier has no row, both calibrations are empty.
        simulator.InitArena(
            LineUp(preset1, ISlotPosition.OwnSide), OwnParty.FindBonuses() with { StatCalibrate = SideBonuses.Calibrate(tier?.MyStatCalibrate ?? []) },
            LineUp(preset2, ISlotPosition.EnemySide), OwnParty.FindBonuses() with { StatCalibrate = SideBonuses.Calibrate(tier?.EnemyStatCalibrate ?? []) });
        var winner = simulator.RunToEnd();
        simulator.Update();

        // The player is his own opponent, so profile, name and level come from his data. With
        // preset2 = 2 the name ends in _Preset1, counted from zero.
        var own = Player.BrevansData;
        Player.ArenaType = eDefineArenaType.Arena;
        FriendlyMatch.Show(simulator, new NtfArenaResult
        {
            Type = eDefineArenaType.Arena,
            EnemyProfile = own.TID,
            EnemyProfileFrame = own.FrameTID,
            EnemyName = $"{own.Name}_Preset{preset2 - 1}",
            EnemyScore = 1000,
            Score = 1000,
            EnemyLevel = (int)own.Level,
            ResultType = (short)winner,
        });
        Player.SaveArena();

        // Presets are typed from 1 and looked up from 0; zero or less gives the first one.
        static IEnumerable<HeroEntry> LineUp(int preset, TeamType places) =>
            OwnParty.LineUp(eDefinePresetType.PresetArena, Math.Max(0, preset - 1), slot => FriendlyMatch.PlaceOf(places, slot));
    }

    /// <summary>The player's formation for special dungeons on any of their levels.</summary>
    [CommandHandler]
    public static void SpecialDungeonTest(long tID, int level)
    {
        var tables = TableManager.Instance;
        // An unknown dungeon or one of another type ends the command without a message.
        if (tables.Get<TableDungeon>(tID) is not { DungeonType: eDefineDungeonType.Dungeon_Special } row) return;
        var places = tables.Group<SpecialDungeonPositionDataGroup>();
        var simulator = new LocalSimulator(tables.Context, (ulong)Characters.Random.NextInt64());
        // A slot that has no row in the dungeon's position group gets null for its place.
        var heroes = OwnParty.LineUp(eDefinePresetType.PresetSpecialDungeon, Player.DungeonFormationNum, slot =>
            places?.FindData(row.Position_Group, (byte)ISlotPosition.OwnSide, (short)slot) is { } place ? (place.Position_X, place.Position_Z) : null);
        // The console writes this message as a plain line. Nothing in Player has been changed yet.
        if (!simulator.InitSpecialDungeon(tID, level, heroes, OwnParty.FindBonuses())) throw new FormatException($"Dungeon {tID} has no level {level}.");
        // A battle time of 90 gives 90 * 100 - 1 = 8999.
        simulator.RunToEnd(row.DungeonBattleTime * StepsPerSecond - 1);
        simulator.Update();

        var dungeon = Player.DungeonData;
        dungeon.TableData = row;
        dungeon.LevelTable = tables.Group<DungeonLevelDataGroup>()?.GetLevelTable(tID, dungeon.GetLevel(tID));
        // Emptied first, or the commands of an earlier battle would stand before the new ones.
        dungeon.CommandList.Clear();
        dungeon.CommandList.AddRange(simulator.MoveCommandList() ?? []);
        // Comes last, when DungeonData already holds the row and the commands of this battle.
        Player.SwitchMap(row.DungeonMap);
    }

    /// <summary>
    /// Takes row 1001 when nothing is typed, and does nothing for an unknown one.
    /// </summary>
    [CommandHandler]
    public static void ChaosRuinTest(long tID = 1001)
    {
        if (TableManager.Instance.Get<TableChaosRuins>(tID) is { } row) ChaosRuinPractice.Run(row);
    }
}
