namespace Honeymoor.Engine;

/// <summary>The asset of a scene object: makes as many of them as the game needs.</summary>
public sealed class Template(string key, Func<SceneObject> build)
{
    public string Key { get; } = key;

    /// <summary>A new object that belongs to no scene yet.</summary>
    public SceneObject Create() => build();
}
