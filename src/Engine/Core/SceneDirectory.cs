namespace Honeymoor.Engine;

/// <summary>All scenes by name: what can be loaded, what is loaded, and the one that outlives them all.</summary>
public sealed class SceneDirectory
{
    private readonly Runtime _runtime;
    private readonly Dictionary<string, Action<Scene>> _builders = new(StringComparer.Ordinal);
    private readonly List<Scene> _loaded = [];
    private readonly Queue<SceneLoad> _loads = new();

    internal SceneDirectory(Runtime runtime)
    {
        _runtime = runtime;
        Persistent = new Scene(runtime, "Persistent");
    }

    public Scene Persistent { get; }

    public IReadOnlyList<Scene> Loaded => _loaded;

    public Scene? Last => _loaded.Count > 0 ? _loaded[^1] : null;

    /// <summary>Says how the objects of a scene are made.</summary>
    public void Register(string name, Action<Scene> build) => _builders[name] = build;

    /// <summary>Every scene that can be loaded.</summary>
    public IReadOnlyCollection<string> Names => _builders.Keys;

    public bool CanLoad(string name) => _builders.ContainsKey(name);

    /// <summary>
    /// Loads a scene at the end of this frame, in place of the loaded ones or in addition to them.
    /// <paramref name="completed"/> is called after the start steps of the new scene.
    /// </summary>
    public SceneLoad Load(string name, bool additive = false, Action<Scene>? completed = null)
    {
        var load = new SceneLoad(name, additive, completed) { IsValid = CanLoad(name) };
        if (load.IsValid) _loads.Enqueue(load);
        else _runtime.Log.Error($"No scene is called \"{name}\".");
        return load;
    }

    public void Unload(string name)
    {
        var scene = _loaded.FindLast(scene => scene.Name == name);
        if (scene is null) return;
        _loaded.Remove(scene);
        scene.Unload();
    }

    internal void RunLoads()
    {
        while (_loads.TryDequeue(out var load))
        {
            if (!load.Additive)
            {
                foreach (var old in _loaded.ToArray()) old.Unload();
                _loaded.Clear();
            }
            var scene = new Scene(_runtime, load.Name);
            _loaded.Add(scene);
            try
            {
                _builders[load.Name](scene);
                _runtime.Hooks.RunStarts();
                load.Progress = 1f;
                load.Completed?.Invoke(scene);
            }
            catch (Exception error)
            {
                _runtime.Log.Error($"Scene \"{load.Name}\"", error);
            }
            load.IsDone = true;
        }
    }
}

/// <summary>The progress of one scene that is being loaded.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string name, bool additive, Action<Scene>? completed)
    {
        Name = name;
        Additive = additive;
        Completed = completed;
    }

    public string Name { get; }

    public bool Additive { get; }

    /// <summary>False when no scene has this name; such a load never completes.</summary>
    public bool IsValid { get; init; }

    public bool IsDone { get; internal set; }

    public float Progress { get; internal set; }

    internal Action<Scene>? Completed { get; }
}
