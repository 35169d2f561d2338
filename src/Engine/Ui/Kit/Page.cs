namespace Honeymoor.Engine.Ui.Kit;

/// <summary>A screen of its own: plum ground, a head with back button, title and counters, and the content below.</summary>
public sealed class Page : Control
{
    private const float HeadHeight = 132f;
    private const float Side = 24f;

    private readonly Plate _ground = new("page.violet") { Name = "Ground" };
    private readonly Row _counters = new("Counters") { Gap = 20f, ChildAnchor = Anchor.Center };
    private readonly Row _head;
    private readonly Column _body = new("Body") { Gap = 20f, Grow = 1f };
    private readonly Row _foot = new("Foot") { Gap = 24f, Even = true };
    private readonly Control _tray;

    public Page(string title = "") : base("Page")
    {
        BackButton = new RoundButton("back") { Name = "Back" };
        Title = new Label(title) { Kind = TextKind.Title, Outline = 5f, OutlineColor = "night", Grow = 1f };
        _tray = new Tray { Height = 208f, Padding = new Edges(34f, 38f, 34f, 46f), Children = [_foot] };
        _tray.SetActive(false);
        _head = new Row("Head")
        {
            Anchor = Anchor.Top, Height = HeadHeight, Gap = 22f, Padding = new Edges(20f, 0f, 22f, 0f), Children = [BackButton, Title, _counters],
        };
        Add(_ground);
        Add(new SafeArea
        {
            Children =
            [
                new Column
                {
                    Padding = new Edges(0f, HeadHeight, 0f, 0f),
                    Children = [new Control { Grow = 1f, Padding = new Edges(Side, 0f, Side, Side), Children = [_body] }, _tray],
                },
                // Last, so that light and tall figures of the content stay behind it.
                _head,
            ],
        });
        BackButton.Anchor = Anchor.Center;
    }

    public Label Title { get; }

    public RoundButton BackButton { get; }

    /// <summary>Leads to the page of help about this one.</summary>
    public Control? HelpButton
    {
        get;
        init
        {
            field = value;
            if (value is null) return;
            value.Anchor = Anchor.Center;
            _head.Add(value);
            value.SiblingIndex = Title.SiblingIndex + 1;
        }
    }

    /// <summary>A page surface of the look: "page.violet", "page.honey", "page.plain".</summary>
    public string Surface
    {
        get => _ground.Surface;
        init => _ground.Surface = value;
    }

    /// <summary>A scene of its own behind the content, over the whole screen.</summary>
    public Control? Backdrop
    {
        get;
        init
        {
            field = value;
            if (value is null) return;
            Add(value);
            value.SiblingIndex = _ground.SiblingIndex + 1;
        }
    }

    /// <summary>What the player has, at the upper right.</summary>
    public IReadOnlyList<SceneObject> Counters
    {
        get => _counters.Children;
        init
        {
            foreach (var child in value) _counters.Add(child);
        }
    }

    /// <summary>Carries the content; for what is added later.</summary>
    public Column Body => _body;

    /// <summary>One below the other under the head; what grows fills the page.</summary>
    public IReadOnlyList<SceneObject> Content
    {
        get => _body.Children;
        init
        {
            foreach (var child in value) _body.Add(child);
        }
    }

    /// <summary>Buttons of equal width on a tray at the foot.</summary>
    public IReadOnlyList<SceneObject> Foot
    {
        get => _foot.Children;
        init
        {
            foreach (var child in value) _foot.Add(child);
            _tray.SetActive(true);
        }
    }
}
