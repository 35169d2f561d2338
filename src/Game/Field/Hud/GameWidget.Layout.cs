/*
 * Builds the controls of the field's screen and ties their taps to the handlers. CreateLayout
 * hangs the top, the sides, the bottom and the folding menu into _main, and each helper returns or
 * fills one of these. Foot leads to MenuRow, where Menu and Entry fill _menuButtons, _menuEntries
 * and _blocks; the guide and the button handlers look things up there later, so the layout has to
 * come first. It may be built only once for a widget, since a second run would add the same keys
 * again and the dictionaries would throw.
 */
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Features.Economy.ItemLog;
using Honeymoor.Game.Features.Economy.Shop.Currencies;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Service;

namespace Honeymoor.Game.Field.Hud;

public partial class GameWidget
{
    /// <summary>
    /// Buttons are labelled from 1 but count from 0: the three read 1, 2 and 3 and stand for the
    /// presets 0, 1 and 2.
    /// </summary>
    private const int PresetCount = 3;
    private static readonly Edges ScreenMargin = new(16f, 14f, 24f, 18f);
    /// <summary>
    /// The tiles of the bottom row in their order on the screen. Each one needs its Menu call in
    /// MenuRow, or the lookup in _menuButtons throws while the row is built.
    /// </summary>
    private static readonly MenuToggle[] Menus =
    [
        MenuToggle.Hero, MenuToggle.Inventory, MenuToggle.Upgrade, MenuToggle.Contents, MenuToggle.Quest, MenuToggle.SummonShop,
    ];

    private readonly SafeArea _main = new("Main") { Ground = TextGround.Picture };
    private readonly PortraitDialog _portraitDialog = new();

    private readonly TotalCurrencyPanel _totalCurrency = new();
    private readonly RoundButton _menuButton = new("menu") { Width = 76f };
    private readonly Control _menuPanel = new("Menu");
    private readonly PlateButton _forumButton = new(icon: "chat");
    /// <summary>
    /// Starts below the fixed rows at the top: 14 of margin, then 94, 76 and 62 with a gap of 16
    /// after each make 294, where the boss gauges begin. That leaves 140 for them above the side
    /// columns. Change this and the right column along with the heights of those rows.
    /// </summary>
    private readonly Column _left = new("Left") { Anchor = Anchor.TopLeft, Margin = new Edges(22f, 434f, 0f, 0f), Gap = 46f };
    private readonly Column _right = new("Right") { Anchor = Anchor.TopRight, Margin = new Edges(0f, 434f, 22f, 0f), Gap = 46f };
    /// <summary>
    /// Holds the pointers to bosses that TakeTracer adds when they are needed. It takes no input,
    /// so it doesn't catch taps meant for the field.
    /// </summary>
    private readonly Control _tracers = new("Tracers") { TakesInput = false };
    private readonly Column _bottom = new("Bottom") { Anchor = Anchor.Bottom, Gap = 22f };
    private readonly Column _menus = new("Menus") { Gap = 22f, Padding = new Edges(0f, 22f, 0f, 0f) };

    private readonly BossButton _bossButton = new();
    private readonly EventMonsterButton _eventMonsterButton;
    private readonly RoundButton _autoBossButton = new("auto-boss");
    private readonly BossGauges _bossGauges = new();
    private readonly RoundButton _reviveButton = new("revive", ButtonKind.Primary) { Width = 80f };

    private readonly QuestPanel _quests = new();
    private readonly RoundButton _crewButton = new("crew", ButtonKind.Info) { Width = 80f };
    private readonly List<PlateButton> _presetButtons = [];
    private readonly QuickSlot _quickSlot;
    /// <summary>
    /// Shared by all menus: it holds the entries of every menu at once, and ShowEntries picks those
    /// to be seen.
    /// </summary>
    private readonly Row _entries = new("Entries") { Gap = 12f, Height = 78f, Even = true };
    /// <summary>
    /// Menu tiles and their entries share this dictionary, so a menu and its first page need
    /// different keys, such as Hero and HeroList.
    /// </summary>
    private readonly Dictionary<MenuToggle, PlateButton> _menuButtons = [];
    /// <summary>
    /// Locks of entries only. The lock on a menu's own tile isn't kept here, so OpenFirst has to be
    /// asked for an entry, not for a menu.
    /// </summary>
    private readonly Dictionary<MenuToggle, ContentConditionBlock> _blocks = [];
    private readonly Dictionary<MenuToggle, IReadOnlyList<PlateButton>> _menuEntries = [];
    private readonly RoundButton _closeAllButton = new("x", ButtonKind.Danger) { Width = 80f };
    private readonly RoundButton _backButton = new("back") { Width = 76f, Anchor = Anchor.TopCenter };
    private readonly Button _autoButton = new(kind: ButtonKind.Go) { Icon = "auto", Height = 80f, Grow = 1f };
    private readonly Button _partyControl = new() { Icon = "move", Height = 80f, Grow = 1f };

    private readonly RoundButton _eventsButton = new("gift");
    private readonly RoundButton _attendanceButton = new("calendar");
    private readonly RoundButton _legendCostumeButton = new("dress");
    private readonly RoundButton _rouletteButton = new("wheel");
    private readonly PlateButton _mailButton = new(icon: "mail");
    private readonly PlateButton _noticeButton = new(icon: "post");
    private readonly PlateButton _rankingButton = new(icon: "trophy");
    private readonly ProfilePanel _profile;
    private readonly ChatPanel _chat;
    private readonly OfferButtons _offers;

    protected override Control CreateLayout()
    {
        _main.Add(_tracers);
        _main.Add(new Column
        {
            Anchor = Anchor.Top, Margin = ScreenMargin, Gap = 16f,
            Children = [Head(), Area(), new Control { Height = 62f, Children = [new BuffPanel().AsControl()] }, _bossGauges],
        });
        FillSides();
        _main.Add(_left);
        _main.Add(_right);
        var chat = _chat.AsControl();
        chat.Margin = new Edges(16f, 0f, 24f, 0f);
        _bottom.Add(chat);
        _bottom.Add(Goals());
        _bottom.Add(Foot());
        _main.Add(_bottom);
        _main.Add(MenuPanel());
        // Stories are told above the player's goals, so that nothing below is out of reach meanwhile.
        var story = _portraitDialog.AsControl();
        story.Margin = new Edges(0f, 0f, 0f, 760f);
        // The story and the currency panel hang beside _main rather than in it, so its safe area
        // doesn't bound them.
        return new Control { Children = [_main, story, _totalCurrency.AsControl()] };
    }

    private Row Head()
    {
        // The currency panel is closed before the menu unfolds, and the menu's line for currencies
        // folds the menu in turn, so they make way for each other. Whether there is a forum is
        // asked at each opening, so the line follows a page that comes or goes later.
        _menuButton.Clicked += () =>
        {
            _totalCurrency.OnTotalCurrencyEnabled(false);
            _forumButton.SetActive(ZED5Manager.Instance.HasPage(PublisherPage.Forum));
            _menuPanel.SetActive(true);
            _menuPanel.FadeIn();
        };
        var profile = _profile.AsControl();
        var (gold, ruby) = (new IconGoods(eDefineGoods.Gold) { OnClick = OnClickMoreGoods }.AsControl(),
            new IconGoods(eDefineGoods.Ruby) { OnClick = OnClickMoreGoods }.AsControl());
        // Both goods grow by the same share, so they split evenly the width that the profile and
        // the menu button leave.
        gold.Grow = ruby.Grow = 1f;
        return new Row { Gap = 12f, Height = 94f, ChildAnchor = Anchor.Middle, Children = [profile, gold, ruby, _menuButton] };
    }

    private Row Area()
    {
        // The handler takes an optional guide target, and a method with a parameter can't be
        // assigned to an Action directly. The lambda calls it without one; the same goes for the
        // other wrapped handlers below.
        var rank = new RankProgressPanel { OnClick = () => OnClickRank() }.AsControl();
        rank.Grow = 1f;
        // Has to come before the row is made, because the spread below copies the camera buttons
        // at that moment.
        AddCameraButtons();
        return new Row
        {
            Gap = 12f, Height = 76f, ChildAnchor = Anchor.Middle,
            Children = [rank, new Image("camera") { Width = 46f }, .. CameraButtons],
        };
    }

    /// <summary>A tap beside the panel folds it.</summary>
    private Control MenuPanel()
    {
        // Ten lines in two columns make five rows. The forum is the last of them, so hiding it
        // moves no other line.
        var lines = new Grid
        {
            Columns = 2, ColumnGap = 14f, RowGap = 14f,
            Children =
            [
                Line("UI_Hud_Mail", _mailButton, () => OnClickMail()), Line("UI_Hud_Notice", _noticeButton, () => OnClickNotice()),
                Line("UI_Hud_Ranking", _rankingButton, () => OnClickRanking()),
                Line("UI_Hud_HallOfFame", new PlateButton(icon: "laurel"), () => OnClickHallOfFame()),
                Line("UI_ItemLogPopup_Title", new PlateButton(icon: "scroll"), () => Hub.Own<ItemLogPopup>().Toggle()),
                Line("UI_Hud_Profile", new PlateButton(icon: "profile"), () => OnClickProfile()),
                Line("UI_Currency_Title", new PlateButton(icon: "gold"), () => _totalCurrency.OnTotalCurrencyEnabled(true)),
                Line("UI_Hud_Sleep", new PlateButton(icon: "sleep"), () => OnClickSleepMode()),
                Line("UI_Hud_Option", new PlateButton(icon: "gears"), OnClickOption),
                Line("UI_Hud_Forum", _forumButton, OnClickForum),
            ],
        };
        _menuPanel.Add(new TapArea(() => _menuPanel.SetActive(false)));
        _menuPanel.Add(new Plate("plate.menu")
        {
            Anchor = Anchor.TopRight, Width = 560f, Margin = new Edges(0f, 116f, 24f, 0f), Padding = new Edges(20f), Children = [lines],
        });
        // Starts folded; the menu button in the head unfolds it.
        _menuPanel.SetActive(false);
        return _menuPanel;

        PlateButton Line(string tid, PlateButton button, Action clicked)
        {
            // Handlers run in the order they were added, so the panel has folded before the line's
            // own action opens anything.
            button.Clicked += () => _menuPanel.SetActive(false);
            button.Clicked += clicked;
            return Localized(tid, button);
        }
    }

    private void FillSides()
    {
        _left.Add(Side("UI_Hud_Events", _eventsButton, () => OnClickContentsEventList()));
        _left.Add(Side("UI_Hud_Attendance", _attendanceButton, OnClickAttendance, AttendanceContent));
        _left.Add(Side("UI_Hud_Costume", _legendCostumeButton, OnClickLegendCostume, ContentIDs.Costumes));
        _left.Add(Side("UI_Hud_Roulette", _rouletteButton, OnClickRoulleteEvent));
        _left.Add(_offers.ADRemove);
        // Both boss buttons are added for good, and SetBossButton shows those that the present
        // rank has a monster for. The column as a whole is switched off when an event monster is
        // called.
        _right.Add(_bossButton.AsControl());
        _right.Add(_eventMonsterButton.AsControl());
        _right.Add(Side("UI_Hud_AutoBoss", _autoBossButton, OnToggleBossAutoSummon, ContentIDs.AutoBoss));
        // Six would reach behind the player's goals.
        _right.Add(_offers.Packages);
    }

    /// <param name="unlockTID">The content that the button belongs to; 0 for what is always open.</param>
    private RoundButton Side(string tid, RoundButton button, Action clicked, long unlockTID = 0)
    {
        button.Clicked += clicked;
        // The lock sits on the button itself. Without an ID, as for the events and the roulette,
        // the button gets none here.
        if (unlockTID != 0) button.Add(new ContentConditionBlock(unlockTID) { Corner = 32f }.AsControl());
        return Localized(tid, button);
    }

    private Row Goals()
    {
        _crewButton.Clicked += OnClickCrewChat;
        _crewButton.Add(new ContentConditionBlock(ContentIDs.Crews) { Corner = 32f }.AsControl());
        // The button keeps its place among the children, and RefreshReviveButtonState shows it
        // only while somebody of the party has fallen.
        _reviveButton.Clicked += OnClickRevivalParty;
        var quests = _quests.AsControl();
        quests.Grow = 1f;
        return new Row
        {
            Margin = new Edges(16f, 0f, 24f, 0f), Gap = 18f, ChildAnchor = Anchor.Middle, Children = [quests, _reviveButton, MeterButton, _crewButton],
        };
    }

    private Tray Foot()
    {
        // The row of entries is added while still empty, which puts it ahead of the menu tiles.
        // MenuRow, called next, fills it through its Menu calls.
        _menus.Add(_entries);
        _menus.Add(MenuRow());
        return new Tray
        {
            Padding = new Edges(22f, 26f, 22f, 18f),
            Children = [new Column
            {
                Children = [new PartyPanel().AsControl(), new Control { Padding = new Edges(0f, 22f, 0f, 0f), Children = [Controls()] }, _menus],
            }],
        };
    }

    private Row Controls()
    {
        _autoButton.Clicked += () => OnClickAuto();
        _partyControl.Clicked += OnTogglePartyControl;
        for (var num = 0; num < PresetCount; num++)
        {
            // A copy for each turn of the loop. The lambdas would otherwise share the one loop
            // variable, and every button would ask for preset 3, the value left after the loop,
            // instead of 0, 1 or 2.
            var preset = num;
            _presetButtons.Add(new PlateButton($"{num + 1}") { Form = PlateButtonForm.Sign, Surface = "plate.choice", OnClick = () => OnClickPreset(preset) });
        }
        return new Row
        {
            Gap = 14f, Height = 86f, ChildAnchor = Anchor.Middle,
            Children =
            [
                Localized("UI_Hud_Auto", _autoButton), .. _presetButtons, _quickSlot.AsControl(),
                new PlateButton(icon: "plus") { Form = PlateButtonForm.Sign, Surface = "plate.empty", Height = 78f, OnClick = () => OnClickQuickSlotSelect() },
                Localized("UI_Hud_Control", _partyControl), new RoundButton("menu") { Width = 76f, OnClick = OnClickQuickMenu },
            ],
        };
    }

    private Row MenuRow()
    {
        // Arguments are evaluated before the call, so the entries are registered ahead of their
        // menu. In each menu with a lock, the ID given to the tile is that of its first entry, so
        // the tile opens together with it. Keep them in step when entries are moved.
        Menu(MenuToggle.Hero, "UI_Hud_Hero", "heroes", OnToggleHero, 0,
            Entry(MenuToggle.HeroList, "UI_Hud_Hero", "heroes", OnClickHeroList),
            Entry(MenuToggle.Formation, "UI_Hud_Formation", "formation", OnClickFormation, ContentIDs.Formation),
            Entry(MenuToggle.Pet, "UI_Hud_Pet", "pet", () => OnClickPet(), ContentIDs.Pets),
            Entry(MenuToggle.HeroCollection, "UI_Hud_Collection", "book", () => OnClickCollection(), ContentIDs.Collections));
        // Has no entries, so its tap goes straight to the popup. Menu still stores an empty list,
        // which keeps the key known to _menuEntries.
        Menu(MenuToggle.Inventory, "UI_Hud_Inventory", "bag", OnClickInventory, 0);
        Menu(MenuToggle.Upgrade, "UI_Hud_Upgrade", "upgrade", OnToggleUpgrade, ContentIDs.Training,
            Entry(MenuToggle.Influence, "UI_Hud_Influence", "training", OnClickInfluence, ContentIDs.Training),
            Entry(MenuToggle.Relic, "UI_Hud_Relic", "relic", OnClickRelic, ContentIDs.Relics),
            Entry(MenuToggle.MonsterLab, "UI_Hud_MonsterLab", "lab", OnClickMonsterLab, ContentIDs.MonsterLab),
            Entry(MenuToggle.Mastery, "UI_Hud_Mastery", "traits", OnClickMastery, ContentIDs.Traits));
        Menu(MenuToggle.Contents, "UI_Hud_Contents", "contents", OnClickContents, ContentIDs.Dungeons,
            Entry(MenuToggle.DailyDungeon, "UI_Hud_Dungeon", "dungeon", OnClickDungeon, ContentIDs.Dungeons),
            Entry(MenuToggle.Arena, "UI_Hud_Arena", "arena", () => OnClickArena(), ContentIDs.Arena),
            Entry(MenuToggle.Tower, "UI_Hud_Tower", "tower", () => OnClickTower(), ContentIDs.Tower),
            Entry(MenuToggle.Labyrinth, "UI_Hud_Labyrinth", "maze", OnClickLabyrinth, ContentIDs.Labyrinth));
        // Missions stand first and unlock the tile, yet OnToggleQuest prefers the kitchen as soon
        // as that is open. Moving the entries doesn't change which page the tile leads to.
        Menu(MenuToggle.Quest, "UI_Hud_Quest", "quest", () => OnToggleQuest(), ContentIDs.Missions,
            Entry(MenuToggle.Mission, "UI_Hud_Mission", "missions", () => OnClickMission(), ContentIDs.Missions),
            Entry(MenuToggle.DailyCook, "UI_Hud_DailyCook", "pie", () => OnClickDailyCook(), ContentIDs.DailyCook),
            Entry(MenuToggle.SeasonPass, "UI_Hud_SeasonPass", "pass", () => OnClickSeasonPass(), ContentIDs.SeasonPass),
            Entry(MenuToggle.Suppression, "UI_Hud_Suppression", "wanted", () => OnClickSuppressionMission(), ContentIDs.Requests));
        // The last three entries share one popup and one lock and differ only in the tab that
        // OpenShop sets; the monthly shop is the VIP tab.
        Menu(MenuToggle.SummonShop, "UI_Hud_Shop", "shop", () => OnToggleSummon(), ContentIDs.Summon,
            Entry(MenuToggle.Summon, "UI_Hud_Summon", "summon", () => OnClickSummon(), ContentIDs.Summon),
            Entry(MenuToggle.Shop, "UI_Hud_Shop", "shop", () => OnClickDefaultShop(), ContentIDs.Shop),
            Entry(MenuToggle.DailyShop, "UI_Hud_DailyShop", "sun", () => OnClickDailyShop(), ContentIDs.Shop),
            Entry(MenuToggle.MonthlyShop, "UI_Hud_MonthlyShop", "ruby", () => OnClickVIPShop(), ContentIDs.Shop));
        // By now the row holds the twenty entries of all menus, so this has to follow the last
        // Menu call. It makes the hero menu the one shown at the start.
        ShowEntries(MenuToggle.Hero);
        _closeAllButton.Clicked += OnClickCloseAllMenu;
        _backButton.Clicked += OnClickBack;
        return new Row
        {
            Gap = 8f, Even = true,
            Children =
            [
                .. Menus.Select(menu => _menuButtons[menu]),
                new Column { Width = 84f, Gather = 0.5f, Gap = 8f, Children = [_closeAllButton, _backButton] },
            ],
        };
    }

    /// <summary>A menu with its entries, which take the place of those of the menu before when it is chosen.</summary>
    /// <param name="unlockTID">The content that is the first to open in it; 0 for menus that are always open.</param>
    private void Menu(MenuToggle toggle, string tid, string icon, Action clicked, long unlockTID, params IReadOnlyList<PlateButton> entries)
    {
        var tile = Localized(tid, new PlateButton(icon: icon) { Form = PlateButtonForm.Tile, Surface = "plate.menu" });
        // Added before the menu's own action, so the entries have changed by the time that action
        // opens or closes a page.
        tile.Clicked += () => ShowEntries(toggle);
        tile.Clicked += clicked;
        if (unlockTID != 0) tile.Add(new ContentConditionBlock(unlockTID) { Corner = 32f }.AsControl());
        // Add throws on a key that is already there, so a toggle can be used for one tile or one
        // entry only.
        _menuButtons.Add(toggle, tile);
        _menuEntries.Add(toggle, entries);
        foreach (var entry in entries) _entries.Add(entry);
    }

    /// <param name="unlockTID">The content that the entry leads to; locked ones say what opens them. 0 for what is always open.</param>
    private PlateButton Entry(MenuToggle toggle, string tid, string icon, Action clicked, long unlockTID = 0)
    {
        var button = Localized(tid, new PlateButton(icon: icon) { OnClick = clicked });
        _menuButtons.Add(toggle, button);
        // An entry that is always open, such as the hero list, leaves without a block. OpenFirst
        // finds nothing for it in _blocks and opens it directly.
        if (unlockTID == 0) return button;
        // Unlocking only raises the flag _hasOpened here; no page is opened and nothing is redrawn
        // from this callback.
        var block = new ContentConditionBlock(unlockTID)
        {
            LockAnchor = Anchor.MiddleLeft,
            OnUnlockedContents = _ => _hasOpened = true,
        };
        // The same block is both kept by key and hung on the button, so OpenFirst asks the very
        // lock that the player sees.
        _blocks.Add(toggle, block);
        button.Add(block.AsControl());
        return button;
    }
}
