using Honeymoor.Game.Modes.Competitive.Arena;
using Network;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>What rankings tell about somebody, on a row as well as on the cake.</summary>
internal static class RankingEntries
{
    private static Client Client => NetworkManager.Instance.Client;

    public static string ScoreIcon(this RankingDataElement entry) => entry.MapType switch
    {
        eDefineMapType.Field => "contents",
        eDefineMapType.Arena => ArenaTiers.IconOf(ArenaTiers.Find(entry.Rank, entry.Score)),
        _ => "damage",
    };

    /// <summary>On the field the rank counts that was reached, and then the grades of all heroes.</summary>
    public static string ScoreText(this RankingDataElement entry) =>
        entry.MapType == eDefineMapType.Field ? entry.FieldRank.ToString(Texts.Culture) : ArenaTiers.ScoreText(entry.Score);

    /// <summary>What else decides about the place; empty in most modes.</summary>
    public static string ScoreNote(this RankingDataElement entry) => entry.MapType switch
    {
        eDefineMapType.Field => Texts.Format("UI_Ranking_Grades", entry.Score),
        eDefineMapType.RuinsOfChaos when entry.TotalRank > 0 => string.Create(Texts.Culture, $"({entry.Rank * 100f / entry.TotalRank:F2}%)"),
        eDefineMapType.RuinsOfChaos => "-%",
        _ => "",
    };

    /// <summary>Asks whom somebody fights with; the answer opens their formation.</summary>
    public static void AskForParty(this RankingDataElement entry)
    {
        var (player, kID) = (DataManager.Instance, entry.KID);
        (player.RankingMapType, player.RankingKID) = (entry.MapType, kID);
        Client.Owe(() => entry.MapType switch
        {
            eDefineMapType.Field => Client.ReqFieldRankerDetail(kID),
            eDefineMapType.Arena => Client.ReqArenaRankerDetail(kID),
            eDefineMapType.RuinsOfChaos => Client.ReqChaosRuinsRankerDetail(kID),
            _ => Client.ReqBossRushRankerDetail(kID),
        });
    }
}
