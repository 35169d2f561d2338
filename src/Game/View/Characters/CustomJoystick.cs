using System.Numerics;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Game.View.Characters;

/// <summary>
/// Steers the party's leader: it stands where the player puts a finger and is seen only as long as the finger stays. Taps
/// that meant a button in the world below reach that button too, and are all that further fingers do.
/// </summary>
public sealed class CustomJoystick() : Control("Joystick"), IPressTarget, IDragTarget
{
    private const float Radius = 110f, HandleRadius = 52f;

    /// <summary>Squared; less than this is no steering.</summary>
    private const float LeastInput = 0.01f;

    /// <summary>What each finger has pressed below.</summary>
    private readonly Dictionary<int, Pressable> _hits = [];

    private SKPicture? _plate, _knob;
    private SKPoint _middle, _handle;
    private int? _finger;

    /// <summary>From the middle to where the handle is, at most 1 long; Y points up.</summary>
    public Vector2 Direction { get; private set; }

    public bool IsShown { get; private set; }

    /// <summary>Where the player steers: keys go before the stick.</summary>
    /// <returns>False while the player lets the party decide.</returns>
    public bool TryGetSteering(out Vector2 direction)
    {
        var input = Runtime.Input;
        direction = Interaction.Of(Runtime).IsTyping ? Direction : new Vector2(
            input.IsHeld(Key.Left) || input.IsHeld(Key.A) ? -1f : input.IsHeld(Key.Right) || input.IsHeld(Key.D) ? 1f : Direction.X,
            input.IsHeld(Key.Up) || input.IsHeld(Key.W) ? 1f : input.IsHeld(Key.Down) || input.IsHeld(Key.S) ? -1f : Direction.Y);
        return direction.LengthSquared() >= LeastInput;
    }

    void IPressTarget.OnPointerDown(Pointer pointer)
    {
        if (ButtonBelow(pointer) is { } hit)
        {
            _hits[pointer.Id] = hit;
            ((IPressTarget)hit).OnPointerDown(pointer);
        }
        if (_finger is not null) return;
        _finger = pointer.Id;
        IsShown = true;
        _middle = _handle = pointer.PositionIn(this);
        Direction = Vector2.Zero;
    }

    void IDragTarget.OnDrag(Pointer pointer)
    {
        if (pointer.Id != _finger) return;
        var way = pointer.PositionIn(this) - _middle;
        var pull = new Vector2(way.X, way.Y) / Radius;
        if (pull.LengthSquared() > 1f) pull = Vector2.Normalize(pull);
        _handle = new SKPoint(_middle.X + pull.X * Radius, _middle.Y + pull.Y * Radius);
        Direction = new Vector2(pull.X, -pull.Y);
    }

    void IPressTarget.OnPointerUp(Pointer pointer)
    {
        if (_hits.Remove(pointer.Id, out var hit) && hit.Exists() && ButtonBelow(pointer) == hit)
        {
            ((IPressTarget)hit).OnPointerUp(pointer);
            hit.Click();
        }
        if (pointer.Id == _finger) Rest();
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (!IsShown) return;
        canvas.DrawPicture(_plate ??= Record(PaintPlate), _middle.X, _middle.Y);
        canvas.DrawPicture(_knob ??= Record(PaintKnob), _handle.X, _handle.Y);
    }

    protected override void OnActiveChanged()
    {
        base.OnActiveChanged();
        _hits.Clear();
        Rest();
    }

    private void Rest() => (_finger, IsShown, Direction) = (null, false, Vector2.Zero);

    private static SKPicture Record(Action<SKCanvas> paint)
    {
        using var recorder = new SKPictureRecorder();
        paint(recorder.BeginRecording(new SKRect(-2f * Radius, -2f * Radius, 2f * Radius, 2f * Radius)));
        return recorder.EndRecording();
    }

    /// <summary>Plum glass that the fight shows through, with a way to each side.</summary>
    private void PaintPlate(SKCanvas canvas)
    {
        var palette = Look.Palette;
        using var edge = Brush.Fill(palette["night@0.5"]);
        using var glass = Brush.Down(-Radius, Radius, [palette["lilac@0.5"], palette["plum@0.5"], palette["deepPlum@0.6"]]);
        using var rim = Brush.Line(palette["lilac@0.75"], 4f);
        using var signs = Brush.Line(palette["white@0.75"], 8f);
        canvas.DrawCircle(0f, 0f, Radius + 9f, edge);
        canvas.DrawCircle(0f, 0f, Radius, glass);
        canvas.DrawCircle(0f, 0f, Radius - 3f, rim);
        using var arrow = Shape.Polygon([new(-10f, 12f - Radius * 0.8f), new(0f, 2f - Radius * 0.8f), new(10f, 12f - Radius * 0.8f)], close: false);
        for (var i = 0; i < 4; i++)
        {
            canvas.DrawPath(arrow, signs);
            canvas.RotateDegrees(90f);
        }
    }

    /// <summary>A honey drop like the buttons: lip, face, gloss.</summary>
    private void PaintKnob(SKCanvas canvas)
    {
        var palette = Look.Palette;
        using var edge = Brush.Fill(palette["night"]);
        using var lip = Brush.Fill(palette["#B4540A"]);
        using var face = Brush.Down(-HandleRadius, HandleRadius, [palette["butter"], palette["honey"], palette["amber"]]);
        using var gloss = Brush.Down(-HandleRadius, 0f, [palette["white@0.8"], palette["white@0.1"]]);
        using var sign = Brush.Fill(palette["#8A3E08@0.55"]);
        using var spark = Shape.Spark(0f, 2f, HandleRadius * 0.5f);
        canvas.DrawCircle(0f, 4f, HandleRadius + 7f, edge);
        canvas.DrawCircle(0f, 6f, HandleRadius, lip);
        canvas.DrawCircle(0f, -1f, HandleRadius, face);
        canvas.DrawPath(spark, sign);
        canvas.DrawOval(0f, -HandleRadius * 0.5f, HandleRadius * 0.72f, HandleRadius * 0.36f, gloss);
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
