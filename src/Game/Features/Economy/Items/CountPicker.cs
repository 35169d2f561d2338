using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>Chooses how many of something, from 1 on: along a bar, or one more and one less.</summary>
public sealed class CountPicker : Control
{
    private readonly RoundButton _less = new("next") { IsMirrored = true };
    private readonly RoundButton _more = new("next");
    private readonly Slider _slider = new() { Least = 1f, IsWhole = true, Grow = 1f };
    private readonly Label _text = new() { Width = 120f, Size = 34f, Align = TextAlign.Center };
    private int _count;

    public CountPicker() : base("Count")
    {
        _less.Clicked += () => Picked?.Invoke(_count - 1);
        _more.Clicked += () => Picked?.Invoke(_count + 1);
        _slider.Changed += value => Picked?.Invoke((int)value);
        Add(new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [_less, _slider, _more, _text] });
    }

    /// <summary>The player wants another number. Whoever hears it shows what has become of it.</summary>
    public event Action<int>? Picked;

    /// <param name="count">0 when there is nothing to choose.</param>
    public void Show(int count, int most)
    {
        _count = count;
        _slider.Most = Math.Max(1, most);
        _slider.SetSilently(count);
        _slider.IsEnabled = most > 1;
        _less.IsEnabled = count > 1;
        _more.IsEnabled = count < most;
        _text.Text = string.Create(CultureInfo.InvariantCulture, $"{count}/{most}");
    }
}
