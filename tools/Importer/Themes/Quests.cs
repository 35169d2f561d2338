/*
 * Splits the quests sheet into guide steps and missions and builds a TableQuest row for each.
 * GuideStep and Mission work out where a quest stands in its chain, pass the first and next IDs to
 * Quest for the shared columns, then fill in what differs. The guide's chain comes from the order
 * of lines, a mission's chain from its NextQuestID column. Import then adds the completion bonuses
 * and the unlocks, which point back to the quests that open them.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The guide, the missions and what opens along the way.</summary>
public static class Quests
{
    /// <summary>
    /// Quest looks up the tab name here by type, so a quest type without an entry stops the import
    /// with a KeyNotFoundException.
    /// </summary>
    private static readonly Dictionary<eDefineQuestType, string> Tabs = new()
    {
        [eDefineQuestType.GuideQuest] = "Guide",
        [eDefineQuestType.DailyMission] = "Daily",
        [eDefineQuestType.WeeklyMission] = "Weekly",
        [eDefineQuestType.RepeatMission] = "Again and again",
        [eDefineQuestType.AchievementsMission] = "Achievements",
    };

    public static void Import(DesignFolder design, GameContent content)
    {
        var quests = design.Sheet("quests");
        // Keyed by the unlock's Key so that a guide step can name an unlock in its Part column. A
        // duplicate key throws here.
        var parts = design.Sheet("unlocks").ToDictionary(unlock => unlock["Key"]);
        var guide = quests.Where(IsGuide).ToList();
        // Goes by index because a step needs its neighbour: the one after it gives its
        // NextQuestID.
        for (var i = 0; i < guide.Count; i++) content.Add(GuideStep(i, guide, parts, content));
        var missions = quests.Where(quest => !IsGuide(quest)).ToList();
        // Maps a mission to the one before it, the reverse of the NextQuestID column. Missions 11,
        // 12 and 13 in a row give 12 to 11 and 13 to 12. Two missions that name the same next
        // quest would be a duplicate key and throw.
        var previous = missions.Where(quest => quest.Long("NextQuestID") > 0).ToDictionary(quest => quest.Long("NextQuestID"), quest => quest.ID);
        foreach (var mission in missions) content.Add(Mission(mission, previous, content));
        content.AddAll(design.Sheet("mission-bonus").Select(bonus => Bonus(bonus, content)));

        // The link is looked up from the quest's side: the quest whose Opens column holds this
        // unlock's key becomes its UnLockQuestID. Guide steps and missions both qualify, because
        // the search covers the whole sheet.
        content.AddAll(design.Sheet("unlocks").Select(unlock => new TableContentUnLock
        {
            ID = unlock.ID,
            UnLockQuestID = quests.Find("Opens", unlock["Key"]).ID,
            LockDescTID = content.Texts.Share("Unlock", "Locked", unlock.ID, unlock["LockText"]),
            isViewUnLockAlarm = true,
            UnLockContentsName = content.Texts.Add("Unlock", "Name", unlock.ID, unlock["Name"]),
            UnLockIcon = AssetKey.Icon(unlock["Icon"]),
            UiMoveType = unlock.Enum<eDefineUiMoveType>("UiMoveType"),
        }));
    }

    private static bool IsGuide(SheetRow quest) => quest.Enum<eDefineQuestType>("QuestType") == eDefineQuestType.GuideQuest;

    /// <summary>A step of the guide, which follows the order of its lines. The title is the step's number, the task stands below.</summary>
    private static TableQuest GuideStep(int index, List<SheetRow> guide, Dictionary<string, SheetRow> parts, GameContent content)
    {
        var step = guide[index];
        // Every step has the first one as its base, so only the first is marked as a start quest.
        // The last step has no neighbour and gets 0 as its next quest.
        var row = Quest(step, guide[0].ID, guide.ElementAtOrDefault(index + 1)?.ID ?? 0, content);
        row.UIDisplay = true;
        row.QuestOrder = index + 1;
        row.TitleTID = content.Texts.Add("Quest", "Title", "Guide", "Guide step {0}");
        row.ConditionTID = Task(step, content);
        // An empty Part means that the step unlocks nothing and is stored as 0. Any other text
        // must be a key of the unlocks sheet, or the lookup throws.
        row.UnLockID = step["Part"].Length == 0 ? 0 : parts[step["Part"]].ID;
        row.QuestGuideID = step.ID;
        return row;
    }

    /// <summary>Missions show the task as the title, in lists alone and on the field with the progress below it.</summary>
    private static TableQuest Mission(SheetRow mission, Dictionary<long, long> previous, GameContent content)
    {
        // Walks back through the chain to its first mission: with 11, 12 and 13 in a row, 13 goes
        // to 12, then to 11, where no predecessor is found. The chain in the sheet must have a
        // beginning, since a loop in NextQuestID would keep this walk going for good.
        var first = mission.ID;
        while (previous.TryGetValue(first, out var before)) first = before;
        // A repeated mission is followed by itself.
        var isRepeated = mission.Enum<eDefineQuestType>("QuestType") == eDefineQuestType.RepeatMission;
        var row = Quest(mission, first, isRepeated ? mission.ID : mission.Long("NextQuestID"), content);
        row.QuestOrder = mission.Int("QuestOrder");
        row.TitleTID = Task(mission, content);
        row.ConditionTID = content.Texts.Add("Quest", "Title", "Progress", "Progress");
        return row;
    }

    private static TableMissionCompleteBonus Bonus(SheetRow bonus, GameContent content) => new()
    {
        ID = bonus.ID,
        QuestType = bonus.Enum<eDefineQuestType>("QuestType"),
        RefreshTime = bonus.Enum<eDefineRefreshTime>("RefreshTime"),
        CompleteCount = bonus.Long("CompleteCount"),
        Reward = content.Packages.Of(bonus["Reward"]),
    };

    private static TableQuest Quest(SheetRow quest, long first, long next, GameContent content)
    {
        var type = quest.Enum<eDefineQuestType>("QuestType");
        // StartQuest is 1 only when the quest is the first of its chain, which the caller has
        // settled by passing its own ID as first. The tab text is keyed by the number of the quest
        // type, so quests of one type use the same key and text.
        return new TableQuest
        {
            ID = quest.ID,
            QuestType = type,
            RefreshTime = quest.Enum<eDefineRefreshTime>("RefreshTime"),
            BaseQuestID = first,
            NextQuestID = next,
            ConditionType = quest.Enum<eDefineConditionType>("ConditionType"),
            ConditionID = quest.Long("ConditionID"),
            ConditionCount = quest.Long("ConditionCount"),
            ConditionValue = quest.Long("ConditionValue"),
            ValueType = quest.Long("ValueType"),
            Reward = content.Packages.Of(quest["Reward"]),
            StartQuest = (byte)(first == quest.ID ? 1 : 0),
            TabTID = content.Texts.Add("Quest", "Tab", (int)type, Tabs[type]),
            UiMoveType = quest.Enum<eDefineUiMoveType>("UiMoveType"),
        };
    }

    private static string Task(SheetRow quest, GameContent content) => content.Texts.Add("Quest", "Task", quest.ID, quest["Title"]);
}
