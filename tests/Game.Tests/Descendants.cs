using Honeymoor.Engine;

namespace Honeymoor.Game.Tests;

public static class Descendants
{
    /// <summary>Everything that hangs on an object, asleep or not, parents before their children.</summary>
    public static IEnumerable<SceneObject> Below(this SceneObject at) => at.Children.SelectMany(static child => child.Below().Prepend(child));
}
