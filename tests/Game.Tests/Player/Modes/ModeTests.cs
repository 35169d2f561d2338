/*
 * Checks the player's game modes: entering and leaving maps, arena results, the opening times of
 * ruins and boss rush, dungeon rewards and crews. Each test puts server answers into the
 * DataManager singleton, mostly after a trip through Wire, so that only what the message carries
 * can be relied on. Time comes from SetServerTime, and rows that a case needs are put into the
 * tables with Add. Expect compares the events and requests of one frame, while TestWorld notes the
 * maps loaded and the timers stopped.
 */
using System.Globalization;
using Orv;
using Shared.Command;
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Player;

public sealed class ModeTests : IDisposable
{
    private readonly PlayerGame _game = new();

    private static DataManager Player => DataManager.Instance;

    [Fact]
    public void Each_mode_is_entered_and_left_in_the_same_way()
    {
        string[] leaving = ["Loading(True)", "ExitMap"];
        // Without a floor table there is nowhere to go, so nothing happens. With one, the step
        // depends on the world's map: another map is left first, and on map 55 itself only the
        // next floor is announced.
        _game.Expect(Player.EnterTower);
        Player.TowerFloorTable = new TableTowerFloor { MapID = 55 };
        _game.Expect(Player.EnterTower, leaving);
        _game.World.MapTable = new TableMap { ID = 55 };
        _game.Expect(Player.EnterTower, "TowerNextFloor");
        // A speed-up must not outlive the tower: leaving puts the scale back to 1, clears the
        // floor table and reserves the lobby popup.
        _game.Game.Runtime.Clock.Scale = 3;
        _game.Expect(() => Player.ExitTower(mapLoadReserved: true), leaving);
        Assert.Equal((1f, true, true, null),
            (_game.Game.Runtime.Clock.Scale, _game.World.MapLoadReserved, Player.TowerLobbyPopupReserved, Player.TowerFloorTable));

        // A running quick match keeps the arena from being entered, so the flag has to be cleared
        // before the next step.
        Player.QuickMatchPlaying = true;
        _game.Expect(Player.EnterArena);
        Player.QuickMatchPlaying = false;
        _game.Expect(Player.EnterArena, leaving);
        _game.World.MapTable = new TableMap { ID = 999 };
        _game.Expect(Player.EnterArena, "ArenaNextBattle");
        foreach (var type in Enum.GetValues<eDefineArenaType>())
        {
            Player.ArenaType = type;
            _game.Expect(() => Player.ExitArena(mapLoadReserved: false), leaving);
            // The expectation rests on the numeric order of the enum: types from Arena on reserve
            // the arena lobby, types from ArenaOther on the crew popup. A new value has to be
            // placed with that in mind.
            Assert.Equal((type >= eDefineArenaType.Arena, type >= eDefineArenaType.ArenaOther),
                (Player.ArenaLobbyPopupReserved, Player.CrewData.CrewPopupReserved));
        }
        // The tower exit left this flag true; ExitArena with false has to take it back.
        Assert.False(_game.World.MapLoadReserved);

        _game.Expect(Player.EnterBossRush);
        Player.BossRushData.SetTable(1);
        _game.Expect(Player.EnterBossRush, leaving);
        _game.Expect(() => Player.ExitBossRush(mapLoadReserved: true), leaving);
        _game.Expect(Player.EndDungeon, leaving);
        // Loads are listed in order of entry: tower, arena, boss rush. Neither the exits nor the
        // steps taken on the right map add one.
        Assert.Equal([55, 999, Player.BossRushData.BossRushTable!.MapType], _game.World.LoadedMaps);
        Assert.Equal((1, true, false), (_game.World.StoppedTimers, Player.BossRushData.BossRushLobbyPopupReserved, Player.DungeonLobbyPopupReserved));
    }

    [Fact]
    public void Arena_fights_are_kept_and_counted_and_friendly_ones_only_shown()
    {
        Player.BrevansData.Name = "Mo";
        Player.ArenaType = eDefineArenaType.Arena;
        Player.ArenaTotalData.SetData(Wire(new AnsArenaDetail { Arena = new() { Rank = 20, Score = 10 } }).Arena);
        // The copy keeps the standing from before the fight. The live rank is then set to 1 to
        // show which one is used: 20 - 15 gives the expected delta of 5, whereas the live rank
        // would give -14.
        Player.CopyArenaTotalData();
        Player.ArenaTotalData.Rank = 1;
        Player.QuickMatchPlaying = true;
        var result = new NtfArenaResult { Type = eDefineArenaType.Arena, Rank = 15, Score = 12, BeforeScore = 10, ResultType = 1 };
        result.Commands.Enqueue(new UseSkill { Tick = 3 });
        _game.Expect(() => Player.AddArenaData(Wire(result)), "ArenaResult");
        var fight = Assert.Single(Player.ArenaQuickDataList);
        Assert.Equal((5, 2, "Mo", false, 1, 15, 12),
            (fight.RankDelta, fight.ScoreDelta, fight.MyName, fight.Win, fight.CommandList.Count, Player.ArenaTotalData.Rank, Player.ArenaTotalData.Score));
        result.Type = eDefineArenaType.ArenaOther;
        // A result of type ArenaOther raises no event and replaces only the replay; the saved list
        // for Arena still holds just the first fight.
        _game.Expect(() => Player.AddArenaData(result));
        Assert.NotSame(fight, Player.ArenaReplayData);
        Assert.Same(fight, Assert.Single(Player.ArenaSaveData!.GetArenaData(eDefineArenaType.Arena)));
    }

    /// <summary>Settlement is on Monday from 4 to 5; the 15th of June 2026 is one.</summary>
    [Theory]
    [InlineData("2026-06-15 03:59:59", false, "0.00:00:01")]
    [InlineData("2026-06-15 04:00:00", true, "0.01:00:00")]
    [InlineData("2026-06-15 05:00:00", true, "0.00:00:00")]
    [InlineData("2026-06-15 05:00:01", false, "6.22:59:59")]
    [InlineData("2026-06-17 12:00:00", false, "4.16:00:00")]
    public void The_ruins_close_once_a_week(string now, bool isClosed, string remain)
    {
        Player.SetServerTime(DateTime.Parse(now, CultureInfo.InvariantCulture));
        // The time runs to the next change: to the opening while closed, otherwise to the next
        // closing. Both ends belong to the closed hour, so 05:00:00 is still closed with zero
        // left. From Wednesday noon to Monday at 4 it is 4 days and 16 hours.
        Assert.Equal((isClosed, TimeSpan.Parse(remain, CultureInfo.InvariantCulture)), (ChaosRuinData.TryGetSeasonReset(out var time), time));
    }

    [Theory]
    [InlineData(4, 0, true)]
    [InlineData(5, 1, true)]
    [InlineData(5, 0, false)]
    public void The_ruins_cost_goods_or_an_advertisement(int adStep, long tickets, bool isPlayable)
    {
        var row = TableManager.Instance.Get<TableChaosRuins>(1001)!;
        Add(new TableADReward { ID = 1, ADRewardGroupID = row.ADRewardGroupID, Order = 5 });
        Player.ChaosRuinData.TID = 1001;
        // Rank and level are far up and the quest list is empty, so that only tickets and
        // advertisements decide the result.
        Player.SetMapDataList([new() { TID = 1, Rank = 9999 }]);
        Player.BrevansData.Level = 9999;
        Quests.SetQuestList([]);
        // The last advertisement has Order 5. Step 4 leaves one to watch, so no ticket is needed;
        // at step 5 only a ticket helps.
        Player.SetAdvData(row.ADRewardGroupID, adStep, Now);
        Player.BrevansData.SetGoods((eDefineGoods)row.MetaID, tickets);
        Assert.Equal(isPlayable, Player.ChaosRuinData.IsPlayableCondition());
        Player.SetServerTime(new DateTime(2026, 6, 15, 4, 30, 0));
        // Monday at 4:30 lies within the settlement, which overrules tickets and advertisements
        // alike.
        Assert.False(Player.ChaosRuinData.IsPlayableCondition());
    }

    [Theory]
    [InlineData(1, 1, 0, true, true, true)]
    [InlineData(1, 0, 0, true, true, false)]
    [InlineData(1, 0, 100, true, true, true)]
    [InlineData(3, 1, 0, true, false, false)]
    [InlineData(3, 1, 100, true, false, true)]
    [InlineData(5, 1, 100, false, false, false)]
    public void The_boss_rush_has_a_season(int day, long tickets, long worldScore, bool isLobbyOpen, bool isStartOpen, bool isPlayable)
    {
        // Days count from here: day 1 is in play, day 3 lies between rest and reset, and day 5 is
        // past the reset though before the end.
        var start = Now.Date.AddDays(-14);
        Add(new TableBossRushSeason
        {
            ID = 9, BossRushID = 9, StartDay = start, RestDay = start.AddDays(2), ResetDay = start.AddDays(4), EndDay = start.AddDays(6),
        });
        Add(new TableBossRush { ID = 9, ScoreRewardGID = 9, BattleTime = 1500 });
        Add(new TableBossRushScoreReward { ID = 91, GroupID = 9, Order = 1, NeedScore = 1 });
        Add(new TableBossRushScoreReward { ID = 92, GroupID = 9, Order = 2, NeedScore = 100 });
        Player.SetServerTime(start.AddDays(day));
        Player.BrevansData.SetGoods(eDefineGoods.BossRushTicket, tickets);
        var rush = Player.BossRushData;
        rush.ContentsBlockTID = 0;
        // Reward 91 is already taken, so only 92 can be due, at a world score of 100. That makes
        // day 3 playable although no new run may start; on day 1 a ticket is enough.
        rush.SetData(Wire(new AnsBossRush { Data = new() { SeasonTID = 9, WorldScore = worldScore, ScoreRewardTID = 91 } }).Data);
        Assert.Equal((isLobbyOpen, isStartOpen, isPlayable, true, 1.5f),
            (rush.IsBossRushLobbyEnabled(), rush.IsBossRushStartEnabled(), rush.IsPlayableCondition(), rush.HasBossRushData(), rush.GetBossRushBattleTime()));
        rush.ClearData();
        Assert.False(rush.IsBossRushLobbyEnabled());
    }

    [Theory]
    [InlineData(1, 0, 0, 0, false)]
    [InlineData(3, 1, 0, 0, true)]
    [InlineData(3, 2, 0, 0, false)]
    [InlineData(3, 2, 1, 5, true)]
    [InlineData(3, 2, 2, 5, false)]
    public void Dungeons_call_for_rewards_that_were_not_taken(int level, int step1, int step2, int unlocked, bool isDue)
    {
        var dungeons = Player.DungeonData;
        dungeons.SetLevel(Wire(new AnsDungeon { Dungeons = [(4001, level, step1, step2, unlocked, Now)] }).Dungeons);
        // The rows fit a reward being due while step1 is below level - 1: at level 3, step 1 is
        // due and step 2 isn't. The second step counts against the unlocked value, so 1 is due and
        // 2 isn't, and with 0 unlocked it is ignored.
        Assert.Equal(isDue, dungeons.IsRewardable(4001));
        Player.PopUpPackageData.SetData([]);
        AddOffer(71, eDefinePopUpPackageType.Dungeon, level + 1, 4001);
        // The offer waits at level + 1. Staying on the level asks for nothing, reaching the next
        // one asks the server, and the later call with 1 neither asks nor lowers the stored level.
        _game.Expect(() => dungeons.SetLevel(4001, level, checkPopupPackage: true));
        _game.Expect(() => dungeons.SetLevel(4001, level + 1, checkPopupPackage: true), ">CheckPackages");
        _game.Expect(() => dungeons.SetLevel(4001, 1, checkPopupPackage: true));
        Assert.Equal((level + 1, 1), (dungeons.GetLevel(4001), dungeons.GetLevel(4002)));
    }

    [Fact]
    public void Crews_keep_the_player_first_and_count_unread_lines()
    {
        var chat = new Chat();
        _game.Game.Runtime.Services.Add<ICrewChat>(chat);
        Player.SetBrevansData(new BrevansDataPacket { KID = 5 });
        var crews = Player.CrewData;
        crews.SetData(Wire(new NtfCrewList { CrewList = [new() { CrewID = 1 }, new() { CrewID = 2, JoinType = 2 }] }).CrewList);
        crews.Update(Wire(new AnsCrewMemberList
        {
            CrewMemberList =
            [
                Member(1, 8, CrewGradeType.Common, 2), Member(1, 9, CrewGradeType.Master, 3), Member(1, 7, CrewGradeType.Common, 1),
                Member(1, 5, CrewGradeType.Common, 9), Member(3, 6, CrewGradeType.Master, 1),
            ],
        }).CrewMemberList);
        // The player comes first despite the latest join date, then the master, then the others by
        // join date. Member 6 belongs to crew 3, which isn't in the list, and doesn't appear here.
        Assert.Equal([5, 9, 7, 8], crews.GetCrewData(0)!.Members!.Select(static member => member.KID));
        // This asks about the player's own grade: member 9 is a master, yet the answer is false
        // until member 5 becomes one.
        Assert.False(crews.HasMaster);
        crews.Update([Member(1, 5, CrewGradeType.Master, 9)]);
        Assert.True(crews.HasMaster);

        var first = Now.AddHours(-3);
        (long, DateTime)[] lines = [(8, first), (9, first.AddHours(1)), (7, first.AddHours(1)), (8, first.AddHours(2))];
        Assert.Equal(4, Unread());
        (crews.SelectedCrewID, chat.Newest) = (1, (9, first.AddHours(1)));
        crews.UpdateUnread();
        // Two lines share the time of the newest line read, so time alone can't mark the place.
        // Counting starts behind member 9's line, which leaves the lines of 7 and 8; a later time
        // alone would give 1.
        Assert.Equal((0, 2), (crews.GetUnreadChatCount(), Unread()));
        crews.SetData([new() { CrewID = 1 }]);
        // Queue 1 is dropped too, although crew 1 is in the new list. The read mark stays
        // nevertheless, as the count of 2 below shows.
        Assert.Equal([1, 2], chat.Removed);
        Assert.Equal(2, Unread());

        crews.Delete(1);
        Assert.Equal((0, false), (crews.JoinedCrewCount, crews.HasMaster));
        (crews.ReservedCrewID, crews.ReservedCrewName) = (4, "Mine");
        // Needs the reserved ID and name set beforehand, and makes the player a member with the
        // given grade.
        crews.CreateCrewUsingReserved(CrewGradeType.Master);
        Assert.Equal((true, 5), (crews.HasMaster, crews.GetCrewDataByCrewID(4)!.MyData!.KID));
        crews.SetRecommandCrew(new());
        Assert.Empty(crews.RecommendCrews);

        int Unread()
        {
            crews.CalcUnreadChatCount(Wire(new AnsCrewMessageListLogin { CrewID = 1, ChatList = [.. lines] }));
            return crews.GetUnreadChatCount();
        }
        static CrewMemberDataPacket Member(long crew, long id, CrewGradeType grade, int days) =>
            new() { CrewID = crew, KID = id, Grade = (byte)grade, JoinDate = Now.AddDays(days) };
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Stands in for the chat that crews find through the services: it notes which queues are
    /// dropped and gives the same newest line for any crew.
    /// </summary>
    private sealed class Chat : ICrewChat
    {
        public List<long> Removed { get; } = [];

        public (long, DateTime)? Newest { get; set; }

        public void RemoveQueue(long crewID) => Removed.Add(crewID);

        public (long KID, DateTime ChatTime)? FindNewest(long crewID) => Newest;
    }
}
