/*
 * Edits one name in a dialog with a single field; Open stores the callback, and confirming, by
 * button or by submitting the field, hands it the text after ConvertValidateString and then lets
 * the base popup finish.
 */
namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>Gives a formation a name of the player's own.</summary>
public sealed class FormationNamePopup : BasePopup
{
    private const int LongestName = 12;

    private readonly InputField _input = new() { Limit = LongestName };
    /// <summary>
    /// Each Open replaces it, so a confirmation reaches only the latest caller.
    /// </summary>
    private Action<string>? _named;

    public FormationNamePopup()
    {
        nameTID = "UI_Formation_Name";
        _input.Submitted += _ => OnClickConfirm();
    }

    /// <param name="named">Told with the new name.</param>
    public void Open(string name, Action<string> named)
    {
        (_input.Text, _named) = (name, named);
        OpenPopup();
        _input.Focus();
    }

    public override void OnClickConfirm()
    {
        _named?.Invoke(Chat.ChatHelper.ConvertValidateString(_input, _input.Text));
        base.OnClickConfirm();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [_input], Buttons = [CancelButton(), ConfirmButton()] });
}
