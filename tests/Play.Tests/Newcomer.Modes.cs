/*
 * Takes the player through the modes beside the field: lab, dungeons, summoned monsters, arena and
 * contests. VisitModes decides when a round is due and runs them in that order. Dungeons and
 * summoned monsters share one pattern: real fights as long as IsWorthTrying agrees, Remember after
 * each of them, and what is left over spent on a level already beaten. Power at the last defeat is
 * kept in _lostModes, so a lost mode rests until the party has grown.
 */
using Honeymoor.Game.Modes.Dungeon.Dungeons;
using Honeymoor.Game.Modes.Dungeon.MonsterLab;
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>What a player does beside the field: dungeons for each key, wanted monsters for each request, and the lab for all essences.</summary>
public sealed partial class Newcomer
{
    private const float SecondsToAppear = 6f;

    private const long Dungeons = 107;
    private const long Lab = 116;
    private const long Requests = 120;

    /// <summary>How strong the party was when it last lost, by dungeon or wanted monster.</summary>
    private readonly Dictionary<long, double> _lostModes = [];

    private float _nextModes;

    /// <summary>
    /// False as well when no guide step is open.
    /// </summary>
    private static bool IsAskedToModes => QuestManager.Instance.OpenGuideStep?.ConditionType is
        eDefineConditionType.ChallengeInstantDungeon or eDefineConditionType.DungeonClear or eDefineConditionType.LevelUpEssence
        or eDefineConditionType.ChallengeEventSummon or eDefineConditionType.EventSummonClear;

    /// <summary>As long as bosses fall on the field, that comes first.</summary>
    private bool VisitModes()
    {
        if (!IsStuck && !IsAskedToModes) return false;
        // A request from the guide halves the wait. After a round at second 1000 the next is due
        // at 1120, or at 1060 if the guide asks. A running boss timer puts off both.
        if (Now < (IsAskedToModes ? _nextModes - SecondsBetweenErrands / 2 : _nextModes) || World.BossRemainTimerEnabled) return false;
        _nextModes = Now + SecondsBetweenErrands;
        // Single bars again, so that a success in one mode doesn't skip the others.
        return Study() | VisitDungeons() | AnswerRequests() | VisitArena() | VisitContests();
    }

    private bool VisitArena()
    {
        var fights = 0;
        while (FightNeighbour()) fights++;
        return fights > 0;
    }

    /// <summary>Everything that the essences are enough for, and what waits as a reward for it.</summary>
    private bool Study()
    {
        if (!IsOpen(Lab)) return false;
        var studied = false;
        foreach (var region in TableManager.Instance.Group<MonsterResearchDataGroup>()!.GetMapList())
        {
            if (Research.PlanAll(region) is { Count: > 0 } plan)
            {
                Pass(SecondsPerScreen);
                studied |= Ask(() => Client.ReqMonsterResearchLevelUp(plan));
            }
            // Read after the level-ups above, so that research completed just now is rewarded in
            // the same visit.
            foreach (var row in Research.Of(region))
            {
                if (Research.IsComplete(row) && !Research.IsRewarded(row)) studied |= Ask(() => Client.ReqMonsterResearchReward(row.ID));
            }
            // The sum of all levels in the region opens the steps below. With a sum of 12, steps
            // at 5 and 10 are claimed and one at 15 waits.
            var (rewards, sum) = (TableManager.Instance.Group<MonsterResearchRewardDataGroup>()!.FindTable(region), Research.Of(region).Sum(Research.LevelOf));
            foreach (var step in rewards?.TableData ?? [])
            {
                if (step.Level <= sum && !Player.IsMonsterResearchCompleteRewarded(rewards!.ID, step.Level))
                    studied |= Ask(() => Client.ReqMonsterResearchCompleteReward(rewards.ID, step.Level));
            }
        }
        return studied;
    }

    /// <summary>Fights for the next level while that looks good, and uses the other keys on what was beaten before.</summary>
    private bool VisitDungeons()
    {
        if (!IsOpen(Dungeons)) return false;
        var visited = false;
        // What the guide asks for goes first, so that a key is left for what it asks for next.
        var asked = QuestManager.Instance.OpenGuideStep is { ConditionType: eDefineConditionType.ChallengeInstantDungeon, ConditionID: > 0 and var one } ? one : 0;
        foreach (var row in DungeonListScroller.Daily.Where(row => asked == 0 || row.ID == asked))
        {
            // A show is watched for a key only when none is left.
            if (Keys(row) == 0 && Player.IsAdRewardable(row.ADRewardGroupID))
            {
                Pass(SecondsPerShow);
                visited |= Ask(() => Client.ReqAdvReward(row.ADRewardGroupID));
            }
            while (Keys(row) >= row.Value && IsWorthTrying(row.ID) && Fight(row)) visited = true;
            // GetLevel names the level to fight next, so the one before it is the highest beaten.
            // At 5, level 4 is cleared with all remaining keys in one request. At 1 nothing was
            // beaten yet, and the keys are kept.
            var level = Player.DungeonData.GetLevel(row.ID) - 1;
            if (level > 0 && Keys(row) is > 0 and var keys)
            {
                Pass(SecondsPerScreen);
                visited |= Ask(() => Client.ReqDungeonQuickClear(row.ID, level, (int)keys));
            }
            if (Player.DungeonData.IsRewardable(row.ID)) Ask(() => Client.ReqDungeonPassReward(row.ID, Player.DungeonData.GetLevel(row.ID) - 1, 0, 0));
        }
        return visited;

        static long Keys(TableDungeon row) => Player.BrevansData.GetGoods(row.MetaID);
    }

    /// <summary>One real run, from the gate to the way home. True for a victory.</summary>
    private bool Fight(TableDungeon row)
    {
        // Kept from before the fight, because victory is recognised by the level having risen.
        var level = Player.DungeonData.GetLevel(row.ID);
        // No table for this level means there is nothing further to fight. The false also ends the
        // caller's loop.
        if (TableManager.Instance.Group<DungeonLevelDataGroup>()!.GetLevelTable(row.ID, level) is not { } table) return false;
        Pass(SecondsPerScreen);
        (Player.DungeonData.TableData, Player.DungeonData.LevelTable) = (row, table);
        // Dungeon and level are chosen above, before the map changes.
        Player.SwitchMap(row.DungeonMap);
        QuestManager.Instance.UpdateQuest(eDefineConditionType.ChallengeInstantDungeon, row.ID, 1);
        Travel();
        // Waits at most twice the battle time: 120 seconds for a dungeon of 60.
        for (var end = Now + row.DungeonBattleTime * 2f; Now < end && World.MapTable is { MapType: eDefineMapType.Dungeon };) Pass(0.5f);
        Travel();
        Hud.CloseAllPopup();
        Remember(row.ID, hasWon: Player.DungeonData.GetLevel(row.ID) > level);
        if (Player.DungeonData.GetLevel(row.ID) > level) Tell($"{Texts.Find(row.DungeonBannerName)} {level}");
        return Player.DungeonData.GetLevel(row.ID) > level;
    }

    private bool AnswerRequests()
    {
        // Without a current map the group is 0. If that finds no row, there is nothing to answer.
        var row = TableManager.Instance.Group<EventSummonDataGroup>()!.FindTable(Player.CurrentMapData?.TableData?.GroupID ?? 0);
        if (!IsOpen(Requests) || row is null) return false;
        var answered = false;
        while (Held() > 0 && IsWorthTrying(row.ID) && !World.Pause)
        {
            // The level asked for stays between 1 and the maximum, while best keeps the unclamped
            // value for the comparison after the fight.
            var level = Math.Clamp((int)Player.EventSummonLevel, 1, TableManager.Instance.Constants.EventSummonMaxLevel);
            var best = Player.EventSummonLevel;
            // Turned off first, since a boss on the field would end the loop before the monster is
            // called.
            World.ChangeAutoBossSummon(false, raiseEvent: true);
            Pass(SecondsPerScreen);
            // Nobody is called while a boss is there.
            if (World.Pause || World.BossRemainTimerEnabled || !Ask(() => Client.ReqSummonMonster(row.ID, level))) break;
            // It comes a moment after the answer.
            Pass(SecondsToAppear);
            // Waits until the monster is gone and the world runs again, but no longer than 90
            // seconds.
            for (var end = Now + 90f; Now < end && (World.EventMonsterSummonTID != 0 || World.Pause);) Pass(0.5f);
            Settle();
            answered = true;
            Remember(row.ID, hasWon: Player.EventSummonLevel > best);
            if (Player.EventSummonLevel > best) Tell($"{Texts.Find(row.TitleTID)} {level}");
        }
        // Requests left after the fights are spent together on the highest level beaten. At level
        // 1 there is none yet.
        if (Player.EventSummonLevel > 1 && Held() is > 0 and var left)
        {
            Pass(SecondsPerScreen);
            answered |= Ask(() => Client.ReqSummonMonsterReward(row.ID, Player.EventSummonLevel - 1, (int)left, isQuickMatch: true));
        }
        return answered;

        static long Held() => Player.BrevansData.GetGoods(eDefineGoods.Request);
    }

    /// <summary>
    /// A mode without a remembered defeat counts as 0, so it may be tried at once. With a defeat at
    /// power 1000 and a factor of 1.2, the party would need 1200.
    /// </summary>
    private bool IsWorthTrying(long mode) => Power >= _lostModes.GetValueOrDefault(mode) * GrowthBeforeRevenge;

    private void Remember(long mode, bool hasWon)
    {
        // A victory wipes out the old defeat, so the next level may be tried right away.
        if (hasWon) _lostModes.Remove(mode);
        else _lostModes[mode] = Power;
    }

    private void Travel()
    {
        // Passes frame by frame until the world has arrived, and gives up after LongestRun.
        for (var end = Now + LongestRun; World.IsOnTheWay && Now < end;) Pass(Frame);
    }
}
