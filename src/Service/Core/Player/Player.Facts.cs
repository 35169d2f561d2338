namespace Korvath.Service.Core.Player.Internal;

// What is only read or written.
public sealed partial class Player
{
    public bool Exists() => GetPlayerId() != "";

    public string GetPlayerId()
    {
        lock (_lock) return _playerId.Get() ?? "";
    }

    public string GetHashedPlayerId() => GetPlayerId() is { Length: > 0 } playerId ? GenerateRandomUtility.GetMd5(_hashKey.Value + playerId) : "";

    public int GetPlayerStatus() => Read(static facts => facts.PlayerStatus);

    public bool IsSignedIn() => PlayerUtility.IsSignedIn(GetAccessToken());

    public bool IsSignedInAsGuest() => IsSignedIn() && GetLinkedChannels().Length == 0;

    public bool UseSave() => _useSave;

    public void SetUseSave(bool useSave) => _useSave = useSave;

    public string? GetClientIp() => Read(static facts => facts.ClientIp);

    public string? GetCountryCode() => Read(static facts => facts.CountryCode);

    public string? GetCountryName() => Read(static facts => facts.CountryName);

    public string? GetIsoCountry() => Read(static facts => facts.IsoCountry);

    public string? GetCityName() => Read(static facts => facts.CityName);

    public string? GetIsoCity() => Read(static facts => facts.IsoCity);

    public string? GetAccessToken() => Read(static facts => facts.AccessToken);

    public string? GetRegion() => Read(static facts => facts.Region);

    public string? GetJoinedCountryCode() => Read(static facts => facts.JoinedCountryCode);

    public string? GetCharacterId() => Read(static facts => facts.CharacterId);

    public string? GetWorldId() => Read(static facts => facts.WorldId);

    public string? GetGameUserSequence() => Read(static facts => facts.GameUserSequence);

    public void SetClientIp(string? clientIp)
    {
        lock (_lock) _facts.ClientIp = clientIp;
    }

    public void SetCountryCode(string? countryCode)
    {
        lock (_lock) _facts.CountryCode = countryCode;
    }

    public void SetCountryName(string? countryName)
    {
        lock (_lock) _facts.CountryName = countryName;
    }

    public void SetIsoCountry(string? isoCountry)
    {
        lock (_lock) _facts.IsoCountry = isoCountry;
    }

    public void SetCityName(string? cityName)
    {
        lock (_lock) _facts.CityName = cityName;
    }

    public void SetIsoCity(string? isoCity)
    {
        lock (_lock) _facts.IsoCity = isoCity;
    }

    public void SetRegion(string? region)
    {
        lock (_lock) _facts.Region = region;
    }

    public void SetJoinedCountryCode(string? joinedCountryCode)
    {
        lock (_lock) _facts.JoinedCountryCode = joinedCountryCode;
    }

    public void SetGameUserSequence(string? gameUserSequence)
    {
        lock (_lock) _facts.GameUserSequence = gameUserSequence;
    }

    public PlayerIdentityVerification GetIdentityVerification()
    {
        lock (_lock) return _identityVerification;
    }

    public void SetIdentityVerification(PlayerIdentityVerification identityVerification)
    {
        lock (_lock) _identityVerification = identityVerification;
    }

    public IGetArrayData<PlayerLinkedChannel> GetLinkedChannels()
    {
        lock (_lock) return _linkedChannels.Copy();
    }

    public bool TryGetLinkedChannel(int channelCode, out PlayerLinkedChannel channel)
    {
        lock (_lock) return _linkedChannels.TryGet(channelCode, out channel);
    }

    public bool TryGetLinkedChannel(string channelKey, out PlayerLinkedChannel channel)
    {
        lock (_lock) return _linkedChannels.TryGet(channelKey, out channel);
    }

    public void SetOrAddLinkedChannels(PlayerLinkedChannel[] channels)
    {
        lock (_lock) Array.ForEach(channels, _linkedChannels.SetOrAdd);
    }

    public void SetOrAddLinkedChannels(IGetArrayData<PlayerLinkedChannel> channels) => SetOrAddLinkedChannels(ModelUtility.CreateArray(channels));

    private T Read<T>(Func<Facts, T> read)
    {
        lock (_lock) return read(_facts);
    }
}
