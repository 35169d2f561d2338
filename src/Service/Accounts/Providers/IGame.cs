namespace Korvath.Service;

/// <summary>
/// Achievements and leaderboards that a phone keeps for all its games. A host there puts its own into <see cref="Runtime.Services"/>;
/// providers hand them on as <see cref="IGame"/>.
/// </summary>
public interface ISocialPlatform
{
    void ShowAchievement();

    void ShowLeaderboard();

    /// <param name="progress">In percent.</param>
    /// <param name="callback">Hears whether it was taken.</param>
    void ReportProgress(string achievementID, double progress, Action<bool>? callback);

    /// <inheritdoc cref="ReportProgress"/>
    void ReportScore(long score, string board, Action<bool>? callback);

    void LoadAchievementDescriptions(Action<SocialAchievementDescription[]>? callback);

    void LoadAchievements(Action<SocialAchievement[]>? callback);

    void LoadScores(string leaderboardID, Action<SocialScore[]>? callback);

    void LoadUsers(string[] userIDs, Action<SocialUser[]>? callback);
}

/// <summary>The same for somebody who has signed in there; for others nothing happens, and nobody is called back.</summary>
public interface IGame : ISocialPlatform
{
    bool IsAuthenticated { get; }
}

public readonly record struct SocialAchievementDescription(string ID, string Title, string Description);

/// <param name="Progress">In percent.</param>
public readonly record struct SocialAchievement(string ID, double Progress);

public readonly record struct SocialScore(string UserID, long Value, int Rank);

public readonly record struct SocialUser(string ID, string Name);
