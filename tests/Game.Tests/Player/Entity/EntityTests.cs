/*
 * Checks the player's own state behind DataManager.Instance: the selected entry, updates of the
 * player, goods with their timers and locks, content locks, and the climb through ranks and maps.
 * A typical test passes a packet through Wire, hands the result to the manager and compares what
 * was logged with _game.Expect, in order. An Expect with no names claims that nothing was logged,
 * so a surplus event fails a test just as a lost one does. Rows, offers and goods have to be in
 * place before the update under test, because the manager reacts while it applies the packet.
 */
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Player;

public sealed class EntityTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, each row of a theory included, so
    /// every case starts with a game of its own and Dispose ends it.
    /// </summary>
    private readonly PlayerGame _game = new();

    private static DataManager Player => DataManager.Instance;

    [Theory]
    [InlineData(7, false, ">Select 7")]
    [InlineData(7, true, "BrevansList")]
    [InlineData(9, false, "BrevansList")]
    public void The_player_of_last_time_is_selected_again_before_the_game_begins(long last, bool playing, string happened)
    {
        Player.BrevansID = last;
        _game.World.Playing = playing;
        // Entry 7 is in the list and nobody is playing, so last = 7 selects it instead of
        // announcing the list. A game that already runs, or a last entry of 9 that the list lacks,
        // leads to the plain announcement.
        _game.Expect(() => Player.SetBrevansDataList(Wire(new AnsBrevansList { BrevansList = [new() { KID = 5 }, new() { KID = 7 }] }).BrevansList), happened);
        // An empty list has nothing to select, so even last = 7 ends in the announcement.
        _game.Expect(() => Player.SetBrevansDataList([]), "BrevansList");
    }

    [Fact]
    public void Each_change_of_the_player_tells_those_who_need_it()
    {
        // One packet is changed step by step and sent whole each time, so what is logged beside
        // BrevansUpdate belongs to the one field that differs from the state before.
        var packet = new BrevansDataPacket { KID = 7, Name = "Mo", MapTID = 1, MapRank = 3, Level = 4, RelicPickUpLevel = 1, WorldID = 2, FrameTID = -5 };
        Player.SetBrevansData(Wire(packet));
        // A FrameTID of -5 is read back as 1, and the map type is looked up from MapTID instead of
        // being sent.
        Assert.Equal((7, 2, eDefineMapType.Field, 1), (Player.BrevansID, _game.World.WorldID, Player.BrevansData.MapType, Player.BrevansData.FrameTID));

        Player.PopUpPackageData.SetData([]);
        // The two offers wait for level 5 and relic level 3. Level 5 is reached below and causes a
        // check; the relic level only gets to 2, so that step must stay without one.
        AddOffer(101, eDefinePopUpPackageType.BrevansLevel, 5);
        AddOffer(102, eDefinePopUpPackageType.RelicLevel, 3);
        _game.Expect(() => Update(packet), "BrevansUpdate");
        packet.MapRank = 4;
        _game.Expect(() => Update(packet), "BrevansUpdate", "MapRankUpdate");
        packet.Level = 5;
        _game.Expect(() => Update(packet), "BrevansUpdate", ">CheckPackages");
        packet.RelicPickUpLevel = 2;
        _game.Expect(() => Update(packet), "BrevansUpdate", "RelicSummonLevelUp(1, 2)");
        (packet.MapTID, packet.MapRank) = (2, 21);
        // The rank jumps from 4 to 21 here, but the map changes with it, so no MapRankUpdate is
        // told. Only the step within map 1 above was a rank update.
        _game.Expect(() => Update(packet), "BrevansUpdate");
        Assert.Equal([0], _game.World.LoadedMaps);
        Assert.Equal(1, Player.BrevansData.PrevMapTID);

        static void Update(BrevansDataPacket packet) => Player.UpdateBrevansData(Wire(new NtfUpdateBrevan { Brevans = packet }).Brevans);
    }

    [Fact]
    public void Amounts_that_the_game_changed_ahead_of_the_server_wait_for_its_answer()
    {
        // The number given to SetGoodsLock is added to a count that does not fall below zero, and
        // new amounts are refused while the count is above zero and the flag is true. Here -1
        // leaves 0 and +1 makes 1, so 90 is refused.
        var gold = Player.BrevansData;
        gold.SetGoods(eDefineGoods.Gold, 100);
        gold.SetGoodsLock(eDefineGoods.Gold, (-1, true));
        gold.SetGoodsLock(eDefineGoods.Gold, (1, true));
        gold.SetGoods(eDefineGoods.Gold, 90);
        Assert.Equal(100, gold.GetGoods(eDefineGoods.Gold));
        // Clearing the flag lets 80 in but leaves the count at 1. Setting the flag again with 0
        // therefore refuses 95, and only the -1 that follows brings the count to 0 and lets it
        // pass.
        gold.SetGoodsLock(eDefineGoods.Gold, (0, false));
        gold.SetGoods(eDefineGoods.Gold, 80);
        gold.SetGoodsLock(eDefineGoods.Gold, (0, true));
        gold.SetGoods(eDefineGoods.Gold, 95);
        Assert.Equal(80, gold.GetGoods(eDefineGoods.Gold));
        gold.SetGoodsLock(eDefineGoods.Gold, (-1, true));
        gold.SetGoods(eDefineGoods.Gold, 95);
        Assert.Equal(95, gold.GetGoods(eDefineGoods.Gold));
    }

    /// <summary>
    /// The total adds a full period for each missing piece after the next one: 3 of 5 with 125
    /// seconds left is 125 + 1 * 600 = 725 seconds, or 00:12:05. Hours are not folded into days, as
    /// 89:00:30 shows. Without a limit there is no slash and no time. Once the amount is full the
    /// period decides the form of the zero text: 00:00:00 for 3600, 00:00 for 600.
    /// </summary>
    [Theory]
    [InlineData(5, 600, 3, 125, "3/5", "02:05", "00:12:05")]
    [InlineData(90, 3600, 0, 30, "0/90", "00:30", "89:00:30")]
    [InlineData(5, 3600, 5, 9, "5/5", "00:00:00", "00:00:00")]
    [InlineData(5, 600, 7, 9, "7/5", "00:00", "00:00:00")]
    [InlineData(0, 0, 1_000_000, 9, "1000000", "", "")]
    public void Goods_show_their_amount_and_when_they_are_back(long most, int period, long amount, int timer, string text, string next, string all)
    {
        var type = (eDefineGoods)50_001;
        Add(new TableGoods { ID = (long)type, MaxRegen = most, RegenTime = period });
        var goods = Player.BrevansData;
        goods.SetGoods(type, amount);
        goods.SetGoodsTimer(type, timer);
        Assert.Equal((text, next, all),
            (goods.GetGoodsString(type), goods.GetGoodsTimerString(type, zeroText: true), goods.GetGoodsTimerString(type, total: true, zeroText: true)));
        if (amount < most)
        {
            // Four frames of half a second take two seconds off a running timer. A full amount has
            // no timer to run, so without zeroText its text is empty.
            _game.RunFrame(4, 0.5f);
            Assert.Equal(timer - 2, goods.GetGoodsTimer(type), 3);
        }
        else Assert.Equal("", goods.GetGoodsTimerString(type));
    }

    [Fact]
    public void Large_amounts_are_shortened()
    {
        var goods = Player.BrevansData;
        // Ruby is still written out at 999,999 where Gold is already shortened, and the shortening
        // cuts instead of rounding: 999.999 thousand is 999K, not 1000K. At 1,234,567 Ruby is
        // shortened as well.
        foreach (var type in (eDefineGoods[])[eDefineGoods.Ruby, eDefineGoods.Gold]) goods.SetGoods(type, 999_999);
        Assert.Equal(("999999", "999K"), (goods.GetGoodsString(eDefineGoods.Ruby), goods.GetGoodsString(eDefineGoods.Gold)));
        goods.SetGoods(eDefineGoods.Ruby, 1_234_567);
        Assert.Equal("1.23M", goods.GetGoodsString(eDefineGoods.Ruby));
    }

    [Fact]
    public void Contents_are_announced_once_they_open_and_those_of_quests_too()
    {
        Player.SetBrevansData(Wire(new BrevansDataPacket { KID = 1, Level = 1 }));
        Quests.SetQuestList(Wire(new AnsQuest { Quests = [new() { TID = 10001 }] }).Quests);
        Assert.True(Player.CheckBlockCondition(TableManager.Instance.Get<TableContentUnLock>(101)));
        _game.RunFrame(2);

        Quests.QuestDataList[0].SetQuest(10003, 0, 0);
        // The action is empty, so both entries come from moving the quest to 10003 above, the
        // opened content before the quest. The second empty Expect shows that they are not told
        // again.
        _game.Expect(() => { }, "ContentsOpen(101L)", "QuestUpdate");
        _game.Expect(() => { });
    }

    /// <summary>A list without a quest of the line says that all of its steps are done; no list says nothing.</summary>
    [Fact]
    public void What_a_quest_opens_is_locked_until_the_quests_have_come()
    {
        Assert.True(Player.IsLocked(ContentIDs.Training));
        Quests.SetQuestList([]);
        Assert.False(Player.IsLocked(ContentIDs.Training));
        // Clearing is not the same as setting an empty list: it returns to the state in which no
        // quests are known, and the content is locked again.
        Quests.ClearQuestData();
        Assert.True(Player.IsLocked(ContentIDs.Training));
    }

    /// <summary>
    /// Without a dungeon both the level and the rank must be reached: level 5 with rank 2 is
    /// locked, and so is level 4 with rank 3. With a dungeon its own level counts, which is set to
    /// 2 below, so a need of 5 locks and a need of 1 does not.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 3, 5, 2, true)]
    [InlineData(0, 5, 3, 5, 3, false)]
    [InlineData(0, 5, 3, 4, 3, true)]
    [InlineData(4001, 5, 0, 0, 0, true)]
    [InlineData(4001, 1, 0, 0, 0, false)]
    public void A_content_is_locked_by_its_dungeon_or_by_level_and_rank(long dungeon, int need, int needRank, int level, int rank, bool locked)
    {
        Player.BrevansData.Level = level;
        Player.SetMapDataList([new() { TID = 1, Rank = rank }]);
        Player.DungeonData.SetLevel(4001, 2, checkPopupPackage: false);
        var row = dungeon == 0
            ? new TableContentUnLock { UnLockUserLevel = need, UnLockFieldRank = needRank }
            : new TableContentUnLock { UnLockDungeonID = dungeon, UnLockDungeonLevel = need };
        Assert.Equal(locked, Player.CheckBlockCondition(row));
        // A content without a row has no condition and is therefore open.
        Assert.False(Player.CheckBlockCondition(null));
    }

    [Fact]
    public void The_climb_goes_from_rank_to_rank_and_from_map_to_map()
    {
        Player.SetBrevansData(Wire(new BrevansDataPacket { MapTID = 1 }));
        var last = TableManager.Instance.Get<TableMap>(1)!.MaxRank;
        // Map 1 is one rank short of its end, so the two wins that follow cover both a step within
        // the map and the step into the next one.
        _game.Expect(() => Player.SetMapDataList(Wire(new AnsMaps { Maps = [new() { TID = 1, Rank = last - 1 }] }).Maps));
        Assert.Equal((last - 1, last - 1), (Player.MaxMapRank, SimulationManager.Instance.Context.MapRank));

        // A win at last - 2 lies below the highest rank, last - 1. It counts as completed already
        // and announces nothing, while the win at the highest rank itself is announced.
        _game.Expect(() => Player.SetMapRankUp(last - 2, new()));
        Assert.True(Player.RankUpCompleted);
        _game.Expect(() => Player.SetMapRankUp(last - 1, new()), "MapRankUp(RewardResultPacket)");
        Assert.False(Player.RankUpCompleted);
        _game.Expect(Player.SetNextMapRank, $">EnterMap 1 {last}");

        Player.SetMapRankUp(last, new());
        // Ranks run on across maps: after the last rank of map 1 comes last + 1 on map 2, and map
        // 1 keeps its own highest rank.
        _game.Expect(Player.SetNextMapRank, $">EnterMap 2 {last + 1}");
        Assert.Equal((last, last + 1, last + 1), (Player.FindMapData(1)!.Rank, Player.FindMapData(2)!.Rank, Player.MaxMapRank));

        // Whoever travels between a victory and the step climbs from where it was won.
        Player.BrevansData.MapTID = 2;
        Player.SetMapRankUp(last + 1, new());
        Player.BrevansData.MapTID = 1;
        _game.Expect(Player.SetNextMapRank, $">EnterMap 2 {last + 2}");
        // The step must raise the map on which the win happened. Map 1, where the player stands by
        // then, stays at last.
        Assert.Equal((last, last + 2), (Player.FindMapData(1)!.Rank, Player.FindMapData(2)!.Rank));
    }

    [Fact]
    public void Above_the_last_map_the_last_rank_goes_on()
    {
        // The highest field map is looked up in the tables, so the test still holds when maps are
        // added. With no rank above it, the step enters the same map and rank again.
        var top = TableManager.Instance.Rows<TableMap>().Where(static map => map.MapType == eDefineMapType.Field).MaxBy(static map => map.MaxRank)!;
        Player.SetBrevansData(Wire(new BrevansDataPacket { MapTID = top.ID, MapRank = top.MaxRank }));
        Player.SetMapDataList([new() { TID = top.ID, Rank = top.MaxRank }]);
        Player.SetMapRankUp(top.MaxRank, new());
        _game.Expect(Player.SetNextMapRank, $">EnterMap {top.ID} {top.MaxRank}", "MapRankUpdate");
        Assert.Equal(top.MaxRank, Player.MaxMapRank);
    }

    public void Dispose() => _game.Dispose();
}
