using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Game.Field.Popups;

/// <summary>The icon of a running buff, under a shade that grows as its time runs out.</summary>
public sealed class BuffItem : Control, IClickTarget
{
    private const float Size = 62f;
    private const float Corner = 20f;

    private readonly Image _icon = new() { Width = 42f, Height = 42f, Anchor = Anchor.Center };
    private readonly ImageLoader _iconLoader;
    private readonly SKPaint _shade = new() { IsAntialias = true };
    private SKRoundRect? _window;
    private float _duration;

    public BuffItem() : base("Buff")
    {
        (Width, Height) = (Size, Size);
        _iconLoader = new ImageLoader(_icon);
        Add(new Plate("plate.buff") { Corner = Corner, Children = [_icon] });
    }

    public event Action<long>? Clicked;

    /// <summary>What a tap tells: a buff, a skill, or 0.</summary>
    public long TargetTID { get; set; }

    /// <summary>In server time.</summary>
    public DateTime EndTime { get; set; }

    /// <summary>The part of its time that has passed.</summary>
    public float Elapsed => _duration <= 0f ? 0f : Math.Clamp(1f - (float)(EndTime - DataManager.Instance.CurrentServerTime).TotalSeconds / _duration, 0f, 1f);

    public void SetData(long tID, DateTime endTime)
    {
        var row = TableManager.Instance.Get<TableBuff>(tID);
        TargetTID = tID;
        SetData(row?.BuffIcon ?? "", row?.DurationSec ?? 0f, endTime);
    }

    /// <param name="duration">The whole time, in seconds.</param>
    public void SetData(string buffIcon, float duration, DateTime endTime)
    {
        (_duration, EndTime) = (duration, endTime);
        _iconLoader.Load(buffIcon);
    }

    void IClickTarget.OnClick(Pointer pointer) => Clicked?.Invoke(TargetTID);

    protected override void OnDrawOver(SKCanvas canvas, float opacity)
    {
        if (Elapsed is not (> 0f and var elapsed)) return;
        _window ??= Shape.Leaf(Box, Corner);
        var shade = Look.Palette["night@0.6"];
        _shade.Color = shade.WithAlpha((byte)(shade.Alpha * opacity));
        var saved = canvas.Save();
        canvas.ClipRect(Box with { Bottom = Bounds.Height * elapsed });
        canvas.DrawRoundRect(_window, _shade);
        canvas.RestoreToCount(saved);
    }
}
