using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>Rewards for all research of a region taken together.</summary>
internal static class ResearchRewards
{
    /// <summary>Steps of a region lie below this, so that a region and a step make one key.</summary>
    private const long StepsPerRegion = 100000;

    public static AnsMonsterResearchCompletes List(Turn turn) => new()
    {
        Completes = [.. turn.Player.ResearchRewards.All.GroupBy(mark => mark.ID / StepsPerRegion).Select(region =>
            new MonsterResearchRewardDataPacket { TID = region.Key, Levels = [.. region.Select(mark => (int)(mark.ID % StepsPerRegion))] })],
    };

    public static long KeyOf(TableMonsterResearchReward region, int step) => region.ID * StepsPerRegion + step;

    /// <summary>The sum of the research levels of a region.</summary>
    public static int LevelOf(Turn turn, TableMonsterResearchReward region) => turn.Player.Research.All
        .Where(research => turn.World.Tables.Get<TableMonsterResearch>(research.ID)?.MapGroupID == region.MapGroupID)
        .Sum(research => research.Level);
}
