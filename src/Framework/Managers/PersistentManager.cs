namespace Honeymoor.Framework;

/// <summary>
/// Base of the managers that live from the title screen to the end of the run. The first one of its kind stays and
/// survives every scene change; the object of any later copy vanishes as it wakes. A game belongs to its thread, so several
/// can run side by side.
/// </summary>
public abstract class PersistentManager<T> : Component where T : PersistentManager<T>
{
    [ThreadStatic] private static T? _instance;

    /// <summary>The one live manager; asking for it before the managers are made, or from another thread, is a mistake.</summary>
    public static T Instance => InstanceOrNone ?? throw new InvalidOperationException($"There is no {typeof(T).Name} yet on this thread.");

    /// <summary>The same for those who can do without.</summary>
    public static T? InstanceOrNone => _instance.OrNone();

    protected sealed override void OnCreated()
    {
        if (InstanceOrNone is { } first && first != this)
        {
            Object.DestroyNow();
            return;
        }
        _instance = (T)this;
        OnBecameInstance();
        Object.KeepAcrossScenes();
    }

    /// <summary>Runs once, when this manager has taken its place; in a later copy never.</summary>
    protected virtual void OnBecameInstance() { }
}
