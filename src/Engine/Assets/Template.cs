namespace Honeymoor.Engine;

/// <summary>The asset of a scene object: makes as many of them as the game needs.</summary>
public sealed class Template(Func<SceneObject> build)
{
    /// <summary>A new object that belongs to no scene yet.</summary>
    public SceneObject Create() => build();
}
