using Honeymoor.Engine.Drawing;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>Base of the rows around rankings. What is about the player has a honey ring, so that the eye finds it in a long list.</summary>
public abstract class RankingPlate(string name) : Control(name)
{
    /// <summary>The ring lies within the row, where no list cuts it.</summary>
    private const float Inset = 13f;

    protected bool IsMine { get; set; }

    protected override void OnDrawOver(SKCanvas canvas, float opacity)
    {
        if (IsMine) Look.Surfaces["selected"].Draw(canvas, SKRect.Inflate(Box, -Inset, -Inset), corner: 30f, tint: opacity.AsTint());
    }
}
