using Common;

namespace Honeymoor.Framework;

/// <summary>Quests as the framework needs them. The quest manager puts itself under this type into the services of the running game.</summary>
public interface IQuestProgress
{
    /// <summary>What a quest waits for has been shown; it isn't counted yet.</summary>
    void UpdateQuestPlayed(eDefineConditionType condition, long id);

    /// <summary>Counts what a quest waits for.</summary>
    void UpdateQuest(eDefineConditionType condition, long id, long count);
}
