/*
 * Shows the roulette popup and its probabilities for a player with 70 tickets. The base runs
 * SampleWheel.Enter, so both samples find the same group and stock.
 */
using Honeymoor.Game.Features.Economy.Roulette;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Economy.Roulette;

/// <summary>A player with tickets for the wheel.</summary>
internal static class SampleWheel
{
    public const long Group = 1;

    public static void Enter(long tickets)
    {
        // The player is filled first, and the wheel's group and the tickets are then set on that
        // player's data.
        HuntingPlayer.Fill(rank: 14);
        DataManager.Instance.RouletteData.Update(new AnsGetRouletteInfo { RouletteGroupId = Group });
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.RouletteTicket, tickets);
    }
}

public sealed class RouletteSamples : ScreenSamples
{
    public RouletteSamples() : base(static () => SampleWheel.Enter(tickets: 70))
    {
        Add<RouletteEventPopup>(static view => view.OpenPopup());
        Add<RouletteEventProbabilityPopup>(view =>
        {
            view.OpenPopup();
            view.SetData(SampleWheel.Group);
        });
    }
}
