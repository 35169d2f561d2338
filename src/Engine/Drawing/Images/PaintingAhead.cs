using System.Diagnostics;

namespace Honeymoor.Engine.Drawing.Images;

/// <summary>
/// The painting of all images that something lacks which is about to come to light. Several hands share it, so it is over
/// sooner than if the frame did it alone.
/// </summary>
public sealed class PaintingAhead
{
    /// <summary>For so long the game's own thread lends a hand in a frame, which has room for that.</summary>
    private static readonly TimeSpan MostHelp = TimeSpan.FromMilliseconds(6);

    private readonly HashSet<object> _known = [];
    private readonly List<(Action Paint, float Size)> _works = [];
    private readonly Lock _lock = new();
    private int _unfinished, _hands;
    private bool _wasAsked;

    /// <summary>The work of all others. Whoever waits for it needn't ask in each frame.</summary>
    public Task Others { get; private set; } = Task.CompletedTask;

    private bool IsDone => Volatile.Read(ref _unfinished) == 0;

    /// <summary>Asked in each frame until every image is there. Where others have too much to do, the game's own thread gets on with it.</summary>
    public bool Finish()
    {
        // At first, nobody else had time to begin.
        if (!IsDone && _wasAsked) Work(MostHelp);
        _wasAsked = true;
        return IsDone;
    }

    /// <summary>Notes a missing image once, however often it is seen.</summary>
    /// <param name="size">How long it will take, beside the others.</param>
    internal void Add(object image, float size, Action paint)
    {
        if (_known.Add(image)) _works.Add((paint, size));
    }

    internal void Begin()
    {
        _unfinished = _works.Count;
        _works.Sort(static (one, other) => one.Size.CompareTo(other.Size));
        var hands = Math.Min(_works.Count, Math.Max(1, Environment.ProcessorCount - 1));
        Others = Task.WhenAll(Enumerable.Range(0, hands).Select(_ => Task.Run(LendHand)));
    }

    private void LendHand()
    {
        Interlocked.Increment(ref _hands);
        Work(null);
        Interlocked.Decrement(ref _hands);
    }

    /// <summary>Others begin with what takes longest; whoever has little time takes the small things.</summary>
    private void Work(TimeSpan? time)
    {
        var start = Stopwatch.GetTimestamp();
        while ((time is null || Stopwatch.GetElapsedTime(start) < time) && Take(takesLargest: time is null) is { } paint)
        {
            try
            {
                paint();
            }
            catch (Exception)
            {
                // The frame that draws it will try again, and say what is wrong.
            }
            finally
            {
                Interlocked.Decrement(ref _unfinished);
            }
        }
    }

    private Action? Take(bool takesLargest)
    {
        lock (_lock)
        {
            // What others get to at once may take longer than a frame.
            if (_works.Count <= (takesLargest ? 0 : Volatile.Read(ref _hands))) return null;
            var place = takesLargest ? _works.Count - 1 : 0;
            var paint = _works[place].Paint;
            _works.RemoveAt(place);
            return paint;
        }
    }
}
