using Common;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Roulette;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Framework;
using Honeymoor.Game.Tests;
using static Honeymoor.Play.Tests.Play;

namespace Honeymoor.Play.Tests;

/// <summary>A player tries their luck at the wheel, with both sides of the game.</summary>
public sealed class WheelTests
{
    private const long Tickets = 24;

    [Fact]
    public async Task TicketsBecomeSpinsUntilTheyRunOut()
    {
        await using var play = await Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.RouletteTicket, Variable2 = Tickets }), isHunting: true);
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not null);
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        hud.OnClickRoulleteEvent();
        var popup = hud.Hub.Get<RouletteEventPopup>(HudPopup.RouletteEventPopup)!;
        play.Until(() => popup.IsActive);
        popup.SkipRouletteResult();

        // Ten spins cost more than there is.
        popup.OnClickRoulette(EButtonType.Multi);
        play.Settle();
        Assert.Equal((Tickets, 0), (Held(), Player.RouletteData.TotalPlayCount));

        popup.OnClickRoulette(EButtonType.Auto);
        popup.OnClickRoulette(EButtonType.Auto);
        play.Until(() => Player.RouletteData.TotalPlayCount == 2);
        var rewards = popup.Object.Below().OfType<Dialog>().Select(static dialog => dialog.GetComponentInParent<CommonRewardPopup>()).OfType<CommonRewardPopup>().ToArray();
        play.Until(() => rewards[1].IsActive);
        play.Settle();
        Assert.Equal((Tickets - 20, 2), (Held(), Player.RouletteData.TotalPlayCount));
        Assert.False(rewards[0].IsActive);
        Assert.Contains(rewards[1].Object.Below().OfType<RewardCell>(), static cell => cell.IsActive);

        Assert.False(popup.EscapePopup());
        Assert.True(popup.EscapePopup());
    }

    private static long Held() => Player.BrevansData.GetGoods(eDefineGoods.RouletteTicket);
}
