/*
 * Fights in the tower through the real client and server and checks the floor and the goods that
 * come of it. Open gives the account its heroes, clears the lower floors by request, sets the
 * party and opens the lobby; Start then taps until a fight is running. From there the tests mostly
 * wait, for the fight plays by itself and the result popup leads on to the next floor. Some of
 * them cut the connection, lose a message or have the victory refused on the way.
 */
using Honeymoor.Game;
using Honeymoor.Game.Features.Economy.Items;
using Honeymoor.Game.Field;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Dungeon.Tower;

namespace Honeymoor.Play.Tests;

/// <summary>Up the tower with the fingers and the real server.</summary>
public sealed class TowerTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "tower");

    /// <summary>
    /// Null outside the tower, so it also tells whether the fight has been left.
    /// </summary>
    private static TowerScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<TowerScene>();

    private static GameWidget? Field => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>();

    /// <summary>
    /// The floor to climb next, not the last one cleared: 1 at the start and 2 after the first
    /// victory.
    /// </summary>
    private static int Floor => Player.BrevansData.TowerLevel;

    [Fact]
    public void The_party_climbs_floor_after_floor_and_comes_back_to_the_lobby()
    {
        using var play = Open(level: 60);
        // Has to come before the fight, so that the victory can be found among the sounds later.
        SoundTests.Listen();
        Assert.Equal(1, Floor);
        var dice = Player.BrevansData.GetGoods(eDefineGoods.Dice);
        Start(play);
        Show(play, "fight");
        GameEvents.ShowItemBoxProbability.Raise(2301L);
        Assert.NotNull(Find<ItemBoxProbabilityPopup>());
        Find<ItemBoxProbabilityPopup>()!.ClosePopup();
        // Nobody can run away from a victory.
        var quit = FindControl<Button>(Scene!.Control, static button => button.Icon == "back")!;
        play.Tap(quit);
        Assert.NotNull(Find<TowerQuitPopup>());
        // The quit popup is left open on purpose. By the end of the fight it must have gone, and
        // the second tap on the same button must not bring it back.
        play.Until(static () => Scene is { State: SimulationScene.Phase.Finishing });
        play.Tap(quit);
        Assert.Null(Find<TowerQuitPopup>());
        play.Until(static () => Find<TowerResultPopup>() is not null);
        Assert.True(SoundTests.IsHeard(play, "victory"));
        Show(play, "result");
        Assert.Equal((2, dice + 3), (Floor, Player.BrevansData.GetGoods(eDefineGoods.Dice)));

        // Without a tap, the party goes on.
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running } && Player.TowerFloorTable?.Floor == 2);
        play.Until(static () => Find<TowerResultPopup>() is not null);
        Assert.Equal(3, Floor);
        // Closing the result, unlike leaving it alone, leads to the lobby and back to the field
        // map.
        Find<TowerResultPopup>()!.OnClickClose();
        play.Until(static () => Find<TowerLobbyPopup>() is not null);
        Show(play, "lobby-again");
        Assert.Equal(eDefineMapType.Field, WorldManager.Instance.MapTable?.MapType);
    }

    [Fact]
    public void The_twenty_fifth_floor_brings_a_rune_and_the_way_goes_on()
    {
        using var play = Open(level: 250, floor: 24);
        var runes = Player.RuneInventory.Count;
        Start(play);
        for (var floor = 24; floor <= 26; floor++)
        {
            play.Until(static () => Find<TowerResultPopup>() is not null);
            Show(play, $"floor-{floor}");
            // Clearing floor 24 leads to 25 without a rune. Clearing 25 leads to 26 with one, and
            // clearing 26 leads to 27 and adds none.
            Assert.Equal((floor + 1, runes + (floor < 25 ? 0 : 1)), (Floor, Player.RuneInventory.Count));
            Find<TowerResultPopup>()!.OnClickNext();
            // Without waiting for the next fight, the next turn could take the old result popup
            // for a new one.
            play.Until(() => Scene is { State: SimulationScene.Phase.Running } && Player.TowerFloorTable?.Floor == floor + 1);
        }
    }

    [Fact]
    public void A_lost_connection_ends_no_fight()
    {
        using var play = Open(level: 60);
        var dice = Player.BrevansData.GetGoods(eDefineGoods.Dice);
        Start(play);
        play.Reconnect();
        play.Until(static () => Find<TowerResultPopup>() is not null);
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running } && Player.TowerFloorTable?.Floor == 2);
        // The same reward as in an undisturbed fight: one floor and three dice.
        Assert.Equal((2, dice + 3), (Floor, Player.BrevansData.GetGoods(eDefineGoods.Dice)));
    }

    [Theory]
    [InlineData(nameof(ReqTowerClear))]
    [InlineData(nameof(AnsTowerClear))]
    public void A_victory_lost_on_the_way_is_paid_once_and_leads_on(string cutAt)
    {
        using var play = Open(level: 60);
        var dice = Player.BrevansData.GetGoods(eDefineGoods.Dice);
        // Whether the request or its answer is lost, the victory must count once: three dice more
        // and not six, floor 2 and not 3.
        play.Server.Server.Faults.CutAt(cutAt);
        Start(play);
        play.Until(static () => Find<TowerResultPopup>() is not null);
        Assert.Equal((2, dice + 3), (Floor, Player.BrevansData.GetGoods(eDefineGoods.Dice)));
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running } && Player.TowerFloorTable?.Floor == 2);
    }

    [Fact]
    public void A_refused_victory_leads_back_to_the_lobby()
    {
        using var play = Open(level: 60);
        play.Server.Server.Faults.Refuse(nameof(ReqTowerClear), eErrorCode.IlligalTowerClearCondition);
        Start(play);
        // The lobby alone isn't enough; the tower scene has to be gone as well.
        play.Until(static () => Find<TowerLobbyPopup>() is not null && Scene is null);
        Assert.Equal(1, Floor);
    }

    /// <param name="floor">The floors below were cleared before.</param>
    private static Play Open(int level, int floor = 1)
    {
        var play = Begin(
            With(
                new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }, new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = level },
                new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 60 }),
            isHunting: true);
        play.EnterField();
        // Floors are cleared in order, each settled before the next is asked for. For floor 24
        // that is 1 to 23, and for floor 1 nothing is sent.
        for (var below = 1; below < floor; below++)
        {
            Assert.True(Client.ReqTowerClear(below, new BattleReportPacket()));
            play.Settle();
        }
        // Takes the six heroes of the highest tier and puts them in slots 0 to 5. The tower has
        // its own preset, which is filled before the lobby opens.
        Player.SetFormationData(
            eDefinePresetType.PresetTower, 0, "Rope team", [.. Player.HeroDataList.OrderByDescending(static hero => hero.CharacterTable!.Tier).Take(6).Select(static (hero, slot) => (hero.TID, (short)slot))]);
        Field!.OnClickTower();
        play.Until(static () => Find<TowerLobbyPopup>() is not null);
        Show(play, "lobby");
        return play;
    }

    /// <summary>
    /// Gives no button once the lobby has closed, so the repeated taps stop there while the scene
    /// is still loading.
    /// </summary>
    private static void Start(Play play) => play.TapUntil(
        static () => Find<TowerLobbyPopup>() is { } lobby ? FindControl<Button>(lobby.Control, static button => button.Name == "Start") : null,
        static () => Scene is { State: SimulationScene.Phase.Running });

    private static void Show(Play play, string name)
    {
        // The second also passes in a running fight. Pictures go by name only, so tests that use
        // the same name, as with "lobby", write to the same path.
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"{name}.png"));
    }
}
