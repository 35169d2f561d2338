using Honeymoor.Game.Service;
using Network;

namespace Honeymoor.Game.Title;

// The taps.
public sealed partial class TitleScene
{
    /// <summary>The name of a new player, until they choose one. Somebody else may have it already.</summary>
    private const string FirstName = "Honeymoor";

    private int _takenNames;
    private Routine? _entering;

    /// <summary>The account had no player yet.</summary>
    private bool _wasNew;

    /// <summary>Shown where a tap leads to the field.</summary>
    public bool IsReady => _title.IsReady && _entering is not { IsDone: false };

    /// <summary>A tap anywhere on the title.</summary>
    public void OnClickStart()
    {
        if (Resources is { DownloadChecking: true, DownloadCanceled: true })
        {
            Resources.SetDownloadCanceled(false);
            _downloadPopup.OpenPopup();
        }
        else if (Global.StartFlowPlaying) ReopenChoice();
        else if (IsReady) _entering = StartRoutine(Enter());
    }

    public void OnClickAccount()
    {
        if (Global.StartFlowPlaying) ReopenChoice();
        else SetAccountChannelPopupEnabled(true, isLinking: true);
    }

    /// <summary>Taps whatever leads on, as somebody would who wants to play and nothing else.</summary>
    internal void TapOn()
    {
        if (_splash.Object.ActiveSelf) _splash.Skip();
        else if (SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.OneButton) is { IsActive: true } message)
        {
            // A message that ends the game stays to be read.
            if (!Global.Quitted) message.OnClickConfirm();
        }
        else if (_accountChannelPopup.IsActive) _accountChannelPopup.Panel.OnClickGuest();
        else if (IsReady) OnClickStart();
    }

    /// <summary>What the player closed without an answer comes back: the way on leads through it.</summary>
    private void ReopenChoice()
    {
        if (_authPlaying && SignIn is { AuthStep: SignInManager.EAuthStep.IDPROVIDERLISTBUILDER_SHOW, AuthCanceled: true })
        {
            SignIn.SetAuthCanceled(false);
            SetAccountChannelPopupEnabled(true, isLinking: false);
        }
        else if (SignIn is { AuthStep: SignInManager.EAuthStep.GET_WITHDRAW_STATUS, WithdrawPending: true })
        {
            CloseExitPopup();
            SetProgressText("");
            _accountDeleteCancelPopup.OpenPopup();
        }
    }

    /// <summary>Asks for the account's player, who is then in play. When the server won't have it, the title comes back.</summary>
    private IEnumerator<Wait> Enter()
    {
        Bridge.SendFunnelGameLog(6, 0);
        yield return Wait.For(_title.Burst());
        SetLoadingPopupEnabled(true);
        SoundManager.Instance.StopMusic(1f);
        SaveHxData();
        Client.ErrorCode = eErrorCode.Succeed;
        _wasNew = false;
        var isSent = Client.ReqBrevansList();
        yield return Wait.Until(() => !isSent || Client.IsInPlay || HasFailed);
        // Heroes hunt by themselves until somebody wants to lead them.
        if (Client.IsInPlay && _wasNew) Player.AutoPlaying = true;
        if (Client.IsInPlay || !Global.IsNetworkLoggedIn) yield break;
        SetLoadingPopupEnabled(false);
        PlayMusic();
        ShowStart();
    }

    private static bool HasFailed => !Client.IsConnect || Client.ErrorCode is not (eErrorCode.Succeed or eErrorCode.DuplicateBrevansName);

    /// <summary>The account's players are known, and none of them was played here last.</summary>
    private void OnClickPlay()
    {
        SetLoadingPopupEnabled(true);
        if (Player.BrevansDataList.Count > 0)
        {
            Player.SetBrevansData(0);
            return;
        }
        _wasNew = true;
        StartRoutine(Create());
    }

    private IEnumerator<Wait> Create()
    {
        do
        {
            Client.ErrorCode = eErrorCode.Succeed;
            Client.ReqCreateBrevans(_takenNames == 0 ? FirstName : $"{FirstName}{_takenNames + 1}");
            yield return Wait.Until(static () => Client.IsInPlay || !Client.IsConnect || Client.ErrorCode != eErrorCode.Succeed);
            if (Client.ErrorCode == eErrorCode.DuplicateBrevansName) _takenNames++;
        }
        while (Client.ErrorCode == eErrorCode.DuplicateBrevansName);
    }
}
