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
        BaseScene.Register<EmptyScene>(play.Game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        play.Game.Host.Run(2);
        var garden = UIManager.Instance.RootCanvas!.Place<TraitMasteryPopup>();
        garden.OpenPopup();
        play.Game.Host.RunSeconds(0.6f);
        Assert.False(IsBud(First));

        play.Server.Server.Faults.CutAt(lost);
        Assert.True(Client.ReqResetTraitMastery());
        play.Until(static () => !Client.IsInPlay);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Settle();
        play.Game.Host.RunSeconds(0.6f);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", $"traits-{lost}.png"));

        Assert.Equal((isDone ? 0 : 3, isDone), (Player.GetTraitMasteryInfoTotalCount(), IsBud(First)));

        // Only what can be learnt now has a dot.
        bool IsBud(long trait) =>
            FindControl<RedDot>(FindControl<TraitMasteryCellElement>(garden.Control, flower => flower.TID == trait)!) is not null;
    }

    private static ReqAdminCommand Goods(eDefineGoods goods) => new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)goods, Variable2 = 5000 };

    private sealed class EmptyScene : BaseScene;
}
