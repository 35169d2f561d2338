using System.Diagnostics.CodeAnalysis;

namespace Honeymoor.Engine;

/// <summary>A destroyed object or component counts as none: ask with <c>thing.Exists()</c> in place of a null test.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this SceneObject? target) => target is { IsDestroyed: false };

    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    public static T? OrNone<T>(this T? component) where T : Component => component.Exists() ? component : null;
}
