namespace Honeymoor.Game.Modes;

/// <summary>The lower edge of a battle's screen: the cells of those who fight, which the tab on the edge folds away, and a row of buttons.</summary>
public sealed class BattleTray : Control
{
    private readonly Control _records;
    private readonly RoundButton _foldButton = new("down") { Width = 84f, Anchor = Anchor.TopCenter, Offset = new(0f, -42f) };

    public BattleTray(Control records, Control buttons) : base("Tray")
    {
        _records = records;
        Anchor = Anchor.Bottom;
        _foldButton.Clicked += () => IsOpen = !IsOpen;
        Add(new Tray { Padding = new Edges(16f, 46f, 16f, 26f), Children = [new Column { Gap = 22f, Children = [records, buttons] }] });
        Add(_foldButton);
    }

    /// <summary>The cells are there; else the battle has the room.</summary>
    public bool IsOpen
    {
        get => _records.ActiveSelf;
        set
        {
            _records.SetActive(value);
            _foldButton.Icon = value ? "down" : "up";
        }
    }
}
