using System.Numerics;
using Honeymoor.Engine.Drawing;

namespace Honeymoor.Engine.Ui;

/// <summary>
/// A node of a screen. Its container gives it a cell; anchor, margin and size say where in that cell it stands. A plain
/// control is a container too: each child gets the whole inner box, later ones lie on top.
/// <para>
/// Position, turn (clockwise, in degrees) and scale of the scene object are what motion plays with: they move the picture
/// of the control, about its pivot, away from where the layout put it, and never cause a new layout.
/// </para>
/// </summary>
public partial class Control(string name = "") : SceneObject(name)
{
    private Anchor? _anchor;
    private Look? _look;

    /// <summary>The container's <see cref="ChildAnchor"/> until it is set.</summary>
    public Anchor Anchor
    {
        get => _anchor ?? ParentControl?.ChildAnchor ?? Anchor.Fill;
        set => Relayout(ref _anchor, value);
    }

    /// <summary>What children without an anchor of their own hold on to.</summary>
    public Anchor ChildAnchor { get; set => Relayout(ref field, value); } = Anchor.Fill;

    /// <summary>The point of the control, as fractions of its size, that is set on the anchor and that it turns and scales about.</summary>
    public Vector2? Pivot { get; set => Relayout(ref field, value); }

    /// <summary>Room kept free around the control; below 0 it hangs over its cell.</summary>
    public Edges Margin { get; set => Relayout(ref field, value); }

    /// <summary>Room between the control's edge and its children.</summary>
    public Edges Padding { get; set => Relayout(ref field, value); }

    /// <summary>Moves the control away from its anchor, in units.</summary>
    public Vector2 Offset { get; set => Relayout(ref field, value); }

    /// <summary>None leaves it to the anchor, or to the content where the anchor doesn't stretch.</summary>
    public float? Width { get; set => Relayout(ref field, value); }

    public float? Height { get; set => Relayout(ref field, value); }

    public float LeastWidth { get; set => Relayout(ref field, value); }

    public float LeastHeight { get; set => Relayout(ref field, value); }

    /// <summary>Content that would be wider wraps or shrinks.</summary>
    public float MostWidth { get; set => Relayout(ref field, value); } = float.PositiveInfinity;

    /// <summary>Content that would be higher has to make do: lists and what else grows give way.</summary>
    public float MostHeight { get; set => Relayout(ref field, value); } = float.PositiveInfinity;

    /// <summary>Its share of the room that a row or column has left over.</summary>
    public float Grow { get; set => Relayout(ref field, value); }

    /// <summary>Takes no room among its siblings: a row or column lays it over its whole inner box.</summary>
    public bool Floats { get; set => Relayout(ref field, value); }

    /// <summary>Fades the control with all that stands on it.</summary>
    public float Opacity { get; set; } = 1f;

    /// <summary>Off: the control and all below it let every pointer through, and keys can't reach them.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>Keeps pointers from what lies below, though nothing answers them here: sheets, plates, the dim behind a dialog.</summary>
    public bool BlocksPointer { get; set; }

    /// <summary>Cuts off what hangs over the edge, for the eye and for the pointer.</summary>
    public bool ClipsChildren { get; set; }

    /// <summary>Large radius of the leaf that children are cut to; 0 for the plain box.</summary>
    public float ClipCorner
    {
        get;
        set
        {
            field = value;
            ForgetClip();
        }
    }

    /// <summary>What this control offers its texts to lie on.</summary>
    public TextGround Ground { get; set => Relayout(ref field, value); }

    /// <summary>Colours, letters and recipes; there are none before the control joins a scene.</summary>
    protected internal Look Look => _look ??= Looks.Of(Runtime);

    /// <summary>What texts lie on here.</summary>
    public TextGround GroundBelow
    {
        get
        {
            for (var at = this; at is not null; at = at.ParentControl)
            {
                if (at.Ground != TextGround.Inherited) return at.Ground;
            }
            return TextGround.Plum;
        }
    }

    public Control? ParentControl => Parent as Control;

    /// <summary>The canvas that shows this control, if it stands on one.</summary>
    public Canvas? Canvas => GetComponentInParent<Canvas>();

    protected void Relayout<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        InvalidateLayout();
    }

    protected override void OnChildrenChanged() => InvalidateLayout();

    protected override void OnActiveChanged() => ParentControl?.InvalidateLayout();
}
