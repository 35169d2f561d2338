namespace Shared.StaticData.Infos;

/// <summary>One slot of one wheel.</summary>
public sealed class TableRouletteReward : StaticInfoBase
{
    /// <summary>The wheel: Normal or Gold.</summary>
    public eDefineRouletteType GroupType { get; set; }

    /// <summary>Group number; the player's roulette state names the current group.</summary>
    public long Group { get; set; }
    public int Number { get; set; }

    /// <summary>Grade of the slot, one above the tier whose frame the reward shows.</summary>
    public eDefineTier RewardGrade { get; set; }
    [RowRef(typeof(TablePackage))] public long RewardPackageID { get; set; }

    /// <summary>Weight of the slot within its wheel.</summary>
    public int Percent { get; set; }
}
