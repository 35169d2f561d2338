using System.Numerics;

namespace Honeymoor.Framework;

/// <summary>Lends out repeated parts of a screen by the name of their template.</summary>
public sealed class UIObjectPool : Component
{
    private readonly Dictionary<string, Queue<SceneObject>> _objectPool = new(StringComparer.Ordinal);
    private readonly List<SceneObject> _instantiateObjectList = [];

    public Dictionary<string, Func<SceneObject>> Templates { get; init; } = [];

    /// <summary>Where returned objects wait; the pool's own object if none is given.</summary>
    public SceneObject? TemporaryContainer { get; init; }

    public SceneObject? GetObject(string name, SceneObject parent, Vector3 localPosition = default, bool activeSelf = true)
    {
        if (!_objectPool.TryGetValue(name, out var waiting))
        {
            if (!Templates.ContainsKey(name)) return null;
            _objectPool[name] = waiting = [];
        }
        if (!waiting.TryDequeue(out var taken))
        {
            taken = Templates[name]();
            _instantiateObjectList.Add(taken);
        }
        taken.Name = name;
        parent.Add(taken);
        taken.LocalPosition = localPosition;
        taken.LocalScale = Vector3.One;
        taken.SetActive(activeSelf);
        return taken;
    }

    /// <summary>False for an object whose name this pool never lent out.</summary>
    public bool ReturnResource(SceneObject? go)
    {
        if (!go.Exists() || !_objectPool.TryGetValue(go.Name, out var waiting)) return false;
        if (!waiting.Contains(go)) waiting.Enqueue(go);
        (TemporaryContainer ?? Object).Add(go);
        go.SetActive(false);
        return true;
    }

    public void ReturnAllResources()
    {
        foreach (var go in _instantiateObjectList) ReturnResource(go);
    }
}
