/*
 * Hands achievement and leaderboard calls to the phone's social platform as long as the player is
 * authenticated; the Platform property decides that for every call.
 */
namespace Korvath.Service.Internal;

/// <inheritdoc cref="IGame"/>
public sealed class Game : IGame
{
    /// <summary>Set by the provider that has made it.</summary>
    public bool IsAuthenticated { get; set; }

    /// <summary>
    /// Looked up at each call, so a change of IsAuthenticated or a platform registered later counts
    /// from the next one. While this is null the calls do nothing and their callbacks stay silent,
    /// also for an authenticated player on a host without a platform.
    /// </summary>
    private ISocialPlatform? Platform => IsAuthenticated ? ServiceHost.Current.Runtime.Services.Find<ISocialPlatform>() : null;

    public void ShowAchievement() => Platform?.ShowAchievement();

    public void ShowLeaderboard() => Platform?.ShowLeaderboard();

    public void ReportProgress(string achievementID, double progress, Action<bool>? callback) => Platform?.ReportProgress(achievementID, progress, callback);

    public void ReportScore(long score, string board, Action<bool>? callback) => Platform?.ReportScore(score, board, callback);

    public void LoadAchievementDescriptions(Action<SocialAchievementDescription[]>? callback) => Platform?.LoadAchievementDescriptions(callback);

    public void LoadAchievements(Action<SocialAchievement[]>? callback) => Platform?.LoadAchievements(callback);

    public void LoadScores(string leaderboardID, Action<SocialScore[]>? callback) => Platform?.LoadScores(leaderboardID, callback);

    public void LoadUsers(string[] userIDs, Action<SocialUser[]>? callback) => Platform?.LoadUsers(userIDs, callback);
}
