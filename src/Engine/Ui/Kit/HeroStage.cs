namespace Honeymoor.Engine.Ui.Kit;

/// <summary>A hero at full size on a pedestal, in the light of the tier.</summary>
public sealed class HeroStage : Control
{
    private const float PedestalHeight = 184f / 660f;
    private const float FootOnPedestal = 50f / 660f;
    private const float LightAboveGround = 450f / 660f;
    private static readonly string[] Rays = ["", "rays.1", "rays.2", "rays.3", "rays.4", "rays.5", "rays.6"];
    private static readonly string[] Pedestals = ["", "pedestal.1", "pedestal.2", "pedestal.3", "pedestal.4", "pedestal.5", "pedestal.6"];

    public HeroStage(string figureId = "") : base("Stage")
    {
        Hero = new FigureView(figureId) { FigureScale = 2.55f, Anchor = Anchor.BottomCenter };
        Add(Hero);
    }

    public FigureView Hero { get; }

    public int Tier { get; set => field = Math.Clamp(value, 1, Rays.Length - 1); } = 1;

    /// <summary>Width of the pedestal at the foot of the stage.</summary>
    public float PedestalWidth { get; set => Relayout(ref field, value); } = 660f;

    protected override SKSize MeasureContent(float widthLimit) => new(MathF.Min(1080f, widthLimit), 760f);

    protected override void ArrangeChildren()
    {
        Hero.Offset = new(0f, -PedestalWidth * (PedestalHeight - FootOnPedestal));
        base.ArrangeChildren();
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var (width, height, tint) = (Bounds.Width, Bounds.Height, opacity.AsTint());
        // The light comes from behind the hero and goes on beyond the stage; a page covers what reaches too far.
        var (middle, reach) = (height - PedestalWidth * LightAboveGround, PedestalWidth * 1.15f);
        Look.Surfaces[Rays[Tier]].Draw(canvas, new SKRect(width / 2f - reach, middle - reach, width / 2f + reach, middle + reach), tint: tint);
        var high = PedestalWidth * PedestalHeight;
        Look.Surfaces[Pedestals[Tier]].Draw(canvas, SKRect.Create((width - PedestalWidth) / 2f, height - high, PedestalWidth, high), tint: tint);
    }
}
