/*
 * Plays the field's cycle of ranks with client and server together: the boss is summoned, beaten
 * or lost to, and the party goes on to the next rank or tries again. Most tests raise the player's
 * rank with administrator commands, enter the field, cause one event and then wait until the
 * player's data, the world's timer or a popup shows the outcome. Fights are decided by setting hit
 * points to zero or shortening the timer where the party's own fighting would take too long or end
 * differently. The later tests cover what hangs on a rank: places in the team, news popups, the
 * choice of ranks and the world map.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game;
using Honeymoor.Game.Features.Economy.Unlocks;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Play.Tests;

/// <summary>The loop of the field with both sides: boss, victory, next rank.</summary>
public sealed class RankTests
{
    /// <summary>
    /// Looked up at every use and not kept, so a test that changes the map never works with a
    /// widget from before the change.
    /// </summary>
    private static GameWidget Widget => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    private static WorldManager World => WorldManager.Instance;

    [Fact]
    public void A_fallen_boss_leads_to_the_next_rank_and_the_next_boss()
    {
        // Nothing here harms the boss; the party has to win by its own fighting. The second wait
        // proves that the summoning goes on by itself at rank 2.
        using var play = BeginWithBoss();
        play.Until(static () => Player.MapRank == 2);
        play.Until(static () => World.BossRemainTimerEnabled);
    }

    [Fact]
    public void A_lord_stands_above_his_name_and_speaks_where_it_was()
    {
        // The command only raises the rank that has been reached. The event below, with map 2 and
        // rank 40, is what takes the party there.
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 40 }), isHunting: true);
        play.EnterField();
        EventManager.Instance.DispatchEvent(EventType.MapRankChange, 2L, 40L);
        play.Until(static () => Player.MapRank == 40 && CharacterManager.Instance.MyLeader is not null);
        World.ChangeAutoBossSummon(true, raiseEvent: true);
        GameScene.ProcessAutoBossSummon();
        BossAppearAnimator? banner = null;
        // The banner is caught inside the condition, so the same object can be asked later whether
        // it is still shown. The short run after it lets the banner unfold before the picture is
        // taken.
        play.Until(() => (banner = UIManager.Instance.RootCanvas!.GetComponentInChildren<BossAppearAnimator>()) is { IsShown: true });
        play.Game.Host.RunSeconds(0.3f);
        Picture(play, "lord");
        var boss = CharacterManager.Instance.MonsterList.Find(static monster => monster.IsBossMonster)!;
        // Y grows downwards on the canvas, so a value between 0 and the top of the band means that
        // the boss's position is on the screen and above the band.
        Assert.InRange(CameraManager.Instance.MainCamera!.Project(boss.Position).Y, 0f, FindControl<BannerBand>(banner!.Control)!.CanvasBounds.Top);

        // The fight and his speech may begin before the banner has gone.
        play.Until(() =>
        {
            // A dialog counts as speech only once it holds a label. Speech and banner are compared
            // on every round, so even a brief overlap fails the test.
            var speaks = Find<PortraitDialog>() is { } dialog && FindControl<Label>(dialog.Control) is not null;
            Assert.False(speaks && banner.IsShown);
            return speaks;
        });
    }

    [Theory]
    [InlineData(13)]
    [InlineData(20)]
    public void A_boss_fights_beside_the_buttons_and_not_behind_them(long rank)
    {
        // The two heroes are put into the first and the last column, which spreads the party as
        // widely as this test needs and pulls the camera away from the boss.
        const long wim = 1100101, hattie = 1100501;
        const short middleOfFirstColumn = 1, middleOfLastColumn = 13;
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 },
            new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 40 }), isHunting: true);
        play.EnterField();
        play.GoTo(rank);
        // The camera looks back to her as far as it may.
        play.PutOnField((wim, middleOfFirstColumn), (hattie, middleOfLastColumn));
        // The fight must outlast the whole loop, which takes eight seconds for each camera preset.
        // A fallen hero would end it or move the camera.
        CharacterManager.Instance.EnableInvincibility = true;
        World.ChangeAutoBossSummon(true, raiseEvent: true);
        GameScene.ProcessAutoBossSummon();
        play.Until(static () => World.IsBossPlaying);
        var boss = CharacterManager.Instance.MonsterList.Find(static monster => monster.IsBossMonster)!.Skeleton!;
        var buttons = FindControl<RoundButton>(Widget.Control, static button => button.Icon == "auto-boss")!.CanvasBounds;
        var camera = CameraManager.Instance.MainCamera!;
        for (var view = 0; view < MapCameras.Presets.Count; view++)
        {
            Widget.OnClickCamera(view);
            play.Game.Host.RunSeconds(5f);
            Picture(play, $"boss-{rank}-view-{view + 1}");
            // The right edge of the boss is the projected anchor plus the right bound scaled by
            // the zoom. An anchor at 300, a bound of 40 and a zoom of 2 give 380, which must not
            // pass the left edge of the button.
            Assert.InRange(camera.Project(boss.Anchor).X + boss.Player!.Bounds.Right * Skeleton.ZoomOf(camera), 0f, buttons.Left);
            // However the crowd is pushed about, the picture stands.
            var place = camera.Place;
            // Three more seconds of fighting must leave the camera exactly where it was; the
            // comparison allows no tolerance. The five seconds before it give the change of view
            // time to finish.
            play.Game.Host.RunSeconds(3f);
            Assert.Equal(place, camera.Place);
        }
    }

    [Fact]
    public void After_the_last_boss_of_all_the_next_one_comes_again()
    {
        // There is no rank to go on to from here, so a victory must lead to the same rank again:
        // the timer runs once more and the rank is still 300.
        const long last = 300;
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = last }), isHunting: true);
        play.EnterField();
        CharacterManager.Instance.EnableInvincibility = true;
        GameOverPopup.MoveToField(last);
        play.Until(static () => Player.MapRank == last && CharacterManager.Instance.MonsterList.Count > 0);
        World.ChangeAutoBossSummon(true, raiseEvent: true);
        GameScene.ProcessAutoBossSummon();
        play.Until(static () => World.IsBossPlaying);
        // The bosses are felled directly, since only what follows the victory matters here.
        foreach (var boss in CharacterManager.Instance.MonsterList.Where(static monster => monster.IsBossMonster)) boss.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        play.Until(static () => !Player.RankUpCompleted);
        play.Game.Host.RunSeconds(0.4f);
        Picture(play, "last-rank");
        // Both halves are needed: the timer shows that a boss is there again, and the cleared flag
        // must have been taken back for the new fight.
        play.Until(static () => World is { BossRemainTimerEnabled: true, MapCleared: false });
        Assert.Equal(last, Player.MapRank);
    }

    [Fact]
    public void Another_party_while_the_boss_falls_keeps_the_victory()
    {
        using var play = BeginWithBoss();
        play.Until(static () => World.IsBossPlaying);
        // Goes through the spawn points for bosses and takes the first one that still has a living
        // character; a point without one yields null and is passed over.
        var boss = World.GetSpawnPoint(eDefineUnitType.BossMonster)!.Select(static point => point.GetAnyAliveCharacter()).First(static boss => boss is not null)!;
        boss.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        play.Until(() => !boss.IsAlive());
        // The boss is dead but the map isn't cleared yet. The test depends on this gap, because
        // the event below has to arrive within it.
        Assert.False(World.MapCleared);

        // As the formation's editor does once it has saved.
        World.ChangeAutoBossSummon(false, raiseEvent: false);
        // The rebuilt party must not cost the player the victory, so rank 2 is still expected,
        // although the automatic summoning is now off.
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);
        play.Until(static () => Player.MapRank == 2);
    }

    /// <summary>As with a disk that is full for a moment.</summary>
    [Fact]
    public void A_boss_whose_defeat_was_refused_comes_again()
    {
        // The server refuses the report of the victory, so the client sees the error and stays at
        // rank 1. Rank 2 can then come only from a later report that is accepted, without any help
        // from the test.
        using var play = BeginWithBoss();
        play.Server.Server.Faults.Refuse(nameof(ReqClearMap), eErrorCode.DataBaseError);
        play.Until(static () => Client.ErrorCode == eErrorCode.DataBaseError);
        Assert.Equal(1, Player.MapRank);
        play.Until(static () => Player.MapRank == 2);
    }

    [Fact]
    public void A_lost_fight_lets_the_party_try_again()
    {
        using var play = BeginWithBoss();
        play.Until(static () => World.BossRemainTimerStarted);
        // Lets the fight be lost by time and not by death. The timer has to be running already,
        // which the wait above makes certain.
        World.BossRemainTime = 0.01f;
        play.Until(static () => World.Pause);
        // The popup counts down by itself.
        play.Until(static () => World is { Pause: false, BossRemainTimerEnabled: false } && CharacterManager.Instance.IsMyLeaderAlive());
        Assert.Equal(1, Player.MapRank);
        // BeginWithBoss switched the automatic summoning on, so the defeat itself has switched it
        // off. Otherwise the party would run into the same boss again at once.
        Assert.False(World.IsAutoBossSummon);
    }

    [Fact]
    public void No_boss_comes_until_the_player_asks_for_one()
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        // Puts the guide quest at 10013 with the summoning still off. Twenty seconds of hunting
        // after that must bring neither a boss nor the automatic summoning.
        QuestManager.Instance.QuestDataList.First(static quest => quest.QuestTable is { QuestType: eDefineQuestType.GuideQuest }).SetQuest(10_013, 0, 0);
        play.Game.Host.RunSeconds(20f);
        Assert.False(World.IsAutoBossSummon || World.BossRemainTimerEnabled);

        // The same toggle that the player presses; a single call must be enough to bring the boss.
        Widget.OnToggleBossAutoSummon();
        play.Until(static () => World.BossRemainTimerEnabled);
    }

    [Fact]
    public void The_countdown_of_a_lost_fight_alone_decides()
    {
        using var play = BeginWithBoss();
        play.Until(static () => World.BossRemainTimerStarted);
        // Opens the question whether to wake the party, which is still unanswered when the leader
        // falls. The defeat's own popup must then close it, so that two popups don't decide the
        // same thing.
        Widget.OnClickRevivalParty();
        play.Game.Host.Run(2);
        var question = SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)!;
        Assert.True(question.IsActive);

        CharacterManager.Instance.MyLeader!.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        play.Until(static () => Find<GameOverPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        Assert.False(question.IsActive);
        play.Until(static () => Find<GameOverPopup>() is null && CharacterManager.Instance.IsMyLeaderAlive());
        Assert.Equal(1, Player.MapRank);
    }

    [Fact]
    public void Nobody_is_asked_to_wake_heroes_who_are_up_again()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }, new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 5 }), isHunting: true);
        play.EnterField();
        play.GoTo(5);
        play.PutOnField([.. Player.HeroDataList.Take(2).Select(static hero => hero.TID)]);
        // The leader stays up, so the fight isn't lost and the revive button appears for the other
        // hero alone.
        CharacterManager.Instance.MyHeroList.Find(static hero => hero != CharacterManager.Instance.MyLeader)!.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        play.Until(static () => FindControl<RoundButton>(Widget.Control, static button => button.Icon == "revive") is not null);
        play.Tap(FindControl<RoundButton>(Widget.Control, static button => button.Icon == "revive")!);
        var question = SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)!;
        Assert.True(question.IsActive);
        // The victory gets the heroes up again without the question being answered, so it has lost
        // its object and must be closed.
        play.BeatBoss();
        Assert.False(question.IsActive);
    }

    [Theory]
    [InlineData(HudPopup.HeroListPopup)]
    [InlineData(HudPopup.ProfilePopup)]
    [InlineData(HudPopup.MailPopup)]
    [InlineData(HudPopup.NoticePopup)]
    [InlineData(HudPopup.OptionPopup)]
    [InlineData(HudPopup.HelpPopup)]
    public void A_lost_fight_disturbs_nobody_who_is_busy(HudPopup busyWith)
    {
        using var play = BeginWithBoss();
        play.Until(static () => World.BossRemainTimerStarted);
        // The popup is opened before the leader falls. From then on, each round checks that the
        // defeat's popup doesn't appear, until the party is up again without it.
        Widget.Hub.OpenPopup(busyWith);
        play.Game.Host.Run(2);
        CharacterManager.Instance.MyLeader!.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        play.Until(static () =>
        {
            Assert.Null(Find<GameOverPopup>());
            return !World.BossRemainTimerEnabled && CharacterManager.Instance.IsMyLeaderAlive();
        });
        // The recovery must not have closed what the player was looking at, and the lost fight
        // must not have changed the rank.
        Assert.True(Widget.Hub.IsPopupEnabled(busyWith));
        Assert.Equal(1, Player.MapRank);
    }

    [Fact]
    public void One_more_place_in_the_team_is_announced()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 5 }), isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        // Three places at rank 5 are the starting point. Clearing the map makes the highest rank
        // 6, and with it the fourth place opens.
        Assert.Equal(3, Player.MaxTeamCapacity);
        EventManager.Instance.DispatchEvent(EventType.MapRankChange, 1L, 5L);
        play.Until(static () => Player.MapRank == 5 && CharacterManager.Instance.MyLeader is not null);
        play.Settle();
        // Asks the server for the victory directly and so skips the boss. Settle comes first, so
        // that nothing from the change of rank is still under way.
        Client.ReqClearMap();
        play.Until(static () => Find<AccountSlotOpenPopup>() is not null);

        Assert.Equal((6, 4), (Player.MaxMapRank, Player.MaxTeamCapacity));
        // The popup's button must lead on to the formation, where the new place can be filled.
        play.TapUntil(static () => FindControl<Button>(Find<AccountSlotOpenPopup>()!.Control), static () => Find<FormationPopup>() is not null);
    }

    /// <summary>
    /// Each case holds a name for the failure message, the call that raises the news and a search
    /// for its popup. The search for the level asks for the label 7, so the later news from 8 to 9
    /// isn't mistaken for the first.
    /// </summary>
    public static TheoryData<string, Action, Func<BasePopup?>> News => new()
    {
        { "a content", static () => GameEvents.ContentsOpen.Raise(ContentIDs.Training), static () => Find<ContentsOpenPopup>() },
        {
            "a level", static () => GameEvents.BrevanLevelUp.Raise(7, 8, new RewardResultPacket()),
            static () => Find<AccountLevelUpPopup>() is { } popup && FindControl<Label>(popup.Control, static label => label.Text == "7") is not null ? popup : null
        },
    };

    [Theory]
    [MemberData(nameof(News))]
    public void News_that_a_new_rank_has_closed_waits_for_the_first_speech_of_the_next_region(string what, Action raise, Func<BasePopup?> find)
    {
        // Rank 20 is the last of its map: clearing it leads to map 2 and rank 21, where somebody
        // speaks. The news is open at that moment and gets closed by the change.
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 20 }), isHunting: true);
        play.EnterField();
        play.GoTo(20);
        raise();
        play.Until(() => find() is not null);
        Assert.True(Client.ReqClearMap());
        play.Until(static () => Find<PortraitDialog>() is not null);
        // What comes meanwhile is told afterwards.
        GameEvents.BrevanLevelUp.Raise(8, 9, new RewardResultPacket());
        play.Until(() =>
        {
            // While the dialog is up, every round makes sure that the news hasn't come back. The
            // round without a dialog ends the wait.
            if (Find<PortraitDialog>() is null) return true;
            Assert.True(find() is null, what);
            return false;
        });
        // The news isn't raised again here, so it can only appear if the game has kept it through
        // the change of map.
        play.Until(() => find() is not null);
    }

    [Fact]
    public void News_waits_for_the_words_of_a_lord_who_is_on_his_way()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 20 }), isHunting: true);
        play.EnterField();
        play.GoTo(20);
        World.ChangeAutoBossSummon(true, raiseEvent: true);
        GameScene.ProcessAutoBossSummon();
        play.Until(static () => World.BossRemainTimerEnabled);
        // Raised while the timer already runs and before the boss has spoken. Every round until
        // the dialog appears must find no popup for the level, and when that popup comes at last
        // the dialog must be gone.
        GameEvents.BrevanLevelUp.Raise(7, 8, new RewardResultPacket());
        play.Until(static () =>
        {
            Assert.Null(Find<AccountLevelUpPopup>());
            return Find<PortraitDialog>() is not null;
        });
        play.Until(static () => Find<AccountLevelUpPopup>() is not null);
        Assert.Null(Find<PortraitDialog>());
    }

    [Fact]
    public void The_open_choice_of_ranks_follows_the_party_to_the_next_map()
    {
        // The choice opens at the rank where the party already stands, so there is nothing to
        // confirm. After the move to map 2 and rank 21 the same popup must still be open and its
        // button enabled, because the old selection is now a different place.
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 20 }), isHunting: true);
        play.EnterField();
        play.GoTo(20);
        Widget.CloseAllPopup();
        Widget.OnClickRank();
        play.Game.Host.RunSeconds(0.5f);
        var choice = Find<RankControlPopup>()!;
        Assert.False(choice.CanConfirm);

        Client.ReqClearMap();
        play.Until(static () => (Player.MapID, Player.MapRank) == (2, 21) && CharacterManager.Instance.MyLeader is not null);
        play.Game.Host.RunSeconds(2f);
        Picture(play, "choice-of-ranks-later");
        Assert.True(choice.IsActive);
        Assert.True(FindControl<Button>(choice.Control, static button => button.Name == "Confirm")!.IsEnabled);
    }

    [Fact]
    public void Another_map_is_entered_at_a_chosen_rank()
    {
        // The popup for map 2 first proposes 25, the highest rank reached. The test opens the list
        // and takes 23, so that the proposal can't pass for the player's choice.
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 25 }), isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        Widget.CloseAllPopup();
        Widget.OnClickRank();
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindControl<RoundButton>(Find<RankControlPopup>()!.Control, static button => button.Icon == "contents")!);
        play.Tap(FindControl<WorldMapPoint>(Find<WorldMapPopup>()!.Control, static point => point.MapID == 2)!);
        var popup = Find<IdleFieldPopup>()!;
        Assert.Equal(25, popup.MapRank);
        play.Tap(FindControl<PlateButton>(popup.Control)!);
        play.Tap(FindControl<PlateButton>(popup.Control, static button => button.Text == "23")!);
        play.Tap(FindControl<Button>(popup.Control)!);

        play.Until(static () => (Player.MapID, Player.MapRank) == (2, 23));
        Assert.Null(Find<RankControlPopup>());
    }

    [Fact]
    public void Beaten_lords_meet_at_a_place_without_ranks_and_the_party_may_come()
    {
        // Rank 125 is reached first, and the place itself has no ranks: the player's rank there is
        // 0, six characters stand about and there are no monsters.
        const long table = 16, thistledown = 51302201;
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 125 }), isHunting: true);
        play.EnterField();
        Widget.CloseAllPopup();
        Widget.OnClickRank();
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindControl<RoundButton>(Find<RankControlPopup>()!.Control, static button => button.Icon == "contents")!);
        var map = Find<WorldMapPopup>()!;
        // The player's data is announced as changed while the map is open; the point for the table
        // must still be there to be clicked afterwards.
        EventManager.Instance.DispatchEvent(EventType.BrevansUpdate);
        Picture(play, "world-map");
        // Calls the point's handler directly, so the test doesn't depend on where the point lies
        // on the visible part of the map.
        FindControl<WorldMapPoint>(map.Control, static point => point.MapID == table)!.Clicked!(table);
        play.Game.Host.RunSeconds(0.5f);
        Picture(play, "long-table-popup");
        play.Tap(FindControl<Button>(Find<ScenarioPopup>()!.Control)!);

        play.Until(static () => (Player.MapID, Player.MapRank) == (table, 0) && CharacterManager.Instance.NpcList.Count == 6 && CharacterManager.Instance.MyLeader is not null);
        Assert.Empty(CharacterManager.Instance.MonsterList);
        play.Game.Host.RunSeconds(3f);
        Picture(play, "long-table");
        // Puts the leader right beside one of the lords. Meeting him shows in a cool time that
        // lies ahead of the server's clock.
        CharacterManager.Instance.MyLeader!.WarpNavMesh(CharacterManager.Instance.NpcList.Find(static lord => lord.CharacterTable!.ID == thistledown)!.Position);
        play.Until(static () => Player.GetNpcData(thistledown)!.CoolTime > Player.CurrentServerTime);

        // The connection may be lost there, too, and the way back is that of every other map.
        play.Reconnect();
        Assert.Equal(table, Player.MapID);
        play.Game.Host.RunSeconds(3f);
        Picture(play, "long-table-later");
        // Leaves for map 2 and rank 30 by the usual event. Monsters must appear again, which shows
        // that the field has gone back to ordinary hunting.
        EventManager.Instance.DispatchEvent(EventType.MapRankChange, 2L, 30L);
        play.Until(static () => (Player.MapID, Player.MapRank) == (2, 30) && CharacterManager.Instance.MonsterList.Count > 0);
    }

    /// <summary>
    /// Writes below the folder of the test binaries. A repeated name replaces the picture, so the
    /// boss test puts rank and view into it.
    /// </summary>
    private static void Picture(Play play, string name) => play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", name + ".png"));

    /// <summary>A new player who lets the bosses come by themselves.</summary>
    private static Play BeginWithBoss()
    {
        // The caller owns the returned game and has to dispose of it. The leader must exist before
        // the boss is summoned, and the summoning is both switched on and set going once, as the
        // player's toggle isn't used here.
        var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        play.Game.Host.RunSeconds(1f);
        World.ChangeAutoBossSummon(true, raiseEvent: true);
        GameScene.ProcessAutoBossSummon();
        return play;
    }
}
