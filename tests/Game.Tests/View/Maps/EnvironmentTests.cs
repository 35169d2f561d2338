/*
 * Checks scenery that follows key frames, tiles that wrap round and things bound to a range of map
 * ranks. Each test adds its component to a TestGame and then drives it by running the host, by
 * calling its update or by dispatching an event.
 */
using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Tests.View.Maps;

public sealed class EnvironmentTests : IDisposable
{
    private readonly TestGame _game = new();

    /// <summary>Key frames at 0, 1 and 2 seconds; fixed steps take a tenth.</summary>
    [Theory]
    [InlineData(false, 5f, 1, false, 10f)]
    [InlineData(true, 4.5f, 2, true, 5f)]
    public void Scenery_moves_along_its_key_frames(bool loop, float seconds, int rounds, bool isPlaying, float x)
    {
        var ends = 0;
        var moved = _game.Add(new EnvObject
        {
            Loop = loop, PlayOnStart = true, OnPlayEndCallBack = () => ends++,
            TimeLines = [new(), new() { MaxTime = 1f, Position = new(10f, 0f, 0f) }, new() { MaxTime = 2f, Position = new(10f, 5f, 0f) }],
        });
        // A loop of 2 seconds has ended twice after 4.5 and is half a second into its third round,
        // at x = 5. Without a loop it ends once and stays at 10.
        _game.Host.RunSeconds(seconds);
        Assert.Equal((rounds, isPlaying), (ends, moved.IsPlaying));
        // One step of a tenth at 10 units a second moves x by 1, which the tolerance has to cover.
        Assert.Equal(x, moved.Object.LocalPosition.X, 1.1f);
    }

    [Fact]
    public void Tiles_come_back_at_the_other_end()
    {
        var tiles = Enumerable.Range(0, 3).Select(static i => new SceneObject($"{i}") { LocalPosition = new Vector3(i * 210f, 0f, 0f) }).ToArray();
        var walk = _game.Add(new MovingWalk { Tiles = tiles });
        for (var i = 0; i < 84; i++) walk.UpdateTile(0.025f);
        Assert.Equal([420f, 0f, 210f], tiles.Select(static tile => MathF.Round(tile.LocalPosition.X)));
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    [InlineData(20, true)]
    [InlineData(21, false)]
    public void Some_things_stand_only_between_two_ranks(long rank, bool isShown)
    {
        var thing = _game.Add(new MapObjectEnableByCondition { MinimumMapRank = 10, MaximumMapRank = 20 });
        // Rank 1 lies outside the range, so the second event has to change what the first one
        // left.
        foreach (var known in new[] { 1L, rank })
        {
            DataManager.Instance.BrevansData.MapRank = known;
            EventManager.Instance.DispatchEvent(EventType.MapRankUpdateComplete);
        }
        Assert.Equal(isShown, thing.Object.IsActive);
    }

    public void Dispose() => _game.Dispose();
}
