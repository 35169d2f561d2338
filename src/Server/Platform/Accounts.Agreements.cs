using Honeymoor.Server.State;

namespace Honeymoor.Server.Platform;

// What players have agreed to, and children's parents.
internal sealed partial class Accounts
{
    /// <summary>Nobody has said yet how old the player is.</summary>
    public const int UnknownAge = 2;

    public List<Agreement> AgreementsOf(string playerID) => Store.FindAccount(playerID) is { } account ? Store.ListAgreements(account) : [];

    public void SetAgreement(string playerID, string code, string flag) => Store.SetAgreement(Store.FindOrAddAccount(playerID), code, flag, world.Now);

    public int AgeStateOf(string playerID) => Store.FindAccount(playerID) is { } account ? Store.FindAgeState(account) ?? UnknownAge : UnknownAge;

    public void SetAgeState(string playerID, int state)
    {
        if (Store.FindAccount(playerID) is { } account) Store.SetAgeState(account, state);
    }
}
