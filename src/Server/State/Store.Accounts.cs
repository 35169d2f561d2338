namespace Honeymoor.Server.State;

// Who has an account, and how they come back to it.
internal sealed partial class Store
{
    private const string GuestKey = "Account";
    private const string TokenKeyKey = "TokenKey";

    /// <summary>The id of the player on this machine; null before the first start.</summary>
    public string? OwnPlayerID
    {
        get => FindGuest("");
        set => SetGuest("", value!);
    }

    /// <summary>Signs the tokens with which players log in; null before the first one.</summary>
    public byte[]? TokenKey
    {
        get => FindSetting(TokenKeyKey) is { } key ? Convert.FromBase64String(key) : null;
        set => SetSetting(TokenKeyKey, Convert.ToBase64String(value!));
    }

    /// <summary>The id of the oldest player; null without any.</summary>
    public string? FirstPlayerID => Ask("SELECT PlayerID FROM Account JOIN Player ON AccountID = Account.ID ORDER BY Player.ID") as string;

    /// <summary>The id of the player on a device who needs no proof from elsewhere. This machine's own key is empty.</summary>
    public string? FindGuest(string device) => FindSetting(GuestKey + device);

    public void SetGuest(string device, string playerID) => SetSetting(GuestKey + device, playerID);

    public bool HasPlayer(string playerID) =>
        Ask("SELECT 1 FROM Account JOIN Player ON AccountID = Account.ID WHERE PlayerID = $a", playerID) is not null;

    public long? FindAccount(string playerID) => Ask("SELECT ID FROM Account WHERE PlayerID = $a", playerID) as long?;

    public long FindOrAddAccount(string playerID)
    {
        if (FindAccount(playerID) is { } known) return known;
        Write("INSERT INTO Account (PlayerID) VALUES ($a)", playerID);
        return (long)Ask("SELECT last_insert_rowid()")!;
    }

    public string FindCountry(long accountID) => Ask("SELECT Country FROM Account WHERE ID = $a", accountID) as string ?? "";

    /// <summary>Only the first one counts.</summary>
    public void SetCountry(long accountID, string country) => Write("UPDATE Account SET Country = $b WHERE ID = $a AND Country IS NULL", accountID, country);

    /// <summary>When the account's owner asked to close it; null when they didn't.</summary>
    public DateTime? FindClosing(long accountID) => Ask("SELECT Time FROM Closing WHERE AccountID = $a", accountID) is string time ? ToTime(time) : null;

    public void AddClosing(long accountID, DateTime now) =>
        Write("INSERT OR IGNORE INTO Closing (AccountID, Time) VALUES ($a, $b)", accountID, ToText(now));

    public void RemoveClosing(long accountID) => Write("DELETE FROM Closing WHERE AccountID = $a", accountID);

    /// <summary>The players of accounts that were closed until then.</summary>
    public List<long> ListClosingPlayers(DateTime until)
    {
        using var command = Command("SELECT Player.ID FROM Player JOIN Closing USING (AccountID) WHERE Time <= $a", ToText(until));
        using var reader = command.ExecuteReader();
        var players = new List<long>();
        while (reader.Read()) players.Add(reader.GetInt64(0));
        return players;
    }

    /// <summary>Deletes a player with everything they had. The account stays, so that nobody else becomes its owner.</summary>
    public void DeletePlayer(long playerID)
    {
        Write("DELETE FROM Record WHERE PlayerID = $a", playerID);
        Write("DELETE FROM Unreadable WHERE PlayerID = $a", playerID);
        Write("DELETE FROM Device WHERE AccountID = (SELECT AccountID FROM Player WHERE ID = $a)", playerID);
        Write("DELETE FROM Agreement WHERE AccountID = (SELECT AccountID FROM Player WHERE ID = $a)", playerID);
        Write("DELETE FROM Player WHERE ID = $a", playerID);
    }

    private static string ToText(DateTime time) => time.ToString("s", System.Globalization.CultureInfo.InvariantCulture);

    private static DateTime ToTime(string text) => DateTime.ParseExact(text, "s", System.Globalization.CultureInfo.InvariantCulture);

    private string? FindSetting(string name) => Ask("SELECT Value FROM Setting WHERE Name = $a", name) as string;

    private void SetSetting(string name, string value) => Write("INSERT OR REPLACE INTO Setting (Name, Value) VALUES ($a, $b)", name, value);
}
