namespace Honeymoor.Server.State;

/// <summary>An account that is known by an e-mail address. Times are in seconds of universal time.</summary>
/// <param name="Password">Its hash.</param>
/// <param name="SecondAddress">Empty when its owner gave none.</param>
internal sealed record MailAccount(string UserKey, string Address, string Password, string SecondAddress, long Joined, long Changed, int Failures, long NextTry);

// E-mail accounts, and the devices that stay signed in with them.
internal sealed partial class Store
{
    private const string MailColumns = "SELECT UserKey, Address, Password, SecondAddress, Joined, Changed, Failures, NextTry FROM MailAccount";

    public MailAccount? FindMailAccount(string userKey) => ReadMailAccount($"{MailColumns} WHERE UserKey = $a", userKey);

    public MailAccount? FindMailAccountByAddress(string address) => ReadMailAccount($"{MailColumns} WHERE Address = $a", address);

    public void SaveMailAccount(MailAccount account) => Write(
        """
        INSERT INTO MailAccount (UserKey, Address, Password, SecondAddress, Joined, Changed, Failures, NextTry) VALUES ($a, $b, $c, $d, $e, $f, $g, $h)
        ON CONFLICT (UserKey) DO UPDATE SET Password = $c, SecondAddress = $d, Changed = $f, Failures = $g, NextTry = $h
        """,
        account.UserKey, account.Address, account.Password, account.SecondAddress, account.Joined, account.Changed, account.Failures, account.NextTry);

    /// <summary>Whose a device is that was signed in with a token; null when the token is none, or of another device.</summary>
    /// <param name="token">Its hash: whoever reads the file gets in nowhere.</param>
    /// <param name="since">Those that were used last before then hold no more.</param>
    public string? FindMailLogin(string token, string device, long since) =>
        Ask("SELECT UserKey FROM MailLogin WHERE Token = $a AND Device = $b AND Used >= $c", token, device, since) as string;

    public void SaveMailLogin(string token, string userKey, string device, long now) =>
        Write("INSERT OR REPLACE INTO MailLogin (Token, UserKey, Device, Used) VALUES ($a, $b, $c, $d)", token, userKey, device, now);

    public void RemoveMailLogins(long before) => Write("DELETE FROM MailLogin WHERE Used < $a", before);

    /// <summary>Signs out every device but one.</summary>
    public void RemoveOtherMailLogins(string userKey, string device) =>
        Write("DELETE FROM MailLogin WHERE UserKey = $a AND Device <> $b", userKey, device);

    private MailAccount? ReadMailAccount(string sql, string value)
    {
        using var command = Command(sql, value);
        using var reader = command.ExecuteReader();
        return reader.Read()
            ? new MailAccount(
                reader.GetString(0), reader.GetString(1), reader.GetString(2), reader.GetString(3), reader.GetInt64(4), reader.GetInt64(5), reader.GetInt32(6),
                reader.GetInt64(7))
            : null;
    }
}
