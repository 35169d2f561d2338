namespace Honeymoor.Game.Features.Heroes;

/// <summary>What the present step of the guide wants for the player's heroes.</summary>
internal static class HeroGuide
{
    public static bool WantsLevels => Wanted is eDefineConditionType.LevelUpHero or eDefineConditionType.AllHeroSum;

    /// <summary>Levels of whomever, so those who grow cheaply come first.</summary>
    public static bool WantsAnyLevels => Wanted is eDefineConditionType.AllHeroSum;

    public static bool WantsGrades => Wanted == eDefineConditionType.PromoteHero;

    /// <summary>Whether this stat of this board shall be trained; some steps take any.</summary>
    public static bool WantsTraining(long board, eDefineStatType stat) => Step is { ConditionType: eDefineConditionType.LevelUpInfluence } step
        && (step.ConditionID == 0 || step.ConditionID == board) && (step.ValueType == 0 || step.ValueType == (long)stat);

    public static bool WantsSummons(eDefineGachaType type) =>
        Step is { ConditionType: eDefineConditionType.RunSummon } step && (step.ValueType == 0 || step.ValueType == (long)type);

    public static bool WantsRelics => Wanted == eDefineConditionType.RelicSummon;

    public static bool WantsRelicLevels => Wanted is eDefineConditionType.LevelUpArtifact or eDefineConditionType.LevelUpTryArtifact;

    /// <summary>How many heroes shall fight together; 0 while the guide is busy with something else.</summary>
    public static long WantedTeam => Step is { ConditionType: eDefineConditionType.FormationNumber } step ? step.ConditionValue : 0;

    private static eDefineConditionType? Wanted => Step?.ConditionType;

    private static TableQuest? Step => QuestManager.InstanceOrNone?.OpenGuideStep;
}
