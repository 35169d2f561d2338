/*
 * Plays the calling of wanted monsters and the monster lab on the running field, and checks that a
 * victory costs one request and that the party hunts on, whatever gets in the way. The tests
 * follow a call by its state: Client.IsCallingMonster while he is still to come, EventSummonState
 * Playing while he is there and None when he is gone, Player.EventSummonLevel 2 once the first
 * victory is rewarded. Many start from OpenCalm, so that no boss of the rank interferes, and then
 * bring about the awkward moment by setting hp to zero, delaying the network or cutting a message.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game;
using Honeymoor.Game.Boot;
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes.Dungeon.MonsterLab;
using Honeymoor.Game.Modes.Dungeon.Suppression;

namespace Honeymoor.Play.Tests;

/// <summary>Wanted monsters and the lab with both sides, on the running field.</summary>
public sealed class WantedTests
{
    /// <summary>
    /// The first two are guide steps for Open, the others table keys: Capling finds the research
    /// row, CaplingEssence the essence that pays for it, and Wanted the monster to summon.
    /// </summary>
    private const long AfterRequests = 10054, AfterLab = 10043, Capling = 4101, Wanted = 13201, CaplingEssence = 3101;

    /// <summary>
    /// Searched for anew at each use, so it follows a change of scene; it may be used only while a
    /// GameWidget is under the root canvas.
    /// </summary>
    private static GameWidget Hud => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    private static WorldManager World => WorldManager.Instance;

    private static long Requests => Player.BrevansData.GetGoods(eDefineGoods.Request);

    [Fact]
    public void A_wanted_monster_is_called_beaten_and_paid_for_and_the_next_level_opens()
    {
        using var play = Open(AfterRequests, new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 150 });
        // One boss at a time: he of the rank goes first.
        World.ChangeAutoBossSummon(false, raiseEvent: true);
        // Switching the automatic summons off is not enough by itself: the fight below may start
        // only when the boss timer has stopped too.
        play.Until(static () => !World.BossRemainTimerEnabled);
        var (requests, treats) = (Requests, Player.BrevansData.GetGoods(eDefineGoods.PetExp));
        var poster = OpenScreen<SuppressionMissionPopup>(play, HudPopup.SuppressionMissionPopup);
        Picture(play, "wanted-poster");

        // A hasty second tap costs nothing.
        poster.OnClickSummon();
        poster.OnClickSummon();
        // Nor do his details hold the poster open.
        poster.OnClickDetails();
        play.Until(static () => World.EventSummonState == WorldManager.EEventSummonState.Playing);
        // Nobody closed the poster here. It has to give way by itself once the fight begins, even
        // with the details opened on top.
        Assert.False(poster.IsActive);
        play.Game.Host.RunSeconds(1.5f);
        Picture(play, "wanted-fight");
        play.Until(static () => Player.EventSummonLevel == 2);
        // Two taps on summon came before, so a difference of 2 would mean that the second one was
        // charged as well.
        Assert.Equal(requests - 1, Requests);
        Assert.True(Player.BrevansData.GetGoods(eDefineGoods.PetExp) > treats);

        // Whoever was beaten once gives in without a fight.
        play.Until(static () => World.EventSummonState == WorldManager.EEventSummonState.None);
        // Taken after the guest has gone, because the quick match spends whatever is left and the
        // outcome depends on whether that was anything.
        var left = Requests;
        treats = Player.BrevansData.GetGoods(eDefineGoods.PetExp);
        OpenScreen<SuppressionMissionPopup>(play, HudPopup.SuppressionMissionPopup).OnClickQuickMatch();
        play.Until(static () => Find<SuppressionMissionQuickPopup>() is not null);
        Find<SuppressionMissionQuickPopup>()!.OnClickConfirm();
        // With 3 requests left this waits until all 3 are spent; with none left it passes at once,
        // since nothing can be spent.
        play.Until(() => left == 0 || Requests == 0);
        play.Settle();
        // Treats must grow exactly when there was a request to pay with, so an empty purse must
        // bring no reward.
        Assert.Equal(left > 0, Player.BrevansData.GetGoods(eDefineGoods.PetExp) > treats);
    }

    /// <summary>A menu would cover the banner that shows it, and so would other news.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void What_a_wanted_monster_leaves_is_seen(bool isMenuOpen, bool isChatOpen)
    {
        using var play = OpenCalm();
        // The way here was long, and there is much to read.
        for (var calmFrames = 0; calmFrames < 30; calmFrames++)
        {
            // A popup that closes starts the count over, so the loop ends only after a quiet
            // stretch. News that came up later would otherwise spoil the checks on what is shown.
            if (UIManager.Instance.EscapeTarget?.ClosePopup() == true) calmFrames = 0;
            play.Game.Host.Run(1);
        }
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        play.Until(static () => World.EventSummonState == WorldManager.EEventSummonState.Playing);
        if (isMenuOpen) OpenScreen<MonsterLabPopup>(play, HudPopup.MonsterLabPopup);
        if (isChatOpen) UIManager.Instance.RootCanvas!.GetComponentInChildren<ChatPanel>()!.ToggleBy2Step();
        play.Until(static () => World.IsCalledMonsterBeaten);
        // Raised between the fall and the reward, so that the level-up news competes with the
        // banner for the screen.
        GameEvents.BrevanLevelUp.Raise(1, 2, new RewardResultPacket());
        play.Until(static () => Player.EventSummonLevel == 2);
        play.Game.Host.RunSeconds(0.5f);
        var banner = UIManager.Instance.RootCanvas!.GetComponentInChildren<RankChangeAnimator>()!;
        // The banner is shown in all three cases and the level-up popup waits behind it. Only an
        // open menu keeps the reward cell out of the banner.
        Assert.Equal((true, !isMenuOpen, null), (banner.IsShown, FindControl<RewardCell>(banner.Control) is not null, Find<AccountLevelUpPopup>()));
        Picture(play, $"wanted-reward-{isMenuOpen}-{isChatOpen}");
        Hud.CloseAllPopup();
        // The level-up news was put off and not dropped: it has to appear once the screen is free.
        play.Until(static () => Find<AccountLevelUpPopup>() is not null);
        play.PressBack();
        play.Game.Host.RunSeconds(1f);
        Picture(play, $"wanted-reward-later-{isMenuOpen}-{isChatOpen}");
        // A reward that the menu kept out of the banner is shown afterwards in a popup of its own;
        // one already seen in the banner must not come twice.
        Assert.Equal(isMenuOpen, Find<CommonRewardPopup>() is not null);
    }

    [Fact]
    public void A_wanted_monster_who_comes_while_the_boss_falls_waits_for_the_next_rank()
    {
        using var play = OpenCalm();
        var (rank, requests) = (Player.MapRank, Requests);
        // OpenCalm has switched the automatic boss off, so he is sent for by hand.
        EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawn, 0, 0L);
        play.Until(static () => World.IsBossPlaying);
        var boss = CharacterManager.Instance.MonsterList.Find(static monster => monster.IsBossMonster)!;
        // Zero hp makes the boss fall at once, and the call on the next line meets him before the
        // rank has moved on.
        boss.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        // The payment shows that the server has accepted the call, although the guest cannot
        // appear yet.
        play.Until(() => Requests == requests - 1);
        // He is paid for, and comes once.
        Assert.Equal((true, false), (Client.IsCallingMonster, Client.ReqSummonMonster(Wanted, 1)));
        // Both victories must count: the boss raises the rank by one and the guest, who waited,
        // raises the summon level to 2.
        play.Until(() => Player.MapRank == rank + 1 && Player.EventSummonLevel == 2);
        Assert.Equal((requests - 1, false), (Requests, Client.IsCallingMonster));
    }

    /// <summary>The next region begins with a story, and one place belongs to none.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_wanted_monster_goes_after_a_party_that_has_left_his_region(bool isByWayOfTable)
    {
        const long lastRank = 60, table = 16;
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }, new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 250 },
            new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = isByWayOfTable ? 125 : lastRank },
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.Request, Variable2 = 2 }), isHunting: true);
        play.EnterField();
        play.GoTo(lastRank);
        // The delay keeps the call unanswered while the party is already on its way out of the
        // region.
        Client.NetworkDelay = 1f;
        // One case moves the party to the table by event; the other clears the rank, which leads
        // straight into the next region.
        if (isByWayOfTable) EventManager.Instance.DispatchEvent(EventType.MapRankChange, table, 0L);
        else Assert.True(Client.ReqClearMap());
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        if (isByWayOfTable)
        {
            play.Until(static () => Player.MapID == table && CharacterManager.Instance.MyLeader is not null);
            play.Game.Host.RunSeconds(3f);
            // Three seconds at the table must neither bring the guest nor drop the call; he is
            // still owed to the party.
            Assert.True(Client.IsCallingMonster);
            play.GoTo(lastRank + 1);
        }
        play.Until(static () => Player.EventSummonLevel == 2);
        // The party was not taken back to rank 60 for him: he was beaten at 61, in the region
        // after his own.
        Assert.Equal(lastRank + 1, Player.MapRank);
    }

    [Fact]
    public void Another_party_while_the_guest_falls_keeps_the_victory()
    {
        using var play = OpenCalm();
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        BeatCalledMonster(play);
        // BeatCalledMonster returns while he is still falling, so this event lands between the
        // fall and the reward.
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);
        play.Until(static () => Player.EventSummonLevel == 2);
        AssertHunting(play);
    }

    [Fact]
    public void The_late_reward_of_a_quick_clear_sends_no_guest_away()
    {
        using var play = OpenCalm();
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        play.Until(static () => World.EventSummonState == WorldManager.EEventSummonState.Playing);
        // The event names the very monster and level now fighting. A listener that went by those
        // two alone would take him for beaten and clear him away.
        GameEvents.EventMonsterRewarded.Raise(new RewardResultPacket(), Wanted, 1, true);
        play.Until(static () => Player.EventSummonLevel == 2);
    }

    [Fact]
    public void A_wanted_monster_waits_until_a_beaten_party_is_up_again()
    {
        using var play = OpenCalm();
        Client.NetworkDelay = 1f;
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        // ToList walks over a copy, so the loop holds even if a falling hero changes the list.
        foreach (var hero in CharacterManager.Instance.MyHeroList.ToList()) hero.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        play.Until(static () => Find<GameOverPopup>() is not null);
        // The defeat must not use up the call: it stays open until the party stands again and can
        // win.
        Assert.True(Client.IsCallingMonster);
        play.Until(static () => Player.EventSummonLevel == 2);
    }

    /// <summary>A ticket pays for one victory, wherever the connection is lost.</summary>
    [Theory]
    [InlineData(nameof(AnsSummonMonster))]
    [InlineData(nameof(AnsSummonMonster), true)]
    [InlineData("the fight")]
    [InlineData("the fight", true)]
    [InlineData(nameof(ReqSummonMonsterReward))]
    [InlineData(nameof(ReqSummonMonsterReward), true)]
    [InlineData(nameof(AnsSummonMonsterReward))]
    [InlineData(nameof(AnsSummonMonsterReward), true)]
    public void A_wanted_monster_is_paid_for_once_although_the_connection_was_lost(string cutAt, bool isLostTwice = false)
    {
        using var play = OpenCalm();
        var (requests, treats) = (Requests, Player.BrevansData.GetGoods(eDefineGoods.PetExp));
        // The fight is no message that could be cut, so that case breaks the connection itself
        // further down, once the guest is on the field.
        if (cutAt != "the fight") play.Server.Server.Faults.CutAt(cutAt);
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        if (cutAt == "the fight")
        {
            play.Until(static () => World.EventSummonState == WorldManager.EEventSummonState.Playing);
            Client.DisconnectClient(reconnectEnabled: true);
        }
        play.Until(static () => Client.IsReconnectFlow);
        if (isLostTwice)
        {
            // Set while the first reconnection is under way, so that the second loss strikes in
            // the middle of signing in again.
            play.Server.Server.Faults.CutAt(nameof(AnsSelectBrevans));
            play.Until(static () => Client.IsConnect);
            // Waiting for the connection to come up first tells this loss from the first one,
            // which might still be showing.
            play.Until(static () => !Client.IsConnect);
        }
        var toast = GlobalManager.Instance.GetLastScene()!.Roots.Select(static root => root.GetComponentInChildren<ToastMessage>()).First(static found => found is not null)!;
        // The toast is checked at every poll and not only at the end, so one that appeared and
        // vanished on the way fails the test too.
        play.Until(() =>
        {
            // That something had been heard is no news for the player.
            Assert.False(toast.Object.ActiveSelf);
            return Player.EventSummonLevel == 2 && Client is { IsReconnectFlow: false, IsInPlay: true };
        });
        play.Settle();
        AssertHunting(play);
        Assert.False(toast.Object.ActiveSelf);
        // One request is gone whether the call, the fight or the reward was interrupted, once or
        // twice, and the treats have arrived.
        Assert.Equal((requests - 1, true), (Requests, Player.BrevansData.GetGoods(eDefineGoods.PetExp) > treats));
    }

    [Fact]
    public void A_guest_who_was_falling_as_the_connection_was_lost_stays_away()
    {
        using var play = OpenCalm();
        var visits = 0;
        // Counts arrivals and not victories, and has to listen before the call so that the first
        // visit is included.
        EventManager.Instance.AddListener(new Counter(EventType.EventMonsterSpawn, () => visits++));
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        BeatCalledMonster(play);
        play.Reconnect();
        play.Until(static () => Player.EventSummonLevel == 2);
        // A second visit would come only after the reconnection, so it gets some seconds to happen
        // before the count is read.
        play.Game.Host.RunSeconds(5f);
        Assert.Equal(1, visits);
    }

    /// <summary>He was fighting as the connection was lost.</summary>
    [Fact]
    public void A_guest_doesnt_come_to_whoever_signs_in_next()
    {
        using var play = OpenCalm();
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        play.Until(static () => World.EventSummonState == WorldManager.EEventSummonState.Playing);
        // A quick server would have the first player back in play before the title is there.
        play.Server.Server.Faults.RefuseConnects = true;
        Client.DisconnectClient(reconnectEnabled: true);
        play.Until(static () => Client.IsReconnectFlow);
        // The map is left before the title loads, while the call of the first player is still open
        // in the client.
        EventManager.Instance.DispatchEvent(EventType.ExitMap);
        GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
        play.Until(static () => Title is not null);
        play.Server.Server.Faults.RefuseConnects = false;
        // Another PID makes this a different player, while the static client and managers live on
        // with what they remember.
        Player.InputPID = "Pebbin";
        LocalSignIn.Begin();
        play.EnterField();
        play.Game.Host.RunSeconds(3f);
        // Neither the monster on the field nor the pending call may pass from one player to the
        // next.
        Assert.Equal((0L, false), (World.EventMonsterSummonTID, Client.IsCallingMonster));
    }

    [Fact]
    public void Whoever_was_never_called_costs_nothing()
    {
        using var play = OpenCalm();
        var requests = Requests;
        // The request itself is lost, so the server never hears of the call and has nothing to
        // charge for.
        play.Server.Server.Faults.CutAt(nameof(ReqSummonMonster));
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        play.Until(static () => Client.IsReconnectFlow);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Settle();
        // The client has to give the call up as well; if it stayed pending, the next request would
        // be turned down.
        Assert.Equal((requests, WorldManager.EEventSummonState.None, false), (Requests, World.EventSummonState, Client.IsCallingMonster));
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        play.Until(static () => Player.EventSummonLevel == 2);
        // Only the second call reached the server, so the two attempts together cost one request.
        Assert.Equal(requests - 1, Requests);
    }

    [Fact]
    public void A_wanted_monster_waits_for_a_party_that_is_elsewhere()
    {
        using var play = OpenCalm();
        // The server has taken the call and the client doesn't know it yet, so the guest becomes
        // known only after the reconnection, with the party in a dungeon by then.
        play.Server.Server.Faults.CutAt(nameof(AnsSummonMonster));
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        var level = TableManager.Instance.Rows<TableDungeonLevel>()[0];
        (Player.DungeonData.TableData, Player.DungeonData.LevelTable) = (TableManager.Instance.Get<TableDungeon>(level.DungeonID), level);
        // The dungeon and its level must be in DungeonData before the switch, as the call itself
        // passes only the map.
        Player.SwitchMap(Player.DungeonData.TableData!.DungeonMap);
        play.Until(static () => World.MapTable!.MapType == eDefineMapType.Dungeon && World.IsBossPlaying);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Game.Host.RunSeconds(0.5f);
        // The dungeon's own boss must still be playing after the reconnection: the guest may not
        // push him aside.
        Assert.True(World.IsBossPlaying);
        Player.EndDungeon();
        // Back on the field the waiting guest comes without a new call.
        play.Until(static () => World.MapTable!.MapType == eDefineMapType.Field && World.EventSummonState == WorldManager.EEventSummonState.Playing);
        play.Until(static () => Player.EventSummonLevel == 2);
    }

    /// <summary>A full disk only puts it off: the same monster is beaten once more.</summary>
    [Theory]
    [InlineData(eErrorCode.DataBaseError, 2)]
    [InlineData(eErrorCode.Failed, 1)]
    public void A_refused_reward_leaves_nobody_on_an_empty_field(eErrorCode error, int level)
    {
        using var play = OpenCalm();
        var requests = Requests;
        play.Server.Server.Faults.Refuse(nameof(ReqSummonMonsterReward), error);
        Assert.True(Client.ReqSummonMonster(Wanted, 1));
        play.Until(() => Client.ErrorCode == error);
        // After a DataBaseError the reward must still come, so this waits for level 2. After
        // Failed no level is due and the wait passes at once, which leaves the proof to
        // AssertHunting.
        play.Until(() => Player.EventSummonLevel == level || level == 1);
        AssertHunting(play);
        // The level may read 0 before a first victory, and Math.Max counts that as 1. In both
        // cases one request is gone, so the repeated fight is free.
        Assert.Equal((level, requests - 1), (Math.Max(1, (int)Player.EventSummonLevel), Requests));
    }

    [Fact]
    public void What_is_learnt_strengthens_the_party_on_the_field_at_once()
    {
        using var play = Open(AfterLab, new ReqAdminCommand { Type = eAdminCommandType.AddMonsterEssence, Variable1 = CaplingEssence, Variable2 = 500 });
        // The same character is measured before and after, so the gain has to reach a hero who
        // already stands on the field.
        var hero = CharacterManager.Instance.MyLeader!;
        var (attack, power) = (Attack(hero), Power());
        var lab = OpenScreen<MonsterLabPopup>(play, HudPopup.MonsterLabPopup);
        lab.OnClickSubmitResearch();
        play.Until(static () => Player.GetMonsterResearchData(Capling) is { Level: > 0 });
        play.Until(static () => Find<MonsterLabSubmitResultPopup>() is not null);
        Picture(play, "lab-result");

        var gain = 1f + Player.GetMonsterResearchData(Capling)!.Level * TableManager.Instance.Get<TableMonsterResearch>(Capling)!.PerLevelValue;
        // With level 2 and 0.05 per level the gain is 1.1, and the attack must have grown by a
        // factor from 1.09 to 1.15.
        Assert.InRange(Attack(hero) / attack, gain - 0.01f, gain + 0.05f);
        Assert.True(Power() > power);

        static float Attack(Orv.Character hero) => hero.SimulationCharacter!.Stat.GetStat(eDefineStatType.Attack);
        // Power is worked out from the hero's data, attack is read from the character on the
        // field; the two must rise together.
        static long Power() => CharacterStatTypeHelper.GetPower(Player.HeroDataList[0], eDefinePresetType.PresetField);
    }

    [Fact]
    public void What_the_party_hunts_meanwhile_can_be_studied_in_the_open_lab()
    {
        using var play = Open(AfterLab, new ReqAdminCommand { Type = eAdminCommandType.AllMonsterEssence, Variable1 = 15 });
        var lab = OpenScreen<MonsterLabPopup>(play, HudPopup.MonsterLabPopup);
        var all = FindControl<Button>(lab.Control, static button => button.Name == "Study all")!;
        play.Tap(all);
        play.Until(static () => Find<MonsterLabSubmitResultPopup>() is not null);
        Find<MonsterLabSubmitResultPopup>()!.OnClickClose();
        play.Settle();

        var studied = Levels();
        // Who found many on the way here needs many more for the next level. One is left to the party.
        var row = TableManager.Instance.Get<TableMonsterResearch>(Capling)!;
        // If the next level needs 40 and 15 are there, 25 are missing and 24 are granted, so the
        // last one has to come from the hunt.
        var missing = row.GetRequireCost(Research.LevelOf(row)) - Player.MonsterEssences.GetEssence(CaplingEssence);
        Assert.True(Client.Send(new ReqAdminCommand { Type = eAdminCommandType.AddMonsterEssence, Variable1 = CaplingEssence, Variable2 = missing - 1 }));
        play.Until(static () => Research.Of(1).Any(Research.IsAffordable));
        // The essence is counted before the lab has drawn it, so the open popup gets one frame to
        // enable its buttons.
        play.Game.Host.Run(1);
        Assert.True(all.IsEnabled);
        play.Tap(FindControl<Button>(lab.Control, static button => button is { Name: "Study", IsEnabled: true })!);
        // Exactly one level more: the essence was enough for a single step of one monster.
        play.Until(() => Levels() == studied + 1);

        static int Levels() => Research.Of(1).Sum(Research.LevelOf);
    }

    [Fact]
    public void Each_reward_of_the_lab_is_asked_for_once_however_fast_somebody_taps()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AddMonsterEssence, Variable1 = CaplingEssence, Variable2 = 100_000 }), isHunting: true);
        play.EnterField();
        var row = TableManager.Instance.Get<TableMonsterResearch>(Capling)!;
        // Raised to the top level in one request, so that both the monster's own reward and that
        // of the region are due.
        Assert.True(Client.ReqMonsterResearchLevelUp([(Capling, row.MaxLevel)]));
        play.Settle();
        // Cell and reward item are built without the popup, so only their own guard against a
        // second tap is tested.
        var (study, region) = (new MonsterLabCell(static _ => { }), new MonsterLabRewardItem());
        study.SetData(row);
        region.SetData(TableManager.Instance.Get<TableMonsterResearchReward>(1)!, 0, row.MaxLevel);
        UIManager.Instance.RootCanvas!.Add(study.Control);
        foreach (var tap in (Action[])[FindControl<Button>(study.Control, static button => button.Name == "Study")!.Click, region.OnClickReward])
        {
            // The second one comes before the first one is answered.
            tap();
            tap();
            play.Settle();
            // A second request for a reward already taken would show here as an error.
            Assert.Equal(eErrorCode.Succeed, Client.ErrorCode);
        }
        Assert.Equal((true, true), (Research.IsRewarded(row), Player.IsMonsterResearchCompleteRewarded(1, row.MaxLevel)));
    }

    [Fact]
    public void Where_nobody_hunts_lab_and_poster_show_the_farthest_region_and_a_call_costs_nothing()
    {
        const long table = 16;
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 125 }), isHunting: true);
        play.EnterField();
        EventManager.Instance.DispatchEvent(EventType.MapRankChange, table, 0L);
        play.Until(static () => Player.MapID == table && CharacterManager.Instance.MyLeader is not null);
        play.Game.Host.RunSeconds(1f);

        var lab = OpenScreen<MonsterLabPopup>(play, HudPopup.MonsterLabPopup);
        Assert.NotNull(FindControl<Button>(lab.Control, static button => button.Name == "Study"));
        Picture(play, "lab-at-table");
        var poster = OpenScreen<SuppressionMissionPopup>(play, HudPopup.SuppressionMissionPopup);
        // The poster shows the monster under 13203 and not the 13201 that other tests call,
        // because it goes by the farthest region and not by the map.
        Assert.NotNull(FindControl<Label>(poster.Control, static label => label.Text == Texts.Find("Wanted_Name_13203")));
        var requests = Requests;
        play.Tap(FindControl<Button>(poster.Control, static button => button.Name == "Call")!);
        Picture(play, "wanted-at-table");
        play.Settle();
        // Checked after Settle, when a charge would have arrived. The poster stays open because no
        // fight has begun.
        Assert.Equal((requests, true), (Requests, poster.IsActive));
    }

    [Fact]
    public void The_open_poster_follows_the_party_into_the_next_region()
    {
        // A weak party would fall while the server answers, and fall back.
        using var play = Begin(With(
            new() { Type = eAdminCommandType.FieldMapRank, Variable1 = 60 }, new() { Type = eAdminCommandType.AllHeroLevel, Variable1 = 150 }), isHunting: true);
        play.EnterField();
        play.GoTo(60);
        var poster = OpenScreen<SuppressionMissionPopup>(play, HudPopup.SuppressionMissionPopup);
        Assert.True(Client.ReqClearMap());
        play.Until(static () => Player.MapRank == 61 && CharacterManager.Instance.MyLeader is not null);
        // The label is sought in the poster opened at rank 60, so the popup must change its
        // content itself; reopening it would prove nothing.
        play.Until(() => Find<SuppressionMissionPopup>() is not null
            && FindControl<Label>(poster.Control, static label => label.Text == Texts.Find("Wanted_Name_13202")) is not null);
    }

    /// <summary>A strong party on a field without a boss.</summary>
    private static Play OpenCalm()
    {
        var play = Open(AfterRequests, new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 150 });
        World.ChangeAutoBossSummon(false, raiseEvent: true);
        // Callers may summon at once when this returns, because no boss is due any more.
        play.Until(static () => !World.BossRemainTimerEnabled);
        return play;
    }

    /// <summary>He is still falling.</summary>
    private static void BeatCalledMonster(Play play)
    {
        // A count of 1 makes sure that index 0 is the guest and not a monster left over from the
        // hunt.
        play.Until(static () => World.EventSummonState == WorldManager.EEventSummonState.Playing && CharacterManager.Instance.MonsterList.Count == 1);
        CharacterManager.Instance.MonsterList[0].SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        play.Until(static () => !CharacterManager.Instance.MonsterList[0].IsAlive());
        // He has fallen but his visit isn't over. Callers depend on this gap to slip an event or a
        // lost connection in before the reward.
        Assert.Equal(WorldManager.EEventSummonState.Playing, World.EventSummonState);
    }

    /// <summary>
    /// Waits instead of checking once, since the hunt resumes some time after a guest. A living
    /// monster that is no guest is required, so an empty or paused field does not pass.
    /// </summary>
    private static void AssertHunting(Play play) => play.Until(static () => World is { EventSummonState: WorldManager.EEventSummonState.None, Pause: false }
        && CharacterManager.Instance.MonsterList.Exists(static monster => monster.IsAlive() && !monster.IsEventMonster));

    private static Play Open(long step, params ReqAdminCommand[] commands)
    {
        var play = Begin(With(commands), isHunting: true);
        // The guide is followed only when a leader stands on the field.
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        play.FollowGuide(step);
        play.Settle();
        return play;
    }

    /// <summary>Opens a screen when the news of the way here were read.</summary>
    private static T OpenScreen<T>(Play play, HudPopup popup) where T : BasePopup
    {
        // News may cover or close the screen just opened, so each round clears all popups and
        // tries again. A screen that is already open is returned as it is.
        play.Until(() =>
        {
            if (Find<T>() is not null) return true;
            Hud.CloseAllPopup();
            Hud.Hub.OpenPopup(popup);
            play.Game.Host.RunSeconds(0.5f);
            return false;
        });
        return Find<T>()!;
    }

    /// <summary>
    /// The name becomes the file name, so tests with several cases put their arguments into it to
    /// keep one picture from replacing another.
    /// </summary>
    private static void Picture(Play play, string name) => play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", name + ".png"));
}
