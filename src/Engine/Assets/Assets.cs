using System.Numerics;

namespace Honeymoor.Engine;

/// <summary>
/// Everything the game loads by key or label, however it comes about: objects and pictures built by code, files shipped
/// with the game, files that were downloaded. For the game's thread only.
/// </summary>
public sealed class Assets(Runtime runtime, AssetDelivery delivery)
{
    /// <summary>Things of different kinds may share a key, as a figure and its picture do.</summary>
    private readonly Dictionary<string, List<Asset>> _byKey = new(StringComparer.Ordinal);
    private readonly Dictionary<string, List<Asset>> _byLabel = new(StringComparer.Ordinal);
    private readonly List<(string Folder, Func<string, Asset?> Find)> _folders = [];

    /// <summary>The game's files by name, in their newest version.</summary>
    public AssetDelivery Files => delivery;

    /// <summary>Says how the objects of a template are built.</summary>
    public void Register(string key, Func<SceneObject> build, params ReadOnlySpan<string> labels)
    {
        var template = new Template(build);
        Register(key, () => template, inBackground: false, labels);
    }

    /// <summary>Says how an asset is made or read; a later registration of the same key takes its place.</summary>
    /// <param name="inBackground">It may be made on any thread, so awaited loads don't hold up the frame.</param>
    public void Register<T>(string key, Func<T> make, bool inBackground, params ReadOnlySpan<string> labels) where T : class
    {
        if (!AssetPath.IsSafe(key)) throw new ArgumentException($"\"{key}\" is no name of an asset.", nameof(key));
        if (_byKey.TryGetValue(key, out var known) && known.Find(static asset => asset.Is(typeof(T))) is { } old)
        {
            known.Remove(old);
            foreach (var labelled in _byLabel.Values) labelled.Remove(old);
        }
        var asset = new Asset(key, typeof(T), make, inBackground);
        Keep(asset);
        foreach (var label in labels)
        {
            if (!_byLabel.TryGetValue(label, out var labelled)) _byLabel[label] = labelled = [];
            labelled.Add(asset);
        }
    }

    /// <summary>Says how all assets below a folder of keys are made, from what is left of the key behind the folder.</summary>
    /// <param name="folder">Ends with a slash.</param>
    public void RegisterFolder<T>(string folder, Func<string, bool> has, Func<string, T> make, bool inBackground = false) where T : class =>
        _folders.Add((folder, rest => has(rest) ? new Asset(folder + rest, typeof(T), () => make(rest), inBackground) : null));

    public bool Knows(string key) => Knows<object>(key);

    /// <summary>Whether there is something of this kind under the key, such as a <see cref="Template"/>.</summary>
    public bool Knows<T>(string key) where T : class => Find<T>(key) is not null;

    /// <summary>Loads an asset before the call returns.</summary>
    public AssetHandle<T> Load<T>(string key) where T : class => Load<T>(key, atOnce: true);

    /// <summary>Loads an asset without holding up the frame where that is possible.</summary>
    public AssetHandle<T> LoadAsync<T>(string key) where T : class => Load<T>(key, atOnce: false);

    /// <summary>Loads all assets of this type under a label, in the order of their registration.</summary>
    public AssetHandle<IReadOnlyList<T>> LoadAll<T>(string label) where T : class => LoadAll<T>(label, atOnce: true);

    public AssetHandle<IReadOnlyList<T>> LoadAllAsync<T>(string label) where T : class => LoadAll<T>(label, atOnce: false);

    /// <summary>Builds the object of a template; releasing the handle destroys it.</summary>
    /// <param name="parent">Without one, the object becomes a root of the last loaded scene.</param>
    /// <param name="position">In the world; without one, the object lies where the template puts it.</param>
    /// <param name="turn">About the vertical axis, in degrees of the world.</param>
    public AssetHandle<SceneObject> Instantiate(string key, SceneObject? parent = null, Vector3? position = null, float? turn = null)
    {
        SceneObject? made = null;
        var handle = new AssetHandle<SceneObject>(key, () => made?.Destroy());
        if (Find<Template>(key) is not { } asset) return handle.Complete(Unknown<SceneObject>(key));
        try
        {
            made = ((Template)asset.Get()).Create();
            // The object must know its place before its first hooks run.
            if (position is { } place) made.LocalPosition = parent?.ToLocal(place) ?? place;
            if (turn is { } degrees) made.LocalTurn = degrees - (parent?.Turn ?? 0f);
            if (parent is not null) parent.Add(made);
            else (runtime.Scenes.Last ?? runtime.Scenes.Persistent).Add(made);
            return handle.Complete(made);
        }
        catch (Exception error)
        {
            return handle.Fail(error);
        }
    }

    /// <summary>Names of the catalogues that have changed since they were last updated.</summary>
    public AssetHandle<IReadOnlyList<string>> CheckForCatalogUpdates() => Run("catalogues", (_, stop) => delivery.CheckAsync(stop));

    public AssetHandle<IReadOnlyList<string>> UpdateCatalogs(IReadOnlyList<string> names) => Run("catalogues", (_, stop) => delivery.UpdateAsync(names, stop));

    /// <summary>Bytes that a download of this label would fetch.</summary>
    public AssetHandle<long> GetDownloadSize(string label) => Run(label, (_, _) => Task.FromResult(delivery.MissingSize(label)));

    /// <summary>Fetches what is missing under a label; the result is its size in bytes.</summary>
    public AssetHandle<long> Download(string label) => Run(label, (progress, stop) => delivery.DownloadAsync(label, progress, stop));

    private Asset? Find<T>(string key) where T : class
    {
        if (_byKey.TryGetValue(key, out var known) && known.Find(static asset => asset.Is<T>()) is { } asset) return asset;
        if (!AssetPath.IsSafe(key)) return null;
        foreach (var (folder, find) in _folders)
        {
            if (!key.StartsWith(folder, StringComparison.Ordinal) || find(key[folder.Length..]) is not { } found || !found.Is<T>()) continue;
            Keep(found);
            return found;
        }
        return null;
    }

    private void Keep(Asset asset)
    {
        if (_byKey.TryGetValue(asset.Key, out var known)) known.Add(asset);
        else _byKey[asset.Key] = [asset];
    }

    private T? Unknown<T>(string key) where T : class
    {
        runtime.Log.Warning($"There is no asset \"{key}\" of the kind {typeof(T).Name}.");
        return null;
    }

    private AssetHandle<T> Load<T>(string key, bool atOnce) where T : class
    {
        if (Find<T>(key) is not { } asset) return new AssetHandle<T>(key).Complete(Unknown<T>(key));
        asset.Hold();
        return Make(new AssetHandle<T>(key, asset.LetGo), () => (T)asset.Get(), atOnce || asset.IsMade || !asset.InBackground);
    }

    private AssetHandle<IReadOnlyList<T>> LoadAll<T>(string label, bool atOnce) where T : class
    {
        var found = _byLabel.TryGetValue(label, out var labelled) ? labelled.Where(asset => asset.Is<T>()).ToArray() : [];
        foreach (var asset in found) asset.Hold();
        var handle = new AssetHandle<IReadOnlyList<T>>(label, () => Array.ForEach(found, asset => asset.LetGo()));
        return Make(handle, () => found.Select(asset => (T)asset.Get()).ToArray(), atOnce || !found.All(asset => asset.InBackground));
    }

    private AssetHandle<T> Make<T>(AssetHandle<T> handle, Func<T> make, bool here)
    {
        if (!here) return Run(handle, () => Task.Run(make));
        try
        {
            return handle.Complete(make());
        }
        catch (Exception error)
        {
            return handle.Fail(error);
        }
    }

    private AssetHandle<T> Run<T>(string key, Func<Action<float>, CancellationToken, Task<T>> work)
    {
        var stop = new CancellationTokenSource();
        var handle = new AssetHandle<T>(key, stop.Cancel);
        return Run(handle, () => Task.Run(() => work(done => runtime.MainThread.Post(() => handle.Progress = done), stop.Token)));
    }

    private AssetHandle<T> Run<T>(AssetHandle<T> handle, Func<Task<T>> work)
    {
        _ = Follow();
        return handle;

        async Task Follow()
        {
            try
            {
                var result = await work().ConfigureAwait(false);
                runtime.MainThread.Post(() => handle.Complete(result));
            }
            catch (Exception error)
            {
                runtime.MainThread.Post(() => handle.Fail(error));
            }
        }
    }
}
