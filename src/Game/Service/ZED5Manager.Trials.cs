/*
 * Puts requests to the publisher's service and hands what comes back to Note, so the log is where
 * their outcome shows. Where Service is null, the ?. drops a request together with its answer.
 * Many requests pass Answer as their listener; those that read a response or state write their
 * note in a lambda. AfterSignIn places an automatic sign-in before the posting of terms, and Mask
 * shortens tokens on their way to the log. RevokeAppleMobile reaches further than a note, since it
 * can lead on to TryWithdraw.
 */
using System.Runtime.CompilerServices;
using Korvath.Service;

namespace Honeymoor.Game.Service;

// Single questions to the service, which developers ask by hand. Each notes what came of it, and nothing else follows.
public sealed partial class ZED5Manager
{
    private const int EmailChannel = IDProviderConstants.EMAIL_CHANNEL_CODE;

    /// <summary>
    /// Looked up afresh at each use, so it turns null as soon as Service does, and the requests
    /// made through it are then skipped.
    /// </summary>
    private IEmailAuth? Email => Service?.GetIDProvider<IEmailAuth>();

    private IGoogleIDProvider? Google => Service?.GetIDProvider<IGoogleIDProvider>();

    private IAppleIDProvider? Apple => Service?.GetIDProvider<IAppleIDProvider>();

    /// <summary>
    /// The name is given by hand, so the note is filed under LogPid and not under the method's own
    /// spelling.
    /// </summary>
    public void LogPID() => Note($"PID {PID}", "LogPid");

    public void LogJoinedCountryCode() => Note($"JoinedCountryCode {JoinedCountryCode}");

    /// <summary>
    /// Mask keeps the end of the token: ten letters become six stars and the last four, while four
    /// letters or fewer become stars throughout, and null an empty text.
    /// </summary>
    public void LogAccessToken() => Note($"AccessToke {Mask(AccessToken)}");

    public void AutoSignIn()
    {
        // Without a PID there is nobody to sign in again, so nothing is asked and nothing noted.
        if (PID.Length > 0) Service?.GetChannelManager().AutoSignIn(Answer());
    }

    public void FetchChannel() => Service?.GetChannelManager().Fetch(EmailChannel, Answer($" ChannelCode {EmailChannel}"));

    public void SignUp(int channelCode) => Service?.GetChannelManager().SignUp(channelCode, Answer($" ChannelCode {channelCode}"));

    public void SignUpGuest() => Service?.GetChannelManager().SignUp(Answer());

    public void SignIn(int channelCode) => Service?.GetChannelManager().SignIn(channelCode, Answer($" ChannelCode {channelCode}"));

    public void SignInGuest() => Service?.GetChannelManager().SignIn(Answer());

    public void LinkChannel() => Service?.GetChannelManager().Link(EmailChannel, Answer($" ChannelCode {EmailChannel}"));

    public void GetWithdrawStatus() => Service?.GetAuth().GetWithdrawStatus((result, response) =>
        Note(result, $" Response {response.PlayerStatus} {response.WithdrawRegTime} {response.WithdrawTime}"));

    public void RequestWithdrawCancel() => Service?.GetAuth().RequestWithdraw(WithdrawRequestType.Cancel, Answer());

    public void AutoSignInEmail() => Email?.SignInSilently(Answer());

    public void SignInEmail() => Email?.GetExtension().SignIn((result, response) =>
        Note(result, $" Response {Mask(response.Data.ChannelAccessToken)}"));

    public void ManageEmailAccount() => Email?.ManageAccount(Answer());

    public void SetRecoveryEmail() => Email?.SetRecovery(Answer());

    public void ResetEmailDeviceKey()
    {
        if (Service is not { } service) return;
        // Logged ahead of the reset, and only where a service exists, because this call has no
        // listener that could note it afterwards.
        LogResult($"{Source}ResetEmailDeviceKey");
        service.GetDeviceInfo().ResetDeviceKey();
    }

    public void SignInGoogleMobile() => Google?.SignIn(Answer());

    public void SignOutGoogleMobile() => Google?.SignOut(Answer());

    public void SignInAppleMobile() => Apple?.SignIn(Answer());

    public void SignOutAppleMobile() => Apple?.SignOut(Answer());

    /// <summary>Closes the account, once Apple knows that it ends.</summary>
    public void RevokeAppleMobile()
    {
        // An account without a linked Apple channel has nothing to revoke, and goes straight to
        // the withdrawal.
        if (!TryGetLinkedChannel(IDProviderConstants.APPLE_CHANNEL_CODE))
        {
            TryWithdraw();
            return;
        }
        Apple?.Revoke(result =>
        {
            Note(result);
            // The withdrawal waits inside the callback: started beside Revoke, it could close the
            // account although Apple refused. A failed revoke leaves just the note.
            if (result.IsSuccess) TryWithdraw();
        });
    }

    /// <summary>Comes back when it was waved away.</summary>
    public void ShowTermsOfService() => Service?.GetTermsOfService().Show((result, response, state) =>
    {
        const int waved = 30017114;
        Note(result);
        Note($"Response {response}, State {state}");
        // Asks again from within its own callback, for this one code alone. Every other result,
        // success or failure, ends the round.
        if (result.TotalCode == waved) ShowTermsOfService();
    });

    public void ShowIndividualTerms() => Service?.GetTermsOfService().ShowIndividual("terms_of_service_ko", (result, response, state) =>
    {
        Note(result);
        Note($"Response {response}, State {state}");
    });

    public void PostAgreementMultipleTerms() => AfterSignIn(static service => service.GetTermsOfService().PostAgreementMultiple(null));

    public void PostAgreementIndividualTerms() => AfterSignIn(static service => service.GetTermsOfService().PostAgreement("terms_of_service_en_coppa", null));

    public void ShowCoppa() => Service?.GetTermsOfService().ShowCoppa((result, state) => Note(result, $" State {state}"));

    public void CheckIdentityVerification() => Service?.GetAuth().CheckIdentityVerification(Answer());

    public void RequestIdentityVerification() => Service?.GetAuth().RequestIdentityVerification(Answer());

    /// <summary>
    /// The callback runs after the note whether the request succeeded or not, but not at all
    /// without a service, so a step that must happen can't hang on it.
    /// </summary>
    public void RequestAdvertisingIdAndPermissionState(Action? callback = null) =>
        Service?.GetDeviceInfo().RequestAdvertisingIdAndPermissionState((result, state) =>
        {
            Note(result, $" State {state}");
            callback?.Invoke();
        });

    public void GetAdvertisingIdAndPermissionState() => Service?.GetDeviceInfo().GetAdvertisingIdAndPermissionState(
        state => Note($"State {state}"));

    public void ShowToast(string message, ToastDuration duration) =>
        Service?.GetCommonUi().CreateToastBuilder().SetMessage(message).SetDuration(duration).Show();

    public void ShowPopup(string title, string message) => Service?.GetCommonUi().CreatePopupBuilder()
        .SetButton(PopupButtonClickType.Positive, "Confirm", null)
        .SetButton(PopupButtonClickType.Negative, "Cancel", null)
        .SetTitle(title)
        .SetMessage(message)
        .Show();

    /// <summary>All but the last four letters are hidden.</summary>
    private static string Mask(string? token) =>
        token is not { Length: > 4 } ? new string('*', token?.Length ?? 0) : new string('*', token.Length - 4) + token[^4..];

    /// <summary>
    /// CallerMemberName fills wrapper with the method that called, such as
    /// PostAgreementMultipleTerms. It is handed on to Note because inside this lambda the name
    /// would be AfterSignIn for all callers.
    /// </summary>
    private void AfterSignIn(Action<IService> next, [CallerMemberName] string wrapper = "") => Service?.GetChannelManager().AutoSignIn(result =>
    {
        Note(result, "", wrapper);
        // Service is read again here, as the answer may come later than the question; next gets a
        // service that is there at that moment, or isn't run.
        if (result.IsSuccess && Service is { } service) next(service);
    });
}
