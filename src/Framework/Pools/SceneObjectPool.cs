namespace Honeymoor.Framework;

/// <summary>Hands out a fixed set of objects in turn, whether or not they are still in use.</summary>
public sealed class SceneObjectPool(params SceneObject[] objects)
{
    private int _index;

    /// <summary>Sends all of them to sleep.</summary>
    public void Init()
    {
        foreach (var target in objects) target.SetActive(false);
    }

    public SceneObject? GetObject()
    {
        if (objects.Length == 0) return null;
        var next = objects[_index];
        _index = (_index + 1) % objects.Length;
        return next;
    }
}
