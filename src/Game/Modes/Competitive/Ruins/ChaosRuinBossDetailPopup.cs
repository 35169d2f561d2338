/*
 * Pages through a list of monster ids and shows one at a time, with its figure, keyword signs,
 * skills and a line on whom it targets. SetData stores the list and goes back to the first entry,
 * and the arrows move the index through Step. Both end in ReloadData, which looks up the row,
 * keeps it in a field and finishes with SetText. That way SetText can rebuild the words without
 * looking up the monster again.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>Introduces the ruler of the ruins and his helpers, one after the other: what they are, what they can do, and whom they go for.</summary>
public sealed class ChaosRuinBossDetailPopup : BasePopup
{
    private const float FigureHeight = 460f, FigureWidth = 560f;

    private readonly FigureView _figure = new() { Anchor = Anchor.BottomCenter, TakesInput = false };
    private readonly KeywordSign[] _keywords = [new(), new()];
    private readonly Image _bossBadge = new("crown") { Width = 76f, Height = 76f, Anchor = Anchor.TopLeft, TakesInput = false };
    private readonly BossSkills _skills = new();
    private readonly Label _targetText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap, Size = 32f };
    private readonly RoundButton _previousButton = new("next") { Name = "Previous", IsMirrored = true, Anchor = Anchor.MiddleLeft };
    private readonly RoundButton _nextButton = new("next") { Name = "Next", Anchor = Anchor.MiddleRight };
    private IReadOnlyList<long> _monsterList = [];
    private int _selectedIndex;
    private TableCharacter? _tableData;

    /// <summary>Begins with the first, who rules.</summary>
    public void SetData(IReadOnlyList<long> monsters)
    {
        (_monsterList, _selectedIndex) = (monsters, 0);
        // A single monster leaves nowhere to step to, so both arrows go.
        _nextButton.SetActive(monsters.Count > 1);
        _previousButton.SetActive(monsters.Count > 1);
        ReloadData();
    }

    /// <summary>After the last comes the first.</summary>
    public void OnClickNext() => Step(1);

    public void OnClickPrev() => Step(-1);

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        // An index outside the list gives id 0 instead of an exception. If no row is found,
        // figure, badge and skills stay as they were.
        _tableData = TableManager.Instance.Get<TableCharacter>(_monsterList.ElementAtOrDefault(_selectedIndex));
        if (_tableData is not { } row) return;
        _figure.Show(row, FigureHeight, FigureWidth);
        _bossBadge.SetActive(row.Type == eDefineUnitType.ChaosRuinsBossMonster);
        _skills.SetData(row);
        SetText();
    }

    public override void SetText()
    {
        // Without a row the title key becomes empty, so the key of the monster shown before
        // doesn't linger.
        nameTID = _tableData?.NameTID ?? "";
        base.SetText();
        if (_tableData is not { } row) return;
        eDefineKeyword[] keywords = [row.Keyword_CombatStyle, row.Keyword_Party];
        for (var i = 0; i < keywords.Length; i++)
        {
            // Signs and keywords are matched by index, so a third keyword here would also need a
            // third sign in _keywords. A keyword without a row hides its sign.
            var keyword = TableManager.Instance.Get<TableKeyword>((long)keywords[i]);
            _keywords[i].SetActive(keyword is not null);
            if (keyword is not null) _keywords[i].Show(keyword);
        }
        // Rulers have a trick, others at least a taste.
        _targetText.Text = row.BossTooltip.Length > 0 ? Texts.Find(row.BossTooltip) : Texts.Format(row.TargetTextID, Texts.Find(FindTarget(row)?.KeywordName ?? ""));
        _targetText.SetActive(_targetText.Text.Length > 0);
    }

    protected override Control CreateLayout()
    {
        _previousButton.Clicked += OnClickPrev;
        _nextButton.Clicked += OnClickNext;
        return new Control
        {
            Children =
            [
                Wire(new Dialog
                {
                    SheetWidth = 900f,
                    Content =
                    [
                        new Control { Height = FigureHeight + 20f, Children = [_figure, _bossBadge, _previousButton, _nextButton] },
                        new Row { Gap = 30f, Gather = 0.5f, Children = _keywords },
                        new Plate("well.dark") { Padding = new Edges(10f, 0f), Children = [_skills.List] },
                        _targetText,
                    ],
                }),
                _skills.Tooltip,
            ],
        };
    }

    /// <summary>The kind of heroes that somebody goes for; none for whoever is there.</summary>
    private static TableKeyword? FindTarget(TableCharacter row)
    {
        // The critical skill decides only if the basic one has None among its targeting conditions
        // and a critical skill exists. With None but no critical skill, the basic one is still
        // used.
        var skill = row.BasicSkillTable is { } blow && blow.TargetingCondition.Contains(eDefineTargetingCondition.None) && row.CriticalSkillTable is { } critical
            ? critical
            : row.BasicSkillTable;
        // Without a skill or a targeting keyword the lookup runs with id 0; the caller turns a
        // missing row into an empty name.
        return TableManager.Instance.Get<TableKeyword>((long)(skill?.TargetingKeyword ?? 0));
    }

    private void Step(int by)
    {
        // This also keeps an empty list away from the remainder below, which would divide by zero.
        if (_monsterList.Count < 2) return;
        // The count is added because % keeps a negative sign in C#. With three monsters, back from
        // 0 gives (0 - 1 + 3) % 3 = 2, and on from 2 gives (2 + 1 + 3) % 3 = 0.
        _selectedIndex = (_selectedIndex + by + _monsterList.Count) % _monsterList.Count;
        ReloadData();
    }
}
