/*
 * Follows the daily cook from the show to the dish, and the quest that asks for one. The tests
 * open the cook's popup by the quest shortcut, or buy in the shop, and then watch the quest, the
 * reward popup or the button on the page. They cover a show from elsewhere, taps beside the show,
 * a reconnection while another dish is selected, and a dish that is bought.
 */
using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Game.Features.Economy.Cook;
using Honeymoor.Game.Features.Economy.Shows;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Play.Tests;

/// <summary>The daily cook, and what the guide takes for a dish.</summary>
public sealed class KitchenTests
{
    private const long CookOneDish = 10032;

    [Fact]
    public void Only_the_show_in_the_kitchen_is_a_dish()
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        play.FollowGuide(CookOneDish);
        var quest = QuestManager.Instance.FindQuestData(CookOneDish)!;
        // The first dungeon's show stands for one that has nothing to do with the kitchen. It pays
        // in that dungeon's own goods, which Keys counts.
        var dungeon = TableManager.Instance.Rows<TableDungeon>()[0];
        var keys = Keys();

        PuppetShowOffer.Of(dungeon.ADRewardGroupID).Watch();
        // The wait for the pay comes before the check of the quest: unless the show has really
        // been rewarded, an unfinished quest would prove nothing.
        play.Until(() => Keys() > keys);
        play.Settle();
        Assert.False(quest.IsCompleteCondition());

        EventManager.Instance.DispatchEvent(EventType.QuestShortcut, (int)eDefineUiMoveType.DailyCookPopup, 0L);
        play.Until(static () => Find<DailyCookPopup>() is not null);
        Find<DailyCookPopup>()!.OnClickShowAdv();
        play.Until(() => quest.IsCompleteCondition());

        long Keys() => Player.BrevansData.GetGoods((eDefineGoods)dungeon.MetaID);
    }

    [Fact]
    public void A_hand_that_slips_beside_a_show_costs_no_dish()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        EventManager.Instance.DispatchEvent(EventType.QuestShortcut, (int)eDefineUiMoveType.DailyCookPopup, 0L);
        play.Until(static () => Find<DailyCookPopup>() is not null);
        Find<DailyCookPopup>()!.OnClickShowAdv();
        play.Game.Host.RunSeconds(0.5f);
        // One tap above and one below the middle of the picture; neither may close the show, which
        // then runs on to its reward.
        foreach (var y in (float[])[60f, 1880f]) play.Game.Host.Tap(540f, y);
        Assert.NotNull(Find<PuppetShowPopup>());
        play.Until(static () => Find<DailyCookRewardPopup>() is not null);

        // The way out is its button.
        Find<DailyCookRewardPopup>()!.ClosePopup();
        // A second show is needed to try the way out, since the first was watched to its end.
        Find<DailyCookPopup>()!.OnClickShowAdv();
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindControl<RoundButton>(Find<PuppetShowPopup>()!.Control, static button => button.Name == "Close")!);
        Assert.Null(Find<PuppetShowPopup>());
    }

    [Fact]
    public void A_dish_that_is_looked_at_stays_chosen_when_the_connection_comes_back()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        EventManager.Instance.DispatchEvent(EventType.QuestShortcut, (int)eDefineUiMoveType.DailyCookPopup, 0L);
        play.Until(static () => Find<DailyCookPopup>() is not null);
        // Checked before the selection too, so that a button which is asleep from the start cannot
        // make the later checks come true.
        Assert.False(IsAsleep());
        Find<DailyCookPopup>()!.OnSelectItem(3);
        Assert.True(IsAsleep());
        play.Reconnect();
        play.Settle();
        Assert.True(IsAsleep());

        // Only the next dish can be had.
        static bool IsAsleep() => FindControl<Button>(Find<DailyCookPopup>()!.Control)!.ShownState == SurfaceState.Disabled;
    }

    [Fact]
    public void The_front_row_is_served_and_the_guide_counts_it()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 2000 }), isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        Assert.True(Client.ReqBuyInShop(16106, 16021, eDefineMetaType.Goods, 1, 1500, 1));
        play.Until(static () => Find<DailyCookRewardPopup>() is not null);
        // The purchase has to move the same step counter that the show uses.
        Assert.Equal(5, Player.GetAdvData(TableManager.Instance.Constants.ADRewardID_DailyCook).Step);

        // The guide gets to the quest after the dish was served, so the quest has to count what
        // was done before it came up.
        play.FollowGuide(CookOneDish);
        play.Until(static () => QuestManager.Instance.FindQuestData(CookOneDish)!.IsCompleteCondition());
    }
}
