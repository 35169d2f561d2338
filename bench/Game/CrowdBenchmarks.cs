/*
 * Measures one drawn frame of a running fight without a window. Setup starts the headless host,
 * its services and an empty scene, then creates the managers, loads the tables, and adds the
 * camera, the land, the sounds and the fighters, since each step uses what came before. It then
 * plays a minute to warm up. OneFrame carries on with that same fight, so the state passes from
 * one call to the next.
 */
using System.Globalization;
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Honeymoor.Engine;
using Honeymoor.Game.Boot;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Hud;
using Honeymoor.Game.View.Maps;
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Bench.Game;

/// <summary>
/// One frame of a fight in which nobody falls, drawn by the processor at half size: land, figures, bars, numbers and
/// effects. With 120 fighters it should take less than 16.7 ms.
/// </summary>
[MemoryDiagnoser]
public class CrowdBenchmarks
{
    private const float Frame = 1f / 60f;

    private HeadlessHost? _host;

    /// <summary>
    /// Setup runs anew for each value. Half of the fighters are heroes and half are monsters.
    /// </summary>
    [Params(12, 120)]
    public int Fighters { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        _host = new HeadlessHost();
        StandardServices.AddTo(_host.Runtime, Directory.CreateTempSubdirectory("honeymoor").FullName);
        GameAssets.Register(_host.Runtime, Path.Combine(AppContext.BaseDirectory, "content"));
        // Loading this scene does nothing by itself; the objects are added by hand below.
        _host.Runtime.Scenes.Register("Fight", static _ => { });
        _host.Runtime.Scenes.Load("Fight");
        _host.Run(1);
        ManagerSet.Create(_host.Runtime);
        // Begun within a frame, it comes back to this thread.
        Task? loading = null;
        // The task is still null until a frame has run the posted call, and the pattern below
        // counts that as not finished too.
        _host.Runtime.MainThread.Post(() => loading = TableManager.Instance.LoadDataAsync());
        while (loading is not { IsCompleted: true }) _host.Run(1);
        var view = new SceneObject("View");
        _host.Scene.Add(view);
        ResourceManager.Instance.SetPoolViews(view);
        WorldManager.Instance.Floor.AddRectangle(-200f, -200f, 200f, 100f);
        AddCamera();
        // Each sound gets 8,000 samples of silence under its own ID, so no sound file has to be
        // read.
        foreach (var row in TableManager.Instance.Rows<TableSound>())
            SoundManager.Instance.AddClip(row.ID.ToString(CultureInfo.InvariantCulture), row.Type, new AudioClip(row.Sound, new short[8000]),
                row.Volume, row.Loop);
        // Comes after the tables and the pool's view, because each fighter is taken from the pool
        // by its table row.
        for (var i = 0; i < Fighters; i++) AddFighter(i);
        CharacterManager.Instance.NeedUpdateBehaviorManager = true;
        // Until every image of the figures is made.
        _host.RunSeconds(60f, Frame, draw: true);
    }

    [Benchmark]
    public void OneFrame() => _host!.Run(1, Frame, draw: true);

    /// <summary>
    /// The host is null if Setup failed before creating it.
    /// </summary>
    [GlobalCleanup]
    public void Cleanup() => _host?.Dispose();

    private void AddCamera()
    {
        var eye = new SceneObject("Camera");
        var camera = eye.AddComponent(new WorldCamera { DrawOrder = -10 });
        _host!.Scene.Add(eye);
        eye.AddComponent<CrowdHud>();
        CameraManager.Instance.MainCamera = camera;
        CameraManager.Instance.SetCameraPosition(MapCameras.Presets[0], Vector3.Zero);
        var ground = new GroundView("green-field");
        var land = new SceneObject("Land");
        land.AddComponent(ground);
        _host.Scene.Add(land);
        ground.ShowThrough(camera);
        // Only queued here; the work starts in a frame that Setup runs later.
        _host.Runtime.MainThread.Post(() => ground.PrepareAsync(MapCameras.Presets[0]));
    }

    /// <summary>
    /// Even numbers become heroes and odd ones monsters.
    /// </summary>
    private void AddFighter(int number)
    {
        var isHero = number % 2 == 0;
        var rows = TableManager.Instance.Rows<TableCharacter>().Where(row => row.Type == (isHero ? eDefineUnitType.Hero : eDefineUnitType.NormalMonster))
            .Take(10).ToArray();
        // Halving the number counts within one side. With ten rows, fighter 23 is the twelfth
        // monster and gets row 11 % 10 = 1. There must be at least one row of the type, or the
        // remainder fails.
        var row = rows[number / 2 % rows.Length];
        // Heroes stand at x from -4 to -22, monsters from 7 to 25, in 13 rows 4 apart. Fighter 9,
        // a monster, gets x = 4 + 3 = 7 and z = MiddleZ - 25 + 36.
        var place = new Vector3((isHero ? -4f : 4f) - number % 8 * (isHero ? 3f : -3f), 0f, MapCameras.MiddleZ - 25f + number % 13 * 4f);
        var fighter = ResourceManager.Instance.CharacterPool.GetResourceByTable(row, row.Template, place)
            ?? throw new InvalidOperationException(string.Create(CultureInfo.InvariantCulture, $"There is no figure for {row.ID}."));
        fighter.InitActor(TeamType.None);
        fighter.SetLevel(1, 0);
        // Adds 100 million health, which keeps everybody standing however long the benchmark goes
        // on.
        fighter.SimulationCharacter!.Stat.AttachStatusDelta(eDefineStatType.Health, 1e8f, isMultiply: false);
        fighter.SetMaxHP();
        if (isHero) CharacterManager.Instance.AddMyHero(fighter);
        else CharacterManager.Instance.AddMonster(fighter);
        // Number 0 is even, so the leader is a hero and already in the list.
        if (number == 0) CharacterManager.Instance.SetMyLeader(fighter);
        fighter.EnableBehavior();
    }
}
