namespace Korvath.Service;

/// <summary>The proof that somebody plays under a name of the Game Center. Games that get one there give it to the channel manager themselves.</summary>
public record struct AppleGameCenterCredential(
    string? ApplePlayerID, string? AppleBundleID, string? AppleTimeStamp, string? AppleSalt, string? AppleSignature, string? ApplePublicUrl,
    string? AppleTeamPlayerID, string? AppleGamePlayerID, string? UseTeamPlayerID) : ICredential
{
    public const int CHANNEL_CODE = 6;

    public int ChannelCode { get; set; } = CHANNEL_CODE;

    public readonly IReadOnlyDictionary<string, object?> ToDictionary() => new Dictionary<string, object?>
    {
        ["channelCode"] = ChannelCode,
        ["applePlayerID"] = ApplePlayerID,
        ["appleBundleID"] = AppleBundleID,
        ["appleTimeStamp"] = AppleTimeStamp,
        ["appleSalt"] = AppleSalt,
        ["appleSignature"] = AppleSignature,
        ["applePublicUrl"] = ApplePublicUrl,
        ["appleTeamPlayerID"] = AppleTeamPlayerID,
        ["appleGamePlayerID"] = AppleGamePlayerID,
        ["useTeamPlayerID"] = UseTeamPlayerID,
    };

    public readonly string ToJsonString(bool prettyPrint) => JsonComplex.ToJson(ToDictionary(), prettyPrint);
}
