/*
 * Collects a name and a join type for a new crew and asks the server to create it. Typing only
 * decides whether the confirm button is enabled; OnClickCreate then checks for a request under
 * way, for the price and for the name, in that order, before it sends anything. The join type
 * lives in _joinType, and the toggle merely mirrors it, so both have to be changed together.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Chat;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Crews;

/// <summary>The player founds a crew.</summary>
public sealed class CrewCreatePopup : BasePopup
{
    private readonly InputField _input = new();
    private readonly Toggle _secretState = new();
    private readonly CostText _rubyText = new(eDefineGoods.Ruby);
    private readonly Label _descText = new() { Kind = TextKind.Body, Size = 32f, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly Button _confirmButton;
    private CrewJoinType _joinType = CrewJoinType.Open;
    /// <summary>
    /// Null until the first attempt; kept so that OnClickCreate can tell whether an earlier request
    /// is still under way.
    /// </summary>
    private OwedRequest? _request;

    public CrewCreatePopup()
    {
        nameTID = "UI_Crewchat_Create";
        _confirmButton = Button("UI_Crewchat_Create", OnClickCreate, ButtonKind.Primary);
        _input.Changed += _ => OnNameChanged();
        _secretState.Changed += _ => OnClickSecret();
    }

    private static Client Client => NetworkManager.Instance.Client;

    private static long Price => TableManager.Instance.Constants.Crew_Make_RubyCost_Amount;

    public override void OpenPopup()
    {
        base.OpenPopup();
        _input.Text = "";
        _joinType = CrewJoinType.Open;
        // Set silently because the toggle's Changed event leads to OnClickSecret, which would flip
        // _joinType away from the Open just assigned.
        _secretState.SetSilently(false);
        _rubyText.SetCost(Price);
        // Called directly so that the button fits the emptied name even if the field was empty
        // before and reports no change.
        OnNameChanged();
        _input.Focus();
    }

    public override void SetText()
    {
        base.SetText();
        _descText.Text = Texts.Format("UI_Crewchat_Create_Desc", Price.ToString(CultureInfo.InvariantCulture));
    }

    public void OnNameChanged() => _confirmButton.IsEnabled = ChatHelper.ConvertCorrectNameLength(_input);

    public void OnClickSecret()
    {
        // Flips the field rather than reading the toggle: Open becomes Secret and the notice
        // appears, the next click makes it Open again without one. The toggle is then written from
        // the field.
        _joinType = _joinType == CrewJoinType.Open ? CrewJoinType.Secret : CrewJoinType.Open;
        _secretState.SetSilently(_joinType == CrewJoinType.Secret);
        if (_joinType == CrewJoinType.Secret)
            SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, "UI_Crewchat_Scret", "UI_Crewchat_Scret_Desc", "System_Popup_11", "System_Popup_12");
    }

    /// <summary>The crew's screen closes the form once the crew is there.</summary>
    public void OnClickCreate()
    {
        // Stops a second tap from founding, and paying for, a second crew while the first request
        // is unanswered.
        if (_request is { IsUnderWay: true }) return;
        // Rubies equal to the price are enough; only fewer end here, before the name is looked at.
        if (DataManager.Instance.BrevansData.GetGoods(eDefineGoods.Ruby) < Price)
        {
            ToastMessage.Show("UI_Common_Warning_Message_2");
            return;
        }
        // Copied to locals so that the request keeps the name and type of this tap, whatever the
        // form holds later.
        var (name, joinType) = (_input.Text, _joinType);
        switch (ChatHelper.IsCorrectName(name, _input))
        {
            case NameResultType.WrongLength:
                ToastMessage.Show("UI_Crewchat_CreateName_Error");
                break;
            case NameResultType.WrongCharacter:
                ToastMessage.Show("UI_Login_Nickname_5");
                break;
            case NameResultType.BadWord:
                ToastMessage.Show("UI_Login_Nickname_6");
                break;
            // Any result without a case of its own counts as a correct name and sends the request.
            default:
                _request = Client.Owe(() => Client.ReqCreateCrew(name, joinType));
                break;
        }
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content = [_descText, Hinted("UI_Crewchat_NameHint", _input), Setting("UI_Crewchat_Scret", _secretState, "lock"), _rubyText.AsControl()],
        Buttons = [CancelButton(), _confirmButton],
    });
}
