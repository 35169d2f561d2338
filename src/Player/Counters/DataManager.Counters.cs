namespace Honeymoor.Game.Player;

/// <summary>Small records that belong to no larger feature.</summary>
public sealed partial class DataManager
{
    public BattleReportData BattleReport { get; } = new();

    public AnnounceData AnnounceData { get; } = new();

    public ContentAccessData ContentAccessData { get; } = new();

    public AccuCountData AccuCountData { get; private set; } = new();

    public long RankRewardValue { get; set; }

    /// <summary>When the daily reward of the ranking was taken last.</summary>
    public DateTime RankRewardDateTime { get; set; }

    /// <summary>When the server was last asked about that reward.</summary>
    public DateTime RankRewardReqDateTime { get; set; }

    /// <summary>The ranking whose player is being looked at.</summary>
    public eDefineMapType RankingMapType { get; set; }

    public long RankingKID { get; set; }

    IAnnouncement IPlayerState.AnnounceData => AnnounceData;

    /// <summary>The reward can be taken once a day, by the server's calendar.</summary>
    public bool IsRankRewardEnabled() => CurrentServerTime.Date != RankRewardDateTime.Date;

    public bool IsRankRewardReqOld() => CurrentServerTime.Date != RankRewardReqDateTime.Date;
}
