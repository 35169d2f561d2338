using Honeymoor.Server.Requests;
using Honeymoor.Server.State;
using Shared;
using Shared.Command;
using Shared.Simulation;

namespace Honeymoor.Server.Rules;

/// <summary>Sets up fights that the server runs and the game replays.</summary>
internal static class Fights
{
    /// <summary>A neighbour's heroes gain so much with each level of their keeper. The strongest are a match for players of about a year.</summary>
    private const float GrowthPerLevel = 1.045f;

    /// <summary>Skills, critical hits and auras do the other two thirds.</summary>
    private const int DamagePerPlainHit = 3;

    /// <summary>What grows with it.</summary>
    private static readonly eDefineStatType[] GrowingStats = [eDefineStatType.Health, eDefineStatType.Attack, eDefineStatType.Defense];

    public static LocalSimulator Prepare(Turn turn)
    {
        var simulator = new LocalSimulator(turn.World.Tables, (ulong)turn.World.Random.NextInt64());
        simulator.Context.OnWarning += turn.World.Log;
        return simulator;
    }

    /// <summary>A formation of the player, each hero on the place of its slot.</summary>
    /// <exception cref="Refusal">Nobody stands in it.</exception>
    public static List<HeroEntry> LineUp(Turn turn, eDefinePresetType mode, short number, Func<short, (float X, float Z)> placeOf)
    {
        var heroes = FormationBook.Get(turn.Player, mode, number).Heroes;
        if (heroes.Count == 0) throw new Refusal(eErrorCode.PresetCountErr);
        return [.. heroes.Select(place => Enter(turn, place, placeOf(place.Slot)))];
    }

    /// <summary>Hands the log of a fight to the message that carries it.</summary>
    public static void MoveLog(LocalSimulator simulator, CommandLog log)
    {
        foreach (var command in simulator.MoveCommandList() ?? []) log.Enqueue(command);
    }

    public static long StepsIn(double seconds) => (long)Math.Ceiling(seconds / Context.UPDATE_INTERVAL);

    /// <summary>What relics, the lab and all the rest make of the heroes of a neighbour: factors on single stats.</summary>
    public static IEnumerable<(eDefineStatType Stat, float Value)> GrowthOf(TableArenaBot neighbour)
    {
        var growth = FactorOf(neighbour);
        return GrowingStats.Select(stat => (stat, growth));
    }

    /// <summary>The damage that a neighbour's heroes do in so many seconds when nobody defends himself.</summary>
    public static double DamageOf(Turn turn, TableArenaBot neighbour, double seconds) => DamagePerPlainHit * FactorOf(neighbour) * neighbour.ArenaBotData.Sum(hero =>
        LevelOf(turn, hero.Character, hero.Level) is { } row ? row.Attack * row.AttackSpeed / 10000 * seconds : 0);

    /// <summary>The stats of a character at a level.</summary>
    public static TableLevel? LevelOf(Turn turn, long character, long level) =>
        turn.World.Group<LevelDataGroup>().FindTable(turn.World.Tables.Get<TableCharacter>(character)?.LevelLink ?? 0, level);

    private static float FactorOf(TableArenaBot neighbour) => MathF.Pow(GrowthPerLevel, neighbour.BrevansLevel);

    private static HeroEntry Enter(Turn turn, Place place, (float X, float Z) position)
    {
        var hero = turn.Player.Heroes.Find(place.Hero) ?? new Hero(place.Hero);
        var own = Strength.OfHero(turn.World, turn.Player, hero.ID);
        return new HeroEntry(hero.ID, (int)hero.Level, hero.Grade, hero.RuneID, hero.CostumeID, own, position.X, position.Z);
    }
}
