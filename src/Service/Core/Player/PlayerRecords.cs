namespace Korvath.Service;

/// <summary>A channel that a player can sign in with.</summary>
public record struct PlayerLinkedChannel
{
    public PlayerLinkedChannel(string? channelKey, int channelCode, string? channelId) =>
        (IsValid, ChannelKey, ChannelCode, ChannelId) = (true, channelKey, channelCode, channelId);

    /// <summary>False for an empty record.</summary>
    public bool IsValid { get; set; }

    /// <summary>Names the provider.</summary>
    public string? ChannelKey { get; set; }

    public int ChannelCode { get; set; }

    /// <summary>The player's id there.</summary>
    public string? ChannelId { get; set; }

    public static bool TryGetFromJsonText(string? json, out PlayerLinkedChannel value) => Json.TryGetFromJson(json, out value);

    public static string ToJsonString(PlayerLinkedChannel value) => Json.ToJson(value);

    public readonly string ToJsonString(bool prettyPrint) => Json.ToJson(this, prettyPrint);
}

/// <summary>Whether the player has proved who they are.</summary>
public record struct PlayerIdentityVerification
{
    public PlayerIdentityVerification(bool result, string? redirectUrl, string? playerId, string? gameCode) =>
        (IsValid, Result, RedirectUrl, PlayerId, GameCode) = (true, result, redirectUrl, playerId, gameCode);

    /// <summary>False for an empty record.</summary>
    public bool IsValid { get; set; }

    public bool Result { get; set; }

    public string? RedirectUrl { get; set; }

    public string? PlayerId { get; set; }

    public string? GameCode { get; set; }

    public static bool TryGetFromJsonText(string? json, out PlayerIdentityVerification value) => Json.TryGetFromJson(json, out value);

    public static string ToJsonString(PlayerIdentityVerification value) => Json.ToJson(value);

    public readonly string ToJsonString(bool prettyPrint) => Json.ToJson(this, prettyPrint);
}
