/*
 * Supplies arena matches and the screens that show them. SampleMatch.Fight runs the real simulator
 * with heroes from the tables and adds a result written by hand. ArenaSamples registers each
 * screen with a step that fills and opens it; most of these steps call Enter, which puts the
 * player's arena state and a match into DataManager. The tables must be loaded before a match is
 * fought.
 */
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Arena;
using Honeymoor.Game.Tests.Features.Heroes;
using Honeymoor.Game.Tests.Screens;
using Shared.Simulation;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Modes.Competitive.Arena;

/// <summary>A match of ten against nine, fought for so many seconds.</summary>
internal static class SampleMatch
{
    /// <summary>
    /// The commands come from the fight, but winner and scores follow hasWon, whatever happened in
    /// it. Growth goes to the first side, the player's; the enemies get none.
    /// </summary>
    public static ArenaData Fight(int seconds = 6, bool hasWon = true, SideBonuses? growth = null)
    {
        var tables = TableManager.Instance;
        // The highest tiers come first: the player's side takes the first ten heroes, the enemies
        // the nine after them, so no hero row fights on both sides.
        var heroes = tables.Rows<TableCharacter>().Where(static row => row.IsHero).OrderByDescending(static row => row.Tier).ToList();
        // A fixed seed, so that the same call plays out alike each time.
        var simulator = new LocalSimulator(tables.Context, seed: 3);
        simulator.InitArena(LineUp(10, 0, TeamType.Team2), growth, LineUp(9, 10, TeamType.Team3), null);
        // Forty updates make a second, so the usual 6 seconds are 240.
        for (var i = 0; i < seconds * 40; i++) simulator.Update();
        var result = new NtfArenaResult
        {
            Type = eDefineArenaType.Arena, EnemyName = "Wobbelbauch", EnemyLevel = 47, EnemyProfile = 5, EnemyRank = 120, EnemyScore = 1912,
            ResultType = hasWon ? 0 : 1, Rank = 128, Score = hasWon ? 1856 : 1829, BeforeScore = 1840,
            Reward = new RewardResultPacket { Rewards = [new RewardResultPacket.Reward { Type = eDefineMetaType.Goods, TID = (long)eDefineGoods.GladiatorToken, Amount = 12 }] },
        };
        // The change is derived from the result: 1856 - 1840 = 16 when won, 1829 - 1840 = -11 when
        // lost.
        return new ArenaData
        {
            CommandList = [.. simulator.MoveCommandList()!], Result = result, ScoreDelta = result.Score - result.BeforeScore,
            MyName = "Ayla", MyLevel = 42, MyProfileID = 3, MyProfileFrameID = 1,
        };

        // The slot counts from 0 after the skip, so both sides start at the first place of their
        // own team.
        IEnumerable<HeroEntry> LineUp(int count, int from, TeamType side) => heroes.Skip(from).Take(count).Select((hero, slot) =>
        {
            var (x, z) = tables.Group<TableArenaPositionGroup>()!.FindPosition(side, (short)slot);
            return new HeroEntry(hero.ID, 60, 3, 0, 0, null, x, z);
        });
    }
}

public sealed class ArenaSamples : ScreenSamples
{
    public ArenaSamples() : base(GrownHeroes.Enter)
    {
        Add<ArenaLobbyPopup>(static view =>
        {
            Enter();
            view.OpenPopup();
        });
        Add(static canvas => canvas.Place(new ArenaStartPopup { ShowTime = 60f }), static view =>
        {
            Enter();
            view.OpenPopup();
        });
        // Opened before it gets its result, whereas the statistics below get their data before
        // they open.
        Add<ArenaResultPopup>(static view =>
        {
            view.OpenPopup();
            view.SetResult(Enter());
        });
        Add<ArenaStatisticsPopup>(static view =>
        {
            view.SetData(Enter());
            view.OpenPopup();
        });
        Add<ArenaTicketPopup>(static view =>
        {
            Enter();
            view.OpenPopup();
        });
        Add<ArenaDailyRewardPopup>(static view =>
        {
            Enter();
            view.OpenPopup();
        });
        Add(static canvas => canvas.Place(new ArenaQuickMatchPopup { Start = static _ => { }, TicketPopup = new ArenaTicketPopup(), EditFormation = static () => { } }), static view =>
        {
            Enter();
            view.OpenPopup();
        });
        Add(static canvas => canvas.Place(new ArenaQuickProgressPopup { AutoClose = false, Finished = static () => { } }), static view => view.StartQuickMatch(5, 0));
        Add<ArenaQuickResultPopup>(static view =>
        {
            // One match won and one lost, so the list shows both kinds.
            DataManager.Instance.ArenaQuickDataList.AddRange([Enter(), SampleMatch.Fight(1, hasWon: false)]);
            view.OpenPopup();
        });
        Add(static canvas => canvas.Place<ArenaRecordPopup>(), static (game, view) =>
        {
            // The saved matches arrive some time after LoadData returns, and ArenaSaveData is null
            // until then. Frames have to run before anything can be added.
            var player = DataManager.Instance;
            player.LoadData();
            game.Until(() => player.ArenaSaveData is not null);
            foreach (var fight in (ArenaData[])[SampleMatch.Fight(1, hasWon: false), Enter()]) player.ArenaSaveData!.AddArenaData(eDefineArenaType.Arena, fight);
            view.OpenPopup();
        });
        // A second sample of the same popup needs a name of its own. It adds no matches, so the
        // empty list is shown.
        Add<ArenaRecordPopup>("No matches", static view => view.OpenPopup());
        Add<ArenaSeasonRewardPopup>(static view =>
        {
            view.SetReward(new ArenaDataPacket { TID = 1, Score = 1840, Rank = 128 }, new ArenaDataPacket { TID = 1, Score = 1420, Rank = 150 });
            view.OpenPopup();
        });
        Add(static canvas => canvas.Place(new ArenaWidget(canvas)), static view => view.SetUserInfo(Enter()));
        Add(static canvas => canvas.Place(new FormationBar
        {
            PresetType = static () => eDefinePresetType.PresetArena, PresetNum = static () => 0, Choose = static _ => { }, Edit = static () => { },
        }), static view => view.ReloadData());
    }

    /// <summary>
    /// Fills the state that the screens read from DataManager. The score of 1840 equals the one
    /// SampleMatch gives as the score before the fight, so the two fit together. The match is
    /// stored as the replay and handed back as well, for views that take it directly.
    /// </summary>
    private static ArenaData Enter()
    {
        var player = DataManager.Instance;
        player.ArenaType = eDefineArenaType.Arena;
        player.ArenaTotalData.SetData(new ArenaDataPacket { TID = 1, Win = 214, Lose = 96, Score = 1840, Rank = 128 });
        player.ArenaDailyArenaToken = 120;
        return player.ArenaReplayData = SampleMatch.Fight();
    }
}
