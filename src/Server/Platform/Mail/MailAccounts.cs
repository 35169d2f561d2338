using System.Buffers.Text;
using System.Net.Mail;
using System.Security.Cryptography;
using System.Text;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Platform.Mail;

/// <summary>Why somebody wasn't let in, or a change wasn't made. The pages have a text for each.</summary>
internal enum MailRefusal
{
    None,
    WrongPassword,

    /// <summary>There were so many wrong passwords that the next one has to wait.</summary>
    TooManyTries,
    NoAddress,
    AddressTaken,
    ShortPassword,
}

/// <summary>What a device gets that has signed in.</summary>
internal sealed record MailTokens(MailAccount Account, string AccessToken, string RefreshToken);

/// <summary>
/// Accounts that are known by an e-mail address: who may use one, and what its owner changes. Reckoning with passwords takes
/// long, so that happens between two looks at the state and holds up no game.
/// </summary>
internal sealed class MailAccounts(Task<World> world)
{
    private const int LongestAddress = 254;
    private const int ShortestPassword = 8;
    private const int LongestPassword = 128;
    private const int LongestDevice = 128;

    /// <summary>So many wrong passwords are taken for slips of the finger; from then on each one doubles the wait.</summary>
    private const int FreeTries = 5;
    private const int LongestWait = 300;

    /// <summary>A device that stays away for longer has to sign in again, in seconds.</summary>
    private const long LoginTime = 180L * 24 * 3600;

    public async Task<(MailTokens? Tokens, MailRefusal Refusal)> SignIn(string address, string password, string device, CancellationToken stop)
    {
        var (account, refusal) = await Check(store => store.FindMailAccountByAddress(address), password, stop).ConfigureAwait(false);
        return account is null ? (null, refusal) : (await Change(world => AddDevice(world, account, device), stop).ConfigureAwait(false), MailRefusal.None);
    }

    public async Task<(MailTokens? Tokens, MailRefusal Refusal)> SignUp(string address, string password, string device, CancellationToken stop)
    {
        if (!IsAddress(address)) return (null, MailRefusal.NoAddress);
        if (!IsPassword(password)) return (null, MailRefusal.ShortPassword);
        var hash = await PasswordHash.Create(password, stop).ConfigureAwait(false);
        var tokens = await Change(world =>
        {
            if (world.Store.FindMailAccountByAddress(address) is not null) return null;
            var now = Now(world);
            var account = new MailAccount(Guid.NewGuid().ToString("N"), address, hash, "", now, now, 0, 0);
            world.Store.SaveMailAccount(account);
            return AddDevice(world, account, device);
        }, stop).ConfigureAwait(false);
        return (tokens, tokens is null ? MailRefusal.AddressTaken : MailRefusal.None);
    }

    /// <summary>New tokens for a device that has signed in before; null when it has to sign in again.</summary>
    public Task<MailTokens?> Refresh(string refreshToken, string device, CancellationToken stop) => Change(world =>
    {
        var now = Now(world);
        var token = HashOf(refreshToken);
        if (world.Store.FindMailLogin(token, device, now - LoginTime) is not { } userKey || world.Store.FindMailAccount(userKey) is not { } account) return null;
        world.Store.SaveMailLogin(token, userKey, device, now);
        return new MailTokens(account, world.Accounts.MailTokens.Sign(userKey), refreshToken);
    }, stop);

    public Task<MailAccount?> FindOwner(string accessToken, CancellationToken stop) =>
        Change(world => world.Accounts.MailTokens.FindOwner(accessToken) is { } userKey ? world.Store.FindMailAccount(userKey) : null, stop);

    public Task<bool> HasAccount(string address, CancellationToken stop) => Change(world => world.Store.FindMailAccountByAddress(address) is not null, stop);

    /// <summary>Other devices have to sign in again.</summary>
    public async Task<MailRefusal> SetPassword(MailAccount owner, string password, string newPassword, string device, CancellationToken stop)
    {
        if (!IsPassword(newPassword)) return MailRefusal.ShortPassword;
        var (account, refusal) = await Check(store => store.FindMailAccount(owner.UserKey), password, stop).ConfigureAwait(false);
        if (account is null) return refusal;
        var hash = await PasswordHash.Create(newPassword, stop).ConfigureAwait(false);
        return await Change(world =>
        {
            Update(world, account.UserKey, known => known with { Password = hash, Changed = Now(world) });
            world.Store.RemoveOtherMailLogins(account.UserKey, device);
            world.Accounts.SignOutOthers(Channel.OfMail(account.UserKey), device);
            return MailRefusal.None;
        }, stop).ConfigureAwait(false);
    }

    /// <param name="address">Empty to have none.</param>
    public async Task<MailRefusal> SetSecondAddress(MailAccount owner, string password, string address, CancellationToken stop)
    {
        if (address.Length > 0 && !IsAddress(address)) return MailRefusal.NoAddress;
        var (account, refusal) = await Check(store => store.FindMailAccount(owner.UserKey), password, stop).ConfigureAwait(false);
        if (account is null) return refusal;
        return await Change(world =>
        {
            Update(world, account.UserKey, known => known with { SecondAddress = address, Changed = Now(world) });
            return MailRefusal.None;
        }, stop).ConfigureAwait(false);
    }

    /// <summary>The account, if the password is its own. Each try counts before it is judged, so many at once are of no use.</summary>
    private async Task<(MailAccount? Account, MailRefusal Refusal)> Check(Func<Store, MailAccount?> find, string password, CancellationToken stop)
    {
        var (account, mayTry) = await Change<(MailAccount?, bool)>(world =>
        {
            if (find(world.Store) is not { } known) return (null, true);
            var now = Now(world);
            if (now < known.NextTry) return (known, false);
            var wait = known.Failures < FreeTries ? 0 : Math.Min(LongestWait, 1L << Math.Min(known.Failures - FreeTries, 30));
            world.Store.SaveMailAccount(known with { Failures = known.Failures + 1, NextTry = now + wait });
            return (known, true);
        }, stop).ConfigureAwait(false);
        if (!mayTry) return (null, MailRefusal.TooManyTries);
        if (password.Length > LongestPassword || !await PasswordHash.Fits(password, account?.Password, stop).ConfigureAwait(false))
            return (null, MailRefusal.WrongPassword);
        return (await Change(world => Update(world, account!.UserKey, static known => known with { Failures = 0, NextTry = 0 }), stop).ConfigureAwait(false), MailRefusal.None);
    }

    private async Task<T> Change<T>(Func<World, T> work, CancellationToken stop) => (await world.WaitAsync(stop).ConfigureAwait(false)).Change(work);

    private static MailAccount Update(World world, string userKey, Func<MailAccount, MailAccount> change)
    {
        // The account may have changed while its password was reckoned with.
        var account = change(world.Store.FindMailAccount(userKey)!);
        world.Store.SaveMailAccount(account);
        return account;
    }

    private static MailTokens AddDevice(World world, MailAccount account, string device)
    {
        var refreshToken = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));
        var now = Now(world);
        world.Store.RemoveMailLogins(now - LoginTime);
        world.Store.SaveMailLogin(HashOf(refreshToken), account.UserKey, device.Length > LongestDevice ? "" : device, now);
        return new MailTokens(account, world.Accounts.MailTokens.Sign(account.UserKey), refreshToken);
    }

    private static long Now(World world) => world.Options.Clock.GetUtcNow().ToUnixTimeSeconds();

    private static string HashOf(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    private static bool IsAddress(string address) =>
        address.Length <= LongestAddress && MailAddress.TryCreate(address, out var read) && read.Address == address && !address.Any(char.IsWhiteSpace);

    private static bool IsPassword(string password) => password.Length is >= ShortestPassword and <= LongestPassword;
}
