using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Roulette;

/// <summary>What the buttons of the wheel stand for.</summary>
public enum EButtonType
{
    One,
    Multi,

    /// <summary>As many spins as the player can pay for.</summary>
    Auto,
    Reset,
    Chance,
}

/// <summary>What spins cost, and what lies on the wheels.</summary>
internal static class RouletteRules
{
    /// <summary>Grades of prizes are one above the tiers of frames.</summary>
    public static int TierOf(TableRouletteReward row) => (int)row.RewardGrade - 1;

    public static eDefineGoods Goods => Constants.RouletteCostGoodsID;

    public static long Held => DataManager.Instance.BrevansData.GetGoods(Goods);

    private static TableConstant Constants => TableManager.Instance.Constants;

    public static int CountOf(EButtonType button) => button switch
    {
        EButtonType.One => 1,
        EButtonType.Multi => Constants.RouletteMultiCount,
        EButtonType.Auto when Constants.RouletteCostCount > 0 => (int)(Held / Constants.RouletteCostCount),
        _ => 0,
    };

    public static long CostOf(EButtonType button) => (long)CountOf(button) * Constants.RouletteCostCount;

    public static bool IsPlayable(EButtonType button) => Held >= Constants.RouletteCostCount && Held >= CostOf(button);

    public static IReadOnlyList<TableRouletteReward> FindRows(eDefineRouletteType type, long group) =>
        TableManager.Instance.Group<TableRouletteRewardGroup>()?.FindGroupData(type, group) ?? [];

    /// <summary>A prize worth a greater light.</summary>
    public static bool IsHigh(TableRouletteReward row) => (int)row.RewardGrade >= Constants.RouletteGradeStandard;
}
