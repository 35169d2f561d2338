using Honeymoor.Game.Service;
using Network;

namespace Honeymoor.Game.Boot;

/// <summary>
/// Signs the player in with a server on this machine and brings them into play, without asking anything: the device has
/// one account, and the account's first player is made when there is none. Goes on until somebody is in play, also
/// after the connection drops on the way.
/// </summary>
public sealed class LocalSignIn : Component
{
    /// <summary>Where the id lay before the server kept it.</summary>
    private const string AccountKey = "LocalAccount";

    private const float SecondsBetweenAttempts = 1f;

    private readonly int _port;
    private readonly string _token;
    private readonly string _name;
    private readonly Func<string?, Task<string>> _findAccount;
    private int _takenNames;

    private LocalSignIn(int port, string token, Func<string?, Task<string>> findAccount, string name) =>
        (_port, _token, _findAccount, _name) = (port, token, findAccount, name);

    /// <summary>A player is in play.</summary>
    public bool IsDone { get; private set; }

    private static Client Client => NetworkManager.Instance.Client;

    /// <summary>
    /// Makes the managers if need be, loads tables and settings, and signs in. The field's map follows when the server
    /// has selected the player, if there is a world to load it.
    /// </summary>
    /// <param name="port">Where the server listens.</param>
    /// <param name="token">What the server was told to ask for.</param>
    /// <param name="findAccount">
    /// Gives the id of the account that plays on this machine. Takes the one that settings of an earlier version name, if they do.
    /// </param>
    /// <param name="name">The name of a new player.</param>
    public static LocalSignIn Begin(Runtime runtime, int port, string token, Func<string?, Task<string>> findAccount, string name = "Honeymoor")
    {
        ManagerSet.Create(runtime);
        var signIn = new LocalSignIn(port, token, findAccount, name);
        GlobalManager.Instance.Object.AddComponent(signIn);
        return signIn;
    }

    protected override void OnStart() => StartRoutine(SignIn());

    private IEnumerator<Wait> SignIn()
    {
        var account = _findAccount(PrefsManager.HasKey(AccountKey) ? PrefsManager.GetString(AccountKey) : null);
        DataManager.Instance.ServerListConfig = new ServerListConfig
        {
            ServerList = [new() { Type = DataManager.ServerZone, Address = "127.0.0.1", Port = _port }],
        };
        DataManager.Instance.LoadData();
        if (!TableManager.Instance.IsInit) yield return Wait.For(TableManager.Instance.LoadDataAsync());
        yield return Wait.For(account);
        PrefsManager.DeleteKey(AccountKey);
        ZED5Manager.Instance.UseLocalAccount(account.Outcome(), _token);
        GlobalManager.Instance.Started = true;
        NetworkManager.Instance.Init(DataManager.Instance.IP, _port);
        while (!IsDone)
        {
            yield return Wait.For(EnterPlay());
            if (!IsDone) yield return Wait.Seconds(SecondsBetweenAttempts);
        }
    }

    /// <summary>One attempt; it ends early when the connection does or the server refuses.</summary>
    private IEnumerator<Wait> EnterPlay()
    {
        yield return Wait.Until(static () => Client is { IsConnect: true, IsReconnectFlow: false } && !GlobalManager.Instance.Quitted);
        if (IsDone = Client.IsInPlay) yield break;
        Client.ErrorCode = eErrorCode.Succeed;
        Client.ReqLogin();
        yield return Wait.Until(() => Client.AID != 0 || HasFailed);
        if (HasFailed || !Client.ReqBrevansList()) yield break;
        yield return Wait.Until(static () => Client.LastSendedPacketType != typeof(ReqBrevansList));
        if (HasFailed) yield break;
        // The player of the last time may be selected already; the second request doesn't go out then.
        var isNew = DataManager.Instance.BrevansDataList.Count == 0;
        if (isNew) Client.ReqCreateBrevans(_takenNames == 0 ? _name : $"{_name}{_takenNames + 1}");
        else Client.ReqSelectBrevans(DataManager.Instance.BrevansDataList[0].KID);
        yield return Wait.Until(() => Client.IsInPlay || HasFailed);
        IsDone = Client.IsInPlay;
        // Heroes hunt by themselves until somebody wants to lead them.
        if (isNew && IsDone) DataManager.Instance.AutoPlaying = true;
        if (Client.ErrorCode == eErrorCode.DuplicateBrevansName) _takenNames++;
    }

    private static bool HasFailed => !Client.IsConnect || Client.ErrorCode != eErrorCode.Succeed;
}
