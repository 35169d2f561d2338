using Honeymoor.Engine;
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
            interaction.HitTest(control.ToCanvas(new SKPoint(control.Bounds.Width / 2f, control.Bounds.Height / 2f))) is { Name: "Mask" };
    }

    /// <summary>Scenes that lie behind all of a usual screen, but end in the middle of a slim one.</summary>
    public static IReadOnlyList<string> FindSeams(TestGame game)
    {
        Resize(540, 960);
        var usual = new SKRect(0f, 0f, Screen.Width, Screen.LeastHeight);
        var scenes = game.Runtime.ScreenParts.OfType<Canvas>().SelectMany(static canvas => canvas.Root.Below().OfType<Painting>())
            .Where(scene => scene.CanvasBounds.Contains(usual)).ToArray();
        if (scenes.Length == 0) return [];
        Resize(300, 980);
        using var image = game.Host.TakePicture();
        using var pixels = SKBitmap.FromImage(image);
        return [.. scenes.Where(scene => IsSeam(scene.CanvasBounds.Top) || IsSeam(scene.CanvasBounds.Bottom))
            .Select(static scene => $"{scene.Picture} ends in sight")];

        void Resize(int width, int height)
        {
            game.Host.Resize(width, height);
            game.Host.Run(2);
        }

        // Where a scene ends, the colour changes from one side of the screen to the other.
        bool IsSeam(float edge)
        {
            const int least = 12;
            var row = (int)MathF.Round(edge * game.Runtime.Screen.Scale);
            if (row <= 2 || row >= pixels.Height - 2) return false;
            var changes = Enumerable.Range(0, pixels.Width).Count(x => Difference(pixels.GetPixel(x, row - 2), pixels.GetPixel(x, row + 1)) > least);
            return changes > pixels.Width * 0.9f;
        }

        static int Difference(SKColor one, SKColor other) =>
            Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);
    }
}
