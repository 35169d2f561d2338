/*
 * Measures what a frame of the field costs, in bytes and in milliseconds. The first test asserts
 * that a settled field allocates nothing. The second is explicit: it fills the field through
 * EnterCrowd, prints its times and saves a picture.
 */
using System.Diagnostics;
using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Tests.View;

/// <summary>120 fighters at once, more than the game ever shows.</summary>
public sealed class CrowdTests
{
    private const int Fighters = 120;
    private const long Monster = 1210101;

    [Fact]
    public void A_frame_in_which_nothing_new_happens_leaves_no_garbage()
    {
        using var field = new FieldGame(rank: 5);
        // Lets pools and caches fill up with drawing on, so that the measured frame finds
        // everything made.
        field.Run(30f, draw: true);
        Assert.Equal(0, Allocations.Of(() => field.Game.Host.Run(1, draw: true)));
    }

    /// <summary>Prints the time of a frame; a machine that does other things at the same time proves nothing.</summary>
    [Fact(Explicit = true)]
    public void Median_frame()
    {
        using var field = EnterCrowd();
        var times = new List<double>();
        for (var i = 0; i < 300; i++)
        {
            var start = Stopwatch.GetTimestamp();
            field.Game.Host.Run(1, 1f / 60f, draw: true);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        // Another 300 frames without drawing show how much of a frame is simulation. In the sorted
        // list, index 150 is the median and 285 the 95 % mark.
        var simulated = Stopwatch.GetTimestamp();
        field.Game.Host.Run(300, 1f / 60f);
        Console.WriteLine($"{FieldGame.CountActive()} objects: median {times[150]:0.0} ms, 95 % {times[285]:0.0} ms, of that without drawing {Stopwatch.GetElapsedTime(simulated).TotalMilliseconds / 300:0.0} ms");
        FieldPictures.Save(field, "crowd", 0f);
    }

    private static FieldGame EnterCrowd()
    {
        // Neither side can beat the other.
        var field = new FieldGame(rank: 90, level: 30);
        FieldGame.Characters.EnableInvincibility = true;
        var crowd = new SceneObject("Crowd");
        field.Game.Host.Scene.Add(crowd);
        // Twelve points, 5 units apart from x 70 to 125 and in turn at z -70 and -90, bring 10
        // monsters each.
        for (var i = 0; i < 12; i++)
        {
            var point = new SceneObject("SpawnPoint") { LocalPosition = new Vector3(70f + i * 5f, 0f, i % 2 == 0 ? -70f : -90f) };
            crowd.Add(point);
            point.AddComponent(new SpawnPoint { SpawnCount = Fighters / 12, SpawnRadius = 10f, SpawnCoolTime = 0.1f, AutoSpawn = true })
                .SpawnCharacter(Monster);
        }
        field.Run(5f, draw: true);
        return field;
    }
}
