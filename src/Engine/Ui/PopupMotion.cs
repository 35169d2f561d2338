using System.Numerics;
using Honeymoor.Engine.Motion;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Ui;

/// <summary>
/// How popups come and go. Everything keeps real time and answers input from its first picture on, so nobody has to wait for
/// a movement; a movement that starts while another one runs takes its place.
/// </summary>
public static class PopupMotion
{
    /// <summary>Too little to be drawn, but enough to keep taps from what lies below.</summary>
    internal const float BarelyThere = 0.001f;

    public static Tween FadeTo(this Control control, float opacity, float seconds) =>
        control.Animate(() => control.Opacity, opacity, seconds, value => control.Opacity = value);

    /// <summary>For what joins a screen that is on view.</summary>
    public static Tween FadeIn(this Control control)
    {
        control.StopTweens();
        control.Opacity = 0f;
        return control.FadeTo(1f, 0.15f).InRealTime();
    }

    /// <summary>The dim comes up, the sheet springs open, and the rows on it follow one by one.</summary>
    public static Tween Open(this Dialog dialog)
    {
        dialog.StopTweens();
        Darkness.Of(dialog.Runtime).Come(dialog.Dim);
        dialog.Sheet.Opacity = 1f;
        Scale(dialog.Sheet, 0.86f);
        var sequence = dialog.StartSequence();
        sequence.Next(dialog.Dim.Animate(0f, 1f, 0.15f, dark => dialog.Dim.Opacity = MathF.Max(dark, dialog.Dim.Opacity)));
        sequence.At(0f, dialog.Sheet.ScaleTo(1.03f, 0.14f));
        sequence.At(0.14f, dialog.Sheet.ScaleTo(1f, 0.08f).With(Ease.InOut));
        for (var i = 0; i < dialog.Content.Count && i < 8; i++)
        {
            if (dialog.Content[i] is not Control row) continue;
            row.Opacity = BarelyThere;
            sequence.At(0.04f + 0.03f * i, row.FadeTo(1f, 0.1f));
        }
        return sequence.InRealTime();
    }

    /// <summary>Shrinks and fades the dialog; what ends it belongs into <see cref="Tween.Then"/>.</summary>
    public static Tween Close(this Dialog dialog)
    {
        dialog.StopTweens(complete: true);
        Darkness.Of(dialog.Runtime).Go(dialog.Dim);
        var sequence = dialog.StartSequence();
        sequence.Next(dialog.Sheet.ScaleTo(0.94f, 0.12f));
        sequence.At(0f, dialog.Sheet.FadeTo(0f, 0.12f));
        sequence.At(0f, dialog.Dim.Animate(1f, 0f, 0.12f, dark => dialog.Dim.Opacity = MathF.Min(dark, dialog.Dim.Opacity)));
        return sequence.InRealTime();
    }

    /// <summary>A page slides in from the side.</summary>
    public static Tween SlideIn(this Control page, bool fromRight = true)
    {
        page.StopTweens();
        page.LocalPosition = new Vector3(fromRight ? 60f : -60f, 0f, 0f);
        page.Opacity = BarelyThere;
        var sequence = page.StartSequence();
        sequence.Next(page.MoveTo(Vector3.Zero, 0.2f));
        sequence.At(0f, page.FadeTo(1f, 0.2f));
        return sequence.InRealTime();
    }

    /// <summary>A toast drops in from above, stays long enough to be read and goes.</summary>
    public static Tween ShowForAWhile(this Control toast, float seconds = 1.8f)
    {
        toast.StopTweens();
        toast.LocalPosition = new Vector3(0f, -80f, 0f);
        toast.Opacity = 0f;
        var sequence = toast.StartSequence();
        sequence.Next(toast.MoveTo(Vector3.Zero, 0.18f).With(Ease.OutBack));
        sequence.At(0f, toast.FadeTo(1f, 0.12f));
        sequence.At(0.18f + seconds, toast.FadeTo(0f, 0.2f));
        return sequence.InRealTime();
    }

    /// <summary>A short jump, as of a counter that took something in.</summary>
    public static Tween Jump(this Control control)
    {
        control.StopTweens(complete: true);
        var sequence = control.StartSequence();
        sequence.Next(control.ScaleTo(1.18f, 0.08f));
        sequence.Next(control.ScaleTo(1f, 0.12f).With(Ease.OutBack));
        return sequence.InRealTime();
    }

    /// <summary>A short shake of the head: that didn't work.</summary>
    public static Tween Shake(this Control control)
    {
        control.StopTweens(complete: true);
        var sequence = control.StartSequence();
        foreach (var turn in (ReadOnlySpan<float>)[-8f, 8f, -5f, 0f]) sequence.Next(control.TurnTo(turn, 0.06f));
        return sequence.InRealTime();
    }

    private static void Scale(SceneObject target, float scale) => target.LocalScale = new Vector3(scale, scale, 1f);
}
