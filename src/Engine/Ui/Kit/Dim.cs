namespace Honeymoor.Engine.Ui.Kit;

/// <summary>The dark over everything behind a dialog.</summary>
public sealed class Dim : Control, IClickTarget
{
    /// <summary>The last picture in which it was drawn.</summary>
    private long _drawnIn;

    public Dim() : base("Dim")
    {
        BlocksPointer = true;
    }

    public event Action? Clicked;

    /// <summary>Its buttons can be pressed through the dark, such as those of the menu that led here.</summary>
    public Control? Spared { get; set; }

    void IClickTarget.OnClick(Pointer pointer) => Clicked?.Invoke();

    protected override bool Contains(SKPoint point) => base.Contains(point) && !IsSpared(point);

    /// <summary>Once in a picture: the dialog before may have done it already, below its own sheet.</summary>
    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (IsInPicture)
        {
            if (_drawnIn == Runtime.Pictures) return;
            _drawnIn = Runtime.Pictures;
        }
        Look.Surfaces["dim"].Draw(canvas, Box, tint: opacity.AsTint());
    }

    private bool IsSpared(SKPoint point) => Spared is { IsActive: true, ParentControl: { } around } spared
        && spared.HitTest(around.FromCanvas(ToCanvas(point))) is not (null or Pressable { IsEnabled: false });
}
