/*
 * Builds the controls of the title and switches what they show on behalf of the flow and the taps.
 * CreateLayout must run first, because the popup fields are null until it has placed them.
 * ResetScreen brings the screen back to blank whenever a flow begins, and the small methods after
 * it then show progress, the server list or the finished title.
 */
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Title.Popups;

namespace Honeymoor.Game.Title;

public sealed partial class TitleScene
{
    private const string MusicID = "Title";

    private readonly TitlePanel _title = new();
    private readonly LogoScene _splash = new();
    private readonly Control _popupLayer = new("Popups");

    /// <summary>
    /// Two popups of one class: this one signs in, the next adds a channel to an account.
    /// SetAccountChannelPopupEnabled opens one of them at most.
    /// </summary>
    private AccountChannelPopup _accountChannelPopup = null!;
    private AccountChannelPopup _accountChannelLinkPopup = null!;
    private AccountLinkConfirmPopup _accountLinkConfirmPopup = null!;
    private AccountDeleteCancelPopup _accountDeleteCancelPopup = null!;
    private AccountDeleteCancelConfirmPopup _accountDeleteCancelConfirmPopup = null!;
    private DownloadPopup _downloadPopup = null!;
    private ServerListPopup _serverListPopup = null!;
    private KorvathLoginPopup _korvathLoginPopup = null!;
    private OtpLoginPopup _otpLoginPopup = null!;

    /// <summary>What the back key closes.</summary>
    private BasePopup[] _popups = [];

    /// <summary>The short clip before the title.</summary>
    public LogoScene Splash => _splash;

    /// <summary>
    /// Looks through the whole layer and not through _popups, so the server list and both staff
    /// popups count as questions too. IsBusy relies on that.
    /// </summary>
    private bool IsAsking
    {
        get
        {
            foreach (var popup in _popupLayer.Children)
            {
                if (popup.ActiveSelf) return true;
            }
            return false;
        }
    }

    protected override Control CreateLayout()
    {
        _title.Tapped += OnClickStart;
        _title.AccountClicked += OnClickAccount;
        _accountDeleteCancelConfirmPopup = _popupLayer.Place<AccountDeleteCancelConfirmPopup>();
        _accountDeleteCancelPopup = _popupLayer.Place<AccountDeleteCancelPopup>();
        _accountLinkConfirmPopup = _popupLayer.Place(new AccountLinkConfirmPopup { IsAtTitle = true });
        _accountChannelLinkPopup = _popupLayer.Place<AccountChannelPopup>();
        _accountChannelPopup = _popupLayer.Place(new AccountChannelPopup { IsNeeded = true });
        _downloadPopup = _popupLayer.Place<DownloadPopup>();
        _serverListPopup = _popupLayer.Place<ServerListPopup>();
        _korvathLoginPopup = _popupLayer.Place<KorvathLoginPopup>();
        _otpLoginPopup = _popupLayer.Place<OtpLoginPopup>();
        // The server list and the two staff popups are left out, so the back key doesn't close
        // them through CloseOnTop. LoginHx, for one, goes on as soon as its popup is closed.
        _popups =
        [
            _accountDeleteCancelConfirmPopup, _accountDeleteCancelPopup, _accountLinkConfirmPopup, _accountChannelLinkPopup, _accountChannelPopup,
            _downloadPopup,
        ];
        return new Control("Title") { Children = [_title.AsControl(), _popupLayer, _splash.AsControl()] };
    }

    /// <summary>The state in which the way to the game server begins: nothing to tap, nothing open.</summary>
    private void ResetScreen()
    {
        // The picture of a popup that is just fading lies beside them and ends by itself.
        foreach (var child in _popupLayer.Children) child.GetComponent<BasePopup>()?.Object.SetActive(false);
        // The override would also close the exit popup, so the base is called directly.
        base.SetLoadingPopupEnabled(false);
        SetProgressText("");
    }

    private void SetProgressText(string tid) => _title.ShowProgress(tid);

    /// <summary>A tap brings back what was closed. A sign-in that is under way goes on without it, and a title that is ready stays so.</summary>
    private void ShowCanceled(bool canceled)
    {
        // Canceled while the publisher is working shows the text for work under way; canceled with
        // nothing running shows the other one; not canceled clears the line.
        if (Global.StartFlowPlaying) SetProgressText(!canceled ? "" : SignIn.IsWorking ? "System_Title_07" : "System_Title_10");
    }

    private void SetDownload(float progress) => _title.ShowProgress("System_Title_09", progress);

    private void ShowStart() => _title.ShowStart();

    private void OpenServerList()
    {
        // The flow waits for this to become true again, so it is cleared before the list opens.
        Player.IsSelectServer = false;
        _serverListPopup.OpenPopup();
    }

    private static void PlayMusic()
    {
        // The clip has to be known under its ID before it is played by it; without the asset none
        // is added.
        if (Core.LoadAsset<AudioClip>("music/title") is { } clip) SoundManager.Instance.AddClip(MusicID, SoundType.BGM, clip, 1f, loop: true);
        SoundManager.Instance.PlayMusic(MusicID);
    }
}
