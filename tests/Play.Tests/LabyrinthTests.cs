/*
 * Runs through the maze floor by floor and checks that each way out brings the party back to the
 * field with the right pay, told once. Enter prepares the player and goes in by the entrance;
 * Clear waits for a floor to be won, Walk steers to somebody, and GoOn and Hire use the buttons
 * that appear there. AssertHome closes most runs by comparing coins and reward popup. In between,
 * the tests cut connections, refuse requests, delay answers or end a run twice. The last two deal
 * with news of a new level that must wait for its moment.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes.Dungeon.Labyrinth;

namespace Honeymoor.Play.Tests;

/// <summary>Through the hedges with both sides, and home again in every way there is.</summary>
public sealed class LabyrinthTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "maze");

    /// <summary>
    /// Null outside the maze, so waits may ask for it at a time when another screen is up. Hud, in
    /// contrast, may be used just while the maze is shown.
    /// </summary>
    private static LabyrinthScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<LabyrinthScene>();

    private static LabyrinthWidget Hud => UIManager.Instance.RootCanvas!.GetComponentInChildren<LabyrinthWidget>()!;

    private static WorldManager World => WorldManager.Instance;

    private static CharacterManager Characters => CharacterManager.Instance;

    private static long Coins => Player.BrevansData.GetGoods(eDefineGoods.LabyrinthCoin);

    [Fact]
    public void Twelve_floors_lead_past_a_guard_and_a_hired_hero_to_the_field()
    {
        using var play = Enter(level: 250);
        for (var floor = 1; floor <= 12; floor++)
        {
            // Phase and floor are awaited together, as the number of the floor alone does not tell
            // that its fight has begun.
            play.Until(() => Scene is { CurrentPhase: LabyrinthScene.EPhase.Battle } && Player.LabyrinthFloor == floor);
            if (floor == 10) Assert.All(Characters.MonsterList, static monster => Assert.Equal(eDefineUnitType.BossMonster, monster.UnitType));
            if (floor is 1 or 10) Show(play, $"floor-{floor}");
            // Whoever falls is back on the next floor.
            Assert.Equal(floor > 5 ? 7 : 6, Characters.MyHeroList.Count(static hero => hero.IsAlive()));
            // The last of the party falls on floor 3, so the six who are counted alive on floor 4
            // include one who has come back.
            if (floor == 3) LetFall(Characters.MyHeroList[^1]);
            Clear(play);
            // The hero is hired when floor 5 is cleared, which is why seven are expected from
            // floor 6 on.
            if (floor == 5) Hire(play);
            if (floor < 12) GoOn(play);
        }
        Hud.OnClickGiveUp();
        play.Until(static () => Find<LabyrinthReturnPopup>() is not null);
        Find<LabyrinthReturnPopup>()!.OnClickConfirm();
        // A run pays 10 coins and 2 more for each floor that was cleared, here 10 + 24 = 34.
        AssertHome(play, 10 + 2 * 12);
    }

    [Theory]
    [InlineData("defeat")]
    [InlineData("time")]
    public void Whoever_loses_is_paid_and_comes_home(string end)
    {
        using var play = Enter(level: 30);
        play.Until(static () => Scene is { CurrentPhase: LabyrinthScene.EPhase.Battle });
        // Leaves a hundredth of a second on the clock, so the run is lost by time while the heroes
        // still stand.
        if (end == "time") World.LabyrinthRemainTime = 0.01f;
        else
        {
            // Goes over a copy, because the list may change while its heroes fall.
            foreach (var hero in Characters.MyHeroList.ToArray()) LetFall(hero);
        }
        play.Until(static () => Find<GameOverPopup>() is not null);
        // No floor was cleared, so just the 10 coins of the run itself are due.
        AssertHome(play, 10);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(nameof(ReqLabyrinthClear))]
    [InlineData(nameof(AnsLabyrinthClear))]
    [InlineData(nameof(ReqLabyrinthNextFloor))]
    [InlineData(nameof(AnsLabyrinthNextFloor))]
    [InlineData(nameof(ReqLabyrinthReturn))]
    [InlineData(nameof(AnsLabyrinthReturn))]
    public void A_lost_connection_ends_no_run(string? cutAt)
    {
        using var play = Enter(level: 250);
        // Null stands for a plain reconnection during the first fight. The names pair three
        // requests with their answers, so the cut comes on either side of clearing, going on and
        // going home.
        if (cutAt is null) play.Reconnect();
        else play.Server.Server.Faults.CutAt(cutAt);
        Clear(play);
        Walk(play, eDefineNPCType.LabyrinthPortal);
        play.Tap(FindControl<Button>(Hud.Control, static button => button.Name == "Next")!);
        play.Until(static () => Player.LabyrinthFloor == 2 && Scene is { CurrentPhase: LabyrinthScene.EPhase.Battle });
        Assert.Equal((2, 6), (Player.LabyrinthFloor, Characters.MyHeroList.Count));
        Clear(play);
        Hud.OnClickGiveUp();
        play.Until(static () => Find<LabyrinthReturnPopup>() is not null);
        Find<LabyrinthReturnPopup>()!.OnClickConfirm();
        // Two floors were cleared, one before and one after the step through the portal: 10 + 4 =
        // 14.
        AssertHome(play, 10 + 2 * 2);
    }

    /// <summary>As with a disk that is full for a moment.</summary>
    [Theory]
    [InlineData(nameof(ReqLabyrinthClear))]
    [InlineData(nameof(ReqLabyrinthNextFloor))]
    [InlineData(nameof(ReqLabyrinthReturn))]
    [InlineData(nameof(ReqEnterMap))]
    public void A_refusal_keeps_nobody_in_the_maze(string request)
    {
        using var play = Enter(level: 250);
        // Set before the first floor is cleared, so it meets whichever step sends this request
        // first. The steps below are the same for all four, and none may get stuck.
        play.Server.Server.Faults.Refuse(request, eErrorCode.DataBaseError);
        Clear(play);
        GoOn(play);
        Hud.OnClickGiveUp();
        play.Until(static () => Find<LabyrinthReturnPopup>() is not null);
        Find<LabyrinthReturnPopup>()!.OnClickConfirm();
        // Game time, not real time. The 60 seconds also hold the four or more that AssertHome
        // spends on its picture and its last wait.
        var start = play.Game.Runtime.Clock.Time;
        // The run is given up on floor 2, so one cleared floor is paid: 10 + 2 = 12.
        AssertHome(play, 10 + 2);
        Assert.InRange(play.Game.Runtime.Clock.Time - start, 0, 60);
    }

    /// <summary>The answer takes a second, in which the party may also fall.</summary>
    [Theory]
    [InlineData("home")]
    [InlineData("defeat")]
    [InlineData("next floor")]
    public void Whoever_ends_a_run_twice_is_told_once_what_it_has_brought(string second)
    {
        using var play = Enter(level: 250);
        // The first GiveUp lets 0.3 seconds pass, so the second ending is asked for while the
        // first still has no answer.
        Client.NetworkDelay = 1f;
        GiveUp();
        if (second == "defeat") World.LabyrinthRemainTime = 0.01f;
        else if (second == "next floor") Hud.EnterNextFloor();
        else GiveUp();
        AssertHome(play, 10);
        // The second ending must leave no error behind either.
        Assert.Equal(eErrorCode.Succeed, Client.ErrorCode);

        void GiveUp()
        {
            Hud.OnClickGiveUp();
            // Two frames let the question open before it is confirmed.
            play.Game.Host.Run(2);
            Find<LabyrinthReturnPopup>()!.OnClickConfirm();
            play.Game.Host.RunSeconds(0.3f);
        }
    }

    /// <summary>Both taps of a hasty customer are one purchase.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(nameof(ReqLabyrinthBuy))]
    [InlineData(nameof(AnsLabyrinthBuy))]
    public void A_hired_hero_joins_and_is_paid_once(string? cutAt)
    {
        using var play = Enter(level: 250);
        // Clears five floors but goes on after just four of them, so the run stands on floor 5
        // with its trader's offers at hand.
        for (var floor = 1; floor <= 5; floor++)
        {
            play.Until(() => Scene is { CurrentPhase: LabyrinthScene.EPhase.Battle } && Player.LabyrinthFloor == floor);
            Clear(play);
            if (floor < 5) GoOn(play);
        }
        // An offer pairs a ware with a hero; a zero in second place means that no hero comes with
        // it, so such offers are passed over.
        var (ware, hero) = Player.LabyrinthTradeItems.Find(static offer => offer.Item2 != 0);
        var row = TableManager.Instance.Get<TableLabyrinthTraderItem>(ware)!;
        var cell = new LabyrinthTradeCell();
        cell.SetData(row, hero);
        var coins = Coins;
        if (cutAt is not null) play.Server.Server.Faults.CutAt(cutAt);
        // Both clicks come without a frame between them, so the second cannot see an answer to the
        // first.
        cell.OnClickBuy();
        cell.OnClickBuy();
        play.Until(() => Characters.FindMyHero(hero) is not null);
        play.Settle();
        // The price is taken off once: at 40 coins, 100 must become 60 and not 20. The error code
        // shows that the second click was not turned down by the server either.
        Assert.Equal((coins - row.PriceValue, eErrorCode.Succeed, true), (Coins, Client.ErrorCode, Player.LabyrinthTradePurchaseList.Contains(ware)));
    }

    /// <summary>The maze asks at its entrance, and the back key asks whether to leave the game.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_level_waits_until_an_open_question_is_answered(bool isLeaving)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        // Back is given as a release without a press, and the test relies on this to bring up the
        // question.
        if (isLeaving) play.Game.Runtime.Input.Release(Key.Back);
        else GameWidget.OnClickLabyrinth();
        play.Game.Host.RunSeconds(0.5f);
        GameEvents.BrevanLevelUp.Raise(1, 2, new RewardResultPacket());
        play.Game.Host.RunSeconds(0.5f);
        Assert.Null(Find<AccountLevelUpPopup>());

        // The question is answered by closing it, so the player stays where they are and the news
        // can follow.
        UIManager.Instance.LatestPopup!.OnClickClose();
        play.Until(static () => Find<AccountLevelUpPopup>() is not null);
    }

    /// <summary>Wherever the player was meanwhile, and as one piece of news for all levels.</summary>
    [Theory]
    [InlineData("maze")]
    [InlineData("story")]
    [InlineData("sleep")]
    public void What_waits_behind_a_menu_is_told_when_the_player_is_back(string place)
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.LabyrinthTicket, Variable2 = 1 }), isHunting: true);
        play.EnterField();
        play.FormParty(eDefinePresetType.PresetLabyrinth, size: 1);
        var hub = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub;
        // The menu is opened before the first news arrives, so there is something for it to wait
        // behind in all three cases.
        hub.OpenPopup(HudPopup.HeroListPopup);
        Reach(7, 8);
        switch (place)
        {
            case "maze":
                // Goes in by a direct request, so no question at the entrance gets in the way of
                // the open menu.
                Assert.True(Client.ReqEnterMap(5301, 1));
                play.Until(static () => Scene is { CurrentPhase: LabyrinthScene.EPhase.Battle });
                Reach(8, 10);
                Hud.GoHome();
                break;
            case "story":
                play.TellStory(static () => Reach(8, 10));
                hub.ClosePopup(HudPopup.HeroListPopup);
                break;
            default:
                // Sleep begins before the menu closes, so there is no moment between the two in
                // which the news could slip out. Three seconds of silence are checked before the
                // player wakes.
                EventManager.Instance.DispatchEvent(EventType.SleepModePopup);
                hub.ClosePopup(HudPopup.HeroListPopup);
                Reach(8, 10);
                play.Game.Host.RunSeconds(3f);
                Assert.Null(Find<AccountLevelUpPopup>());
                Find<SleepModePopup>()!.ClosePopup();
                break;
        }
        play.Until(static () => Find<AccountLevelUpPopup>() is not null);
        Show(play, $"levels-{place}");
        // The steps from 7 to 8 and from 8 to 10 are told as one, from 7 to 10.
        Assert.All((string[])["7", "10"], static text => Assert.NotNull(FindControl<Label>(Find<AccountLevelUpPopup>()!.Control, label => label.Text == text)));
        // The two rewards of 15 rubies are added up in one slot.
        Assert.Equal("30", FindControl<Slot>(Find<AccountLevelUpPopup>()!.Control)!.Count);
        play.PressBack();
        play.Until(static () => Find<AccountSlotOpenPopup>() is not null);
        // The news of the slots was sent twice as well. After this press neither popup may come
        // back within two seconds.
        play.PressBack();
        play.Game.Host.RunSeconds(2f);
        Assert.Equal((null, null), (Find<AccountLevelUpPopup>(), Find<AccountSlotOpenPopup>()));

        // Sends both kinds of news together: the level with its 15 rubies, and the call to open
        // the popup for new slots.
        static void Reach(long before, long after)
        {
            GameEvents.BrevanLevelUp.Raise(before, after, new() { Rewards = [new() { Type = eDefineMetaType.Goods, TID = (long)eDefineGoods.Ruby, Amount = 15 }] });
            EventManager.Instance.DispatchEvent(EventType.OpenAccountSlotOpenPopup);
        }
    }

    /// <summary>The party of the field goes in by way of the menu's question.</summary>
    private static Play Enter(int level)
    {
        var play = Begin(
            With(
                new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }, new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = level },
                new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 60 },
                new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.LabyrinthTicket, Variable2 = 2 },
                new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.LabyrinthCoin, Variable2 = 100 }),
            isHunting: true);
        play.EnterField();
        // The six heroes of the highest tier, with their place in that order, 0 to 5, as their
        // slot.
        var party = Player.HeroDataList.OrderByDescending(static hero => hero.CharacterTable!.Tier).Take(6).Select(static (hero, slot) => (hero.TID, (short)slot)).ToArray();
        Player.SetFormationData(eDefinePresetType.PresetField, Player.FormationNum, "Hedge team", party);
        GameWidget.OnClickLabyrinth();
        Show(play, "question");
        var question = SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)!;
        Assert.True(question.IsActive);
        question.OnClickConfirm();
        play.Until(static () => Scene is { CurrentPhase: LabyrinthScene.EPhase.Battle });
        Assert.Equal(6, Characters.MyHeroList.Count);
        return play;
    }

    /// <summary>
    /// Takes the life from the simulated character first and then lets the hero on the field die,
    /// so that both agree.
    /// </summary>
    private static void LetFall(Orv.Character hero)
    {
        hero.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        hero.DieCharacter();
    }

    /// <summary>
    /// Does nothing to win the fight; it waits until the party has done so. The second wait is
    /// needed because Walk looks up its target once and must find it there.
    /// </summary>
    private static void Clear(Play play)
    {
        play.Until(static () => Scene is { CurrentPhase: LabyrinthScene.EPhase.WaitSpawnBox });
        play.Until(static () => Characters.NpcList.Count > 0);
        if (Player.LabyrinthFloor == 1) Show(play, "cleared");
    }

    private static void GoOn(Play play)
    {
        // Noted before the button is touched, as the player's floor changes with the answer.
        var floor = Player.LabyrinthFloor;
        Walk(play, eDefineNPCType.LabyrinthPortal);
        if (floor == 1) Show(play, "way-on");
        // The party is quick: while others would settle, the next fight might be over.
        play.Touch(FindControl<Button>(Hud.Control, static button => button.Name == "Next")!);
        play.Until(() => Player.LabyrinthFloor == floor + 1);
    }

    private static void Hire(Play play)
    {
        Walk(play, eDefineNPCType.LabyrinthShop);
        play.TapUntil(static () => FindControl<Button>(Hud.Control, static button => button.Name == "Trade"), static () => Find<LabyrinthTradePopup>() is not null);
        Show(play, "trader");
        var trader = Characters.NpcList.Find(static npc => npc.CharacterTable is { NPCType: eDefineNPCType.LabyrinthShop })!;
        // The figure in the popup has to wear the same skin as the trader who stands on the floor.
        Assert.Equal(FindControl<FigureView>(Find<LabyrinthTradePopup>()!.Control)!.Skin, trader.GetSkeletonSkinName());
        var (ware, hero) = Player.LabyrinthTradeItems.Find(static offer => offer.Item2 != 0);
        // Buys by request instead of by the button in the popup; the button has its own test.
        Assert.True(Client.ReqLabyrinthBuy(ware));
        play.Until(() => Characters.FindMyHero(hero) is not null);
        Show(play, "hired");
        Find<LabyrinthTradePopup>()!.ClosePopup();
        Assert.Equal(7, Characters.MyHeroList.Count);
    }

    /// <summary>Steers the leader by hand until they stand beside somebody.</summary>
    private static void Walk(Play play, eDefineNPCType to)
    {
        var npc = Characters.NpcList.Find(npc => npc.CharacterTable!.NPCType == to)!;
        // The button that shows up beside the target tells that the leader has arrived; no
        // distance is measured for this.
        var button = to == eDefineNPCType.LabyrinthShop ? "Trade" : "Next";
        play.Until(() =>
        {
            // Worked out anew on each poll, so the keys follow the leader past corners and
            // overshooting.
            var way = npc.Position - Characters.MyLeader!.Position;
            Steer(way.X, Key.Left, Key.Right);
            Steer(way.Z, Key.Down, Key.Up);
            return FindControl<Button>(Hud.Control, shown => shown.Name == button) is not null;
        });
        // A way of zero lets go of all four keys, so the leader does not walk on after arriving.
        Steer(0f, Key.Left, Key.Right);
        Steer(0f, Key.Down, Key.Up);

        void Steer(float way, Key back, Key forth)
        {
            // Within 5 to either side both keys are let go, which keeps the leader from swinging
            // around the target. At 12 the forward key is down, at -12 the backward one, at -3
            // neither.
            const float near = 5f;
            var input = play.Game.Runtime.Input;
            if (way < -near) input.Press(back);
            else input.Release(back);
            if (way > near) input.Press(forth);
            else input.Release(forth);
        }
    }

    /// <summary>Told once, and paid once.</summary>
    private static void AssertHome(Play play, long pay)
    {
        // Coins are noted on entry, so this has to be called before the pay has come in. The tests
        // therefore call it right after the last confirmation or defeat.
        var coins = Coins;
        play.Until(static () => World.MapTable is { MapType: eDefineMapType.Field } && UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not null
            && Characters.MyLeader is not null);
        Assert.Equal(coins + pay, Coins);
        Assert.Equal(0, Player.LabyrinthFloor);
        play.Until(static () => Find<CommonRewardPopup>() is not null);
        var (told, coin) = (Find<CommonRewardPopup>()!, FindControl<RewardCell>(Find<CommonRewardPopup>()!.Control, static cell => cell.GoodsType == eDefineGoods.LabyrinthCoin));
        Show(play, "paid");
        Assert.Equal($"{pay}", FindControl<Slot>(coin!)!.Count);
        play.PressBack();
        play.Game.Host.RunSeconds(3f);
        // This very popup must be closed three seconds after the back key; the amount it told was
        // checked before.
        Assert.False(told.IsActive);
    }

    /// <summary>
    /// Lets a second of the game pass before the picture is taken, so a call in the middle of a
    /// fight moves the fight on.
    /// </summary>
    private static void Show(Play play, string name)
    {
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"{name}.png"));
    }
}
