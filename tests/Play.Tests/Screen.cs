using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Play.Tests;

/// <summary>What a player sees and touches.</summary>
internal static class Screen
{
    /// <summary>An open popup.</summary>
    public static T? Find<T>() where T : BasePopup
    {
        var popups = new List<T>();
        UIManager.Instance.RootCanvas!.CollectComponents(popups);
        return popups.Find(static popup => popup.IsActive);
    }

    /// <summary>The first control of a kind below another one that is shown.</summary>
    public static T? FindControl<T>(Control parent, Func<T, bool>? fits = null) where T : Control
    {
        foreach (var child in parent.Children.OfType<Control>())
        {
            if (child is T { IsActive: true } found && fits?.Invoke(found) != false) return found;
            if (FindControl(child, fits) is { } below) return below;
        }
        return null;
    }

    public static void Tap(this Play play, Control control)
    {
        play.Game.Host.Tap(control.CanvasBounds.MidX, control.CanvasBounds.MidY);
        play.Game.Host.RunSeconds(0.5f);
    }

    /// <summary>A button by its text.</summary>
    public static Button? FindButton(Control parent, string text) => FindControl<Button>(parent, button => button.Text == text);

    /// <summary>
    /// Taps a control again and again: the first taps may go to somebody who is talking. Each waits for the server's
    /// answers, so what one tap asked for isn't asked for twice.
    /// </summary>
    public static void TapUntil(this Play play, Func<Control?> find, Func<bool> isDone) => play.Until(() =>
    {
        if (isDone() || find() is not { } control) return isDone();
        play.Game.Host.Tap(control.CanvasBounds.MidX, control.CanvasBounds.MidY);
        play.Settle();
        return isDone();
    });

    /// <summary>Lets the finger down, lift or move at the middle of a control.</summary>
    public static void Push(this Play play, PointerAction action, Control control)
    {
        var place = control.CanvasBounds;
        play.Game.Runtime.Input.Push(new PointerEvent(action, 0, place.MidX, place.MidY));
        play.Game.Host.Run(1);
    }
}
