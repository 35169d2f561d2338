/*
 * Shows a character's three skills with icon and name, a line on whom it targets, and its four
 * keywords. SetData stores the character and calls ReloadData, which fills controls that are
 * created once and reused for each character. SkillOf ties a slot's position to a skill, both for
 * painting and for taps, so the two agree. Taps go out through SkillClicked together with the
 * tapped slot.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Details;

/// <summary>What a hero can do: attack, critical hit and skill, whom it goes for, and its kin.</summary>
public sealed class HeroSkillPanel : BasePanel
{
    /// <summary>
    /// SkillOf maps these positions to skills, and any number above 1 gives the active skill, so a
    /// larger count would show that one again.
    /// </summary>
    private const int SkillCount = 3;
    /// <summary>
    /// ReloadData reads Keywords at 0 to 3 without a check, so a character must bring at least
    /// four.
    /// </summary>
    private const int KeywordCount = 4;

    private readonly Slot[] _skills = [.. Enumerable.Range(0, SkillCount).Select(static _ => new Slot { Width = 108f, Anchor = Anchor.TopCenter })];
    private readonly Label[] _skillNames = [.. Enumerable.Range(0, SkillCount).Select(static _ => new Label { Size = 26f, Align = TextAlign.Center })];
    private readonly Label _targetText = new() { Kind = TextKind.Body, Size = 28f, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly Image[] _keywordIcons = [.. Enumerable.Range(0, KeywordCount).Select(static _ => new Image { Width = 44f, Height = 44f })];
    private readonly Label[] _keywordNames = [.. Enumerable.Range(0, KeywordCount)
        .Select(static _ => new Label { Kind = TextKind.Body, Size = 26f, Grow = 1f })];
    private TableCharacter? _character;

    public HeroSkillPanel()
    {
        for (var i = 0; i < SkillCount; i++)
        {
            // Each handler needs its own copy. A for loop shares one i among its lambdas, which
            // would be 3 by the time of a tap, beyond the end of _skills.
            var num = i;
            _skills[i].Clicked += () =>
            {
                // The skill is looked up at the tap, so the handlers wired once in the constructor
                // follow whichever character is shown. A slot without a skill raises nothing.
                if (SkillOf(num) is { } skill) SkillClicked?.Invoke(skill, _skills[num]);
            };
        }
    }

    /// <summary>Told with the place that shows the skill.</summary>
    public event Action<TableSkill, Control>? SkillClicked;

    public void SetData(TableCharacter character)
    {
        _character = character;
        ReloadData();
    }

    public override void ReloadData()
    {
        // SetText may come before any character is set.
        if (_character is null) return;
        for (var i = 0; i < SkillCount; i++)
        {
            var skill = SkillOf(i);
            _skills[i].SetActive(skill is not null);
            (_skills[i].Icon, _skills[i].Tier) = (Path.GetFileName(skill?.SkillIcon ?? ""), _character.Tier + 1);
            _skillNames[i].Text = Texts.Find(skill?.SkillNameTID ?? "");
        }
        for (var i = 0; i < KeywordCount; i++)
        {
            _keywordIcons[i].Icon = HeroCards.KeywordIcon(_character.Keywords[i]);
            _keywordNames[i].Text = CharacterStatTypeHelper.GetKeywordName(_character.Keywords[i]);
        }
        if (_character.TargetTextID.Length > 0) _targetText.Text = GetTargetText(_character);
    }

    public override void SetText()
    {
        base.SetText();
        // Names are looked up while painting, so new texts only appear after a reload.
        ReloadData();
    }

    protected override Control CreateLayout() => new Column
    {
        Gather = 0.5f, Gap = 20f,
        Children =
        [
            new Row { Even = true, Gap = 12f, Children = [.. _skills.Select((slot, i) => new Column { Gap = 6f, Children = [slot, _skillNames[i]] })] },
            _targetText,
            new Grid
            {
                Columns = 2, ColumnGap = 10f, RowGap = 8f,
                Children = [.. _keywordIcons.Select((icon, i) => new Plate("well.row")
                {
                    Height = 58f, Padding = new Edges(12f, 0f),
                    Children = [new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [icon, _keywordNames[i]] }],
                })],
            },
        ],
    };

    private TableSkill? SkillOf(int num) => num switch
    {
        0 => _character?.BasicSkillTable,
        1 => _character?.CriticalSkillTable,
        _ => _character?.ActiveSkillTable,
    };

    /// <summary>Whom a hero goes for. An attack without a target of its own goes where the critical hit does.</summary>
    internal static string GetTargetText(TableCharacter character)
    {
        // Without a basic skill there is no keyword to fill in, so the text is used as it is.
        if (character.BasicSkillTable is not { } attack) return Texts.Find(character.TargetTextID);
        // An attack whose conditions contain None borrows the keyword of the critical skill; if
        // there is no critical skill, it keeps its own.
        var keyword = attack.TargetingCondition.Contains(eDefineTargetingCondition.None) && character.CriticalSkillTable is { } critical
            ? critical.TargetingKeyword
            : attack.TargetingKeyword;
        // Keyword_All names no group, so the text stands alone; any other keyword has its name put
        // into the text.
        return keyword == eDefineKeyword.Keyword_All
            ? Texts.Find(character.TargetTextID)
            : Texts.Format(character.TargetTextID, CharacterStatTypeHelper.GetKeywordName(keyword));
    }
}
