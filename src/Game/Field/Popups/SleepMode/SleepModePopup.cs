using System.Globalization;
using Honeymoor.Game.View.Characters;
using Shared.Extensions;

namespace Honeymoor.Game.Field.Popups;

/// <summary>
/// A quiet screen over the running field that saves power: fewer frames, no sound, no effects. It tells how long it has
/// been there and what the party has found meanwhile. Sliding the sun wakes the game.
/// </summary>
public sealed partial class SleepModePopup : BasePopup
{
    /// <summary>The drag, as part of the screen, that wakes the game.</summary>
    public const float UnlockRatio = 0.2f;

    private const int SleepingFrameRate = 30;
    private const int ShownDigits = 3;

    private readonly RewardData _rewardData = new();
    private readonly LoadingTips _tips = new();
    private bool _isOptimized;
    private bool _disableSleepMode;
    private float _loadingTipTick;
    private DateTime _startTime;
    private int _shownSecond = -1;
    private int _shownMinute = -1;

    /// <summary>How long the sleep has lasted.</summary>
    public TimeSpan SleepTime => Now - _startTime;

    private DateTime Now => Runtime.Services.Get<TimeProvider>().GetLocalNow().DateTime;

    private Device Device => Runtime.Services.Get<Device>();

    public override void OpenPopup()
    {
        if (IsActive) return;
        base.OpenPopup();
        _startTime = Now;
        (_loadingTipTick, _disableSleepMode) = (0f, false);
        _rewardData.Clear();
        _camp.Gather();
        ShowParty(CharacterManager.Instance.MyLeader is not { HealthPt: <= 0f });
        RefreshRewards();
        RefreshLoadingTip();
        SetText();
        PutHandleBack();
        Optimize(true);
        SoundManager.Instance.MuteSound(true);
    }

    public override bool ClosePopup(string aniName = "")
    {
        if (!base.ClosePopup(aniName)) return false;
        EventManager.Instance.DispatchEvent(EventType.SleepModePopupClosed);
        return true;
    }

    /// <summary>On while the screen rests, off while it is touched.</summary>
    public void Optimize(bool enable)
    {
        if (_isOptimized == enable) return;
        _isOptimized = enable;
        Device.DrawInterval = enable ? 2 : 1;
        var player = DataManager.Instance;
        // A player who wants few frames gets them awake and asleep.
        if (player.FrameRate > SleepingFrameRate) Device.FrameRate = enable ? SleepingFrameRate : player.FrameRate;
        player.IsSleepMode = enable;
        if (EventManager.InstanceOrNone is not null) GameEvents.Optimize.Raise(enable);
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.LeaderDeath:
                ShowParty(isWell: false);
                break;
            case EventType.FakeDropUpdate:
                _rewardData.Add(GameEvents.FakeDropUpdate.Read(data));
                RefreshRewards();
                break;
            case EventType.MapRankUpdateComplete:
                SetText();
                break;
            case EventType.MapRankChange:
                ShowParty(isWell: true);
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    public override void SetText()
    {
        base.SetText();
        _shownSecond = _shownMinute = -1;
        var player = DataManager.Instance;
        if (player.CurrentMapData is null) return;
        _areaText.Text = Texts.Find(player.CurrentMapData.TableData?.MapNameTID ?? "");
        _rankText.Text = Texts.Format("UI_SleepMode_Rank_1", player.MapRank);
    }

    protected override void OnFrame()
    {
        RefreshBase();
        _loadingTipTick += Clock.Delta;
        if (_loadingTipTick < (TableManager.Instance.TableConstant?.SleepModeTIPResetTime ?? float.MaxValue)) return;
        _loadingTipTick = 0f;
        RefreshLoadingTip();
    }

    protected override void OnDisabled()
    {
        // However the screen goes away, the game is awake again.
        Optimize(false);
        SoundManager.InstanceOrNone?.MuteSound(false);
        base.OnDisabled();
    }

    /// <summary>The slide has come to its end.</summary>
    private void OnDisableSleepMode()
    {
        _disableSleepMode = true;
        ClosePopup();
    }

    private void RefreshBase()
    {
        var now = Now;
        if (now.Second == _shownSecond) return;
        _shownSecond = now.Second;
        _timeText.Text = now.ToString("HH:mm:ss", CultureInfo.InvariantCulture);
        // The screen rests for hours, so it does no more each second than it has to.
        var minute = (int)SleepTime.TotalMinutes;
        if (minute == _shownMinute) return;
        _shownMinute = minute;
        _dateText.Text = now.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);
        var battery = Device.ReadBattery();
        _batteryText.SetActive(battery is not null);
        _batteryText.Text = $"{(int)((battery ?? 0f) * 100f)}%";
        _runningTimeText.Text = Texts.Format("UI_SleepMode_Time", TimeTextOf(SleepTime));
    }

    private static string TimeTextOf(TimeSpan time)
    {
        var (days, hours, minutes) = (Texts.Format("UI_Common_Time_1", time.Days), Texts.Format("UI_Common_Time_2", time.Hours),
            Texts.Format("UI_Common_Time_3", time.Minutes));
        return time.Days > 0 ? $"{days} {hours} {minutes}" : time.Hours > 0 ? $"{hours} {minutes}" : minutes;
    }

    private void RefreshRewards()
    {
        _goldText.Text = _rewardData.GetGoods(eDefineGoods.Gold).ToPrettyString(ShownDigits);
        _expText.Text = _rewardData.GetGoods(eDefineGoods.HeroExp).ToPrettyString(ShownDigits);
        var lines = _rewardData.ToSeperateList(RewardData.COMMON_SEPERATE_COUNT);
        lines.RemoveAll(static line => line.MetaType == eDefineMetaType.Goods
            && (eDefineGoods)line.TID is eDefineGoods.Gold or eDefineGoods.HeroExp or eDefineGoods.BrevansExp);
        _items.Show(lines);
    }

    private void RefreshLoadingTip() => _loadingTipText.Text = Texts.Find(_tips.Next(Clock));
}
