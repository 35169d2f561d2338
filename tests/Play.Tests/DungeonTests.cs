/*
 * Plays dungeon fights through the real menus against a server and checks level, keys, gold and
 * popups afterwards. Open brings a player to the point where the guide has reached the dungeons,
 * Enter goes through OpenLobby into the fight, and Lobby waits for the way back to the field.
 * State is read from shared managers and from Player, so a value needed for comparison is copied
 * before the fight starts. Requests only take effect once answered, which is why play.Settle or
 * play.Until stands between a request and its check.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Economy.Shows;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes.Dungeon.Dungeons;
using Honeymoor.Game.Service;
using Honeymoor.Game.Tests;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Play.Tests;

/// <summary>The dungeons with both sides, from the menu to the reward and back.</summary>
public sealed class DungeonTests
{
    /// <summary>
    /// GoldDungeon is the dungeon fought in by these tests; AfterDungeons is the guide's quest up
    /// to which Open follows.
    /// </summary>
    private const long GoldDungeon = 4001, AfterDungeons = 10019;

    private static WorldManager World => WorldManager.Instance;

    /// <summary>
    /// Read anew at each use, so tests keep an earlier count in a local variable to compare with.
    /// </summary>
    private static long Keys => Player.BrevansData.GetGoods(eDefineGoods.DungeonTiket_Gold);

    /// <summary>
    /// Follows one victory from the fight to the first reward. A win at level 1 raises the level to
    /// 2 and takes one key.
    /// </summary>
    [Fact]
    public void A_victory_pays_raises_the_level_and_leads_back_to_the_lobby()
    {
        using var play = Open(Strong);
        var keys = Keys;
        Enter(play);
        play.Until(static () => Find<DungeonResultPopup>() is not null);
        var announced = UIManager.Instance.RootCanvas!.Below().Select(static at => at.GetComponent<BossAppearAnimator>()).First(static banner => banner is not null);
        Assert.Contains(announced!.Object.Below().OfType<Label>(), static label => label.Text == "Level 1");
        Assert.Equal((2, keys - 1), (Player.DungeonData.GetLevel(GoldDungeon), Keys));
        Assert.True(Player.BrevansData.GetGoods(eDefineGoods.Gold) > 0);
        play.Settle();
        Picture(play, "dungeon-result");

        // Once the popup is gone there is no button to give, so the first function returns null.
        play.TapUntil(static () => Find<DungeonResultPopup>() is { } result ? FindControl<Button>(result.Control) : null, static () => Find<DungeonResultPopup>() is null);
        var lobby = Lobby(play);
        Assert.Equal(GoldDungeon, Player.DungeonData.CurrentDungeonID);

        // The first victory has a reward of its own.
        lobby.OnClickFirstReward();
        play.Settle();
        var rubies = Player.BrevansData.GetGoods(eDefineGoods.Ruby);
        // The second tap comes before the first one is answered.
        for (var tap = 0; tap < 2; tap++) Find<DungeonFirstRewardPopup>()!.OnClickConfirm();
        play.Settle();
        Assert.Equal(eErrorCode.Succeed, Client.ErrorCode);
        // Exactly 15 more although confirm was pressed twice; a second payment would make it 30.
        // The error code above shows that the second tap caused no refusal either.
        Assert.Equal(rubies + 15, Player.BrevansData.GetGoods(eDefineGoods.Ruby));
        Assert.False(Player.DungeonData.IsRewardable(GoldDungeon));
    }

    /// <summary>
    /// Cut before or after the server has heard of the victory, each for a new level and for one
    /// already won. The level ends at 2 and one key is gone in all four cases.
    /// </summary>
    [Theory]
    [InlineData(nameof(ReqDungeonClear), false)]
    [InlineData(nameof(AnsDungeonClear), false)]
    [InlineData(nameof(ReqDungeonClear), true)]
    [InlineData(nameof(AnsDungeonClear), true)]
    public void A_victory_is_paid_and_shown_although_the_connection_was_lost(string cutAt, bool isRepeated)
    {
        using var play = Open(Strong);
        // Clears level 1 beforehand, so the fight below repeats it and must not raise the level to
        // 3.
        if (isRepeated)
        {
            Assert.True(Client.ReqDungeonClear(GoldDungeon, 1, new BattleReportPacket()));
            play.Settle();
        }
        // Counted after the clear above, which belongs to the preparation.
        var keys = Keys;
        play.Server.Server.Faults.CutAt(cutAt);
        Enter(play, level: 1);
        // After a lost connection the result comes up on the field in the quick result popup, not
        // in the one shown inside the dungeon.
        play.Until(static () => World.MapTable is { MapType: eDefineMapType.Field } && Find<DungeonQuickResultPopup>() is not null);
        Assert.Equal((2, keys - 1), (Player.DungeonData.GetLevel(GoldDungeon), Keys));
        Find<DungeonQuickResultPopup>()!.ClosePopup();
        // Two seconds are left for a second popup, which would mean that the victory was reported
        // twice.
        play.Game.Host.RunSeconds(2f);
        Assert.Null(Find<DungeonQuickResultPopup>());
    }

    [Theory]
    [InlineData("defeat")]
    [InlineData("time")]
    [InlineData("quit")]
    public void Whoever_fails_keeps_the_key_and_is_back_in_the_lobby(string end)
    {
        using var play = Open();
        var keys = Keys;
        Enter(play);
        // The clock must be running and nothing paused, or the ends forced below would come before
        // the fight has begun.
        play.Until(static () => World is { BossRemainTimerEnabled: true, Pause: false, SemiPause: false });
        switch (end)
        {
            case "defeat":
                // The whole party falls, not just the leader, and the leader's death is then
                // announced by hand.
                foreach (var hero in CharacterManager.Instance.MyHeroList.ToArray()) hero.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
                EventManager.Instance.DispatchEvent(EventType.LeaderDeath);
                break;
            case "time":
                // The next bit of game time uses up what is left.
                World.BossRemainTime = 0.01f;
                break;
            case "quit":
                play.Game.Host.RunSeconds(3f);
                var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<DungeonWidget>()!;
                hud.OnClickQuit();
                play.Until(static () => Find<DungeonQuitPopup>() is not null);
                Find<DungeonQuitPopup>()!.OnClickConfirm();
                break;
        }
        // The other two close by themselves.
        Lobby(play);
        // The level is still 1 and no key is gone: only a victory costs one.
        Assert.Equal((1, keys), (Player.DungeonData.GetLevel(GoldDungeon), Keys));
    }

    /// <summary>
    /// Puts two heroes into the last column, in slots 13 and 14, and looks through each camera
    /// preset to see that nobody stands outside the picture.
    /// </summary>
    [Fact]
    public void Archers_of_the_last_column_fight_within_every_picture()
    {
        const long wim = 1100101, hattie = 1100501, liri = 1101501;
        const short middleOfFirstColumn = 1, middleOfLastColumn = 13;
        using var play = Open(new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 });
        Assert.True(Client.ReqSavePreset(eDefinePresetType.PresetDungeon, Player.DungeonFormationNum, "",
            [(wim, middleOfFirstColumn), (hattie, middleOfLastColumn), (liri, middleOfLastColumn + 1)]));
        play.Settle();
        // Fetches the presets again after saving, so the fight starts with the party the server
        // has stored.
        Assert.True(Client.ReqPreset());
        play.Settle();
        // All three heroes must live through every view, as the count of 3 is checked each time.
        CharacterManager.Instance.EnableInvincibility = true;
        Enter(play);
        play.Game.Host.RunSeconds(3f);
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<DungeonWidget>()!;
        for (var view = 0; view < MapCameras.Presets.Count; view++)
        {
            hud.OnClickCamera(view);
            play.Game.Host.RunSeconds(1f);
            Picture(play, $"dungeon-view-{view + 1}");
            var camera = CameraManager.Instance.MainCamera!;
            Assert.Equal(3, CharacterManager.Instance.MyHeroList.Count);
            foreach (var hero in CharacterManager.Instance.MyHeroList)
            {
                // In the nearest picture the boss leaves just enough room for all but an ear.
                Assert.InRange(camera.Project(hero.Skeleton!.Anchor).X, 40f, Engine.Screen.Width - 40f);
            }
        }
    }

    /// <summary>
    /// The quit popup is open when the boss dies, and confirming it afterwards must still lead to
    /// the victory.
    /// </summary>
    [Fact]
    public void Whoever_wants_to_run_away_after_the_last_blow_has_won()
    {
        using var play = Open();
        Enter(play);
        play.Until(static () => World.IsBossPlaying);
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<DungeonWidget>()!;
        // Asks again each frame, since a single click may come when the popup cannot open yet.
        play.Until(() =>
        {
            hud.OnClickQuit();
            return Find<DungeonQuitPopup>() is not null;
        });
        play.Game.Host.RunSeconds(0.5f);
        foreach (var boss in CharacterManager.Instance.MonsterList.Where(static monster => monster.IsBossMonster)) boss.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        // The boss has to count as dead before confirm is tapped, otherwise this would be an
        // ordinary retreat.
        play.Until(static () => !CharacterManager.Instance.MonsterList.Exists(static monster => monster.IsBossMonster && monster.IsAlive()));
        play.Tap(FindControl<Button>(Find<DungeonQuitPopup>()!.Control, static button => button.Name == "Confirm")!);
        play.Until(static () => Find<DungeonResultPopup>() is not null);
        Assert.Equal(2, Player.DungeonData.GetLevel(GoldDungeon));
    }

    [Fact]
    public void A_fight_is_won_at_four_pictures_a_second_too()
    {
        using var play = Open(Strong);
        Enter(play);
        // The wait itself adds no time, so the game moves only by the quarter seconds given to
        // RunPicture. Being back on the field ends it too, which lets a lost fight fail at the
        // assertion below.
        play.Until(
            () =>
            {
                play.Game.Runtime.RunPicture(0.25);
                return Find<DungeonResultPopup>() is not null || World.MapTable is { MapType: eDefineMapType.Field };
            },
            secondsPerFrame: 0f);
        Assert.NotNull(Find<DungeonResultPopup>());
    }

    [Fact]
    public void A_quick_clear_pays_as_often_as_it_takes_keys_and_a_show_brings_another()
    {
        using var play = Open(Strong);
        // Level 1 is cleared once first, so there is a won level for the quick clear to repeat.
        Assert.True(Client.ReqDungeonClear(GoldDungeon, 1, new BattleReportPacket()));
        play.Settle();
        var (keys, gold) = (Keys, Player.BrevansData.GetGoods(eDefineGoods.Gold));
        var lobby = OpenLobby(play);
        lobby.OnClickQuickMatch();
        play.Until(static () => Find<DungeonQuickMatchPopup>() is not null);
        Find<DungeonQuickMatchPopup>()!.OnClickConfirm();
        play.Until(static () => Find<DungeonQuickResultPopup>() is not null);
        // The gold for one clear, taken from the first level row of this dungeon.
        var each = TableManager.Instance.Get<TablePackage>(
            TableManager.Instance.Rows<TableDungeonLevel>().First(static row => row.DungeonID == GoldDungeon).DungeonReward)!.GetMetaValue(0);
        Assert.Equal(0, Keys);
        // The hunt goes on meanwhile and brings a little too.
        Assert.InRange(Player.BrevansData.GetGoods(eDefineGoods.Gold) - gold, keys * each, keys * each + each / 2);

        Find<DungeonQuickResultPopup>()!.ClosePopup();
        play.Game.Host.Run(2);
        var show = FindControl<Button>(lobby.Control, static button => button is { Name: "Show", IsEnabled: true })!;
        // Holds the answer back long enough for the second tap to come while the key is still
        // owed.
        Client.NetworkDelay = 2f;
        play.Tap(show);
        play.Until(static () => Find<PuppetShowPopup>() is null);
        play.Game.Host.RunSeconds(0.5f);
        // The key is on its way, and nobody has to watch for it twice.
        play.Tap(show);
        // The second tap opens no new show, and the key has not arrived yet.
        Assert.Equal((null, 0), (Find<PuppetShowPopup>(), Keys));
        play.Until(static () => Keys == 1);
    }

    /// <summary>
    /// Takes everything each dungeon offers, one kind after another. The dot must stay until the
    /// pass reward, the last thing waiting, is collected from the last dungeon.
    /// </summary>
    [Fact]
    public void The_red_dot_goes_out_once_nothing_waits_in_any_dungeon()
    {
        using var play = Open(Strong);
        Assert.True(Hud.ButtonOf(MenuToggle.DailyDungeon).HasDot);
        foreach (var row in TableManager.Instance.Rows<TableDungeon>().Where(static row => row.DungeonType != eDefineDungeonType.Dungeon_Special))
        {
            Ask(() => Client.ReqDungeonClear(row.ID, 1, new BattleReportPacket()));
            Ask(() => Client.ReqAdvReward(row.ADRewardGroupID));
            // The key count is read only when the request is sent, after the show's reward has
            // settled, so that key is spent as well.
            Ask(() => Client.ReqDungeonQuickClear(row.ID, 1, (int)Player.BrevansData.GetGoods(row.MetaID)));
            Assert.True(Hud.ButtonOf(MenuToggle.DailyDungeon).HasDot);
            Ask(() => Client.ReqDungeonPassReward(row.ID, 1, 0, 0));
        }
        play.Until(static () => !Hud.ButtonOf(MenuToggle.DailyDungeon).HasDot);

        // Each request builds on the one before, so it must be accepted and answered before the
        // next goes out.
        void Ask(Func<bool> request)
        {
            Assert.True(request());
            play.Settle();
        }
    }

    /// <summary>The publisher may take a while to grant it.</summary>
    [Fact]
    public void Whoever_fights_when_their_account_is_closed_hears_of_it_at_the_title()
    {
        using var play = Open();
        Enter(play);
        // Asked for in the middle of the fight; the popup about it and then the title must follow
        // without the fight being finished.
        ZED5Manager.Instance.TryWithdraw();
        play.Until(static () => Find<AccountDeleteCancelPopup>() is not null);
        AccountTests.KeepAccount(play);
        play.Until(static () => Title is { IsReady: true });
    }

    /// <summary>
    /// Raises all heroes to level 60, for tests in which the fight has to be won.
    /// </summary>
    private static ReqAdminCommand[] Strong =>
        [new() { Type = eAdminCommandType.AllHeroLevel, Variable1 = 60 }];

    /// <summary>A player whom the guide has just led to the dungeons.</summary>
    private static Play Open(params ReqAdminCommand[] commands)
    {
        var play = Begin(With(commands), isHunting: true);
        // The guide is followed only once a leader stands on the field.
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        play.FollowGuide(AfterDungeons);
        play.Settle();
        return play;
    }

    private static GameWidget Hud => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    private static DungeonLobbyPopup OpenLobby(Play play)
    {
        // Filled in by the wait below, which ends only when a lobby was found, so the result is
        // not null.
        DungeonLobbyPopup? lobby = null;
        // News of the way here come up first.
        play.Until(() =>
        {
            if ((lobby = Find<DungeonLobbyPopup>()) is not null) return true;
            // Each pass takes one step: tap the room if the list is open, otherwise close whatever
            // is in the way and open the menu again. Returning false leaves the next pass to see
            // what came of it.
            if (Find<DungeonListPopup>() is { } list && FindControl<TapArea>(list.Control) is { } room)
            {
                play.Game.Host.Tap(room.CanvasBounds.MidX, room.CanvasBounds.MidY);
                return false;
            }
            Hud.CloseAllPopup();
            Hud.OnClickContents();
            play.Game.Host.RunSeconds(0.5f);
            return false;
        });
        play.Game.Host.RunSeconds(0.5f);
        return lobby!;
    }

    /// <param name="level">Another than the highest one.</param>
    private static void Enter(Play play, int? level = null)
    {
        // Without a level the loop below does not run, as a comparison with null is false. With
        // level 1 and a current level of 2 it steps back once.
        var lobby = OpenLobby(play);
        Picture(play, "dungeon-lobby");
        while (level < Player.DungeonData.CurrentDungeonLevel) lobby.OnClickPrevLevel();
        play.TapUntil(() => lobby.IsActive ? FindControl<Button>(lobby.Control, static button => button.Name == "Enter") : null, () => !lobby.IsActive);
        // The map alone is not enough: the leader must be there and the opening pause over before
        // the test may act.
        play.Until(static () => World.MapTable is { MapType: eDefineMapType.Dungeon } && CharacterManager.Instance.MyLeader is not null);
        play.Until(static () => !World.SemiPause);
        play.Game.Host.RunSeconds(2.5f);
        Picture(play, "dungeon-fight");
    }

    /// <summary>The party is back on the field, and the lobby of the same dungeon opens by itself.</summary>
    private static DungeonLobbyPopup Lobby(Play play)
    {
        // Both are awaited together, because the map changes before the lobby opens.
        play.Until(static () => World.MapTable is { MapType: eDefineMapType.Field } && Find<DungeonLobbyPopup>() is not null);
        return Find<DungeonLobbyPopup>()!;
    }

    private static void Picture(Play play, string name) => play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", name + ".png"));
}
