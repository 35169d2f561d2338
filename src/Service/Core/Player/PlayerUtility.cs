namespace Korvath.Service;

/// <summary>Whether what is known of a player can be used.</summary>
public static class PlayerUtility
{
    public static bool IsCountryCodeValid(string? countryCode) => !string.IsNullOrEmpty(countryCode);

    public static bool IsPlayerIdValid(string? playerId) => !string.IsNullOrEmpty(playerId);

    public static bool IsSignedIn(string? accessToken) => !string.IsNullOrEmpty(accessToken);

    public static bool IsRegionValid(string? region) => !string.IsNullOrEmpty(region);

    public static bool IsJoinedCountryCodeValid(string? joinedCountryCode) => !string.IsNullOrEmpty(joinedCountryCode);

    public static bool IsGameUserSequenceValid(string? gameUserSequence) => !string.IsNullOrEmpty(gameUserSequence);

    /// <summary>Whether a token can be read and isn't over; its last second still counts.</summary>
    /// <param name="secondsMore">How long it has to hold from now on.</param>
    public static bool IsAccessTokenValid(string? accessToken, int secondsMore = 0) =>
        JWT.TryGetJWT(accessToken, out var token) && token.Payload.Exp - secondsMore >= DateTimeUtility.ToTimestampSeconds(DateTimeUtility.UtcNow);
}
