using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Growth;

/// <summary>Somebody has reached a new grade: the stars, and how much of the stats it brings. It closes by itself.</summary>
public abstract class UpgradeResultPopup : BasePopup
{
    private readonly RewardCell _cell = new() { FrameSize = 190f, Anchor = Anchor.TopCenter, ToolTipEnabled = false };
    private readonly Label _nameText = new() { Kind = TextKind.Head, Align = TextAlign.Center };
    private readonly HeroGradeView _gradeView = new(starSize: 60f) { Height = 62f };
    private readonly Label _rateText = new() { Kind = TextKind.Body, Align = TextAlign.Center };

    protected UpgradeResultPopup()
    {
        nameTID = "UI_HeroUpgrade_Title";
    }

    protected IReadOnlyList<SceneObject> Head => [_cell, _nameText, _gradeView, _rateText];

    protected void ShowGrade(eDefineMetaType type, long tID, int grade)
    {
        _cell.SetDataWithoutCount(type, tID);
        _gradeView.SetGrade(grade - 1, grade);
    }

    /// <param name="rates">What the grades before and after add to the stats, as far as they are known; 1 doubles them.</param>
    protected void ShowTexts(string nameTID, params IEnumerable<float?> rates)
    {
        _nameText.Text = Texts.Find(nameTID);
        _rateText.Text = string.Join("  →  ",
            rates.OfType<float>().Select(static rate => Texts.Format("UI_HeroUpGradeResult_Desc_1", MathF.Round(rate * 100f, 2))));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(this.CloseLater());
    }
}
