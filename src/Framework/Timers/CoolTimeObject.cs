using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Framework;

/// <summary>Darkens what it lies on for as long as that can't be used, clockwise less and less, with the time that is left.</summary>
public sealed class CoolTimeObject : Control
{
    private readonly Image _cover = new() { Sprite = new Shade(), Stretches = true, Fill = ImageFill.Radial, Color = "night@0.72" };
    private readonly Label _text = new() { Size = 46f, Color = "white", Align = TextAlign.Center, Outline = 6f, OutlineColor = "night", Anchor = Anchor.Middle };
    private TimeSpan _coolTime;
    private float _maxSecond = 1f;
    private double _shownSeconds;

    public CoolTimeObject() : base("CoolTime")
    {
        Floats = true;
        TakesInput = false;
        Add(_cover);
        Add(_text);
        AddComponent(new Turner(this));
        SetActive(false);
    }

    public bool IsCoolDown => _coolTime > TimeSpan.Zero;

    /// <param name="maxSecond">The whole time, of which the cover shows what is left.</param>
    public void SetCoolTime(TimeSpan time, float maxSecond)
    {
        (_coolTime, _maxSecond) = (time, MathF.Max(0.001f, maxSecond));
        SetActive(IsCoolDown);
        if (IsCoolDown) Show();
    }

    private void PassTime(float seconds)
    {
        _coolTime -= TimeSpan.FromSeconds(seconds);
        if (IsCoolDown)
        {
            Show();
            return;
        }
        SetActive(false);
        EventManager.Instance.DispatchEvent(EventType.ItemCoolTimeUpdate);
    }

    private void Show()
    {
        _cover.FillAmount = Math.Clamp((float)_coolTime.TotalSeconds / _maxSecond, 0f, 1f);
        var seconds = Math.Ceiling(_coolTime.TotalSeconds);
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _text.Text = TimeSpan.FromSeconds(seconds).ToPrettyString();
    }

    private sealed class Turner(CoolTimeObject view) : Component
    {
        protected override void OnFrame() => view.PassTime(Clock.Delta);
    }

    /// <summary>A dark area in the shape of the slots it covers.</summary>
    private sealed class Shade : ISprite
    {
        private const float Corner = 0.2f;

        private readonly SKPaint _paint = new() { IsAntialias = true };

        public SKSize Size => new(100f, 100f);

        public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey)
        {
            _paint.Color = tint;
            canvas.DrawRoundRect(area, area.Width * Corner, area.Height * Corner, _paint);
        }
    }
}
