using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.View.Characters;
using Shared;
using Shared.Simulation;
using Shared.StaticData;
using Shared.Util;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>A run that is fought here: it costs nothing, and nobody but the player hears of it.</summary>
internal static class ChaosRuinPractice
{
    /// <summary>The table stores the places of the player's heroes as those of the second team.</summary>
    private const TeamType OwnPlaces = TeamType.Team2;

    private static DataManager Player => DataManager.Instance;

    /// <summary>Where the fight takes place.</summary>
    public static Rect AreaOf(TableMap map) => new(
        Top: map.ServerLocationLimitValue_Z_Max, Bottom: map.ServerLocationLimitValue_Z_Min,
        Left: map.ServerLocationLimitValue_X_Min, Right: map.ServerLocationLimitValue_X_Max);

    /// <summary>Fights to the end at once and goes where it is shown.</summary>
    public static void Run(TableChaosRuins row)
    {
        var tables = TableManager.Instance;
        if (tables.Get<TableMap>(row.MapID) is not { } map) return;
        var simulator = new LocalSimulator(tables.Context, (ulong)CharacterManager.Instance.Random.NextInt64());
        var result = simulator.InitRuin(AreaOf(map), row.ID, [.. LineUp(row)], FindBonuses());
        simulator.RunToEnd((long)Math.Ceiling(row.BattleTime / Context.UPDATE_INTERVAL));

        var (ruins, value) = (Player.ChaosRuinData, tables.Constants.ChaosRuinsScoreValue);
        ruins.Score = value == 0 ? 0 : (long)(result.AccureTotalDamage / value);
        ruins.CommandList.Clear();
        ruins.CommandList.AddRange(simulator.MoveCommandList() ?? []);
        ruins.Reward.Clear();
        Player.SwitchMap(row.MapID);
    }

    private static IEnumerable<HeroEntry> LineUp(TableChaosRuins row)
    {
        var places = TableManager.Instance.Group<ChaosRuinPositionDataGroup>();
        foreach (var (id, slot) in Player.GetFormationData(eDefinePresetType.PresetRuin, Player.ChaosRuinFormationNum).HeroDict)
        {
            if (Player.FindHeroData(id) is not { } hero || places?.FindPosition(row.SpawnGroupID, OwnPlaces, slot) is not { } place) continue;
            var own = new Dictionary<long, float>();
            StatHelper.AddPotential(id, own);
            StatHelper.AddAccessory(id, own);
            yield return new HeroEntry(id, (int)hero.Level, (short)hero.Grade, 0, hero.CostumeID, own, place.Position_X, place.Position_Z);
        }
    }

    private static SideBonuses FindBonuses()
    {
        var (changes, mechanisms) = (new Dictionary<long, float>(), new Dictionary<long, float>());
        StatHelper.AddEssence(changes);
        StatHelper.AddMastery(changes);
        StatHelper.AddRelic(changes, mechanisms);
        StatHelper.AddCollection(changes, mechanisms);
        StatHelper.AddPet(changes, mechanisms);
        StatHelper.AddCostume(changes);
        StatHelper.AddPass(changes);
        return new SideBonuses { StatusDeltas = changes, Mechanisms = mechanisms };
    }
}
