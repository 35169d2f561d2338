using Honeymoor.Game.Features.Economy.Cook;

namespace Honeymoor.Play.Tests;

/// <summary>The daily cook, for those who needn't watch puppet shows any more.</summary>
public sealed class KitchenTests
{
    private const long CookOneDish = 10032;

    [Fact]
    public void The_front_row_is_served_and_the_guide_counts_it()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 2000 }), isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        Assert.True(Client.ReqBuyInShop(16106, 16021, eDefineMetaType.Goods, 1, 1500, 1));
        play.Until(static () => Find<DailyCookRewardPopup>() is not null);
        Assert.Equal(5, Player.GetAdvData(TableManager.Instance.Constants.ADRewardID_DailyCook).Step);

        play.FollowGuide(CookOneDish);
        play.Until(static () => QuestManager.Instance.FindQuestData(CookOneDish)!.IsCompleteCondition());
    }
}
