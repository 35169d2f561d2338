namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>What a step of a chain is to the player.</summary>
public enum TraitState
{
    Learnable,
    Learnt,

    /// <summary>The Keeper's level is too low.</summary>
    Locked,
}

/// <summary>One step as a flower: open once it is learnt, a bud with a honey ring when it can be, else grey with a padlock.</summary>
public sealed class TraitMasteryCellElement : Pressable
{
    private const float Size = 212f;
    private const float RingRadius = 52f;

    /// <summary>Each chain has flowers of its own colour.</summary>
    private static readonly string[] Colors = ["", "-blue", "-gold"];

    private readonly SKPaint _ring = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 7f };

    /// <summary>It stands at the ring, not at the corner of the leaves.</summary>
    private readonly RedDot _dot = new() { Anchor = Anchor.Center, Offset = new(48f, -44f) };

    private TraitState _state;
    private string _icon = "";
    private string _color = "";

    public TraitMasteryCellElement() : base("Flower")
    {
        (Width, Height) = (Size, Size);
        Add(_dot);
    }

    /// <summary>The step that it shows; 0 for none.</summary>
    public long TID { get; private set; }

    public void SetData(TableTraitMastery? step, int column)
    {
        SetActive(step is not null);
        if (step is null)
        {
            TID = 0;
            return;
        }
        var state = TraitSteps.StateOf(step);
        // A step that was just learnt opens before the player's eyes.
        if (TID == step.ID && state == TraitState.Learnt && _state != state && IsActive) this.Jump();
        (TID, _state, _icon, _color) = (step.ID, state, System.IO.Path.GetFileName(step.IconLink), Colors[column % Colors.Length]);
        _dot.SetActive(state == TraitState.Learnable && TraitSteps.CanPay(step));
    }

    protected override void DrawFace(SKCanvas canvas, float opacity)
    {
        var (x, y, tint) = (Bounds.Width / 2f, Bounds.Height / 2f, opacity.AsTint());
        switch (_state)
        {
            case TraitState.Learnt:
                Look.Icons["blossom" + _color].Draw(canvas, x, y, 204f, tint, outline: 1.6f);
                Look.Icons[_icon].Draw(canvas, x, y, 60f, tint);
                break;
            case TraitState.Learnable:
                Look.Pictures["trait-glow"].Draw(canvas, Look.Images, SKRect.Create(x - 140f, y - 140f, 280f, 280f), tint);
                Look.Icons["bud" + _color].Draw(canvas, x, y, Size, tint, outline: 1.5f);
                Look.Icons[_icon].Draw(canvas, x, y, 58f, tint);
                var honey = Look.Palette["honey"];
                _ring.Color = honey.WithAlpha((byte)(honey.Alpha * opacity));
                canvas.DrawCircle(x, y, RingRadius, _ring);
                break;
            default:
                Look.Icons["bud-closed"].Draw(canvas, x, y, Size, tint, outline: 1.5f);
                Look.Icons[_icon].Draw(canvas, x, y, 54f, (opacity * 0.55f).AsTint(), disabled: true);
                Look.Icons["lock"].Draw(canvas, x + 36f, y + 34f, 44f, tint);
                break;
        }
    }
}
