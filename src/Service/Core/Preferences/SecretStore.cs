using System.Collections.Concurrent;

namespace Korvath.Service;

/// <summary>
/// What opens a player's account, kept in the machine's protected store. It also knows these texts, and those that are kept
/// nowhere, such as tokens, in order to keep them out of the log.
/// </summary>
internal sealed class SecretStore
{
    /// <summary>Shorter texts turn up by chance.</summary>
    private const int ShortestHidden = 6;

    private readonly ConcurrentDictionary<string, bool> _known = new(StringComparer.Ordinal);

    public SecretStore(ProtectedStore store)
    {
        Values = new ValueStore(
            key =>
            {
                var secret = store.Get(key);
                Know(secret);
                return secret;
            },
            changes =>
            {
                foreach (var (key, secret) in changes)
                {
                    Know(secret);
                    if (secret is null) store.Remove(key);
                    else store.Set(key, secret);
                }
            });
    }

    public ValueStore Values { get; }

    /// <summary>Keeps a text out of the log from now on.</summary>
    public void Know(string? secret)
    {
        if (secret?.Length >= ShortestHidden) _known.TryAdd(secret, true);
    }

    public string HideIn(string text, string with)
    {
        foreach (var (secret, _) in _known) text = text.Replace(secret, with, StringComparison.Ordinal);
        return text;
    }
}
