using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Modes.Dungeon.Common;

/// <summary>Those who are beaten quickly lie here, one for each time. From some number on they lie in a heap and the number counts.</summary>
public sealed class FallenHeap : Control
{
    private const float FigureHeight = 250f;
    private const float FallHeight = 180f, FallSeconds = 0.22f;

    /// <summary>Where each falls, from the middle of the lower edge, and to which side.</summary>
    private static readonly (float X, float Y, bool FacesRight)[] Places = [(-170f, -36f, false), (170f, -36f, true), (0f, -14f, false), (60f, -110f, true)];

    private readonly Fallen[] _figures = [.. Places.Select(static place => new Fallen(place.FacesRight) { Offset = new(place.X, place.Y) })];

    private int _count;

    public FallenHeap() : base("Fallen")
    {
        foreach (var figure in _figures) Add(figure);
    }

    /// <param name="rows">Who falls; they take turns.</param>
    public void SetData(params ReadOnlySpan<TableCharacter> rows)
    {
        _count = 0;
        for (var i = 0; i < _figures.Length; i++)
        {
            _figures[i].Figure.Show(rows[i % rows.Length], FigureHeight);
            _figures[i].SetActive(false);
        }
    }

    /// <summary>Lets more of them fall, or some get up.</summary>
    public void SetCount(int count)
    {
        // One alone lies in the middle.
        _figures[0].Offset = new(count > 1 ? Places[0].X : 0f, Places[0].Y);
        for (var i = 0; i < _figures.Length; i++)
        {
            _figures[i].SetActive(i < count);
            if (i >= _count && i < count) Fall(_figures[i]);
        }
        _count = count;
    }

    private static void Fall(Fallen figure) =>
        figure.Animate(-FallHeight, 0f, FallSeconds, y => figure.LocalPosition = new(0f, y, 0f)).With(Ease.In).InRealTime();

    /// <summary>Lies there and sees stars.</summary>
    private sealed class Fallen : Control
    {
        public Fallen(bool facesRight) : base("Fallen")
        {
            (Width, Height, Anchor, TakesInput) = (300f, FigureHeight, Anchor.BottomCenter, false);
            Figure = new FigureView { Anchor = Anchor.BottomCenter, FacesRight = facesRight, Clip = "Lie" };
            Add(Figure);
            Add(Star(50f, -30f, -162f));
            Add(Star(38f, 38f, -190f));
        }

        public FigureView Figure { get; }

        private static Image Star(float size, float x, float y) => new("stun") { Width = size, Height = size, Anchor = Anchor.BottomCenter, Offset = new(x, y) };
    }
}
