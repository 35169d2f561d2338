namespace Honeymoor.Engine;

/// <summary>
/// One running game: its clock, scenes, routines and the order of a frame. A host owns it, turns it with
/// <see cref="RunFrame"/> and gives it a picture to draw on.
/// </summary>
public sealed class Runtime
{
    /// <summary>Fighters decide and strike once a frame, so those of a slow machine would fall behind in longer ones.</summary>
    private const double LongestStep = 0.1;

    private readonly List<SceneObject> _dying = [];
    private readonly List<IScreenPart> _screenParts = [];
    private int _hiddenInPicture;

    public Runtime()
    {
        Log = new Log();
        MainThread = new MainThread(Log);
        Routines = new RoutineRunner(this);
        Scenes = new SceneDirectory(this);
    }

    public Log Log { get; }

    public Clock Clock { get; } = new();

    public MainThread MainThread { get; }

    public RoutineRunner Routines { get; }

    public SceneDirectory Scenes { get; }

    public Screen Screen { get; } = new();

    public Input Input { get; } = new();

    public Services Services { get; } = new();

    /// <summary>Draws beside the canvas in a wide window; none leaves the picture there as it is.</summary>
    public Ui.Surroundings? Surroundings { get; set; }

    /// <summary>Set by <see cref="Quit"/>; the host ends the program after the frame.</summary>
    public bool QuitRequested { get; private set; }

    internal HookTable Hooks { get; } = new();

    internal List<Visual> Visuals { get; } = [];

    /// <summary>
    /// Turns the game on by the time since the last picture: by one frame, or by several after a long time, of which only the
    /// last is drawn. What the player did meanwhile meets the game as it was seen, in the first one.
    /// </summary>
    /// <inheritdoc cref="RunFrame"/>
    public void RunPicture(double realSeconds, SKCanvas? canvas = null)
    {
        var played = Math.Min(realSeconds, Clock.LongestFrame);
        var frames = Math.Max(1, (int)Math.Ceiling(played / LongestStep));
        var step = played / frames;
        // What is too long for the game has passed before the first frame.
        for (var lost = realSeconds - played; frames > 0; frames--, lost = 0.0) Run(step + lost, step, canvas, isPicture: frames == 1);
    }

    /// <summary>
    /// Turns the game on by one frame: start steps, fixed steps, frame hooks, routines, late hooks, posted work, layout
    /// and drawing, end-of-frame routines, destroyed objects, scene loads.
    /// </summary>
    /// <param name="realSeconds">Time since the last frame.</param>
    /// <param name="canvas">Picture to draw on, in pixels of the screen; none to skip drawing.</param>
    public void RunFrame(double realSeconds, SKCanvas? canvas = null) =>
        Run(realSeconds, Math.Min(realSeconds, Clock.LongestFrame), canvas, isPicture: true);

    private void Run(double realSeconds, double steadySeconds, SKCanvas? canvas, bool isPicture)
    {
        var outer = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(MainThread);
        try
        {
            Clock.Advance(realSeconds, steadySeconds);
            Hooks.RunStarts();
            while (Clock.TakeFixedStep())
            {
                Hooks.RunFixedSteps();
                Hooks.RunStarts();
            }
            for (var i = 0; i < _screenParts.Count; i++) Guarded(_screenParts[i], static (part, _) => part.HandleInput());
            Hooks.RunStarts();
            Hooks.RunFrames();
            Routines.Run(endOfFrame: false);
            Hooks.RunStarts();
            Hooks.RunLateFrames();
            MainThread.RunQueue();
            Hooks.RunStarts();
            if (isPicture) Draw(canvas);
            else LayOut();
            Routines.Run(endOfFrame: true);
            Input.EndFrame();
            DestroyDying();
            Scenes.RunLoads();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(outer);
        }
    }

    /// <summary>Lays out and draws all parts of the screen, the lowest order first.</summary>
    public void Draw(SKCanvas? canvas)
    {
        LayOut();
        IsSeen = canvas is not null;
        if (canvas is null) return;
        Surroundings?.Draw(canvas);
        canvas.Save();
        Screen.Apply(canvas);
        canvas.Clear(SKColors.Black);
        _hiddenInPicture = FindLowestSeen();
        Pictures++;
        IsDrawingPicture = true;
        for (var i = _hiddenInPicture; i < _screenParts.Count; i++) Guarded(_screenParts[i], static (part, target) => part.Draw(target!), canvas);
        IsDrawingPicture = false;
        canvas.Restore();
    }

    /// <summary>How many pictures were begun so far.</summary>
    internal long Pictures { get; private set; }

    /// <summary>A picture that a player will see is being drawn, not something for nobody.</summary>
    internal bool IsDrawingPicture { get; private set; }

    /// <summary>A hidden part is being made ready for when it comes to light.</summary>
    internal bool IsDrawingAhead { get; private set; }

    /// <summary>Whether the last picture was drawn; not so while the window is hidden.</summary>
    internal bool IsSeen { get; private set; }

    /// <summary>Whether all that is on the screen was drawn in the last picture. Else somebody may soon want to see what lies behind.</summary>
    public bool ShowedAll => IsSeen && _hiddenInPicture == 0;

    /// <summary>How many parts of the screen lie hidden behind another one; none while nobody looks.</summary>
    public int CountHiddenParts() => IsSeen ? FindLowestSeen() : 0;

    /// <summary>Draws a hidden part for nobody, so that its images are there when it comes to light.</summary>
    /// <param name="part">Counted from the lowest one.</param>
    public void DrawAhead(int part)
    {
        if (part >= _screenParts.Count) return;
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new SKRect(0f, 0f, Screen.PixelWidth, Screen.PixelHeight));
        Screen.Apply(canvas);
        IsDrawingAhead = true;
        Guarded(_screenParts[part], static (part, target) => part.Draw(target!), canvas);
        IsDrawingAhead = false;
        using var unseen = recorder.EndRecording();
    }

    public void AddScreenPart(IScreenPart part)
    {
        var place = _screenParts.Count;
        while (place > 0 && _screenParts[place - 1].DrawOrder > part.DrawOrder) place--;
        _screenParts.Insert(place, part);
    }

    public void RemoveScreenPart(IScreenPart part) => _screenParts.Remove(part);

    public IReadOnlyList<IScreenPart> ScreenParts => _screenParts;

    public void TellFocus(bool focused) => Hooks.TellApplication(focused ? static c => c.OnFocus(true) : static c => c.OnFocus(false));

    public void TellPause(bool paused) => Hooks.TellApplication(paused ? static c => c.OnPause(true) : static c => c.OnPause(false));

    /// <summary>Asks the host to end the program after this frame.</summary>
    public void Quit() => QuitRequested = true;

    /// <summary>Ends the game: quit hooks, then every scene, the persistent one last.</summary>
    public void Shutdown()
    {
        Hooks.TellApplication(static c => c.OnQuit());
        foreach (var scene in Scenes.Loaded.ToArray()) Scenes.Unload(scene.Name);
        Scenes.Persistent.Unload();
        Services.Dispose();
    }

    internal void DestroyAtEndOfFrame(SceneObject target)
    {
        if (!_dying.Contains(target)) _dying.Add(target);
    }

    private void LayOut()
    {
        for (var i = 0; i < _screenParts.Count; i++) Guarded(_screenParts[i], static (part, _) => part.Layout());
    }

    private int FindLowestSeen()
    {
        var lowest = _screenParts.Count - 1;
        while (lowest > 0 && !Covers(_screenParts[lowest])) lowest--;
        return Math.Max(0, lowest);
    }

    /// <summary>A part that fails to tell hides nothing; drawing it reports what is wrong with it.</summary>
    private static bool Covers(IScreenPart part)
    {
        try
        {
            return part.CoversScreen;
        }
        catch (Exception)
        {
            return false;
        }
    }

    private void DestroyDying()
    {
        for (var i = 0; i < _dying.Count; i++) _dying[i].DestroyNow();
        _dying.Clear();
    }

    private void Guarded(IScreenPart part, Action<IScreenPart, SKCanvas?> step, SKCanvas? canvas = null)
    {
        var saved = canvas?.SaveCount ?? 0;
        try
        {
            step(part, canvas);
        }
        catch (Exception error)
        {
            canvas?.RestoreToCount(saved);
            Log.Error(part.GetType().Name, error);
        }
    }
}
