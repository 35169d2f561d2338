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

    /// <summary>Those of players.</summary>
    public AccessTokens Tokens => new(Key, world.Options.Clock);

    /// <summary>Those of e-mail accounts, which open no player's door by themselves.</summary>
    public AccessTokens MailTokens => new(HMACSHA256.HashData(Key, "mail"u8), world.Options.Clock);

    // Asked of the store each time: a refused request undoes all that it wrote, and the first key may be among that.
    private byte[] Key => Store.TokenKey ??= RandomNumberGenerator.GetBytes(AccessTokens.KeyLength);

    private Store Store => world.Store;

    /// <summary>
    /// The player who plays on a device without an account elsewhere: the one that has always played there, or a new one when that
    /// one is being deleted, or comes in by another door now.
    /// </summary>
    public string SignUpGuest(string device, string country)
    {
        var playerID = device == OwnMachine ? world.FindOrMakeOwnPlayerID(null) : Store.FindGuest(device);
        if (playerID is null || Store.FindOrAddAccount(playerID) is var known && (Store.FindClosing(known) is not null || Store.ListChannels(known).Count > 0))
        {
            playerID = Guid.NewGuid().ToString("N");
            Store.SetGuest(device, playerID);
        }
        Store.SetCountry(Store.FindOrAddAccount(playerID), country);
        return playerID;
    }

    /// <summary>Whether a player may come back on a device without another proof. A guest has none.</summary>
    public bool IsKnown(string device, string playerID) =>
        Store.FindAccount(playerID) is { } account
        && (device == OwnMachine || Store.IsDeviceOf(device, account) || (Store.FindGuest(device) == playerID && Store.ListChannels(account).Count == 0));

    /// <summary>The player who comes in with an account elsewhere. One that is gone leaves the account to a new one.</summary>
    public string? FindPlayer(Channel channel)
    {
        if (Store.FindAccount(channel) is not { } account) return null;
        if (Store.FindClosing(account) is { } since && IsGone(since))
        {
            Store.RemoveChannels(account);
            return null;
        }
        return Store.FindPlayerID(account);
    }

    /// <summary>The player of an account elsewhere, made when there is none.</summary>
    public string SignUp(Channel channel, string country)
    {
        if (FindPlayer(channel) is { } known) return known;
        var playerID = Guid.NewGuid().ToString("N");
        var account = Store.FindOrAddAccount(playerID);
        Store.AddChannel(account, channel);
        Store.SetCountry(account, country);
        return playerID;
    }

    /// <summary>From now on the player may come back on this device without another proof.</summary>
    /// <param name="pageKey">By which the publisher's pages know the device.</param>
    public void Trust(string device, string playerID, string pageKey)
    {
        if (device != OwnMachine) Store.AddDevice(device, Store.FindOrAddAccount(playerID), pageKey);
    }

    /// <summary>On all devices but one the player has to prove anew who they are.</summary>
    public void SignOutOthers(Channel channel, string pageKey)
    {
        if (Store.FindAccount(channel) is { } account) Store.RemoveOtherDevices(account, pageKey);
    }

    public void Link(string playerID, Channel channel) => Store.AddChannel(Store.FindOrAddAccount(playerID), channel);

    /// <summary>The accounts elsewhere with which the player comes in.</summary>
    public List<Channel> ChannelsOf(string playerID) => Store.FindAccount(playerID) is { } account ? Store.ListChannels(account) : [];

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
