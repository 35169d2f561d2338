namespace Korvath.Service;

/// <summary>What every request to the account server says of the game, and of the player where it has to.</summary>
public readonly record struct AuthRequestHeaders
{
    private readonly bool _includesAccessToken;

    public AuthRequestHeaders(string? gameCode, BuildCode buildCode) => (GameCode, BuildCode) = (gameCode, buildCode);

    public AuthRequestHeaders(string? gameCode, BuildCode buildCode, string? accessToken) : this(gameCode, buildCode) =>
        (AccessToken, _includesAccessToken) = (accessToken, true);

    public string? GameCode { get; }

    public BuildCode BuildCode { get; }

    public string? AccessToken { get; }

    public Dictionary<string, string?> ToDictionary()
    {
        var headers = new Dictionary<string, string?>
        {
            ["Content-Type"] = "application/json",
            ["Accept"] = "application/json",
            ["GameCode"] = GameCode,
            ["BuildCode"] = BuildCode.ToString(),
        };
        if (_includesAccessToken) headers["AccessToken"] = AccessToken;
        return headers;
    }
}
