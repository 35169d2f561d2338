using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>A hero with all that a list tells: tier, role, level, stars, name and power.</summary>
public sealed class HeroCard : Pressable, ITextHolder
{
    /// <summary>Height of a card for each unit of its width.</summary>
    public const float Ratio = 326f / 246f;

    /// <summary>Places for stars. Grades beyond them turn the gold ones to coral, from the first on.</summary>
    public const int MostStars = 5;

    private static readonly string[] Frames = ["", "card.1", "card.2", "card.3", "card.4", "card.5", "card.6"];
    private static readonly string[] Tags = ["", "tag.1", "tag.2", "tag.3", "tag.4", "tag.5", "tag.6"];

    private Figure? _figure;
    private SKRoundRect? _window;
    private Letters? _letters;

    /// <summary>Who it is; empty shows the bare frame.</summary>
    public string FigureId
    {
        get;
        set
        {
            field = value;
            _figure = null;
        }
    } = "";

    public string Skin { get; set; } = Figure.UsualSkin;

    public int Tier { get; set => field = Math.Clamp(value, 1, Frames.Length - 1); } = 1;

    /// <summary>Raises figures that are too low to look over their name, in units of a card of usual width.</summary>
    public float Lift { get; set; }

    /// <summary>Icon of the role, at the upper left.</summary>
    public string Role { get; set; } = "";

    public string Level { get; set; } = "";

    public int Stars { get; set; }

    public string Title { get; set; } = "";

    string ITextHolder.Text
    {
        get => Title;
        set => Title = value;
    }

    bool ITextHolder.IsCut => Title.Length > 0 && LayOutTitle().IsCut;

    public string Power { get; set; } = "";

    /// <summary>Cards held and wanted for the next grade, such as 3/5; empty for a hero who can't rise.</summary>
    public string Copies { get; set; } = "";

    public bool HasAllCopies { get; set; }

    /// <summary>A green tick: the hero fights in the team.</summary>
    public bool IsInTeam { get; set; }

    public bool IsSelected { get; set; }

    public bool IsHappy { get; set; }

    /// <summary>Not owned yet: a dark shape behind a lock, with the shards collected so far, or with the name.</summary>
    public bool IsUnknown { get; set; }

    public float Shards { get; set; }

    public string ShardsText { get; set; } = "";

    /// <summary>The icon of a star of a grade.</summary>
    /// <param name="place">Counted from 0.</param>
    public static string StarAt(int place, int grade) => place < grade - MostStars ? "starHot" : place < grade ? "star" : "starOff";

    /// <summary>Everything on the card grows with its width.</summary>
    private float Unit => Bounds.Width / Look.Theme.Card.Wide;

    private Letters Lettering => _letters ??= new Letters(Unit);

    protected override SKSize MeasureContent(float widthLimit)
    {
        var width = Width ?? MathF.Min(246f, widthLimit);
        return new SKSize(width, width * Ratio);
    }

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        _window?.Dispose();
        _window = null;
        _letters = null;
    }

    protected override void DrawFace(SKCanvas canvas, float opacity)
    {
        var tint = opacity.AsTint();
        if (IsSelected) Look.Surfaces["selected"].Draw(canvas, Box, corner: Bounds.Width * Look.Theme.Card.Corner, tint: tint);
        Look.Surfaces[Frames[IsUnknown ? 1 : Tier]].Draw(canvas, Box, tint: tint);
        DrawFigure(canvas, tint);
        if (IsUnknown) DrawShards(canvas, Lettering, opacity);
        else DrawFacts(canvas, Lettering, opacity);
    }

    /// <summary>Costumes have long names, which stay whole in smaller letters.</summary>
    private TextBlock LayOutTitle()
    {
        var room = Bounds.Width - 30f;
        var title = Look.Type.Layout(Title, Lettering.Title, room);
        return title.IsCut ? Look.Type.Layout(Title, Lettering.LongTitle, room) : title;
    }

    private void DrawFigure(SKCanvas canvas, SKColor tint)
    {
        if (_figure is null && FigureId.Length > 0) Look.Figures.TryGet(FigureId, out _figure);
        var rules = Look.Theme.Card;
        var inside = Box.Inset(rules.Rim);
        _window ??= Shape.Leaf(inside, Bounds.Width * rules.Corner - rules.Rim);
        canvas.Save();
        canvas.ClipRoundRect(_window, antialias: true);
        _figure?.DrawStanding(canvas, Bounds.Width / 2f + 2f * Unit, inside.Bottom - (rules.Feet + Lift) * Unit,
            rules.Figure * Unit / _figure.Scale, Skin, IsUnknown, tint, IsHappy);
        Look.Surfaces["cardFade"].Draw(canvas, inside with { Top = inside.Bottom - rules.Fade * Unit }, tint: tint);
        canvas.Restore();
    }

    private void DrawShards(SKCanvas canvas, Letters letters, float opacity)
    {
        var (width, height) = (Bounds.Width, Bounds.Height);
        Look.Icons["lock"].Draw(canvas, width / 2f, height / 2f, 78f * Unit, opacity.AsTint());
        if (ShardsText.Length == 0)
        {
            LayOutTitle().DrawCentered(canvas, width / 2f, height - 39f * Unit, opacity);
            return;
        }
        Look.Gauge.Draw(canvas, new SKRect(24f * Unit, height - 48f * Unit, width - 24f * Unit, height - 24f * Unit), "exp", Shards);
        Look.Type.Layout(ShardsText, letters.Shards, width - 56f * Unit).DrawCentered(canvas, width / 2f, height - 36f * Unit, opacity);
    }

    private void DrawFacts(SKCanvas canvas, Letters letters, float opacity)
    {
        var (width, height, k, tint) = (Bounds.Width, Bounds.Height, Unit, opacity.AsTint());
        if (Role.Length > 0)
        {
            var tag = SKRect.Create(11f, 11f, 46f * k, 46f * k);
            Look.Surfaces[Tags[Tier]].Draw(canvas, tag, corner: 16f * k, tint: tint);
            Look.IconOf(Role, Runtime.Log).Draw(canvas, tag.MidX, tag.MidY, tag.Width - 10f * k, tint);
        }
        var level = Look.Type.Layout(Level, letters.Level);
        level.Draw(canvas, width - 16f * k - level.Width, 30f * k - level.Height / 2f, opacity);
        for (var i = 0; i < MostStars && Stars > 0; i++)
        {
            Look.Icons[StarAt(i, Stars)].Draw(canvas, width / 2f + (i - (MostStars - 1) / 2f) * 26.5f * k, height - 78f * k, 27f * k, tint);
        }
        LayOutTitle().DrawCentered(canvas, width / 2f, height - (Power.Length == 0 ? 39f : 51f) * k, opacity);
        if (Power.Length > 0)
        {
            var power = Look.Type.Layout(Power, letters.Power, width - 60f * k);
            var left = (width - power.TextWidth - 24f * k) / 2f;
            Look.Icons["power"].Draw(canvas, left + 9f * k, height - 22f * k, 24f * k, tint, outline: 2f);
            power.Draw(canvas, left + 24f * k, height - 22f * k - power.Height / 2f, opacity);
        }
        if (Copies.Length > 0)
            Look.Type.Layout(Copies, HasAllCopies ? letters.AllCopies : letters.Copies).Draw(canvas, 16f * k, 62f * k, opacity);
        if (IsInTeam) Look.Surfaces["tick"].Draw(canvas, SKRect.Create(width - 57f * k, 51f * k, 44f * k, 44f * k), tint: tint);
    }

    private sealed class Letters(float k)
    {
        public TextStyle Level { get; } = new(28f * k, SKColors.White) { Outline = 4f * k };

        public TextStyle Title { get; } = new(32f * k, SKColors.White) { Align = TextAlign.Center, Outline = 3f * k };

        public TextStyle LongTitle { get; } = new(26f * k, SKColors.White) { Align = TextAlign.Center, Outline = 3f * k };

        public TextStyle Power { get; } = new(22f * k, new SKColor(0xFF, 0xE0, 0x7A));

        public TextStyle Copies { get; } = new(22f * k, SKColors.White) { Outline = 3.6f * k };

        public TextStyle AllCopies { get; } = new(22f * k, new SKColor(0xA6, 0xF0, 0x6E)) { Outline = 3.6f * k };

        public TextStyle Shards { get; } = new(20f * k, SKColors.White) { Align = TextAlign.Center, Outline = 3f * k };
    }
}
