using Shared.StaticData;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>One step of the rewards for a place or a league.</summary>
public sealed class RankingRewardDataElement(eDefineMapType mapType)
{
    public enum StepState
    {
        /// <summary>Not reached yet.</summary>
        Locked,

        /// <summary>Reached, and to be taken.</summary>
        Completable,
        Received,
    }

    public eDefineMapType MapType { get; } = mapType;

    public int Step { get; init; }

    public long PackageTID { get; init; }

    public string ConditionalTID { get; init; } = "";

    /// <summary>The number in the name of a league.</summary>
    public long DisplayRating { get; init; }

    /// <summary>The ranks of the field that the step is for.</summary>
    public long MinFieldRank { get; init; }

    public long MaxFieldRank { get; init; }

    /// <summary>The places that a bracket of the chaos ruins is for; none in other modes.</summary>
    public TableChaosRuinsRankReward? TableData { get; init; }

    public StepState Type { get; set; }

    /// <summary>The step that the player stands on, where every place has one. Brackets lie in each other; the best one counts.</summary>
    public bool IsCurrent => MapType switch
    {
        eDefineMapType.Field => DataManager.Instance.RankRewardValue is var rank && MinFieldRank <= rank && rank <= MaxFieldRank,
        eDefineMapType.RuinsOfChaos => MyBracket is { } bracket && bracket == TableData,
        _ => false,
    };

    /// <summary>The player would have to be better. In the ruins, whose best brackets come first, that goes by the place that they have now.</summary>
    public bool IsOutOfReach => MapType == eDefineMapType.RuinsOfChaos ? MyBracket is not { } bracket || TableData?.ID < bracket.ID : Type == StepState.Locked;

    private static TableChaosRuinsRankReward? MyBracket => DataManager.Instance.ChaosRuinData is { Rank: > 0 } ruin
        ? TableManager.Instance.Group<ChaosRuinsRankRewardDataGroup>()?.FindData(ruin.Rank, ruin.TotalRank)
        : null;

    public string ConditionText => MapType switch
    {
        eDefineMapType.Field => Texts.Format(ConditionalTID, MinFieldRank, MaxFieldRank),
        eDefineMapType.Arena => Texts.Format("UI_Arena_Reward_Info_8", Texts.Format(ConditionalTID, DisplayRating)),
        _ => Texts.Find(ConditionalTID),
    };
}
