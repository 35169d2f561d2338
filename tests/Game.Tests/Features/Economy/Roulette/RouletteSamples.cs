using Common;
using Honeymoor.Game.Features.Economy.Roulette;
using Honeymoor.Game.Player;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Economy.Roulette;

/// <summary>A player with tickets for the wheel.</summary>
internal static class SampleWheel
{
    public const long Group = 1;

    public static void Enter(long tickets)
    {
        HuntingPlayer.Fill(rank: 14);
        DataManager.Instance.RouletteData.Update(new AnsGetRouletteInfo { RouletteGroupId = Group });
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.RouletteTicket, tickets);
    }
}

public sealed class RouletteEventPopupSample : ScreenSample<RouletteEventPopup>
{
    protected override void Show(TestGame game, RouletteEventPopup view)
    {
        SampleWheel.Enter(tickets: 70);
        view.OpenPopup();
    }
}

public sealed class RouletteEventProbabilityPopupSample : ScreenSample<RouletteEventProbabilityPopup>
{
    protected override void Show(TestGame game, RouletteEventProbabilityPopup view)
    {
        SampleWheel.Enter(tickets: 70);
        view.OpenPopup();
        view.SetData(SampleWheel.Group);
    }
}
