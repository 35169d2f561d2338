/*
 * Turns a drag on the slide area into waking. A press lifts the power saving, a release brings it
 * back and resets the handle, and a long enough drag closes the popup.
 */
using System.Numerics;

namespace Honeymoor.Game.Field.Popups;

public sealed partial class SleepModePopup
{
    private void OnTouch()
    {
        if (_disableSleepMode) return;
        Optimize(false);
        PutHandleBack();
    }

    private void OnRelease()
    {
        // The finger still lifts after the game has woken; without this check that would switch
        // power saving on again.
        if (_disableSleepMode) return;
        Optimize(true);
        PutHandleBack();
    }

    /// <param name="way">From where the finger came down, in parts of the screen.</param>
    private void OnSlide(Vector2 way)
    {
        if (_disableSleepMode) return;
        // With UnlockRatio 0.2, a drag of 0.1 gives progress 0.5 and opacity 0.65.
        var progress = way.Length() / UnlockRatio;
        var area = _handleArea.Bounds;
        _handle.LocalPosition = new Vector3(way * MathF.Sqrt(area.Width * area.Height), 0f);
        // The night gives way as the sun rises.
        _night.Opacity = 1f - 0.7f * MathF.Min(1f, progress);
        if (progress >= 1f) OnDisableSleepMode();
    }

    private void PutHandleBack()
    {
        _handle.LocalPosition = Vector3.Zero;
        _night.Opacity = 1f;
    }

    /// <summary>Where the slide begins.</summary>
    private sealed class SlideArea(SleepModePopup popup) : Control("Slide"), IPressTarget, IDragTarget
    {
        void IPressTarget.OnPointerDown(Pointer pointer) => popup.OnTouch();

        void IPressTarget.OnPointerUp(Pointer pointer)
        {
            // A drag ends in OnEndDrag instead, so OnRelease is not called from both.
            if (!pointer.IsDragging) popup.OnRelease();
        }

        void IDragTarget.OnDrag(Pointer pointer)
        {
            var way = pointer.Position - pointer.PressPosition;
            popup.OnSlide(new Vector2(way.X / Screen.Width, way.Y / Runtime.Screen.Height));
        }

        void IDragTarget.OnEndDrag(Pointer pointer) => popup.OnRelease();
    }
}
