using System.Collections.Concurrent;

namespace Honeymoor.Engine;

/// <summary>Work handed to the game's thread: by other threads, and by awaited tasks that resume. Emptied once a frame, in order.</summary>
public sealed class MainThread(Log log) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> _queue = new();
    private readonly int _thread = Environment.CurrentManagedThreadId;

    /// <summary>Something waits for the next frame.</summary>
    public bool HasWork => !_queue.IsEmpty;

    public void Post(Action work) => _queue.Enqueue((static state => ((Action)state!)(), work));

    public override void Post(SendOrPostCallback d, object? state) => _queue.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Environment.CurrentManagedThreadId != _thread)
        {
            throw new NotSupportedException("Waiting for the game's thread would stop its caller; post the work instead.");
        }
        d(state);
    }

    public override SynchronizationContext CreateCopy() => this;

    internal void RunQueue()
    {
        // Only what is there now: work that posts itself again waits for the next frame.
        for (var left = _queue.Count; left > 0 && _queue.TryDequeue(out var item); left--)
        {
            try
            {
                item.Work(item.State);
            }
            catch (Exception error)
            {
                log.Error("Posted work", error);
            }
        }
    }
}
