using Honeymoor.Engine;
using Korvath.Service;
using Korvath.Service.Internal;
using SkiaSharp;

namespace Honeymoor.Play.Tests;

/// <summary>A page of the player's browser as it shows in the game, with keys and taps that go through the game.</summary>
internal sealed class ShownPage
{
    private readonly Play _play;

    public ShownPage(Play play)
    {
        _play = play;
        play.Until(() => IsOpen);
        play.Until(static () => Dialog is { LoadedPages: > 0 });
    }

    public bool IsOpen => Dialog is not null;

    private static WebViewDialog? Dialog => ServiceHost.Current.Runtime.Scenes.Persistent.Roots.Concat(GlobalManager.Instance.GetLastScene()!.Roots)
        .Select(static root => root.GetComponentInChildren<WebViewDialog>()).FirstOrDefault(static dialog => dialog is not null);

    /// <summary>Fills in the first fields of the page, from the top, and sends them; ends with the next page, or none.</summary>
    public void Type(params string[] texts)
    {
        var pages = Dialog!.LoadedPages;
        // The page's edge takes the tap, and the next key leads to the first field.
        Tap(8f);
        foreach (var text in texts)
        {
            Press(Key.Tab);
            _play.Game.Runtime.Input.Push(new TextEvent(text, IsComposing: false));
            _play.Game.Host.Run(2);
        }
        Press(Key.Enter);
        _play.Until(() => Dialog is not { } dialog || dialog.LoadedPages > pages);
    }

    public void Save(string name)
    {
        _play.Game.Host.RunSeconds(1f, draw: true);
        _play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "SignIn", $"{name}.png"));
    }

    private void Press(Key key)
    {
        _play.Game.Runtime.Input.Press(key);
        _play.Game.Host.Run(1);
        _play.Game.Runtime.Input.Release(key);
        _play.Game.Host.Run(1);
    }

    private void Tap(float y)
    {
        _play.Game.Host.Run(1, draw: true);
        var view = Dialog!.Ui.Browser;
        var place = view.ToCanvas(new SKPoint(view.Bounds.Width / 2f, y * view.Bounds.Width / WebPageSize.Width));
        _play.Game.Host.Tap(place.X, place.Y);
    }
}
