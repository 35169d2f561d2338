/*
 * Shows a short notice that goes by itself or at a tap. Show starts two routines side by side: one
 * fades the plate in, the other waits, fades it out and calls Close. Both Close and the
 * destruction of the control pass through TellClosed, whose flag lets the listener hear only once.
 */
using Honeymoor.Engine.Ui;

namespace Korvath.Service.Internal;

/// <inheritdoc cref="IToast"/>
public sealed class Toast(Control root, Control plate, Label message) : Component, IToast
{
    private const float FadeDuration = 0.2f;

    private ToastDuration _duration;
    private bool _useRtl;
    private bool _isClosed;

    public Action? OnCloseEvent { get; set; }

    public void SetUseRtl(bool useRtl) => _useRtl = useRtl;

    public void SetDuration(ToastDuration duration) => _duration = duration;

    public void SetDuration(float seconds) => _duration = ToastDurationConverter.GetDuration(seconds);

    /// <summary>
    /// The direction is read at this moment, so SetUseRtl has to come first.
    /// </summary>
    public void SetMessage(string? text) => message.GetComponent<LocalizationText>()!.SetText(text, _useRtl);

    public void Show()
    {
        // A tap ends it early.
        plate.Add(new TapArea(Close));
        plate.Opacity = 0f;
        root.SetActive(true);
        StartRoutine(Fade(0f, 1f));
        StartRoutine(Stay());
    }

    protected override void OnDestroyed() => TellClosed();

    private void Close()
    {
        TellClosed();
        root.SetActive(false);
        root.Destroy();
    }

    private void TellClosed()
    {
        if (_isClosed) return;
        // Set before the call, so a listener that closes the toast in turn isn't called again.
        _isClosed = true;
        OnCloseEvent?.Invoke();
    }

    private IEnumerator<Wait> Stay()
    {
        // Counted from Show, fade-in included: a short toast starts to fade out after 2 seconds
        // and is gone at about 2.2.
        yield return Wait.RealSeconds(ToastDurationConverter.GetDuration(_duration));
        yield return Wait.For(Fade(1f, 0f));
        Close();
    }

    private IEnumerator<Wait> Fade(float from, float to)
    {
        for (var time = 0f; time < FadeDuration; time += Clock.RealDelta)
        {
            plate.Opacity = from + (to - from) * time / FadeDuration;
            yield return Wait.NextFrame;
        }
        // The loop stops short of the end value, so it is set here.
        plate.Opacity = to;
    }
}
