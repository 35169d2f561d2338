using Honeymoor.Engine.Ui;

namespace Honeymoor.Game.Tests.Screens;

public static class ScreenCheck
{
    /// <summary>Everything on the screen that has no size, leaves it, is cut off, or leaves a tap in doubt.</summary>
    public static IReadOnlyList<string> FindFaults(TestGame game) =>
        [.. game.Runtime.ScreenParts.OfType<Canvas>().ToArray().SelectMany(LayoutInspector.FindFaults)];
}
