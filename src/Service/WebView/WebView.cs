namespace Korvath.Service.Internal;

/// <summary>There are no pages yet; what they will remember of the player is kept while the game runs.</summary>
public sealed class WebView(IService service) : IWebView, IWebViewSetPlayerId, IWebViewUserData, IInitialize, IReset
{
    private const int UsualSkipCount = 3;

    private string _hashedPlayerId = "";
    private int _currentSkipCount;

    public void SetPlayerId(string playerId) { }

    public string GetHashedPlayerId() => _hashedPlayerId;

    public void Clear(string hashedPlayerId) => (_hashedPlayerId, _currentSkipCount) = (hashedPlayerId, 0);

    public int GetCurrentSkipCount() => _currentSkipCount;

    public void SetCurrentSkipCount(int count) => _currentSkipCount = count;

    public int GetSkipCount() => service.GetVexa2().TryGetConstants("skipCount", out int count) ? count : UsualSkipCount;

    public void Initialize() { }

    public void Reset() => Clear("");
}
