/*
 * Checks how QuestManager takes over server lists, counts progress, reports it, claims rewards and
 * moves on to following quests. SetQuests plays the server's list, gameplay calls change the
 * counts, and what they cause shows up in the log of the frame that follows. Several tests run a
 * frame after the setup, so that its own events don't mix with those expected later. Quest rows
 * come from the real tables or are added by the test, and xUnit gives each test a new instance
 * with its own PlayerGame.
 */
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Player;

public sealed class QuestTests : IDisposable
{
    /// <summary>
    /// Serves as a hero in the goals below, and as a kill of another condition type that mustn't
    /// count for quest 10002.
    /// </summary>
    private const long Wim = 1100101;

    private readonly PlayerGame _game = new();

    private static DataManager Player => DataManager.Instance;

    [Fact]
    public void A_frame_sends_one_report_and_one_claim_and_keeps_what_did_not_go_out()
    {
        SetQuests((10002, 0));
        _game.RunFrame();
        // Both kills go out as one sum of 2. The kill in between has a different condition type;
        // were it counted, the report would say 3.
        _game.Expect(() => { Kill(2); Quests.UpdateQuest(eDefineConditionType.KillSpecificMonster, Wim, 1); Kill(2); }, ">Quests 10002:2", "QuestUpdate");
        _game.IsConnected = false;
        // The count rises although no request goes out. The unsent kill is kept and joins the next
        // one, so the report after reconnecting says 2; the empty frame after that shows that a
        // sent report isn't repeated.
        _game.Expect(() => Kill(2), "QuestUpdate");
        _game.IsConnected = true;
        _game.Expect(() => Kill(2), ">Quests 10002:2", "QuestUpdate");
        _game.Expect(() => { });

        // The last argument chooses between adding and replacing: 3 followed by 2 with true gives
        // 2, not 5. Quest 5 also keeps its place ahead of 6.
        _game.Expect(() => { Quests.AddQuestUpdate(5, 3, false); Quests.AddQuestUpdate(6, 1, false); Quests.AddQuestUpdate(5, 2, true); }, ">Quests 5:2 6:1");
        _game.Expect(() => { Quests.AddQuestReward(10002); Quests.AddQuestReward(10002); }, ">Rewards 10002");
        // A claim is remembered beyond its frame, so asking again sends nothing until
        // ResetRewardRequestList forgets it.
        _game.Expect(() => Quests.AddQuestReward(10002));
        Quests.ResetRewardRequestList();
        _game.Expect(() => Quests.AddQuestReward(10002), ">Rewards 10002");

        static void Kill(long kind) => Quests.UpdateQuest(eDefineConditionType.KillTypeMonster, kind, 1);
    }

    [Fact]
    public void A_mission_begins_anew_when_the_day_has_changed_while_nobody_was_connected()
    {
        SetQuests((11002, 3), (11010, 0));
        Quests.UpdateMissionAllReward([11002], []);
        Assert.True(Quests.FindQuestData(11002)!.RewardCompleted);
        // The mission needs 3. A count of 1 from the server can't belong to a finished one, so
        // both the completed and the rewarded state have to go.
        SetQuests((11002, 1), (11010, 0));
        var mission = Quests.FindQuestData(11002)!;
        Assert.Equal((false, false, 1), (mission.Completed, mission.RewardCompleted, mission.ConditionCount));
        mission.UpdateQuest(11002, 3, 0);
        Assert.True(mission.IsMissionCompleteEnabled());
    }

    [Fact]
    public void An_achievement_whose_reward_was_taken_unheard_gives_way_to_the_next()
    {
        SetQuests((11002, 0), (14201, 1), (11003, 0));
        Assert.True(Quests.HasCompletableQuest());
        // The server now lists 14202 where 14201 was. The successor takes over the same place
        // between the two missions, and nothing is left to claim.
        SetQuests((11002, 0), (14202, 0), (11003, 0));
        Assert.Equal([11002, 14202, 11003], Quests.QuestDataList.Select(static quest => quest.QuestID));
        Assert.False(Quests.HasCompletableQuest());
    }

    [Fact]
    public void A_guide_quest_moves_on_when_its_reward_was_shown()
    {
        Player.PopUpPackageData.SetData([]);
        AddOffer(101, eDefinePopUpPackageType.GuideQuestClear, 2);
        SetQuests((10003, 1), (11002, 0));
        var guide = Quests.FindQuestData(eDefineQuestType.GuideQuest)!;
        Assert.True(guide.Completed);
        Assert.False(guide.RewardCompleted);
        _game.RunFrame();

        // Says that a panel will show the reward. SetNextQuest then leaves the guide on 10003, and
        // only SetRewardCompleted moves it to 10005. Without the panel the same answer moves it on
        // at once.
        Quests.RewardReady = true;
        _game.Expect(() => Quests.SetNextQuest(Wire(new AnsRewardQuest { TIDs = [(10003, 1)] }).TIDs), "QuestComplete", "QuestUpdate", ">CheckPackages");
        Assert.Equal((10003, false), (guide.QuestID, guide.RewardCompleted));
        _game.Expect(guide.SetRewardCompleted, "ContentsOpen(102L)", "QuestUpdate");
        Assert.Equal((10005, 0, false), (guide.QuestID, guide.ConditionCount, guide.Completed));
        // The same object turns into the next quest instead of being replaced, so a reference held
        // elsewhere follows along, with its count back at 0.
        Assert.Same(guide, Quests.FindQuestData(10005));

        // Without a panel nobody has to show it.
        Quests.RewardReady = false;
        _game.Expect(() => Quests.SetNextQuest([(10005, 1)]), "MissionReward(List`1)", "ContentsOpen(103L)", "QuestUpdate");
        Assert.Equal(10007, guide.QuestID);
    }

    [Fact]
    public void Missions_dont_wait_for_the_reward_of_the_guide()
    {
        SetQuests((10003, 1), (11002, 3), (11003, 10));
        Quests.RewardReady = true;
        _game.RunFrame();
        _game.Expect(() => Quests.SetNextQuest([(10003, 1), (11002, 1), (11003, 1)]), "QuestComplete", "MissionReward(List`1)", "QuestUpdate");
        // Only the guide waits for its panel; the missions in the same answer are rewarded at once
        // and share a single MissionReward event.
        Assert.Equal([false, true, true], Quests.QuestDataList.Select(static quest => quest.RewardCompleted));
        Assert.False(Quests.HasCompletableQuest());
    }

    [Fact]
    public void The_servers_list_has_the_last_word_and_replaces_the_guide()
    {
        SetQuests((10002, 1), (11002, 1));
        SetQuests((11002, 2), (10003, 0), (99, 0));
        // Quest 99 is dropped, the higher count for 11002 is taken over, and guide 10003 takes the
        // first place of 10002 although the server names it second.
        Assert.Equal([(10003, 0), (11002, 2)], Quests.QuestDataList.Select(static quest => (quest.QuestID, quest.ConditionCount)));
        Assert.Null(Quests.FindQuestDataList(eDefineQuestType.None));
        Assert.Single(Quests.FindQuestDataList(eDefineQuestType.DailyMission)!);
        _game.RunFrame();
        // The second argument is the new count, not an increase, so 2 becomes 1.
        _game.Expect(() => Quests.UpdateQuest(11002, 1, 0), "QuestUpdate");
        Assert.Equal("1/3", Quests.FindQuestData(11002)!.GetConditionCountText());
    }

    [Fact]
    public void Missions_are_rewarded_with_bonuses_and_start_over()
    {
        SetQuests((11001, 500), (11002, 3), (11003, 9));
        Quests.SetMissionProgress(
            Wire(new AnsMissionCompletes { Completes = [new() { Type = eDefineQuestType.DailyMission, Completes = [(15001, 0), (15002, 0)] }] }).Completes);
        _game.RunFrame();
        Assert.True(Quests.HasCompletableQuest());
        // Empty lists raise no event at all, not even QuestUpdate.
        _game.Expect(() => Quests.UpdateMissionAllReward([], []));
        _game.Expect(() => Quests.UpdateMissionAllReward([11001, 11002], [15001]), "MissionAllReward(List`1, List`1)", "QuestUpdate");
        Assert.Equal([(15001, true), (15002, false)], Quests.FindMissionProgressList(eDefineQuestType.DailyMission)!);
        // Mission 11003 stands at 9 and needs 10, so nothing daily can be claimed until the update
        // below.
        Assert.False(Quests.HasCompletableQuest(eDefineQuestType.DailyMission));

        _game.Expect(() => Quests.UpdateQuest(11003, 10, 0), "QuestUpdate");
        Assert.True(Quests.HasCompletableQuest(eDefineQuestType.DailyMission));
        _game.Expect(() => Quests.SetNextQuest([(11003, 1)]), "MissionReward(List`1)", "QuestUpdate");
        _game.Expect(() => Quests.UpdateMissionProgress(15002), "MissionProgressReward(15002L)");
        // An ID that isn't among the bonuses is passed over in silence.
        _game.Expect(() => Quests.UpdateMissionProgress(1));

        _game.Expect(() => Quests.ResetQuest(Wire(new NtfMissionReset { Types = [eDefineQuestType.DailyMission] }).Types), "QuestUpdate");
        // The reset clears counts and reward states, and the check after it shows that the bonuses
        // taken are open again.
        Assert.All(Quests.QuestDataList, static quest => Assert.Equal((0, false, false), (quest.ConditionCount, quest.Completed, quest.RewardCompleted)));
        Assert.Equal([(15001, false), (15002, false)], Quests.FindMissionProgressList(eDefineQuestType.DailyMission)!);
    }

    [Fact]
    public void A_repeated_mission_pays_several_times_and_keeps_the_rest()
    {
        Add(new TableQuest
        {
            ID = 5, QuestType = eDefineQuestType.RepeatMission, ConditionType = eDefineConditionType.RunSummon, ConditionCount = 10, NextQuestID = 5,
        });
        SetQuests((5, 25));
        var quest = Quests.QuestDataList[0];
        // A count of 25 pays twice at 10 each, and the quest still doesn't count as completed.
        // Taking both rewards leaves 25 - 2 * 10 = 5 for the next round.
        Assert.Equal((2, false), (quest.GetRewardCount(), quest.Completed));
        Quests.SetNextQuest([(5, 2)]);
        Assert.Equal((5, false, false), (quest.ConditionCount, quest.Completed, quest.RewardCompleted));
    }

    [Fact]
    public void Time_played_counts()
    {
        Add(new TableQuest { ID = 5, QuestType = eDefineQuestType.GuideQuest, ConditionType = eDefineConditionType.ConnectTime, ConditionCount = 60 });
        SetQuests((5, 50), (11010, 0));
        _game.RunFrame(29, 0.1f);
        // 29 frames of 0.1 seconds are 2.9 seconds, and only whole seconds count: 50 becomes 52.
        // The 80 frames below bring it to 10.9 seconds, hence 60, and the report carries that
        // total rather than the increase.
        Assert.Equal((52, 2), (Quests.FindQuestData(5)!.ConditionCount, Quests.FindQuestData(11010)!.ConditionCount));
        Assert.Contains(">Quests 5:60", _game.RunFrame(80, 0.1f));
        Assert.Equal(60, Quests.FindQuestData(5)!.ConditionCount);
    }

    /// <summary>On some systems the clock goes on meanwhile.</summary>
    [Fact]
    public void A_nap_of_the_machine_is_no_time_played()
    {
        SetQuests((11010, 0));
        _game.RunFrame(1, 3600f);
        _game.RunFrame(20, 0.1f);
        // One frame of an hour must not add 3600. Two ordinary seconds follow, and the range
        // leaves a second on either side for rounding.
        Assert.InRange(Quests.FindQuestData(11010)!.ConditionCount, 1, 3);
    }

    /// <summary>Goals that the player may have reached before the quest began, and how they read.</summary>
    [Theory]
    [InlineData(eDefineConditionType.LevelUpHero, 0, 30, 0, "30/30", true)]
    [InlineData(eDefineConditionType.LevelUpHero, Wim, 40, 0, "35/40", false)]
    [InlineData(eDefineConditionType.LevelUpHero, 5, 40, 0, "0/40", false)]
    [InlineData(eDefineConditionType.AllHeroSum, 0, 36, 0, "36/36", true)]
    [InlineData(eDefineConditionType.PromoteHero, 0, 3, 0, "2/3", false)]
    [InlineData(eDefineConditionType.LevelUpRank, 1, 12, 0, "12/12", true)]
    [InlineData(eDefineConditionType.RankMove, 0, 5, 1, "", true)]
    [InlineData(eDefineConditionType.RankMove, 0, 5, 2, "", false)]
    [InlineData(eDefineConditionType.KillTypeMonster, 0, 5, 0, "0/1", false)]
    [InlineData(eDefineConditionType.OwnSpecificEssence, 0, 4, 0, "4/4", true)]
    [InlineData(eDefineConditionType.OwnSpecificEssence, 0, 12000, 0, "4/12,000", false)]
    [InlineData(eDefineConditionType.MasteryUnlock, 8103, 1, 0, "1/1", true)]
    [InlineData(eDefineConditionType.MasteryUnlock, 0, 4, 0, "3/4", false)]
    [InlineData(eDefineConditionType.LevelUpInfluence, 7001, 3, 2, "3/3", true)]
    public void What_the_player_has_reached_already_counts_at_once(eDefineConditionType type, long id, long value, long valueType, string text, bool isReported)
    {
        // These values feed the rows above. With ID 0 the best hero counts, 35 of 30, and the text
        // stops at the goal; the sum of levels is 35 + 1 = 36. A hero the player doesn't have
        // reads as 0.
        Player.SetHeroDataList([new() { TID = Wim, Level = 35, Grade = 2 }, new() { TID = 1100201, Level = 1 }]);
        Player.SetBrevansData(new BrevansDataPacket { MapTID = 1, MapRank = 10 });
        Player.SetMapDataList([new() { TID = 1, Rank = 12 }]);
        Player.MonsterEssences.Add(3101, 4);
        Player.SetMasteryData([8103]);
        Player.SetInfluenceData([new() { TID = 7001, Levels = [((eDefineStatType)2, 3), ((eDefineStatType)1, 9)] }]);
        // Sends off what the setup caused, so that the log read later belongs to the new quest.
        _game.RunFrame();
        Add(new TableQuest
        {
            ID = 5, QuestType = eDefineQuestType.GuideQuest, ConditionType = type, ConditionID = id, ConditionValue = value, ValueType = valueType,
            ConditionCount = 1,
        });
        Assert.Equal(isReported, RunQuest(out var quest).Contains(">Quests 5:1"));
        Assert.Equal(text, quest.GetConditionCountText());

        string[] RunQuest(out QuestData quest)
        {
            // Creating the quest is enough to check what was reached before; it never enters
            // QuestDataList, and the frame sends the report.
            quest = new QuestData(new() { TID = 5 });
            return _game.RunFrame();
        }
    }

    [Theory]
    [InlineData(5, 1, 5, true)]
    [InlineData(5, 1, 4, false)]
    [InlineData(5, 2, 12, true)]
    [InlineData(5, 2, 11, false)]
    [InlineData(-3, 2, 7, true)]
    [InlineData(-3, 2, 8, false)]
    public void Moves_are_counted_from_a_rank_or_from_where_the_quest_began(long goal, long valueType, long rank, bool counts)
    {
        Player.SetBrevansData(new BrevansDataPacket { MapTID = 1, MapRank = 10 });
        Player.SetMapDataList([new() { TID = 1, Rank = 12 }]);
        Add(new TableQuest { ID = 5, ConditionType = eDefineConditionType.RankMove, ConditionValue = goal, ValueType = valueType, ConditionCount = 1 });
        // With type 1 the goal is the rank itself. With type 2 it counts from map rank 10: -3
        // means 7 or lower, and the rows for 5 fit 15 being held down to 12, the map's Rank above.
        Assert.Equal(counts, new QuestData(new() { TID = 5 }).IsQuestCondition(eDefineConditionType.RankMove, 0, rank, 0));
    }

    [Fact]
    public void Scripted_quests_stage_their_step_until_it_was_played()
    {
        Add(new TableQuest
        {
            ID = 5, QuestType = eDefineQuestType.ScenarioQuest, ConditionType = eDefineConditionType.ObjectSummon, ConditionID = 77, ConditionCount = 1,
        });
        Add(new TableQuest
        {
            ID = 6, QuestType = eDefineQuestType.GuideQuest, ConditionType = eDefineConditionType.CutSceneStart, ConditionID = 8, ConditionCount = 1,
        });
        SetQuests((5, 0), (6, 0));
        _game.World.Pause = true;
        // A paused world holds the cutscene back; the same call brings it once the pause is over.
        _game.Expect(Quests.PlayQuest, "QuestUpdate");
        _game.World.Pause = false;
        _game.Expect(Quests.PlayQuest, "CutscenePopup(8L)");
        Assert.Equal(["+5 77"], _game.World.QuestObjects);
        // Both steps have to be reported, the cutscene as played and the object as counted. After
        // that PlayQuest stages nothing again, and the object stays the only one.
        Quests.UpdateQuestPlayed(eDefineConditionType.CutSceneStart, 8);
        Quests.UpdateQuest(eDefineConditionType.ObjectSummon, 77, 1);
        _game.RunFrame();
        _game.Expect(Quests.PlayQuest);
        Assert.Single(_game.World.QuestObjects);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Sends the pairs through Wire like a real answer, then replaces the quest list. Calling it
    /// twice in a test therefore plays a later answer that meets the quests already there.
    /// </summary>
    private static void SetQuests(params ReadOnlySpan<(long TID, long Current)> quests)
    {
        var answer = new AnsQuest();
        foreach (var (tID, current) in quests) answer.Quests.Add(new QuestDataPacket { TID = tID, Current = current });
        Quests.SetQuestList(Wire(answer).Quests);
    }
}
