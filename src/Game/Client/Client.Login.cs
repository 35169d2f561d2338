using Shared.StaticData;

namespace Network;

/// <summary>From a new connection to a player in play, and the signs of life afterwards.</summary>
public sealed partial class Client
{
    private const string ProtocolVersion = "1.1";

    /// <summary>The language of a player whose own the server doesn't know.</summary>
    private const short EnglishID = 10;

    /// <summary>What the server has listed since a player was asked for.</summary>
    private readonly HashSet<Type> _listed = [];

    /// <summary>Shown with the login on this connection; empty before one went out.</summary>
    private string _shownProof = "";

    /// <summary>The last login was refused for a proof that was over.</summary>
    private bool _isProofRenewed;

    /// <summary>The staff account of the next login, as the title's own form took it.</summary>
    public string HxID { get; set; } = "";

    public string HxName { get; set; } = "";

    public string WatermarkText => string.IsNullOrWhiteSpace(HxID) ? PID : HxID;

    /// <summary>One-time password; goes along when a player is selected or made.</summary>
    public int HxOTP { get; set; }

    public short HxOtpType { get; set; } = 1;

    private bool IsRefused => ErrorCode != eErrorCode.Succeed;

    private CDNConfig Config => Player.CDNConfig ?? DefaultConfig;

    private static CDNConfig DefaultConfig { get; } = new();

    /// <summary>Logs in with the account that the player signed in with, or with the one that a developer typed in.</summary>
    /// <remarks>Goes out whatever else is under way, and nothing waits for its answer but <see cref="AID"/>.</remarks>
    public bool ReqLogin()
    {
        if (_connection is not { IsConnected: true } connection) return false;
        var account = Runtime.Services.Find<IPlayerAccount>();
        PID = Player.InputPID.Length > 0 ? Player.InputPID : account?.PID ?? "";
        var (log, language) = (account?.CommonLog ?? "", FindLanguageID());
        if (Player.InputPID.Length > 0) return Write(connection, new ReqLogin { PID = PID, CommonLog = log, LanguageID = language });
        var token = _shownProof = account?.AccessToken ?? "";
        if (!Config.EnableHxLogin) return Write(connection, new ReqLoginWithKorvath { PID = PID, token = token, CommonLog = log, LanguageID = language });
        return Write(connection, new ReqLoginWithQXL
        {
            PID = PID, token = token, CommonLog = log, LanguageID = language,
            QxlID = HxID, Name = HxName, IsOTP = Config.EnableHxOtp && PrefsManager.GetHxOtp() == 0, OTPType = HxOtpType,
        });
    }

    /// <summary>
    /// The machine may have slept since the proof was looked at. Whoever comes back renews it first, so the login is tried once more on
    /// another connection.
    /// </summary>
    /// <returns>False when something else is wrong with the login.</returns>
    private bool LogInAnew()
    {
        if (_isProofRenewed || _shownProof.Length == 0 || Runtime.Services.Find<IPlayerAccount>()?.IsEnding(_shownProof) != true) return false;
        _isProofRenewed = true;
        ErrorCode = eErrorCode.Succeed;
        DisconnectClient(reconnectEnabled: true);
        return true;
    }

    /// <summary>Asks for the players of the account.</summary>
    public bool ReqBrevansList() => Send(new ReqBrevansList { AID = AID });

    public bool ReqSelectBrevans(long kID)
    {
        var playing = World is { Playing: true };
        if (!Send(new ReqSelectBrevans { KID = kID, Compact = playing, IsOTP = !playing && Config.EnableHxLogin, OTP = playing ? 0 : HxOTP })) return false;
        _listed.Clear();
        // What the server tells before its answer is this player's already, and some of it is kept with their own choices.
        Player.BrevansID = kID;
        return true;
    }

    /// <summary>Makes the account's player, who is then in play.</summary>
    public bool ReqCreateBrevans(string name) =>
        Send(new ReqCreateBrevans { Server = "1", Name = name, IsOTP = Config.EnableHxLogin, OTP = HxOTP });

    public bool ReqKeepAlive() => Send(new ReqKeepAlive { BattlePower = Player.FormationBattlePower.GetValueOrDefault(eDefinePresetType.PresetField) });

    public bool ReqAccCounts() => Send(new ReqAccCounts());

    void IGameConnection.ReqKeepAlive() => ReqKeepAlive();

    private static short FindLanguageID()
    {
        var own = (short)PrefsManager.GetDeviceLanguage();
        return Tables.Group<WorldListDataGroup>()?.FindWorldData(own) is null ? EnglishID : own;
    }

    /// <summary>
    /// On the way into play the first list of a kind names all that the player has. What it leaves out was taken back by a request
    /// whose answer got lost. Every other list only adds.
    /// </summary>
    private bool IsWhole<TList>() => LastSendedPacketType == typeof(ReqSelectBrevans) && _listed.Add(typeof(TList));

    private void AnsServerInfo(AnsServerInfo message)
    {
        _packetKeyGen = new PacketKeyGenerator(message.Key);
        Global.CheckVersion(ProtocolVersion);
        Player.SetServerTime(message.ServerTime);
    }

    private void AnsKeepAlive(AnsKeepAlive message)
    {
        // On some systems the game's own clock has gone on while the machine slept.
        var gone = message.ServerTime - Player.ToldServerTime;
        var isNewDay = message.ServerTime.Date != Player.CurrentServerTime.Date;
        Player.SetServerTime(message.ServerTime);
        // The new day was told before its time.
        if (IsInPlay && isNewDay) Raise(EventType.DailyReset);
        ReportOpenFalls();
        // The machine has slept, and the party went on alone.
        if (IsInPlay && gone.TotalMinutes >= Tables.Constants.MinAfkMinute) ReqAfkPrevReward();
    }

    private void AnsLoginProcess(AnsLogin message)
    {
        var version = Player.ServerListConfig?.GetCurrentServerInfo()?.AssetVersion ?? "";
        if (message.AssetsVersion.Count > 0 && !message.AssetsVersion.Contains(version))
        {
            AskForNewAssets();
            return;
        }
        (AID, _isProofRenewed) = (message.AID, false);
        Runtime.Services.Find<IPlayerAccount>()?.ServerGroup = message.ServerGroup;
    }

    /// <summary>The server plays with other content than this game has; the title brings the new one.</summary>
    private void AskForNewAssets()
    {
        DisconnectClient(reconnectEnabled: false);
        if (Global.GetLastScene()?.Name == GlobalManager.TitleScene)
        {
            QuitWithMessage("System_Popup_01", "System_Popup_02");
            return;
        }
        Raise(EventType.ExitMap);
        Global.LoadScene(GlobalManager.TitleScene);
    }

    private void AnsBrevansList(AnsBrevansList message) => Player.SetBrevansDataList(message.BrevansList);

    private void AnsCreateBrevans(AnsCreateBrevans message)
    {
        EnterAs(message.KID);
        Raise(EventType.BrevansCreate);
    }

    private void AnsSelectBrevans(AnsSelectBrevans message)
    {
        EnterAs(message.Brevans.KID);
        IsInPlay = true;
        _dropsInRow = 0;
        Raise(EventType.BrevansSelect);
        Player.SetBrevansData(message.Brevans);
        if (!message.Compact) World?.LoadMap();
        else if (World?.MapTable is { MapType: eDefineMapType.Field } map && map.ID == Player.MapID)
            GameEvents.MapRankUpdate.Raise(Player.MapID, Player.MapRank);
        else if (World is { MapTable.MapType: eDefineMapType.Field } || _returnToField) ReturnToField();
        _returnToField = false;
        Runtime.Services.Get<Device>().FrameRate = Player.FrameRate;
        Global.StartRoutine(ReqAccCountsAsync());
    }

    private void ReturnToField()
    {
        CameraManager.Instance.SetCameraData(null);
        CameraManager.Instance.StopSequence();
        CameraManager.Instance.ResetFollowTarget();
        FrameworkEvents.Loading.Raise(true);
        Raise(EventType.ExitMap);
        World?.MapLoadReserved = true;
    }

    private IEnumerator<Wait> ReqAccCountsAsync()
    {
        yield return Wait.Until(() => !IsReconnectFlow);
        ReqAccCounts();
    }

    private void AnsAccCounts(AnsAccCounts message) => Player.AccuCountData.Update(message);
}
