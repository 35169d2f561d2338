/*
 * Handles the extra login of staff, all of it behind EnableHxLogin. LogIn calls CheckHxTime once,
 * LoginHx in each attempt and LoginOTP after success. SaveHxData runs when the player enters the
 * field, so what it keeps belongs to a login that the server accepted.
 */
using System.Globalization;
using Network;

namespace Honeymoor.Game.Title;

// The login of staff, who name themselves and may need a code. What they typed is kept for a while, protected by the machine.
public sealed partial class TitleScene
{
    private static CDNConfig Config => Player.CDNConfig ?? new CDNConfig();

    private static bool IsStaffRefused => Config.EnableHxLogin && Client.ErrorCode == eErrorCode.IlligalQxlUserInfoLogin;

    private ProtectedStore Secrets => Runtime.Services.Get<ProtectedStore>();

    private DateTime Now => Runtime.Services.Get<TimeProvider>().GetUtcNow().UtcDateTime;

    /// <summary>Forgets what is too old, or incomplete.</summary>
    private void CheckHxTime()
    {
        // One failed condition is enough to forget everything. The age is cut to whole seconds:
        // with an HxTime of 3600, 3599.9 seconds still pass and 3600 don't.
        if (!Config.EnableHxLogin || (Config.EnableHxOtp && Secrets.Get(PrefsManager.GetHxOtpKey()) is null)
            || !DateTime.TryParseExact(PrefsManager.GetString(PrefsManager.KeyType.HxTime), "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var saved)
            || (long)(Now - saved).TotalSeconds >= Config.HxTime)
            DeleteHxData();
    }

    /// <summary>Only the first attempt may do with what is kept.</summary>
    private IEnumerator<Wait> LoginHx(int retryCount)
    {
        if (!Config.EnableHxLogin) yield break;
        // Both names must be there. A later attempt means that the last one brought no login, so
        // the popup asks anew.
        if (retryCount == 0 && Secrets.Get(PrefsManager.KeyType.HxIdKey) is { } id && Secrets.Get(PrefsManager.KeyType.HxNameKey) is { } name)
        {
            (Client.HxID, Client.HxName) = (id, name);
            yield break;
        }
        _korvathLoginPopup.OpenPopup();
        yield return Wait.Until(() => !_korvathLoginPopup.Object.ActiveSelf);
    }

    private void LoginOTP()
    {
        if (!Config.EnableHxLogin) return;
        if (Secrets.Get(PrefsManager.GetHxOtpKey()) is null) ShowOtpPopup();
        else Client.HxOTP = PrefsManager.GetHxOtp();
    }

    private void ShowOtpPopup()
    {
        // Comes before the check, so kept data goes even when staff login is switched off.
        DeleteHxData();
        if (!Config.EnableHxLogin) return;
        SetLoadingPopupEnabled(false);
        _otpLoginPopup.OpenPopup();
    }

    private void SaveHxData()
    {
        if (!Config.EnableHxLogin) return;
        Secrets.Set(PrefsManager.KeyType.HxIdKey, Client.HxID);
        Secrets.Set(PrefsManager.KeyType.HxNameKey, Client.HxName);
        PrefsManager.SetHxOtp(Client.HxOTP);
        // Written in UTC and in the "O" format, the only one that CheckHxTime reads.
        PrefsManager.SetString(PrefsManager.KeyType.HxTime, Now.ToString("O", CultureInfo.InvariantCulture));
    }

    private void DeleteHxData()
    {
        Secrets.Remove(PrefsManager.KeyType.HxIdKey);
        Secrets.Remove(PrefsManager.KeyType.HxNameKey);
        Secrets.Remove(PrefsManager.GetHxOtpKey());
        PrefsManager.DeleteKey(PrefsManager.KeyType.HxTime);
    }
}
