/*
 * Connects the developers' console to the service manager, mostly with one command for one call.
 * RegisterCommandHandlers has to run first: it makes the commands known and directs noted steps to
 * the console, which is how the outcome of a call without a screen becomes visible. The commands
 * return nothing and do not wait. Signing in, terms and withdrawal are split into single steps, so
 * the developer decides their order.
 */
using Honeymoor.Game.Service;
using Korvath.CrashReporter.Mobile;

namespace Honeymoor.Game.DevTools;

/// <summary>
/// The questions that the game can ask the publisher's service, one by one. What comes of each is noted among the steps for
/// crash reports, or happens on the screen.
/// </summary>
public static partial class ZED5ConsoleCommand
{
    /// <summary>
    /// Looked up at each use and shared by all parts of this class.
    /// </summary>
    private static ZED5Manager Manager => ZED5Manager.Instance;

    /// <summary>Hands the commands to the console of a game that was started for developers, which shows from now on what is noted.</summary>
    public static void RegisterCommandHandlers()
    {
        // Kept in a local because the listener below holds on to it and uses it long after this
        // method has ended.
        var runtime = Manager.Runtime;
        // Leaves before the listener is set, so a game without developer tools gets neither
        // commands nor step output.
        if (runtime.Services.Find<DeveloperTools>()?.Console is not { } console) return;
        console.Register(typeof(ZED5ConsoleCommand));
        // A step may be noted on another thread, so the writing is posted to the main thread. The
        // text therefore appears when that thread gets to it, not at the moment of the note.
        KVCrashReporterMobile.SetBreadcrumbListener(step => runtime.MainThread.Post(() => console.Write(step)));
    }

    /// <summary>Logs are sent by what happens in the game alone.</summary>
    [CommandHandler]
    public static void ZED5_SendGameLog(int logID, int detailID, string text, string pcSeq) => ConsoleCommand.TellIdle();

    [CommandHandler]
    public static void ZED5_LogPID() => Manager.LogPID();

    [CommandHandler]
    public static void ZED5_LogAccessToken() => Manager.LogAccessToken();

    [CommandHandler]
    public static void ZED5_LogJoinedCountryCode() => Manager.LogJoinedCountryCode();

    /// <summary>
    /// The method is void, so an answer can only show through what the manager notes or displays.
    /// </summary>
    [CommandHandler]
    public static void ZED5_TryGetLinkedChannel(int channelCode) => Manager.TryGetLinkedChannel(channelCode);

    /// <summary>
    /// Goes through the sign-in manager, not the service manager: it runs this one step of the
    /// game's own sign-in as a routine. ZED5_AutoSignIn below calls the service directly instead.
    /// </summary>
    [CommandHandler]
    public static void ZED5_SignInAuto() => SignInManager.Instance.StartRoutine(SignInManager.Instance.RunAuthStepAsync(SignInManager.EAuthStep.CHANNELMANAGER_AUTOSIGNIN));

    [CommandHandler]
    public static void ZED5_ShowIDProviderList() => Manager.ShowIDProviderList();

    [CommandHandler]
    public static void ZED5_AutoSignIn() => Manager.AutoSignIn();

    [CommandHandler]
    public static void ZED5_FetchChannel() => Manager.FetchChannel();

    /// <summary>
    /// The channel is a plain number, passed on without a cast or a check. The guest variant needs
    /// none.
    /// </summary>
    [CommandHandler]
    public static void ZED5_SignUp(int channelCode) => Manager.SignUp(channelCode);

    [CommandHandler]
    public static void ZED5_SignUpGuest() => Manager.SignUpGuest();

    [CommandHandler]
    public static void ZED5_SignIn(int channelCode) => Manager.SignIn(channelCode);

    [CommandHandler]
    public static void ZED5_SignInGuest() => Manager.SignInGuest();

    [CommandHandler]
    public static void ZED5_LinkChannel() => Manager.LinkChannel();

    [CommandHandler]
    public static void ZED5_SignOut() => Manager.SignOut();

    /// <summary>
    /// Calls TryWithdraw, so look there and not for a method named like the command. Status and
    /// cancelling are separate calls below.
    /// </summary>
    [CommandHandler]
    public static void ZED5_RequestWithdraw() => Manager.TryWithdraw();

    [CommandHandler]
    public static void ZED5_GetWithdrawStatus() => Manager.GetWithdrawStatus();

    [CommandHandler]
    public static void ZED5_RequestWithdrawCancel() => Manager.RequestWithdrawCancel();

    [CommandHandler]
    public static void ZED5_AutoSignInEmail() => Manager.AutoSignInEmail();

    [CommandHandler]
    public static void ZED5_SignInEmail() => Manager.SignInEmail();

    [CommandHandler]
    public static void ZED5_ManageEmailAccount() => Manager.ManageEmailAccount();

    [CommandHandler]
    public static void ZED5_SetRecoveryEmail() => Manager.SetRecoveryEmail();

    /// <summary>
    /// Calls only the reset; signing in again by email is a command of its own.
    /// </summary>
    [CommandHandler]
    public static void ZED5_ResetEmailDeviceKey() => Manager.ResetEmailDeviceKey();

    [CommandHandler]
    public static void ZED5_SignInGoogleMobile() => Manager.SignInGoogleMobile();

    [CommandHandler]
    public static void ZED5_SignOutGoogleMobile() => Manager.SignOutGoogleMobile();

    [CommandHandler]
    public static void ZED5_SignInAppleMobile() => Manager.SignInAppleMobile();

    [CommandHandler]
    public static void ZED5_SignOutAppleMobile() => Manager.SignOutAppleMobile();

    /// <summary>
    /// Revoking and signing out are two different calls to the manager, and neither command
    /// triggers the other.
    /// </summary>
    [CommandHandler]
    public static void ZED5_RevokeAppleMobile() => Manager.RevokeAppleMobile();

    [CommandHandler]
    public static void ZED5_ShowTermsOfService() => Manager.ShowTermsOfService();

    /// <summary>
    /// Posts without showing the terms first; ZED5_ShowTermsOfService has to be typed separately if
    /// they should be seen. The individual terms below are split in the same way.
    /// </summary>
    [CommandHandler]
    public static void ZED5_PostAgreementMultipleTerms() => Manager.PostAgreementMultipleTerms();

    [CommandHandler]
    public static void ZED5_ShowIndividualTerms() => Manager.ShowIndividualTerms();

    [CommandHandler]
    public static void ZED5_PostAgreementIndividualTerms() => Manager.PostAgreementIndividualTerms();

    [CommandHandler]
    public static void ZED5_CheckIdentityVerification() => Manager.CheckIdentityVerification();

    /// <summary>
    /// Separate from the check above, whose outcome is not consulted here.
    /// </summary>
    [CommandHandler]
    public static void ZED5_RequestIdentityVerification() => Manager.RequestIdentityVerification();

    [CommandHandler]
    public static void ZED5_ShowCoppa() => Manager.ShowCoppa();

    [CommandHandler]
    public static void ZED5_RequestAdvertisingIdAndPermissionState() => Manager.RequestAdvertisingIdAndPermissionState();

    /// <summary>
    /// Calls the manager's Get method where the command above calls its Request method, so each can
    /// be tried alone.
    /// </summary>
    [CommandHandler]
    public static void ZED5_GetAdvertisingIdAndPermissionState() => Manager.GetAdvertisingIdAndPermissionState();
}
