namespace Honeymoor.Server.State;

/// <summary>An answer to one of the terms: "Y" or "N".</summary>
internal sealed record Agreement(string Code, string Flag, DateTime Created, DateTime Changed);

// What the owners of accounts have agreed to.
internal sealed partial class Store
{
    public List<Agreement> ListAgreements(long accountID)
    {
        using var command = Command("SELECT Code, Flag, Created, Changed FROM Agreement WHERE AccountID = $a ORDER BY rowid", accountID);
        using var reader = command.ExecuteReader();
        var agreements = new List<Agreement>();
        while (reader.Read()) agreements.Add(new Agreement(reader.GetString(0), reader.GetString(1), ToTime(reader.GetString(2)), ToTime(reader.GetString(3))));
        return agreements;
    }

    public void SetAgreement(long accountID, string code, string flag, DateTime now) => Write(
        "INSERT INTO Agreement (AccountID, Code, Flag, Created, Changed) VALUES ($a, $b, $c, $d, $d) "
        + "ON CONFLICT (AccountID, Code) DO UPDATE SET Flag = $c, Changed = $d",
        accountID, code, flag, ToText(now));

    /// <summary>How far the account's owner is through the questions that protect children; null when nobody has asked.</summary>
    public int? FindAgeState(long accountID) => Ask("SELECT AgeState FROM Account WHERE ID = $a", accountID) is long state ? (int)state : null;

    public void SetAgeState(long accountID, int state) => Write("UPDATE Account SET AgeState = $b WHERE ID = $a", accountID, state);
}
