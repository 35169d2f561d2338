namespace Honeymoor.Server.State;

// The ways in, other than a guest's.
internal sealed partial class Store
{
    /// <summary>The account whose player comes in by a channel; null when nobody does.</summary>
    public long? FindAccount(Channel channel) =>
        Ask("SELECT AccountID FROM Channel WHERE Name = $a AND Key = $b", channel.Name, channel.Key) as long?;

    public List<Channel> ListChannels(long accountID)
    {
        using var command = Command("SELECT Name, Key FROM Channel WHERE AccountID = $a ORDER BY Name", accountID);
        using var reader = command.ExecuteReader();
        var channels = new List<Channel>();
        while (reader.Read()) channels.Add(new Channel(reader.GetString(0), reader.GetString(1)));
        return channels;
    }

    public void AddChannel(long accountID, Channel channel) =>
        Write("INSERT INTO Channel (Name, Key, AccountID) VALUES ($a, $b, $c)", channel.Name, channel.Key, accountID);

    public void RemoveChannels(long accountID) => Write("DELETE FROM Channel WHERE AccountID = $a", accountID);

    public string? FindPlayerID(long accountID) => Ask("SELECT PlayerID FROM Account WHERE ID = $a", accountID) as string;

    /// <summary>Whether the account's player has signed in on a device, and nobody has signed it out since.</summary>
    public bool IsDeviceOf(string device, long accountID) => Ask("SELECT 1 FROM KnownDevice WHERE Device = $a AND AccountID = $b", device, accountID) is not null;

    /// <param name="pageKey">By which the publisher's pages know the device.</param>
    public void AddDevice(string device, long accountID, string pageKey) =>
        Write("INSERT OR REPLACE INTO KnownDevice (Device, AccountID, PageKey) VALUES ($a, $b, $c)", device, accountID, pageKey);

    public void RemoveOtherDevices(long accountID, string pageKey) =>
        Write("DELETE FROM KnownDevice WHERE AccountID = $a AND PageKey <> $b", accountID, pageKey);
}
