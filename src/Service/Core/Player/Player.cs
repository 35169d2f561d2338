namespace Korvath.Service.Core.Player.Internal;

/// <inheritdoc cref="IPlayer"/>
public sealed partial class Player : IPlayer, IPlayerExtension, IPlayerEvent, IPlayerSetter, IInitialize, IReset
{
    private readonly Lock _lock = new();
    private readonly IService _service;
    private readonly Lazy<string> _hashKey;
    private readonly StringValueEncrypted _playerId = new("Korvath.Player.V2", useDefaultStringEmpty: true);
    private readonly PlayerLinkedChannels _linkedChannels = new();
    private PlayerIdentityVerification _identityVerification;
    private Facts _facts;
    private bool _useSave = true;

    /// <param name="hashKey">
    /// Gives the device's key, which hashed player ids are made with. Making one takes a moment, so it waits until it is needed.
    /// </param>
    public Player(IService service, Func<string> hashKey) => (_service, _hashKey) = (service, new Lazy<string>(hashKey));

    public NotificationDelegate<IPlayer>? OnUpdatedEvent { get; set; }

    public NotificationDelegate<IPlayer>? OnPlayerIdUpdatedEvent { get; set; }

    public NotificationDelegate<IPlayer, string>? OnAccessTokenUpdatedEvent { get; set; }

    public NotificationDelegate<IPlayer, string>? OnWorldIdSetEvent { get; set; }

    public NotificationDelegate<IPlayer, string>? OnWorldIdRemovedEvent { get; set; }

    /// <summary>Takes up the player of the last time in the configured zone.</summary>
    public void Initialize()
    {
        lock (_lock)
        {
            _playerId.Initialize(_service.GetConfiguration().GetZone() ?? "");
            if (_useSave) _playerId.Load();
        }
    }

    public void SetAccount(
        string playerId, string? joinedCountryCode, string? region, string? accessToken, int playerStatus, PlayerInfoWithLinkedChannelsResponseData? playerInfo)
    {
        if (GetPlayerId() is var known && (known == "" || known != playerId)) Clear();
        SetPlayerId(playerId);
        lock (_lock)
        {
            if (!string.IsNullOrEmpty(joinedCountryCode)) _facts.JoinedCountryCode = joinedCountryCode;
            if (!string.IsNullOrEmpty(region)) _facts.Region = region;
        }
        if (!string.IsNullOrEmpty(accessToken)) SetAccessToken(accessToken);
        lock (_lock) _facts.PlayerStatus = playerStatus;
        if (playerInfo is { } info) SetOrAddLinkedChannels(Array.ConvertAll(info.IdpInfo ?? [], ToChannel));
        OnUpdatedEvent?.Invoke(this);
    }

    public bool SetPlayerId(string? playerId)
    {
        bool isStored;
        lock (_lock)
        {
            isStored = _playerId.Set(playerId);
            if (isStored && _useSave) _playerId.Save();
        }
        OnPlayerIdUpdatedEvent?.Invoke(this);
        return isStored;
    }

    public void SetAccessToken(string accessToken)
    {
        ServiceHost.Current.Secrets.Know(accessToken);
        lock (_lock)
        {
            if (_facts.AccessToken == accessToken) return;
            _facts.AccessToken = accessToken;
        }
        OnAccessTokenUpdatedEvent?.Invoke(this, accessToken);
    }

    public void SetWorldId(string? worldId)
    {
        string? before;
        lock (_lock) (before, _facts.WorldId) = (_facts.WorldId, worldId);
        if (string.IsNullOrEmpty(worldId)) OnWorldIdRemovedEvent?.Invoke(this, before ?? "");
        else OnWorldIdSetEvent?.Invoke(this, worldId);
        OnUpdatedEvent?.Invoke(this);
    }

    public void SetCharacterId(string? characterId)
    {
        lock (_lock) _facts.CharacterId = characterId;
        OnUpdatedEvent?.Invoke(this);
    }

    public void Refresh() => OnUpdatedEvent?.Invoke(this);

    /// <summary>Forgets the account. Where the player is stays known.</summary>
    public void Clear()
    {
        lock (_lock)
        {
            _facts.ForgetAccount("");
            ForgetIdentity();
            _playerId.SetDefault();
            _playerId.Save();
        }
    }

    public void Reset()
    {
        lock (_lock)
        {
            _facts.ForgetAccount(null);
            _facts.CountryCode = null;
            ForgetIdentity();
            _playerId.Reset();
        }
    }

    private void ForgetIdentity()
    {
        _identityVerification = default;
        _linkedChannels.Clear();
    }

    private PlayerLinkedChannel ToChannel(Auth.PlayerLinkedChannel linked)
    {
        var provider = Array.Find(_service.GetIDProviders(), provider => provider.ChannelKey == linked.Idp);
        return new PlayerLinkedChannel(linked.Idp, provider?.ChannelCode ?? 0, linked.Key);
    }

    /// <summary>The texts of the record, guarded by its lock.</summary>
    private struct Facts
    {
        public string? ClientIp;
        public string? CountryCode;
        public string? CountryName;
        public string? IsoCountry;
        public string? CityName;
        public string? IsoCity;
        public string? AccessToken;
        public string? Region;
        public string? JoinedCountryCode;
        public string? CharacterId;
        public string? WorldId;
        public string? GameUserSequence;
        public int PlayerStatus;

        public void ForgetAccount(string? nothing)
        {
            AccessToken = CharacterId = Region = JoinedCountryCode = WorldId = GameUserSequence = nothing;
            PlayerStatus = 0;
        }
    }
}
