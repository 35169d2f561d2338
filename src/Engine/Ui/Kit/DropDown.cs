/*
 * Shows the chosen entry in a field and, while open, the other entries as buttons in a list. The
 * list is added to the canvas root and not to this control, so its place is worked out from the
 * field's canvas bounds and it must be closed from here. A pressed entry goes through Selected,
 * which tells Changed.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>Shows the chosen one of several entries; a tap opens the others below it, over everything else.</summary>
public sealed class DropDown : Pressable
{
    private const float EntryHeight = 76f;

    private Control? _open;
    private TextStyle? _style;
    private int _selected;

    /// <summary>Told with the new index about every change but those made with <see cref="SelectSilently"/>.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<string> Entries { get; set => Relayout(ref field, value); } = [];

    public int Selected
    {
        get => _selected;
        set
        {
            // The same index, or one outside the entries, is dropped without an event.
            if (value == _selected || value < 0 || value >= Entries.Count) return;
            _selected = value;
            Changed?.Invoke(value);
        }
    }

    /// <summary>Shorthand for layouts: called with every change.</summary>
    public Action<int>? OnChange
    {
        init => Changed += value;
    }

    public bool IsOpen => _open.Exists();

    /// <summary>
    /// Without the range check of Selected: the caller must pass an index that fits Entries.
    /// </summary>
    public void SelectSilently(int index) => _selected = index;

    public void Close()
    {
        _open?.Destroy();
        _open?.SetActive(false);
        _open = null;
    }

    protected override void OnClicked()
    {
        if (IsOpen) Close();
        else if (Canvas is { } canvas) Open(canvas.Root);
    }

    protected override void OnActiveChanged()
    {
        base.OnActiveChanged();
        // The list hangs on the root, so it would stay on screen when this control goes inactive.
        if (!IsActive) Close();
    }

    protected override SKSize MeasureContent(float widthLimit) => new(MathF.Min(300f, widthLimit), EntryHeight);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var (width, height) = (Bounds.Width, Bounds.Height);
        Look.Surfaces["plate.choice"].Draw(canvas, Box, tint: opacity.AsTint());
        _style ??= new TextStyle(30f, SKColors.White) { Rich = true };
        // With no entries, or an index past their end, the field stays without text.
        if (_selected < Entries.Count)
        {
            var text = Look.Type.Layout(Entries[_selected], _style, MathF.Max(1f, width - height - 24f));
            text.Draw(canvas, 24f, (height - text.Height) / 2f, IsEnabled ? opacity : opacity * 0.5f);
        }
        Look.Icons["down"].Draw(canvas, width - height / 2f, height / 2f, height * 0.44f, opacity.AsTint(), !IsEnabled);
    }

    private void Open(Control root)
    {
        var entries = new Column { Gap = 6f };
        for (var i = 0; i < Entries.Count; i++)
        {
            if (i == _selected) continue;
            // A copy for each turn: the lambda would otherwise see the loop's final i.
            var index = i;
            entries.Add(new Button(Entries[i], ButtonKind.Violet)
            {
                Height = EntryHeight,
                OnClick = () =>
                {
                    // Closed first, so that handlers of Changed find the list gone and may open
                    // something else.
                    Close();
                    Selected = index;
                },
            });
        }
        // Below the field, or above it where the screen ends.
        var field = CanvasBounds;
        // The chosen entry is left out, and 32 is the padding above and below. Four entries give 3
        // * 82 + 32 = 278.
        var high = (Entries.Count - 1) * (EntryHeight + 6f) + 32f;
        // With a root 900 high and a list of 278, a field ending at 600 opens downwards (886), one
        // ending at 620 upwards (906).
        var top = field.Bottom + 8f + high <= root.Bounds.Height ? field.Bottom + 8f : field.Top - 8f - high;
        var list = new Plate("plate.menu") { Anchor = Anchor.TopLeft, Width = field.Width, Offset = new(field.Left, top), Padding = 16f, Children = [entries] };
        _open = new Control("Open entries") { Children = [new TapArea(Close), list] };
        root.Add(_open);
        Interaction.Of(Runtime).OpenDropDown = this;
    }
}
