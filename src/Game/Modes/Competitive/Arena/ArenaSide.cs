using Honeymoor.Engine.Drawing.Lettering;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>One of the two players of a match, as they stood before it.</summary>
/// <param name="Name">To be shown as it is.</param>
public sealed record ArenaSide(string Name, long Level, long ProfileTID, long FrameTID, int Rank, double Score)
{
    public static ArenaSide Mine(ArenaData fight) =>
        new(Markup.Plain(fight.MyName), fight.MyLevel, fight.MyProfileID, fight.MyProfileFrameID, fight.Result.Rank + fight.RankDelta,
            fight.Result.Score - fight.ScoreDelta);

    public static ArenaSide Enemy(ArenaData fight)
    {
        var result = fight.Result;
        // Somebody without a place in the ranking was made up, and so was the name.
        var name = result.EnemyRank != 0 || result.Type == eDefineArenaType.ArenaOther ? Markup.Plain(result.EnemyName) : Texts.Find(result.EnemyName);
        return new ArenaSide(name, result.EnemyLevel, result.EnemyProfile, result.EnemyProfileFrame, result.EnemyRank, result.EnemyScore);
    }

    public TableArenaTier? Tier => ArenaTiers.Find(Rank, Score);

    public string ScoreText => ArenaTiers.ScoreText(Score);
}

/// <summary>The leagues of the arena.</summary>
public static class ArenaTiers
{
    /// <summary>Leagues that share a colour.</summary>
    private const int LeaguesPerColour = 7;

    public static TableArenaTier? Find(int rank, double score) =>
        TableManager.Instance.Group<ArenaTierDataGroup>()?.GetTable(Math.Max(0, rank), Math.Max(0, score));

    /// <summary>The player's; none before the server has told how they stand.</summary>
    public static TableArenaTier? Own => DataManager.Instance.ArenaTotalData is { TID: > 0 } total ? Find(total.Rank, total.Score) : null;

    public static string NameOf(TableArenaTier tier) => Texts.Format(tier.ArenaTierName, tier.DisplayRating);

    public static string IconOf(TableArenaTier? tier) => Path.GetFileName(tier?.ArenaTierIcon) is { Length: > 0 } icon ? icon : "arena";

    /// <summary>From 1 to 6, the better the higher.</summary>
    public static int ColourOf(TableArenaTier? tier) => Math.Clamp(1 + (int)((tier?.ID ?? 1) - 1) / LeaguesPerColour, 1, 6);

    public static string ScoreText(double score) => score.ToString("F0", Texts.Culture);

    /// <summary>A reward waits in a league that the player has reached.</summary>
    public static bool HasReward()
    {
        var player = DataManager.Instance.BrevansData;
        return TableManager.Instance.Group<ArenaTierDataGroup>()?.ListByReward.Exists(
            tier => tier.ID > player.ArenaRewardTier && tier.ID <= player.ArenaTopTier) == true;
    }
}
