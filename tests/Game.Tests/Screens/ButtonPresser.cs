using Honeymoor.Engine.Ui;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Screens;

/// <summary>Presses buttons and notices whether anything comes of it: a popup, a message, an event, or something else to see.</summary>
internal sealed class ButtonPresser(TestGame game)
{
    private readonly List<string> _events = game.RecordEvents();

    /// <summary>The buttons of a screen that can be pressed.</summary>
    public static List<Pressable> Collect(Control screen)
    {
        var buttons = new List<Pressable>();
        Collect(screen);
        return buttons;

        void Collect(Control control)
        {
            if (control is Pressable { IsEnabled: true } button) buttons.Add(button);
            foreach (var child in control.Children.OfType<Control>()) Collect(child);
        }
    }

    public bool DoesSomething(Pressable button)
    {
        var (events, views, picture, layout) = (_events.Count, ListViews(), TakePicture(), Describe());
        button.Click();
        // The game's clock stands, so nothing moves by itself.
        game.Host.Run(2, 0f);
        if (_events.Count > events || !views.SetEquals(ListViews()) || !picture.AsSpan().SequenceEqual(TakePicture())) return true;
        // What slides or fades in takes a moment.
        game.Host.RunSeconds(0.3f);
        return !layout.SequenceEqual(Describe());
    }

    private static HashSet<BaseView> ListViews()
    {
        var views = new List<BaseView>();
        UIManager.Instance.RootCanvas!.CollectComponents(views);
        return [.. views.Where(static view => view.Object.IsActive)];
    }

    private static List<(SKRect Place, float Opacity)> Describe()
    {
        var places = new List<(SKRect, float)>();
        Describe(UIManager.Instance.RootCanvas!);
        return places;

        void Describe(Control control)
        {
            if (!control.IsActive) return;
            places.Add((control.CanvasBounds, control.Opacity));
            foreach (var child in control.Children.OfType<Control>()) Describe(child);
        }
    }

    private byte[] TakePicture()
    {
        using var picture = game.Host.TakePicture();
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }
}
