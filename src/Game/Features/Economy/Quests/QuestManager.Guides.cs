using Common;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Economy.Quests;

/// <summary>A mark on an element of the interface that a guide quest points to.</summary>
public interface IGuideTarget
{
    /// <summary>Says what the element shows, such as a hero or an item.</summary>
    void SetValueTID(long tID);

    /// <summary>Whether the present quest waits for just this element.</summary>
    bool IsValueTID(eDefineConditionType conditionType);

    /// <summary>The player has used the element.</summary>
    void UpdateQuest();
}

public sealed partial class QuestManager
{
    /// <summary>What the guide asks for now; none while its reward waits to be taken.</summary>
    public TableQuest? OpenGuideStep => FindQuestData(eDefineQuestType.GuideQuest) is { } quest && !quest.IsCompleteCondition() ? quest.QuestTable : null;

    /// <summary>Binds the marks below an object to what it shows. They are looked for once, while the list is empty.</summary>
    public static void GetGuideTarget(SceneObject parent, List<IGuideTarget> targets, long valueTID)
    {
        if (targets.Count == 0) parent.CollectComponents(targets);
        foreach (var target in targets) target.SetValueTID(valueTID);
    }

    public static void UpdateGuideTarget(IReadOnlyList<IGuideTarget> targets, eDefineConditionType conditionType)
    {
        foreach (var target in targets)
        {
            if (target.IsValueTID(conditionType)) target.UpdateQuest();
        }
    }
}
