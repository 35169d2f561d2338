using System.Numerics;
using Honeymoor.Engine.Drawing.Pictures;

namespace Honeymoor.Engine.Ui;

/// <summary>
/// A painted scene of the look, as wide as its place allows and in its own proportions. Who moves, and controls, stand on it:
/// <see cref="Put"/> takes their places in the units of the picture's data.
/// </summary>
public sealed class Painting : Control
{
    private static readonly Vector2 Feet = new(0.5f, 1f);

    private readonly List<(Control Control, float X, float Y)> _unplaced = [];
    private readonly List<(Painting Part, Vector2? Pivot)> _unlaid = [];

    /// <param name="picture">The name of its file.</param>
    public Painting(string picture) : base("Painting") => Picture = picture;

    public string Picture { get; set => Relayout(ref field, value); } = "";

    /// <summary>Radius of its leaf corners.</summary>
    public float Corner { get; init; }

    /// <summary>
    /// For a scene behind a whole screen. Slim windows leave room above or below it; there it shows what is painted beyond its
    /// area.
    /// </summary>
    public bool GoesOn { get; init; }

    private Picture Source => Look.Pictures[Picture];

    /// <summary>How far it goes on beyond its own box.</summary>
    private (int Above, int Below) Beyond => GoesOn && ParentControl is { } place
        ? (InSteps(Bounds.Top + LocalPosition.Y), InSteps(place.Bounds.Height - Bounds.Bottom - LocalPosition.Y))
        : default;

    /// <summary>Puts a control with its feet, or another point of it, on a point of the picture.</summary>
    public T Put<T>(T control, float x, float y, Vector2? pivot = null) where T : Control
    {
        control.Pivot = pivot ?? Feet;
        _unplaced.Add((control, x, y));
        Add(control);
        return control;
    }

    /// <summary>Lays another picture of the same canvas over this one, for a part that moves by itself.</summary>
    /// <param name="pivot">The point of the canvas that the part turns and scales about; none for its middle.</param>
    public Painting Lay(string picture, Vector2? pivot = null)
    {
        var part = new Painting(picture);
        _unlaid.Add((part, pivot));
        Add(part);
        return part;
    }

    /// <summary>Makes the images of the scene and of the pictures laid over it beside the game. The scene must have its place already.</summary>
    public Task PrepareAsync()
    {
        var (above, below) = Beyond;
        var scene = Source.PrepareAsync(Look.Images, Bounds.Width, Bounds.Height + below, Corner, above);
        return Task.WhenAll([scene, .. Children.OfType<Painting>().Select(static part => part.PrepareAsync())]);
    }

    protected override void ArrangeChildren()
    {
        var area = Source.Area;
        foreach (var (part, pivot) in _unlaid)
        {
            var on = part.Source.Area;
            part.Anchor = new Anchor(
                (on.Left - area.Left) / area.Width, (on.Top - area.Top) / area.Height,
                (on.Right - area.Left) / area.Width, (on.Bottom - area.Top) / area.Height);
            if (pivot is { } point) part.Pivot = new Vector2((point.X - on.Left) / on.Width, (point.Y - on.Top) / on.Height);
        }
        _unlaid.Clear();
        foreach (var (control, x, y) in _unplaced) control.Anchor = Anchor.At((x - area.Left) / area.Width, (y - area.Top) / area.Height);
        _unplaced.Clear();
        base.ArrangeChildren();
    }

    protected override SKSize MeasureContent(float widthLimit) => new(widthLimit, widthLimit * Source.Area.Height / Source.Area.Width);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var (above, below) = Beyond;
        Source.Draw(canvas, Look.Images, new(0f, 0f, Bounds.Width, Bounds.Height + below), opacity.AsTint(), Corner, above);
    }

    /// <summary>In steps, the scene isn't painted anew for each pixel by which somebody makes the window higher.</summary>
    private static int InSteps(float room)
    {
        const int step = 480;
        return room < 0.5f ? 0 : (int)MathF.Ceiling(room / step) * step;
    }
}
