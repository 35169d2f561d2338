using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Engine.Ui.Immediate;

/// <summary>
/// Controls for developers' tools, without a layout of their own: the owner names them one after the other in every frame
/// and gets back what the player did to each. Behind them stand ordinary controls, found again by their place, so a frame
/// that names the same as the one before makes nothing new. Put it on a control that fills its canvas.
/// </summary>
/// <param name="draw">Names the controls.</param>
public sealed class Gui(Action<Gui> draw) : Component
{
    private const float Gap = 12f;

    private readonly List<(Control Group, int Count)> _open = [];
    private Control? _touched;

    /// <summary>Size of everything; the screen counts as so much smaller.</summary>
    public float Scale { get; set; } = 1f;

    public int ScreenWidth => (int)MathF.Round(Screen.Width / Scale);

    public int ScreenHeight => (int)MathF.Round(Runtime.Screen.Height / Scale);

    public void BeginArea(float x, float y, float width, float height)
    {
        var area = Open(static () => new Column("Area") { Gap = Gap, Anchor = Anchor.TopLeft, Pivot = new(0f, 0f) });
        (area.Offset, area.Width, area.Height) = (new(x * Scale, y * Scale), width, height);
        area.LocalScale = new(Scale, Scale, 1f);
    }

    public void EndArea() => Close();

    public void BeginVertical() => Open(static () => new Column { Gap = Gap });

    public void EndVertical() => Close();

    public void BeginHorizontal() => Open(static () => new Row { Gap = Gap });

    public void EndHorizontal() => Close();

    /// <summary>A part that scrolls and takes what room is left. Gives its new position.</summary>
    public double BeginScroll(double position)
    {
        var view = Next(static () => new ScrollView { Grow = 1f, Content = new Column { Gap = Gap } });
        if (!TakeTouch(view) && view.ScrollPosition != position) view.ScrollPosition = position;
        _open.Add((view.Content!, 0));
        return view.ScrollPosition;
    }

    public void EndScroll() => Close();

    public void Label(string text, float? width = null)
    {
        var label = Next(static () => new Label { Kind = TextKind.Body, Color = "white", Fit = TextFit.Wrap });
        (label.Text, label.Width) = (text, width);
    }

    /// <summary>A text in a frame, for hints and warnings.</summary>
    public void Box(string text)
    {
        var box = Next(static () => new Plate { Corner = 20f, Padding = 20f, Children = [new Label { Kind = TextKind.Body, Fit = TextFit.Wrap }] });
        ((Label)box.Children[0]).Text = text;
    }

    public void Space(float length) => Next(static () => new Control("Space")).Height = length;

    /// <returns>Whether it was pressed since the last frame.</returns>
    public bool Button(string text)
    {
        var button = Next(static () => new Button(kind: ButtonKind.Plain) { Grow = 1f }, static (gui, made) => made.Clicked += () => gui._touched = made);
        button.Text = text;
        return TakeTouch(button);
    }

    /// <returns>The index of the chosen text.</returns>
    public int Toolbar(int selected, IReadOnlyList<string> texts)
    {
        var bar = Next(static () => new TabBar { Grow = 1f }, static (gui, made) => made.Changed += _ => gui._touched = made);
        while (bar.Children.Count > texts.Count) bar.Children[^1].DestroyNow();
        for (var i = 0; i < texts.Count; i++)
        {
            if (i == bar.Children.Count) bar.Add(new Tab());
            ((Tab)bar.Children[i]).Text = texts[i];
        }
        if (!TakeTouch(bar)) bar.SelectSilently(selected);
        return bar.Selected;
    }

    public string TextField(string text)
    {
        var field = NextField();
        if (!TakeTouch(field) && field.Text != text) field.Text = text;
        return field.Text;
    }

    /// <summary>Keeps the old value while what stands there is no number.</summary>
    public float FloatField(float value)
    {
        var field = NextField();
        var isNumber = float.TryParse(field.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var typed);
        if (TakeTouch(field)) return isNumber ? typed : value;
        // A number that is half typed, such as "1.", stays as it stands.
        if (field.Text.Length == 0 || (isNumber && typed != value)) field.Text = value.ToString(CultureInfo.InvariantCulture);
        return value;
    }

    public bool Toggle(bool isOn)
    {
        var toggle = Next(static () => new Toggle(), static (gui, made) => made.Changed += _ => gui._touched = made);
        if (!TakeTouch(toggle)) toggle.SetSilently(isOn);
        return toggle.IsOn;
    }

    protected internal override void OnFrame()
    {
        _open.Add(((Control)Object, 0));
        draw(this);
        Close();
        // What was touched but isn't named any more was meant for nobody.
        _touched = null;
        if (_open.Count == 0) return;
        _open.Clear();
        throw new InvalidOperationException("A group of controls was begun and never ended.");
    }

    private InputField NextField() => Next(static () => new InputField { Grow = 1f }, static (gui, made) => made.Changed += _ => gui._touched = made);

    /// <returns>Whether the player has touched the control since this was last asked.</returns>
    private bool TakeTouch(Control control)
    {
        if (_touched != control) return false;
        _touched = null;
        return true;
    }

    private T Open<T>(Func<T> make) where T : Control
    {
        var group = Next(make);
        _open.Add((group, 0));
        return group;
    }

    private void Close()
    {
        var (group, count) = _open[^1];
        _open.RemoveAt(_open.Count - 1);
        while (group.Children.Count > count) group.Children[^1].DestroyNow();
    }

    /// <summary>The control of the last frame at this place; a new one when that was another kind.</summary>
    private T Next<T>(Func<T> make, Action<Gui, T>? connect = null) where T : Control
    {
        var (group, count) = _open[^1];
        _open[^1] = (group, count + 1);
        if (count < group.Children.Count && group.Children[count] is T known) return known;
        while (group.Children.Count > count) group.Children[^1].DestroyNow();
        var made = make();
        group.Add(made);
        connect?.Invoke(this, made);
        return made;
    }
}
