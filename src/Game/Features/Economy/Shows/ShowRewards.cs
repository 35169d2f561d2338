using Network;

namespace Honeymoor.Game.Features.Economy.Shows;

/// <summary>What a puppet show pays.</summary>
internal static class ShowRewards
{
    /// <summary>Plays the show of a step of rewards and asks for the reward, which stays owed while the server is busy or away.</summary>
    public static void Earn(Runtime runtime, TableADReward step) => RewardedVideos.Show(runtime, step, _ =>
    {
        var client = NetworkManager.Instance.Client;
        client.Owe(() => client.ReqAdvReward(step.ADRewardGroupID), outlivesConnection: true);
        QuestManager.Instance.UpdateQuest(eDefineConditionType.WatchAD, 0, 1);
    });
}
