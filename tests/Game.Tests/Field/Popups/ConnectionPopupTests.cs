/*
 * Follows the popup that offers the reward for time away and compares the requests that reach the
 * server. The constructor opens it with 125 minutes and three items; each test then closes it,
 * watches a show or does both, and checks the exact list, so an extra or repeated request fails.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Tests.Client;
using Honeymoor.Game.Tests.Features.Economy.Rewards;

namespace Honeymoor.Game.Tests.Field.Popups;

/// <summary>The reward for being away is taken once, whichever way the popup goes.</summary>
public sealed class ConnectionPopupTests : IDisposable
{
    private readonly ClientGame _game = new();
    private readonly ConnectionPopup _popup;

    public ConnectionPopupTests()
    {
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        _game.Game.Game.Host.Scene.Add(canvas);
        _popup = canvas.Place<ConnectionPopup>();
        _popup.SetData(TimeSpan.FromMinutes(125), SampleRewards.Packet(items: 3));
        _popup.OpenPopup();
        // Reads away the requests of the setup, since each test compares the whole list.
        _game.Asked();
    }

    [Fact]
    public void Closing_takes_the_plain_reward()
    {
        _popup.EscapePopup();
        // The second close must send nothing more.
        _popup.ClosePopup();
        Assert.Equal(["ReqAfkReward"], _game.Asked());
    }

    [Fact]
    public void A_show_doubles_it_and_closes()
    {
        _popup.OnClickAdvReward();
        Assert.True(_popup.IsActive, "Until the show has ended nothing is taken.");
        WatchToTheEnd();
        Assert.False(_popup.IsActive);
        Assert.Equal(["ReqAfkAdvReward", "ReqAdWatched"], _game.Asked());
    }

    [Fact]
    public void A_show_that_outlasts_the_popup_pays_nothing_more()
    {
        _popup.OnClickAdvReward();
        // Closing takes the plain reward at once. When the show ends later it is still reported as
        // watched, but the doubled reward isn't asked for.
        _popup.ClosePopup();
        WatchToTheEnd();
        Assert.Equal(["ReqAfkReward", "ReqAdWatched"], _game.Asked());
    }

    [Fact]
    public void Players_without_shows_get_the_double_one_anyway()
    {
        PlayerGameAdRemove();
        _popup.ClosePopup();
        Assert.Equal(["ReqAfkAdvReward"], _game.Asked());

        // The removal has to end after the current server time to be in force, hence three days
        // ahead.
        static void PlayerGameAdRemove() => Game.Player.DataManager.Instance.SetRemoveADData(1, Game.Player.DataManager.Instance.CurrentServerTime.AddDays(3));
    }

    public void Dispose()
    {
        Assert.Empty(_game.Game.Game.Host.Errors);
        _game.Dispose();
    }

    private void WatchToTheEnd() => _game.Game.Game.Host.RunSeconds(6f);
}
