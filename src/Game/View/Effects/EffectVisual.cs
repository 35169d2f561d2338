using Honeymoor.Engine.Drawing.Effects;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.View.Effects;

/// <summary>Shows an effect of the look in the world. What lies flat on the ground is drawn below all figures, the rest over them.</summary>
public sealed class EffectVisual(string name) : Visual
{
    /// <summary>Of visuals that lie on the ground, of figures, and of what is drawn over them.</summary>
    public const int GroundOrder = 5, FigureOrder = 10, OverOrder = 20;

    /// <summary>Rises among the feet, so whoever stands before it hides it.</summary>
    private const string Dust = "dust";

    private readonly GroundPart _ground = new();
    private EffectPlayer? _player;

    /// <summary>None before the object joins a scene, and for an effect that the look doesn't have.</summary>
    public EffectPlayer? Player => _player ??= Object.IsAttached ? Looks.Of(Runtime).Effects.Create(name) : null;

    /// <summary>From the place of the object to that of the effect, in units of the canvas.</summary>
    public SKPoint Offset { get; set; }

    /// <summary>Degrees by which the effect is turned on the screen.</summary>
    public float Turn { get; set; }

    public bool IsPaused { get; set; }

    public bool IsAlive => Player is { IsAlive: true };

    /// <summary>Begins anew.</summary>
    public void Play(bool loops)
    {
        if (Player is not { } player) return;
        player.Loops = loops;
        player.Restart();
    }

    public override void Draw(SKCanvas canvas, WorldCamera camera, in ScreenPlace place) => Draw(canvas, camera, place, below: false);

    protected override void OnCreated()
    {
        SortingOrder = name == Dust ? FigureOrder : OverOrder;
        _ground.Above = this;
        _ground.SortingOrder = GroundOrder;
        Object.AddComponent(_ground);
    }

    protected override void OnFrame()
    {
        if (!IsPaused) Player?.Update(Clock.Delta);
    }

    private void Draw(SKCanvas canvas, WorldCamera camera, in ScreenPlace place, bool below)
    {
        if (Player is not { IsAlive: true } player) return;
        var zoom = Skeleton.ZoomOf(camera);
        var (x, y) = (place.X + Offset.X * zoom, place.Y + Offset.Y * zoom);
        player.Scale = zoom;
        if (below) player.DrawBelow(canvas, x, y);
        else if (Turn == 0f) player.Draw(canvas, x, y);
        else
        {
            canvas.Save();
            canvas.RotateDegrees(Turn, x, y);
            player.Draw(canvas, x, y);
            canvas.Restore();
        }
    }

    private sealed class GroundPart : Visual
    {
        public EffectVisual? Above { get; set; }

        public override void Draw(SKCanvas canvas, WorldCamera camera, in ScreenPlace place) => Above?.Draw(canvas, camera, place, below: true);
    }
}
