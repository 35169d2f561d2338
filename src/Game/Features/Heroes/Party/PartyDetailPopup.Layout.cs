/*
 * Builds the sheet that describes one fighter and fills its head. CreateLayout wires the taps and
 * places the controls once; Refresh then copies _characterTable, _portrait, _level and _grade into
 * them, so SetData has to write those fields before it calls Refresh. Buffs and stats are not part
 * of Refresh: they get their source from Follow or from the SetData that takes a table row.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Field.Popups;

namespace Honeymoor.Game.Features.Heroes.Party;

/// <summary>It lies over the lower part of the fight and leaves the party's row free, so that a tap there shows the next one.</summary>
public sealed partial class PartyDetailPopup
{
    /// <summary>
    /// Serves as the bottom margin of a sheet anchored to the bottom, so the sheet ends this far
    /// above the lower edge.
    /// </summary>
    private const float AbovePartyRow = 608f;

    private readonly Portrait _heroPortraitImage = new() { Width = 138f, TakesInput = false };
    private readonly Image _keywordIcon = new() { Width = 46f, Height = 46f };
    private readonly Label _heroNameText = new() { Kind = TextKind.Head, Size = 40f };
    private readonly Label _levelText = new() { Size = 30f };
    private readonly HeroGradeView _heroGrade = new(starSize: 32f) { Width = 150f, Height = 34f };
    private readonly Label _targetText = new() { Kind = TextKind.Body, Size = 26f, Fit = TextFit.Wrap };
    private readonly Slot _skillIcon = new() { Width = 96f };
    private readonly Slot _criticalIconImage = new() { Width = 96f };
    private readonly RoundButton _informationButton = new("info") { Width = 76f };
    private readonly BuffListPanel _buffListPanel = new();
    private readonly HeroStatScroller _heroStatScroller = new() { IsDisplayRealTimeStatValue = true };
    private readonly SkillTooltip _skillTooltip = new();

    protected override Control CreateLayout()
    {
        // Both handlers read _characterTable when the tap comes, so wiring them once serves
        // whoever is shown later. ShowSkill ignores a missing skill.
        _skillIcon.Clicked += () => ShowSkill(_characterTable?.ActiveSkillTable, _skillIcon);
        _criticalIconImage.Clicked += () => ShowSkill(_characterTable?.CriticalSkillTable, _criticalIconImage);
        _informationButton.Clicked += OnClickHeroInformation;
        var (stats, buffs, tooltip) = (_heroStatScroller.AsControl(), _buffListPanel.AsControl(), _skillTooltip.AsControl());
        (stats.Height, buffs.Height) = (372f, 62f);
        // Hidden until ShowSkill opens it at the tapped slot; Calm hides it again when the popup
        // opens or closes.
        tooltip.SetActive(false);
        return new Control
        {
            Children =
            [
                new Plate("sheet")
                {
                    Anchor = Anchor.Bottom, Margin = new Edges(24f, 0f, 24f, AbovePartyRow), Padding = new Edges(30f, 26f), Corner = 44f,
                    Children = [new Column { Gap = 14f, Children = [Head(), buffs, stats] }],
                },
                tooltip,
            ],
        };
    }

    private Row Head() => new()
    {
        Gap = 16f, ChildAnchor = Anchor.Middle,
        Children =
        [
            _heroPortraitImage,
            new Column
            {
                Grow = 1f, Gap = 2f,
                Children =
                [
                    new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [_keywordIcon, _heroNameText] },
                    new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [_levelText, _heroGrade] },
                    _targetText,
                ],
            },
            _criticalIconImage,
            _skillIcon,
            new Column { Gap = 8f, Children = [new RoundButton("x", ButtonKind.Danger) { Width = 76f, OnClick = OnClickClose }, _informationButton] },
        ],
    };

    private void Refresh()
    {
        // SetText calls this as well, perhaps before a SetData has supplied a row; the controls
        // then stay as they are.
        if (_characterTable is not { } row) return;
        _heroNameText.Text = Texts.Find(row.NameTID);
        (_heroPortraitImage.FigureId, _heroPortraitImage.Skin) = GameAssets.FigureIn(_portrait);
        // The table counts tiers from one lower than the controls do: a row of tier 0 is drawn as
        // tier 1.
        _heroPortraitImage.Tier = row.Tier + 1;
        _levelText.Text = Texts.Format("UI_Common_Text_1", _level);
        _heroGrade.SetGrade(_grade);
        _keywordIcon.Icon = HeroCards.KeywordIcon(row.Keyword_CombatStyle);
        // A preview from a table row has no Target, and OnClickHeroInformation does nothing
        // without one, so the button goes away.
        _informationButton.SetActive(_checkTargetCharacterRealTime);
        Show(_skillIcon, row.ActiveSkillTable, row.Tier);
        Show(_criticalIconImage, row.CriticalSkillTable, row.Tier);
        _targetText.Text = HeroSkillPanel.GetTargetText(row);
    }

    private static void Show(Slot place, TableSkill? skill, int tier)
    {
        // A character without this skill loses the slot altogether. Otherwise the icon is the last
        // part of the skill's path, "a/b/c" giving "c".
        place.SetActive(skill is not null);
        (place.Icon, place.Tier) = (Path.GetFileName(skill?.SkillIcon ?? ""), tier + 1);
    }
}
