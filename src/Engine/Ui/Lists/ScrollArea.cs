using Honeymoor.Engine.Motion;

namespace Honeymoor.Engine.Ui.Lists;

/// <summary>
/// A window on something longer than itself, which moves under the finger: it runs on when let go, stretches a little
/// over its ends and comes back, and follows the wheel. Of several fingers the last one moves it.
/// </summary>
public abstract class ScrollArea : Control, IDragTarget, IWheelTarget
{
    /// <summary>Part of the speed that is left after a second of running on.</summary>
    private const float SpeedLeftAfterSecond = 0.1f;

    private const float RestingSpeed = 12f;
    private const float WheelStep = 130f;
    private const float ReturnRate = 14f;
    private const float EndRoom = 12f;
    private const float SideOverhang = 20f;
    private const float BarThickness = 10f;
    private const float BarGap = 6f;
    private static readonly SKColor BarOnPlum = new(0x78, 0x70, 0xB4);

    private double _position;
    private double _dragStart;
    private double _wheelTarget = double.NaN;
    private Tween? _glide;
    private int? _draggedBy;
    private double _trackedPosition;

    private protected ScrollArea(string name) : base(name)
    {
        ClipsChildren = true;
        // Frames and dots of the first and last row hang over a little.
        Padding = new Edges(0f, EndRoom);
        AddComponent(new Mover(this));
    }

    /// <summary>The position changed, by whatever cause.</summary>
    public event Action? Scrolled;

    public bool IsHorizontal { get; set => Relayout(ref field, value); }

    /// <summary>Shows just outside the edge how far the content has moved, when it is longer than the area.</summary>
    public bool ShowsBar { get; set; } = true;

    /// <summary>Units that the content moves past the start of the area; beyond 0 and <see cref="ScrollLength"/> while it is stretched.</summary>
    public double ScrollPosition
    {
        get => _position;
        set
        {
            StopGlide();
            MoveTo(Math.Clamp(value, 0d, ScrollLength));
        }
    }

    /// <summary>The highest position; 0 when everything fits, but for what sums of sizes lose by rounding.</summary>
    public double ScrollLength => ContentLength - ViewLength is > 0.01d and var length ? length : 0d;

    /// <summary>0 at the start and 1 at the end.</summary>
    public float NormalisedPosition
    {
        get => ScrollLength > 0d ? (float)Math.Clamp(_position / ScrollLength, 0d, 1d) : 0f;
        set => ScrollPosition = value * ScrollLength;
    }

    /// <summary>Units a second, towards the end.</summary>
    public float Velocity { get; set; }

    public bool IsGliding => _glide is { IsRunning: true };

    /// <summary>Length of the area along the way it scrolls.</summary>
    public float ViewLength => IsHorizontal ? InnerBox.Width : InnerBox.Height;

    protected abstract double ContentLength { get; }

    /// <summary>Moves there in some time; a touch of the player ends it on the way.</summary>
    public void GlideTo(double position, float seconds, Ease ease = Ease.InOut, Action? arrived = null)
    {
        StopGlide();
        if (seconds <= 0f)
        {
            ScrollPosition = position;
            arrived?.Invoke();
            return;
        }
        var from = _position;
        _glide = this.Animate(0f, 1f, seconds, part => MoveTo(from + (Math.Clamp(position, 0d, ScrollLength) - from) * part)).With(ease).InRealTime();
        if (arrived is not null) _glide.Then(arrived);
    }

    protected override bool CanBeHit => true;

    /// <summary>Only the ends are cut sharply; beside the rows their dots and shadows may stand out.</summary>
    protected override SKRect ClipBox => IsHorizontal
        ? Box with { Top = -SideOverhang, Bottom = Bounds.Height + SideOverhang }
        : Box with { Left = -SideOverhang, Right = Bounds.Width + SideOverhang };

    private bool CanMove => ScrollLength > 0d;

    void IDragTarget.OnBeforeDrag(Pointer pointer) => StopGlide();

    void IDragTarget.OnBeginDrag(Pointer pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        var along = IsHorizontal ? MathF.Abs(way.X) : MathF.Abs(way.Y);
        var across = IsHorizontal ? MathF.Abs(way.Y) : MathF.Abs(way.X);
        // A drag across belongs to the area around this one, such as a page around a strip of cards; so does one that
        // couldn't move anything here.
        if ((across > along || !CanMove) && Interaction.Answering<IDragTarget>(ParentControl) is { } outer)
        {
            pointer.HandDragTo(outer);
            return;
        }
        Follow(pointer, pointer.PressPosition);
    }

    void IDragTarget.OnDrag(Pointer pointer)
    {
        // The finger that was there before goes on where it is when the last one has left.
        if (_draggedBy is null) Follow(pointer, pointer.Position);
        if (_draggedBy != pointer.Id) return;
        var wanted = _dragStart - Along(pointer.PositionIn(this));
        var inside = Math.Clamp(wanted, 0d, ScrollLength);
        // The further it is pulled over an end, the less it gives way.
        var over = (float)(wanted - inside);
        MoveTo(inside + over / (1f + MathF.Abs(over) / (ViewLength * 0.4f + 1f)));
    }

    void IDragTarget.OnEndDrag(Pointer pointer)
    {
        if (_draggedBy != pointer.Id) return;
        _draggedBy = null;
        OnReleased();
    }

    void IWheelTarget.OnWheel(Pointer pointer)
    {
        // The wheel turns up and down: over a strip of cards it means the page around it.
        if ((IsHorizontal || !CanMove) && Interaction.Answering<IWheelTarget>(ParentControl) is IWheelTarget outer)
        {
            outer.OnWheel(pointer);
            return;
        }
        if (!CanMove) return;
        var from = double.IsNaN(_wheelTarget) ? _position : _wheelTarget;
        StopGlide();
        _wheelTarget = Math.Clamp(from - pointer.Wheel * WheelStep, 0d, ScrollLength);
    }

    /// <summary>The player let go; the area may still run on.</summary>
    private protected virtual void OnReleased() { }

    /// <summary>The area came to rest after the player moved it.</summary>
    private protected virtual void OnRested() { }

    /// <summary>Puts the content where the position says.</summary>
    private protected abstract void ShowPosition();

    private protected void MoveTo(double position)
    {
        if (_position == position) return;
        _position = position;
        ShowPosition();
        Scrolled?.Invoke();
    }

    /// <summary>Keeps the position valid after content or area changed their lengths.</summary>
    private protected void KeepInside()
    {
        if (_draggedBy is null && (_position < 0d || _position > ScrollLength)) MoveTo(Math.Clamp(_position, 0d, ScrollLength));
    }

    protected override void OnDrawOver(SKCanvas canvas, float opacity)
    {
        if (!ShowsBar || ScrollLength <= 0d || ViewLength <= 0f) return;
        var box = Box;
        var track = IsHorizontal
            ? new SKRect(box.Left, box.Bottom + BarGap, box.Right, box.Bottom + BarGap + BarThickness)
            : new SKRect(box.Right + BarGap, box.Top, box.Right + BarGap + BarThickness, box.Bottom);
        var whole = IsHorizontal ? track.Width : track.Height;
        var length = MathF.Max(40f, (float)(whole * ViewLength / ContentLength));
        var start = (whole - length) * NormalisedPosition;
        var thumb = IsHorizontal
            ? new SKRect(track.Left + start, track.Top, track.Left + start + length, track.Bottom)
            : new SKRect(track.Left, track.Top + start, track.Right, track.Top + start + length);
        var tint = opacity.AsTint();
        var dark = GroundBelow != TextGround.Paper;
        Look.Surfaces["scrollTrack"].Draw(canvas, track, tint: dark ? BarOnPlum.WithAlpha((byte)(tint.Alpha / 2)) : tint);
        Look.Surfaces["scrollThumb"].Draw(canvas, thumb, tint: tint);
    }

    /// <summary>From now on the point that was touched stays under the finger.</summary>
    private void Follow(Pointer pointer, SKPoint touched)
    {
        StopGlide();
        _draggedBy = pointer.Id;
        _trackedPosition = _position;
        _dragStart = _position + Along(FromCanvas(touched));
    }

    private void StopGlide()
    {
        _glide?.Stop();
        _glide = null;
        _wheelTarget = double.NaN;
        Velocity = 0f;
    }

    private double Along(SKPoint point) => IsHorizontal ? point.X : point.Y;

    private void Step(float seconds)
    {
        if (seconds <= 0f || IsGliding) return;
        if (_draggedBy is not null)
        {
            TrackSpeed(seconds);
            return;
        }
        if (!double.IsNaN(_wheelTarget))
        {
            MoveTo(Approach(_position, _wheelTarget, seconds));
            if (_position == _wheelTarget) _wheelTarget = double.NaN;
            return;
        }
        var inside = Math.Clamp(_position, 0d, ScrollLength);
        if (_position != inside)
        {
            Velocity = 0f;
            MoveTo(Approach(_position, inside, seconds));
            if (_position == inside) OnRested();
            return;
        }
        if (Velocity == 0f) return;
        Velocity *= MathF.Pow(SpeedLeftAfterSecond, seconds);
        MoveTo(_position + Velocity * seconds);
        if (MathF.Abs(Velocity) > RestingSpeed) return;
        Velocity = 0f;
        OnRested();
    }

    private void TrackSpeed(float seconds)
    {
        var speed = (float)((_position - _trackedPosition) / seconds);
        _trackedPosition = _position;
        Velocity = float.Lerp(Velocity, speed, MathF.Min(1f, seconds * 18f));
    }

    private static double Approach(double from, double to, float seconds)
    {
        var next = from + (to - from) * Math.Min(1d, seconds * ReturnRate);
        return Math.Abs(to - next) < 0.5d ? to : next;
    }

    /// <summary>Gives the area its time; a control has no frame hooks of its own.</summary>
    private sealed class Mover(ScrollArea area) : Component
    {
        protected internal override void OnFrame() => area.Step(Clock.RealDelta);

        protected internal override void OnDisabled()
        {
            area._draggedBy = null;
            area.StopGlide();
        }
    }
}
