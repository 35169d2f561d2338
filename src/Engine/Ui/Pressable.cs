using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Engine.Ui;

/// <summary>Hears of every tap on something to press, also on what is disabled; a game puts one into its services to give taps a sound.</summary>
public interface IPressObserver
{
    void OnPressed(Pressable pressed);
}

/// <summary>Something to press, with all its states: by pointer, or by Enter and Space while it holds the keyboard.</summary>
public abstract class Pressable(string name = "") : Control(name), IPressTarget, IClickTarget, IHoverTarget, ILongPressTarget, IFocusTarget
{
    private const float ReturnSeconds = 0.12f;
    private const float LeastTapArea = 76f;

    private bool _isDown;
    private bool _isOver;
    private bool _isFocused;
    private Tween? _return;

    public event Action? Clicked;

    /// <summary>Held for <see cref="HoldSeconds"/>; the click then stays out.</summary>
    public event Action? Held;

    public float HoldSeconds { get; set; } = 0.5f;

    /// <summary>Off: grey, and taps end here without effect.</summary>
    public bool IsEnabled { get; set; } = true;

    /// <summary>A pointer went down on it and hasn't been let go.</summary>
    public bool IsDown => _isDown;

    /// <summary>The red dot at the corner: something new waits behind.</summary>
    public bool HasDot { get; set; }

    /// <summary>Written on the dot, which grows with it; empty for the plain dot.</summary>
    public string DotText { get; set; } = "";

    /// <summary>Shorthand for layouts: called at a click.</summary>
    public Action? OnClick
    {
        init => Clicked += value;
    }

    float ILongPressTarget.LongPressSeconds => Held is null || !IsEnabled ? -1f : HoldSeconds;

    /// <summary>Shows this state whatever the pointer does, as a gallery or a tutorial wants it.</summary>
    public SurfaceState? ShownState { get; set; }

    protected SurfaceState State =>
        ShownState is { } shown ? shown
        : !IsEnabled ? SurfaceState.Disabled
        : _isDown && _isOver ? SurfaceState.Pressed
        : _isFocused && Interaction.Of(Runtime).ShowsFocus ? SurfaceState.Focus
        : _isOver ? SurfaceState.Hover
        : SurfaceState.Normal;

    /// <summary>How far the face still stands from its resting place while it springs back, in units.</summary>
    protected float Sink { get; private set; }

    /// <summary>The same as a tap of the player.</summary>
    public void Click()
    {
        if (!IsActive) return;
        Runtime.Services.Find<IPressObserver>()?.OnPressed(this);
        if (!IsEnabled) return;
        OnClicked();
        Clicked?.Invoke();
    }

    protected virtual void OnClicked() { }

    /// <summary>Small ones answer taps beside them too.</summary>
    protected override bool Contains(SKPoint point)
    {
        var (x, y) = (MathF.Max(0f, (LeastTapArea - Bounds.Width) / 2f), MathF.Max(0f, (LeastTapArea - Bounds.Height) / 2f));
        return point.X >= -x && point.X < Bounds.Width + x && point.Y >= -y && point.Y < Bounds.Height + y;
    }

    /// <summary>The face goes down under the finger and springs back. Those that look different in each state draw themselves.</summary>
    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        const float depth = 5f;
        var saved = canvas.Save();
        canvas.Translate(0f, State == SurfaceState.Pressed ? depth : Sink);
        DrawFace(canvas, opacity);
        canvas.RestoreToCount(saved);
    }

    protected virtual void DrawFace(SKCanvas canvas, float opacity) { }

    protected override void OnDrawOver(SKCanvas canvas, float opacity)
    {
        if (HasDot) RedDot.Draw(Look, canvas, Bounds.Width - 8f, 6f, DotText, opacity);
    }

    protected override void OnActiveChanged()
    {
        base.OnActiveChanged();
        _isDown = false;
        _isOver = false;
        Sink = 0f;
    }

    void IPressTarget.OnPointerDown(Pointer pointer)
    {
        _return?.Stop();
        Sink = 0f;
        _isDown = true;
    }

    void IPressTarget.OnPointerUp(Pointer pointer)
    {
        if (_isDown && IsEnabled) _return = this.Animate(4f, 0f, ReturnSeconds, sink => Sink = sink).With(Ease.OutBack).InRealTime();
        _isDown = false;
    }

    void IClickTarget.OnClick(Pointer pointer) => Click();

    void IHoverTarget.OnPointerEnter(Pointer pointer) => _isOver = true;

    void IHoverTarget.OnPointerExit(Pointer pointer) => _isOver = false;

    void ILongPressTarget.OnLongPress(Pointer pointer) => Held?.Invoke();

    void IFocusTarget.OnFocusChanged(bool focused) => _isFocused = focused;

    void IFocusTarget.OnKeys(Input input)
    {
        // What the last tap has opened may cover it by now.
        if (input.WasPressed(Key.Enter) || input.WasPressed(Key.Space)) Interaction.Of(Runtime).TapMiddle(this);
    }
}
