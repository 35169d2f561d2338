/*
 * Computes a whole practice fight in one call, then leaves score and commands in ChaosRuinData and
 * switches to the map, where RuinScene replays them. The data must be complete before SwitchMap.
 */
using Honeymoor.Game.View.Characters;
using Shared;
using Shared.Simulation;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>A run that is fought here: it costs nothing, and nobody but the player hears of it.</summary>
public static class ChaosRuinPractice
{
    private static DataManager Player => DataManager.Instance;

    /// <summary>Fights to the end at once and goes where it is shown.</summary>
    public static void Run(TableChaosRuins row)
    {
        var tables = TableManager.Instance;
        if (tables.Get<TableMap>(row.MapID) is not { } map) return;
        var simulator = new LocalSimulator(tables.Context, (ulong)CharacterManager.Instance.Random.NextInt64());
        var result = simulator.InitRuin(SimulationScene.AreaOf(map), row.ID, [.. LineUp(row)], OwnParty.FindBonuses());
        // Rounded up, so that a last partial step is still fought.
        simulator.RunToEnd((long)Math.Ceiling(row.BattleTime / Context.UPDATE_INTERVAL));

        var (ruins, value) = (Player.ChaosRuinData, tables.Constants.ChaosRuinsScoreValue);
        // The cast drops the fraction: damage of 2,599 with a value of 100 scores 25. A value of 0
        // scores 0 instead of dividing.
        ruins.Score = value == 0 ? 0 : (long)(result.AccureTotalDamage / value);
        ruins.CommandList.Clear();
        ruins.CommandList.AddRange(simulator.MoveCommandList() ?? []);
        // Left empty, which makes ChaosRuinResultPopup show its note about practice.
        ruins.Reward.Clear();
        Player.SwitchMap(row.MapID);
    }

    private static IEnumerable<HeroEntry> LineUp(TableChaosRuins row)
    {
        var places = TableManager.Instance.Group<ChaosRuinPositionDataGroup>();
        // A slot without a position in the group gets null.
        return OwnParty.LineUp(eDefinePresetType.PresetRuin, Player.ChaosRuinFormationNum, slot =>
            places?.FindPosition(row.SpawnGroupID, ISlotPosition.OwnSide, slot) is { } place ? (place.Position_X, place.Position_Z) : null);
    }
}
