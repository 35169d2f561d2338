using System.Numerics;
using Shared.StaticData;

namespace Honeymoor.Framework;

/// <summary>
/// Hands out world objects by the name of their template and takes them back. Waiting objects sleep under
/// <see cref="View"/>; what is on the way in the world stands there too, unless it was given another parent.
/// </summary>
public abstract class ResourcePool<T> : Component, IResourcePool where T : Component, IPooledView, new()
{
    private readonly Dictionary<string, Func<SceneObject>> _templateDict = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Stack<T>> _stackDict = new(StringComparer.Ordinal);
    private readonly List<T> _found = [];

    public SceneObject? View { get; set; }

    public virtual bool HoldsCharacters => false;

    /// <summary>Registers a template; the first one of a name stays.</summary>
    public void AddData(Func<SceneObject> template, string name)
    {
        if (_templateDict.TryAdd(name, template)) _stackDict.TryAdd(name, []);
    }

    /// <summary>An object of the template: one that waits, else a new one. Names without a registered template are asset paths.</summary>
    /// <param name="position">Its place in the world; without one it stands at its parent.</param>
    public T? GetResource(string name, Vector3? position = null, SceneObject? parent = null, bool active = true)
    {
        parent ??= View;
        if (string.IsNullOrWhiteSpace(name) || !parent.Exists()) return null;
        if (!_stackDict.TryGetValue(name, out var waiting)) _stackDict[name] = waiting = [];
        T? taken = null;
        while (!taken.Exists() && waiting.TryPop(out taken)) { }
        if (!taken.Exists())
        {
            if (Create(name, parent) is not { } made) return null;
            taken = made.GetComponent<T>() ?? made.AddComponent<T>();
        }
        var target = taken.Object;
        target.Name = name;
        if (target.Parent != parent) target.SetParent(parent);
        taken.ResetData();
        target.LocalPosition = Vector3.Zero;
        if (position is { } place) target.Position = place;
        target.SetActive(active);
        return taken;
    }

    /// <summary>The same with a design row to show; none without a row.</summary>
    public T? GetResourceByTable(StaticInfoBase? table, string template, Vector3? position = null, SceneObject? parent = null, bool active = true)
    {
        if (table is null || GetResource(template, position, parent, active) is not { } taken) return null;
        taken.SetTable(table);
        return taken;
    }

    /// <summary>Takes an object back. One that this pool doesn't know is destroyed.</summary>
    public virtual void ReturnResource(T? t, string name)
    {
        if (!t.Exists()) return;
        if (!View.Exists() || !_stackDict.TryGetValue(name, out var waiting))
        {
            t.Object.Destroy();
            return;
        }
        t.Object.SetActive(false);
        if (t.Object.Parent != View) t.Object.SetParent(View);
        t.ResetData();
        t.Object.LocalPosition = Vector3.Zero;
        if (!waiting.Contains(t)) waiting.Push(t);
    }

    public virtual void ReturnResourceByName(T? t)
    {
        if (t.Exists()) ReturnResource(t, t.Object.Name);
    }

    public virtual void AllReturnToPool()
    {
        foreach (var t in ActiveInView()) ReturnResourceByName(t);
    }

    public virtual void ReturnViewResources()
    {
        AllReturnToPool();
        if (!View.Exists()) return;
        for (var i = View.Children.Count - 1; i >= 0; i--) View.Children[i].SetActive(false);
    }

    public void SetViewPause(bool pause)
    {
        foreach (var t in ActiveInView()) t.SetPause(pause);
    }

    /// <summary>Destroys what waits and forgets all templates; what is in the world stays there.</summary>
    public void ClearData()
    {
        foreach (var t in _stackDict.Values.SelectMany(static waiting => waiting))
        {
            if (t.Exists()) t.Object.Destroy();
        }
        _stackDict.Clear();
        _templateDict.Clear();
    }

    /// <summary>Whether there is a template of this name, registered here or among the assets.</summary>
    protected bool HasTemplate(string name) => _templateDict.ContainsKey(name) || ResourceManager.Instance.Assets.Knows(Core.AssetDirectory + name);

    private SceneObject? Create(string name, SceneObject parent)
    {
        if (!_templateDict.TryGetValue(name, out var template)) template = () => Core.Instantiate(name, parent)!;
        if (template() is not { } made) return null;
        // The object wakes up only once it is in its place.
        made.SetActive(false);
        return made;
    }

    private List<T> ActiveInView()
    {
        _found.Clear();
        if (!View.Exists()) return _found;
        View.CollectComponents(_found);
        _found.RemoveAll(static t => !t.Object.IsActive);
        return _found;
    }
}
