/*
 * Reports the completion of certain guide quests as events with fixed names. QuestComplete runs
 * through the table and lets SendEventEqual send the row whose ID matches, so an unlisted quest
 * sends nothing.
 */
namespace Honeymoor.Game.Service;

// Steps of the guide that are counted.
public sealed partial class MarketingManager
{
    /// <summary>
    /// The last value decides whether analytics hears of the event beside the attribution services:
    /// 1010058 goes to both, 1010277 to attribution alone. The rows need no order, as the whole
    /// table is scanned.
    /// </summary>
    private static readonly (long QuestID, string Name, bool ToAnalytics)[] QuestEvents =
    [
        (1010001, "tutorial_start", true),
        (1010058, "tutorial_complete", true),
        (1010065, "funnel_first", true),
        (1010162, "funnel_second", true),
        (1010198, "funnel_third", true),
        (1010294, "clear_infinitytower_1", false),
        (1010653, "quest_suppressed_1", false),
        (1010532, "study_essence_1", false),
        (1010310, "clear_dungeon_artifact_1", false),
        (1010277, "stagelevel_121", false),
        (1010381, "stagelevel_251", false),
        (1010531, "stagelevel_401", false),
        (1010932, "stagelevel_801", false),
        (1011133, "stagelevel_1201", false),
        (1011333, "stagelevel_1601", false),
        (1011433, "stagelevel_1800", false),
    ];

    public void QuestComplete(long questID)
    {
        foreach (var (counted, name, toAnalytics) in QuestEvents) SendEventEqual(name, counted, questID, toAnalytics);
    }
}
