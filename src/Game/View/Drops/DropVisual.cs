using System.Numerics;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Effects;

namespace Honeymoor.Game.View.Drops;

/// <summary>A dropped icon with its light, over its shadow on the floor.</summary>
public sealed class DropVisual : Visual
{
    private const float Size = 46f;

    /// <summary>The middle of an icon that lies on the floor, over its lower edge.</summary>
    private const float Lift = Size * 0.4f;

    public string Icon { get; set; } = "";

    /// <summary>Things in the air are in front of those who stand behind their shadow.</summary>
    public override Vector3 Anchor => Object.Position with { Y = 0f };

    public override void Draw(SKCanvas canvas, WorldCamera camera, in ScreenPlace place)
    {
        if (Icon.Length == 0) return;
        var zoom = Skeleton.ZoomOf(camera);
        var high = camera.Project(Object.Position with { Y = MathF.Max(0f, Object.Position.Y) });
        Looks.Of(Runtime).Effects.DrawDrop(canvas, Icon, place.X, high.Y - Lift * zoom, place.Y, Size * zoom);
    }

    protected override void OnCreated() => SortingOrder = EffectVisual.FigureOrder;
}
