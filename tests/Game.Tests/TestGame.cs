using System.Collections.Concurrent;
using System.Globalization;
using Honeymoor.Engine;
using Honeymoor.Game.Boot;
using Shared.StaticData;

namespace Honeymoor.Game.Tests;

/// <summary>A running game without a window, with fresh managers and files of its own. Disposing it ends them.</summary>
public sealed class TestGame : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private static readonly string ContentPath = Path.Combine(AppContext.BaseDirectory, "content");

    // Running games write into their rows, so each has some of its own; the next game takes them over.
    private static readonly ConcurrentBag<StaticInfoAsset> FreeTables = [];

    private readonly Lazy<StaticInfoAsset> _tables;
    private readonly bool _ownsFolder;

    /// <param name="folder">The files of an earlier game, which stay; new ones when none is given.</param>
    public TestGame(int pixelWidth = 540, int pixelHeight = 960, string? folder = null)
    {
        _ownsFolder = folder is null;
        _tables = new(static () => FreeTables.TryTake(out var free) ? free : new ContentFolder(ContentPath).ReadGameTables());
        Host = new HeadlessHost(pixelWidth, pixelHeight);
        Folder = folder ?? Directory.CreateTempSubdirectory("honeymoor").FullName;
        StandardServices.AddTo(Runtime, Folder);
        GameAssets.Register(Runtime, ContentPath);
        Runtime.Services.Get<Assets>().Register(GameAssets.Tables, () => _tables.Value, inBackground: true, GameAssets.Tables);

        Runtime.Scenes.Register("Empty", _ => { });
        Runtime.Scenes.Load("Empty");
        Host.Run(1);
        ManagerSet.Create(Runtime);
        // What happens by chance happens again in the next run.
        SimulationManager.Instance.Context.Seed = 7;
        Host.Run(1);
    }

    public HeadlessHost Host { get; }

    public Runtime Runtime => Host.Runtime;

    /// <summary>Where the game keeps its files.</summary>
    public string Folder { get; }

    /// <summary>Loads the real design tables and all texts of a language.</summary>
    public TestGame WithTables(int language = PrefsManager.English)
    {
        PrefsManager.SetLanguage(language);
        Wait(TableManager.Instance.LoadDataAsync);
        return this;
    }

    /// <summary>Gives every sound of the table a short silence to play.</summary>
    public TestGame WithSounds()
    {
        foreach (var row in TableManager.Instance.Rows<TableSound>())
            SoundManager.Instance.AddClip(row.ID.ToString(CultureInfo.InvariantCulture), row.Type, new AudioClip(row.Sound, new short[8000]),
                row.Volume, row.Loop);
        return this;
    }

    /// <summary>Runs frames until a task is done; its failure is the test's. The game's clock stands meanwhile, so that a busy machine changes nothing.</summary>
    public void Wait(Func<Task> begin)
    {
        var task = Begin(begin);
        Until(() => task.IsCompleted, secondsPerFrame: 0f);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Runs frames until something is so that takes real time, such as work beside the game.</summary>
    public void Until(Func<bool> condition, float secondsPerFrame = 1f / 60f) =>
        Assert.True(Comes(condition, secondsPerFrame), $"It never came to that. {string.Join('\n', Host.Errors)}");

    /// <summary>The same for tests that say by themselves what is wrong.</summary>
    public bool Comes(Func<bool> condition, float secondsPerFrame = 1f / 60f) => SpinWait.SpinUntil(() =>
    {
        if (condition()) return true;
        // The game's seconds pass in no time, so each frame leaves the work beside it a little.
        Thread.Sleep(1);
        Host.Run(1, secondsPerFrame);
        return false;
    }, Patience);

    /// <summary>Every event sent from now on, as "Type(argument, argument)".</summary>
    public List<string> RecordEvents()
    {
        var recorder = new Recorder();
        EventManager.Instance.AddListener(recorder, order: int.MaxValue);
        return recorder.Events;
    }

    /// <summary>Puts a component on a new object of the loaded scene and runs its start step.</summary>
    public T Add<T>(T component) where T : Component
    {
        var owner = new SceneObject(typeof(T).Name);
        owner.AddComponent(component);
        Host.Scene.Add(owner);
        Host.Run(1);
        return component;
    }

    public void Dispose()
    {
        Host.Dispose();
        if (_tables.IsValueCreated) FreeTables.Add(_tables.Value);
        for (var left = 20; _ownsFolder && Directory.Exists(Folder); left--)
        {
            try
            {
                Directory.Delete(Folder, recursive: true);
            }
            catch (IOException) when (left > 0)
            {
                // A save that was under way is just being finished.
                Thread.Sleep(50);
            }
        }
    }

    /// <summary>What the task awaits resumes on the game's thread, as when the game itself begins it.</summary>
    private Task Begin(Func<Task> begin)
    {
        var outer = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Runtime.MainThread);
        try
        {
            return begin();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(outer);
        }
    }

    private sealed class Recorder : IEventListener
    {
        public List<string> Events { get; } = [];

        public void UpdateEvent(EventData data) =>
            Events.Add(data.ArgList.Count == 0 ? data.Type.ToString() : $"{data.Type}({string.Join(", ", data.ArgList)})");
    }
}
