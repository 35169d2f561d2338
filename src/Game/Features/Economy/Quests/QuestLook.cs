/*
 * Maps a quest type to an icon name; types without an arm of their own fall back to "missions".
 */
namespace Honeymoor.Game.Features.Economy.Quests;

internal static class QuestLook
{
    /// <summary>The sign of a kind of quest.</summary>
    public static string IconOf(eDefineQuestType type) => type switch
    {
        eDefineQuestType.DailyMission => "calendar",
        eDefineQuestType.AchievementsMission => "trophy",
        eDefineQuestType.GuideQuest => "quest",
        _ => "missions",
    };
}
