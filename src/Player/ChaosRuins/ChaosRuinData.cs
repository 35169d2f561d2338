using Shared.Command;

namespace Orv;

/// <summary>The season of the chaos ruins, the player's scores in it, and the latest run.</summary>
public sealed class ChaosRuinData
{
    public const byte ClosedState = 2;

    private const int DaysPerWeek = 7;

    public long TID
    {
        get;
        set
        {
            field = value;
            TableData = TableManager.Instance.Get<TableChaosRuins>(value);
        }
    }

    /// <summary>As the server reports it; <see cref="ClosedState"/> while nobody may enter.</summary>
    public byte State { get; set; }

    public long Rank { get; set; }

    /// <summary>The player's place in the list of the season.</summary>
    public long TotalRank { get; set; }

    /// <summary>Of the latest run.</summary>
    public long Score { get; set; }

    public long HighestScore { get; set; }

    public TableChaosRuins? TableData { get; private set; }

    /// <summary>The band that the boss's damage level lies in while a run is shown.</summary>
    public TableChaosRuinsLevel? LevelData { get; set; }

    public long DamageLevel { get; set; }

    public long RequireLevelUpDamage { get; set; }

    public float TotalAccureDamage { get; set; }

    /// <summary>The latest run, to be replayed.</summary>
    public List<ICommand> CommandList { get; } = [];

    public RewardData Reward { get; } = new();

    /// <summary>How last week ended, until the player has seen it.</summary>
    public (long PackageID, long Rank, long Score, double Rate)? SeasonReward { get; set; }

    private static TableConstant Constants => TableManager.Instance.Constants;

    /// <summary>Whether the season is being settled.</summary>
    /// <param name="remainTime">Until that ends, else until it begins.</param>
    public static bool TryGetSeasonReset(out TimeSpan remainTime)
    {
        var now = DataManager.Instance.CurrentServerTime;
        var (start, end) = (GetSeasonResetStartTime(addWeek: false), GetSeasonResetEndTime());
        if (start <= now && now <= end)
        {
            remainTime = end - now;
            return true;
        }
        remainTime = (start < now ? GetSeasonResetStartTime(addWeek: true) : start) - now;
        return false;
    }

    /// <param name="addWeek">The one after today's.</param>
    public static DateTime GetSeasonResetStartTime(bool addWeek) => FindSettlementTime(Constants.ChaosRuinsSeasonSettlementStart, addWeek);

    public static DateTime GetSeasonResetEndTime() => FindSettlementTime(Constants.ChaosRuinsSeasonSettlementEnd, addWeek: false);

    /// <summary>Whether the player may enter and can pay for it, with goods or by watching an advertisement.</summary>
    public bool IsPlayableCondition()
    {
        var player = DataManager.Instance;
        if (TableData is not { } row || TryGetSeasonReset(out _) || player.IsLocked(row.ContentUnLockID)) return false;
        return (row.MetaType == eDefineMetaType.Goods && player.BrevansData.GetGoods((eDefineGoods)row.MetaID) >= row.Value)
            || player.IsAdRewardable(row.ADRewardGroupID);
    }

    /// <summary>An hour of the next day of settlement, which may be today. Sunday is both 0 and 7.</summary>
    private static DateTime FindSettlementTime(int hour, bool addWeek)
    {
        var now = DataManager.Instance.CurrentServerTime;
        var daysAhead = (Constants.ChaosRuinsSeasonSettlementDay % DaysPerWeek + DaysPerWeek - (int)now.DayOfWeek) % DaysPerWeek;
        if (addWeek && daysAhead == 0) daysAhead = DaysPerWeek;
        return now.Date.AddDays(daysAhead).AddHours(hour);
    }
}
