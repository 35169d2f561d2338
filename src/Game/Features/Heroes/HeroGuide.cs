using Common;
using Honeymoor.Game.Features.Economy.Quests;

namespace Honeymoor.Game.Features.Heroes;

/// <summary>What the present step of the guide wants for the player's heroes.</summary>
internal static class HeroGuide
{
    public static bool WantsLevels => Wanted is eDefineConditionType.LevelUpHero or eDefineConditionType.AllHeroSum;

    public static bool WantsGrades => Wanted == eDefineConditionType.PromoteHero;

    private static eDefineConditionType? Wanted =>
        QuestManager.InstanceOrNone?.FindQuestData(eDefineQuestType.GuideQuest) is { } quest && !quest.IsCompleteCondition() ? quest.QuestTable?.ConditionType : null;
}
