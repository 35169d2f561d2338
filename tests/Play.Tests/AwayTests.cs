using Common;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Framework;
using Honeymoor.Game.View.Characters;
using static Honeymoor.Play.Tests.Play;

namespace Honeymoor.Play.Tests;

public sealed class AwayTests
{
    private static long Gold => Player.BrevansData.GetGoods(eDefineGoods.Gold);

    [Fact]
    public async Task WhoComesBackFindsWhatThePartyEarned()
    {
        await using var play = await Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        play.Settle();

        // The machine slept for two hours; the connection didn't outlive that.
        play.Server.Clock.Advance(TimeSpan.FromHours(2));
        await play.Server.Restart();
        play.Until(static () => Client.IsReconnectFlow);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);

        ConnectionPopup? popup = null;
        play.Until(() => (popup = UIManager.Instance.RootCanvas!.GetComponentInChildren<ConnectionPopup>()) is { IsActive: true });
        play.Settle();
        var held = Gold;
        popup!.ClosePopup();
        play.Settle();
        Assert.True(Gold > held + 100, $"{held} became {Gold}");
    }
}
