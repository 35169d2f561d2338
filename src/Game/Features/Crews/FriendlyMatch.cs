using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Modes;
using Honeymoor.Game.View.Characters;
using Shared.Simulation;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Crews;

/// <summary>A match against a member of a crew. It is fought here at once and then shown in the arena; nobody else hears of it.</summary>
internal static class FriendlyMatch
{
    /// <summary>The league whose rules hold, whatever places both have.</summary>
    private const long Tier = 39;

    /// <summary>Two minutes of battle.</summary>
    private const int MostSteps = 4800;

    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    public static void Start(CrewMatchData enemy)
    {
        var simulator = new LocalSimulator(Tables.Context, (ulong)CharacterManager.Instance.Random.NextInt64());
        var winner = Fight(simulator, enemy);
        Player.ArenaType = eDefineArenaType.ArenaOther;
        Show(simulator, new NtfArenaResult
        {
            Type = eDefineArenaType.ArenaOther,
            EnemyProfile = enemy.Profile,
            EnemyProfileFrame = enemy.ProfileFrame,
            EnemyName = enemy.Name,
            EnemyScore = enemy.Score,
            EnemyLevel = enemy.Level,
            ResultType = (short)winner,
        });
    }

    /// <summary>Leads to the arena, which shows the fight of a simulator as if the server had sent it.</summary>
    public static void Show(LocalSimulator simulator, NtfArenaResult result)
    {
        foreach (var command in simulator.MoveCommandList() ?? []) result.Commands.Enqueue(command);
        Player.ArenaReplaying = false;
        Player.AddArenaData(result);
        Player.SwitchMap(DataManager.ArenaMapID);
    }

    private static TeamType Fight(LocalSimulator simulator, CrewMatchData enemy)
    {
        var tier = Tables.Get<TableArenaTier>(Tier);
        simulator.InitArena(
            OwnHeroes(), OwnParty.FindBonuses() with { StatCalibrate = SideBonuses.Calibrate(tier?.MyStatCalibrate ?? []) },
            enemy.Heroes.Select(static hero =>
            {
                var (x, z) = PlaceOf(ISlotPosition.EnemySide, hero.Slot);
                return new HeroEntry(hero.TID, hero.Level, hero.Grade, hero.RuneTID, hero.CostumeTID, Sum(hero.StatusDeltas), x, z);
            }),
            new SideBonuses
            {
                StatusDeltas = Sum(enemy.StatusDeltas),
                Mechanisms = Sum(enemy.Mechanism.Select(static id => (id, GrowthBonuses.OwnValue(Tables.Get<Mechanism>(id)?.StatusDelta ?? 0) ?? 0f))
                    .Where(static mechanism => mechanism.Item2 != 0f)),
                StatCalibrate = SideBonuses.Calibrate(tier?.EnemyStatCalibrate ?? []),
            });

        // The step after the one that decides still belongs to the match.
        simulator.Update();
        for (var step = 1; step < MostSteps; step++)
        {
            var winner = simulator.Context.GetWinTeam();
            simulator.Update();
            if (winner != TeamType.None) return winner;
        }
        return simulator.Context.GetWinTeamByDecision();
    }

    /// <summary>Whoever never was in the arena comes with the party of the field.</summary>
    private static IEnumerable<HeroEntry> OwnHeroes()
    {
        var arena = OwnParty.LineUp(eDefinePresetType.PresetArena, Player.ArenaFormationNum, PlaceOfOwn).ToList();
        return arena.Count > 0 ? arena : OwnParty.LineUp(eDefinePresetType.PresetField, Player.FormationNum, PlaceOfOwn);

        static (float X, float Z)? PlaceOfOwn(int slot) => PlaceOf(ISlotPosition.OwnSide, slot);
    }

    public static (float X, float Z) PlaceOf(TeamType team, int slot) =>
        Tables.Group<TableArenaPositionGroup>()?.FindPosition(team, (short)slot) ?? default;

    private static Dictionary<long, float> Sum(IEnumerable<(long TID, float Value)> changes)
    {
        var sums = new Dictionary<long, float>();
        foreach (var (tID, value) in changes) StatHelper.AddStatusDelta(tID, value, sums);
        return sums;
    }
}
