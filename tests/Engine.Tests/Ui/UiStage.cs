/*
 * Sets up a headless host with the given content under one root control and turns test input into
 * frames. The constructor runs one frame, so the content is laid out when a test first reads it,
 * and each event passed to Send gets a frame of its own. Disposing also fails the test if the host
 * has gathered errors.
 */
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine.Tests.Ui;

/// <summary>A headless game with one canvas over the whole screen.</summary>
internal sealed class UiStage : IDisposable
{
    public UiStage(params SceneObject[] content)
    {
        Root = new Control("Root") { Children = content };
        Root.AddComponent(new Canvas());
        Host.Scene.Add(Root);
        Host.Run(1);
    }

    public HeadlessHost Host { get; } = new();

    public Control Root { get; }

    public Interaction Interaction => Interaction.Of(Host.Runtime);

    public void Send(PointerAction action, float x, float y, float wheel = 0f)
    {
        Host.Runtime.Input.Push(new PointerEvent(action, 0, x, y, wheel));
        Host.Run(1);
    }

    public void Tap(Control control)
    {
        var bounds = control.CanvasBounds;
        Host.Tap(bounds.MidX, bounds.MidY);
    }

    /// <summary>Presses, moves in steps of a frame and lets go.</summary>
    public void Drag(float fromX, float fromY, float toX, float toY, int steps = 5)
    {
        Send(PointerAction.Down, fromX, fromY);
        // From 900 to 300 in five steps the pointer passes 780, 660, 540, 420 and 300.
        for (var i = 1; i <= steps; i++) Send(PointerAction.Move, fromX + (toX - fromX) * i / steps, fromY + (toY - fromY) * i / steps);
        Send(PointerAction.Up, toX, toY);
    }

    public void Dispose()
    {
        Assert.Empty(Host.Errors);
        Host.Dispose();
    }
}
