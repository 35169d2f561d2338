using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Icons;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Framework;

/// <summary>
/// What a page of help has on its board: somebody who stands model, and in chalk what it is about and some facts. A fact that
/// is so has a tick, one that isn't is crossed out.
/// </summary>
public sealed class LessonSprite : ISprite, IStill
{
    private const float FeetLine = 630f;
    private const float MostHeight = 430f;
    private const float MostWidth = 460f;
    private const float FirstFact = 96f;
    private const float FactStep = 130f;
    private const float FactSize = 92f;

    private static readonly SKColor Chalk = new(0xFF, 0xF8, 0xE0);
    private static readonly SKColor Tick = new(0xB8, 0xF0, 0xA0);
    private static readonly SKColor Cross = new(0xFF, 0xA0, 0x8E);

    private readonly ImageStore _images;
    private readonly StandingSprite _model;
    private readonly Icon _topic;
    private readonly (Icon Icon, char Mark)[] _facts;

    /// <param name="name">FIGURE/ICON and then /ICON for each fact, with + or - before it where it is so or isn't.</param>
    public LessonSprite(string name, FigureSet figures, IconSet icons, ImageStore images)
    {
        if (name.Split('/') is not [var figure, var topic, .. var facts]) throw new ArgumentException(name);
        (_images, _model, _topic) = (images, new StandingSprite(figures[figure]), icons[topic]);
        _facts = [.. facts.Select(fact => (icons[fact.TrimStart('+', '-')], fact[0]))];
    }

    public SKSize Size => new(856f, 704f);

    /// <summary>The icon of the topic in the path of a lesson.</summary>
    public static string TopicOf(string path) => path.Split('/') is [_, _, var topic, ..] ? topic : "";

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey)
    {
        _images.Draw(canvas, this, area.Left, area.Top, new StillForm(area.Width, area.Height), tint);
        var saved = canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / Size.Width);
        DrawModel(canvas, tint, isGrey);
        canvas.RestoreToCount(saved);
    }

    bool IStill.IsPassing => true;

    float IStill.Margin(StillForm form) => 0f;

    /// <summary>All that is in chalk.</summary>
    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        canvas.Scale(form.Width / Size.Width);
        DrawTopic(canvas);
        for (var i = 0; i < _facts.Length; i++) DrawFact(canvas, _facts[i], i);
    }

    private void DrawTopic(SKCanvas canvas)
    {
        using var line = Brush.Line(Chalk, 6f);
        DrawInChalk(canvas, _topic, 112f, 100f, 124f);
        using var underline = Shape.Build(static path =>
        {
            path.MoveTo(46f, 182f);
            path.QuadTo(120f, 200f, 186f, 176f);
        });
        canvas.DrawPath(underline, line);
    }

    /// <summary>The first ones stand down the right side, what isn't so at the left.</summary>
    private void DrawFact(SKCanvas canvas, (Icon Icon, char Mark) fact, int index)
    {
        var isCrossed = fact.Mark == '-';
        var place = _facts.Take(index).Count(other => other.Mark == '-' == isCrossed);
        var (x, y) = isCrossed ? (112f, 280f + place * 150f) : (776f, FirstFact + place * FactStep);
        DrawInChalk(canvas, fact.Icon, x, y, FactSize);
        if (isCrossed)
        {
            using var cross = Brush.Line(Cross, 9f);
            canvas.DrawLine(x - 52f, y - 48f, x + 54f, y + 46f, cross);
            canvas.DrawLine(x + 52f, y - 50f, x - 52f, y + 48f, cross);
        }
        if (fact.Mark != '+') return;
        using var tick = Brush.Line(Tick, 9f);
        using var hook = Shape.Build(path =>
        {
            path.MoveTo(x - 98f, y + 2f);
            path.LineTo(x - 83f, y + 20f);
            path.LineTo(x - 53f, y - 22f);
        });
        canvas.DrawPath(hook, tick);
    }

    private static void DrawInChalk(SKCanvas canvas, IStill icon, float x, float y, float size)
    {
        using var chalk = Brush.Chalk(Chalk);
        canvas.SaveLayer(chalk);
        canvas.Translate(x - size / 2f, y - size / 2f);
        icon.Paint(canvas, new StillForm(size, size, Extra: Icon.UsualOutline));
        canvas.Restore();
    }

    private void DrawModel(SKCanvas canvas, SKColor tint, bool isGrey)
    {
        var size = _model.Size;
        var scale = MathF.Min(2.1f, MathF.Min(MostWidth / size.Width, MostHeight / size.Height));
        _model.Draw(canvas, SKRect.Create(408f - size.Width * scale / 2f, FeetLine - size.Height * scale, size.Width * scale, size.Height * scale), tint, isGrey);
    }
}
