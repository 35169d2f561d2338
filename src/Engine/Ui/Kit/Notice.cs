/*
 * Shows a toast as a plate around a row of icon and label, built once in the constructor; later
 * changes go through the properties to those same controls.
 */
namespace Honeymoor.Engine.Ui.Kit;

/// <summary>The plate of a toast: an icon and one line.</summary>
public sealed class Notice : Control
{
    private readonly Plate _plate;
    private readonly Image _icon;

    public Notice(string text = "", string icon = "check", NoticeKind kind = NoticeKind.Done)
    {
        TakesInput = false;
        _icon = new Image(icon) { Width = 46f, Height = 46f };
        Text = new Label(text) { Size = 32f, Color = "white", Grow = 1f };
        _plate = new Plate { Corner = 30f, Padding = new Edges(28f, 14f), Children = [new Row { Gap = 16f, Children = [_icon, Text] }] };
        LeastHeight = 74f;
        // Has to come after _plate is created, because the setter writes to its surface.
        Kind = kind;
        Add(_plate);
    }

    public Label Text { get; }

    public string Icon
    {
        get => _icon.Icon;
        set => _icon.Icon = value;
    }

    public NoticeKind Kind
    {
        get;
        set
        {
            field = value;
            // Calm, like any value without a case here, gets the plum plate.
            _plate.Surface = value switch { NoticeKind.Done => "plate.success", NoticeKind.Warning => "plate.warning", _ => "plate.plum" };
        }
    }
}
