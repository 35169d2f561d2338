namespace Korvath.Service;

/// <summary>The player who is signed in with the publisher. Texts that nobody knows yet are absent or empty.</summary>
public interface IPlayer
{
    /// <summary>There is a player id.</summary>
    bool Exists();
    string? GetClientIp();
    string? GetCountryCode();
    string? GetCountryName();
    string? GetIsoCountry();
    string? GetCityName();
    string? GetIsoCity();
    string GetPlayerId();
    string? GetAccessToken();
    string? GetRegion();
    string? GetJoinedCountryCode();
    int GetPlayerStatus();
    IGetArrayData<PlayerLinkedChannel> GetLinkedChannels();
    bool TryGetLinkedChannel(int channelCode, out PlayerLinkedChannel channel);
    bool TryGetLinkedChannel(string channelKey, out PlayerLinkedChannel channel);
    string? GetCharacterId();
    void SetCharacterId(string? characterId);
    string? GetWorldId();
    void SetWorldId(string? worldId);
    string? GetGameUserSequence();
    void SetGameUserSequence(string? gameUserSequence);
    PlayerIdentityVerification GetIdentityVerification();
    bool IsSignedIn();

    /// <summary>Signed in without a linked channel.</summary>
    bool IsSignedInAsGuest();

    /// <summary>Whether the player id outlives the program.</summary>
    bool UseSave();
}

public interface IPlayerExtension
{
    /// <summary>Tells players apart without naming them.</summary>
    string GetHashedPlayerId();
    void SetUseSave(bool useSave);
}

public interface IPlayerEvent
{
    NotificationDelegate<IPlayer>? OnUpdatedEvent { get; set; }
    NotificationDelegate<IPlayer>? OnPlayerIdUpdatedEvent { get; set; }
    NotificationDelegate<IPlayer, string>? OnAccessTokenUpdatedEvent { get; set; }
    NotificationDelegate<IPlayer, string>? OnWorldIdSetEvent { get; set; }

    /// <summary>Carries the world id that was removed.</summary>
    NotificationDelegate<IPlayer, string>? OnWorldIdRemovedEvent { get; set; }
}

/// <summary>What the SDK's modules write.</summary>
public interface IPlayerSetter
{
    void SetClientIp(string? clientIp);
    void SetCountryCode(string? countryCode);
    void SetCountryName(string? countryName);
    void SetIsoCountry(string? isoCountry);
    void SetCityName(string? cityName);
    void SetIsoCity(string? isoCity);

    /// <summary>Takes over an account; what is known of another player is forgotten first.</summary>
    void SetAccount(
        string playerId, string? joinedCountryCode, string? region, string? accessToken, int playerStatus,
        PlayerInfoWithLinkedChannelsResponseData? playerInfo);

    bool SetPlayerId(string? playerId);
    void SetAccessToken(string accessToken);
    void SetRegion(string? region);
    void SetJoinedCountryCode(string? joinedCountryCode);
    void SetOrAddLinkedChannels(PlayerLinkedChannel[] channels);
    void SetOrAddLinkedChannels(IGetArrayData<PlayerLinkedChannel> channels);
    void SetIdentityVerification(PlayerIdentityVerification identityVerification);

    /// <summary>Tells everybody that something changed.</summary>
    void Refresh();

    /// <summary>Forgets the account.</summary>
    void Clear();
}
