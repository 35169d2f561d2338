namespace Honeymoor.Server.State;

// To which devices messages for a player would go.
internal sealed partial class Store
{
    /// <summary>Which messages the player wants on a device; null when it isn't registered.</summary>
    public long? FindPushAgreements(long accountID, string registrationID) =>
        Ask("SELECT Agreements FROM Device WHERE AccountID = $a AND RegistrationID = $b", accountID, registrationID) as long?;

    public long CountPushDevices(long accountID) => (long)Ask("SELECT COUNT(*) FROM Device WHERE AccountID = $a", accountID)!;

    public void SetPushAgreements(long accountID, string registrationID, long agreements) => Write(
        "INSERT OR REPLACE INTO Device (AccountID, RegistrationID, Agreements) VALUES ($a, $b, $c)", accountID, registrationID, agreements);

    public void RemovePushDevice(long accountID, string registrationID) =>
        Write("DELETE FROM Device WHERE AccountID = $a AND RegistrationID = $b", accountID, registrationID);
}
