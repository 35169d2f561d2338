/*
 * Checks that learning and resetting traits leaves the player's data, and after a reset the open
 * garden too, as the server has them, even when the connection breaks or a button is tapped twice.
 * Both tests let Begin grant experience and tokens by admin command and then call Open, which
 * shows the popup on an empty scene.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Traits;

namespace Honeymoor.Play.Tests;

public sealed class TraitTests
{
    private const long First = 8101, Third = 8103;

    /// <summary>The reset may have been done or not: what counts is what the server says afterwards.</summary>
    [Theory]
    [InlineData(nameof(ReqResetTraitMastery), false)]
    [InlineData(nameof(AnsResetTraitMastery), true)]
    public void After_a_lost_reset_the_open_garden_shows_the_traits_that_the_server_has_left(string lost, bool isDone)
    {
        using var play = Begin(With(
            new() { Type = eAdminCommandType.IncreaseExp, Variable1 = 1_000_000 }, Goods(eDefineGoods.TraitMasteryToken), Goods(eDefineGoods.Ruby)));
        Assert.True(Client.ReqUnLimitTraitMastery(Third));
        play.Settle();
        var garden = Open(play);
        // Learning the third trait brings two others along, three in all. The first is among them
        // and so has no dot.
        Assert.False(IsBud(First));

        play.Server.Server.Faults.CutAt(lost);
        Assert.True(Client.ReqResetTraitMastery());
        play.Until(static () => !Client.IsInPlay);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Settle();
        play.Game.Host.RunSeconds(0.6f);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", $"traits-{lost}.png"));

        // With the request lost, 3 traits stay learnt and the dot stays away; with the answer
        // lost, 0 are left and the first can be learnt again.
        Assert.Equal((isDone ? 0 : 3, isDone), (Player.GetTraitMasteryInfoTotalCount(), IsBud(First)));

        // Only what can be learnt now has a dot.
        bool IsBud(long trait) =>
            FindControl<RedDot>(FindControl<TraitMasteryCellElement>(garden.Control, flower => flower.TID == trait)!) is not null;
    }

    [Fact]
    public void Two_quick_taps_learn_a_trait_once()
    {
        using var play = Begin(With(new() { Type = eAdminCommandType.IncreaseExp, Variable1 = 1_000_000 }, Goods(eDefineGoods.TraitMasteryToken)));
        var garden = Open(play);
        garden.OnSelection(First);
        play.Game.Host.RunSeconds(0.3f);
        Client.NetworkDelay = 1f;
        for (var tap = 0; tap < 2; tap++) play.Tap(FindButton(garden.Control, Texts.Find("UI_Trait_Learn"))!);
        play.Until(static () => Player.GetTraitMasteryInfoTotalCount() > 0);
        // The wait above ends with the first success. A second answer must have time to arrive
        // too, or the count would be taken too early.
        play.Settle();
        Assert.Equal((1, eErrorCode.Succeed), (Player.GetTraitMasteryInfoTotalCount(), Client.ErrorCode));
    }

    private static TraitMasteryPopup Open(Play play)
    {
        BaseScene.Register<EmptyScene>(play.Game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        play.Game.Host.Run(2);
        var garden = UIManager.Instance.RootCanvas!.Place<TraitMasteryPopup>();
        garden.OpenPopup();
        play.Game.Host.RunSeconds(0.6f);
        return garden;
    }

    /// <summary>
    /// Variable1 names the goods and Variable2 carries the amount.
    /// </summary>
    private static ReqAdminCommand Goods(eDefineGoods goods) => new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)goods, Variable2 = 5000 };

    private sealed class EmptyScene : BaseScene;
}
