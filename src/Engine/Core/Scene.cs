namespace Honeymoor.Engine;

/// <summary>A set of root objects that are loaded and unloaded together.</summary>
public sealed class Scene
{
    private readonly List<SceneObject> _roots = [];

    internal Scene(Runtime runtime, string name)
    {
        Runtime = runtime;
        Name = name;
    }

    public string Name { get; }

    public Runtime Runtime { get; }

    public IReadOnlyList<SceneObject> Roots => _roots;

    /// <summary>Takes an object as a root, and brings it to life if it is active.</summary>
    public T Add<T>(T root) where T : SceneObject
    {
        if (root.Parent is not null || root.Scene != this) root.JoinScene(this);
        return root;
    }

    public SceneObject AddNew(string name) => Add(new SceneObject(name));

    internal void Hold(SceneObject root) => _roots.Add(root);

    internal void Forget(SceneObject root) => _roots.Remove(root);

    internal void Unload()
    {
        foreach (var root in _roots.ToArray()) root.DestroyNow();
        _roots.Clear();
    }
}
