using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.View.Characters;
using static Honeymoor.Play.Tests.Play;

namespace Honeymoor.Play.Tests;

public sealed class AwayTests
{
    private static long Gold => Player.BrevansData.GetGoods(eDefineGoods.Gold);

    /// <summary>The machine sleeps for three hours.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_comes_back_finds_what_the_party_earned(bool isConnectionLost)
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        play.Settle();

        play.Server.Clock.Advance(TimeSpan.FromHours(3));
        if (isConnectionLost) Do(() => play.Server.Restart());
        ConnectionPopup? popup = null;
        play.Until(() => (popup = UIManager.Instance.RootCanvas!.GetComponentInChildren<ConnectionPopup>()) is { IsActive: true }, secondsPerFrame: 0.1f);
        play.Settle();
        var held = Gold;
        popup!.ClosePopup();
        play.Settle();
        Assert.True(Gold > held + 100, $"{held} became {Gold}");
    }
}
