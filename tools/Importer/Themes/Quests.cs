using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The guide, the missions and what opens along the way.</summary>
public static class Quests
{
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
        var previous = quests.Where(quest => quest.Long("NextQuestID") > 0).ToDictionary(quest => quest.Long("NextQuestID"), quest => quest.ID);
        foreach (var quest in quests) content.Add(Quest(quest, previous, design, content));

        content.AddAll(design.Sheet("mission-bonus").Select(bonus => new TableMissionCompleteBonus
        {
            ID = bonus.ID,
            QuestType = bonus.Enum<eDefineQuestType>("QuestType"),
            RefreshTime = bonus.Enum<eDefineRefreshTime>("RefreshTime"),
            CompleteCount = bonus.Long("CompleteCount"),
            Reward = content.Packages.Of(bonus["Reward"]),
        }));

        content.AddAll(design.Sheet("unlocks").Select(unlock => new TableContentUnLock
        {
            ID = unlock.ID,
            UnLockQuestID = unlock.Long("UnLockQuestID"),
            LockDescTID = content.Texts.Share("Unlock", "Locked", unlock.ID, unlock["LockText"]),
            isViewUnLockAlarm = true,
            UnLockContentsName = content.Texts.Add("Unlock", "Name", unlock.ID, unlock["Name"]),
            UnLockIcon = AssetKey.Icon(unlock["Icon"]),
            UiMoveType = unlock.Enum<eDefineUiMoveType>("UiMoveType"),
        }));
    }

    /// <summary>
    /// Guide steps show their number as the title and the task below it. Missions show the task as the title, in lists alone and
    /// on the field with the progress below it.
    /// </summary>
    private static TableQuest Quest(SheetRow quest, Dictionary<long, long> previous, DesignFolder design, GameContent content)
    {
        var type = quest.Enum<eDefineQuestType>("QuestType");
        var isGuide = type == eDefineQuestType.GuideQuest;
        var task = content.Texts.Add("Quest", "Task", quest.ID, quest["Title"]);
        var first = quest.ID;
        while (previous.TryGetValue(first, out var before)) first = before;
        return new TableQuest
        {
            ID = quest.ID,
            QuestType = type,
            RefreshTime = quest.Enum<eDefineRefreshTime>("RefreshTime"),
            BaseQuestID = first,
            // A repeated mission is followed by itself.
            NextQuestID = type == eDefineQuestType.RepeatMission ? quest.ID : quest.Long("NextQuestID"),
            UIDisplay = isGuide,
            ConditionType = quest.Enum<eDefineConditionType>("ConditionType"),
            ConditionID = quest.Long("ConditionID"),
            ConditionCount = quest.Long("ConditionCount"),
            ConditionValue = quest.Long("ConditionValue"),
            ValueType = quest.Long("ValueType"),
            Reward = content.Packages.Of(quest["Reward"]),
            StartQuest = (byte)(first == quest.ID ? 1 : 0),
            QuestOrder = quest.Int("QuestOrder"),
            TabTID = content.Texts.Add("Quest", "Tab", (int)type, Tabs[type]),
            TitleTID = isGuide ? content.Texts.Add("Quest", "Title", "Guide", "Guide step {0}") : task,
            ConditionTID = isGuide ? task : content.Texts.Add("Quest", "Title", "Progress", "Progress"),
            UnLockID = Lock(quest, design),
            UiMoveType = quest.Enum<eDefineUiMoveType>("UiMoveType"),
            QuestGuideID = isGuide ? quest.ID : 0,
        };
    }

    /// <summary>What has to be open before the quest's shortcut leads anywhere.</summary>
    private static long Lock(SheetRow quest, DesignFolder design) => quest["UiMoveType"] == nameof(eDefineUiMoveType.None)
        ? 0
        : design.Sheet("unlocks").FirstOrDefault(unlock => unlock["UiMoveType"] == quest["UiMoveType"])?.ID ?? 0;
}
