namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>Where the present step of the guide leads in the dungeons.</summary>
internal static class DungeonGuide
{
    /// <summary>Whether the step wants a dungeon to be played, this one or any.</summary>
    public static bool Wants(TableDungeon row) =>
        QuestManager.InstanceOrNone?.OpenGuideStep is { ConditionType: eDefineConditionType.ChallengeInstantDungeon or eDefineConditionType.DungeonClear } step
        && (step.ConditionID < 1 || step.ConditionID == row.ID);
}
