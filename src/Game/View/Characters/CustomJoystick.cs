using System.Numerics;

namespace Honeymoor.Game.View.Characters;

/// <summary>
/// Steers the party's leader: it stands where the player puts a finger and is seen only as long as the finger stays. Taps
/// that meant a button in the world below reach that button too.
/// </summary>
public sealed class CustomJoystick() : Control("Joystick"), IPressTarget, IDragTarget
{
    private const float Radius = 110f, HandleRadius = 52f;

    /// <summary>Squared; less than this is no steering.</summary>
    private const float LeastInput = 0.01f;

    private readonly SKPaint _paint = new() { IsAntialias = true };
    private SKPoint _middle, _handle;
    private Pressable? _hit;

    /// <summary>From the middle to where the handle is, at most 1 long; Y points up.</summary>
    public Vector2 Direction { get; private set; }

    public bool IsShown { get; private set; }

    /// <summary>Where the player steers: keys go before the stick.</summary>
    /// <returns>False while the player lets the party decide.</returns>
    public bool TryGetSteering(out Vector2 direction)
    {
        var input = Runtime.Input;
        direction = new Vector2(
            input.IsHeld(Key.Left) || input.IsHeld(Key.A) ? -1f : input.IsHeld(Key.Right) || input.IsHeld(Key.D) ? 1f : Direction.X,
            input.IsHeld(Key.Up) || input.IsHeld(Key.W) ? 1f : input.IsHeld(Key.Down) || input.IsHeld(Key.S) ? -1f : Direction.Y);
        return direction.LengthSquared() >= LeastInput;
    }

    void IPressTarget.OnPointerDown(Pointer pointer)
    {
        _hit ??= ButtonBelow(pointer);
        (_hit as IPressTarget)?.OnPointerDown(pointer);
        IsShown = true;
        _middle = _handle = pointer.PositionIn(this);
        Direction = Vector2.Zero;
    }

    void IDragTarget.OnDrag(Pointer pointer)
    {
        var way = pointer.PositionIn(this) - _middle;
        var pull = new Vector2(way.X, way.Y) / Radius;
        if (pull.LengthSquared() > 1f) pull = Vector2.Normalize(pull);
        _handle = new SKPoint(_middle.X + pull.X * Radius, _middle.Y + pull.Y * Radius);
        Direction = new Vector2(pull.X, -pull.Y);
    }

    void IPressTarget.OnPointerUp(Pointer pointer)
    {
        if (_hit.Exists() && ButtonBelow(pointer) == _hit)
        {
            ((IPressTarget)_hit).OnPointerUp(pointer);
            _hit.Click();
        }
        _hit = null;
        IsShown = false;
        Direction = Vector2.Zero;
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (!IsShown) return;
        Disc(canvas, _middle, Radius + 8f, Look.Palette["night"], 0.45f * opacity);
        Disc(canvas, _middle, Radius - 4f, Look.Palette["plum"], 0.5f * opacity);
        Disc(canvas, _handle, HandleRadius + 7f, Look.Palette["night"], 0.9f * opacity);
        Disc(canvas, _handle, HandleRadius, Look.Palette["honey"], 0.95f * opacity);
    }

    protected override void OnActiveChanged()
    {
        base.OnActiveChanged();
        (IsShown, Direction, _hit) = (false, Vector2.Zero, null);
    }

    private void Disc(SKCanvas canvas, SKPoint middle, float radius, SKColor color, float opacity)
    {
        _paint.Color = color.WithAlpha((byte)(255f * opacity));
        canvas.DrawCircle(middle, radius, _paint);
    }

    /// <summary>The button that the pointer would meet if the joystick didn't lie over it.</summary>
    private Pressable? ButtonBelow(Pointer pointer)
    {
        TakesInput = false;
        var below = Interaction.Of(Runtime).HitTest(pointer.Position) as Pressable;
        TakesInput = true;
        return below;
    }
}
