namespace Honeymoor.Engine.Ui;

/// <summary>
/// Shows the control that carries it, with all that stands on it, on the screen: lays it out when something changed, lets
/// pointers reach it and draws it.
/// </summary>
public sealed class Canvas(int drawOrder = 0) : Component, IScreenPart
{
    private int _screenVersion = -1;
    private Interaction? _interaction;

    public int DrawOrder { get; } = drawOrder;

    /// <summary>The camera that carries the canvas through the world; none for one that covers the screen.</summary>
    public ICanvasCamera? Camera { get; set; }

    public Control Root => (Control)Object;

    public Interaction Interaction => _interaction ?? throw new InvalidOperationException($"{Object.Path} is on no screen.");

    /// <summary>From a place on the screen to one of the canvas.</summary>
    public SKPoint FromScreen(SKPoint point) =>
        Camera is { } camera && camera.CanvasToScreen.TryInvert(out var back) ? back.MapPoint(point) : point;

    public SKPoint ToScreen(SKPoint point) => Camera?.CanvasToScreen.MapPoint(point) ?? point;

    public void HandleInput() => Interaction.HandleInput();

    public void Layout()
    {
        if (!Looks.IsAtHand(Runtime)) return;
        var screen = Runtime.Screen;
        Looks.Of(Runtime).Follow(screen.Scale);
        if (_screenVersion != screen.Version)
        {
            _screenVersion = screen.Version;
            Root.InvalidateLayout();
        }
        if (!Root.NeedsLayout) return;
        // A control may notice only now how large it is and change once more. Three rounds settle that; a fourth would be a quarrel.
        for (var round = 0; round < 3 && Root.NeedsLayout; round++) Root.Place(new SKRect(0f, 0f, Screen.Width, screen.Height));
        Interaction.CheckHover();
    }

    public bool CoversScreen => Camera is null && Root.Covers(new SKRect(0f, 0f, Screen.Width, Runtime.Screen.Height));

    public void Draw(SKCanvas canvas)
    {
        if (!Looks.IsAtHand(Runtime)) return;
        if (Camera is null)
        {
            Root.DrawTree(canvas, 1f);
            return;
        }
        canvas.Save();
        canvas.Concat(Camera.CanvasToScreen);
        Root.DrawTree(canvas, 1f);
        canvas.Restore();
    }

    protected internal override void OnEnabled()
    {
        if (Object is not Control) throw new InvalidOperationException("A canvas needs a control to show.");
        _interaction = Interaction.Of(Runtime);
        _interaction.Add(this);
        Runtime.AddScreenPart(this);
    }

    protected internal override void OnDisabled()
    {
        Runtime.RemoveScreenPart(this);
        _interaction?.Remove(this);
    }
}

/// <summary>Carries canvases that stand in the world.</summary>
public interface ICanvasCamera
{
    SKMatrix CanvasToScreen { get; }
}
