/*
 * Plays the client against a test server and checks that a beaten boss still counts, and counts
 * once, when the party leaves the field, loses its connection or quits around the moment of
 * victory. Most tests start with BeginAt, which raises an account to a rank and waits until it
 * hunts there. LeaveField then slows the answers, brings the victory to a chosen moment and runs
 * the given departure. Enter and Leave open and close the fights elsewhere, and AssertHunting
 * waits for the field to settle on the expected rank. The helpers act on shared singletons, so the
 * order of calls matters, and a NetworkDelay stays in force until it is set again.
 */
using Honeymoor.Engine;
using Honeymoor.Game;
using Honeymoor.Game.Boot;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Dungeon.Labyrinth;
using Honeymoor.Game.Service;
using Honeymoor.Game.Title;
using Honeymoor.Server.Platform;
using Honeymoor.Server.Tests;
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>The party goes elsewhere just as the boss of its highest rank falls, and the server's answers take a second.</summary>
public sealed class ElsewhereTests
{
    /// <summary>The last one of the second map.</summary>
    private const long LastRank = 40;

    /// <summary>When the party leaves the field.</summary>
    public enum Moment
    {
        /// <summary>On the way already, when the boss falls.</summary>
        Early,

        /// <summary>While the story of the victory is told, and before the server hears of it.</summary>
        Told,

        /// <summary>Before the server grants the rank.</summary>
        Fallen,

        /// <summary>The rank is celebrated, and nobody has taken the step.</summary>
        Celebrated,

        /// <summary>The server is asked for the step.</summary>
        Asked,
    }

    private static WorldManager World => WorldManager.Instance;

    /// <summary>
    /// What counts as a fight depends on the current map: a living boss in a dungeon, the battle
    /// phase in the labyrinth, a running simulation with something to see in the other modes. A
    /// scene that is not there yet gives false, so this can be polled during loading. The field
    /// falls into the last arm too, which is why the waits check the map type as well.
    /// </summary>
    private static bool IsFighting => World.MapTable!.MapType switch
    {
        eDefineMapType.Dungeon => World.IsBossPlaying && CharacterManager.Instance.MonsterList.Exists(static monster => monster.IsBossMonster && monster.IsAlive()),
        eDefineMapType.Labyrinth => See<LabyrinthScene>() is { CurrentPhase: LabyrinthScene.EPhase.Battle },
        _ => See<SimulationScene>() is { State: SimulationScene.Phase.Running } scene && scene.Views.Any(),
    };

    /// <summary>
    /// The new fight must outlast the answers about the rank, and the climb must still follow, so
    /// each row ends on rank + 1. Rank 40 leads out of its map to 41, while 39 leads to 40 within
    /// the same one.
    /// </summary>
    [Theory]
    [InlineData(eDefineMapType.Dungeon, Moment.Fallen, LastRank)]
    [InlineData(eDefineMapType.Dungeon, Moment.Celebrated, LastRank)]
    [InlineData(eDefineMapType.Dungeon, Moment.Asked, LastRank)]
    [InlineData(eDefineMapType.Dungeon, Moment.Asked, LastRank - 1)]
    [InlineData(eDefineMapType.Dungeon, Moment.Fallen, LastRank, true)]
    [InlineData(eDefineMapType.Dungeon, Moment.Told, LastRank)]
    [InlineData(eDefineMapType.Tower, Moment.Told, LastRank)]
    [InlineData(eDefineMapType.Tower, Moment.Fallen, LastRank)]
    [InlineData(eDefineMapType.Tower, Moment.Fallen, LastRank - 1, true)]
    [InlineData(eDefineMapType.Tower, Moment.Asked, LastRank)]
    [InlineData(eDefineMapType.Tower, Moment.Asked, LastRank - 1)]
    [InlineData(eDefineMapType.Arena, Moment.Fallen, LastRank)]
    [InlineData(eDefineMapType.BossRush, Moment.Fallen, LastRank - 1)]
    [InlineData(eDefineMapType.RuinsOfChaos, Moment.Fallen, LastRank)]
    [InlineData(eDefineMapType.Special, Moment.Fallen, LastRank)]
    [InlineData(eDefineMapType.Labyrinth, Moment.Early, LastRank)]
    [InlineData(eDefineMapType.Labyrinth, Moment.Fallen, LastRank)]
    [InlineData(eDefineMapType.Labyrinth, Moment.Celebrated, LastRank, true)]
    public void A_fight_goes_on_and_the_party_climbs_afterwards(eDefineMapType type, Moment moment, long rank, bool isReconnected = false)
    {
        using var play = BeginAt(rank, isRehearsalOpen: type == eDefineMapType.Special);
        LeaveField(play, moment, () => Enter(type));
        play.Until(() => World.MapTable!.MapType == type && IsFighting);
        if (isReconnected) play.Reconnect();
        // Answers are held back for one second, so three seconds give them time to arrive in the
        // middle of the fight.
        play.Game.Host.RunSeconds(3f);
        Assert.Equal((type, true), (World.MapTable!.MapType, IsFighting));

        Leave(type);
        AssertHunting(play, rank + 1);
        // Calendars and others wait until nobody tells anything.
        play.Until(static () => UIManager.Instance.DialogEventTID == 0);
    }

    /// <summary>
    /// The entry and the climb are both answered while a map load is still pending. The climb may
    /// change the rank at once, but the maze has to wait for the load and must not be forgotten.
    /// </summary>
    [Fact]
    public void The_door_of_the_maze_holds_though_the_climb_is_answered_in_the_same_frame()
    {
        using var play = BeginAt(LastRank);
        // Both answers find the way to another map still taken.
        World.LoadMap(static () => { });
        play.Game.Host.Run(1);
        // No delay is set in this test, and no frame runs between the two requests, so their
        // answers can arrive together.
        Enter(eDefineMapType.Labyrinth);
        Assert.True(Client.ReqClearMap());
        play.Until(static () => World.MapTable!.MapType == eDefineMapType.Field && Player.MapRank == LastRank + 1);
        // Ends the load begun above. Up to here the party stood in the field with rank 41 already
        // granted.
        World.LoadMapComplete();
        play.Until(static () => World.MapTable!.MapType == eDefineMapType.Labyrinth && IsFighting);

        Leave(eDefineMapType.Labyrinth);
        AssertHunting(play, LastRank + 1);
    }

    /// <summary>
    /// A reward that arrives during a dungeon must neither end the fight nor bring up the display
    /// of a rank change.
    /// </summary>
    [Fact]
    public void The_late_reward_for_a_guest_ends_no_dungeon()
    {
        using var play = BeginAt(LastRank);
        Enter(eDefineMapType.Dungeon);
        play.Until(static () => World.MapTable!.MapType == eDefineMapType.Dungeon && IsFighting);
        // Raised by hand instead of through the server, so that it surely falls into the time when
        // the dungeon's boss is alive.
        GameEvents.EventMonsterRewarded.Raise(new RewardResultPacket { Rewards = [new() { Type = eDefineMetaType.Goods, TID = (long)eDefineGoods.Ruby, Amount = 5 }] }, 13201, 1, false);
        play.Game.Host.RunSeconds(1f);
        // The picture is only for looking at. The checks come two seconds later.
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "late-reward.png"));
        play.Game.Host.RunSeconds(2f);
        Assert.Equal((true, false), (IsFighting, See<RankChangeAnimator>()!.IsShown));
    }

    /// <summary>
    /// A journey to rank 5 is begun around the climb. At Asked the step was requested before the
    /// journey, so the party ends on 5. At the two earlier moments the step comes after it, so the
    /// party ends on 41. The highest rank is 41 in all three rows.
    /// </summary>
    [Theory]
    [InlineData(Moment.Fallen)]
    [InlineData(Moment.Celebrated)]
    [InlineData(Moment.Asked)]
    public void A_journey_ends_no_climb(Moment moment)
    {
        using var play = BeginAt(LastRank);
        // The event carries the map's ID and then the rank, in the same order as in BeginRank.
        LeaveField(play, moment, static () => EventManager.Instance.DispatchEvent(EventType.MapRankChange, 1L, 5L));
        // What was asked for last holds.
        AssertHunting(play, moment == Moment.Asked ? 5 : LastRank + 1);
        Assert.Equal(LastRank + 1, Player.MaxMapRank);
    }

    [Fact]
    public void A_match_is_seen_by_those_who_travel_before_it_comes()
    {
        using var play = BeginAt(LastRank);
        Client.NetworkDelay = 1f;
        // The arena is asked for first and the journey follows without a frame between them, so
        // the match is answered when the party is already on its way. The match has to be shown
        // all the same, and rank 5 is where the party returns to.
        Enter(eDefineMapType.Arena);
        EventManager.Instance.DispatchEvent(EventType.MapRankChange, 1L, 5L);
        play.Until(static () => World.MapTable!.MapType == eDefineMapType.Arena && IsFighting);
        play.Game.Host.RunSeconds(3f);
        Assert.True(IsFighting);
        Leave(eDefineMapType.Arena);
        AssertHunting(play, 5);
    }

    /// <summary>The server has fought one fight while the party began another.</summary>
    [Theory]
    [InlineData(eDefineMapType.Arena, eDefineMapType.Tower)]
    [InlineData(eDefineMapType.Special, eDefineMapType.Dungeon)]
    [InlineData(eDefineMapType.RuinsOfChaos, eDefineMapType.Labyrinth)]
    public void A_late_fight_waits_for_the_end_of_another(eDefineMapType late, eDefineMapType present)
    {
        using var play = BeginAt(LastRank, isRehearsalOpen: late == eDefineMapType.Special);
        // The delay is in force only for the first request. The second one is sent without it and
        // so overtakes the first.
        Client.NetworkDelay = 2f;
        Enter(late);
        Client.NetworkDelay = 0f;
        Enter(present);
        play.Until(() => World.MapTable!.MapType == present && IsFighting);
        // Longer than the two seconds of delay, so the late fight has been answered by the time
        // the present one is checked.
        play.Game.Host.RunSeconds(3f);
        Assert.Equal((present, true), (World.MapTable!.MapType, IsFighting));

        Leave(present);
        // Only now may the late fight open. No boss was beaten in the field, so the rank stays at
        // 40 in the end.
        play.Until(() => World.MapTable!.MapType == late && IsFighting);
        Leave(late);
        AssertHunting(play, LastRank);
    }

    [Fact]
    public void A_story_that_a_fight_has_interrupted_is_told_afterwards()
    {
        using var play = BeginAt(LastRank);
        // Nobody leaves here. The call only serves to bring the climb to the point where the step
        // has been asked for.
        LeaveField(play, Moment.Asked, static () => { });
        play.Until(static () => See<CartoonEventPopup>() is { IsShown: true });
        // Stands for a match that was asked for just before, and whose answer only comes now.
        Client.NetworkDelay = 0f;
        Enter(eDefineMapType.Arena);
        play.Until(static () => World.MapTable!.MapType == eDefineMapType.Arena);
        play.Until(static () => IsFighting);
        Leave(eDefineMapType.Arena);
        // The match has taken the place of the story, which must come up again by itself before
        // the climb is complete.
        play.Until(static () => See<CartoonEventPopup>() is { IsShown: true });
        AssertHunting(play, LastRank + 1);
    }

    [Fact]
    public void The_story_of_a_new_area_outlives_a_lost_connection()
    {
        using var play = BeginAt(LastRank);
        // Without this no boss would be summoned by itself, and the last wait of this test relies
        // on one.
        World.ChangeAutoBossSummon(true, raiseEvent: true);
        LeaveField(play, Moment.Asked, static () => { });
        play.Until(static () => See<CartoonEventPopup>() is { IsShown: true });
        Client.NetworkDelay = 0f;
        Client.DisconnectClient(reconnectEnabled: true);
        // The loss has to be seen first. Otherwise the next wait could be met by the old
        // connection, before anything has happened.
        play.Until(static () => !Client.IsInPlay);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        // Somebody greets the party, and then the next boss comes.
        play.Until(static () => Find<PortraitDialog>() is not null);
        play.Until(static () => UIManager.Instance.DialogEventTID == 0 && World.IsBossPlaying);
    }

    /// <param name="rank">The lord of one area has a word with the party, that of the next one a scene.</param>
    [Theory]
    [InlineData(LastRank)]
    [InlineData(LastRank + 20)]
    public void A_victory_counts_though_its_story_ends_without_a_connection(long rank)
    {
        using var play = BeginAt(rank);
        // At Told no request to clear the map has been made by LeaveField, so the connection is
        // gone while the victory is known only to the client.
        LeaveField(play, Moment.Told, static () => Client.DisconnectClient(reconnectEnabled: true));
        play.Until(static () => Client.IsReconnectFlow);
        // As both do by themselves after the last words.
        Find<PortraitDialog>()?.ClosePopup();
        // Which of the two is open depends on the rank, so either may be missing. The check below
        // makes sure that no story is left running.
        Find<CutscenePopup>()?.ClosePopup();
        Assert.Equal(0, UIManager.Instance.DialogEventTID);
        AssertHunting(play, rank + 1);
    }

    /// <summary>
    /// The cut comes either at the request or at its answer, and the client cannot tell from the
    /// silence whether the victory was counted. Asking again must lead to 41 in both cases, not to
    /// 40 or 42.
    /// </summary>
    [Theory]
    [InlineData(nameof(ReqClearMap))]
    [InlineData(nameof(AnsClearMap))]
    [InlineData(nameof(ReqClearMap), true)]
    [InlineData(nameof(AnsClearMap), true)]
    public void A_victory_counts_once_although_the_connection_was_lost(string cutAt, bool isElsewhere = false)
    {
        using var play = BeginAt(LastRank);
        // Has to be set before LeaveField, which sends the request.
        play.Server.Server.Faults.CutAt(cutAt);
        LeaveField(play, Moment.Fallen, () =>
        {
            if (isElsewhere) Enter(eDefineMapType.Dungeon);
        });
        play.Until(static () => Client.IsReconnectFlow);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        // The dungeon must still open after the reconnection. It has to be left before the check
        // below, which waits for the field.
        if (isElsewhere)
        {
            play.Until(static () => World.MapTable!.MapType == eDefineMapType.Dungeon && IsFighting);
            Leave(eDefineMapType.Dungeon);
        }
        AssertHunting(play, LastRank + 1);
        Assert.Equal(LastRank + 1, Player.MaxMapRank);
    }

    [Fact]
    public void Whoever_travels_while_a_lord_has_his_last_words_has_beaten_him()
    {
        using var play = BeginAt(LastRank);
        // The journey starts while the story is still running, so the victory has to be reported
        // in spite of it. Only the highest rank is checked, not where the party stands.
        LeaveField(play, Moment.Told, static () => EventManager.Instance.DispatchEvent(EventType.MapRankChange, 1L, 5L));
        play.Until(static () => Player.MaxMapRank == LastRank + 1);
    }

    /// <summary>Another player of the same game hunts on the same rank. Only the first has beaten its lord, if the server can hear of it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    [InlineData(true, true)]
    public void Whoever_leaves_the_game_while_a_lord_has_his_last_words_has_beaten_him_and_nobody_else(bool isSignedOut, bool isConnectionLost = false)
    {
        using var play = BeginAt(LastRank);
        // Kept because Client.PID changes when the other player signs in.
        var first = Client.PID;
        // The second player is brought to the same rank over a connection of their own, which is
        // closed again before the game signs in with that name. A victory credited to the wrong
        // account would then show as 41 instead of 40.
        Do(async () =>
        {
            await using var other = await play.Server.Join("Pebbin");
            await other.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = LastRank });
            await other.Ask<AnsEnterMap>(new ReqEnterMap { TID = 2, Rank = LastRank });
        });
        LeaveField(play, Moment.Told, () =>
        {
            Client.NetworkDelay = 0f;
            // A level-up of the first player, raised just before leaving. Its popup must not
            // appear to the second one, which is checked after the sign-in.
            GameEvents.BrevanLevelUp.Raise(7, 8, new RewardResultPacket());
            if (isConnectionLost)
            {
                Client.DisconnectClient(reconnectEnabled: true);
                play.Until(static () => Client.IsReconnectFlow);
                // The story ends while there is no connection, so the victory cannot reach the
                // server at that moment.
                Find<PortraitDialog>()!.ClosePopup();
            }
            if (isSignedOut) ZED5Manager.Instance.SignOut();
            GoToTitle();
        });
        SignIn("Pebbin");
        Assert.Equal((LastRank, LastRank), (Player.MapRank, Player.MaxMapRank));
        Assert.Null(See<AccountLevelUpPopup>());

        // Without a connection the server may never have heard of the victory, so nothing is
        // expected of the first player's rank.
        if (isConnectionLost) return;
        GoToTitle();
        SignIn(first);
        Assert.Equal((LastRank + 1, LastRank + 1), (Player.MapRank, Player.MaxMapRank));

        static void GoToTitle()
        {
            EventManager.Instance.DispatchEvent(EventType.ExitMap);
            GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
        }

        void SignIn(string player)
        {
            // Signing in must wait until the title is there and the former player's connection is
            // out of play.
            play.Until(static () => Title is not null && !Client.IsInPlay);
            Player.InputPID = player;
            LocalSignIn.Begin();
            play.EnterField();
            // Gives anything left over from the former player time to show itself before the
            // caller checks.
            play.Game.Host.RunSeconds(3f);
            play.Settle();
            Assert.Equal(player, Client.PID);
        }
    }

    /// <summary>The server listens to the end, as the one in the program does.</summary>
    [Fact]
    public void Whoever_closes_the_game_keeps_the_victory_and_is_paid_for_the_last_falls()
    {
        const long capling = 1210101;
        var server = Do(static () => TestServer.Create(isDeveloperMode: true, farewell: TimeSpan.FromSeconds(30)));
        // This test sets up its server and account itself instead of using BeginAt, because it
        // needs the farewell time and must keep the server after the game has closed.
        Do(() => PrepareAt(LastRank)(server));
        Do(() => server.Server.FindOrMakeOwnPlayerID("Lumo"));
        using (var play = Visit(server, new Game.Tests.TestGame(), runtime =>
        {
            PlatformService.Begin(runtime, server.Server.Platform, server.Seal, handler: new PlatformHandler(() => server.Server.Platform));
            TitleScene.Begin(runtime);
        }))
        {
            LocalSignIn.Begin();
            play.EnterField();
            BeginRank(play, LastRank);
            LeaveField(play, Moment.Told, static () =>
            {
                // One that is still held back when the others go out.
                Client.ReqDrop([(100_000, capling)]);
                // The drop above was sent under the one-second delay of LeaveField. The hundred
                // that follow are sent without it, just before the game closes at the end of the
                // using block.
                Client.NetworkDelay = 0f;
            });
            // The serials run from 100,001 to 100,100, so the last one paid must be 100,100.
            Client.ReqDrop(Enumerable.Range(100_001, 100).Select(static serial => (serial, capling)));
        }
        // The rank and the drops are read after a restart, so they have to be more than what the
        // running server had in memory.
        Do(() => server.Restart());
        var (rank, lastPaid) = Do(async () =>
        {
            await using var game = await server.Connect();
            await game.LogIn("Lumo");
            var state = await game.Select(isCompact: true);
            return (game.Entity.MapRank, state.OfType<AnsDrop>().Single().Drops[^1].Item1);
        });
        Assert.Equal((LastRank + 1, 100_100), (rank, lastPaid));
        Do(() => server.DisposeAsync().AsTask());
    }

    /// <summary>
    /// Gives null when there is no canvas or no such component, which the property patterns of the
    /// callers take as not fulfilled.
    /// </summary>
    private static T? See<T>() where T : Component => UIManager.Instance.RootCanvas?.GetComponentInChildren<T>();

    /// <summary>
    /// Passes once the party hunts on the given rank and stays there.
    /// </summary>
    private static void AssertHunting(Play play, long rank)
    {
        // The loaded map is compared with the player's own, because the rank can change before the
        // map has followed.
        play.Until(() => Player.MapRank == rank && World.MapTable!.ID == Player.MapID && CharacterManager.Instance.MonsterList.Count > 0);
        // Both animators have to exist and be hidden, so a celebration that is still running keeps
        // this waiting.
        play.Until(static () => Player.RankUpCompleted && See<RankUpAnimator>() is { IsShown: false } && See<RankChangeAnimator>() is { IsShown: false });
        // Looks again after two seconds, so that a second climb, say from 41 to 42, or a late
        // change of map does not go unnoticed.
        play.Game.Host.RunSeconds(2f);
        Assert.Equal((rank, true), (Player.MapRank, CharacterManager.Instance.MyHeroList.Count > 0));
    }

    /// <summary>A player who hunts on their highest rank and may go everywhere.</summary>
    private static Play BeginAt(long rank, bool isRehearsalOpen = false)
    {
        // The rehearsal would be over at once for a stronger one.
        var prepare = PrepareAt(rank, level: isRehearsalOpen ? 1 : 60);
        // The clock is moved before the account is prepared, and both happen before the party
        // enters the field.
        var play = Begin(server =>
        {
            // The rehearsal and the boss rush take turns.
            if (isRehearsalOpen) server.Clock.Advance(TimeSpan.FromDays(5));
            return prepare(server);
        }, isHunting: true);
        play.EnterField();
        foreach (var type in (eDefinePresetType[])[eDefinePresetType.PresetBossRush, eDefinePresetType.PresetRuin, eDefinePresetType.PresetSpecialDungeon, eDefinePresetType.PresetLabyrinth])
            play.FormParty(type);
        BeginRank(play, rank);
        return play;
    }

    /// <param name="level">A weak party falls while the server answers, and falls back.</param>
    private static Func<TestServer, Task<string?>> PrepareAt(long rank, int level = 60) => With(
        [
            new() { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }, new() { Type = eAdminCommandType.AllHeroLevel, Variable1 = level },
            new() { Type = eAdminCommandType.FieldMapRank, Variable1 = rank },
            .. ((eDefineGoods[])[eDefineGoods.LabyrinthTicket, eDefineGoods.BossRushTicket, eDefineGoods.ChaosRuinsTicket])
                .Select(static ticket => new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)ticket, Variable2 = 1 }),
        ]);

    private static void BeginRank(Play play, long rank)
    {
        // The map is looked up from the rank, so callers need not know which map a rank belongs
        // to.
        EventManager.Instance.DispatchEvent(EventType.MapRankChange, TableManager.Instance.Group<MapDataGroup>()!.GetTableByRegionRank(rank)!.ID, rank);
        AssertHunting(play, rank);
    }

    /// <summary>The boss falls, and the party goes on its way at one of the moments that follow.</summary>
    private static void LeaveField(Play play, Moment moment, Action leave)
    {
        // Set before anything is asked for, and not taken back here. Tests that want quick answers
        // afterwards set it to zero themselves.
        Client.NetworkDelay = 1f;
        if (moment == Moment.Early) leave();
        if (moment == Moment.Told)
        {
            // Only the story is started, and no clear request is sent from here. When a test
            // expects the next rank after this, the game itself has to report the victory.
            UIManager.Instance.PlayDialogEvent(eDefineDialogEventType.BossKilled, Player.MapID, Player.MapRank);
            play.Game.Host.RunSeconds(0.5f);
            Assert.NotEqual(0, UIManager.Instance.DialogEventTID);
        }
        else Assert.True(Client.ReqClearMap());
        // Relies on the order of the enum: Celebrated and Asked come after Fallen. RankUpCompleted
        // turns false when the celebration begins, and for Asked the next line waits until it is
        // true again.
        if (moment > Moment.Fallen) play.Until(static () => !Player.RankUpCompleted);
        if (moment == Moment.Asked) play.Until(static () => Player.RankUpCompleted);
        if (moment != Moment.Early) leave();
    }

    /// <summary>As the lobbies do.</summary>
    private static void Enter(eDefineMapType type)
    {
        switch (type)
        {
            case eDefineMapType.Dungeon:
                // The first level will do. Its tables must be in place before the switch, because
                // the map is read from them.
                var level = TableManager.Instance.Rows<TableDungeonLevel>()[0];
                (Player.DungeonData.TableData, Player.DungeonData.LevelTable) = (TableManager.Instance.Get<TableDungeon>(level.DungeonID), level);
                Player.SwitchMap(Player.DungeonData.TableData!.DungeonMap);
                break;
            case eDefineMapType.Tower:
                Player.TowerFloorTable = TableManager.Instance.Rows<TableTowerFloor>()[0];
                Player.EnterTower();
                break;
            default:
                // A request that is refused fails the test here, not in a later wait. Types
                // without an arm of their own end up in the labyrinth.
                Assert.True(type switch
                {
                    eDefineMapType.Arena => Client.ReqArenaEnter(eDefineArenaType.Arena, 0),
                    eDefineMapType.BossRush => Client.ReqBossRushEnter(0),
                    eDefineMapType.RuinsOfChaos => Client.ReqChaosRuinsEnter(0),
                    eDefineMapType.Special => Client.ReqDungeonEnter(4006, 0),
                    _ => Client.ReqEnterMap(5301, 1),
                });
                break;
        }
    }

    private static void Leave(eDefineMapType type)
    {
        // Dungeon and Special end the same way although they are entered differently. A type that
        // is not listed does nothing.
        switch (type)
        {
            case eDefineMapType.Dungeon or eDefineMapType.Special:
                Player.EndDungeon();
                break;
            case eDefineMapType.Tower:
                Player.ExitTower(mapLoadReserved: true);
                break;
            case eDefineMapType.Arena:
                Player.ExitArena(mapLoadReserved: true);
                break;
            case eDefineMapType.BossRush:
                Player.ExitBossRush(mapLoadReserved: true);
                break;
            case eDefineMapType.RuinsOfChaos:
                Player.ExitChaosRuins();
                break;
            case eDefineMapType.Labyrinth:
                EventManager.Instance.DispatchEvent(EventType.Labyrinth_Return);
                break;
        }
    }
}
