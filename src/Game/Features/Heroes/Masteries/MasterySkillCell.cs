/*
 * Shows one level of a plan as a row of masteries. SetData works out from the plan how far the
 * player has chosen, dims what lies beyond, and hands each mastery to its own element.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Masteries;

/// <summary>One level of a plan with the masteries to choose from.</summary>
public sealed class MasterySkillCell : Control
{
    private const int MostSkills = 3;

    private readonly Label _levelText = new() { Size = 34f, Width = 130f, Align = TextAlign.Center };
    private readonly MasterySkillCellElement[] _skills = [.. Enumerable.Range(0, MostSkills).Select(static _ => new MasterySkillCellElement())];
    private readonly Plate _plate;

    public MasterySkillCell() : base("Level")
    {
        _plate = new Plate("well.dark")
        {
            Padding = new Edges(10f, 14f, 18f, 12f),
            Children = [new Row { ChildAnchor = Anchor.Middle, Children = [_levelText, new Row { Grow = 1f, Even = true, Gap = 8f, Children = _skills }] }],
        };
        Add(_plate);
    }

    /// <summary>
    /// With level 3 as the highest chosen and 4 as the next selectable, level 4 is marked as next,
    /// level 3 is not, and level 5 is dimmed.
    /// </summary>
    public void SetData(int level, DataManager.MasteryData plan, long selectedTID, Action<TableMastery> onClick)
    {
        _levelText.Text = Texts.Format("UI_Common_Text_1", level);
        var next = plan.GetNextSelectableLevel();
        // What comes later in the plan stays in the dark.
        _plate.Opacity = level > next ? 0.5f : 1f;
        var isNext = plan.GetMaxSelectedLevel() < level && level <= next;
        var rows = TableManager.Instance.Group<MasteryDataGroup>()?.FindLevel(level) ?? [];
        for (var i = 0; i < _skills.Length; i++)
        {
            // Elements beyond the level's rows are hidden and keep their old data; a fourth row
            // would not be shown.
            _skills[i].SetActive(i < rows.Count);
            if (i < rows.Count) _skills[i].SetData(rows[i], plan.GetSelectedTID(level), selectedTID, isNext, onClick);
        }
    }
}
