namespace Honeymoor.Framework;

/// <summary>Keeps what is loaded by its key, and owns the pools of the objects that come and go in the world.</summary>
public sealed partial class ResourceManager : PersistentManager<ResourceManager>
{
    private readonly Dictionary<string, AssetHandle> _resourceHandleDict = new(StringComparer.Ordinal);
    private readonly List<IResourcePool> _pools = [];

    public Engine.Assets Assets => Runtime.Services.Get<Engine.Assets>();

    /// <summary>A wait that keeps real time at any speed of the game.</summary>
    public static Wait GetWaitForSeconds(float sec) => Wait.RealSeconds(sec);

    /// <summary>The handle under a key while it is valid.</summary>
    public AssetHandle? FindResourceHandle(string key)
    {
        if (!_resourceHandleDict.TryGetValue(key, out var handle)) return null;
        if (handle.IsValid) return handle;
        _resourceHandleDict.Remove(key);
        return null;
    }

    /// <summary>Keeps a handle under a key and releases the one that was there.</summary>
    public void AddResourceHandle(string key, AssetHandle handle)
    {
        if (!handle.IsValid) return;
        if (FindResourceHandle(key) is { } old && old != handle) old.Release();
        _resourceHandleDict[key] = handle;
    }

    public void RemoveResourceHandle(string key)
    {
        if (_resourceHandleDict.Remove(key, out var handle)) handle.Release();
    }

    public void ClearResourceHandle()
    {
        foreach (var handle in _resourceHandleDict.Values) handle.Release();
        _resourceHandleDict.Clear();
    }

    /// <summary>The pool of a kind, made on first use.</summary>
    public T TryGetPool<T>() where T : Component, IResourcePool, new()
    {
        if (Object.GetComponent<T>() is { } known) return known;
        var made = Object.AddComponent<T>();
        _pools.Add(made);
        return made;
    }

    public void SetViewPause(bool pause) => _pools.ForEach(pool => pool.SetViewPause(pause));

    /// <summary>Takes all objects back from the world, characters only if asked to.</summary>
    public void ReturnViewResources(bool character) => _pools.ForEach(pool =>
    {
        if (character || !pool.HoldsCharacters) pool.ReturnViewResources();
    });

    public void ClearResourcePool() => _pools.ForEach(static pool => pool.ClearData());

    /// <summary>Lets go of everything that was loaded, as before an update changes it.</summary>
    public void ClearData()
    {
        ClearResourcePool();
        ClearResourceHandle();
        SoundManager.InstanceOrNone?.ClearData();
    }
}
