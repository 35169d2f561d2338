namespace Honeymoor.Game.Service;

// Who plays.
public sealed partial class ZED5Manager
{
    private string? _localPlayerID;
    private string? _localToken;

    public string PID => _localPlayerID ?? Service?.GetPlayer().GetPlayerId() ?? "";

    public string AccessToken => _localToken ?? Service?.GetPlayer().GetAccessToken() ?? "";

    public string JoinedCountryCode => Service?.GetPlayer().GetJoinedCountryCode() ?? "";

    /// <summary>Plays with the account of the server on this machine, which asks for no sign-in.</summary>
    public void UseLocalAccount(string playerID, string token) => (_localPlayerID, _localToken) = (playerID, token);

    public void ReportPlayerId() => Runtime.Services.Find<IMarketing>()?.SetUserID(PID);
}
