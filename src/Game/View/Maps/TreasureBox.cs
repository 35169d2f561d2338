using Honeymoor.Engine.Motion;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Effects;

namespace Honeymoor.Game.View.Maps;

/// <summary>A box on the floor that lands, shakes and opens.</summary>
/// <param name="icon">The box with its lid down.</param>
/// <param name="openIcon">The same with its lid up, as it stays.</param>
public sealed class TreasureBox(string icon, string openIcon) : Visual
{
    private const float Size = 120f, Fall = 260f, Shake = 9f;
    private const float Landed = 0.45f, Opened = 1.2f;

    private Action? _opened;
    private float _time = Opened;
    private bool _isOpen;

    /// <param name="opened">Called once, when the lid flies up.</param>
    public void Open(Action opened) => (_opened, _time, _isOpen) = (opened, 0f, false);

    public override void Draw(SKCanvas canvas, WorldCamera camera, in ScreenPlace place)
    {
        var zoom = Skeleton.ZoomOf(camera);
        var lift = Fall * (1f - Ease.OutBounce.At(Math.Clamp(_time / Landed, 0f, 1f)));
        var turn = _time > Landed && _time < Opened ? Shake * MathF.Sin(_time * 40f) : 0f;
        canvas.Save();
        canvas.Translate(place.X, place.Y - lift * zoom);
        canvas.Scale(zoom);
        canvas.RotateDegrees(turn);
        Looks.Of(Runtime).Icons[_isOpen ? openIcon : icon].Draw(canvas, 0f, -Size * 0.42f, Size);
        canvas.Restore();
    }

    protected override void OnCreated() => SortingOrder = EffectVisual.FigureOrder;

    protected override void OnFrame()
    {
        if (_time >= Opened) return;
        _time += Clock.Delta;
        if (_time < Opened) return;
        _isOpen = true;
        _opened?.Invoke();
    }
}
