namespace Korvath.Service
{
    /// <summary>The account in an answer to a sign-in.</summary>
    public record struct PlayerResponseData
    {
        [JsonKey("playerId")]
        public string? PlayerId { get; set; }

        [JsonKey("gameCode")]
        public string? GameCode { get; set; }

        [JsonKey("joinedCountryCode")]
        public string? JoinedCountryCode { get; set; }

        [JsonKey("gameRegion")]
        public string? GameRegion { get; set; }

        [JsonKey("status")]
        public int PlayerStatus { get; set; }
    }

    /// <summary>The account and the channels that it is linked with.</summary>
    public record struct PlayerInfoWithLinkedChannelsResponseData : IGetArrayData<Auth.PlayerLinkedChannel>
    {
        [JsonKey("player")]
        public PlayerResponseData Player { get; set; }

        [JsonKey("idpInfo")]
        public Auth.PlayerLinkedChannel[]? IdpInfo { get; set; }

        public readonly int Length => IdpInfo?.Length ?? 0;

        /// <summary>Empty where the answer brought no list at all.</summary>
        public readonly Auth.PlayerLinkedChannel this[int index] => IdpInfo?[index] ?? default;
    }
}

namespace Korvath.Service.Auth
{
    /// <summary>A linked channel as the account server writes it.</summary>
    public record struct PlayerLinkedChannel
    {
        /// <summary>Names the provider.</summary>
        [JsonKey("idp")]
        public string? Idp { get; set; }

        /// <summary>The player's id there.</summary>
        [JsonKey("key")]
        public string? Key { get; set; }
    }
}
