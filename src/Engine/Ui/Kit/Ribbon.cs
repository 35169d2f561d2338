namespace Honeymoor.Engine.Ui.Kit;

/// <summary>The title of a dialog on a violet ribbon that grows with it.</summary>
public sealed class Ribbon : Control
{
    private const float SideRoom = 75f;

    public Ribbon(Label title) : base("Ribbon")
    {
        LeastWidth = 420f;
        Height = 92f;
        MostWidth = 760f;
        Padding = new Edges(SideRoom, 0f);
        Add(title);
    }

    protected override void OnDraw(SKCanvas canvas, float opacity) => Look.Surfaces["ribbon"].Draw(canvas, Box, tint: opacity.AsTint());
}
