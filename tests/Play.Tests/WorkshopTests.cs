/*
 * Drives the developer window and its console in a running game, by keys and taps or by
 * console.Run, and checks the effect on the player's data, the managers and the screen. BeginTools
 * has to come before the first command, as it registers the handlers. The long tests keep one
 * player from start to end, so the order of their commands matters: later ones build on what
 * earlier ones gave or changed. There the local Do gathers missed effects in a list, so that one
 * run names them all; a command that Run turns down stops the test at once.
 */
using System.Globalization;
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Boot;
using Honeymoor.Game.DevTools;
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Field;
using Orv;
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>What developers do to the running game.</summary>
public sealed class WorkshopTests
{
    private const long FirstHero = 1100101;

    private static DataManager Player => Play.Player;

    private static CharacterManager Characters => CharacterManager.Instance;

    [Fact]
    public void A_command_is_typed_into_the_window_over_the_fight()
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        var tools = BeginTools(play);
        // F12 opens the window, and the same key closes it at the end.
        Press(play, Key.F12);
        var rubies = Player.BrevansData.GetGoods(eDefineGoods.Ruby);
        // What opens below the window, as after many a command, leaves it the keyboard.
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickOption();

        // The text gets a step of its own to arrive before Enter sends it.
        play.Game.Runtime.Input.Push(new TextEvent("Ruby 1234", IsComposing: false));
        play.Game.Host.Run(1);
        Press(play, Key.Enter);
        play.Settle();

        Assert.Equal(rubies + 1234, Player.BrevansData.GetGoods(eDefineGoods.Ruby));
        // Typed for the picture only; without Enter it is not run.
        play.Game.Runtime.Input.Push(new TextEvent("kill", IsComposing: false));
        play.Game.Host.RunSeconds(0.3f);
        play.Game.Host.SavePicture("pictures/Workshop/Console.png");
        Press(play, Key.F12);
        Assert.False(tools.IsOpen);
    }

    [Fact]
    public void Developers_play_as_whomever_they_name()
    {
        // Open leaves the player at the title, unlike Begin, so the test can go through the
        // sign-in itself.
        using var play = Play.Open();
        BeginTools(play);
        Screen.Title!.Splash.Skip();
        play.Until(static () => Screen.Find<AccountChannelPopup>() is not null);
        var popup = Screen.Find<AccountChannelPopup>()!.Control;
        // The name typed here must come back as the client's PID once the field is entered.
        Screen.FindControl<InputField>(popup)!.Text = "odo";
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture("pictures/Workshop/Account.png");
        play.Tap(Screen.FindControl<RoundButton>(popup, static button => button.Name == "Confirm")!);
        // The title is tapped only when it reports that it is ready.
        play.Until(static () => Screen.Title is { IsReady: true });
        play.Game.Host.Tap(540f, 960f);
        play.EnterField();
        Assert.Equal("odo", Play.Client.PID);
    }

    [Fact]
    public void Switches_and_the_list_of_heroes_open_from_the_window()
    {
        using var play = Play.Begin(Play.With(new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }), isHunting: true);
        play.EnterField();
        BeginTools(play);
        Press(play, Key.F12);
        // The window lives in the persistent scene, next to roots that may have no canvas. Single
        // fails if it is missing or there twice.
        var window = GlobalManager.Instance.Runtime.Scenes.Persistent.Roots.Select(static root => root.GetComponentInChildren<Canvas>())
            .Single(static canvas => canvas?.Root.Name == "DeveloperWindow")!.Root;

        play.Tap(FindTab("Switches"));
        play.Game.Host.SavePicture("pictures/Workshop/Switches.png");
        // Takes the first toggle of the window, which has to be the one for the boss timer;
        // another order of the switches breaks this test.
        play.Tap(Screen.FindControl<Toggle>(window)!);
        Assert.True(CheatManager.Instance.StopBossRemainTime);

        // One attack again and again, at whatever its own targeting picks.
        CheatManager.Instance.Cheat.SelectActionType = CheatManager.SelectActionTypeEnum.Skill;
        // The viewer's switch is the last active toggle in the order in which All walks the
        // window. It is kept in a variable to be tapped again later.
        var isViewing = window.Children.OfType<Control>().SelectMany(All).OfType<Toggle>().Last(static toggle => toggle.IsActive);
        play.Tap(isViewing);
        Assert.True(CheatManager.Instance.IsEffectViewerMode);
        play.Until(static () => Characters.MyLeader is { SimulationCharacter.RunningSkillTable.SkillType: eDefineSkillType.Skill_Active });
        play.Game.Host.RunSeconds(0.4f);
        play.Game.Host.SavePicture("pictures/Workshop/Viewer.png");
        var leader = Characters.MyLeader!;
        // The attack under way must end before the next one counts, or a single attack would pass
        // for a repeated one.
        play.Until(() => leader.ActionType != CharacterActionType.Attack);
        play.Until(() => leader.ActionType == CharacterActionType.Attack);
        // Turns the viewer off again; the test goes on only when there is a leader.
        play.Tap(isViewing);
        play.Until(static () => Characters.MyLeader is not null);

        play.Tap(FindTab("Scenes"));
        play.Game.Host.SavePicture("pictures/Workshop/Scenes.png");
        play.Tap(Screen.FindButton(window, "A list of heroes")!);
        Press(play, Key.F12);
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture("pictures/Workshop/Heroes.png");
        var popup = Screen.Find<TestPopup>()!;
        Assert.Equal(Player.HeroDataList.Count, popup.Heroes.Count);
        // Five heroes share a row and a part of a row counts as one: 20 heroes give 24 / 5 = 4
        // rows, 21 give 25 / 5 = 5.
        Assert.Equal((popup.Heroes.Count + 4) / 5, popup.Scroller.GetNumberOfCells());

        Tab FindTab(string text) => Screen.FindControl<Tab>(window, tab => tab.Text == text)!;

        // Gives a control first and then all below it, branch by branch, so First and Last follow
        // the order of the tree.
        static IEnumerable<Control> All(Control control) => control.Children.OfType<Control>().SelectMany(All).Prepend(control);
    }

    /// <summary>The server's whole list, one after the other with the same player.</summary>
    [Fact]
    public void Every_command_for_the_server_does_what_it_says()
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        var console = BeginTools(play).Console;
        var quests = QuestManager.Instance;
        var faults = new List<string>();
        // Any row will do for these commands, so the first of each table is taken instead of a
        // fixed ID.
        var (pet, essence, item, costume) = (First<TablePet>(), First<TableMonsterEssence>(), First<TableItem>(), First<TableCharacterCostume>());
        var neighbour = TableManager.Instance.Rows<TableCharacter>().Last(static row => row.ID > TableCharacter.NeighbourIDs).ID;
        var daily = TableManager.Instance.Rows<TableQuest>().Where(static quest => quest.QuestType == eDefineQuestType.DailyMission).Select(static quest => quest.ID).ToList();
        // Read before the first command. Rubies are checked for the exact sum, gold only for a
        // minimum, so gold that comes in from elsewhere meanwhile does no harm.
        var (rubies, gold) = (Goods(eDefineGoods.Ruby), Goods(eDefineGoods.Gold));

        Do("Ruby 5", () => Goods(eDefineGoods.Ruby) == rubies + 5);
        // The amount is beyond the range of a 32-bit integer, so the command has to carry a long.
        Do("Gold 1000000000000", () => Goods(eDefineGoods.Gold) >= gold + 1000000000000);
        Do("HeroExp 7", () => Goods(eDefineGoods.HeroExp) >= 7);
        Do($"Goods {(long)eDefineGoods.PetExp} 11", () => Goods(eDefineGoods.PetExp) >= 11);
        // Read after the commands above. ExpRank must add exactly one level, and Exp must then go
        // beyond that.
        var level = Player.BrevansData.Level;
        Do("ExpRank", () => Player.BrevansData.Level == level + 1);
        Do("Exp 1000000", () => Player.BrevansData.Level > level + 1);
        // Of the two copies one is the hero and the other is counted in Stack. This has to come
        // before AllHero.
        Do($"AddHero 1100301 2", () => Player.FindHeroData(1100301) is { Stack: 1 });
        Do("AllHero", () => Player.HeroDataList.Count > 20);
        Do("AllHeroLevel 30", () => Player.HeroDataList.All(static hero => hero.Level == 30));
        Do("HeroUpgrade", () => Player.FindHeroData(FirstHero) is { Grade: 1 });
        Do($"AddPet {pet.ID} 1", () => Player.PetDictionary.ContainsKey(pet.ID));
        Do("AllPet 1", () => Player.PetDictionary.Count == TableManager.Instance.Rows<TablePet>().Count);
        Do($"AddItem {item.ID} 3", () => Player.Items!.Exists(held => held.ItemTable.ID == item.ID));
        Do("AllItem", () => Player.Items!.Count > 20);
        Do($"AddCostume {costume.ID}", () => Player.CostumeDataList.ContainsKey(costume.ID));
        // A command without a condition passes when it is run and the client's error code stays at
        // Succeed.
        Do($"AddMonsterEssence {essence.ID} 2");
        Do("AllMonsterEssence");
        Do("AllRune", () => Player.RuneInventory.Count > 0);
        // The level expected is the second number, 2. This check covers the type Relic and the
        // next one every other type, so together they go over the whole dictionary.
        Do("AllRelic 3 2", () => Player.RelicDataDictionary.Values.Where(static relic => relic.RelicType == eDefineRelicType.Relic).All(static relic => relic.Level == 2));
        Do("AllAncientRelic 4", () => Player.RelicDataDictionary.Values.Where(static relic => relic.RelicType != eDefineRelicType.Relic).All(static relic => relic.Level == 4));
        Do("AllProfile");
        Do("AllProfileFrame");
        Do("AllEmoticon");
        // Four accessories of level 2, which the hero must afterwards hold in the order they were
        // typed.
        var accessories = TableManager.Instance.Rows<TableAccessory>().Where(static row => row.Level == 2).Select(static row => row.ID).Take(4).ToList();
        Do($"AccLevelUp {FirstHero} {string.Join(' ', accessories)}", () => Player.GetAccessoryList(FirstHero)!.SequenceEqual(accessories));
        // The three commands build on each other: every line starts at 2, the Attack lines must
        // then stand at 4, and the call without a number brings all back to 0.
        Do("InfluenceInit 2", () => Trainings().All(static line => line.Level == 2));
        Do("InfluenceUprade 1 2 3", () => Trainings().Where(static line => line.StatType == eDefineStatType.Attack).All(static line => line.Level == 4));
        Do("InfluenceInit", () => Trainings().All(static line => line.Level == 0));
        Do("MasteryReset", () => Player.BrevansData.MasteryLevel == 0);
        Do("SummonCountReset", () => Player.GachaTypeDataList.Values.All(static line => line.Level == 1));
        Do("TutorialReset");
        Do("ClearItemCoolTime");

        Do("UpdateQuest 10005 0", () => quests.FindQuestData(eDefineQuestType.GuideQuest) is { QuestID: 10005 });
        // A quest with NextQuestID 0 has none after it, so the guide has reached its end.
        Do("FinishGuideQuest", () => quests.FindQuestData(eDefineQuestType.GuideQuest)?.QuestTable is { NextQuestID: 0 });
        // The order matters: the missions are completed, then rewarded, and the reset must clear
        // the very flag that the reward has set.
        Do("DailyMissionComplete", () => daily.All(id => quests.FindQuestData(id) is { } quest && quest.IsCompleteCondition()));
        Do("MissionRewardAll", () => daily.All(id => quests.FindQuestData(id) is { RewardCompleted: true }));
        Do("MissionReset", () => daily.All(id => quests.FindQuestData(id) is { RewardCompleted: false }));
        Do($"AttendanceReward {First<TableAttendance>().ID} 3");
        Do("Mail 2", () => Player.HasNewMail);

        // The neighbour must be there before the reset, whose check looks it up by key and would
        // throw without it.
        Do($"AddFieldNpc {neighbour}", () => Player.NpcDataList.ContainsKey(neighbour));
        Do("FieldNpcReset", () => Player.NpcDataList[neighbour].CoolTime <= Player.CurrentServerTime);
        Do("ArenaScore 1500");
        Do("ArenaMatchKID -10");
        Do("ArenaTest", () => Player.ArenaReplayData?.Result?.EnemyName == "Ines Mossback");
        Do("ChaosRuinsSeasonInit");
        Do("BossrushSeasonInit");
        // The answer is looked for in the console's lines, where the command writes it.
        Do("ViewSpecialDungeonClearRate 601 1", () => Said(" 601, 1, 0, 0, 0"));
        Do("ResetSpecialDungeonClearRate 601 1");
        Do("BoastingTest 1 2");
        // Counts the lines of both commands together: the 2 of the one above and the 1 of this one
        // make 3.
        Do("BostingTest 1 1", () => Chat().Count(static line => line.ChatSubType != 0) >= 3);
        Do("TestChatMessage 1", () => Chat().Any(static line => line.Message == "Test"));
        // The time is compared down to the minute and written with the invariant culture, so the
        // machine's calendar has no say in it.
        Do("ServerInfo", () => Said(Player.CurrentServerTime.ToString("yyyyMMddHHmm", CultureInfo.InvariantCulture)));
        Do("SimulationTest 2 1", () => Said("SimulationTest done: 2, 1, 0, 0, 0"));
        Do("DailyReset");
        // These three must end in an error, so they go through Refused; Do would list them as
        // faults.
        Refused("TestNak");
        Refused("TestNakSkip");
        Refused("TestNakDelay 1");

        // The world must show the map that the player's data names, so both sides of the move are
        // checked.
        Do("FieldMap 21", () => Player.MapRank == 21 && WorldManager.Instance.MapTable?.ID == Player.MapID);
        // Another rank of the same map keeps nobody waiting.
        Do("FieldMap 24", () => Player.MapRank == 24 && UIManager.Instance.RootCanvas!.GetComponentInChildren<BaseScene>()?.IsLoadingPopupEnabled() == false);
        // Throws the player back to the title and out of play, so it comes last. After a new
        // sign-in the player must be a beginner again: rank 1, one hero and no runes, in spite of
        // all that was given above.
        Assert.True(console.Run("BrevansInit"));
        play.Until(static () => GlobalManager.Instance.GetLastScene()?.Name == GlobalManager.TitleScene && !Play.Client.IsInPlay);
        var signIn = LocalSignIn.Begin();
        play.Until(() => signIn.IsDone);
        play.EnterField();
        Assert.Equal((1, 1, 0), (Player.MapRank, Player.HeroDataList.Count, Player.RuneInventory.Count));

        Assert.Empty(faults);

        // Sets the error code back first, since one left by an earlier command would be blamed on
        // this one. A refusal is noted before the condition is looked at, so a refused command
        // costs no waiting. Comes reports a condition that isn't met instead of ending the test.
        void Do(string typed, Func<bool>? isDone = null)
        {
            Play.Client.ErrorCode = eErrorCode.Succeed;
            Assert.True(console.Run(typed), typed);
            play.Settle();
            if (Play.Client.ErrorCode != eErrorCode.Succeed) faults.Add($"{typed} was refused with {Play.Client.ErrorCode}.");
            else if (isDone is not null && !play.Comes(isDone)) faults.Add($"{typed} didn't do it.");
        }

        // Waits until any error arrives. Without setting the code back first, an old error would
        // end the wait at once.
        void Refused(string typed)
        {
            Play.Client.ErrorCode = eErrorCode.Succeed;
            Assert.True(console.Run(typed));
            play.Until(static () => Play.Client.ErrorCode != eErrorCode.Succeed);
        }

        // Searches all lines of the console, not just the last, as other output may follow.
        bool Said(string text) => console.Lines.Any(line => line.Contains(text, StringComparison.Ordinal));
    }

    /// <summary>Whether the server grants them is its own business; the game must take whatever it answers.</summary>
    [Fact]
    public void Requests_of_the_game_go_out_by_themselves()
    {
        using var play = Play.Begin(Play.With(
            new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1_000_000 },
            new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 60 },
            new ReqAdminCommand { Type = eAdminCommandType.HeroUpgrade }), isHunting: true);
        play.EnterField();
        var console = BeginTools(play).Console;
        // Each command is listed with the one code expected for this player. A refusal counts as
        // much as a success, since either shows that the request went out and was answered.
        foreach (var (typed, answer) in ((string, eErrorCode)[])[
            ("MapClear", eErrorCode.Succeed), ("InfluenceUpgrade", eErrorCode.IlligalInfluence), ("MyFieldRank", eErrorCode.Succeed),
            ("TestT", eErrorCode.IlligalTraitMasteryTIDOwn), ("Tests 1", eErrorCode.Succeed), ("TestAds", eErrorCode.Succeed),
            ("PassReward 15101 1 0", eErrorCode.IlligalPassStep1Condition), ("EventSummonClear 13201 1 1", eErrorCode.IlligalMapSummonTIDOwn),
            ("DoGachaPickup 1800112", eErrorCode.Succeed), ("GetGachaLevelReward 1 2", eErrorCode.IlligalGachaRewardState),
            ("GetGachaBonusReward 180020101", eErrorCode.IlligalGachaRewardState), ("NewPotential 1100601", eErrorCode.IlligalHeroPotentialSlotCount),
            ("SetPotentialSlot 1100601 0 true", eErrorCode.IlligalHeroPotentialSlotLockStatus), ("CrewChatMatchTest", eErrorCode.IlligalPlayer), ("CreateCrewChat Teapots", eErrorCode.Succeed),
            ("JoinCrewChat 1 x", eErrorCode.IlligalCrewID), ("LeaveCrewChat 1", eErrorCode.IlligalCrewID),
            ("TestChatEmot 1", eErrorCode.Succeed),
        ])
        {
            Play.Client.ErrorCode = eErrorCode.Succeed;
            Assert.True(console.Run(typed), typed);
            play.Settle();
            // The command stands on both sides of the comparison, so a failure tells which one it
            // was.
            Assert.Equal((typed, answer), (typed, Play.Client.ErrorCode));
        }
        // These need only be accepted; no answer is looked at.
        foreach (var typed in (string[])[
            "SpawnMonster", "ClearPool", "CutscenePopup 1", "PortraitDialog 1", "DebugUISound", "DebugUISound", "AddMailLimitDays -1.5",
            "TestHxLogin 60", "ResetContentsOpenTableList"])
            Assert.True(console.Run(typed), typed);
        // For these the console's last line must say so by name: "MapMove 1 1" has to end in
        // "MapMove does nothing."
        foreach (var typed in (string[])["MapMove 1 1", "NetworkReachability", "TestHxWatermarkRemove", "CrewTest"])
        {
            Assert.True(console.Run(typed), typed);
            Assert.Equal($"{typed.Split(' ')[0]} does nothing.", console.Lines.Last());
        }
        // The 60 comes from TestHxLogin above, and the watermark is still on because
        // TestHxWatermarkRemove does nothing.
        Assert.Equal((60, true), (Player.CDNConfig!.HxTime, Player.CDNConfig.EnableWatermark));
        // Takes the player to another kind of map, so it is kept for the end.
        Assert.True(console.Run("ChaosRuinTest"));
        play.Until(static () => WorldManager.Instance.MapTable is { MapType: eDefineMapType.RuinsOfChaos });
    }

    [Fact]
    public void Time_jumps_to_the_next_day_and_back()
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        var console = BeginTools(play).Console;
        // Recording starts before the jump, so the reset of the day can't be missed.
        var events = play.Game.RecordEvents();
        var today = play.Server.Clock.Now;
        // The numbers typed below are taken from this date, so the ends of months come out right:
        // 31 January leads to 1 February.
        var tomorrow = today.AddDays(1);

        console.Run($"TimeWarp {tomorrow.Year} {tomorrow.Month} {tomorrow.Day} 0 5");
        play.Until(() => events.Contains(nameof(EventType.DailyReset)));
        Assert.Equal(tomorrow.Date, Player.CurrentServerTime.Date);

        // The clock's return is waited for, since the player's time need not have changed when the
        // command returns.
        console.Run("TimeWarpReset");
        play.Until(() => Player.CurrentServerTime.Date == today.Date);
    }

    [Fact]
    public void Commands_for_the_fight_and_the_screen_work_at_once()
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        var console = BeginTools(play).Console;
        var runtime = play.Game.Runtime;
        var faults = new List<string>();

        // A machine that writes its fractions with a comma reads the same command.
        var culture = CultureInfo.CurrentCulture;
        // In this culture the point separates thousands, so a reading that followed it would take
        // "0.5" for 5. The old culture comes back right after the one command.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        Do("TimeScale 0.5", () => runtime.Clock.Scale == 0.5f);
        CultureInfo.CurrentCulture = culture;
        Do("TimeScale 1", () => runtime.Clock.Scale == 1f);
        Do("Pause", static () => WorldManager.Instance.Pause);
        Do("Resume", static () => !WorldManager.Instance.Pause);
        play.Until(static () => Characters.GetMonsterList() is { Count: > 0 });
        // The list is copied before the command, so monsters that leave the manager's list on
        // dying are still checked.
        var victims = Characters.GetMonsterList()!.ToList();
        Do("KillMonster", () => victims.TrueForAll(static victim => !victim.IsAlive()));
        Do("EnableInvincibility", static () => Characters.EnableInvincibility);
        Do("DisableInvincibility", static () => !Characters.EnableInvincibility);
        // A switch without an argument is run twice, and the second run must undo the first. That
        // also leaves the screen as the next commands expect it.
        Do("ToggleCooltime", static () => Characters.MyLeader!.Hud!.ShowCooltime);
        Do("ToggleCooltime", static () => !Characters.MyLeader!.Hud!.ShowCooltime);
        Do("ToggleMonsterDistance", () => Cheats() is { ShowMonsterDistance: true });
        Do("ToggleMonsterDistance", () => Cheats() is { ShowMonsterDistance: false });
        Do("ToggleBossTimer", () => Cheats() is { StopBossRemainTime: true });
        Do("EnableProjectileDebugger", () => Cheats() is { EnableProjectileDebugger: true });
        Do("DisableProjectileDebugger", () => Cheats() is { EnableProjectileDebugger: false });
        Do("UseAuto false", static () => !Player.AutoPlaying);
        Do("UseAuto true", static () => Player.AutoPlaying);
        Do("DisableParticle");
        // The widget must still be found while it is hidden; only its Object is inactive.
        Do("HideUI", static () => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>() is { Object.IsActive: false });
        Do("HideUI", static () => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>() is { Object.IsActive: true });
        Do("EnableDamageMeter");
        // In the first state a text's key is given back in place of the text, and the second run
        // brings the text itself back.
        Do("TestText", static () => Texts.Find("System_Popup_01") == "System_Popup_01");
        Do("TestText", static () => Texts.Find("System_Popup_01") != "System_Popup_01");
        Do("BGM 0.25", static () => Player.MusicVolume == 0.25f);
        Do("SFX 0.5", static () => Player.EffectVolume == 0.5f);
        Do("DisableEffect", static () => !Player.EnableEffect);
        Do("EnableEffect", static () => Player.EnableEffect);
        Do("DisableDamage", static () => !Player.DamageFont);
        Do("EnableDamage", static () => Player.DamageFont);
        // While the command is in force, the dot on the chest must carry a text of at least two
        // characters.
        Do("ShowAllPopupPackage", static () => Screen.FindControl<RoundButton>(UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Control, static button => button.Icon == "chest")
            is { IsActive: true, DotText.Length: > 1 });
        Do("ShowAllPopupPackage", static () => !Player.ShowAllPopupPackage);
        Do("ShowAllShopProduct", static () => Player.ShowAllShopProduct);
        Do("ChangeRenderScale 0.5", () => runtime.Screen.RenderScale == 0.5f);
        // The display is an object in the persistent scene: some root must bear its name after the
        // first run, and none after the second.
        Do("ToggleFPS", () => runtime.Scenes.Persistent.Roots.Any(static root => root.Name == "FPS"));
        Do("ToggleFPS", () => runtime.Scenes.Persistent.Roots.All(static root => root.Name != "FPS"));
        Do("SetBackgroundRunning", () => !runtime.Services.Get<Device>().RunsInBackground);
        Do("NetworkDelay 0.5", static () => Play.Client.NetworkDelay == 0.5f);
        // Takes the delay away again, so that it doesn't hold up the commands that follow.
        Do("NetworkDelay 0");
        // The quotation marks keep the two words together as one argument.
        Do("ToastMessage \"Two words\"");
        Do("ShowNewHeroPopup 1100301 true", static () => Screen.Find<Game.Features.Economy.Summon.SummonNewHeroPopup>() is not null);
        Do("QuestShortcut InfluencePopup 0");
        // Two messages are expected, counting down from 1 to 0. Only the player's own lines are
        // compared, so the chatter of others doesn't matter.
        Do("AutoChat 0.1 2", static () => Chat().Where(static line => line.KID == Player.BrevansID).Select(static line => line.Message).SequenceEqual(["1", "0"]));
        // Killing heroes must spare the leader. SpawnHero then has to bring the leader back before
        // KillAll, whose check would otherwise hold already.
        Do("KillHero", static () => Characters.IsMyLeaderAlive());
        Do("KillLeader", static () => !Characters.IsMyLeaderAlive());
        Do("SpawnHero", static () => Characters.IsMyLeaderAlive());
        Do("KillAll", static () => !Characters.IsMyLeaderAlive());
        // The break in the connection must be seen first and the return into play after it, or the
        // wait below would end before anything had happened.
        Do("Disconnect", static () => Play.Client.IsReconnectFlow);
        play.Until(static () => Play.Client is { IsReconnectFlow: false, IsInPlay: true });

        Assert.Empty(faults);
        // A word in place of a number is turned down, and the last line names the parameter and
        // its type. An unknown command is turned down as well.
        Assert.False(console.Run("TimeScale fast"));
        Assert.Contains("TimeScale timeScale: number", console.Lines.Last(), StringComparison.Ordinal);
        Assert.False(console.Run("Nonsense"));

        // Unlike the one for the server's commands, this doesn't settle or look at the error code;
        // it waits only for the condition, if there is one.
        void Do(string typed, Func<bool>? isDone = null)
        {
            Assert.True(console.Run(typed), typed);
            if (isDone is not null && !play.Comes(isDone)) faults.Add($"{typed} didn't do it.");
        }

        ICheats Cheats() => runtime.Services.Get<ICheats>();
    }

    /// <summary>
    /// Throws when the table has no rows.
    /// </summary>
    private static T First<T>() where T : StaticInfoBase => TableManager.Instance.Rows<T>()[0];

    private static long Goods(eDefineGoods goods) => Player.BrevansData.GetGoods(goods);

    /// <summary>
    /// Puts the lines of all boards into one sequence, so that a check can cover them together.
    /// </summary>
    private static IEnumerable<InfluenceData> Trainings() => Player.InfluenceDataList.Values.SelectMany(static board => board);

    /// <summary>
    /// Reads the tab that holds All, and is evaluated afresh at each call, so a waiting condition
    /// sees new lines.
    /// </summary>
    private static IEnumerable<ChatDataPacket> Chat() =>
        GlobalManager.Instance.Runtime.Services.Get<ChatData>().ChatDataByTab[ChatTabType.All].Select(static line => line.PacketData);

    private static DeveloperTools BeginTools(Play play)
    {
        var tools = DeveloperTools.Begin(play.Game.Runtime);
        ConsoleCommand.RegisterCommandHandlers();
        return tools;
    }

    /// <summary>
    /// One step with the key down and one with it up, so that pressing the same key again counts as
    /// a new press.
    /// </summary>
    private static void Press(Play play, Key key)
    {
        play.Game.Runtime.Input.Press(key);
        play.Game.Host.Run(1);
        play.Game.Runtime.Input.Release(key);
        play.Game.Host.Run(1);
    }
}
