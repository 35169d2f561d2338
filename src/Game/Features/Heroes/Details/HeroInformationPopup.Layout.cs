using Common;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Player;
using Shared.Extensions;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Heroes.Details;

public sealed partial class HeroInformationPopup
{
    private const string EnoughColor = "#e9c892";
    private const string ShortColor = "#ec8f8f";
    private const long CollectionUnlock = 114;
    private const long AccessoryUnlock = 119;
    private const long CostumeUnlock = 122;
    private const long PotentialUnlock = 123;
    private const float PanelHeight = 372f;

    private readonly HeroStage _stage = new();
    private readonly EffectView _levelUpEffect = new("levelUp") { EffectScale = 2.5f, Anchor = Anchor.BottomCenter, Height = 130f };
    private readonly TierLabel _tierText = new();
    private readonly Label _heroNameText = new() { Size = 68f, Outline = 6f, OutlineColor = "night" };
    private readonly HeroGradeView _gradeView = new(starSize: 46f) { Width = 214f, Height = 48f };
    private readonly Label _heroLevelText = new() { Size = 44f, Color = "butter", Outline = 4f };
    private readonly Label _powerText = new() { Size = 44f, Color = "butter", Outline = 3f, Grow = 1f, Align = TextAlign.Center };
    private readonly RoundButton _showIllustrateButton = new("info");
    private readonly RoundButton _resetLevelButton = new("auto");
    private readonly RoundButton _potentialButton = new("dice");
    private readonly RoundButton _accessoryButton = new("ring");
    private readonly TabBar _panelTabs = new();
    private readonly HeroSkillPanel _skillPanel = new();
    private readonly HeroStatScroller _statScroller = new();
    private readonly Gauge _cardGauge = new("exp") { Height = 22f };
    private readonly Row _growButtons = new() { Gap = 30f, Even = true, Height = 126f };
    private readonly Button _upgradeButton = new() { Icon = "upgrade", TextSize = 44f };
    private readonly Button _levelUpButton = new(kind: ButtonKind.Primary) { Icon = "exp", TextSize = 44f };
    private readonly GuideHint _levelUpHint = new();
    private readonly GuideHint _upgradeHint = new();
    private readonly Label _notOwnedText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Height = 126f, Fit = TextFit.Wrap };
    private readonly SkillTooltip _skillTooltip = new();

    private BaseView[] HeroPanels => [_skillPanel, _statScroller];

    protected override Control CreateLayout()
    {
        _levelUpButton.Clicked += OnClickLevelUp;
        _levelUpButton.Held += OnPressedLevelUp;
        _levelUpButton.Add(_levelUpHint);
        _upgradeButton.Clicked += () =>
        {
            if (Decomposes(_heroData)) OnClickDecompose();
            else OnClickUpgrade();
        };
        _upgradeButton.Add(_upgradeHint);
        _skillPanel.SkillClicked += (skill, place) =>
        {
            _skillTooltip.SetData(skill);
            _skillTooltip.Open(place);
        };
        var tooltip = _skillTooltip.AsControl();
        tooltip.SetActive(false);
        return new Control { Children = [Wire(new Page { Surface = "page.honey", Counters = [new IconGoods(eDefineGoods.HeroExp).AsControl()], Content = [Stage(), Sheet()] }), tooltip] };
    }

    private Control Stage() => new()
    {
        Grow = 1f,
        Children =
        [
            _stage, _levelUpEffect,
            new Column { Anchor = Anchor.TopLeft, Gap = 6f, ChildAnchor = Anchor.TopLeft, Children = [_tierText, _heroNameText, _gradeView, _heroLevelText] },
            new Column
            {
                Anchor = Anchor.TopRight, Gap = 20f,
                Children =
                [
                    Link(new RoundButton("dress"), () => Raise(EventType.ShowHeroCostume, _heroData), CostumeUnlock),
                    Link(_potentialButton, () => Raise(EventType.ShowPotential, _heroData), PotentialUnlock),
                    Link(_accessoryButton, () => Raise(EventType.ShowAccessory, _heroData?.TID), AccessoryUnlock),
                ],
            },
            new RoundButton("next") { Anchor = Anchor.MiddleLeft, IsMirrored = true, OnClick = () => Raise(EventType.HeroInformationSelectPrevHero, _heroData?.TID) },
            new RoundButton("next") { Anchor = Anchor.MiddleRight, OnClick = () => Raise(EventType.HeroInformationSelectNextHero, _heroData?.TID) },
            new Row { Anchor = Anchor.BottomLeft, Children = [Link(_resetLevelButton, OnClickResetHeroLevel)] },
            new Row
            {
                Anchor = Anchor.BottomRight, Gap = 20f,
                Children = [Link(new RoundButton("book"), () => Raise(EventType.OpenCollectionDirectly, _heroData?.TID), CollectionUnlock), Link(_showIllustrateButton, () => Raise(EventType.ShowHeroIllust, _heroData?.TID))],
            },
            new Plate
            {
                Anchor = Anchor.BottomCenter, Corner = 28f, Width = 380f, Height = 72f, Padding = new Edges(16f, 0f),
                Children = [new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [new Image("power") { Width = 54f }, _powerText] }],
            },
        ],
    };

    private Plate Sheet()
    {
        _panelTabs.Add(Tab("UI_HeroInfo_Skills"));
        _panelTabs.Add(Tab("UI_HeroInfo_Stats"));
        _panelTabs.Changed += OnClickSwitchMode;
        _growButtons.Add(_upgradeButton);
        _growButtons.Add(_levelUpButton);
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
                        _cardGauge, _growButtons, Localized("UI_HeroInfo_NotOwned", _notOwnedText),
                    ],
                },
            ],
        };
    }

    /// <param name="unlockTID">The content that the button leads to; 0 for what is always open.</param>
    private static RoundButton Link(RoundButton button, Action clicked, long unlockTID = 0)
    {
        button.Clicked += clicked;
        if (unlockTID != 0) button.Add(new ContentConditionBlock(unlockTID) { Corner = 32f }.AsControl());
        return button;
    }

    private static void Raise(EventType type, object? what)
    {
        if (what is not null) EventManager.Instance.DispatchEvent(type, what);
    }

    private void ShowHero(HeroData hero, TableCharacter character)
    {
        SetNameTID(TableManager.Instance.Get<TableKeyword>((long)character.Keyword_CombatStyle)?.KeywordName ?? "");
        nameText?.Text = Texts.Find(nameTID);
        (_stage.Hero.Id, _stage.Hero.Skin) = HeroCards.FigureOf(hero, character);
        _stage.Tier = _tierText.Tier = character.Tier + 1;
        _tierText.Text = TableManager.Instance.TextTableData.GetTierText((eDefineTier)character.Tier);
        _heroNameText.Text = Texts.Find(character.NameTID);
        _gradeView.SetGrade(hero.Grade);
        var maxLevel = TableManager.Instance.Group<LevelDataGroup>()?.GetMaxLevel(character.LevelLink)?.Level ?? 0;
        _heroLevelText.Text = $"{Texts.Format("UI_Common_Text_1", Math.Max(1, hero.Level))}/{maxLevel}";
        _powerText.Text = CharacterStatTypeHelper.GetPower(hero, eDefinePresetType.None).ToPrettyString2();
    }

    private void RefreshLinks(HeroData hero, TableCharacter character)
    {
        var tables = TableManager.Instance;
        _showIllustrateButton.SetActive(character.GetFullImage(tables.Get<TableCharacterCostume>(hero.CostumeID)).Length > 0);
        _resetLevelButton.IsEnabled = hero.Level > 1;
        _potentialButton.IsEnabled = tables.Group<HeroGradeDataGroup>()?.GetMaxPotentialSlot(character.Tier) > 0;
        _accessoryButton.IsEnabled = hero.Level > 0 && tables.Rows<TableAccessoryUnLock>().Any(row => (int)row.HeroTier == character.Tier);
    }

    private void RefreshLevelUpButton(HeroData hero)
    {
        _growButtons.SetActive(hero.Level > 0);
        _notOwnedText.SetActive(hero.Level == 0);
        var isMax = _heroNextTierTable is null;
        var canRise = !isMax && HeroExp >= _heroTierTable!.HeroExpCost && hero.Stack >= _heroTierTable.HeroCost;
        _levelUpButton.Kind = canRise ? ButtonKind.Primary : ButtonKind.Violet;
        _levelUpButton.HasDot = canRise;
        _levelUpHint.SetActive(canRise && HeroGuide.WantsLevels);
        _levelUpButton.Text = Texts.Find(isMax ? "UI_Common_MAX_1" : "UI_HeroInfo_LevelUp");
        _levelUpButton.Under = isMax ? "" : Cost(HeroExp, _heroTierTable!.HeroExpCost, static amount => new BigInteger(amount).ToString());
    }

    private void RefreshUpgradeButton(HeroData hero)
    {
        var (isMax, cost) = (hero.Grade >= _maxHeroGrade, _gradeTable?.HeroCost ?? 0);
        var (canRise, decomposes) = (!isMax && _gradeTable is not null && hero.Stack >= cost, Decomposes(hero));
        _upgradeButton.Kind = canRise ? ButtonKind.Info : decomposes ? ButtonKind.Special : ButtonKind.Violet;
        _upgradeButton.HasDot = canRise;
        _upgradeHint.SetActive(canRise && HeroGuide.WantsGrades);
        _upgradeButton.Text = Texts.Find(decomposes ? "UI_HeroList_Decompose" : isMax ? "UI_Common_MAX_1" : "UI_HeroInfo_Upgrade");
        _upgradeButton.Under = isMax || cost == 0 ? $"{hero.Stack}" : Cost(hero.Stack, cost, static amount => $"{amount}");
        _cardGauge.Value = isMax || cost == 0 ? 1f : Math.Min(1f, (float)hero.Stack / cost);
    }

    /// <summary>Copies that no grade needs any more can be traded, where the game lets players do so.</summary>
    private bool Decomposes(HeroData? hero) => hero is { Stack: > 0 } && hero.Grade >= _maxHeroGrade && TableManager.Instance.TableConstant?.EnableDecomposeCard == true;

    private static string Cost(long held, long cost, Func<long, string> write) => $"<color={(held < cost ? ShortColor : EnoughColor)}>{write(held)}</color> / {write(cost)}";
}
