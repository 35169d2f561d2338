/*
 * Builds the hero page and fills in what depends on the hero: a stage with buttons and power on
 * top, and below it a sheet with tabs, their panels and the growth buttons. ReloadData, in the
 * other half of the class, first looks up the table rows and then calls ShowHero, RefreshLinks and
 * RefreshGrowth. These read the rows from fields, so calling them earlier would show the costs and
 * limits of the hero before. Buttons that need a hero go through ForHero.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Growth;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Hud;
using Shared.Extensions;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Details;

public sealed partial class HeroInformationPopup
{
    private const float PanelHeight = 372f;

    private readonly GrowthStage _stage;
    private readonly Label _powerText = new() { Size = 44f, Color = "butter", Outline = 3f, Grow = 1f, Align = TextAlign.Center };
    private readonly Label _powerGainText = new() { Size = 28f, Color = "#A8F08A", Outline = 3f };
    private readonly RoundButton _showIllustrateButton = new("info");
    private readonly RoundButton _resetLevelButton = new("auto");
    private readonly RoundButton _potentialButton = new("dice");
    private readonly RoundButton _accessoryButton = new("ring");
    private readonly TabBar _panelTabs = new();
    private readonly HeroSkillPanel _skillPanel = new();
    private readonly HeroStatScroller _statScroller = new();
    private readonly GrowthButtons _growthButtons;
    private readonly SkillTooltip _skillTooltip = new();

    /// <summary>
    /// The index in this array is the tab index and the value of _panelID: 0 for skills, 1 for
    /// stats. The order must match the tabs added in Sheet.
    /// </summary>
    private BaseView[] HeroPanels => [_skillPanel, _statScroller];

    protected override Control CreateLayout()
    {
        _skillPanel.SkillClicked += (skill, place) =>
        {
            _skillTooltip.SetData(skill);
            _skillTooltip.Open(place);
        };
        var tooltip = _skillTooltip.AsControl();
        // The tooltip starts hidden and opens at the place of the tapped skill. SetData,
        // ClosePopup and a change of tab hide it again.
        tooltip.SetActive(false);
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    Surface = "page.honey",
                    HelpButton = HelpLink.Button(2011, autoShow: false),
                    Counters = [new IconGoods(eDefineGoods.HeroExp).AsControl()],
                    Content = [Stage(), Sheet()],
                }),
                tooltip,
            ],
        };
    }

    /// <summary>
    /// Adds its buttons to the one _stage that the constructor made, so a second call would put
    /// them in twice.
    /// </summary>
    private GrowthStage Stage()
    {
        _stage.Add(new Column
        {
            Anchor = Anchor.TopRight, Gap = 20f,
            Children =
            [
                Link(new RoundButton("dress"), ForHero(GameEvents.ShowHeroCostume.Raise), ContentIDs.Costumes),
                Link(_potentialButton, ForHero(GameEvents.ShowPotential.Raise), ContentIDs.Potentials),
                Link(_accessoryButton, ForHero(static hero => GameEvents.ShowAccessory.Raise(hero.TID)), ContentIDs.Accessories),
            ],
        });
        _stage.Add(new Row { Anchor = Anchor.BottomLeft, Children = [Link(_resetLevelButton, OnClickResetHeroLevel)] });
        _stage.Add(new Row
        {
            Anchor = Anchor.BottomRight, Gap = 20f,
            Children =
            [
                Link(new RoundButton("book"), ForHero(static hero => GameEvents.OpenCollectionDirectly.Raise(hero.TID)), ContentIDs.Collections),
                Link(_showIllustrateButton, ForHero(static hero => GameEvents.ShowHeroIllust.Raise(hero.TID))),
            ],
        });
        _stage.Add(new Plate
        {
            Anchor = Anchor.BottomCenter, Corner = 28f, Width = 380f, Height = 72f, Padding = new Edges(16f, 0f),
            Children = [new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [new Image("power") { Width = 54f }, _powerText, _powerGainText] }],
        });
        return _stage;
    }

    private Plate Sheet()
    {
        // The order of these two calls gives the tabs their indices, which ShowPanel uses to pick
        // from HeroPanels.
        _panelTabs.Add(Tab("UI_HeroInfo_Skills"));
        _panelTabs.Add(Tab("UI_HeroInfo_Stats"));
        _panelTabs.Changed += OnClickSwitchMode;
        return new Plate("sheet")
        {
            Corner = 50f, Padding = new Edges(38f, 34f, 38f, 44f),
            Children =
            [
                new Column
                {
                    Gap = 22f,
                    Children =
                    [
                        _panelTabs, new Control { Height = PanelHeight, Children = [.. HeroPanels.Select(static panel => panel.AsControl())] },
                        _growthButtons.AsControl(),
                    ],
                },
            ],
        };
    }

    /// <param name="unlockTID">The content that the button leads to; 0 for what is always open.</param>
    private static RoundButton Link(RoundButton button, Action clicked, long unlockTID = 0)
    {
        button.Clicked += clicked;
        // The block is laid over the button as its child and gets the ID of the content; a button
        // with 0 has none.
        if (unlockTID != 0) button.Add(new ContentConditionBlock(unlockTID) { Corner = 32f }.AsControl());
        return button;
    }

    /// <summary>
    /// The returned action reads _heroData when it is clicked, not when the layout is built, so one
    /// button serves each hero the page shows later. Without a hero the click does nothing.
    /// </summary>
    private Action ForHero(Action<HeroData> show) => () =>
    {
        if (_heroData is { } hero) show(hero);
    };

    private void ShowHero(HeroData hero, TableCharacter character)
    {
        // The title of the page is the hero's combat style, or empty if that has no keyword row.
        // The hero's own name goes to the stage.
        SetNameTID(TableManager.Instance.Get<TableKeyword>((long)character.Keyword_CombatStyle)?.KeywordName ?? "");
        nameText?.Text = Texts.Find(nameTID);
        var maxLevel = TableManager.Instance.Group<LevelDataGroup>()?.GetMaxLevel(character.LevelLink)?.Level ?? 0;
        _stage.Show(HeroCards.FigureOf(hero, character), character.Tier, character.NameTID, hero.Grade, hero.Level, maxLevel);
        var power = CharacterStatTypeHelper.GetPower(hero, eDefinePresetType.None);
        // What one more level would add: 1,200 now and 1,260 a level ahead give 60. At level 0 or
        // without a next tier row the gain is 0, and the label is hidden below.
        var gain = hero.Level == 0 || _heroNextTierTable is null ? 0 : CharacterStatTypeHelper.GetPower(hero, eDefinePresetType.None, levelsAhead: 1) - power;
        _powerText.Text = power.ToPrettyString2();
        _powerGainText.Text = $"+{gain.ToPrettyString2()}";
        _powerGainText.SetActive(gain > 0);
    }

    private void RefreshLinks(HeroData hero, TableCharacter character)
    {
        var tables = TableManager.Instance;
        _showIllustrateButton.SetActive(character.GetFullImage().Length > 0);
        // Level 1 has nothing to reset; OnClickResetHeroLevel applies the same limit.
        _resetLevelButton.IsEnabled = hero.Level > 1;
        // If the table group is missing, this compares null with 0, which is false, so the button
        // is disabled.
        _potentialButton.IsEnabled = tables.Group<HeroGradeDataGroup>()?.GetMaxPotentialSlot(character.Tier) > 0;
        _accessoryButton.IsEnabled = hero.Level > 0 && tables.Rows<TableAccessoryUnLock>().Any(row => (int)row.HeroTier == character.Tier);
    }

    private void RefreshGrowth(HeroData hero)
    {
        var isMaxLevel = _heroNextTierTable is null;
        // A level needs both enough exp and enough cards. With costs of 500 exp and 2 cards, 500
        // and 2 are just enough, while 499 or 1 is not. The check for the maximum comes first, so
        // the costs aren't looked at when there is no next row.
        var canLevelUp = !isMaxLevel && HeroExp >= _heroTierTable!.HeroExpCost && hero.Stack >= _heroTierTable.HeroCost;
        // ReloadData sets _maxHeroGrade to 0 if it finds no grade group, and then any hero counts
        // as fully graded.
        var isMaxGrade = hero.Grade >= _maxHeroGrade;
        // Without a _gradeTable the cost shows as 0, but a comparison with null is false, so the
        // grade can't be bought. The last argument uses the same test as the click handler in the
        // constructor, so that the button shows what a click will do.
        _growthButtons.Show(
            hero.TID,
            hero.Level > 0,
            new GrowthStep(HeroExp, _heroTierTable?.HeroExpCost ?? 0, isMaxLevel, canLevelUp, HeroGuide.WantsLevels),
            new GrowthStep(hero.Stack, _gradeTable?.HeroCost ?? 0, isMaxGrade, !isMaxGrade && hero.Stack >= _gradeTable?.HeroCost, HeroGuide.WantsGrades),
            Decomposes(hero));
    }

    /// <summary>Copies that no grade needs any more can be traded, where the game lets players do so.</summary>
    private bool Decomposes(HeroData? hero) =>
        hero is { Stack: > 0 } && hero.Grade >= _maxHeroGrade && TableManager.Instance.TableConstant?.EnableDecomposeCard == true;
}
