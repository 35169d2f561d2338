/*
 * Shows a strip of tabs and keeps one index as the selection. A tap on a tab goes to its parent
 * bar, which finds the tab's index and sets it; that marks the tabs first and then raises the
 * event. The index counts every child, hidden ones too, while the width is shared among active
 * ones only. Each tab keeps a text style that depends on whether it is selected.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>One tab of a <see cref="TabBar"/>, with a text, an icon or both.</summary>
public sealed class Tab(string text = "", string icon = "") : Pressable, ITextHolder
{
    private const float TextSize = 30f;

    private TextStyle? _style;
    /// <summary>
    /// The selection state that the kept style was made for; a mismatch forces a new style.
    /// </summary>
    private bool _styledSelected;

    public string Text { get; set => Relayout(ref field, value); } = text;

    public string Icon { get; set; } = icon;

    public bool IsSelected { get; internal set; }

    /// <summary>
    /// A tab without text, or without room for any, has no text block and so does not count as cut.
    /// </summary>
    public bool IsCut => LayOutText(Look.Surfaces[IsSelected ? "tabOn" : "tab"]) is { IsCut: true };

    protected override void OnClicked() => (ParentControl as TabBar)?.Select(this);

    protected override SKSize MeasureContent(float widthLimit) => new(MathF.Min(widthLimit, 160f), 74f);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var surface = Look.Surfaces[IsSelected ? "tabOn" : "tab"];
        var lip = Look.Theme.Tabs.Lip;
        surface.Draw(canvas, new SKRect(2f, 0f, Bounds.Width - 2f, Bounds.Height - (IsSelected ? lip : 0f)), tint: opacity.AsTint());
        var iconSize = IconSize;
        var text = LayOutText(surface);
        var wide = text is null ? 0f : MathF.Min(text.Width, text.TextWidth);
        // Icon, gap and text are centred as one group: with 40, 10 and 100 it starts 75 left of
        // the middle. A selected tab ends higher by the lip, so its content moves up by half of
        // that.
        var (left, middle) = (InnerBox.MidX - (iconSize + Gap + wide) / 2f, (Bounds.Height - (IsSelected ? lip : 0f)) / 2f);
        if (iconSize > 0f)
        {
            Look.IconOf(Icon, Runtime.Log).Draw(canvas, left + iconSize / 2f, middle, iconSize, opacity.AsTint(), !IsEnabled);
        }
        text?.DrawCentered(canvas, left + iconSize + Gap + wide / 2f, middle, IsEnabled ? opacity : opacity * 0.5f);
    }

    private float IconSize => Icon.Length > 0 ? Bounds.Height * 0.56f : 0f;

    /// <summary>
    /// Needed only between two things; an icon or a text alone stays truly centred.
    /// </summary>
    private float Gap => Icon.Length > 0 && Text.Length > 0 ? Look.Theme.Button.Gap : 0f;

    private TextBlock? LayOutText(Surface surface)
    {
        // The two surfaces may bring different inks, so the style is renewed when the selection
        // has changed.
        if (_style is null || _styledSelected != IsSelected)
        {
            _styledSelected = IsSelected;
            _style = surface.Ink(SurfaceState.Normal).Style(TextSize) with { Fit = TextFit.Shrink, Rich = true };
        }
        var room = InnerBox.Width - 24f - IconSize - Gap;
        return Text.Length > 0 && room > 0f ? Look.Type.Layout(Text, _style, room) : null;
    }
}

/// <summary>Tabs of equal width; one of them is selected.</summary>
public sealed class TabBar : Control
{
    private int _selected;

    /// <summary>Told with the new index about every change but those made with <see cref="SelectSilently"/>.</summary>
    public event Action<int>? Changed;

    /// <summary>Index among all tabs, hidden ones included.</summary>
    public int Selected
    {
        get => _selected;
        set
        {
            // Choosing the current tab again tells nobody.
            if (value == _selected) return;
            SelectSilently(value);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Shorthand for layouts: called with every change.</summary>
    public Action<int>? OnChange
    {
        init => Changed += value;
    }

    public void SelectSilently(int index)
    {
        // Stored before the tabs are marked and before the event, so listeners read the new index.
        // An index that matches no tab leaves all of them unselected.
        _selected = index;
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is Tab tab) tab.IsSelected = i == index;
        }
    }

    internal void Select(Tab tab)
    {
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] == tab) Selected = i;
        }
    }

    protected override void OnChildrenChanged()
    {
        base.OnChildrenChanged();
        // Marks tabs that were added after the index was set. The index stays, not the tab:
        // inserting one before the selected tab passes the selection to its neighbour.
        SelectSilently(_selected);
    }

    /// <summary>
    /// An unlimited width can't be filled, so 640 stands in for it.
    /// </summary>
    protected override SKSize MeasureContent(float widthLimit) => new(float.IsFinite(widthLimit) ? widthLimit : 640f, 74f);

    protected override void ArrangeChildren()
    {
        var count = 0;
        for (var i = 0; i < Children.Count; i++) count += Children[i].ActiveSelf ? 1 : 0;
        var (inner, at) = (InnerBox, 0);
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Control { ActiveSelf: true } tab) continue;
            // Only placed tabs advance the position: with 600 to share and three active tabs they
            // start at 0, 200 and 400, and a hidden one leaves no hole.
            var left = inner.Left + inner.Width * at++ / count;
            tab.Place(new SKRect(left, inner.Top, left + inner.Width / count, inner.Bottom));
        }
    }

    protected override void OnDraw(SKCanvas canvas, float opacity) => Look.Surfaces["tray"].Draw(canvas, Box, tint: opacity.AsTint());
}
