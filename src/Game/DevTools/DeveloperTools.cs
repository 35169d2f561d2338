namespace Honeymoor.Game.DevTools;

/// <summary>
/// The workshop of a game that was started for developers: F12 opens and closes its window. Players have none of it.
/// </summary>
public sealed class DeveloperTools : Component
{
    private readonly List<(string Title, Func<Control> Make)> _pages = [];
    private CommandConsole? _console;
    private DeveloperWindow? _window;

    public CommandConsole Console => _console ?? throw new InvalidOperationException("The tools aren't there yet.");

    public bool IsOpen => _window.Exists() && _window.ActiveSelf;

    /// <summary>Puts the tools into a running game.</summary>
    public static DeveloperTools Begin(Runtime runtime)
    {
        var tools = runtime.Scenes.Persistent.AddNew(nameof(DeveloperTools)).AddComponent(new DeveloperTools());
        runtime.Services.Add(tools);
        tools.Object.AddComponent(new CheatManager()).Install(new CheatManager.EffectViewerCheat(runtime.Services.Get<Device>()));
        return tools;
    }

    /// <summary>Gives the window one more page. It is made when the window first opens.</summary>
    public void AddPage(string title, Func<Control> make) => _pages.Add((title, make));

    public void SetOpen(bool isOpen)
    {
        if (!_window.Exists())
        {
            if (!isOpen) return;
            _window = new DeveloperWindow(_pages);
            Object.Add(_window);
        }
        _window.SetActive(isOpen);
    }

    protected override void OnCreated()
    {
        _console = new CommandConsole(Runtime);
        Scenes.DeveloperScenes.Register(Runtime);
        AddPage("Console", () => new ConsoleView(Console));
        AddPage("Switches", static () => DeveloperPages.Draw(DeveloperPages.DrawSwitches));
        AddPage("Scenes", static () => DeveloperPages.Draw(DeveloperPages.DrawScenes));
        AddPage("Devices", static () => new DevicesView());
    }

    protected override void OnFrame()
    {
        if (Runtime.Input.WasPressed(Key.F12)) SetOpen(!IsOpen);
    }

    protected override void OnDestroyed() => _console?.Dispose();
}
