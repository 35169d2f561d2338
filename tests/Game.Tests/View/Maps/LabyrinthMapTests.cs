/*
 * Plays floors of the labyrinth and checks their monsters, the trader, portal and box that follow,
 * and where those stand. Each test goes through Enter, which sets up scene, floor and formation,
 * loads the map and waits for monsters. After that, events bring the trader, the portal and the
 * box, and InitializeMap clears the floor for the next one.
 */
using System.Numerics;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Maps;
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.Tests.View.Maps;

public sealed class LabyrinthMapTests : IDisposable
{
    private const long Trader = 1753011, Portal = 1753012;

    private readonly FieldGame _field = new();

    /// <summary>
    /// Floors 9, 10 and 11 show that only the tenth itself changes the kind, not its neighbours.
    /// </summary>
    [Theory]
    [InlineData(1, eDefineUnitType.NormalMonster)]
    [InlineData(9, eDefineUnitType.NormalMonster)]
    [InlineData(10, eDefineUnitType.BossMonster)]
    [InlineData(11, eDefineUnitType.NormalMonster)]
    public void Every_tenth_floor_has_a_guard(long floor, eDefineUnitType type)
    {
        Enter(floor);
        Assert.NotEmpty(FieldGame.Characters.MonsterList);
        Assert.All(FieldGame.Characters.MonsterList, monster => Assert.Equal(type, monster.UnitType));
        // A point that was still at work would mean that the list checked above was incomplete.
        Assert.All(WorldManager.Instance.GetSpawnPoint(type)!, static point => Assert.True(point.SpawnComplete));
        Assert.Equal(HuntingPlayer.Party.Length, FieldGame.Characters.MyHeroList.Count);
    }

    [Fact]
    public void A_cleared_floor_has_a_trader_a_way_out_and_a_box()
    {
        Enter(floor: 1);
        var events = EventManager.Instance;
        events.DispatchEvent(EventType.NPCSpawn, 1L);
        events.DispatchEvent(EventType.Labyrinth_SpawnPortal, Portal);
        _field.Run(0.2f);
        Assert.Equal([Trader, Portal], FieldGame.Characters.NpcList.Select(static npc => npc.Table!.ID));

        // The event carries the floor and the reward but no place, so the place is set beforehand.
        WorldManager.Instance.LabyrinthBoxSpawnPosition = new Vector3(180f, 0f, -80f);
        events.DispatchEvent(EventType.Labyrinth_SpawnBox, 1L,
            new RewardResultPacket { Rewards = [new() { Type = eDefineMetaType.Goods, TID = (long)eDefineGoods.LabyrinthCoin, Amount = 3 }] });
        Assert.True(_field.RunUntil(static () => ResourceManager.Instance.DropItemPool.View!.Children.Count > 10));

        // The box is kept in a local so that it can still be examined once the map has been set up
        // anew.
        var (map, box) = ((LabyrinthMap)FieldGame.Scene.MapObject!, ((LabyrinthMap)FieldGame.Scene.MapObject!).BoxObject!);
        // Without a number the same event takes the trader away, and the portal has to stay.
        events.DispatchEvent(EventType.NPCSpawn);
        Assert.Equal([Portal], FieldGame.Characters.NpcList.Select(static npc => npc.Table!.ID));

        // The picture of this frame shows the next floor already.
        map.InitializeMap();
        Assert.True(box.IsDestroyed);
        _field.Run(0.2f);
        // The gems belong to a pool, so they may remain as children of its view as long as none is
        // active.
        Assert.DoesNotContain(ResourceManager.Instance.DropItemPool.View!.Children, static gem => gem.IsActive);
        Assert.Empty(_field.Game.Host.Errors);
    }

    [Fact]
    public void A_party_of_any_size_leaves_trader_and_way_out_in_sight_and_within_call()
    {
        Enter(floor: 5);
        EventManager.Instance.DispatchEvent(EventType.NPCSpawn, 1L);
        EventManager.Instance.DispatchEvent(EventType.Labyrinth_SpawnPortal, Portal);
        _field.Run(0.2f);
        var camera = CameraManager.Instance.MainCamera!;
        var floor = FieldGame.Map.Table!;
        Assert.Equal(2, FieldGame.Characters.NpcList.Count);
        Assert.All(FieldGame.Characters.NpcList, npc =>
        {
            // Even the feet of those who stand at the very front are above their heads.
            var front = camera.Project(npc.Position with { Z = floor.ServerLocationLimitValue_Z_Min }).Y;
            // Screen y grows downwards. The feet's y plus Bounds.Top gives the top of the figure,
            // which must not lie above the front edge's y.
            Assert.InRange(camera.Project(npc.Position).Y + npc.Skeleton!.Player!.Bounds.Top, front, float.MaxValue);
            // A leader who shoots stays at the entrance, and one who doesn't may end beside the last monster.
            foreach (var x in new[] { 152f, 194f })
            {
                // With the camera centred on the leader, half the narrowest view is as far to the
                // side as an NPC may stand.
                Assert.InRange(Math.Abs(npc.Position.X - x), 0f, MapCameras.NearestWidth / 2f);
                // Measured from the floor's far edge in z, the opposite one to the front used
                // above.
                Assert.InRange(Vector3.Distance(npc.Position, new Vector3(x, 0f, floor.ServerLocationLimitValue_Z_Max)), 0f, npc.GetSearchRange(useInfinity: true));
            }
        });
    }

    public void Dispose() => _field.Dispose();

    /// <summary>
    /// Scene, floor number and formation have to be in place before LoadMap, which builds the floor
    /// from them. The wait ends with the first monster, and the half second after it lets the other
    /// spawn points finish.
    /// </summary>
    private void Enter(long floor)
    {
        WorldManager.Instance.AddScene<GameScene>(GameScene.SceneName, eDefineMapType.Labyrinth);
        DataManager.Instance.LabyrinthFloor = floor;
        DataManager.Instance.SetFormationData(eDefinePresetType.PresetLabyrinth, 0, "1",
            [.. HuntingPlayer.Party.Select(static (id, slot) => (id, (short)slot))]);
        WorldManager.Instance.LoadMap(5301);
        Assert.True(_field.RunUntil(static () => FieldGame.Scene.MapObject is LabyrinthMap && FieldGame.Characters.MonsterList.Count > 0));
        _field.Run(0.5f);
    }
}
