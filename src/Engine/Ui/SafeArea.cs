namespace Honeymoor.Engine.Ui;

/// <summary>Keeps its children clear of notches and system bars. It must fill its canvas.</summary>
public sealed class SafeArea(string name = "") : Control(name)
{
    protected override void ArrangeChildren()
    {
        var safe = Runtime.Screen.SafeArea;
        Padding = new Edges(safe.Left, safe.Top, Screen.Width - safe.Right, Runtime.Screen.Height - safe.Bottom);
        base.ArrangeChildren();
    }
}
