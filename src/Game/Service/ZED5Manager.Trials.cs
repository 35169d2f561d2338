using System.Runtime.CompilerServices;
using Korvath.Service;
using Korvath.Service.Core.Utility;

namespace Honeymoor.Game.Service;

// Single questions to the service, which developers ask by hand. Each notes what came of it, and nothing else follows.
public sealed partial class ZED5Manager
{
    private const int EmailChannel = IDProviderConstants.EMAIL_CHANNEL_CODE;

    private IEmailAuth? Email => Service?.GetIDProvider<IEmailAuth>();

    private IGoogleIDProvider? Google => Service?.GetIDProvider<IGoogleIDProvider>();

    private IAppleIDProvider? Apple => Service?.GetIDProvider<IAppleIDProvider>();

    public void LogPID() => LogResult($"{Source}LogPid", $"PID {PID}");

    public void LogJoinedCountryCode() => LogResult($"{Source}LogJoinedCountryCode", $"JoinedCountryCode {JoinedCountryCode}");

    public void LogAccessToken() => LogResult($"{Source}LogAccessToken", $"AccessToke {Mask(AccessToken)}");

    public void AutoSignIn()
    {
        if (PID.Length > 0) Service?.GetChannelManager().AutoSignIn(Note());
    }

    public void FetchChannel() => Service?.GetChannelManager().Fetch(EmailChannel, Note($" ChannelCode {EmailChannel}"));

    public void SignUp(int channelCode) => Service?.GetChannelManager().SignUp(channelCode, Note($" ChannelCode {channelCode}"));

    public void SignUpGuest() => Service?.GetChannelManager().SignUp(Note());

    public void SignIn(int channelCode) => Service?.GetChannelManager().SignIn(channelCode, Note($" ChannelCode {channelCode}"));

    public void SignInGuest() => Service?.GetChannelManager().SignIn(Note());

    public void LinkChannel() => Service?.GetChannelManager().Link(EmailChannel, Note($" ChannelCode {EmailChannel}"));

    public void GetWithdrawStatus() => Service?.GetAuth().GetWithdrawStatus((result, response) =>
        Note($" Response {response.PlayerStatus} {response.WithdrawRegTime} {response.WithdrawTime}", nameof(GetWithdrawStatus))(result));

    public void RequestWithdrawCancel() => Service?.GetAuth().RequestWithdraw(WithdrawRequestType.Cancel, Note());

    public void AutoSignInEmail() => Email?.SignInSilently(Note());

    public void SignInEmail() => Email?.GetExtension().SignIn((result, response) =>
        Note($" Response {Mask(response.Data.ChannelAccessToken)}", nameof(SignInEmail))(result));

    public void ManageEmailAccount() => Email?.ManageAccount(Note());

    public void SetRecoveryEmail() => Email?.SetRecovery(Note());

    public void ResetEmailDeviceKey()
    {
        if (Service is not { } service) return;
        LogResult($"{Source}ResetEmailDeviceKey");
        service.GetDeviceInfo().ResetDeviceKey();
    }

    public void SignInGoogleMobile() => Google?.SignIn(Note());

    public void SignOutGoogleMobile() => Google?.SignOut(Note());

    public void SignInAppleMobile() => Apple?.SignIn(Note());

    public void SignOutAppleMobile() => Apple?.SignOut(Note());

    /// <summary>Closes the account, once Apple knows that it ends.</summary>
    public void RevokeAppleMobile()
    {
        if (!TryGetLinkedChannel(IDProviderConstants.APPLE_CHANNEL_CODE))
        {
            TryWithdraw();
            return;
        }
        Apple?.Revoke(result =>
        {
            Note(wrapper: nameof(RevokeAppleMobile))(result);
            if (result.IsSuccess) TryWithdraw();
        });
    }

    /// <summary>Comes back when it was waved away.</summary>
    public void ShowTermsOfService() => Service?.GetTermsOfService().Show((result, response, state) =>
    {
        const int waved = 30017114;
        Note()(result);
        LogResult($"{Source}ShowTermsOfService", $"Response {response}, State {state}");
        if (result.TotalCode == waved) ShowTermsOfService();
    });

    public void ShowIndividualTerms() => Service?.GetTermsOfService().ShowIndividual("terms_of_service_ko", (result, response, state) =>
    {
        Note()(result);
        LogResult($"{Source}ShowIndividualTerms", $"Response {response}, State {state}");
    });

    public void PostAgreementMultipleTerms() => AfterSignIn(static service => service.GetTermsOfService().PostAgreementMultiple(null));

    public void PostAgreementIndividualTerms() => AfterSignIn(static service => service.GetTermsOfService().PostAgreement("terms_of_service_en_coppa", null));

    public void ShowCoppa() => Service?.GetTermsOfService().ShowCoppa((result, state) => Note($" State {state}", nameof(ShowCoppa))(result));

    public void CheckIdentityVerification() => Service?.GetAuth().CheckIdentityVerification(Note());

    public void RequestIdentityVerification() => Service?.GetAuth().RequestIdentityVerification(Note());

    public void RequestAdvertisingIdAndPermissionState(Action? callback = null) =>
        Service?.GetDeviceInfo().RequestAdvertisingIdAndPermissionState((result, state) =>
        {
            Note($" State {state}", nameof(RequestAdvertisingIdAndPermissionState))(result);
            callback?.Invoke();
        });

    public void GetAdvertisingIdAndPermissionState() => Service?.GetDeviceInfo().GetAdvertisingIdAndPermissionState(
        state => LogResult($"{Source}GetAdvertisingIdAndPermissionState", $"State {state}"));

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

    /// <summary>Notes an outcome under the name of whoever asked.</summary>
    private ResultDelegate<IResult> Note(string extra = "", [CallerMemberName] string wrapper = "") =>
        result => LogResult(Source + wrapper, GetResultString(result) + extra);

    private void AfterSignIn(Action<IService> next, [CallerMemberName] string wrapper = "") => Service?.GetChannelManager().AutoSignIn(result =>
    {
        LogResult(Source + wrapper, result);
        if (result.IsSuccess && Service is { } service) next(service);
    });
}
