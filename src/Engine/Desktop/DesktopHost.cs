using System.Runtime.InteropServices;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine;

/// <summary>Runs a game in a window of the player's desktop, with sound, files and everything else the machine offers.</summary>
public sealed class DesktopHost : IDisposable
{
    private readonly string _game;
    private readonly DesktopOptions _options;
    private readonly LogFile _logFile;
    private readonly Runtime _runtime = new();
    private readonly Device _device;
    private GameWindow? _window;

    private DesktopHost(string game, DesktopOptions options, string dataFolder)
    {
        _game = game;
        _options = options;
        _logFile = new LogFile(Path.Combine(dataFolder, "log.txt"), TimeProvider.System);
        _runtime.Log.Written += _logFile.Write;
        _runtime.Log.Written += WriteToTerminal;
        AppDomain.CurrentDomain.UnhandledException += OnUnhandled;
        TaskScheduler.UnobservedTaskException += OnUnobserved;
        StandardServices.AddTo(_runtime, dataFolder);
        _runtime.Services.Add(options);
        _runtime.Surroundings = new Surroundings(_runtime);
        _device = _runtime.Services.Get<Device>();
        _device.ReadBattery = Battery.Read;
    }

    /// <summary>Opens the window, lets <paramref name="start"/> load the first scene, and plays until the player closes the game.</summary>
    /// <param name="game">The window's title and the name of the data folder.</param>
    /// <returns>The program's exit code.</returns>
    public static int Run(string game, IReadOnlyList<string> arguments, Action<Runtime> start)
    {
        try
        {
            return Run(game, DesktopOptions.Parse(arguments), start);
        }
        catch (OptionException error)
        {
            Console.Error.WriteLine($"{error.Message} {DesktopOptions.Usage}");
            return 2;
        }
    }

    public void Dispose()
    {
        _window?.Dispose();
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandled;
        TaskScheduler.UnobservedTaskException -= OnUnobserved;
        _logFile.Dispose();
    }

    private static int Run(string game, DesktopOptions options, Action<Runtime> start)
    {
        // What the tools of developers do to a player must never reach the real one.
        var dataFolder = Path.GetFullPath(options.DataFolder ?? Device.StandardDataFolder(options.IsDeveloper ? $"{game}-Developer" : game));
        try
        {
            using var folderLock = DataFolderLock.TryTake(dataFolder);
            if (folderLock is null) return Refuse(game, options, texts => HostTexts.Fill(texts.AlreadyRunning, game));
            using var host = new DesktopHost(game, options, dataFolder);
            return host.Play(start);
        }
        catch (DataFileException error)
        {
            return Refuse(game, options, texts => texts.Explain(error));
        }
        catch (UnfitMachineException error)
        {
            return Refuse(game, options, texts => texts.Explain(error));
        }
    }

    private static int Refuse(string game, DesktopOptions options, Func<HostTexts, string> say)
    {
        Console.Error.WriteLine(say(HostTexts.Current));
        // Nobody is there to close the message when the game was started for a set time.
        if (options.Seconds is null) GameWindow.ShowMessage(game, HostTexts.ForBox(say));
        return 1;
    }

    private int Play(Action<Runtime> start)
    {
        try
        {
            CheckLibraries();
            Looks.ReadAhead(_runtime);
            _window = new GameWindow(_game, _runtime.Screen, _options.Software);
            _device.Graphics = _window.Picture.Description;
            _device.Displays = GameWindow.FindDisplays();
            _runtime.Log.Info($"{_game} {_device.Build}, {_device.SystemName}, picture by {_window.Picture.Description}");
            _runtime.Services.Add<IClipboard>(_window.Text);
            _runtime.Services.Add<ITextInput>(_window.Text);
            using var sound = SoundDevice.TryOpen(_runtime.Services.Get<AudioPlayer>());
            if (sound is null) _runtime.Log.Info("There is no sound device; the game goes on in silence.");
            using var notice = new HostNotice(_runtime, _game, _logFile.Path);
            _runtime.Log.Caught += error => _runtime.MainThread.Post(() => notice.Tell(error));
            using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, OnSignal);
            using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, OnSignal);
            // A terminal that is closed takes along what was started in it.
            using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, OnSignal);
            ShowName(_window.Picture);
            Begin(start);
            Turn(_window);
            return 0;
        }
        catch (Exception error) when (error is not (UnfitMachineException or OptionException))
        {
            _runtime.Log.Error("The game has to end", error);
            // Nobody is there to close the message when the game was started for a set time.
            if (_options.Seconds is null && _window is not null)
            {
                GameWindow.ShowMessage(_game, $"{error.Message}\n\n{HostTexts.ForBox(texts => HostTexts.Fill(texts.MoreInLog, _logFile.Path))}", _window);
            }
            return 1;
        }
        finally
        {
            // However the game ends, its parts get to store what they hold.
            _runtime.Shutdown();
        }
    }

    /// <summary>What draws the game needs libraries that only a Linux with a desktop brings.</summary>
    private static void CheckLibraries()
    {
        try
        {
            _ = SkiaSharpVersion.Native;
        }
        catch (TypeInitializationException error) when (error.InnerException is DllNotFoundException missing)
        {
            // The message's second line names the missing library; the others tell where else was looked.
            throw new UnfitMachineException(missing.Message.Split('\n') is [_, var line, ..] ? line : missing.Message, lacksDesktop: false);
        }
    }

    /// <summary>The notice is all there is to draw yet, and the game's own start takes a moment.</summary>
    private void ShowName(WindowPicture picture)
    {
        if (picture.Begin() is not { } canvas) return;
        _runtime.Draw(canvas);
        picture.Show();
    }

    private void Begin(Action<Runtime> start)
    {
        try
        {
            start(_runtime);
        }
        catch (Exception error) when (error is not OptionException)
        {
            _runtime.Log.Error("The game can't start", error);
        }
    }

    private void Turn(GameWindow window)
    {
        const int hurry = 5;
        var events = new WindowEvents(_runtime, window);
        var pacer = new FramePacer();
        var (last, longest) = (pacer.Now, 0.0);
        var (rounds, pictures) = (0L, 0L);
        while (!_runtime.QuitRequested)
        {
            events.Pump();
            var now = pacer.Now;
            if (now >= _options.Seconds) _runtime.Quit();
            if (!_device.RunsInBackground && !window.HasFocus && !_runtime.QuitRequested)
            {
                last = now;
                pacer.WaitForNextFrame(_device.FrameRate);
                continue;
            }
            // The last frame is drawn in any case: somebody may want a picture of it.
            var turns = _device.IsHurried ? hurry : 1;
            var isDue = rounds++ % (_device.DrawInterval * turns) == 0 || _runtime.QuitRequested;
            var canvas = window.IsVisible && isDue ? window.Picture.Begin() : null;
            _runtime.RunPicture(now - last, canvas);
            last = now;
            if (canvas is not null)
            {
                pictures++;
                if (_runtime.QuitRequested && _options.Screenshot is { } file) window.Picture.Save(file);
                window.Picture.Show();
            }
            longest = Math.Max(longest, pacer.Now - now);
            pacer.WaitForNextFrame(_device.FrameRate * turns);
        }
        _runtime.Log.Info($"{pictures / pacer.Now:0} frames a second over {pacer.Now:0} seconds, the longest took {longest * 1000:0} ms");
    }

    private static void WriteToTerminal(LogLevel level, string text)
    {
        try
        {
            (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(text);
        }
        catch (IOException)
        {
            // Somebody has closed it; the file has the text as well.
        }
    }

    private void OnSignal(PosixSignalContext signal)
    {
        signal.Cancel = true;
        _runtime.MainThread.Post(_runtime.Quit);
    }

    private void OnUnhandled(object sender, UnhandledExceptionEventArgs failure) => _runtime.Log.Error($"Unhandled: {failure.ExceptionObject}");

    private void OnUnobserved(object? sender, UnobservedTaskExceptionEventArgs failure)
    {
        _runtime.Log.Error("A task failed unseen", failure.Exception);
        failure.SetObserved();
    }
}
