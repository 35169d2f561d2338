namespace Honeymoor.Engine.Ui.Kit;

/// <summary>
/// A paper sheet with a ribbon and a close button over the dimmed screen. It is as high as its content, up to the screen;
/// set <see cref="SheetHeight"/> where a list that grows is to fill it.
/// </summary>
public sealed class Dialog : Control
{
    private const float Side = 44f;
    private const float Head = 72f;

    private readonly Column _body = new("Body") { Gap = 24f };
    private readonly Row _buttons = new("Buttons") { Gap = 24f, Even = true };

    public Dialog(string title = "") : base("Dialog")
    {
        Title = new Label(title) { Kind = TextKind.Ribbon, Align = Drawing.Lettering.TextAlign.Center, Outline = 5f, Color = "white" };
        Ribbon = new Ribbon(Title) { Floats = true, Anchor = Anchor.TopCenter, Pivot = new(0.5f, 0.5f), Offset = new(0f, -6f - Head) };
        CloseButton = new RoundButton("x", ButtonKind.Danger)
        {
            Name = "Close", Width = 76f, Floats = true, Anchor = Anchor.TopRight, Pivot = new(0.5f, 0.5f), Offset = new(Side - 22f, -4f - Head),
        };
        Sheet = new Plate("sheet")
        {
            Name = "Sheet",
            Width = 952f,
            Anchor = Anchor.Center,
            Padding = new Edges(Side, Head, Side, 40f),
            Children = [new Column { Gap = 28f, Children = [_body, _buttons] }, Ribbon, CloseButton],
        };
        _body.Grow = 1f;
        _buttons.SetActive(false);
        Add(Dim);
        Add(Sheet);
    }

    public Label Title { get; }

    public Control Ribbon { get; }

    public RoundButton CloseButton { get; }

    /// <summary>Leads to the page of help about this dialog; stands across from the close button.</summary>
    public Control? HelpButton
    {
        get;
        init
        {
            field = value;
            if (value is null) return;
            (value.Floats, value.Anchor, value.Pivot, value.Offset) = (true, Anchor.TopLeft, new(0.5f, 0.5f), new(22f - Side, -4f - Head));
            Sheet.Add(value);
        }
    }

    /// <summary>The paper with all that stands on it; the part that moves when the dialog opens.</summary>
    public Plate Sheet { get; }

    /// <summary>The dark beside the sheet. What a tap on it does is the popup's matter.</summary>
    public Dim Dim { get; } = new();

    /// <summary>Carries the content; for what is added later.</summary>
    public Column Body => _body;

    /// <summary>What stands on the paper, one below the other.</summary>
    public IReadOnlyList<SceneObject> Content
    {
        get => _body.Children;
        init
        {
            foreach (var child in value) _body.Add(child);
        }
    }

    /// <summary>Buttons of equal width at the foot of the sheet.</summary>
    public IReadOnlyList<SceneObject> Buttons
    {
        get => _buttons.Children;
        init
        {
            foreach (var child in value) _buttons.Add(child);
            _buttons.SetActive(true);
        }
    }

    public float Gap
    {
        get => _body.Gap;
        init => _body.Gap = value;
    }

    public float SheetWidth
    {
        get => Sheet.Width ?? 0f;
        init => Sheet.Width = value;
    }

    public float? SheetHeight
    {
        get => Sheet.Height;
        set => Sheet.Height = value;
    }

    /// <summary>None leaves it to the screen.</summary>
    public float? MostSheetHeight { get; set => Relayout(ref field, value); }

    protected override void OnDraw(SKCanvas canvas, float opacity) => Darkness.Of(Runtime).DrawHandedOn(Dim, canvas, opacity);

    /// <summary>The dark that it took over from the dialog before it stays.</summary>
    protected override void OnDrawWaiting(SKCanvas canvas, float opacity) => Dim.DrawTree(canvas, opacity);

    protected override void ArrangeChildren()
    {
        Sheet.MostHeight = MostSheetHeight ?? Runtime.Screen.SafeArea.Height - Head * 2f;
        base.ArrangeChildren();
    }
}
