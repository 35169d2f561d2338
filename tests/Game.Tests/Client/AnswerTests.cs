/*
 * Feeds server answers to a client game and checks what becomes of the player's data, the events
 * and the requests. Tell hands over answers and returns the events they raised, and Asked returns
 * the requests the game has sent. Watch sets up a numbered quest condition, and Counted gives the
 * progress as number and amount, so "1:3" is 3 for quest 1. A condition has to be watched before
 * the answer that should count for it arrives.
 */
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Client;

/// <summary>What the game makes of answers where that depends on more than the answer.</summary>
public sealed class AnswerTests : IDisposable
{
    private const int Capling = 1210101;

    private readonly ClientGame _game = new();

    private static Network.Client Client => ClientGame.Client;

    private static DataManager Player => DataManager.Instance;

    [Fact]
    public void A_beaten_rank_opens_the_next()
    {
        _game.Tell(
            new AnsMaps { Maps = [new MapDataPacket { TID = 1, Rank = 3, SummonList = [(1, 3), (2, 7)] }] },
            new AnsPreset { Presets = [new PresetDataPacket { Type = 1, Preset = [("1", [(11, 0), (12, 1)])] }] },
            new AnsSelectBrevans { Brevans = new BrevansDataPacket { KID = 9, MapTID = 1, MapRank = 3 } });
        Assert.Equal(7, Player.EventSummonLevel);
        Watch(1, eDefineConditionType.LevelUpRank, value: 4);

        // Beating rank 3 for the first time leads on to rank 4, which is what the watched
        // condition waits for. The same answer without IsFirst then raises nothing.
        Assert.Equal(["MapRankUp(RewardResultPacket)", "HeroRevive"], _game.Tell(new AnsClearMap { Rank = 3, IsFirst = true }));
        Assert.Equal("1:1", _game.Counted());
        Assert.Empty(_game.Tell(new AnsClearMap { Rank = 3 }));
        Assert.Equal(["MapRankChange(1L, 99999L)"], _game.Tell(new AnsClearMap { Rank = 99999 }));
    }

    [Fact]
    public void Drops_count_for_quests()
    {
        Watch(1, eDefineConditionType.LootingSpecificEssence, 5);
        Watch(2, eDefineConditionType.LootingSpecificItem, 6);
        var drop = new RewardResultPacket
        {
            Rewards = [Line(eDefineMetaType.MonsterEssence, 5, 2), Line(eDefineMetaType.Item, 6, 3), Line(eDefineMetaType.Goods, 5, 9)],
        };

        Assert.Equal(["ItemLogUpdate", "FakeDropUpdate(RewardResultPacket)", "FakeDropUpdate(RewardResultPacket)"], _game.Tell(new AnsDrop
        {
            Drops = [(1, Capling, false, drop), (2, Capling, true, new())],
        }));

        // The goods line has the same TID 5 as the essence but adds nothing to its count of 2,
        // since the type has to match as well.
        Assert.Equal("1:2 2:3", _game.Counted());
    }

    [Fact]
    public void Training_frees_gold_and_counts_what_it_raised()
    {
        const long board = 7001;
        _game.Tell(new AnsInfluences { Influences = [new InfluenceDataPacket { TID = board, Levels = [(eDefineStatType.Attack, 5)] }] });
        Watch(1, eDefineConditionType.LevelUpInfluence, board, valueType: (long)eDefineStatType.Attack);
        var answer = new AnsUpgradeInfluence { TID = board, Type = eDefineStatType.Attack, Level = 8 };

        Assert.Equal(["InfluenceUpdate"], _game.Tell(answer));
        Assert.Empty(_game.Tell(answer));

        // From level 5 to 8 makes 3. The repeated answer names a level already reached and so adds
        // nothing.
        Assert.Equal("1:3", _game.Counted());
    }

    [Theory]
    [InlineData(8102, "MasterySkillUnlock(8102L)")]
    [InlineData(8104, "MasterySkillBundleUnlock(8101L, 8104L)")]
    public void Traits_are_unlocked_alone_or_with_those_between(long tID, string expected)
    {
        _game.Tell(new AnsTraitMastery { TIDs = [8101] });
        // Only 8101 is held at first. The next trait, 8102, is reported alone, while 8104 is
        // reported as a bundle that names the one held before and the one reached.
        Assert.Equal([expected], _game.Tell(new AnsUnLimitTraitMastery { TID = tID }));
        Assert.Equal(tID, Player.GetCurrentTraitMasteryInfo(1)!.ID);
    }

    /// <summary>
    /// Loading the shop again and reporting the purchase are decided apart: 16107 is loaded again
    /// without the event, and shop 1 gets neither.
    /// </summary>
    [Theory]
    [InlineData(16102, "GoodsUpdate ShopPurchaseComplete(3L, RewardData)", "ReqShopData")]
    [InlineData(16107, "GoodsUpdate", "ReqShopData")]
    [InlineData(1, "GoodsUpdate", "")]
    public void After_a_purchase_the_shop_is_loaded_again(long shopID, string events, string requests)
    {
        Assert.Equal(events, string.Join(' ', _game.Tell(new AnsBuyInShop { ShopID = shopID, ProudctID = 3 })));
        Assert.Equal(requests, string.Join(' ', _game.Asked()));
    }

    [Fact]
    public void Research_counts_from_what_was_known()
    {
        Watch(1, eDefineConditionType.LevelUpEssence, 20);
        Watch(2, eDefineConditionType.LevelUpEssence, 21);
        _game.Tell(new AnsMonsterResearches { Researchs = [new MonsterResearchDataPacket { TID = 20, Level = 2, Reward = true }] });
        _game.Tell(new AnsMonsterResearchLevelUp { List = [(20, 5), (21, 1)] });
        // Research 20 was known at level 2, so reaching 5 counts 3; 21 was unknown and counts from
        // 0.
        Assert.Equal("1:3 2:1", _game.Counted());
        // The rise in level also clears the mark of the reward taken before. A missing record
        // would give (0, false) and fail.
        Assert.Equal((5, false), Player.GetMonsterResearchData(20) is { } research ? (research.Level, research.IsRewarded) : default);
    }

    [Fact]
    public void A_new_day_asks_for_its_rewards_and_goods()
    {
        Assert.Equal(["DailyReset"], _game.Tell(new NtfDailyReset()));
        Assert.Equal(["ReqFieldDailyRewardRank", "ReqShopData"], _game.Asked());
        Assert.False(Player.IsRankRewardReqOld());
    }

    [Fact]
    public void A_letter_that_a_list_leaves_out_was_claimed_only_if_its_claim_was_never_answered()
    {
        var letters = Enumerable.Range(1, 4).Select(static id =>
            new MailDataPacket { ID = new Guid(id, 0, 0, new byte[8]), TID = 1, LimitTime = Player.CurrentServerTime.AddDays(2) }).ToList();
        _game.Tell(new AnsMail { Mails = letters });
        Client.ReqRewardAllMail();
        _game.Tell(new AnsRewardMail { IDs = [letters[0].ID] });
        Client.ReqRewardMail(letters[1].ID);
        _game.Tell(new AnsNak { Type = nameof(ReqRewardMail), Error = eErrorCode.Failed });
        Client.ReqMail();
        Client.ReqRewardMail(letters[2].ID);
        // This list answers a request sent before letter 3 was claimed, so its silence says
        // nothing about that claim. Letter 1 is gone because its claim was answered, and letter 2
        // stays because its claim was refused.
        _game.Tell(new AnsMail());
        Assert.Equal([2, 3, 4], Left());

        // This request goes out after the claim. A list that still leaves letter 3 out is taken as
        // a sign that the claim went through, though no answer came. Letter 4 was never claimed by
        // itself and stays.
        Client.ReqMail();
        _game.Tell(new AnsMail());
        Assert.Equal([2, 4], Left());
        Assert.Contains(Player.MailSaveData!.GetMailDataList(), mail => mail.ID == letters[2].ID && mail.State == MailStateType.Reward);

        IEnumerable<int> Left() => Player.MailDataList.Select(mail => letters.FindIndex(letter => letter.ID == mail.ID) + 1).Order();
    }

    [Fact]
    public void Letters_of_the_same_moment_keep_their_order()
    {
        // Sorting in place in .NET is not stable, but runs of up to 16 elements are
        // insertion-sorted and keep their order. Thirty letters are enough to show a swap that a
        // handful would hide.
        var letters = Enumerable.Range(1, 30).Select(static id =>
            new MailDataPacket { ID = new Guid(id, 0, 0, new byte[8]), TID = 1, LimitTime = Player.CurrentServerTime.AddDays(2) }).ToList();
        _game.Tell(new AnsMail { Mails = letters });
        var before = Player.MailDataList.ToList();
        _game.Tell(new AnsMail { Mails = letters });
        Assert.Equal(before, Player.MailDataList);
    }

    [Fact]
    public void A_crew_is_made_of_what_was_asked_for()
    {
        Client.ReqCreateCrew("Lanterns", CrewJoinType.Secret);
        Assert.Equal(["UpdateCrewTab(7L)", "UpdateCrewPopup"], _game.Tell(new AnsCreateCrew { CrewID = 7, JoinCode = "glow" }));
        // The answer carries just the id and the join code. Name and join type come from the
        // request, which the client has to remember until then.
        Assert.Equal(("Lanterns", CrewJoinType.Secret, "glow"),
            Player.CrewData.GetCrewData(0) is { } crew ? (crew.CrewName, crew.JoinType, crew.JoinCode) : default);

        Assert.Empty(_game.Tell(new AnsSearchCrew { SearchType = 1 }));
        Assert.Equal(["ShowJoinCrewPopup(CrewSimpleDataElement)"],
            _game.Tell(new AnsSearchCrew { SearchType = 1, CrewData = new CrewDataPacket { CrewID = 8 } }));
        Assert.Equal(["UpdateCrewMember(False)"], _game.Tell(new NtfDeleteCrewMember { CrewID = 7, DeleteKID = 55 }));
        // From here on 9 is the player's own id, so deleting member 9 means being out of the crew,
        // whereas 55 was someone else.
        Player.BrevansID = 9;
        Assert.Equal(["UpdateCrewPopup"], _game.Tell(new NtfDeleteCrewMember { CrewID = 7, DeleteKID = 9 }));
        Assert.Equal(0, Player.CrewData.JoinedCrewCount);
    }

    [Fact]
    public void Fights_of_the_server_are_shown_on_their_maps()
    {
        Assert.Equal(["BossRushLobbyUpdate", "BossRushReward"],
            _game.Tell(new NtfBossRushResult { IsSweep = true, Data = new BossRushDataPacket { SeasonTID = 1 } }));
        // A sweep brings its reward without a fight, so no map is loaded.
        Assert.Empty(_game.Game.World.LoadedMaps);
        Assert.Equal(["BossRushLobbyUpdate", "Loading(True)", "ExitMap"],
            _game.Tell(new NtfBossRushResult { Data = new BossRushDataPacket { SeasonTID = 1 } }));
        Assert.Equal(["Loading(True)", "ExitMap"], _game.Tell(new NtfDungeonResult { DungeonTID = 4002, PlayLevel = 1 }));
        Assert.Empty(_game.Tell(new NtfChaosRuinsResult { TID = 99999 }));
        // 5201 comes from the boss rush that was not swept and 4002 from the dungeon; the ruins
        // with TID 99999 load nothing.
        Assert.Equal([5201L, 4002L], _game.Game.World.LoadedMaps);
    }

    [Fact]
    public void Masteries_are_taken_over()
    {
        var preset = new MasteryDataPacket { Type = 2, Name = "Swift", Members = [(1, 77)] };
        Assert.Equal(["MasteryUpdate"], _game.Tell(new AnsMasterys { SelectedType = 2, Masterys = [preset] }));
        // SelectedType 2 picks the preset of the same Type, and its member (1, 77) gives 77 for
        // the key 1.
        Assert.Equal(("Swift", 77L), (Player.GetCurrentMastery().MasteryName, Player.GetCurrentMastery().GetSelectedTID(1)));
    }

    public void Dispose() => _game.Dispose();

    private static RewardResultPacket.Reward Line(eDefineMetaType type, long tID, long amount) => new() { Type = type, TID = tID, Amount = amount };
}
