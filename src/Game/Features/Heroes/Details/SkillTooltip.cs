/*
 * Explains one skill in a plate that points at the control it belongs to, with a second section
 * for the state the skill causes. A caller sets the skill with SetData and then calls Open, which
 * only shows and places the plate. ReloadData fills the labels from TableData, both for a new
 * skill and when the texts change. Descriptions are templates, filled by Describe and Values with
 * numbers from the skill's row.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Heroes.Details;

/// <summary>Explains a skill, and the state that it puts its targets in. A tap anywhere closes it.</summary>
public sealed class SkillTooltip : BasePanel
{
    /// <summary>
    /// Values pads or cuts each list to this length: two numbers become those two and six zeros,
    /// and a ninth is dropped. In Describe they follow three other arguments, so they take
    /// positions 3 to 10 counted from 0; in the state's description they take 0 to 7.
    /// </summary>
    private const int MostValues = 8;

    private readonly Slot _skillIcon = new() { Width = 104f, Tier = Slot.Plain, TakesInput = false };
    private readonly Label _nameText = new() { Kind = TextKind.Head, Size = 36f };
    private readonly Label _skillTypeText = new() { Kind = TextKind.Body, Size = 26f };
    private readonly Label _cooltimeText = new() { Size = 26f };
    private readonly Label _rangeText = new() { Size = 26f };
    private readonly Label _descText = new() { Kind = TextKind.Body, Size = 28f, Fit = TextFit.Wrap };
    private readonly Image _stateIcon = new() { Width = 54f, Height = 54f };
    private readonly Label _stateNameText = new() { Size = 30f, Color = "butter", Grow = 1f };
    private readonly Label _stateDescText = new() { Kind = TextKind.Body, Size = 26f, Fit = TextFit.Wrap };
    /// <summary>
    /// Holds everything about the state, so that one call hides it all for a skill without one.
    /// </summary>
    private readonly Column _stateView;
    private readonly Tooltip _plate;

    public SkillTooltip()
    {
        _stateView = new Column
        {
            Gap = 4f,
            Children = [new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [_stateIcon, _stateNameText] }, _stateDescText],
        };
        // Built after _stateView, which goes into its content and would still be null before.
        _plate = new Tooltip(width: 720f)
        {
            Content =
            [
                new Row
                {
                    Gap = 18f, ChildAnchor = Anchor.Middle,
                    Children = [_skillIcon, new Column { Grow = 1f, Gap = 4f, Anchor = Anchor.Middle, Children = [_nameText, Facts()] }],
                },
                _descText, _stateView,
            ],
        };
    }

    public TableSkill? TableData { get; private set; }

    /// <summary>The player has closed it.</summary>
    public Action? OnClose { get; set; }

    public void SetData(long tID) => SetData(TableManager.Instance.Get<TableSkill>(tID));

    public void SetData(TableSkill? tableData)
    {
        // An unknown skill leaves the earlier one in place; the overload that takes an ID relies
        // on this when the table has no such row.
        if (tableData is null) return;
        TableData = tableData;
        ReloadData();
    }

    /// <summary>What a skill does, with its numbers.</summary>
    public static string Describe(TableSkill skill) => Texts.Format(
        skill.SkillDescTID, [skill.SkillFactor * 0.01f, StateName(skill), CharacterStatTypeHelper.GetKeywordName(skill.SkillDesc_Keyword),
            .. Values(skill.SkillDesc_Value)]);

    /// <summary>Shows it next to what it explains.</summary>
    public void Open(Control target)
    {
        // The content is whatever SetData painted last, so set the skill before opening.
        Object.SetActive(true);
        _plate.PointAt(target);
    }

    public void OnClickClose()
    {
        // The handler runs while the tooltip is still active. Hiding comes last, so a handler that
        // opened it again would see it closed at once.
        OnClose?.Invoke();
        Object.SetActive(false);
    }

    public override void ReloadData()
    {
        if (TableData is not { } skill) return;
        _skillIcon.Icon = Path.GetFileName(skill.SkillIcon);
        _nameText.Text = Texts.Find(skill.SkillNameTID);
        // SkillFactor is scaled by 0.01 on the way into the text, so 150 arrives as 1.5.
        _descText.Text = Describe(skill);
        _skillTypeText.Text = TableManager.Instance.TextTableData.GetSkillTypeText(skill.SkillType);
        _cooltimeText.Text = skill.CoolTime.ToString(Texts.Culture);
        _rangeText.Text = skill.SkillRange.ToString(Texts.Culture);
        _stateView.SetActive(skill.StateName.Length > 0);
        // The state's labels keep their old content here, which stays unseen because _stateView is
        // hidden.
        if (skill.StateName.Length == 0) return;
        _stateIcon.Icon = Path.GetFileName(skill.StateIcon);
        _stateNameText.Text = StateName(skill);
        _stateDescText.Text = Texts.Format(skill.StateDesc, [.. Values(skill.StateDesc_Value)]);
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    protected override Control CreateLayout() => new Control { Children = [new TapArea(OnClickClose), _plate] };

    private Row Facts() => new()
    {
        Gap = 8f, ChildAnchor = Anchor.Middle,
        Children =
        [
            _skillTypeText,
            new Image("clock") { Width = 34f, Margin = new Edges(16f, 0f, 0f, 0f) },
            _cooltimeText,
            new Image("sight") { Width = 34f, Margin = new Edges(16f, 0f, 0f, 0f) },
            _rangeText,
        ],
    };

    /// <summary>
    /// The name is itself a template. Describe and the state's heading both get it here, so they
    /// show the same name.
    /// </summary>
    private static string StateName(TableSkill skill) => Texts.Format(skill.StateName, skill.StateName_Value);

    /// <summary>Texts may use more values than a row gives; those are 0.</summary>
    private static IEnumerable<object?> Values(List<float> values) => Enumerable.Range(0, MostValues).Select(num => (object?)values.ElementAtOrDefault(num));
}
