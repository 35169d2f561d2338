namespace Honeymoor.Server.State;

/// <summary>An account elsewhere with which a player comes in.</summary>
/// <param name="Name">The kind of account, as games know it.</param>
/// <param name="Key">Whose it is there.</param>
internal readonly record struct Channel(string Name, string Key)
{
    /// <summary>An e-mail account.</summary>
    public static Channel OfMail(string userKey) => new("mailUserKey", userKey);
}
