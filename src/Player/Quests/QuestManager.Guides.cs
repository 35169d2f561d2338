namespace Honeymoor.Game.Player;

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
