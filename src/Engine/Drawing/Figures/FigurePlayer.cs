using System.Numerics;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>The playing of a clip. The next playing of the same clip by the same player uses it again.</summary>
public sealed class PlayEntry(Clip clip)
{
    public Clip Clip { get; } = clip;
    public bool Loops { get; private set; }

    /// <summary>Seconds since the start of the current round. Setting it skips what lies between.</summary>
    public float ClipTime { get; set; }

    /// <summary>Seconds played in all rounds.</summary>
    public float TrackTime => Rounds * Clip.Duration + (IsComplete && !Loops ? 0 : ClipTime);

    /// <summary>Times the clip has reached its end.</summary>
    public int Rounds { get; internal set; }

    public bool IsComplete => !Loops && Rounds > 0;

    public float Speed { get; set; } = 1;

    internal bool HasBegun { get; set; }

    internal void Start(bool loops, float from) => (Loops, ClipTime, Rounds, Speed, HasBegun) = (loops, from, 0, 1, false);
}

/// <summary>A figure that plays clips, one at a time. A new clip replaces the old one at once.</summary>
public sealed class FigurePlayer
{
    private readonly FigureSet _set;
    private readonly Matrix3x2[] _pose;
    private readonly List<PlayEntry> _entries = [];
    private FigureArt _art;
    private int _plays;
    private float _saved;
    private bool _skips;

    internal FigurePlayer(FigureSet set, Figure figure, string skin)
    {
        (_set, Figure, Skin, _art) = (set, figure, skin, figure.Art(skin));
        _pose = new Matrix3x2[_art.Rig.Count + 8];
    }

    /// <summary>A clip has reached its end; looping ones tell it at each round.</summary>
    public event Action<PlayEntry>? Completed;

    public event Action<PlayEntry, ClipEvent>? Happened;

    public Figure Figure { get; }

    public string Skin { get; private set; }

    /// <summary>What is playing, or played last; null in the set-up pose.</summary>
    public PlayEntry? Entry { get; private set; }

    public bool IsPlaying => Entry is { IsComplete: false };

    /// <summary>How clearly the clip lets the figure be seen now, from 0 to 1; 0 for one that hasn't begun any.</summary>
    public float Presence => Entry is { } entry ? entry.Clip.MoveAt(entry.ClipTime).Opacity : 0;

    /// <summary>0 pauses.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Moves on every second update only, by the time of both. For crowds.</summary>
    public bool Reduced { get; set; }

    /// <summary>Canvas units for each figure unit of a hero.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>The art faces left.</summary>
    public bool FacesRight { get; set; }

    public float Opacity { get; set; } = 1;

    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Lies over the colours of the figure; its opacity says how strongly.</summary>
    public SKColor Cover { get; set; }

    /// <summary>How strongly all colours burst into white, from 0 to 1. Some clips do it by themselves.</summary>
    public float Flash { get; set; }

    /// <summary>A face in place of the one that belongs to the clip.</summary>
    public string? Mood { get; set; }

    public bool HasShadow { get; set; } = true;

    /// <summary>Starts a clip by name. A figure that doesn't know it plays "Idle" once.</summary>
    public PlayEntry Play(string name, bool loops = false, float from = 0)
    {
        var known = Figure.FindClip(name);
        var clip = known ?? _set.Motion.Idle;
        Entry = EntryOf(clip);
        Entry.Start(loops && known is not null, known is null ? 0 : from % clip.Duration);
        _plays++;
        return Entry;
    }

    /// <summary>Back to the set-up pose, with nothing playing.</summary>
    public void Reset()
    {
        (Entry, Speed, Flash, Reduced, _saved, _skips) = (null, 1, 0, false, 0, false);
        _plays++;
    }

    /// <summary>Changes the clothes; a skin that the figure doesn't have changes nothing.</summary>
    public bool SetSkin(string skin)
    {
        if (!Figure.Skins.Contains(skin)) return false;
        (Skin, _art) = (skin, Figure.Art(skin));
        return true;
    }

    public void Update(float seconds)
    {
        if (Reduced)
        {
            _saved += seconds;
            _skips = !_skips;
            if (_skips) return;
            (seconds, _saved) = (_saved, 0);
        }
        if (Entry is { IsComplete: false } entry) Advance(entry, seconds * Speed * entry.Speed);
    }

    /// <summary>Draws with the feet at x, y.</summary>
    public void Draw(SKCanvas canvas, float x, float y)
    {
        var (clip, time) = (Entry?.Clip ?? _set.Motion.Idle, Entry?.ClipTime ?? 0);
        var scale = Scale * _art.Scale;
        if (HasShadow) _set.Shadow.Draw(canvas, x, y, _art.Shadow * scale, scale, Opacity * clip.MoveAt(time).Opacity);
        _set.Frames.Draw(canvas, x, y, new(_art, clip, time, _art.MoodFor(Mood ?? clip.Mood), scale, FacesRight, Opacity, Tint, Cover, Flash));
    }

    /// <summary>Where a bone or named point is now, in canvas units from the feet. False when the figure has none of that name.</summary>
    public bool TryPoint(string name, out SKPoint place)
    {
        var (clip, time) = (Entry?.Clip ?? _set.Motion.Idle, Entry?.ClipTime ?? 0);
        _art.Rig.Pose(clip, time, _pose);
        if (!_set.TryPoint(name, _art, _pose, out place)) return false;
        var scale = Scale * _art.Scale;
        place = new(place.X * (FacesRight ? -scale : scale), (place.Y - clip.MoveAt(time).Lift) * scale);
        return true;
    }

    /// <summary>The room of the resting figure without its weapons, in canvas units from the feet.</summary>
    public SKRect Bounds => Placed(_art.Bounds);

    /// <summary>Eyes and mouth now, in canvas units from the feet. Labels keep off them.</summary>
    public SKRect Face
    {
        get
        {
            if (!TryPoint("face", out var middle)) return default;
            var scale = Scale * _art.Scale;
            return new(middle.X - 27 * scale, middle.Y - 27 * scale, middle.X + 27 * scale, middle.Y + 30 * scale);
        }
    }

    private SKRect Placed(SKRect r)
    {
        var scale = Scale * _art.Scale;
        var (left, right) = FacesRight ? (-r.Right, -r.Left) : (r.Left, r.Right);
        return new(left * scale, r.Top * scale, right * scale, r.Bottom * scale);
    }

    private PlayEntry EntryOf(Clip clip)
    {
        foreach (var entry in _entries)
        {
            if (entry.Clip == clip) return entry;
        }
        PlayEntry made = new(clip);
        _entries.Add(made);
        return made;
    }

    private void Advance(PlayEntry entry, float seconds)
    {
        if (seconds <= 0) return;
        // Listeners may start another clip; then the rest of this one doesn't happen.
        var play = _plays;
        while (play == _plays)
        {
            var from = entry.ClipTime;
            var to = from + seconds;
            var end = entry.Clip.Duration;
            entry.ClipTime = Math.Min(to, end);
            foreach (var happening in entry.Clip.Happenings)
            {
                var isNow = happening.Time <= to && (happening.Time > from || (!entry.HasBegun && happening.Time == from));
                if (isNow) Happened?.Invoke(entry, happening);
                if (play != _plays) return;
            }
            entry.HasBegun = true;
            if (to < end) return;
            entry.Rounds++;
            if (entry.Loops) (entry.ClipTime, entry.HasBegun) = (0, false);
            Completed?.Invoke(entry);
            seconds = to - end;
            if (!entry.Loops || seconds <= 0) return;
        }
    }
}
