using Shared.StaticData;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>The lords of the season in the order in which they wait.</summary>
internal static class BossRushQueue
{
    /// <summary>How many phases a run has at most.</summary>
    public static int Length => Rows is [.., var last] ? last.Phase : 0;

    private static List<TableBossRushMonster> Rows =>
        TableManager.Instance.Group<BossRushMonsterDataGroup>()?.FindGroupData(DataManager.Instance.BossRushData.BossRushTable?.MonsterGID ?? 0) ?? [];

    /// <summary>The first one of a phase stands for all of it.</summary>
    public static TableCharacter? FindLord(int phase) => TableManager.Instance.Get<TableCharacter>(Rows.Find(row => row.Phase == phase)?.MonsterID ?? 0);

    public static string NameOf(long phase) => Texts.Format("UI_BossRush_Phase", phase);
}
