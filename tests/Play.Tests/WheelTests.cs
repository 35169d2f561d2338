using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Roulette;

namespace Honeymoor.Play.Tests;

/// <summary>A player tries their luck at the wheel, with both sides of the game.</summary>
public sealed class WheelTests
{
    private const long AfterTheWheel = 10025;

    [Fact]
    public void The_guide_opens_the_wheel_and_pays_for_the_first_spin()
    {
        using var play = Begin(isHunting: true);
        var hud = Hud(play);
        CloseGreetings(play);
        Assert.Null(WheelButton(hud));
        play.FollowGuide(AfterTheWheel);
        play.Game.Host.Run(2);
        Assert.True(WheelButton(hud) is { HasDot: true });
        CloseGreetings(play);
        play.Tap(WheelButton(hud)!);
        var popup = Find<RouletteEventPopup>()!;
        Assert.Equal(10, Held());

        play.Tap(FindControl<Button>(popup.Control, static button => button.Under == "10")!);
        play.Until(static () => Find<CommonRewardPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        Assert.Equal((0, 1), (Held(), Player.RouletteData.TotalPlayCount));
    }

    [Fact]
    public void Tickets_become_spins_until_they_run_out()
    {
        const long tickets = 24;
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.RouletteTicket, Variable2 = tickets }), isHunting: true);
        Hud(play).OnClickRoulleteEvent();
        play.Until(static () => Find<RouletteEventPopup>() is not null);
        var popup = Find<RouletteEventPopup>()!;
        popup.SkipRouletteResult();

        // Ten spins cost more than there is.
        popup.OnClickRoulette(EButtonType.Multi);
        play.Settle();
        Assert.Equal((tickets, 0), (Held(), Player.RouletteData.TotalPlayCount));

        // A hasty second tap costs nothing.
        popup.OnClickRoulette(EButtonType.Auto);
        popup.OnClickRoulette(EButtonType.Auto);
        play.Until(static () => Player.RouletteData.TotalPlayCount == 2);
        play.Until(() => FindControl<Button>(popup.Control, static button => button.Under.Length > 0) is not null);
        play.Settle();
        Assert.Equal((tickets - 20, 2), (Held(), Player.RouletteData.TotalPlayCount));

        // All prizes of the chain lie on the wheel; the back key takes them first.
        play.Until(static () => Find<CommonRewardPopup>() is not null);
        Assert.False(popup.EscapePopup());
        play.Until(static () => Find<CommonRewardPopup>() is null);
        Assert.True(popup.EscapePopup());
    }

    /// <summary>New players are told much, one thing after the other.</summary>
    private static void CloseGreetings(Play play)
    {
        for (var quiet = 0; quiet < 30; quiet++)
        {
            play.Game.Host.Run(1, 0.1f);
            if (UIManager.Instance.DialogEventTID == 0 && Find<BasePopup>() is null) continue;
            Find<BasePopup>()?.ClosePopup();
            quiet = 0;
        }
    }

    private static GameWidget Hud(Play play)
    {
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        return UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
    }

    private static RoundButton? WheelButton(GameWidget hud) => FindControl<RoundButton>(hud.Control, static button => button.Icon == "wheel");

    private static long Held() => Player.BrevansData.GetGoods(eDefineGoods.RouletteTicket);
}
