using Network;

namespace Honeymoor.Game.Features.Economy.Shows;

/// <summary>What a puppet show pays.</summary>
internal static class PuppetShowRewards
{
    /// <summary>Plays the show of a step of rewards and asks for the reward, which stays owed while the server is busy or away.</summary>
    /// <param name="isCounted">Quests count it as a dish.</param>
    public static void Earn(TableADReward step, bool isCounted = false)
    {
        // Until the last one is paid, the next show may be watched for nothing.
        if (AdManager.Instance.Reward is { IsUnderWay: true }) return;
        AdManager.Instance.ShowRewardVideo(_ =>
        {
            var client = NetworkManager.Instance.Client;
            AdManager.Instance.Reward = client.Owe(() =>
            {
                // Nothing may be left of the group by now.
                if (!DataManager.Instance.IsAdRewardable(step.ADRewardGroupID) || !client.ReqAdvReward(step.ADRewardGroupID)) return false;
                if (isCounted) QuestManager.Instance.UpdateQuest(eDefineConditionType.WatchAD, 0, 1);
                return true;
            }, outlivesConnection: true);
        }, null, step.ADRewardGroupID, step.Order, step.Your_placement_name);
    }
}
