/*
 * Takes a new name from the player and sends it to the server as an owed request. A change of the
 * input decides whether the confirm button is enabled; confirming runs the full check, which ends
 * in a toast or in the request. The answer comes back as an event: a rename closes the popup, a
 * refusal shows a toast and leaves it open. If the answer is lost, OnFrame compares the player's
 * name with the one asked for.
 */
using Honeymoor.Game.Features.Chat;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Profile;

/// <summary>The player chooses another name.</summary>
public sealed class BrevansCreatePopup : BasePopup
{
    private const string DuplicationToastTID = "UI_Login_Nickname_7";
    private const string LengthToastTID = "UI_Login_Nickname_4";
    private const string SpaceToastTID = "UI_Login_Nickname_5";
    private const string BadToastTID = "UI_Login_Nickname_6";
    private const string TimeToastTID = "UI_Login_Nickname_8";

    private readonly InputField _inputField = new();
    private readonly Button _confirmButton;
    private OwedRequest? _request;
    /// <summary>
    /// The name last sent. The field may hold another text by the time a lost answer is judged.
    /// </summary>
    private string _askedName = "";

    public BrevansCreatePopup()
    {
        (nameTID, descTID) = ("UI_Profile_Name", "UI_Profile_NameDesc");
        _confirmButton = ConfirmButton();
        _inputField.Changed += _ => OnChangeInput();
        _inputField.Submitted += _ => OnClickConfirm();
    }

    /// <summary>The step of the guide that waits for a new name.</summary>
    public IGuideTarget? GuideQuestTarget { get; set; }

    private static Client Client => NetworkManager.Instance.Client;

    public override void OpenPopup()
    {
        base.OpenPopup();
        // A request lost earlier is forgotten, or OnFrame could close the popup that has just
        // opened. One under way stays, so that OnClickConfirm still refuses a second.
        if (_request is { IsLost: true }) _request = null;
        _inputField.Text = "";
        OnChangeInput();
        _inputField.Focus();
    }

    public void OnChangeInput() => _confirmButton.IsEnabled = ChatHelper.ConvertCorrectNameLength(_inputField);

    /// <summary>Asks for the name. The popup stays until the server has agreed.</summary>
    public override void OnClickConfirm()
    {
        // Submitting the field leads here without a look at the button, so both the running
        // request and the name are checked again.
        if (_request is { IsUnderWay: true }) return;
        var name = _inputField.Text;
        switch (ChatHelper.IsCorrectName(name, _inputField))
        {
            case NameResultType.WrongLength:
                ToastMessage.Show(LengthToastTID);
                break;
            case NameResultType.WrongCharacter:
                ToastMessage.Show(SpaceToastTID);
                break;
            case NameResultType.BadWord:
                ToastMessage.Show(BadToastTID);
                break;
            default:
                _askedName = name;
                // The request holds the local copy of the name, so later typing can't change it,
                // while the guide's target is looked up when the callback runs.
                _request = Client.Owe(() => Client.ReqChangeName(name, () => GuideQuestTarget?.UpdateQuest()));
                break;
        }
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.BrevansRename:
                ClosePopup();
                break;
            case EventType.BrevansCreateNameLimitTime:
                ToastMessage.Show(TimeToastTID);
                break;
            case EventType.BrevansCreateDuplication:
                ToastMessage.Show(DuplicationToastTID);
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    protected override void OnFrame()
    {
        // The answer got lost. Back in the game the player's name says whether the server has agreed.
        if (_request is not { IsLost: true } || !Client.IsIdle) return;
        // Cleared first, so that a loss is judged once. If the name differs, the popup stays open
        // and the player can confirm again.
        _request = null;
        if (DataManager.Instance.BrevansData.Name != _askedName) return;
        GuideQuestTarget?.UpdateQuest();
        ClosePopup();
    }

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [Description(), Hinted("UI_Profile_NameHint", _inputField)], Buttons = [CancelButton(), _confirmButton] });
}
