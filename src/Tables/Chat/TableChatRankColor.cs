namespace Shared.StaticData.Infos;

/// <summary>The name colour of one band of ranking positions.</summary>
public sealed class TableChatRankColor : StaticInfoBase
{
    /// <summary>The worst (numerically largest) position of the band, inclusive.</summary>
    public int RankMin { get; set; }

    /// <summary>The best (numerically smallest) position of the band, inclusive.</summary>
    public int RankMax { get; set; }
    public string ColorCode { get; set; } = "";
}
