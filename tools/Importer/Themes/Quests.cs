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
        var parts = design.Sheet("unlocks").ToDictionary(unlock => unlock["Key"]);
        var guide = quests.Where(IsGuide).ToList();
        var begun = guide.Where(IsOpen).ToList();
        foreach (var step in guide) content.Add(GuideStep(step, guide, begun, parts, content));
        var missions = quests.Where(quest => !IsGuide(quest)).ToList();
        var previous = missions.Where(quest => quest.Long("NextQuestID") > 0).ToDictionary(quest => quest.Long("NextQuestID"), quest => quest.ID);
        foreach (var mission in missions) content.Add(Mission(mission, IsOpen(mission), previous, content));
        content.AddAll(design.Sheet("mission-bonus").Select(bonus => Bonus(bonus, missions, IsOpen, content)));

        content.AddAll(design.Sheet("unlocks").Select(unlock => new TableContentUnLock
        {
            ID = unlock.ID,
            UnLockQuestID = quests.Find("Opens", unlock["Key"]).ID,
            LockDescTID = content.Texts.Share("Unlock", "Locked", unlock.ID, unlock["LockText"]),
            isViewUnLockAlarm = unlock.Int("IsBuilt") == 1,
            UnLockContentsName = content.Texts.Add("Unlock", "Name", unlock.ID, unlock["Name"]),
            UnLockIcon = AssetKey.Icon(unlock["Icon"]),
            UiMoveType = unlock.Enum<eDefineUiMoveType>("UiMoveType"),
        }));

        bool IsOpen(SheetRow quest) => quest["Part"].Length == 0 || parts[quest["Part"]].Int("IsBuilt") == 1;
    }

    private static bool IsGuide(SheetRow quest) => quest.Enum<eDefineQuestType>("QuestType") == eDefineQuestType.GuideQuest;

    /// <summary>
    /// A step of the guide, which follows the order of its lines. Steps that need a part of the game which isn't built yet are
    /// passed over; whoever stands on one from an earlier version has done it. The title is the step's number, the task stands below.
    /// </summary>
    /// <param name="begun">The steps that the guide takes.</param>
    private static TableQuest GuideStep(SheetRow step, List<SheetRow> guide, List<SheetRow> begun, Dictionary<string, SheetRow> parts, GameContent content)
    {
        var next = guide.Skip(guide.IndexOf(step) + 1).FirstOrDefault(begun.Contains);
        var isTaken = begun.Contains(step);
        var row = Quest(step, guide[0].ID, next?.ID ?? 0, content);
        row.UIDisplay = true;
        row.ConditionCount = isTaken ? step.Long("ConditionCount") : 0;
        row.QuestOrder = isTaken ? begun.IndexOf(step) + 1 : next is null ? begun.Count : begun.IndexOf(next);
        row.TitleTID = content.Texts.Add("Quest", "Title", "Guide", "Guide step {0}");
        row.ConditionTID = Task(step, content);
        row.UnLockID = step["Part"].Length == 0 ? 0 : parts[step["Part"]].ID;
        row.QuestGuideID = step.ID;
        return row;
    }

    /// <summary>
    /// Missions show the task as the title, in lists alone and on the field with the progress below it. What needs a part of the
    /// game that isn't built yet isn't asked for; whoever has it from an earlier version has done it.
    /// </summary>
    private static TableQuest Mission(SheetRow mission, bool isOpen, Dictionary<long, long> previous, GameContent content)
    {
        var first = mission.ID;
        while (previous.TryGetValue(first, out var before)) first = before;
        // A repeated mission is followed by itself.
        var isRepeated = mission.Enum<eDefineQuestType>("QuestType") == eDefineQuestType.RepeatMission;
        var row = Quest(mission, first, isRepeated ? mission.ID : mission.Long("NextQuestID"), content);
        row.ConditionCount = isOpen ? mission.Long("ConditionCount") : 0;
        row.StartQuest = (byte)(isOpen ? row.StartQuest : 0);
        row.QuestOrder = mission.Int("QuestOrder");
        row.TitleTID = Task(mission, content);
        row.ConditionTID = content.Texts.Add("Quest", "Title", "Progress", "Progress");
        return row;
    }

    /// <summary>A bonus asks for the same share of the missions, however many of them there are already.</summary>
    private static TableMissionCompleteBonus Bonus(SheetRow bonus, List<SheetRow> missions, Func<SheetRow, bool> isOpen, GameContent content)
    {
        var type = bonus.Enum<eDefineQuestType>("QuestType");
        var all = missions.FindAll(mission => mission.Enum<eDefineQuestType>("QuestType") == type);
        return new TableMissionCompleteBonus
        {
            ID = bonus.ID,
            QuestType = type,
            RefreshTime = bonus.Enum<eDefineRefreshTime>("RefreshTime"),
            CompleteCount = bonus.Long("CompleteCount") * all.Count(isOpen) / all.Count,
            Reward = content.Packages.Of(bonus["Reward"]),
        };
    }

    private static TableQuest Quest(SheetRow quest, long first, long next, GameContent content)
    {
        var type = quest.Enum<eDefineQuestType>("QuestType");
        return new TableQuest
        {
            ID = quest.ID,
            QuestType = type,
            RefreshTime = quest.Enum<eDefineRefreshTime>("RefreshTime"),
            BaseQuestID = first,
            NextQuestID = next,
            ConditionType = quest.Enum<eDefineConditionType>("ConditionType"),
            ConditionID = quest.Long("ConditionID"),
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
