/*
 * Turns each command into an admin command type and a row of numbers, and passes both through Ask
 * to the network client. The position of a number is its only label, so the order of the values in
 * each call is part of the agreement with the receiver. Amounts are not checked here, and no
 * command waits for an answer. FinishGuideQuest and DailyMissionComplete first read the quest
 * table and then go through UpdateQuest; the former also clears the quest data held by the game.
 */
namespace Honeymoor.Game.DevTools;

// What the server does to the player's own state.
public static partial class ConsoleCommand
{
    /// <summary>
    /// Typed without a number, this asks for 1.
    /// </summary>
    [CommandHandler]
    public static void Gold(long amount = 1) => Ask(eAdminCommandType.IncreaseGold, amount);

    [CommandHandler]
    public static void Exp(long amount = 1) => Ask(eAdminCommandType.IncreaseExp, amount);

    [CommandHandler]
    public static void HeroExp(long amount = 1) => Ask(eAdminCommandType.IncreaseHeroExp, amount);

    [CommandHandler]
    public static void AllHero(long amount = 1) => Ask(eAdminCommandType.AllHeroes, amount);

    [CommandHandler]
    public static void AllItem(long amount = 1) => Ask(eAdminCommandType.AllItems, amount);

    [CommandHandler]
    public static void Ruby(long amount = 1) => Ask(eAdminCommandType.IncreaseRuby, amount);

    [CommandHandler]
    public static void AllRune(long amount = 1) => Ask(eAdminCommandType.AllRune, amount);

    [CommandHandler]
    public static void AllMonsterEssence(long amount = 1) => Ask(eAdminCommandType.AllMonsterEssence, amount);

    /// <summary>
    /// The id comes first and has no default; only the amount can be left out.
    /// </summary>
    [CommandHandler]
    public static void AddMonsterEssence(long id, long amount = 1) => Ask(eAdminCommandType.AddMonsterEssence, id, amount);

    /// <summary>
    /// Unlike the essence command above, the amount must be typed here.
    /// </summary>
    [CommandHandler]
    public static void Goods(long id, long amount) => Ask(eAdminCommandType.UpdateGoods, id, amount);

    [CommandHandler]
    public static void AddItem(long tid, long count) => Ask(eAdminCommandType.AddItem, tid, count);

    [CommandHandler]
    public static void AddHero(long tid, long count) => Ask(eAdminCommandType.AddHero, tid, count);

    [CommandHandler]
    public static void AddPet(long tid, long count) => Ask(eAdminCommandType.AddPet, tid, count);

    /// <summary>
    /// The int widens to long on its way into Ask, as the other int and short values do.
    /// </summary>
    [CommandHandler]
    public static void AllPet(int count) => Ask(eAdminCommandType.AllPet, count);

    [CommandHandler]
    public static void AddCostume(long tid) => Ask(eAdminCommandType.AddCostume, tid);

    [CommandHandler]
    public static void AddFieldNpc(long tid) => Ask(eAdminCommandType.AddFieldNpc, tid);

    [CommandHandler]
    public static void Mail(long amount) => Ask(eAdminCommandType.AddMail, amount);

    /// <summary>
    /// The 1 is fixed and goes out as the command's single value; the developer has nothing to
    /// choose.
    /// </summary>
    [CommandHandler]
    public static void AllProfile() => Ask(eAdminCommandType.AllProfile, 1);

    [CommandHandler]
    public static void AllEmoticon() => Ask(eAdminCommandType.AllEmoticon, 1);

    [CommandHandler]
    public static void AllProfileFrame() => Ask(eAdminCommandType.AllProfileFrame, 1);

    /// <summary>
    /// Defaults fill from the right: "AllRelic 5" sends 5 and 1, a stack of 5 at level 1. To set
    /// the level, the stack must be typed too.
    /// </summary>
    [CommandHandler]
    public static void AllRelic(long stack = 1, long level = 1) => Ask(eAdminCommandType.AllRelic, stack, level);

    /// <summary>
    /// The first value is fixed at 100, in the place where AllRelic sends its stack, so a typed 3
    /// is sent as 100, 3.
    /// </summary>
    [CommandHandler]
    public static void AllAncientRelic(int level) => Ask(eAdminCommandType.AllAncientRelic, 100, level);

    [CommandHandler]
    public static void AllHeroLevel(int level) => Ask(eAdminCommandType.AllHeroLevel, level);

    /// <summary>
    /// The hero comes first, then the four accessories in the order typed. None has a default, so
    /// all five numbers are needed.
    /// </summary>
    [CommandHandler]
    public static void AccLevelUp(long herotid, long accesorytid1, long accesorytid2, long accesorytid3, long accesorytid4) => Ask(eAdminCommandType.HeroAccessoryLevel, herotid, accesorytid1, accesorytid2, accesorytid3, accesorytid4);

    /// <summary>
    /// Sends the type alone; Ask then passes on an empty row of values.
    /// </summary>
    [CommandHandler]
    public static void HeroUpgrade() => Ask(eAdminCommandType.HeroUpgrade);

    /// <summary>
    /// Three values are sent even if none is typed: "InfluenceUprade 10" gives 10, 0, 0. To raise
    /// only the second, a 0 must be typed for the first.
    /// </summary>
    [CommandHandler]
    public static void InfluenceUprade(long hp = 0, long attack = 0, long depense = 0) => Ask(eAdminCommandType.InfluenceUpgrade, hp, attack, depense);

    [CommandHandler]
    public static void InfluenceInit(int level = 0) => Ask(eAdminCommandType.InfluenceInit, level);

    /// <summary>
    /// The two quest commands at the end of this class part also come through here, one with the
    /// default condition of 0 and one with the count from the table.
    /// </summary>
    [CommandHandler]
    public static void UpdateQuest(long tid, long condition = 0) => Ask(eAdminCommandType.UpdateQuest, tid, condition);

    [CommandHandler]
    public static void MissionReset() => Ask(eAdminCommandType.MissionReset);

    [CommandHandler]
    public static void MissionRewardAll() => Ask(eAdminCommandType.MissionAllReward);

    [CommandHandler]
    public static void AttendanceReward(long tid, short step) => Ask(eAdminCommandType.AttendanceReward, tid, step);

    /// <summary>
    /// With nothing typed, category 0 is sent rather than an empty row.
    /// </summary>
    [CommandHandler]
    public static void ClearItemCoolTime(int category = 0) => Ask(eAdminCommandType.ClearItemCoolTime, category);

    /// <summary>
    /// The rank fills both values: 7 is sent as 7, 7.
    /// </summary>
    [CommandHandler]
    public static void FieldMap(int rank) => Ask(eAdminCommandType.FieldMapRank, rank, rank);

    [CommandHandler]
    public static void ExpRank() => Ask(eAdminCommandType.ExpRank);

    [CommandHandler]
    public static void FieldNpcReset() => Ask(eAdminCommandType.FieldNpcReset);

    [CommandHandler]
    public static void SummonCountReset() => Ask(eAdminCommandType.SummonCountReset);

    [CommandHandler]
    public static void DailyReset() => Ask(eAdminCommandType.DailyReset);

    [CommandHandler]
    public static void TutorialReset() => Ask(eAdminCommandType.TutorialReset);

    [CommandHandler]
    public static void MasteryReset() => Ask(eAdminCommandType.MasteryReset);

    [CommandHandler]
    public static void BrevansInit() => Ask(eAdminCommandType.BrevansInit);

    /// <summary>
    /// The date goes out as five separate numbers, from year down to minute. No date is built here,
    /// so nothing checks whether the parts fit together, and no time zone is attached.
    /// </summary>
    [CommandHandler]
    public static void TimeWarp(int year, int month, int day, int hour, int minute) => Ask(eAdminCommandType.TimeWarp, year, month, day, hour, minute);

    [CommandHandler]
    public static void TimeWarpReset() => Ask(eAdminCommandType.TimeWarpReset);

    [CommandHandler]
    public static void ArenaScore(int score) => Ask(eAdminCommandType.ArenaScoreChange, score);

    [CommandHandler]
    public static void ArenaMatchKID(long kid) => Ask(eAdminCommandType.ArenaMatchKID, kid);

    [CommandHandler]
    public static void ChaosRuinsSeasonInit() => Ask(eAdminCommandType.ChaosRuinsSeasonInit);

    [CommandHandler]
    public static void BossrushSeasonInit() => Ask(eAdminCommandType.BossrushSeasonInit);

    /// <summary>
    /// Takes the same pair, in the same order, as the reset below, so one can be used to look at
    /// what the other changed.
    /// </summary>
    [CommandHandler]
    public static void ViewSpecialDungeonClearRate(long dungeonTID, int level) => Ask(eAdminCommandType.ViewSpecialDungeonClearRate, dungeonTID, level);

    [CommandHandler]
    public static void ResetSpecialDungeonClearRate(long dungeonTID, int level) => Ask(eAdminCommandType.ResetSpecialDungeonClearRate, dungeonTID, level);

    [CommandHandler]
    public static void BoastingTest(long tid, int count = 0) => Ask(eAdminCommandType.BoastingTest, tid, count);

    /// <summary>
    /// Sends the same type as BoastingTest, but the count must be typed. Commands are found by
    /// method name, so both spellings are commands of their own.
    /// </summary>
    [CommandHandler]
    public static void BostingTest(long tid, int count) => Ask(eAdminCommandType.BoastingTest, tid, count);

    [CommandHandler]
    public static void TestChatMessage(int worldid) => Ask(eAdminCommandType.TestChat, worldid);

    [CommandHandler]
    public static void ServerInfo() => Ask(eAdminCommandType.ServerInfo);

    [CommandHandler]
    public static void TestNak() => Ask(eAdminCommandType.TestNak);

    [CommandHandler]
    public static void TestNakSkip() => Ask(eAdminCommandType.TestNakSkip);

    [CommandHandler]
    public static void TestNakDelay(long sec) => Ask(eAdminCommandType.TestNakDelay, sec);

    [CommandHandler]
    public static void SimulationTest(long own, long enemy) => Ask(eAdminCommandType.SimulationTest, own, enemy);

    /// <summary>Brings the guide to its last step.</summary>
    [CommandHandler]
    public static void FinishGuideQuest()
    {
        // Takes the highest QuestOrder among all rows, whatever their quest type. The sort is
        // stable, so of two equal rows the earlier one wins.
        var last = TableManager.Instance.Rows<TableQuest>().OrderByDescending(static quest => quest.QuestOrder).FirstOrDefault();
        // With an empty table nothing is sent, and the local quest data stays as it is.
        if (last is null) return;
        // Only this one quest is named in the request, with a condition of 0; the steps before it
        // are not sent one by one.
        UpdateQuest(last.ID);
        // Follows at once, without waiting for the server's answer to the request above.
        QuestManager.Instance.ClearQuestData();
    }

    [CommandHandler]
    public static void DailyMissionComplete()
    {
        // Sends one request for each daily mission in the table, so a table with 8 of them causes
        // 8 requests, and one with none causes none.
        foreach (var quest in TableManager.Instance.Rows<TableQuest>())
        {
            // The row's own goal is sent as the condition: a mission that needs 10 is reported
            // with 10.
            if (quest.QuestType == eDefineQuestType.DailyMission) UpdateQuest(quest.ID, quest.ConditionCount);
        }
    }

    /// <summary>
    /// Callers can list plain numbers, from none to five, without making an array. A span cannot be
    /// stored in a field of an ordinary object, so the client has to copy the values if it needs
    /// them after the call.
    /// </summary>
    private static void Ask(eAdminCommandType type, params ReadOnlySpan<long> variables) => Client.ReqAdminCommand(type, variables);
}
