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

    /// <param name="picture">The name of its file.</param>
    public Painting(string picture) : base("Painting")
    {
        Picture = picture;
        TakesInput = false;
    }

    public string Picture { get; set => Relayout(ref field, value); } = "";

    /// <summary>Radius of its leaf corners.</summary>
    public float Corner { get; init; }

    private Picture Source => Look.Pictures[Picture];

    /// <summary>Puts a control with its feet, or another point of it, on a point of the picture.</summary>
    public T Put<T>(T control, float x, float y, Vector2? pivot = null) where T : Control
    {
        control.Pivot = pivot ?? Feet;
        _unplaced.Add((control, x, y));
        Add(control);
        return control;
    }

    protected override void ArrangeChildren()
    {
        var area = Source.Area;
        foreach (var (control, x, y) in _unplaced) control.Anchor = Anchor.At((x - area.Left) / area.Width, (y - area.Top) / area.Height);
        _unplaced.Clear();
        base.ArrangeChildren();
    }

    protected override SKSize MeasureContent(float widthLimit) => new(widthLimit, widthLimit * Source.Area.Height / Source.Area.Width);

    protected override void OnDraw(SKCanvas canvas, float opacity) =>
        Source.Draw(canvas, Look.Images, new(0f, 0f, Bounds.Width, Bounds.Height), opacity.AsTint(), Corner);
}
