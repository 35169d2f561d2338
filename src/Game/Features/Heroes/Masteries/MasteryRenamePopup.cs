/*
 * Lets the player pick a plan and type a name for it; a confirmed name goes into the plan's data,
 * and an event makes the tabs show it.
 */
namespace Honeymoor.Game.Features.Heroes.Masteries;

/// <summary>Gives the plans names of the player's own.</summary>
public sealed class MasteryRenamePopup : BasePopup
{
    private readonly PlanButtons _plans;
    private readonly InputField _field = new() { Limit = TableMastery.LongestPlanName };
    private int _preset = -1;

    public MasteryRenamePopup()
    {
        nameTID = "UI_Mastery_Rename";
        _field.Submitted += _ => OnClickConfirm();
        _plans = new PlanButtons(SetSelectedTab);
    }

    /// <summary>
    /// MasteryPopup calls this right after opening the popup. Picking another plan here replaces
    /// the typed text, so an unconfirmed name is lost.
    /// </summary>
    public void SetSelectedTab(int preset)
    {
        _preset = preset;
        _plans.Show(preset);
        _field.Text = DataManager.Instance.GetMastery(preset).MasteryName;
        _field.Focus();
    }

    public override void OnClickConfirm()
    {
        // A name of blanks only is empty after trimming: the old name stays, and the confirm still
        // runs its usual course.
        var name = _field.Text.Trim();
        if (name.Length > 0 && _preset > 0)
        {
            DataManager.Instance.GetMastery(_preset).ApplyName(name);
            EventManager.Instance.DispatchEvent(EventType.MasteryTabNameChanged);
        }
        base.OnClickConfirm();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [_plans, _field], Buttons = [CancelButton(), ConfirmButton()] });
}
