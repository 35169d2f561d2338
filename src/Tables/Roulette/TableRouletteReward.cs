namespace Shared.StaticData.Infos;

/// <summary>One slot of one wheel.</summary>
public sealed class TableRouletteReward : StaticInfoBase
{
    /// <summary>The wheel: Normal or Gold.</summary>
    public eDefineRouletteType GroupType { get; set; }

    /// <summary>Group number; the player's roulette state names the current group.</summary>
    public long Group { get; set; }
    public int Number { get; set; }

    /// <summary>Grade of the slot; a normal-wheel win whose grade reaches TableConstant.RouletteGradeStandard is shown with the high-grade result effect; reward cells use the tier frame of grade - 1.</summary>
    public eDefineTier RewardGrade { get; set; }
    [RowRef(typeof(TablePackage))] public long RewardPackageID { get; set; }

    /// <summary>Weight of the slot within its wheel: the chance shown is Percent × 100 divided by the sum of the weights of the wheel's slots, as a percentage.</summary>
    public int Percent { get; set; }
}
