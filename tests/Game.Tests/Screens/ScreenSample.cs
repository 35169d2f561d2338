using Honeymoor.Engine.Ui;
using Honeymoor.Game.Framework;

namespace Honeymoor.Game.Tests.Screens;

/// <summary>
/// Fills a screen before <see cref="ScreenTests"/> looks at it. Needed only for screens that are nothing without data, or
/// whose constructor wants something; a class that derives from <see cref="ScreenSample{T}"/> is found by itself.
/// </summary>
public abstract class ScreenSample
{
    internal abstract Type Screen { get; }

    internal abstract BaseView Open(TestGame game, Control canvas);
}

/// <inheritdoc />
public abstract class ScreenSample<T> : ScreenSample where T : BaseView
{
    internal sealed override Type Screen => typeof(T);

    protected virtual T Place(Control canvas) => canvas.Place(Activator.CreateInstance<T>());

    /// <summary>Gives the screen its data, and opens it if it is a popup.</summary>
    protected abstract void Show(TestGame game, T view);

    internal sealed override BaseView Open(TestGame game, Control canvas)
    {
        var view = Place(canvas);
        Show(game, view);
        return view;
    }
}
