/*
 * Tests the main HUD of the field: its buttons, menus, red dots, boss gauge, guide and the way it
 * gives room to full pages. The constructor enters an empty scene, puts a sample fight in place
 * and then sets up the widget, so each test starts from a HUD that is ready. Tests change the
 * shared managers or raise events, let frames run so that the widget can react, and read the
 * result from its controls. Where an assertion follows an event without a frame between, the
 * reaction has to be immediate.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Tests.Features.Economy.Rewards;
using Honeymoor.Game.Tests.Features.Economy.Seasons;
using Honeymoor.Game.Tests.Framework;
using Honeymoor.Game.Tests.Screens;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Field.Hud;

public sealed class GameWidgetTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();
    private readonly SampleFight _fight;
    private readonly GameWidget _hud;

    /// <summary>
    /// The fight is entered before the widget is placed, and the widget gets two frames before it
    /// is initialized. The last half second lets it settle before a test looks at it.
    /// </summary>
    public GameWidgetTests()
    {
        BaseScene.Register<EmptyScene>(_game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        _game.Host.Run(2);
        _fight = FightingPlayer.Enter(_game);
        _hud = HudSamples.PlaceWidget(UIManager.Instance.RootCanvas!);
        _game.Host.Run(2);
        _hud.InitializeWidget();
        _game.Host.RunSeconds(0.5f);
    }

    /// <summary>
    /// The answers are wrapped in actions because the data of a theory is made before the
    /// constructor runs, and the bodies need the tables loaded there.
    /// </summary>
    public static TheoryData<string, Action> LateAnswers => new()
    {
        {
            "a summon", static () => GameEvents.ShowSummonResult.Raise(
                new() { RewardPacks = [SampleRewards.Packet(items: 1).Rewards] }, TableManager.Instance.Rows<TableGacha>()[0].ID)
        },
        { "a level of summons", static () => GameEvents.GachaRewardResult.Raise(SampleRewards.Packet(items: 1)) },
        { "a relic", static () => GameEvents.RelicPickUp.Raise(new RewardData(SampleRewards.Packet(items: 1))) },
        { "a level of the laboratory", static () => GameEvents.MonsterLabRewarded.Raise(new RewardData(SampleRewards.Packet(items: 1))) },
    };

    private static EventManager Events => EventManager.Instance;

    private static WorldManager World => WorldManager.Instance;

    [Fact]
    public void Every_button_opens_something_or_says_why_not()
    {
        var buttons = ButtonPresser.Collect(_hud.Control);
        // Keeps the test from passing on an empty or nearly empty list of buttons.
        Assert.True(buttons.Count > 40, $"{buttons.Count} buttons");
        var presser = new ButtonPresser(_game);
        var dead = new List<string>();
        foreach (var button in buttons)
        {
            // Dead buttons are gathered by type and text, so that one run names them all instead
            // of stopping at the first.
            if (!IsQuiet(button) && !presser.DoesSomething(button)) dead.Add($"{button.GetType().Name} {(button as ITextHolder)?.Text}");
            // Popups and messages are closed after each press, so what one button opened cannot be
            // taken for the work of the next.
            _hud.CloseAllPopup();
            SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)!.ClosePopup();
            _game.Host.Run(2);
        }
        Assert.Empty(_game.Host.Errors);
        Assert.Empty(dead);

        // What is chosen already stays so, heroes use their skills when they can, and other parties and events come with the server's answer.
        static bool IsQuiet(Pressable button) => !button.IsActive
            || button is Portrait or Tab { IsSelected: true } or PlateButton { IsSelected: true } or PlateButton { Text: "3" } or RoundButton { Icon: "gift" } or Button { Icon: "auto" };
    }

    /// <summary>Elsewhere beside the dialog a tap closes it.</summary>
    [Theory]
    [InlineData(HudPopup.DailyCookPopup, MenuToggle.Mission, HudPopup.MissionPopup)]
    [InlineData(HudPopup.InventoryPopup, MenuToggle.Hero, HudPopup.HeroListPopup)]
    public void The_menu_leads_on_while_a_dialog_of_it_is_open(HudPopup dialog, MenuToggle button, HudPopup next)
    {
        Open(dialog);
        Tap(_hud.ButtonOf(button));
        Assert.Equal((false, true), (_hud.Hub.IsPopupEnabled(dialog), _hud.Hub.IsPopupEnabled(next)));

        Open(dialog);
        // This point lies beside the dialog, and the tap must leave no popup open to which the
        // HoldsNews rule applies.
        _game.Host.Tap(540f, 60f);
        _game.Host.RunSeconds(0.5f);
        Assert.False(_hud.Hub.IsAnyEnabled(PopupRules.HoldsNews));

        void Open(HudPopup popup)
        {
            _hud.Hub.OpenPopup(popup);
            _game.Host.RunSeconds(0.5f);
        }

        void Tap(Control control)
        {
            // A real tap at the middle of the control, unlike Click, fails if the open dialog
            // covers the button.
            _game.Host.Tap(control.CanvasBounds.MidX, control.CanvasBounds.MidY);
            _game.Host.RunSeconds(0.5f);
        }
    }

    [Fact]
    public void What_was_open_before_the_quests_came_has_its_red_dots_too()
    {
        // The dots of the widget that had its quests from the start are the measure for the one
        // made without them.
        var dots = ListDots(_hud);
        QuestManager.Instance.ClearQuestData();
        var early = HudSamples.PlaceWidget(UIManager.Instance.RootCanvas!);
        _game.Host.Run(2);
        // Proves that the missing quests make a difference, without which the last comparison
        // would say nothing.
        Assert.NotEqual(dots, ListDots(early));
        QuestManager.Instance.SetQuestList([new QuestDataPacket { TID = 10_047, Current = 320 }]);
        _game.Host.Run(2);
        Assert.Equal(dots, ListDots(early));

        // Names the menu buttons that have a dot, in the order of the enum, so two widgets can be
        // compared as strings.
        static string ListDots(GameWidget hud) => string.Join(' ', Enum.GetValues<MenuToggle>()
            .Where(toggle => toggle is > MenuToggle.None and < MenuToggle.BottomMenuClose && hud.ButtonOf(toggle).HasDot));
    }

    [Fact]
    public void Parts_of_the_game_that_open_together_have_their_red_dots_looked_at_once()
    {
        // Begins at an early quest, so that the jump to 10,047 below opens several parts of the
        // game in one update.
        QuestManager.Instance.SetQuestList([new QuestDataPacket { TID = 10_001 }]);
        var hud = HudSamples.PlaceWidget(UIManager.Instance.RootCanvas!);
        _game.Host.Run(2);
        var looks = 0;
        // Counts the looks and answers false each time, since the count starts at 0 and 0 < 0 does
        // not hold. The dot is tied to OTP, so the look counted below does not come from its own
        // event.
        hud.AddRedDot(hud.ButtonOf(MenuToggle.Mission), () => looks++ < 0, EventType.OTP);
        // Drops looks made while the dot was added, leaving those that the quest update causes.
        looks = 0;
        QuestManager.Instance.QuestDataList[0].SetQuest(10_047, 7, 0);
        Events.DispatchEvent(EventType.QuestUpdate);
        _game.Host.Run(5);
        Assert.Equal(1, looks);
    }

    /// <summary>Most entries lie in menus that are closed, and most shortcuts wait for their step of the guide.</summary>
    [Fact]
    public void Every_menu_entry_and_shortcut_opens_its_popup()
    {
        var dead = new List<string>();
        // Between two seasons there is no boss rush to open.
        SampleSeason.Enter();
        // A question leads into the maze.
        foreach (var entry in Enum.GetValues<MenuToggle>().Where(static entry => entry is > MenuToggle.None and < MenuToggle.BottomMenuClose and not MenuToggle.Labyrinth))
            Check(entry, () => _hud.ButtonOf(entry).Click(), () => _hud.Hub.IsOnView(entry));
        foreach (var shortcut in Enum.GetValues<eDefineUiMoveType>().Where(static shortcut => shortcut != eDefineUiMoveType.None))
            Check(shortcut, () => _hud.OpenGuideQuestShortcut(shortcut, 0), _hud.IsAnyPopupEnabled);
        Assert.Empty(_game.Host.Errors);
        Assert.Equal("", string.Join(' ', dead));

        // Opens one entry, notes its name if nothing came up after two frames, and then resets the
        // HUD for the next one.
        void Check(Enum name, Action open, Func<bool> isOpen)
        {
            open();
            _game.Host.Run(2);
            if (!isOpen()) dead.Add(name.ToString());
            _hud.CloseAllPopup();
            _game.Host.RunSeconds(0.5f);
            // Some still wait for a server.
            _hud.Object.SetActive(false);
            _hud.Object.SetActive(true);
        }
    }

    [Fact]
    public void Heroes_who_come_late_are_followed_like_the_others()
    {
        var late = _fight.Heroes[0];
        _fight.Heroes.Remove(late);
        // The removal is announced by an event, whereas the return below is not: the widget has to
        // notice the hero within two frames by itself.
        Events.DispatchEvent(EventType.FormationUpdate);
        _game.Host.Run(2);
        Assert.False(late.IsFollowed);
        _fight.Heroes.Add(late);
        _game.Host.Run(2);
        Assert.True(late.IsFollowed);
    }

    [Fact]
    public void The_boss_is_called_once_and_followed_to_its_end()
    {
        var events = _game.RecordEvents();
        var boss = TableManager.Instance.Rows<TableCharacter>().First(static row => row.Type == eDefineUnitType.BossMonster);
        _hud.OnToggleBossAutoSummon();
        Assert.Single(events, static name => name.StartsWith("BossMonsterSpawn(0, ", StringComparison.Ordinal));
        // Off and on again must not call a second boss. The bracket in the prefix below keeps
        // BossMonsterSpawnedComplete out of the count.
        _hud.OnToggleBossAutoSummon();
        _hud.OnToggleBossAutoSummon();
        Assert.Single(events, static name => name.StartsWith("BossMonsterSpawn(", StringComparison.Ordinal));

        var (first, second) = (new SampleFighter(boss.ID), new SampleFighter(boss.ID));
        _fight.Monsters.AddRange([first, second]);
        Events.DispatchEvent(EventType.BossMonsterSpawnedComplete);
        var gauge = _hud.Control.GetComponentInChildren<BossHPGauge>()!;
        Assert.True(gauge.Object.IsActive);
        Assert.Same(first, gauge.CurrentTarget);

        // With two bosses alive, the gauge goes over to the one that a hero aims at.
        _fight.Heroes[0].Target = second;
        // Less than one percent is left, and the gauge has to show 1% for it, not 0%.
        second.HealthPt = 0.4f;
        _game.Host.RunSeconds(2f);
        Assert.Same(second, gauge.CurrentTarget);
        Assert.Contains("1%", Texts(gauge));
        second.HealthPt = 0f;
        // With the second boss dead and no target set, the gauge must return to the first, which
        // still lives.
        _fight.Heroes[0].Target = null;
        _game.Host.RunSeconds(0.2f);
        Assert.Same(first, gauge.CurrentTarget);
        first.HealthPt = 0f;
        // Once no boss is alive, the gauge goes dark within three seconds.
        _game.Host.RunSeconds(3f);
        Assert.False(gauge.Object.IsActive);
    }

    [Fact]
    public void The_gauge_of_a_guest_follows_his_health()
    {
        // The fighter has the same ID as the event below, which lets the gauge find the health to
        // show.
        _fight.Monsters.Add(new SampleFighter(13201) { HealthPt = 40f });
        GameEvents.EventMonsterSpawnedCompelete.Raise(13201, 1);
        _game.Host.RunSeconds(2f);
        Assert.Contains("40%", Texts(_hud));
    }

    [Fact]
    public void The_bell_counts_the_requests_that_are_left()
    {
        var bell = _hud.Control.Below().OfType<RoundButton>().First(static button => button.Icon == "bell");
        // Zero comes after two, so the caption must also follow the count down to "0/3" instead of
        // keeping its last text.
        foreach (var left in new[] { 2, 0 })
        {
            DataManager.Instance.BrevansData.SetGoods(eDefineGoods.Request, left);
            Events.DispatchEvent(EventType.GoodsUpdate);
            Assert.Equal($"{left}/3", bell.Caption);
        }
    }

    [Fact]
    public void A_guest_has_his_name_in_the_language_that_is_chosen_meanwhile()
    {
        GameEvents.EventMonsterSpawnedCompelete.Raise(13201, 1);
        _game.Host.Run(2);
        OtherScripts.Use(OtherScripts.Thai);
        // Looked up after the switch to Thai, so the test passes only if the name already on the
        // screen is written anew.
        var name = TableManager.Instance.TextTableData.FindText(TableManager.Instance.Get<TableEventSummon>(13201)!.TitleTID);
        Assert.Contains(name, Texts(_hud));
    }

    [Fact]
    public void The_freedom_from_shows_is_gone_at_the_next_rank_after_its_end()
    {
        var player = DataManager.Instance;
        // The freedom ends in one minute and the clock is then set two minutes on. The rank event
        // is what makes the widget look again, and exactly one buff must be gone.
        player.SetRemoveADData(TableManager.Instance.Rows<TableADRemove>()[0].ID, player.CurrentServerTime.AddMinutes(1));
        Events.DispatchEvent(EventType.AdvRemoveUpdate);
        var shown = CountBuffs();
        player.SetServerTime(player.CurrentServerTime.AddMinutes(2));
        Events.DispatchEvent(EventType.MapRankUpdateComplete);
        Assert.Equal(shown - 1, CountBuffs());

        int CountBuffs() => _hud.Control.Below().OfType<BuffItem>().Count(static item => item.ActiveSelf);
    }

    [Fact]
    public void A_lost_connection_or_a_guest_ends_the_automatic_summon()
    {
        World.ChangeAutoBossSummon(true, raiseEvent: false);
        Events.DispatchEvent(EventType.Reconnect);
        Assert.False(World.IsAutoBossSummon);
        // Set again because the lost connection has just cleared it, so the guest is tested by
        // itself.
        World.ChangeAutoBossSummon(true, raiseEvent: false);
        GameEvents.EventMonsterSpawn.Raise(13201, 1);
        Assert.False(World.IsAutoBossSummon);
    }

    [Fact]
    public void Full_screens_hide_the_field_until_the_last_one_closes()
    {
        // The part of the HUD that full pages cover is reached by its place in the tree, so a
        // change of the layout must be followed here.
        var main = (Control)_hud.Control.Children[0].Children[0];
        Events.DispatchEvent(EventType.FullScreenPopupOpen);
        Events.DispatchEvent(EventType.FullScreenPopupOpen);
        // Two pages opened and one closed leave one open: the widget has to count them, or the
        // field would stay visible.
        Events.DispatchEvent(EventType.FullScreenPopupClose);
        // The page takes a moment to cover it.
        Assert.Equal(1f, main.Opacity);
        _game.Host.RunSeconds(0.3f);
        Assert.Equal(0f, main.Opacity);
        Events.DispatchEvent(EventType.FullScreenPopupClose);
        // No time has passed since the last close, so the field must be back at once and not fade
        // in.
        Assert.Equal(1f, main.Opacity);
    }

    [Fact]
    public void The_field_keeps_its_buttons_until_a_page_can_be_seen()
    {
        var (main, drawing) = ((Control)_hud.Control.Children[0].Children[0], new SlowDrawing());
        _game.Runtime.Services.Get<Device>().Graphics = "a window";
        var page = UIManager.Instance.RootCanvas!.Place(new SlowPage(drawing));
        page.OpenPopup();
        _game.Host.Run(1, draw: true);
        // The drawing is asked for only when the page is drawn, so this wait needs the drawn frame
        // before it.
        drawing.IsBegun.Wait();
        _game.Host.RunSeconds(1f, draw: true);
        // A second is more than the 0.3 that hide the field otherwise, so it is the unfinished
        // drawing that keeps it visible.
        Assert.Equal(1f, main.Opacity);

        drawing.MayEnd.Set();
        // Runs frames until the page has its images, with a limit of 30 seconds of real time so
        // that a lost drawing fails the test instead of hanging it.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            _game.Host.Run(1, draw: true);
            return !page.Page.WaitsForImages;
        }, TimeSpan.FromSeconds(30)));
        // The finished images only start the change. The field is still full here and gone 0.3
        // seconds later.
        Assert.Equal(1f, main.Opacity);
        _game.Host.RunSeconds(0.3f, draw: true);
        Assert.Equal(0f, main.Opacity);
        page.ClosePopup();
        Assert.Equal(1f, main.Opacity);
    }

    [Fact]
    public void What_others_asked_for_opens_one_after_the_other()
    {
        (World.OpenHeroListReserved, World.OpenRelicReserved) = (true, true);
        _hud.OpenReservedPopup();
        _game.Host.Run(5);
        Assert.True(_hud.Hub.IsPopupEnabled(HudPopup.HeroListPopup));
        // Only the reservation that was opened is cleared, and the relic waits for its turn.
        Assert.Equal((false, true), (World.OpenHeroListReserved, World.OpenRelicReserved));
        // Whoever starts anew finds the rest still waiting.
        _hud.OpenReservedPopup();
        _game.Host.Run(5);
        Assert.False(World.OpenRelicReserved);
        _hud.CloseAllPopup();
        _game.Host.RunSeconds(0.5f);
        // Closing everything must also get rid of what the second reservation opened, without
        // bringing up another popup.
        Assert.False(_hud.IsAnyPopupEnabled());
    }

    [Theory]
    [MemberData(nameof(LateAnswers))]
    public void Whoever_has_left_a_page_before_its_answer_hears_what_came(string what, Action answer)
    {
        // No page that asked for the answer is open, so the reward popup has to appear in its
        // place.
        answer();
        _game.Host.Run(2);
        Assert.True(_hud.Hub.IsPopupEnabled(HudPopup.RewardPopup), what);
    }

    [Fact]
    public void The_guide_marks_the_way_to_its_next_step()
    {
        var (menu, entry) = (_hud.ButtonOf(MenuToggle.SummonShop), _hud.ButtonOf(MenuToggle.Summon));
        QuestManager.Instance.QuestDataList[0].SetQuest(10_017, 7, 0);
        _game.Host.Run(2);
        // The menu with the entry is open at this point, so the hint sits on the entry itself.
        Assert.Equal((false, true), (IsMarked(menu), IsMarked(entry)));
        // Somebody looks elsewhere first.
        _hud.ButtonOf(MenuToggle.Hero).Click();
        _game.Host.Run(2);
        // With another menu open the entry is out of sight, and the hint moves to the button that
        // leads to it.
        Assert.Equal((true, false), (IsMarked(menu), IsMarked(entry)));
        menu.Click();
        _game.Host.Run(2);
        Assert.Equal((false, true), (IsMarked(menu), IsMarked(entry)));
        QuestManager.Instance.QuestDataList[0].SetQuest(10_047, 7, 0);
        _game.Host.Run(2);
        // The new quest has its way elsewhere, so neither button may keep its hint.
        Assert.Equal((false, false), (IsMarked(menu), IsMarked(entry)));

        static bool IsMarked(Pressable button) => button.Children.OfType<GuideHint>().Any(static hint => hint.ActiveSelf);
    }

    [Fact]
    public void Red_dots_follow_what_waits()
    {
        var relics = _hud.ButtonOf(MenuToggle.Mission);
        var before = relics.HasDot;
        var waits = !before;
        // Starts from the opposite of the present dot, so the next assertion proves that the
        // function is asked at once, without an event. The button of Quest must show the same
        // state.
        _hud.AddRedDot(relics, () => waits, EventType.OTP);
        Assert.Equal((waits, waits), (relics.HasDot, _hud.ButtonOf(MenuToggle.Quest).HasDot));
        waits = !waits;
        // Changing the variable alone tells the widget nothing. This event, named when the dot was
        // added, makes it ask again.
        Events.DispatchEvent(EventType.OTP);
        Assert.Equal(waits, relics.HasDot);
    }

    [Fact]
    public void An_idle_frame_allocates_nothing()
    {
        GlobalManager.Instance.Started = true;
        // Four drawn seconds let first-time work finish, so that the sixty frames measured next
        // show only what an idle HUD costs.
        _game.Host.RunSeconds(4f, draw: true);
        Assert.Equal(0, Allocations.Of(() => _game.Host.Run(60, draw: true)));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Joins the texts of all labels below the view, hidden ones included, so finding a text here
    /// does not prove that it can be seen.
    /// </summary>
    private static string Texts(BaseView view)
    {
        var texts = new List<string>();
        Collect(view.Control);
        return string.Join(' ', texts);

        void Collect(Control control)
        {
            if (control is Label label) texts.Add(label.Text);
            foreach (var child in control.Children.OfType<Control>()) Collect(child);
        }
    }

    private sealed class EmptyScene : BaseScene;

    /// <summary>
    /// A full-screen popup whose only content is a drawing that the test holds back, which keeps
    /// the page waiting for its images as long as needed.
    /// </summary>
    private sealed class SlowPage : BasePopup
    {
        private readonly SlowDrawing _drawing;

        public SlowPage(SlowDrawing drawing)
        {
            (_drawing, IsFullScreen) = (drawing, true);
        }

        /// <summary>
        /// Null until CreateLayout has run, so it may be read only after the popup was placed.
        /// </summary>
        public Page Page { get; private set; } = null!;

        protected override Control CreateLayout() => Page = Wire(new Page { Content = [new Sight(_drawing) { Height = 400f }] });
    }

    private sealed class Sight(SlowDrawing drawing) : Control
    {
        /// <summary>
        /// Requests the image anew at each draw, so the frames that the test runs pick it up once
        /// it is finished.
        /// </summary>
        protected override void OnDraw(SKCanvas canvas, float opacity) =>
            Look.Images.Draw(canvas, drawing, 0f, 0f, new(Bounds.Width, Bounds.Height), SKColors.White);
    }
}
