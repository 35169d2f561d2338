/*
 * Replaces the boss's internal stat changes with those for the given level, taken from the growth
 * rows that match its ID; without the level data or the boss it does nothing.
 */
namespace Shared.Command;

/// <summary>Lets the boss of the chaos ruins grow with the damage that it has taken.</summary>
public sealed partial class ChaosRuinModifyDamageLevelCommand : BattleCommand
{
    public long BossSerial { get; set; }

    /// <summary>The band of levels.</summary>
    public long TID { get; set; }

    public long Level { get; set; }

    public override void Execute()
    {
        if (Context.Find<TableChaosRuinsLevel>(TID) is not { } levelData
            || Context.GetCharacter(BossSerial) is not { } boss)
        {
            return;
        }
        var isFirst = true;
        foreach (var growth in levelData.LevelUpMonster)
        {
            if (growth.MonsterID != boss.Info.ID) continue;
            if (isFirst)
            {
                // Cleared once, before the first matching row, so that levels don't add up while
                // all rows of this level stay.
                boss.Stat.DetachAllStatusDeltaInternal();
                isFirst = false;
            }
            // With weight 0.5, 0.1 per level and MinLevel 10, level 13 gives 0.8.
            var weight = growth.StatusWeight + growth.AddLevelStatusWeight * (Level - levelData.MinLevel);
            var delta = boss.Stat.GetSrcStat(growth.StatusType) * weight;
            boss.Stat.AttachStatusDeltaInternal(growth.StatusType, delta, false);
        }
    }
}
