using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>
/// The player's state: what the game server reported, what this device remembers, and the server's clock. The handlers
/// of the server's messages write the first, screens read it and change the settings.
/// </summary>
public sealed partial class DataManager : PersistentManager<DataManager>, IPlayerState
{
    /// <summary>Reading of the running game's clock, in seconds, at which the server's time was set.</summary>
    private double _serverTimeSetAt;

    /// <summary>The day for which the dated rows were last brought to the present.</summary>
    private DateTime _seasonDay;

    public override int FrameOrder => ManagerOrder.Data;

    public override int LateOrder => ManagerOrder.LateData;

    /// <summary>The game server's time as it was told last. Unlike <see cref="CurrentServerTime"/> it stands still in between.</summary>
    public DateTime ToldServerTime { get; private set; }

    /// <summary>The time of the game server. Every expiry, season and cool-down is measured against it.</summary>
    public DateTime CurrentServerTime =>
        ToldServerTime + TimeSpan.FromMilliseconds(Math.Round((Clock.RealTime - _serverTimeSetAt) * 1000, MidpointRounding.AwayFromZero));

    /// <summary>The player's account at the publisher.</summary>
    public string PID { get; set; } = "";

    /// <summary>An account that a developer typed in.</summary>
    public string InputPID { get; set; } = "";

    /// <summary>The game runs for the first time on this device, or its save couldn't be read.</summary>
    public bool IsFirstOpen { get; set; }

    /// <summary>The sleep screen is showing.</summary>
    public bool IsSleepMode { get; set; }

    public IGameWorld? World => Runtime.Services.Find<IGameWorld>();

    public IGameRequests? Requests => Runtime.Services.Find<IGameRequests>();

    internal IMarketing? Marketing => Runtime.Services.Find<IMarketing>();

    public IServiceBridge? Service => Runtime.Services.Find<IServiceBridge>();

    private static TableManager Tables => TableManager.Instance;

    private eDefineMapType CurrentMapType => World?.MapTable?.MapType ?? eDefineMapType.None;

    /// <summary>Takes over the server's time, by which the seasons and guests of the design tables come and go.</summary>
    public void SetServerTime(DateTime dateTime)
    {
        ToldServerTime = dateTime;
        _serverTimeSetAt = Clock.RealTime;
        MoveSeasons();
    }

    private void MoveSeasons()
    {
        _seasonDay = CurrentServerTime.Date;
        SeasonCalendar.MoveTo(Tables.Context, CurrentServerTime);
    }

    protected override void OnBecameInstance()
    {
        Runtime.Services.Add<IPlayerState>(this);
        SetServerTime(Runtime.Services.Get<TimeProvider>().GetUtcNow().UtcDateTime);
        OpenSaveFiles();
    }

    protected override void OnFrame()
    {
        // A game that stays on over the end of a season finds the next one.
        if (CurrentServerTime.Date != _seasonDay) MoveSeasons();
        BrevansData.UpdateGoodsTimer(Clock.RealDelta);
        UpdateContentsOpen();
    }

    protected override void OnLateFrame()
    {
        WriteReservedSaves();
        SaveBoxCheckList();
        PopUpPackageData.SendReservedCheck();
        GachaCostumeData.UpdateData();
    }

    protected override void OnQuit() => FlushSaves();

    internal static void Dispatch(EventType type) => EventManager.Instance.DispatchEvent(type);
}
