/*
 * Checks that the heroes in the boss rush lobby fade in once and are not started over when the
 * popup reloads its data. The popup comes from RushSamples, and Presence tells how far a figure
 * has appeared.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Rush;
using Honeymoor.Game.Tests.Modes.Competitive.Rush;

namespace Honeymoor.Game.Tests.Modes;

public sealed class LobbyPartyTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    /// <summary>The field goes on earning, and each time the lobby shows what that changes.</summary>
    [Fact]
    public void The_party_comes_once_and_stays()
    {
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        _game.Host.Scene.Add(canvas);
        var popup = (BossRushLobbyPopup)new RushSamples().Screens[typeof(BossRushLobbyPopup).FullName!](_game, canvas);
        // The list keeps these very figures, so the later check looks at the same objects and not
        // at any that a reload might put in their place.
        var party = popup.Object.Below().OfType<FormationStage>().First().Below().OfType<FigureView>().Where(static hero => hero.ActiveSelf).ToList();
        Assert.NotEmpty(party);
        // Below 1 the figures are still appearing, which proves that there is a fade to be
        // repeated.
        Assert.All(party, static hero => Assert.InRange(hero.Player!.Presence, 0f, 0.9f));
        _game.Host.RunSeconds(1f);
        // One second is enough for the fade to end. A reload that began it again would drop
        // Presence below 1.
        popup.ReloadData();
        Assert.All(party, static hero => Assert.Equal(1f, hero.Player!.Presence));
    }

    public void Dispose() => _game.Dispose();
}
