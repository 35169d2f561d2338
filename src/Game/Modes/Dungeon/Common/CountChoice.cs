/*
 * Keeps a chosen number within what can be used and reports it through Changed. The buttons,
 * SetData and SetMost all assign Count, whose setter clamps the value, redraws the label, switches
 * the buttons and then tells the listeners.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Dungeon.Common;

/// <summary>How many tickets of a kind are to be used, between two buttons.</summary>
public sealed class CountChoice : Control
{
    private readonly Image _icon = new() { Width = 110f, Height = 110f };
    private readonly Label _countText = new() { Size = 96f, Align = TextAlign.Center };
    private readonly Button _minusButton = new("−", ButtonKind.Plain) { Name = "Less", TextSize = 80f, Width = 104f, Height = 104f };
    private readonly Button _plusButton = new("+", ButtonKind.Plain) { Name = "More", TextSize = 80f, Width = 104f, Height = 104f };

    private int _most = 1;

    public CountChoice() : base("Count")
    {
        _minusButton.Clicked += () => Count--;
        _plusButton.Clicked += () => Count++;
        Add(new Row
        {
            Gap = 14f, ChildAnchor = Anchor.Middle,
            Children =
            [
                _minusButton,
                new Plate("well.value")
                {
                    Corner = 44f, Grow = 1f, Height = 164f,
                    Children = [new Row { Gather = 0.5f, Gap = 18f, ChildAnchor = Anchor.Center, Children = [_icon, _countText] }],
                },
                _plusButton,
            ],
        });
    }

    public event Action<int>? Changed;

    public int Count
    {
        get;
        private set
        {
            // With 5 to use the range is 1 to 5; with 0 it is 0 to 0, since a fixed lower bound of
            // 1 would make Math.Clamp throw.
            field = Math.Clamp(value, Math.Min(1, _most), Math.Max(0, _most));
            _countText.Text = field.ToString(CultureInfo.InvariantCulture);
            _minusButton.IsEnabled = field > 1;
            _plusButton.IsEnabled = field < _most;
            // Raised even when the number stays the same, so listeners must bear repeats.
            Changed?.Invoke(field);
        }
    }

    /// <summary>Begins with all that can be used.</summary>
    public void SetData(eDefineGoods goods, int most)
    {
        _icon.Icon = IconGoods.IconOf(goods);
        // Must come before Count, which is clamped against it.
        _most = most;
        Count = most;
    }

    /// <summary>The player's stock has changed: as much as possible of the choice stays.</summary>
    public void SetMost(int most)
    {
        _most = most;
        // Runs the setter against the new limit: 5 becomes 3 when 3 are left, and 0 becomes 1 once
        // there is stock again.
        Count = Count;
    }
}
