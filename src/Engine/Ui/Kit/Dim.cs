namespace Honeymoor.Engine.Ui.Kit;

/// <summary>The dark over everything behind a dialog.</summary>
public sealed class Dim : Control, IClickTarget
{
    public Dim() : base("Dim")
    {
        BlocksPointer = true;
    }

    public event Action? Clicked;

    void IClickTarget.OnClick(Pointer pointer) => Clicked?.Invoke();

    protected override void OnDraw(SKCanvas canvas, float opacity) => Look.Surfaces["dim"].Draw(canvas, Box, tint: opacity.AsTint());
}
