using System.Security.Cryptography;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Platform;

/// <summary>
/// Whose players are whose. Both servers go by it, one request at a time: every call comes from within
/// <see cref="World.Change{T}"/> or an answer of the game server.
/// </summary>
internal sealed partial class Accounts(World world)
{
    /// <summary>How long the owner of an account may take back that it is to be deleted.</summary>
    public static readonly TimeSpan Grace = TimeSpan.FromDays(7);

    /// <summary>The device that needs no key: the one on which the server runs.</summary>
    public const string OwnMachine = "";

    private AccessTokens? _tokens;

    public AccessTokens Tokens => _tokens ??= new AccessTokens(Store.TokenKey ??= RandomNumberGenerator.GetBytes(AccessTokens.KeyLength), world.Options.Clock);

    private Store Store => world.Store;

    /// <summary>
    /// The player who plays on a device without an account elsewhere: the one that has always played there, or a new one when that
    /// one is being deleted.
    /// </summary>
    public string SignUpGuest(string device, string country)
    {
        var playerID = device == OwnMachine ? world.FindOwnAccount(null) : Store.FindGuest(device);
        if (playerID is null || Store.FindClosing(Store.FindOrAddAccount(playerID)) is not null)
        {
            playerID = Guid.NewGuid().ToString("N");
            Store.SetGuest(device, playerID);
        }
        Store.SetCountry(Store.FindOrAddAccount(playerID), country);
        return playerID;
    }

    /// <summary>Whether a player may come back on a device without another proof.</summary>
    public bool IsKnown(string device, string playerID) =>
        Store.FindAccount(playerID) is not null && (device == OwnMachine || Store.FindGuest(device) == playerID);

    /// <summary>Where the player joined, as a code of two letters; empty for those of whom nobody asked.</summary>
    public string CountryOf(string playerID) => Store.FindAccount(playerID) is { } account ? Store.FindCountry(account) : "";

    /// <summary>When the account's owner has asked for its end; null when they haven't.</summary>
    public DateTime? ClosingSince(string playerID) => Store.FindAccount(playerID) is { } account ? Store.FindClosing(account) : null;

    public bool IsGone(DateTime closingSince) => world.Now >= closingSince + Grace;

    public void SetClosing(string playerID, bool isClosing) => SetClosing(Store.FindOrAddAccount(playerID), isClosing);

    /// <summary>What is gone can't be had back.</summary>
    public void SetClosing(long accountID, bool isClosing)
    {
        if (isClosing) Store.AddClosing(accountID, world.Now);
        else if (Store.FindClosing(accountID) is { } since && !IsGone(since)) Store.RemoveClosing(accountID);
    }

    /// <summary>Deletes the parties of all whose time to think better of it is over.</summary>
    public void DeleteGone()
    {
        foreach (var playerID in Store.ListClosingPlayers(world.Now - Grace)) world.Forget(playerID);
    }
}
