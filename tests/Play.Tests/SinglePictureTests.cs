using Honeymoor.Engine;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Ruins;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Play.Tests;

/// <summary>What a player in front of a window sees in each single picture of a change of place.</summary>
public sealed class SinglePictureTests
{
    private static BaseScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<BaseScene>();

    /// <summary>What the second fight shows was painted for the first one, so its curtain goes early.</summary>
    [Fact]
    public void A_fight_begins_with_its_ground_and_leads_back_to_its_lobby()
    {
        using var play = BeginInWindow();
        play.FormParty(eDefinePresetType.PresetRuin);
        for (var fight = 0; fight < 2; fight++)
        {
            Assert.True(Client.ReqChaosRuinsEnter(0));
            CameraAsset? first = null;
            Watch(play, static () => Scene is RuinScene { State: SimulationScene.Phase.Running },
                () => Scene is not RuinScene || (first ??= CameraManager.Instance.CameraData) is not null);
            // The party comes first, then the camera goes on to whom it meets.
            Assert.Equal(MapCameras.BattleEntry[0], first);
            Scene!.EscapeScene();
            Watch(play, static () => Find<ChaosRuinResultPopup>() is not null, static () => true);
            Client.NetworkDelay = 0.1f;
            Find<ChaosRuinResultPopup>()!.OnClickClose();
            Watch(play, static () => Find<ChaosRuinLobbyPopup>() is not null && !Scene!.IsLoadingPopupEnabled(),
                static () => Scene is not GameScene || Find<ChaosRuinLobbyPopup>() is not null);
            Client.NetworkDelay = 0f;
        }
    }

    [Fact]
    public void The_strip_before_a_new_area_leads_to_its_hunt_and_not_to_bare_ground()
    {
        using var play = BeginInWindow();
        Player.LastestEntryMapID = 0;
        WorldManager.Instance.ReqEnterMap(3);
        Watch(play, static () => Find<CartoonEventPopup>() is not null, static () => true);
        Watch(play, static () => Find<CartoonEventPopup>() is null, static () => true);
        Assert.NotNull(FindControl<RoundButton>(Scene!.Control));
    }

    private static Play BeginInWindow()
    {
        var play = Begin(With(Contests.GrownUp(eDefineGoods.ChaosRuinsTicket, level: 220)), isHunting: true,
            equip: static runtime => runtime.Services.Get<Device>().Graphics = "a window");
        play.EnterField();
        return play;
    }

    /// <summary>Draws until something is so, and looks at each picture in which no curtain covers the place.</summary>
    private static void Watch(Play play, Func<bool> end, Func<bool> isRight) => Assert.True(SpinWait.SpinUntil(() =>
    {
        play.Game.Host.Run(1, draw: true);
        Assert.True(Scene is null || Scene.IsLoadingPopupEnabled() || isRight());
        return end();
    }, TimeSpan.FromSeconds(60)));
}
