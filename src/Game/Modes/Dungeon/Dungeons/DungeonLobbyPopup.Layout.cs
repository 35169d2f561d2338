/*
 * Builds the lobby's controls and fills them from the chosen dungeon and level. CreateLayout joins
 * the handlers to the buttons and puts together the stage with the boss above and the sheet with
 * buff, rewards, party and entry buttons below. The Show and Refresh methods each redraw one area,
 * so that an event can renew its own area without the rest. They read the dungeon, the level and
 * the level table as shared state, which must be set before they run. SetText also draws the buff,
 * because its line is made of translated words.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

public sealed partial class DungeonLobbyPopup
{
    /// <summary>
    /// The height is multiplied by the level's ThumbnailScale before use: a scale of 0.9 gives 590
    /// x 0.9 = 531. The width is not scaled.
    /// </summary>
    private const float BossHeight = 590f, BossWidth = 720f;
    private const float GroundHeight = 326f;
    private const float SlideSeconds = 0.3f;

    private readonly DungeonRoom _room = new() { Cut = 0.9f };
    /// <summary>
    /// Holds the boss and the light as one group, so that SlideRoom can move them together while
    /// the room stays in place.
    /// </summary>
    private readonly Control _owner = new("Owner");
    private readonly FigureView _boss = new() { Anchor = Anchor.BottomCenter, Offset = new(0f, -196f) };
    private readonly TierLabel _bossName = new(tier: 6) { Anchor = Anchor.Center, MostWidth = 700f };
    private readonly BossSkills _skills = new();
    private readonly Label _powerText = new() { Size = 44f, Color = "butter", Outline = 3f };
    private readonly Label _attackText = new() { Size = 36f, Outline = 3f };
    private readonly Label _defenseText = new() { Size = 36f, Outline = 3f };
    private readonly RoundButton _firstRewardButton = new("gift") { Width = 108f };

    /// <summary>
    /// Made in the constructor, because it takes instance methods as handlers and a field
    /// initializer can't refer to them.
    /// </summary>
    private readonly StepRibbon _steps;
    private readonly Image _buffIcon = new() { Width = 70f, Height = 70f };
    private readonly Label _buffText = new() { Size = 34f, Grow = 1f, Fit = TextFit.Wrap, Height = 84f };
    private readonly RewardGrid _rewards = new(columns: 2, rows: 1, frameSize: 104f) { Width = 222f };
    private readonly DropDown _presets = new() { Width = 400f };
    private readonly BattlePower _presetPower = new();
    /// <summary>
    /// One slot for each place, numbered from 0. The ground gets this same array, so filling a slot
    /// in RefreshFormation changes what stands on the ground. The number is what a hero's stored
    /// place is compared with.
    /// </summary>
    private readonly FormationSlot[] _formationCells = [.. Enumerable.Range(0, FormationGround.SlotCount).Select(static num => new FormationSlot(null, num))];
    private readonly FormationGround _ground;
    private readonly DungeonKeys _keys = new() { IsWide = true };
    private readonly Button _enterButton = new(kind: ButtonKind.Primary) { Name = "Enter" };
    private readonly Button _showButton = new(kind: ButtonKind.Special) { Name = "Show", Icon = "video" };
    private readonly GuideHint _enterHint = new();

    private readonly HelpLink _help = new() { AutoShow = true };
    private readonly DungeonQuickMatchPopup _quickMatchPopup = new();
    private readonly DungeonQuickResultPopup _quickResultPopup = new();
    private readonly DungeonFirstRewardPopup _firstRewardPopup = new();

    /// <summary>
    /// Handlers are added with +=, so this must run once for each popup; a second run would make
    /// one tap act twice.
    /// </summary>
    protected override Control CreateLayout()
    {
        _enterButton.Clicked += OnClickConfirm;
        _enterButton.Add(_enterHint);
        _showButton.Clicked += OnClickShowAdv;
        _firstRewardButton.Clicked += OnClickFirstReward;
        _presets.Changed += OnClickFormationChange;
        var helpButton = new RoundButton("info") { Name = "Help", Width = 76f };
        helpButton.AddComponent(_help);
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    HelpButton = helpButton,
                    Counters = [new RoundButton("menu") { Name = "List", OnClick = OnClickList }],
                    Content = [Stage(), Sheet()],
                }),
                _skills.Tooltip, _quickMatchPopup.AsControl(), _quickResultPopup.AsControl(), _firstRewardPopup.AsControl(),
            ],
        };
    }

    private Control Stage()
    {
        // The room goes on behind the head of the page and the upper edge of the sheet.
        _room.Margin = new Edges(-24f, -132f, -24f, -70f);
        // Both go into the group and not onto the stage, or the slide would leave one of them
        // behind.
        _owner.Add(new Painting("boss-light") { Width = 1240f, Anchor = Anchor.Center });
        _owner.Add(_boss);
        return new Control("Stage")
        {
            Grow = 1f, Margin = new Edges(0f, 0f, 0f, 40f),
            Children =
            [
                _room, new Painting("room-head") { Anchor = Anchor.Top, Margin = new Edges(-24f, -132f, -24f, 0f) },
                new Painting("room-foot") { Anchor = Anchor.Bottom, Margin = new Edges(-24f, 0f, -24f, -70f) },
                _owner,
                new Plate
                {
                    Anchor = Anchor.TopLeft, Corner = 34f, Width = 292f, Padding = new Edges(14f, 10f),
                    Children = [new Column { Gap = 2f, Children = [Fact("power", _powerText), Fact("attack", _attackText), Fact("defense", _defenseText)] }],
                },
                new Control { Anchor = Anchor.TopRight, Offset = new(-10f, 4f), Children = [Localized("UI_Dungeon_FirstWin", _firstRewardButton)] },
                new RoundButton("next") { Name = "Previous dungeon", IsMirrored = true, Anchor = Anchor.MiddleLeft, OnClick = OnClickPrevDungeon },
                new RoundButton("next") { Name = "Next dungeon", Anchor = Anchor.MiddleRight, OnClick = OnClickNextDungeon },
                new Column { Anchor = Anchor.Bottom, Gap = 6f, Children = [_bossName, _skills.List] },
            ],
        };
    }

    private Plate Sheet()
    {
        // The ground comes from the constructor without a height, so it gets one here before it is
        // placed in the column.
        _ground.Height = GroundHeight;
        var power = _presetPower.AsControl();
        power.Grow = 1f;
        return new Plate("sheet")
        {
            Corner = 50f, Padding = new Edges(34f, 62f, 34f, 30f),
            Children =
            [
                new Column
                {
                    Gap = 14f,
                    Children =
                    [
                        new Row
                        {
                            Gap = 22f, ChildAnchor = Anchor.Middle,
                            Children =
                            [
                                new Plate("well.now")
                                {
                                    Corner = 32f, Grow = 1f, Padding = new Edges(20f, 8f),
                                    Children = [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_buffIcon, _buffText] }],
                                },
                                _rewards,
                            ],
                        },
                        new Row
                        {
                            Gap = 18f, ChildAnchor = Anchor.Middle,
                            Children =
                            [
                                _presets, new Plate { Corner = 25f, Grow = 1f, Height = 72f, Padding = new Edges(14f, 0f), Children = [power] },
                                new RoundButton("formation") { Name = "Formation", OnClick = OnClickFormationEdit },
                            ],
                        },
                        _ground, _keys.AsControl(),
                        new Row
                        {
                            Gap = 28f, Height = 130f, Even = true,
                            Children =
                            [
                                Button("UI_Dungeon_QuickMatch", OnClickQuickMatch, icon: "haste"), Localized("UI_Dungeon_Enter", _enterButton), _showButton,
                            ],
                        },
                    ],
                },
                _steps,
            ],
        };
    }

    private static Row Fact(string icon, Label text) => new()
    {
        Gap = 10f, ChildAnchor = Anchor.Middle, Children = [new Image(icon) { Width = 54f, Height = 54f }, text],
    };

    public override void SetText()
    {
        base.SetText();
        // Texts can be asked for before a dungeon was chosen; then only those of the base are set.
        if (_dungeonTable is not { } row) return;
        nameText?.Text = Texts.Find(row.DungeonBannerName);
        _steps.Text = Texts.Format("UI_Dungeon_Level", _level);
        // A level without a table, or a boss without a character row, ends in an empty name.
        _bossName.Text = Texts.Find(TableManager.Instance.Get<TableCharacter>(_dungeonLevelTable?.DungeonBoss ?? 0)?.NameTID ?? "");
        ShowBuff();
    }

    /// <summary>
    /// Draws what needs no comparison with the former state: room, keys, map and the rewards of the
    /// level. A reward package that isn't found gives an empty grid, which also clears the rewards
    /// of the level before.
    /// </summary>
    private void ShowLevel(TableDungeon row)
    {
        _room.SetData(row);
        _keys.SetData(row);
        _ground.MapTID = row.DungeonMap;
        _rewards.Show(RewardData.CreateByPackageID(_dungeonLevelTable?.DungeonReward ?? 0)?.ToList() ?? []);
    }

    /// <summary>
    /// Draws the boss in two steps: the figure and skills only when the boss is another one, the
    /// three numbers each time, since they depend on the level too.
    /// </summary>
    private void ShowBoss()
    {
        if (TableManager.Instance.Get<TableCharacter>(_dungeonLevelTable?.DungeonBoss ?? 0) is not { } boss) return;
        // Levels can share a boss. Going from level 3 to 4 with the same one keeps the figure, so
        // it doesn't appear anew at each tap. The empty Id covers a view that has shown nobody
        // yet.
        if (_boss.Id.Length == 0 || _shownBoss != boss.ID)
        {
            _shownBoss = boss.ID;
            _boss.Show(boss, BossHeight * _dungeonLevelTable!.ThumbnailScale, BossWidth);
            _boss.PlayOnce("Appear");
            _skills.SetData(boss);
        }
        // The level goes into the numbers, so they are worked out even when the figure was kept.
        var (power, attack, defense) = CharacterStatTypeHelper.GetEnemy(boss, _level);
        _powerText.Text = BattlePower.TextOf(power);
        _attackText.Text = BattlePower.TextOf((long)attack);
        _defenseText.Text = BattlePower.TextOf((long)defense);
    }

    /// <summary>
    /// Follows a chain from the level to its Mechanism, and from there to the StatusDelta with the
    /// change in numbers. Each link may be missing: the id then falls back to 0 and the look-up
    /// goes on without an exception.
    /// </summary>
    private void ShowBuff()
    {
        var tables = TableManager.Instance;
        var buff = tables.Get<Mechanism>(_dungeonLevelTable?.DungeonBuff ?? 0);
        var change = tables.Get<StatusDelta>(buff?.StatusDelta ?? 0);
        // A twist may be for a kind of heroes or against a kind of foes.
        var keyword = tables.Get<TableKeyword>((long)(buff is { MyKeyword: eDefineKeyword.Keyword_All } ? buff.EnemyKeyword : buff?.MyKeyword ?? 0));
        // The keyword is the heroes' own unless that is Keyword_All, which singles nobody out;
        // then the foes' keyword is taken. Without a keyword the icon is hidden.
        _buffIcon.SetActive(keyword is not null);
        UIAssetHelper.LoadImageFromPath(_buffIcon, keyword?.KeywordIcon);
        // The level's text is a pattern with three places, filled in this order: keyword name,
        // stat name, signed value. Without a change there is nothing to fill in, so the line is
        // emptied.
        _buffText.Text = change is null
            ? ""
            : Texts.Format(_dungeonLevelTable!.DungeonBuffDesc, Texts.Find(keyword?.KeywordName ?? ""),
                CharacterStatTypeHelper.GetStatNameText(change.StatType, change.CalculationType),
                CharacterStatTypeHelper.GetStatValueText(change.Value, change.StatType, change.CalculationType, plusSymbol: true));
    }

    /// <summary>
    /// Draws the chosen preset: the names in the drop-down, the power and the hero of each slot. It
    /// is called by ReloadData, by formation events and after the player picks another preset.
    /// </summary>
    private void RefreshFormation()
    {
        // UpdateEvent calls this without looking whether the popup is open, so the test has to be
        // here.
        if (!IsActive) return;
        var presets = Player.GetFormationDatas(eDefinePresetType.PresetDungeon, FormationKind.Of(eDefinePresetType.PresetDungeon).PresetCount);
        // The stored number may lie past the end of the list: 4 with three presets becomes 2, the
        // last one.
        var num = Math.Min(Player.DungeonFormationNum, presets.Count - 1);
        _presets.Entries = FormationBar.NamesOf(presets, num);
        // The Changed event leads to OnClickFormationChange, which calls this method again, so a
        // selection made by code goes through SelectSilently.
        _presets.SelectSilently(num);
        _presetPower.SetData(eDefinePresetType.PresetDungeon, num);
        // Only the heroes' own keyword counts here, not the foes'. Without a buff it is
        // Keyword_All.
        var favoured = TableManager.Instance.Get<Mechanism>(_dungeonLevelTable?.DungeonBuff ?? 0)?.MyKeyword ?? eDefineKeyword.Keyword_All;
        foreach (var cell in _formationCells)
        {
            // HeroDict maps a hero to his place, so the search goes by value. An empty place finds
            // the default pair with key 0, and the slot is then given null.
            var hero = presets[num].HeroDict.FirstOrDefault(place => place.Value == cell.Num).Key;
            cell.SetData(hero == 0 ? null : Player.FindHeroData(hero));
            cell.SetWeaknessTarget(favoured);
        }
    }

    /// <summary>Without a key a show takes the place of the entrance, while the day has one left.</summary>
    private void RefreshEntryButtons()
    {
        if (_dungeonTable is not { } row) return;
        var show = PuppetShowOffer.Of(row.ADRewardGroupID);
        // Example: with a price of 1 and no key, a next show swaps the buttons. Without a next
        // show the entrance stays, and tapping it tells the player that the key is missing.
        var needsShow = Keys < row.Value && show.Next is not null;
        _enterButton.SetActive(!needsShow);
        _enterButton.Icon = IconGoods.IconOf(row.MetaID);
        _enterHint.SetActive(DungeonGuide.Wants(row));
        _showButton.SetActive(needsShow);
        // The button can be visible and still disabled, when a next show exists but can't be
        // watched now.
        _showButton.IsEnabled = show.IsAvailable;
        _showButton.Text = show.Text;
        // Forward needs both limits. At level 3 with 3 reached of 10, only the way back is open;
        // at level 10 of 10 the end of the table closes it, whatever the player's own limit says.
        _steps.SetReach(_level > FirstLevel, _level < _maxLevel && _level < _totalMaxLevel);
    }

    /// <summary>
    /// Without a dungeon there is no dot.
    /// </summary>
    private void RefreshFirstReward() => _firstRewardButton.HasDot = _dungeonTable is { } row && Player.DungeonData.IsRewardable(row.ID);

    /// <summary>The owner of the next room comes in from its side.</summary>
    private void SlideRoom(int step) =>
        _owner.Animate(_owner.Bounds.Width * step, 0f, SlideSeconds, x => _owner.LocalPosition = new(x, 0f, 0f)).With(Ease.Out).InRealTime();
}
