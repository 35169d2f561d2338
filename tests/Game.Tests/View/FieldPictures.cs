/*
 * Plays fights in a headless FieldGame and writes pictures of them, plus a report of drawing
 * times, to the folder named by PICTURES or else to the temporary one. The tests are explicit and
 * run on request. Each picks a rank and a screen size, brings about a scene through events or
 * direct calls, and hands over to Save. Save itself moves the game on before it takes the picture,
 * so the order of the calls and their seconds make up the timeline.
 */
using System.Diagnostics;
using Honeymoor.Engine;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Effects;
using Honeymoor.Game.View.Maps;
using Honeymoor.Game.View.Pools;
using SkiaSharp;
using Shared.Actor;

namespace Honeymoor.Game.Tests.View;

/// <summary>Saves what a player sees of a fight, for those who want to look at it.</summary>
public sealed class FieldPictures
{
    private static readonly string Folder = Environment.GetEnvironmentVariable("PICTURES") ?? Path.GetTempPath();

    [Fact(Explicit = true)]
    public void Fight_at_several_moments()
    {
        using var field = new FieldGame(rank: 5, pixelWidth: 1080, pixelHeight: 1920);
        // The first picture is taken after 3 seconds, the last after about 24.5.
        for (var i = 0; i < 6; i++) Save(field, $"fight-{i}", i == 0 ? 3f : 4.3f);
    }

    /// <summary>Two seconds in steps of 60 milliseconds: the way to see feet that slide and figures that jump.</summary>
    [Fact(Explicit = true)]
    public void Film_of_a_fight()
    {
        using var field = new FieldGame(rank: 30);
        field.Run(6f, draw: true);
        // Run goes in whole frames of 1/30 second, so 0.06 comes to two frames between pictures.
        for (var i = 0; i < 33; i++) Save(field, $"film-{i:00}", 0.06f);
    }

    [Fact(Explicit = true)]
    public void Boss_from_its_summon_to_its_end()
    {
        using var field = new FieldGame(rank: 20, level: 45, pixelWidth: 1080, pixelHeight: 1920);
        Save(field, "boss-0", 3f);
        // The summon has to come before the warp below, which needs a boss to go to. Six pictures
        // in between cover about 4 seconds.
        EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawn, 0, 0L);
        for (var i = 1; i < 7; i++) Save(field, $"boss-{i}", 0.7f);
        EventManager.Instance.DispatchEvent(EventType.WarpToBossMonster);
        for (var i = 7; i < 10; i++) Save(field, $"boss-{i}", 2f);
    }

    [Fact(Explicit = true)]
    public void Far_camera_on_a_tall_screen()
    {
        using var field = new FieldGame(rank: 130, level: 200, heroes: 6, pixelWidth: 540, pixelHeight: 1200);
        // The camera data belong to the map, so they can be fetched only once the field has been
        // entered.
        CameraManager.Instance.SetCameraData(FieldGame.Map.GetCameraData(2));
        Save(field, "tall", 6f);
    }

    [Fact(Explicit = true)]
    public void Neighbour_with_something_to_give()
    {
        using var field = new FieldGame(rank: 245, level: 260, pixelWidth: 1080, pixelHeight: 1920);
        // The data come before the event, so that the spawn finds a neighbour to bring in.
        DataManager.Instance.UpdateNpcDataList([new FieldNpcDataPacket { TID = 51313201, CoolTime = HuntingPlayer.Now }]);
        EventManager.Instance.DispatchEvent(EventType.NPCSpawn);
        Save(field, "neighbour-0", 1f);
        // Relies on the second that Save has just run: with nobody spawned by then, the index
        // would fail.
        FieldGame.Characters.NpcList[0].SetDialogEnabled(true, "Boss_Line_1313201");
        Save(field, "neighbour-1", 0.5f);
    }

    /// <summary>Auras that last, a heal, the mark of a weak point, skills on their way back, and the ground before a strong hit.</summary>
    [Fact(Explicit = true)]
    public void Signs_of_a_fight()
    {
        using var field = new FieldGame(rank: 20, level: 45, heroes: 6, pixelWidth: 1080, pixelHeight: 1920);
        field.Run(60f);
        Save(field, "signs-aura", 0.1f);
        var hurt = FieldGame.Characters.MyHeroList[0];
        // Takes half of the health away, so that the heal has something to give back.
        hurt.SetHealth(hurt.HealthPt * 0.5f);
        hurt.SimulationCharacter!.AttachState(eDefineStateType.Heal, TableManager.Instance.Rows<Heal>().First(static row => row.Interval < 0f).ID);
        hurt.DamageHealth(null, 12345f, HitType.Critical | HitType.Lethal, right: true);
        FieldGame.Characters.MyHeroList[1].DamageHealth(null, 678f, HitType.Hit | HitType.Lethal, right: true);
        Save(field, "signs-heal", 0.25f);
        EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawn, 0, 0L);
        // Waits for a strong hit to announce itself on the ground, at most 600 times 0.1 seconds.
        // If none comes within that minute, the pictures are taken all the same.
        for (var i = 0; i < 600 && ResourceManager.Instance.ProjectileFollowerPool.View!.GetComponentInChildren<ProjectileIndicator>() is null; i++) field.Run(0.1f);
        Save(field, "signs-ground", 0.4f);
        Save(field, "signs-crash", 0.5f);
    }

    [Fact(Explicit = true)]
    public void Lord_who_welcomes_the_party_to_his_world()
    {
        using var field = new FieldGame(rank: 60, level: 90, pixelWidth: 1080, pixelHeight: 1920);
        // FieldGame.Enter would wait until more than six monsters are there. This wait ends as
        // soon as the entry figure is active, and the pictures follow its first 3 seconds.
        HuntingPlayer.Fill(61, 90);
        WorldManager.Instance.LoadMap();
        Assert.True(field.RunUntil(static () => FieldGame.Scene.MapObject is FieldMap { EntryEventSkeleton.Object.IsActive: true }));
        for (var i = 0; i < 4; i++) Save(field, $"entry-{i}", 0.75f);
        Save(field, "entry-after", 2f);
    }

    /// <summary>How long a frame takes in an upright window of four times the usual size, with few pixels for the world and with all.</summary>
    [Theory(Explicit = true)]
    [InlineData(true)]
    [InlineData(false)]
    public void Large_window(bool keepsBudget)
    {
        using var field = new FieldGame(rank: 20, level: 45, heroes: 6, pixelWidth: 2160, pixelHeight: 3840);
        field.Game.Runtime.Screen.NeedChangeRenderScale = keepsBudget;
        // Runs with drawing before the clock starts, so that the first, slower frames don't count.
        field.Run(6f, draw: true);
        // What opens by itself would hide the field.
        FieldGame.Scene.Widget?.CloseAllPopup();
        var watch = Stopwatch.StartNew();
        field.Run(3f, draw: true);
        // Three seconds at 30 frames a second are 90 frames, simulation included.
        var report = $"{watch.Elapsed.TotalMilliseconds / 90:F1} ms for a frame\n";
        foreach (var (part, milliseconds) in TimeParts(field.Game.Runtime)) report += $"{milliseconds:F1} ms for {part}\n";
        File.WriteAllText(Path.Combine(Folder, $"large-{keepsBudget}.txt"), report);
        Save(field, $"large-{keepsBudget}", 0.5f);
    }

    /// <summary>
    /// Lazy: a part is drawn and timed when the caller asks for the next entry, and the surface
    /// lives until the loop ends. The times are averages of 50 draws on a surface in memory.
    /// </summary>
    private static IEnumerable<(string Part, double Milliseconds)> TimeParts(Runtime runtime)
    {
        const int times = 50;
        var screen = runtime.Screen;
        using var surface = SKSurface.Create(new SKImageInfo(screen.PixelWidth, screen.PixelHeight, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Scale(screen.Scale);
        foreach (var part in runtime.ScreenParts)
        {
            // One draw off the clock, so that what a part prepares the first time isn't measured.
            part.Draw(surface.Canvas);
            var watch = Stopwatch.StartNew();
            for (var i = 0; i < times; i++) part.Draw(surface.Canvas);
            yield return ($"{part.GetType().Name} {part.DrawOrder}", watch.Elapsed.TotalMilliseconds / times);
        }
    }

    internal static void Save(FieldGame field, string name, float seconds)
    {
        // The fight is what this is about.
        FieldGame.Scene.Widget?.CloseAllPopup();
        field.Run(seconds, draw: true);
        // The picture is written before the errors are checked, so there is something to look at
        // when the check fails.
        field.Game.Host.SavePicture(Path.Combine(Folder, name + ".png"));
        Assert.Empty(field.Game.Host.Errors);
    }
}
