using System.Globalization;
using System.Runtime.CompilerServices;
using Korvath.Service;
using Shared.StaticData;

namespace Honeymoor.Game.Service;

// Messages that reach the player while the game is closed. Where nobody delivers any, no registration succeeds, and so nothing of this happens.
public sealed partial class ZED5Manager
{
    /// <summary>Tells that the reward for being away is full.</summary>
    private const int AwayRewardGroup = 1001;

    /// <summary>Calls back those who have been away for longer.</summary>
    private const int LongAwayGroup = 1002;

    private readonly HashSet<PushType> _allowedPushes = [];
    private Random? _random;
    private int _registrationCode;

    private IPush? Push => Service?.GetPush();

    /// <summary>Does something once the publisher knows this device, or something else when that fails.</summary>
    public void RegisterPushToken(Action? action = null, Action? failed = null)
    {
        if (Push is not { } push) return;
        if (push.IsRegistered())
        {
            Note("Token True");
            action?.Invoke();
            return;
        }
        push.RegisterPush(result =>
        {
            // A game on a desktop asks again with each change of the window, and always in vain.
            if (result.TotalCode != _registrationCode) Note(result);
            _registrationCode = result.TotalCode;
            (result.IsSuccess ? action : failed)?.Invoke();
        });
    }

    public void GetPushAllow() => GetPushAllow(null);

    /// <param name="listener">Told which kinds the player wants, if the publisher says so.</param>
    public void GetPushAllow(Action<IReadOnlySet<PushType>>? listener) => RegisterPushToken(() => Push?.GetPushAllow((result, allowed) =>
    {
        if (!result.IsSuccess)
        {
            Note(result);
            return;
        }
        Note(result, $" Notice {allowed.Notice}, Game {allowed.Game}, Night {allowed.Night}");
        KeepPushAllow(PushType.Notice, allowed.Notice);
        KeepPushAllow(PushType.Game, allowed.Game);
        KeepPushAllow(PushType.Night, allowed.Night);
        listener?.Invoke(_allowedPushes);
    }));

    /// <param name="settled">Told whether the player gets such messages now: without the publisher's word nothing changes.</param>
    public void SetPushAllow(PushType pushType, AllowType allowType, Action<bool>? settled = null)
    {
        RegisterPushToken(() => Push?.SetPushAllow(pushType, allowType, result =>
        {
            Note(result, $" PushType {pushType}, AllowType {allowType}");
            if (result.IsSuccess)
            {
                KeepPushAllow(pushType, allowType);
                TellPushAllow(pushType, allowType);
            }
            Settle();
        }), Settle);

        void Settle() => settled?.Invoke(_allowedPushes.Contains(pushType));
    }

    /// <summary>Whoever leaves for good, or forbids messages, gets none.</summary>
    public void SetPushOff()
    {
        if (Push is not { } push) return;
        foreach (var pushType in (PushType[])[PushType.Notice, PushType.Game, PushType.Night]) push.SetPushAllow(pushType, AllowType.Off, null);
        push.CancelAllLocalPush();
    }

    public void GetForegroundPush(PushType pushType) => RegisterPushToken(() => NoteForegroundPush(pushType));

    public void SetForegroundPush(PushType pushType, bool enabled) => RegisterPushToken(() =>
        Push?.SetForegroundPush(pushType, enabled, () => NoteForegroundPush(pushType)));

    /// <summary>Shows all kinds while the player plays.</summary>
    public void SetForegroundPush() => Array.ForEach(Enum.GetValues<PushType>(), pushType => SetForegroundPush(pushType, true));

    /// <summary>Plans what calls the player back.</summary>
    public void SetLocalPush() => RegisterPushToken(() =>
    {
        CancelAllLocalPush();
        if (!_allowedPushes.Contains(PushType.Game)) return;
        SetLocalPush(AwayRewardGroup, (TableManager.Instance.TableConstant?.MaxAfkMinute ?? 0) * 60);
        SetLocalPush(LongAwayGroup, 0);
    });

    /// <summary>Plans one message of each place of a group; where several share one, chance decides.</summary>
    /// <param name="delaySec">0 leaves it to each message.</param>
    public void SetLocalPush(int groupID, int delaySec) => RegisterPushToken(() =>
    {
        Note($"GroupID {groupID}, DelaySec {delaySec}");
        if (TableManager.Instance.Group<LocalPushDataGroup>()?.GetDataDict(groupID) is not { } places) return;
        _random ??= new Random((int)Runtime.Clock.Frame);
        foreach (var place in places.Keys)
        {
            var rows = places.Find(place)!;
            var row = rows[_random.Next(rows.Count)];
            var delay = delaySec > 0 ? delaySec : row.Value;
            if (delay < 1) continue;
            var time = Runtime.Services.Get<TimeProvider>().GetLocalNow().AddSeconds(delay);
            Note(string.Create(CultureInfo.InvariantCulture, $"DateTime {time:yyyy-MM-dd HH:mm:ss}, Hour {time.Hour}"));
            if (_allowedPushes.Contains(PushType.Game)) SetLocalPush(Texts.Find(row.TitleTID), Texts.Find(row.DescriptionTID), delay, groupID);
        }
    });

    public void SetLocalPush(string title, string message, int delaySec, int groupID) => RegisterPushToken(() =>
    {
        var payload = new PushPayload(message, title);
        Push?.SetLocalPush(delaySec, groupID, payload, notificationID => Note(
            $"DelaySec {delaySec}, GroupID {groupID}, NotificationID {notificationID} Payload {payload.ToJsonString()}"));
    });

    public void CancelLocalPush(int notificationID) => RegisterPushToken(() => Push?.CancelLocalPush(
        notificationID, isCancelled => Note($"NotificationID {notificationID}, Result {isCancelled}")));

    public void CancelAllLocalPush() => RegisterPushToken(() => Push?.CancelAllLocalPush(() => LogResult($"{Source}CancelAllLocalPush")));

    public void GetNotificationSetting(Action<NotificationSetting>? listener = null) => RegisterPushToken(() => Push?.GetNotificationSetting(
        (NotificationSetting setting) =>
        {
            Note($"Result {setting}");
            listener?.Invoke(setting);
        }));

    private void KeepPushAllow(PushType pushType, AllowType allowType)
    {
        if (allowType == AllowType.On) _allowedPushes.Add(pushType);
        else _allowedPushes.Remove(pushType);
    }

    private void NoteForegroundPush(PushType pushType, [CallerMemberName] string operation = "") =>
        Note($"PushType {pushType}, Enabled {Push?.GetForegroundPush(pushType)}", operation);

    /// <summary>The law of some countries wants that players are told what they have agreed to, with whom and when.</summary>
    private void TellPushAllow(PushType pushType, AllowType allowType) => ToastMessage.ShowText(Texts.Format(
        allowType == AllowType.On ? "UI_PushCheckMessage_1" : "UI_PushCheckMessage_2",
        Service?.GetDeviceInfo().GetBundleName(),
        Runtime.Services.Get<TimeProvider>().GetLocalNow().ToString("yyyy.M.d", CultureInfo.InvariantCulture),
        GetPushName(pushType) is { Length: > 0 } tid ? Texts.Find(tid) : ""), isDone: true);

    /// <summary>The text that names a kind of messages; empty when players can't choose it.</summary>
    public static string GetPushName(PushType pushType) => pushType switch
    {
        PushType.Notice => "UI_OptionPopup_Name_7",
        PushType.Game => "UI_OptionPopup_Name_8",
        PushType.Night => "UI_OptionPopup_Name_9",
        _ => "",
    };
}
