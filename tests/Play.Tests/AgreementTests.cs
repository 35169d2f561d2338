/*
 * Sends the server a long row of different requests for a richly equipped player, then checks that
 * the client's picture of that player survives a reconnect unchanged. While playing, the client
 * updates itself from single answers; on coming back it is told everything anew, so a difference
 * means that one of those updates was wrong. Day supplies the requests in an order in which each
 * finds what it needs, and Know writes the client's state as lines of text. The server is left to
 * settle after each request and before each reading.
 */
namespace Honeymoor.Play.Tests;

/// <summary>What the game makes of single answers must be what the server tells it when it comes back.</summary>
public sealed class AgreementTests
{
    private const long Bram = 1100601, Lumo = 1900101, FourthTrait = 8104, FirstArea = 1, Board = 7001, HoneyToast = 2202, Trunk = 2301;

    /// <summary>Some of everything, for a player who has come far.</summary>
    internal static ReqAdminCommand[] Riches =>
    [
        Command(eAdminCommandType.IncreaseExp, 1_000_000_000), Command(eAdminCommandType.FieldMapRank, 150),
        Command(eAdminCommandType.AllHeroes, 300), Command(eAdminCommandType.AllHeroLevel, 100), Command(eAdminCommandType.AllItems, 20),
        Command(eAdminCommandType.AllMonsterEssence, 100_000), Command(eAdminCommandType.AllPet, 5), Command(eAdminCommandType.AllRelic, 10),
        Command(eAdminCommandType.AllAncientRelic, 1),
        .. Enum.GetValues<eDefineGoods>()
            .Where(static goods => goods is > eDefineGoods.BrevansExp and < eDefineGoods.EventCoin or eDefineGoods.Ruby or eDefineGoods.Gold)
            .Select(static goods => Command(eAdminCommandType.UpdateGoods, (long)goods, 100_000)),
    ];

    private static TableManager Tables => TableManager.Instance;

    [Fact]
    public void After_a_day_of_everything_both_sides_know_the_same()
    {
        using var play = Begin(With(Riches));
        Player.ArenaType = eDefineArenaType.Arena;
        // Day is an iterator, so a request is made, sent and settled before the next one is
        // reached. Each can therefore rely on what the earlier ones have changed.
        foreach (var act in Day())
        {
            Assert.True(act());
            play.Settle();
        }
        // Looked at once, after the last request, while the result of each call is checked as it
        // is made.
        Assert.Equal(eErrorCode.Succeed, Client.ErrorCode);

        // The pauses add up: the rounds take place at once, after 13 hours, and after 6 days and
        // 13 hours. The later ones show whether both sides also agree on what the passing of days
        // resets.
        foreach (var pause in (TimeSpan[])[TimeSpan.Zero, TimeSpan.FromHours(13), TimeSpan.FromDays(6)])
        {
            play.Server.Clock.Advance(pause);
            // Makes the client hear from the server after the leap in time, before its picture is
            // taken.
            Client.ReqKeepAlive();
            var own = Know(play);
            Client.DisconnectClient(reconnectEnabled: true);
            // The client must be seen to leave first. Otherwise the next wait could be satisfied
            // by the old connection, and the same state would be compared with itself.
            play.Until(static () => !Client.IsInPlay);
            play.Until(static () => Client is { IsInPlay: true, IsReconnectFlow: false });
            Assert.Equal(own, Know(play));
        }
    }

    /// <summary>
    /// The order counts: a dungeon is cleared before its reward is claimed, a monster summoned
    /// before it pays out, and research raised before it is rewarded. Lookups stand inside the
    /// lambdas, so they see the tables and the player as they are when the request is sent.
    /// </summary>
    private static IEnumerable<Func<bool>> Day()
    {
        yield return static () => Client.ReqArenaEnter(eDefineArenaType.Arena, 0);
        yield return static () => Client.ReqDungeonClear(4001, 1, new BattleReportPacket());
        yield return static () => Client.ReqDungeonPassReward(4001, 1, 0, 0);
        yield return static () => Client.ReqTowerClear(1, new BattleReportPacket());
        yield return static () => Client.ReqBossRushEnter(0);
        yield return static () => Client.ReqChaosRuinsEnter(0);
        yield return static () => Client.ReqSummonMonster(Tables.Rows<TableEventSummon>()[0].ID, 1);
        yield return static () => Client.ReqSummonMonsterReward(Tables.Rows<TableEventSummon>()[0].ID, 1, 1, isQuickMatch: false);
        yield return static () => Client.ReqRelicLevelUp(Player.GetRelicListByType(eDefineRelicType.Relic)[0].TID, isTryAll: false);
        yield return static () => Client.ReqRelicPickUp(10);
        yield return static () => Client.ReqAncientRelicLevelUp(Player.GetRelicListByType(eDefineRelicType.AncientRelic)[0].TID, 2);
        yield return static () => Client.ReqAncientRelicFix(Player.GetRelicListByType(eDefineRelicType.AncientRelic)[0].TID, isFix: true);
        // Comes after the relic has been raised and fixed, so that there is something to set back.
        yield return static () => Client.ReqAncientRelicInit();
        // Sends the same upgrade six times, each settled before the next, so every further grade
        // builds on the answer to the one before.
        for (var grade = 0; grade < 6; grade++) yield return static () => Client.ReqHeroUpgrade([Bram]);
        yield return static () => Client.ReqHeroLevelUp(Bram);
        yield return static () => Client.ReqHeroAccessoryLevelUp(Bram, Tables.Rows<TableAccessory>()[0].ID);
        yield return static () => Client.ReqHeroPotential(Bram);
        yield return static () => Client.ReqUnLimitTraitMastery(FourthTrait);
        yield return static () => Client.ReqMonsterResearchLevelUp([(Tables.Rows<TableMonsterResearch>()[0].ID, 20)]);
        yield return static () => Client.ReqMonsterResearchCompleteReward(FirstArea, 20);
        yield return static () => Client.ReqPassReward(15101, 1, 0, unlocked: false);
        yield return static () => Client.ReqBuyInShop(16105, 16019, eDefineMetaType.Goods, 1, 2400, 1);
        yield return static () => Client.ReqAdvReward(Tables.Constants.ADRewardID_DailyCook);
        yield return static () => Client.ReqPlayRoulette();
        yield return static () => Client.ReqChangeName("Zoot");
        yield return static () => Client.ReqGachaPickUp(1800120);
        yield return static () => Client.ReqUseItem(HoneyToast, 1, 0);
        yield return static () => Client.ReqUseItem(Trunk, 2, 0);
        yield return static () => Client.ReqPetEquip(Lumo, isEquip: true);
        yield return static () => Client.ReqPetLevelUp(Lumo);
        yield return static () => Client.ReqUpgradeInfluence(Board, eDefineStatType.Attack, 5);
        yield return static () => Client.ReqFieldNpcInteraction(1, TableCharacter.NeighbourIDs + 1301201);
    }

    /// <summary>Everything that the server has reported, line by line.</summary>
    private static string[] Know(Play play)
    {
        play.Settle();
        // The daily shop is missing until its answer has come, and its purchase counts are read
        // below. The second Settle takes in whatever arrived along with it.
        play.Until(static () => Player.GetShopDataList(eDefineShopType.Daily) is not null);
        play.Settle();
        var entity = Player.BrevansData;
        // Entries are sorted by their number where the order of arrival could differ; the lists
        // left unsorted must also match in order. Distinct drops goods that share a value under
        // several names. Quests that count connected time are left out, so a difference in them
        // goes unnoticed here. A new kind of player data is covered only once it has a line of its
        // own.
        return
        [
            $"{entity.Name} {entity.Level} {entity.Exp} {entity.TowerLevel} {entity.ArenaTopTier} {entity.RelicPickUpLevel} {entity.EquipedPetTID} {Player.TotalAccessoryLevel} {Player.RouletteData.TotalPlayCount}",
            List(Enum.GetValues<eDefineGoods>().Distinct().Select(goods => (goods, entity.GetGoods(goods)))),
            List(Player.HeroDataDict.Values.OrderBy(static hero => hero.TID)
                .Select(static hero => (hero.TID, hero.Level, hero.Grade, hero.Stack, hero.CostumeID))),
            List(Player.PetDictionary.Values.OrderBy(static pet => pet.TID).Select(static pet => (pet.TID, pet.Level, pet.Grade, pet.Count))),
            List(Player.Items!.OrderBy(static item => item.ItemTable.ID).Select(static item => (item.ItemTable.ID, item.StackCount))),
            List(Player.RelicDataDictionary.OrderBy(static relic => relic.Key)
                .Select(static relic => (relic.Key, relic.Value.Level, (relic.Value as NormalRelicData)?.Stack, (relic.Value as AncientRelicData)?.IsFix))),
            List(Player.Potentials.SelectMany(static hero => hero.Value)),
            List(Player.TraitMasteryInfo.Select(static chain => (chain.Key, chain.Value.ID))),
            List(Player.MonsterEssences.Container.OrderBy(static essence => essence.Key)),
            List(Player.MonsterResearchDatas.Values.Select(static research => (research.TID, research.Level, research.IsRewarded))),
            List(Player.MonsterResearchRewardDatas.Values.SelectMany(static region => region.Levels)),
            List(Player.InfluenceDataList.Values.SelectMany(static board => board).Select(static line => (line.TID, line.StatType, line.Level))),
            List(Tables.Rows<TableDungeon>().Select(static dungeon => (Player.DungeonData.GetLevel(dungeon.ID), Player.DungeonData.GetPassInfo(dungeon.ID)))),
            List(Player.PassDataList.Select(static pass => (pass.TID, pass.Step1, pass.Step2, pass.Unlocked))),
            List(Player.GachaTypeDataList.Values.Select(static line => (line.GachaType, line.Level, line.Exp))),
            List(Player.GlobalBuffs.Select(static buff => (buff.TID, buff.EndTime))),
            List(Player.GetNpcList().Select(static npc => (npc.TID, npc.CoolTime))),
            List(Player.Maps.Select(static map => (map.TID, map.Rank))),
            List(Tables.Rows<TableShopProduct>().Select(static row => Player.GetShopProductData(row.ID)?.PurchaseCount)),
            List(QuestManager.Instance.QuestDataList.Where(static quest => quest.QuestTable!.ConditionType != eDefineConditionType.ConnectTime)
                .OrderBy(static quest => quest.QuestID).Select(static quest => (quest.QuestID, quest.ConditionCount, quest.RewardCompleted))),
        ];
    }

    /// <summary>
    /// Writes the entries as their own text, so tuples appear as "(1, 5) (2, 7)". An empty list
    /// becomes an empty line and keeps its place, so the lines of two readings still match up.
    /// </summary>
    private static string List<T>(IEnumerable<T> entries) => string.Join(' ', entries);

    /// <summary>
    /// What the two numbers mean depends on the type: for UpdateGoods the first is the kind of
    /// goods and the second the amount, while AllPet uses the first alone and leaves the second at
    /// 0.
    /// </summary>
    private static ReqAdminCommand Command(eAdminCommandType type, long first, long second = 0) => new() { Type = type, Variable1 = first, Variable2 = second };
}
