using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Effects;

namespace Honeymoor.Game.View.Maps;

/// <summary>A flat picture that stands in the world and faces the camera.</summary>
public sealed class SpriteView : Visual
{
    public ISprite? Sprite { get; set; }

    /// <summary>Multiplies the colours of the picture; its opacity makes it translucent.</summary>
    public SKColor Color { get; set; } = SKColors.White;

    /// <summary>Degrees about the axis that points to the viewer.</summary>
    public float Roll { get; set; }

    public override void Draw(SKCanvas canvas, WorldCamera camera, in ScreenPlace place)
    {
        if (Sprite is not { } sprite) return;
        var scale = Object.Scale;
        var (wide, high) = (sprite.Size.Width * scale.X, sprite.Size.Height * scale.Y);
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        canvas.Scale(Skeleton.ZoomOf(camera));
        canvas.RotateDegrees(Roll);
        sprite.Draw(canvas, new SKRect(-wide / 2f, -high, wide / 2f, 0f), Color, isGrey: false);
        canvas.Restore();
    }

    protected override void OnCreated() => SortingOrder = EffectVisual.FigureOrder;
}
