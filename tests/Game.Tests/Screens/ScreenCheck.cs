using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Screens;

public static class ScreenCheck
{
    /// <summary>Everything on the screen that has no size, leaves it, is cut off, or leaves a tap in doubt.</summary>
    public static IReadOnlyList<string> FindFaults(TestGame game) =>
        [.. game.Runtime.ScreenParts.OfType<Canvas>().ToArray().SelectMany(LayoutInspector.FindFaults)];

    /// <summary>Buttons of a screen whose middle can be seen while a tap on it goes elsewhere. Portraits, slots and cards may lie under something.</summary>
    public static IReadOnlyList<string> FindDeadButtons(BaseView view)
    {
        var interaction = Interaction.Of(view.Runtime);
        var dead = new List<string>();
        Walk(view.Control, view.Control.Canvas!.Root.CanvasBounds);
        return dead;

        void Walk(Control control, SKRect seen)
        {
            if (!control.ActiveSelf || control.Opacity <= 0f) return;
            var bounds = control.CanvasBounds;
            // A button that takes no input itself is an ornament.
            if (control is Button or RoundButton or PlateButton or RowButton or Tab or Toggle && control.TakesInput
                && seen.Contains(bounds.MidX, bounds.MidY) && !interaction.Reaches(control) && !IsMasked(control))
            {
                dead.Add($"{control.Path} ({control.GetType().Name} at {bounds.MidX}, {bounds.MidY}) gets no tap in its middle");
            }
            if (control.ClipsChildren) seen = SKRect.Intersect(seen, bounds);
            foreach (var child in control.Children.OfType<Control>()) Walk(child, seen);
        }

        // Some screens keep taps away while they wait for an answer.
        bool IsMasked(Control control) =>
            interaction.HitTest(control.ToScreen(new SKPoint(control.Bounds.Width / 2f, control.Bounds.Height / 2f))) is { Name: "Mask" };
    }
}
