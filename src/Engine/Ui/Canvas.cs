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

    public Control Root => (Control)Object;

    public Interaction Interaction => _interaction ?? throw new InvalidOperationException($"{Object.Path} is on no screen.");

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

    public bool CoversScreen => Root.Covers(new SKRect(0f, 0f, Screen.Width, Runtime.Screen.Height));

    public void Draw(SKCanvas canvas)
    {
        if (Looks.IsAtHand(Runtime)) Root.DrawTree(canvas, 1f);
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
