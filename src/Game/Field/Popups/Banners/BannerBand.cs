namespace Honeymoor.Game.Field.Popups;

/// <summary>A band across the screen that fades out at both ends, between two lines of honey.</summary>
public sealed class BannerBand : Control
{
    /// <summary>How far below the middle of the screen a band lies under the feet of a boss.</summary>
    public const float BelowFeet = 100f;

    private static readonly float[] Ends = [0f, 0.16f, 0.84f, 1f];

    private SKPaint? _ground;
    private SKPaint? _line;
    private float _paintedFor;

    public BannerBand() : base("Band")
    {
        Anchor = Anchor.Middle;
        TakesInput = false;
        Padding = new Edges(40f, 30f);
        LeastHeight = 190f;
        Ground = TextGround.Picture;
    }

    /// <summary>For good news: light rays behind the words.</summary>
    public bool IsBright { get; init; }

    /// <summary>For bosses and bad news.</summary>
    public bool IsDangerous { get; init; }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (_ground is null || _paintedFor != Bounds.Width) Paint();
        var (width, height, tint) = (Bounds.Width, Bounds.Height, opacity.AsTint());
        if (IsBright) Look.Surfaces["rays.5"].Draw(canvas, SKRect.Create(width / 2f - 420f, height / 2f - 420f, 840f, 840f), tint: tint);
        _ground!.Color = tint;
        _line!.Color = tint;
        canvas.DrawRect(Box, _ground);
        canvas.DrawRect(new SKRect(0f, 0f, width, 5f), _line);
        canvas.DrawRect(new SKRect(0f, height - 5f, width, height), _line);
        for (var side = 0; side < 2; side++)
            Look.Surfaces["spark"].Draw(canvas, SKRect.Create(width / 2f - 20f, side * (height - 5f) - 17.5f, 40f, 40f), tint: tint);
    }

    private void Paint()
    {
        _ground?.Dispose();
        _line?.Dispose();
        _paintedFor = Bounds.Width;
        _ground = Across(Look.Palette[IsDangerous ? "#6E2448@0.94" : "#33235E@0.94"]);
        _line = Across(Look.Palette[IsDangerous ? "coral" : "honey"]);
    }

    private SKPaint Across(SKColor color)
    {
        var clear = color.WithAlpha(0);
        return new SKPaint
        {
            IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0f, 0f), new(Bounds.Width, 0f), [clear, color, color, clear], Ends,
                SKShaderTileMode.Clamp),
        };
    }
}
