namespace Honeymoor.Engine.Ui;

/// <summary>The mouse or one finger, with what it holds. The same object serves all events of one pointer: don't keep it.</summary>
public sealed class Pointer
{
    private readonly Interaction _interaction;

    internal Pointer(Interaction interaction, int id)
    {
        _interaction = interaction;
        Id = id;
    }

    /// <summary>0 for the mouse, else the finger.</summary>
    public int Id { get; }

    /// <summary>Place on the screen, in units.</summary>
    public SKPoint Position { get; internal set; }

    /// <summary>Where the press began.</summary>
    public SKPoint PressPosition { get; internal set; }

    /// <summary>Way since the last event.</summary>
    public SKPoint Delta { get; internal set; }

    /// <summary>Lines scrolled up, while the wheel turns.</summary>
    public float Wheel { get; internal set; }

    public bool IsDown { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>The uppermost control below the pointer.</summary>
    public Control? Over { get; internal set; }

    /// <summary>The control that answers the press.</summary>
    public Control? Pressed { get; internal set; }

    /// <summary>The control that answers the drag, or would if one began.</summary>
    public Control? Dragged { get; internal set; }

    internal Control? ClickTarget { get; set; }

    internal Control? LongPressTarget { get; set; }

    internal double PressTime { get; set; }

    internal List<Control> Hovered { get; } = [];

    /// <summary>The pointer's place in units of a control.</summary>
    public SKPoint PositionIn(Control control) => control.FromCanvas(Position);

    /// <summary>
    /// Passes the drag on, as a cell does to its list: the nearest control from <paramref name="to"/> upwards that answers
    /// drags gets its beginning now and all that follows.
    /// </summary>
    public void HandDragTo(Control? to) => _interaction.HandDrag(this, to);
}
