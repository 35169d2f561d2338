using System.Diagnostics;
using SDL;

namespace Honeymoor.Engine;

/// <summary>Holds the frame rate: waits until the next frame is due, whatever the display does.</summary>
internal sealed class FramePacer
{
    private readonly long _start = Stopwatch.GetTimestamp();
    private double _due;

    /// <summary>Seconds since the start.</summary>
    public double Now => Stopwatch.GetElapsedTime(_start).TotalSeconds;

    public void WaitForNextFrame(int framesPerSecond)
    {
        _due += 1.0 / framesPerSecond;
        var left = _due - Now;
        // A late frame is not made up for by hurrying the next ones.
        if (left < 0) _due = Now;
        else SDL3.SDL_DelayNS((ulong)(left * 1e9));
    }
}
