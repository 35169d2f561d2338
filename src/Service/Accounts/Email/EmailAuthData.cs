using System.Diagnostics.CodeAnalysis;

namespace Korvath.Service.Internal;

/// <summary>
/// The e-mail account that the player has proved to own. Its refresh token outlives the program, in the machine's protected
/// store, as soon as the player is linked with that account.
/// </summary>
public sealed class EmailAuthData
{
    private const string KEY_DATA_V1 = "EmailAuthData";
    private const string KEY_DATA = "Korvath.EmailAuth.Data";

    private readonly ValueStore _store = ServiceHost.Current.Secrets.Values;

    public string EmailAddress { get; private set; } = "";

    /// <summary>Names the account; players linked with it have this id in its channel.</summary>
    public string UserKey { get; private set; } = "";

    public string AccessToken { get; private set; } = "";

    public string RefreshToken { get; private set; } = "";

    public string ExpiresIn { get; private set; } = "";

    public string LoginType { get; private set; } = "";

    /// <summary>Takes over what the sign-in page tells; nothing when something is missing.</summary>
    public bool TrySetData(IReadOnlyDictionary<string, string?> values)
    {
        string[] keys = ["emailAddress", "userKey", "accessToken", "refreshToken", "expiresIn", "loginType"];
        if (!Array.TrueForAll(keys, values.ContainsKey)) return false;
        SetUserKeyAndTokens(values["userKey"], values["accessToken"], values["refreshToken"]);
        (EmailAddress, ExpiresIn, LoginType) = (values["emailAddress"] ?? "", values["expiresIn"] ?? "", values["loginType"] ?? "");
        return true;
    }

    public void SetUserKeyAndTokens(string? userKey, string? accessToken, string? refreshToken)
    {
        ServiceHost.Current.Secrets.Know(accessToken);
        ServiceHost.Current.Secrets.Know(refreshToken);
        (UserKey, AccessToken, RefreshToken) = (userKey ?? "", accessToken ?? "", refreshToken ?? "");
    }

    /// <summary>Forgets the account while the game runs; what is stored stays.</summary>
    public void Clear() => EmailAddress = UserKey = AccessToken = RefreshToken = ExpiresIn = LoginType = "";

    /// <summary>Follows what became known of the player: an account of somebody else is forgotten, and theirs is kept.</summary>
    public void Refresh(IPlayer player)
    {
        if (IsOwnedBy(player) == false) Clear();
        Save(player);
        Load(player);
    }

    public void Save(IPlayer player)
    {
        if (IsOwnedBy(player) != true || (TryRead(player, out var stored) && stored.RefreshToken == RefreshToken)) return;
        var playerId = player.GetPlayerId();
        _store.Set(KEY_DATA, playerId, Json.ToJson(new DataList { Key = $"{KEY_DATA_V1}_{playerId}", RefreshToken = RefreshToken }));
        _store.Save();
    }

    public void Load(IPlayer player)
    {
        if (TryRead(player, out var stored)) RefreshToken = stored.RefreshToken ?? "";
    }

    public void Reset()
    {
        Clear();
        _store.Reset(KEY_DATA);
    }

    /// <summary>Whether the player is linked with this account. None when there is no account, or the player has no links to tell by.</summary>
    private bool? IsOwnedBy(IPlayer player)
    {
        if (player.TryGetLinkedChannel(EmailAuth.Channel, out var channel)) return UserKey.Length == 0 ? null : channel.ChannelId == UserKey;
        return player.GetLinkedChannels().Length > 0 ? false : null;
    }

    private bool TryRead(IPlayer player, [NotNullWhen(true)] out DataList? stored)
    {
        TakeOver(player.GetPlayerId());
        return Json.TryGetFromJson(_store.Find(ValueStore.ValueKey(KEY_DATA, player.GetPlayerId())), out stored);
    }

    /// <summary>Earlier versions left the tokens where everybody can read them.</summary>
    private void TakeOver(string playerId)
    {
        var open = ServiceHost.Current.Preferences;
        if (open.Has(KEY_DATA))
        {
            foreach (var subKey in open.SubKeys(KEY_DATA)) _store.Migrate(open, ValueStore.ValueKey(KEY_DATA, subKey), KEY_DATA, subKey);
            open.Reset(KEY_DATA);
        }
        _store.Migrate(open, $"{KEY_DATA_V1}_{playerId}", KEY_DATA, playerId);
    }

    private sealed class DataList
    {
        public string? Key { get; set; }

        public string? RefreshToken { get; set; }
    }
}
