using System.Globalization;

namespace Korvath.Service.Internal;

// The question for a second address.
public sealed partial class EmailAuth
{
    private const string LastShownRecoveryKey = "Korvath.EmailAuth.LastShownRecovery";
    private const int LeastHours = 1;
    private const int MostHours = 720;
    private const int UsualHours = 72;

    private static readonly Trace RecoveryTrace = new(Name, "SetRecovery(listener)");

    public void SetRecovery(ResultDelegate<IResult>? listener)
    {
        RecoveryTrace.Log("Param");
        var obstacle = FindObstacle();
        obstacle ??= !_service.GetVexa2().TryGetConstants("showRecoveryEmail", out bool isWanted)
                ? ResultFactory.CreateResult(40010213, "showRecoveryEmail is null or empty")
            : !isWanted ? ResultFactory.CreateResult(40010214, "showRecoveryEmail setting is false")
            : null;
        if (obstacle is not null)
        {
            End(obstacle);
            return;
        }
        _api.GetAccount(_data.AccessToken, (result, account) =>
        {
            if (account is null) End(result);
            else if (!string.IsNullOrEmpty(account.SubMailAddress)) End(ResultFactory.CreateResult(30040215, "recovery email already registered"));
            else if (!_service.GetVexa2().TryGetConstants("recoveryEmailIntervalHour", out string? hours))
                End(ResultFactory.CreateResult(40010218, "recoveryEmailIntervalHour is null or empty"));
            else if (!TryBegin(account.UserKey ?? "", hours)) End(ResultFactory.CreateResult(30040219, "it is not accessible time"));
            else AskForRecovery(account.MailAddress, End);
        });

        void End(IResult result) => listener?.Invoke(RecoveryTrace.Return(result));
    }

    /// <summary>Notes that the question is asked now, unless it was a short while ago.</summary>
    private static bool TryBegin(string userKey, string? interval)
    {
        var hours = int.TryParse(interval, NumberStyles.Integer, CultureInfo.InvariantCulture, out var read) ? read : UsualHours;
        var now = DateTimeUtility.UtcNow;
        var isKnown = DateTime.TryParseExact(
            Preferences.GetString(LastShownRecoveryKey, [userKey]), "s", CultureInfo.InvariantCulture, DateTimeStyles.None, out var last);
        if (isKnown && now < last.AddHours(Math.Clamp(hours, LeastHours, MostHours))) return false;
        Preferences.SetString(LastShownRecoveryKey, now.ToString("s", CultureInfo.InvariantCulture), [userKey]);
        Preferences.Save();
        return true;
    }

    private void AskForRecovery(string? address, Action<IResult> end)
    {
        var localization = _service.GetLocalization();
        var popup = _service.GetCommonUi().CreatePopupBuilder()
            .SetUseRtl(localization.GetLocalizationLanguage().Rtl)
            .SetTitle($"{address} {localization.GetLocalizedString("emailauth.recovery.1")}")
            .SetMessage(localization.GetLocalizedString("emailauth.recovery.2"))
            .SetButton(PopupButtonClickType.Negative, localization.GetLocalizedString("c_btn_cancel"), (_, popup, _) =>
            {
                popup.Close();
                Refuse();
            })
            .SetButton(PopupButtonClickType.Positive, localization.GetLocalizedString("emailauth.recovery.3"), (_, popup, _) =>
            {
                popup.Close();
                ManageAccount(result => end(result));
            })
            .Show(Refuse);
        if (popup is null) Refuse();

        void Refuse() => end(ResultFactory.CreateResult(30010220, "dialog is closed"));
    }
}
