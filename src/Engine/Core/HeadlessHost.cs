namespace Honeymoor.Engine;

/// <summary>A host without a window: its owner turns the clock by hand and the picture stays in memory.</summary>
public sealed class HeadlessHost : IDisposable
{
    private readonly List<string> _errors = [];
    private SKSurface _surface;

    public HeadlessHost(int pixelWidth = 540, int pixelHeight = 960)
    {
        Runtime = new Runtime();
        Runtime.Log.Written += (level, text) =>
        {
            if (level != LogLevel.Error) return;
            lock (_errors) _errors.Add(text);
        };
        Runtime.Screen.Resize(pixelWidth, pixelHeight);
        _surface = CreateSurface();
    }

    public Runtime Runtime { get; }

    /// <summary>Called before each frame with its seconds. Whatever the game has to keep step with catches up here.</summary>
    public Action<float>? BeforeFrame { get; set; }

    public Scene Scene => Runtime.Scenes.Last ?? Runtime.Scenes.Persistent;

    /// <summary>Every error logged so far; a test that expects none asserts that it is empty.</summary>
    public IReadOnlyList<string> Errors
    {
        get
        {
            lock (_errors) return _errors.ToArray();
        }
    }

    public void Resize(int pixelWidth, int pixelHeight)
    {
        Runtime.Screen.Resize(pixelWidth, pixelHeight);
        _surface.Dispose();
        _surface = CreateSurface();
    }

    public void Run(int frames, float secondsPerFrame = 1f / 60f, bool draw = false)
    {
        for (var i = 0; i < frames; i++)
        {
            BeforeFrame?.Invoke(secondsPerFrame);
            Runtime.RunFrame(secondsPerFrame, draw ? _surface.Canvas : null);
        }
    }

    public void RunSeconds(float seconds, float secondsPerFrame = 1f / 60f, bool draw = false) =>
        Run((int)MathF.Ceiling(seconds / secondsPerFrame), secondsPerFrame, draw);

    /// <summary>Runs frames until the condition holds; false when it didn't within the given game time.</summary>
    public bool RunUntil(Func<bool> condition, float atMostSeconds = 10f, float secondsPerFrame = 1f / 60f)
    {
        for (var left = atMostSeconds; left > 0f; left -= secondsPerFrame)
        {
            if (condition()) return true;
            Run(1, secondsPerFrame);
        }
        return condition();
    }

    /// <summary>Draws the screen as it stands, without turning the clock.</summary>
    public SKImage TakePicture()
    {
        Runtime.Draw(_surface.Canvas);
        return _surface.Snapshot();
    }

    public void SavePicture(string path)
    {
        using var image = TakePicture();
        ScreenPictures.Save(image, path);
    }

    /// <summary>
    /// Presses and releases the pointer at a place of the canvas, each in a frame of its own, as soon as the screen heeds it.
    /// </summary>
    public void Tap(float x, float y)
    {
        var interaction = Ui.Interaction.Of(Runtime);
        while (!interaction.HeedsPresses(new SKPoint(x, y))) Run(1);
        Runtime.Input.Push(new PointerEvent(PointerAction.Down, 0, x, y));
        Run(1);
        Runtime.Input.Push(new PointerEvent(PointerAction.Up, 0, x, y));
        Run(1);
    }

    public void Dispose()
    {
        Runtime.Shutdown();
        _surface.Dispose();
    }

    private SKSurface CreateSurface() =>
        SKSurface.Create(new SKImageInfo(Runtime.Screen.PixelWidth, Runtime.Screen.PixelHeight, SKColorType.Bgra8888, SKAlphaType.Premul));
}
