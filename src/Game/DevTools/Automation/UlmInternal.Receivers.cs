/*
 * Keeps the tables from which questions find their receivers, one pair for receivers registered
 * while the game runs and one for methods declared with an attribute. RegisterDelegate and
 * UnregisterReceiver change only the first pair and RegisterDeclaredMethods only the second, while
 * FindSync and FindAsync look through both. Synchronous and asynchronous names are kept apart, so
 * one name can stand for a receiver of each kind.
 */
using System.Reflection;

namespace Honeymoor.Game.DevTools.Automation;

// Who answers to which name.
public sealed partial class UlmInternal
{
    private readonly OrderedDictionary<string, UlmMessageReceiver> _syncReceivers = new(StringComparer.Ordinal);
    private readonly OrderedDictionary<string, UlmAsyncMessageReceiver> _asyncReceivers = new(StringComparer.Ordinal);

    /// <summary>Declared methods; a receiver of the same name comes first.</summary>
    private readonly OrderedDictionary<string, UlmMessageReceiver> _syncMethods = new(StringComparer.Ordinal);
    private readonly OrderedDictionary<string, UlmAsyncMessageReceiver> _asyncMethods = new(StringComparer.Ordinal);

    /// <summary>
    /// A name that is both registered and declared appears twice, although FindSync returns only
    /// the registered one.
    /// </summary>
    public IReadOnlyList<string> GetRegisteredSyncReceiverList() => [.. _syncReceivers.Keys, .. _syncMethods.Keys];

    public IReadOnlyList<string> GetRegisteredAsyncReceiverList() => [.. _asyncReceivers.Keys, .. _asyncMethods.Keys];

    public UlmMessageReceiver? FindSync(string name) => _syncReceivers.GetValueOrDefault(name) ?? _syncMethods.GetValueOrDefault(name);

    public UlmAsyncMessageReceiver? FindAsync(string name) => _asyncReceivers.GetValueOrDefault(name) ?? _asyncMethods.GetValueOrDefault(name);

    /// <summary>
    /// A second receiver of the same kind and name replaces the first, unlike declared methods,
    /// where the first one stays.
    /// </summary>
    public bool RegisterDelegate(string name, Delegate? receiver)
    {
        if (FindReason(name, receiver) is { } reason) return Refuse($"fail to register receiver. {reason}");
        if (receiver is UlmMessageReceiver sync) _syncReceivers[name] = sync;
        else _asyncReceivers[name] = (UlmAsyncMessageReceiver)receiver!;
        return true;
    }

    /// <summary>Takes a receiver away, if it is the one that answers to this name.</summary>
    public bool UnregisterReceiver(string name, Delegate? receiver)
    {
        if (FindReason(name, receiver) is { } reason) return Refuse($"fail to unregister receiver. {reason}");
        // The receiver's type picks the table. Declared methods aren't looked up here, so they
        // can't be taken away.
        Delegate? known = receiver is UlmMessageReceiver ? _syncReceivers.GetValueOrDefault(name) : _asyncReceivers.GetValueOrDefault(name);
        if (known is null) return Refuse("fail to unregister receiver. the name dose not exist");
        // Compares the method and not the delegate or its target, so a delegate newly made from
        // the same method matches.
        if (known.Method != receiver!.Method) return Refuse("fail to unregister receiver. the receiver dose not exist");
        return receiver is UlmMessageReceiver ? _syncReceivers.Remove(name) : _asyncReceivers.Remove(name);
    }

    /// <summary>Finds the methods that carry a <see cref="UlmCustomAPIAttribute"/>.</summary>
    public void RegisterDeclaredMethods(object handler)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var method in handler.GetType().GetMethods(all))
        {
            foreach (var api in method.GetCustomAttributes<UlmCustomAPIAttribute>())
            {
                var parameters = method.GetParameters().Select(static parameter => parameter.ParameterType).ToArray();
                // The checks run from name to return type to parameters, and the first complaint
                // wins; null means that the method was added. A complaint is only logged, and the
                // search goes on with the next attribute or method.
                var complaint = api.MethodName.Length == 0 ? "has no name"
                    : method.ReturnType == typeof(UlmResult)
                        ? Declare<UlmMessageReceiver>(_syncMethods, parameters is [var only] && only == typeof(string))
                    : method.ReturnType == typeof(IEnumerator<Wait>)
                        ? Declare<UlmAsyncMessageReceiver>(_asyncMethods, parameters is [var key, var text] && key == typeof(long) && text == typeof(string))
                    : "has invalid return type";
                if (complaint is not null) Log($"[ULM SDK] Declared method({method.Name}) {complaint}");

                // The parameters are checked first because CreateDelegate throws on a signature
                // that doesn't fit. Static methods are bound without a target, others to the
                // handler.
                string? Declare<T>(OrderedDictionary<string, T> into, bool isFitting) where T : Delegate =>
                    !isFitting ? "has invalid parameters"
                    : into.TryAdd(api.MethodName, method.CreateDelegate<T>(method.IsStatic ? null : handler)) ? null
                    : "is not registerd. already exist method with same name.";
            }
        }
    }

    /// <summary>
    /// Returns null if the receiver can be used. Without an agent on the device nothing can be
    /// registered or removed.
    /// </summary>
    private string? FindReason(string name, Delegate? receiver) =>
        !IsAvailable() ? "Ulm is unavailable"
        : receiver is null ? "receiver is null"
        : string.IsNullOrEmpty(name) ? "receiver is null or empty"
        : receiver is UlmMessageReceiver or UlmAsyncMessageReceiver ? null
        : "the receiver type is invalid";

    /// <summary>
    /// The result is always false, so that callers can log and return in one step.
    /// </summary>
    private bool Refuse(string reason)
    {
        Log(reason);
        return false;
    }
}
