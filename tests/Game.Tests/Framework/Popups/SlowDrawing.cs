using Honeymoor.Engine.Drawing.Images;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Framework;

/// <summary>
/// A picture that takes as long as a test wants. From the second frame on the game's own thread helps to paint what nobody has
/// begun, so a test waits for <see cref="IsBegun"/> after the first.
/// </summary>
internal sealed class SlowDrawing : IStill
{
    public ManualResetEventSlim IsBegun { get; } = new();

    public ManualResetEventSlim MayEnd { get; } = new();

    public float Margin(StillForm form) => 0f;

    public void Paint(SKCanvas canvas, StillForm form)
    {
        IsBegun.Set();
        MayEnd.Wait();
    }
}
