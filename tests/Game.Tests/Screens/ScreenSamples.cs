using Honeymoor.Engine.Ui;

namespace Honeymoor.Game.Tests.Screens;

/// <summary>
/// Fills screens before <see cref="ScreenTests"/> looks at them. Needed only for screens that are nothing without data, or
/// whose constructor wants something; a class that derives from this one is found by itself.
/// </summary>
/// <param name="enter">Makes the player whom all these screens are about.</param>
public abstract class ScreenSamples(Action? enter = null)
{
    private readonly Dictionary<string, Func<TestGame, Control, BaseView>> _screens = new(StringComparer.Ordinal);

    /// <summary>By the name of their type, with that of a state behind it if there is one.</summary>
    internal IReadOnlyDictionary<string, Func<TestGame, Control, BaseView>> Screens => _screens;

    /// <param name="show">Gives the screen its data, and opens it if it is a popup.</param>
    protected void Add<T>(Action<T> show) where T : BaseView, new() => Add<T>((_, view) => show(view));

    protected void Add<T>(Action<TestGame, T> show) where T : BaseView, new() => Add(static canvas => canvas.Place(new T()), show);

    /// <summary>Adds a screen once more, such as another page of it.</summary>
    protected void Add<T>(string state, Action<T> show) where T : BaseView, new() => Add(state, static canvas => canvas.Place(new T()), (_, view) => show(view));

    protected void Add<T>(Func<Control, T> place, Action<T> show) where T : BaseView => Add(place, (_, view) => show(view));

    protected void Add<T>(Func<Control, T> place, Action<TestGame, T> show) where T : BaseView => AddScreen(typeof(T).FullName!, place, show);

    protected void Add<T>(string state, Func<Control, T> place, Action<TestGame, T> show) where T : BaseView =>
        AddScreen($"{typeof(T).FullName} {state}", place, show);

    private void AddScreen<T>(string name, Func<Control, T> place, Action<TestGame, T> show) where T : BaseView => _screens.Add(name, (game, canvas) =>
    {
        var view = place(canvas);
        enter?.Invoke();
        show(game, view);
        return view;
    });
}
