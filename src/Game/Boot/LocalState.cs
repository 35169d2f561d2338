namespace Honeymoor.Game.Boot;

/// <summary>
/// Sees to it that the server on this machine finds whoever has always played here, also when only the settings of an earlier
/// version tell.
/// </summary>
public sealed class LocalState : Component
{
    private const string AccountKey = "LocalAccount";

    private readonly Func<string?, Task<string>> _findPlayerID;

    private LocalState(Func<string?, Task<string>> findPlayerID) => _findPlayerID = findPlayerID;

    /// <param name="findPlayerID">Gives the id of the machine's player. Takes the one that old settings name, if they do.</param>
    public static void Begin(Func<string?, Task<string>> findPlayerID) => GlobalManager.Instance.Object.AddComponent(new LocalState(findPlayerID));

    protected override void OnStart() => StartRoutine(Find());

    /// <summary>A state that can't be read is an error of this routine, and told as such.</summary>
    private IEnumerator<Wait> Find()
    {
        yield return Wait.For(_findPlayerID(PrefsManager.HasKey(AccountKey) ? PrefsManager.GetString(AccountKey) : null));
        PrefsManager.DeleteKey(AccountKey);
    }
}
