namespace Honeymoor.Engine.Ui;

/// <summary>Answers taps on its whole box and shows nothing.</summary>
public sealed class TapArea(Action? clicked = null) : Control, IClickTarget
{
    public event Action? Clicked = clicked;

    void IClickTarget.OnClick(Pointer pointer) => Clicked?.Invoke();
}
