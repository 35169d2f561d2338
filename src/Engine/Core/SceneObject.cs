using System.Collections;
using System.Numerics;

namespace Honeymoor.Engine;

/// <summary>
/// A named node of a scene that carries components and child objects. Objects can be built freely before they join a
/// scene; their components come to life when they are attached to one and active all the way up.
/// </summary>
public class SceneObject(string name = "") : IEnumerable<SceneObject>
{
    private readonly List<Component> _components = [];
    private readonly List<SceneObject> _children = [];
    private bool _activeSelf = true;
    private Runtime? _runtime;
    private Scene? _scene;

    public string Name { get; set; } = name;

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children
    {
        get => _children;
        init
        {
            foreach (var child in value) Add(child);
        }
    }

    public IReadOnlyList<Component> Components => _components;

    /// <summary>Which cameras show what it carries, from 0 to 63; each child has its own.</summary>
    public int Layer { get; set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Its own switch, whatever its parents say.</summary>
    public bool ActiveSelf => _activeSelf;

    /// <summary>Active together with all its parents.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsAttached => _runtime is not null;

    public Runtime Runtime => _runtime ?? throw new InvalidOperationException($"{Path} is in no scene yet.");

    public Scene? Scene => Parent is null ? _scene : Parent.Scene;

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Place relative to the parent; the floor is the plane of x and z, y points up.</summary>
    public Vector3 LocalPosition { get; set; }

    /// <summary>Turn about the vertical axis in degrees, relative to the parent.</summary>
    public float LocalTurn { get; set; }

    public Vector3 LocalScale { get; set; } = Vector3.One;

    public float Turn
    {
        get => Parent is null ? LocalTurn : Parent.Turn + LocalTurn;
        set => LocalTurn = Parent is null ? value : value - Parent.Turn;
    }

    public Vector3 Scale => Parent is null ? LocalScale : Parent.Scale * LocalScale;

    public Vector3 Position
    {
        get => Parent is null ? LocalPosition : Parent.ToWorld(LocalPosition);
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Vector3 ToWorld(Vector3 local) => Rotate(local * Scale, Turn) + Position;

    public Vector3 ToLocal(Vector3 world) => Rotate(world - Position, -Turn) / Scale;

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            parent.OnChildrenChanged();
        }
    }

    public void SetActive(bool active)
    {
        if (_activeSelf == active || IsDestroyed) return;
        _activeSelf = active;
        RefreshActive();
    }

    /// <summary>Adds a child, taken from its earlier parent if it had one.</summary>
    public void Add(SceneObject child)
    {
        if (child.IsDestroyed) throw new InvalidOperationException($"{child.Path} is destroyed.");
        if (child.IsAttached && !IsAttached) throw new InvalidOperationException($"{child.Path} is in a scene and {Path} is not.");
        for (var above = this; above is not null; above = above.Parent)
        {
            if (above == child) throw new InvalidOperationException($"{child.Path} can't be placed below itself.");
        }
        child.Detach();
        child.Parent = this;
        _children.Add(child);
        OnChildrenChanged();
        if (_runtime is not null) child.Attach(_runtime);
        else child.RefreshActive();
    }

    /// <summary>Moves the object below another one, or to the roots of its scene.</summary>
    public void SetParent(SceneObject? parent, bool keepPlace = false)
    {
        if (parent == Parent) return;
        var (position, turn) = (Position, Turn);
        if (parent is not null) parent.Add(this);
        else if (Scene is { } scene) scene.Add(this);
        else
        {
            Detach();
            RefreshActive();
        }
        if (!keepPlace) return;
        Position = position;
        Turn = turn;
    }

    public T AddComponent<T>() where T : Component, new() => AddComponent(new T());

    public T AddComponent<T>(T component) where T : Component
    {
        if (IsDestroyed) throw new InvalidOperationException($"{Path} is destroyed.");
        component.AttachTo(this);
        _components.Add(component);
        if (IsActive && IsAttached) ComponentLife.Refresh(component);
        return component;
    }

    public void RemoveComponent(Component component)
    {
        if (_components.Remove(component)) ComponentLife.Destroy(component);
    }

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found) return found;
        }
        return null;
    }

    /// <summary>The first match on this object or below it, depth first, sleeping objects included.</summary>
    public T? GetComponentInChildren<T>() where T : class
    {
        if (GetComponent<T>() is { } own) return own;
        foreach (var child in _children)
        {
            if (child.GetComponentInChildren<T>() is { } found) return found;
        }
        return null;
    }

    public T? GetComponentInParent<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
        {
            if (at.GetComponent<T>() is { } found) return found;
        }
        return null;
    }

    /// <summary>All matches on this object and below it, depth first, sleeping objects included.</summary>
    public void CollectComponents<T>(List<T> into) where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found) into.Add(found);
        }
        foreach (var child in _children) child.CollectComponents(into);
    }

    /// <summary>A direct child by name, or one further below by a path such as "Skeleton/Head".</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/', StringComparison.Ordinal);
        var first = slash < 0 ? path.AsSpan() : path.AsSpan(0, slash);
        foreach (var child in _children)
        {
            if (first.SequenceEqual(child.Name)) return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        }
        return null;
    }

    /// <summary>Ends the object with the current frame; until then it goes on as it was.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        if (_runtime is null) DestroyNow();
        else _runtime.DestroyAtEndOfFrame(this);
    }

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        SetActive(false);
        DestroyTree();
        Detach();
    }

    /// <summary>Keeps the object, with all above it, through the loading of other scenes.</summary>
    public void KeepAcrossScenes()
    {
        var root = this;
        while (root.Parent is not null) root = root.Parent;
        root.Runtime.Scenes.Persistent.Add(root);
    }

    public override string ToString() => Path;

    public IEnumerator<SceneObject> GetEnumerator() => _children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected virtual void OnChildrenChanged() { }

    /// <summary>The object, by itself or with its parents, was switched on or off.</summary>
    protected virtual void OnActiveChanged() { }

    internal void JoinScene(Scene scene)
    {
        if (IsDestroyed) throw new InvalidOperationException($"{Path} is destroyed.");
        Detach();
        _scene = scene;
        scene.Hold(this);
        Attach(scene.Runtime);
    }

    private void Attach(Runtime runtime)
    {
        if (_runtime != runtime) SetRuntime(runtime);
        RefreshActive(force: true);
    }

    private void SetRuntime(Runtime runtime)
    {
        if (_runtime is not null) throw new InvalidOperationException($"{Path} belongs to another running game.");
        _runtime = runtime;
        foreach (var child in _children) child.SetRuntime(runtime);
    }

    private void Detach()
    {
        if (Parent is { } parent)
        {
            parent._children.Remove(this);
            Parent = null;
            parent.OnChildrenChanged();
        }
        _scene?.Forget(this);
        _scene = null;
    }

    private void RefreshActive(bool force = false)
    {
        var active = _activeSelf && (Parent?.IsActive ?? true);
        if (active == IsActive && !force) return;
        var changed = active != IsActive;
        IsActive = active;
        if (changed) OnActiveChanged();
        // Hooks may add components and children or move them, so both lists are read anew at each step.
        for (var i = 0; i < _components.Count && IsActive == active; i++) ComponentLife.Refresh(_components[i]);
        if (!active) _runtime?.Routines.StopAllOn(this);
        for (var i = 0; i < _children.Count && IsActive == active; i++) _children[i].RefreshActive(force);
    }

    private void DestroyTree()
    {
        IsDestroyed = true;
        foreach (var component in _components.ToArray()) ComponentLife.Destroy(component);
        foreach (var child in _children.ToArray()) child.DestroyTree();
    }

    private static Vector3 Rotate(Vector3 value, float degrees)
    {
        if (degrees == 0f) return value;
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180f));
        return new Vector3(value.X * cos + value.Z * sin, value.Y, value.Z * cos - value.X * sin);
    }
}
