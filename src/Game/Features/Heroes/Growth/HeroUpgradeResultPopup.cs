/*
 * Shows what a hero has gained with its latest grade. SetData looks the hero up, keeps it and has
 * the base class show the stars; ShowTexts then compares the table rows of the present grade and
 * the one below. The hero must already carry its new grade by then, as the old one is taken to be
 * one less. SetText runs ShowTexts again for the kept hero.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Roster;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Growth;

/// <summary>The new grade of a hero: its stats before and after, and what the grade opens.</summary>
public sealed class HeroUpgradeResultPopup : UpgradeResultPopup
{
    /// <summary>
    /// Sets the order of the lines. _changes is built from this array and shares its indexes, so a
    /// stat added here gets its own line.
    /// </summary>
    private static readonly eDefineStatType[] Stats =
        [eDefineStatType.Health, eDefineStatType.Attack, eDefineStatType.Defense, eDefineStatType.Hit, eDefineStatType.Dodge, eDefineStatType.CriticalFactor];

    private readonly StatChange[] _changes = [.. Stats.Select(static _ => new StatChange())];
    private readonly Label _potentialUnlockText = new() { Size = 32f, Align = TextAlign.Center, Color = "gain" };
    private readonly Label _accessoryUnlockText = new() { Size = 32f, Align = TextAlign.Center, Color = "gain" };
    private HeroData? _heroData;

    private static TableManager Tables => TableManager.Instance;

    public void SetData(long tID)
    {
        // If the hero or its character row is missing, the popup stays as it was.
        if (DataManager.Instance.FindHeroData(tID) is not { CharacterTable: { } character } hero) return;
        _heroData = hero;
        ShowGrade(eDefineMetaType.Hero, tID, hero.Grade);
        ShowTexts(hero, character);
    }

    public override void SetText()
    {
        base.SetText();
        if (_heroData is { CharacterTable: { } character } hero) ShowTexts(hero, character);
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Gap = 16f,
        Content =
        [
            .. Head, .. _changes,
            Localized("UI_HeroUpgrade_Potential", _potentialUnlockText), Localized("UI_HeroUpgrade_Accessory", _accessoryUnlockText),
        ],
    });

    private void ShowTexts(HeroData hero, TableCharacter character)
    {
        var grades = Tables.Group<HeroGradeDataGroup>();
        // For a hero now at grade 4 these are the rows of grades 3 and 4; either may be null.
        var (before, after) = (grades?.FindTable(character.Tier, hero.Grade - 1), grades?.FindTable(character.Tier, hero.Grade));
        // The health rate speaks for the whole grade here. The base class skips null rates: 0.5
        // and 0.75 are written as 50 and 75, but without the earlier row 75 stands alone.
        ShowTexts(character.NameTID, before?.GetStat(eDefineStatType.Health), after?.GetStat(eDefineStatType.Health));
        // The comparison needs the stats of the hero's level; without them the lines below stay as
        // last shown.
        if (Tables.Group<LevelDataGroup>()?.FindTable(character.LevelLink, hero.Level) is not { } level) return;
        for (var i = 0; i < Stats.Length; i++) _changes[i].Show(Stats[i], GetStatText(Stats[i], before), GetStatText(Stats[i], after));
        // The number of slots has to change: 1 to 2 shows the text, 2 to 2 doesn't. With no
        // earlier row, a number above 0 counts as a change.
        _potentialUnlockText.SetActive(after is { PotentialPowerSlot: > 0 } && before?.PotentialPowerSlot != after.PotentialPowerSlot
            && IsOpen(ContentIDs.Potentials));
        // A row must name exactly this tier and grade; one for a lower grade doesn't count.
        _accessoryUnlockText.SetActive(IsOpen(ContentIDs.Accessories) && Tables.Rows<TableAccessoryUnLock>()
            .Any(row => (int)row.HeroTier == character.Tier && row.HeroGrade == hero.Grade));

        // Both texts use the same level, so only the grade sets them apart: a level stat of 1000
        // with rates 0.5 and 0.75 gives 1500 and 1750.
        string GetStatText(eDefineStatType type, TableHeroGrade? grade) =>
            grade is null
            ? ""
            : CharacterStatTypeHelper.GetStatText(type, level.GetStat(type, 0) * (1f + grade.GetStat(type)), character.BasicSkillTable, false);
    }

    /// <summary>
    /// Content without an unlock row counts as closed.
    /// </summary>
    private static bool IsOpen(long unlockTID) => Tables.Get<TableContentUnLock>(unlockTID) is { } row && !DataManager.Instance.CheckBlockCondition(row);

    private sealed class StatChange : Control
    {
        private readonly Image _icon = new() { Width = 46f, Height = 46f };
        private readonly Label _nameText = new() { Kind = TextKind.Body, Size = 28f, Grow = 1f };
        private readonly Label _prevText = new() { Size = 30f, Width = 170f, Align = TextAlign.Right, Color = "soft" };
        private readonly Label _currentText = new() { Size = 34f, Width = 190f, Align = TextAlign.Right };

        public StatChange() : base("Change")
        {
            Add(new Plate("well.row")
            {
                Height = 64f, Padding = new Edges(14f, 0f, 20f, 0f),
                Children = [new Row
                {
                    Gap = 12f, ChildAnchor = Anchor.Middle,
                    Children = [_icon, _nameText, _prevText, new Image("next") { Width = 30f, Height = 30f }, _currentText],
                }],
            });
        }

        public void Show(eDefineStatType type, string before, string after)
        {
            _icon.Icon = HeroCards.StatIcon(type);
            _nameText.Text = CharacterStatTypeHelper.GetStatName(type);
            (_prevText.Text, _currentText.Text) = (before, after);
            // The written texts are compared, so a gain too small to show in them keeps the plain
            // colour.
            _currentText.Color = before == after ? "value" : "gain";
        }
    }
}
