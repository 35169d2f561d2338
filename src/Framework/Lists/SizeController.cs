using System.Numerics;

namespace Honeymoor.Framework;

/// <summary>
/// A large picture, such as the map of the world, that is dragged about and zoomed: with two fingers, the wheel, plus and
/// minus or the arrow keys. It always covers its whole view.
/// </summary>
public sealed class SizeController : Control, IDragTarget, IWheelTarget
{
    private readonly Control _content;

    /// <summary>Where each finger that holds the picture is, from the middle of the view.</summary>
    private readonly Dictionary<int, Vector2> _fingers = [];

    private float _scale = 1f;
    private Vector2 _place;
    private SKSize _shownIn;

    public SizeController(Control content) : base("Map")
    {
        _content = content;
        ClipsChildren = true;
        _content.Anchor = Anchor.Center;
        Add(_content);
        AddComponent(new Hands(this));
    }

    /// <summary>Units a second that it moves under a held arrow key.</summary>
    public float DeltaMove { get; init; }

    /// <summary>Zoom of one turn of the wheel, or one press of plus or minus.</summary>
    public float DeltaScale { get; init; } = 0.1f;

    /// <summary>The most that it grows beyond the size that just covers the view.</summary>
    public float MaxScale { get; init; } = 2f;

    /// <summary>The zoom at which the content just covers the view; 1 when it does so anyway.</summary>
    public float BaseScale => MathF.Max(1f, MathF.Max(Bounds.Width / ContentSize.Width, Bounds.Height / ContentSize.Height));

    private SKSize ContentSize => new(MathF.Max(1f, _content.Bounds.Width), MathF.Max(1f, _content.Bounds.Height));

    /// <summary>Brings a point of the content, measured from its middle, to the middle of the view.</summary>
    public void SetPosition(float x, float y) => MoveTo(-new Vector2(x, y) * _scale);

    /// <summary>Zooms in, or out below 0; what is in the middle stays there.</summary>
    public void Zoom(float by) => ZoomTo(_scale + by, Vector2.Zero);

    protected override bool CanBeHit => true;

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        if (_shownIn == Bounds.Size) return;
        _shownIn = Bounds.Size;
        Zoom(0f);
    }

    void IDragTarget.OnBeforeDrag(Pointer pointer) => _fingers[pointer.Id] = PlaceOf(pointer);

    void IDragTarget.OnDrag(Pointer pointer)
    {
        var now = PlaceOf(pointer);
        var before = _fingers.GetValueOrDefault(pointer.Id, now);
        _fingers[pointer.Id] = now;
        foreach (var (id, other) in _fingers)
        {
            if (id == pointer.Id) continue;
            ZoomTo(_scale * Vector2.Distance(now, other) / MathF.Max(1f, Vector2.Distance(before, other)), other);
            return;
        }
        MoveTo(_place + now - before);
    }

    void IWheelTarget.OnWheel(Pointer pointer) => ZoomTo(_scale + pointer.Wheel * DeltaScale, PlaceOf(pointer));

    private Vector2 PlaceOf(Pointer pointer)
    {
        var place = pointer.PositionIn(this);
        return new Vector2(place.X - Bounds.Width / 2f, place.Y - Bounds.Height / 2f);
    }

    /// <summary>The point of the content that shows at <paramref name="still"/> stays there.</summary>
    private void ZoomTo(float scale, Vector2 still)
    {
        var before = _scale;
        _scale = Math.Clamp(scale, BaseScale, BaseScale * MaxScale);
        MoveTo(still + (_place - still) * (_scale / before));
    }

    private void MoveTo(Vector2 place)
    {
        var room = new Vector2(MathF.Max(0f, ContentSize.Width * _scale - Bounds.Width), MathF.Max(0f, ContentSize.Height * _scale - Bounds.Height)) / 2f;
        _place = Vector2.Clamp(place, -room, room);
        _content.LocalPosition = new Vector3(_place, 0f);
        _content.LocalScale = new Vector3(_scale, _scale, 1f);
    }

    /// <summary>Follows the keys, and sees which fingers have left.</summary>
    private sealed class Hands(SizeController view) : Component
    {
        protected override void OnFrame()
        {
            var input = Runtime.Input;
            for (var i = 0; i < input.Pointers.Count; i++)
            {
                if (input.Pointers[i].Action is PointerAction.Up or PointerAction.Cancel) view._fingers.Remove(input.Pointers[i].Id);
            }
            if (input.WasReleased(Key.Plus)) view.Zoom(view.DeltaScale);
            else if (input.WasReleased(Key.Minus)) view.Zoom(-view.DeltaScale);
            var x = Held(Key.Left, Key.A) - Held(Key.Right, Key.D);
            var y = Held(Key.Up, Key.W) - Held(Key.Down, Key.S);
            if (x != 0f || y != 0f) view.MoveTo(view._place + new Vector2(x, y) * (view.DeltaMove * Clock.RealDelta));
            float Held(Key first, Key second) => input.IsHeld(first) || input.IsHeld(second) ? 1f : 0f;
        }

        protected override void OnDisabled() => view._fingers.Clear();
    }
}
