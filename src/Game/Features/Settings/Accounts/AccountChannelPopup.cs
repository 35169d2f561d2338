using Honeymoor.Game.DevTools;
using Honeymoor.Game.Service;
using Network;

namespace Honeymoor.Game.Features.Settings.Accounts;

/// <summary>Who's there? The player chooses how to sign in, or adds another way back to their account.</summary>
public sealed class AccountChannelPopup : BasePopup
{
    private readonly AccountChannelPanel _panel = new(mostColumns: 2);
    private readonly InputField _pidInputfield = new("Player ID") { Grow = 1f };
    private readonly Row _pidGroup = new("PID") { Gap = 16f, ChildAnchor = Anchor.Middle };

    public AccountChannelPopup()
    {
        nameTID = "UI_Account_Title";
    }

    /// <summary>Nobody is signed in yet, so the game waits for the choice.</summary>
    public bool IsNeeded { get; init; }

    public AccountChannelPanel Panel => _panel;

    public override void OpenPopup()
    {
        base.OpenPopup();
        if (IsNeeded) SignInManager.Instance.SetAuthCanceled(false);
    }

    public override void OnClickClose()
    {
        if (IsNeeded) SignInManager.Instance.SetAuthCanceled(true);
        base.OnClickClose();
    }

    /// <summary>Only developers may play as whomever they name.</summary>
    protected override void OnStart()
    {
        _pidGroup.SetActive(Runtime.Services.Find<DeveloperTools>() is not null);
        base.OnStart();
    }

    protected override Control CreateLayout()
    {
        _pidInputfield.Submitted += _ => OnClickPIDConfirm();
        _pidGroup.Add(_pidInputfield);
        _pidGroup.Add(new RoundButton("check") { Name = "Confirm", Width = 84f, OnClick = OnClickPIDConfirm });
        return Wire(new Dialog { Content = [_panel.AsControl(), _pidGroup] });
    }

    /// <summary>The way to the game begins anew, and needs no account.</summary>
    private void OnClickPIDConfirm()
    {
        if (_pidInputfield.Text.Length == 0) return;
        DataManager.Instance.InputPID = _pidInputfield.Text;
        GlobalManager.Instance.ClientDisconnected = true;
        NetworkManager.Instance.Client.DisconnectClient(reconnectEnabled: false);
        ClosePopup();
        EventManager.Instance.DispatchEvent(EventType.AccountFlow);
    }
}
