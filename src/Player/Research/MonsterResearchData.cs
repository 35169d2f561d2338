namespace Honeymoor.Game.Player;

/// <summary>How far a monster was studied.</summary>
public sealed class MonsterResearchData(long tID)
{
    public long TID { get; } = tID;

    public int Level { get; set; }

    /// <summary>The reward of the last level was taken.</summary>
    public bool IsRewarded { get; set; }
}

/// <summary>The bonuses taken for all research of one group of maps.</summary>
public sealed class MonsterResearchRewardData(long tID)
{
    public long TID { get; } = tID;

    /// <summary>The sums of levels whose bonuses were taken.</summary>
    public List<int> Levels { get; } = [];
}
