/*
 * Checks where CameraManager puts the world camera: following the leader, gliding between presets
 * and leaving for a story about a boss. TestWorld stands in for the game world and supplies the
 * leader, the spawn point, the sight and whether everything has played. Setting a preset starts a
 * sequence that advances with the host's frames and reports its end through recorded events. A
 * test therefore sets the world up, runs frames, and then compares the camera's place or the order
 * of events.
 */
using System.Numerics;
using Honeymoor.Engine;

namespace Honeymoor.Game.Tests.Framework;

public sealed class CameraManagerTests : IDisposable
{
    /// <summary>
    /// The camera stands 10 above and 10 behind the leader, and a change to this preset takes half
    /// a second.
    /// </summary>
    private static readonly CameraAsset Near = new() { Position = new(0f, 10f, -10f), Duration = 0.5f };

    private readonly TestGame _game = new TestGame().WithTables();
    private readonly TestWorld _world = new();
    private readonly List<string> _events;
    private readonly WorldCamera _camera = new();

    /// <summary>
    /// The manager needs the world, a main camera and a started game before any preset is set.
    /// Recording begins last, so the events hold only what the test causes.
    /// </summary>
    public CameraManagerTests()
    {
        _game.Runtime.Services.Add<IGameWorld>(_world);
        _world.Leader = _game.Host.Scene.AddNew("Leader");
        _world.SpawnPoint = _game.Host.Scene.AddNew("Spawn");
        _world.SpawnPoint.Position = new Vector3(50f, 0f, 0f);
        _game.Host.Scene.AddNew("Camera").AddComponent(_camera);
        Manager.MainCamera = _camera;
        GlobalManager.Instance.Started = true;
        _events = _game.RecordEvents();
    }

    private static CameraManager Manager => CameraManager.Instance;

    /// <returns>How far the camera goes in each frame.</returns>
    private List<float> Watch(float seconds)
    {
        var steps = new List<float>();
        // Counts the time down in steps of a sixtieth of a second, one frame each, and looks at X
        // alone.
        for (var left = seconds; left > 0f; left -= 1f / 60f)
        {
            var before = _camera.Place.X;
            _game.Host.Run(1);
            steps.Add(MathF.Abs(_camera.Place.X - before));
        }
        return steps;
    }

    [Fact]
    public void The_camera_begins_with_the_party_within_the_bounds_of_its_preset()
    {
        Manager.SetCameraData(Near with { MaxPosition = new Vector3(3f, 99f, 99f) });
        _world.Leader!.Position = new Vector3(2f, 0f, 1f);
        _game.Host.Run(1);
        // The leader's (2, 0, 1) plus the preset's (0, 10, -10) gives (2, 10, -9), which lies
        // within the bounds.
        Assert.Equal(new Vector3(2f, 10f, -9f), _camera.Place);

        // The reset lets the camera take its new place at once, so one frame is enough to see X
        // held at the bound of 3 instead of 8.
        Manager.ResetFollowTarget();
        _world.Leader.Position = new Vector3(8f, 0f, 1f);
        _game.Host.Run(1);
        Assert.Equal(3f, _camera.Place.X);
    }

    [Fact]
    public void The_camera_stands_as_long_as_the_party_is_in_sight_and_then_glides_to_the_next_place_where_most_is_seen()
    {
        Manager.SetCameraData(Near);
        _world.Sight = new Sight(-10f, 10f, -5f, 5f);
        _game.Host.Run(1);
        // The party at 0 still lies between -1 and 30, so the camera stays, although a better
        // place begins at 12.
        _world.Sight = new Sight(-1f, 30f, 12f, 20f);
        _game.Host.RunSeconds(1f);
        Assert.Equal(0f, _camera.Place.X);

        // Now 0 lies outside 4 to 30, so the camera sets off and comes to rest at 12, the nearest
        // edge of the range from 12 to 20.
        _world.Sight = new Sight(4f, 30f, 12f, 20f);
        var steps = Watch(3f);
        Assert.Equal(12f, _camera.Place.X, 0.2f);
        Assert.InRange(steps.Max(), 0.05f, 0.25f);
        Assert.Equal(0f, steps[^1]);
        // The first step must be less than half of the widest, so the glide has to gather speed.
        Assert.True(steps[0] < steps.Max() / 2f, "The camera starts with a jerk.");
    }

    /// <summary>The party is somewhere else at once: it was led before a boss, or another hero leads after a fall.</summary>
    [Theory]
    [InlineData(14f, 0.3f)]
    [InlineData(-25f, 0.5f)]
    // Out of sight, or on a map that begins, there is no way to go.
    [InlineData(300f, 300f)]
    [InlineData(14f, 14f, true)]
    public void The_camera_goes_after_a_party_that_it_still_sees(float place, float widest, bool isNewMap = false)
    {
        Manager.SetCameraData(Near);
        _game.Host.Run(2);
        _world.Leader = _game.Host.Scene.AddNew("Next");
        _world.Leader.Position = new Vector3(place, 0f, 0f);
        if (isNewMap) Manager.ResetFollowTarget();
        // The widest step tells a glide from a jump: for 14 it lies between 0.1 and 0.3 units a
        // frame, while a reset covers the whole 14 in one.
        Assert.InRange(Watch(4f).Max(), widest / 3f, widest);
        Assert.Equal(place, _camera.Place.X, 0.2f);
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(4f)]
    public void A_change_of_preset_takes_the_same_real_time_at_any_speed(float speed)
    {
        _game.Runtime.Clock.Scale = speed;
        Manager.SetCameraData(Near);
        _game.Host.Run(1);
        Manager.SetCameraData(Near with { Position = new Vector3(0f, 20f, -10f) });
        // Setting the same preset again must neither restart the glide nor report its end twice.
        Manager.SetCameraData(Near with { Position = new Vector3(0f, 20f, -10f) });

        // After 0.3 of 0.5 seconds the height is still between 10 and 20, and after 0.6 it has
        // arrived, even with the clock at four times the speed.
        _game.Host.RunSeconds(0.3f);
        Assert.True(Manager.SequencePlaying);
        Assert.InRange(_camera.Place.Y, 11f, 19f);
        _game.Host.RunSeconds(0.3f);
        Assert.Equal(20f, _camera.Place.Y);
        Assert.Equal(["CameraSequenceComplete"], _events);
    }

    /// <summary>The preset of the map before is still known when the next map begins with another.</summary>
    [Fact]
    public void The_camera_of_a_new_map_begins_in_its_place()
    {
        Manager.SetCameraData(Near);
        _game.Host.Run(1);
        var next = _game.Host.Scene.AddNew("Next camera").AddComponent(new WorldCamera());
        Manager.MainCamera = next;
        Manager.SetCameraData(Near with { Position = new Vector3(0f, 20f, -10f) });
        _game.Host.Run(2);
        // After two frames the new camera already stands at 20 with the right field of view,
        // without gliding from the old preset's 10. The end of the sequence is still reported
        // once.
        Assert.Equal((20f, Near.Fov), (next.Place.Y, next.FieldOfView));
        _game.Host.RunSeconds(0.6f);
        Assert.Equal(["CameraSequenceComplete"], _events);
    }

    [Fact]
    public void A_camera_that_changes_keeps_up_with_its_leader()
    {
        Manager.SetCameraData(Near);
        _game.Host.Run(1);
        Manager.SetCameraData(Near with { Position = new Vector3(0f, 20f, -10f) });
        var widest = 0f;
        for (var i = 0; i < 60; i++)
        {
            var before = _camera.Place.X;
            // The leader walks 0.3 a frame, 18 units in all. The camera may trail behind but must
            // pass 5, and no step may exceed 1, which rules out a leap at the end of the change.
            _world.Leader!.Position += Vector3.UnitX * 0.3f;
            _game.Host.Run(1);
            widest = MathF.Max(widest, _camera.Place.X - before);
        }
        Assert.InRange(_camera.Place.X, 5f, _world.Leader!.Position.X);
        Assert.InRange(widest, 0.1f, 1f);
    }

    [Fact]
    public void A_story_takes_the_camera_and_gives_it_back_when_all_have_played()
    {
        Manager.SetCameraData(Near);
        _game.Host.Run(1);
        // As long as not all have played, the camera waits at the spawn point, even after its own
        // glide is over.
        _world.AllPlayed = false;
        Assert.True(Manager.SetCameraData(TableManager.Instance.TableConstant!.BossCameraNum, _world.SpawnPoint!));
        Assert.Equal(1, _world.SemiPauses);
        _game.Host.RunSeconds(1.5f);
        Assert.Equal(50f, _camera.Place.X);
        Assert.True(Manager.HasNextCameraData());

        _world.AllPlayed = true;
        // Completing the sequence ends the semi-pause and brings back the stored preset Near, with
        // the camera at the leader's X of 0 after one frame.
        Manager.OnCompleteSequence();
        _game.Host.Run(1);
        Assert.Equal((0, Near, 0f), (_world.SemiPauses, Manager.CameraData, _camera.Place.X));
        // The first completion is the arrival at the boss and the last one the return, with the
        // boss event between them.
        Assert.Equal(["CameraSequenceComplete", "BossMonsterSpawnedComplete", "CameraSequenceComplete"], _events);
    }

    /// <summary>The connection drops while a boss is shown, and its rank begins anew.</summary>
    [Fact]
    public void A_story_that_was_broken_off_can_be_told_again()
    {
        var boss = TableManager.Instance.TableConstant!.BossCameraNum;
        Manager.SetCameraData(Near);
        _game.Host.Run(1);
        Manager.SetCameraData(boss, _world.SpawnPoint!);
        _game.Host.RunSeconds(0.3f);
        // Breaking off brings back the preset from before the story, so that the second telling
        // returns to Near and not to the boss camera.
        Manager.StopSequence();
        Manager.ResetFollowTarget();
        Assert.Equal(Near, Manager.CameraData);

        Manager.SetCameraData(boss, _world.SpawnPoint!);
        _game.Host.RunSeconds(1.5f);
        Assert.Equal(Near, Manager.CameraData);
        Assert.Contains("BossMonsterSpawnedComplete", _events);
    }

    [Fact]
    public void A_preset_that_is_missing_changes_nothing()
    {
        Manager.SetCameraData(Near);
        Assert.False(Manager.SetCameraData(12345, _world.SpawnPoint!));
        // The failed call must leave no semi-pause behind, because no sequence would follow to end
        // it.
        Assert.Equal((0, Near, false), (_world.SemiPauses, Manager.CameraData, Manager.HasNextCameraData()));
    }

    public void Dispose() => _game.Dispose();
}
