using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Drops;
using Honeymoor.Game.View.Effects;
using Honeymoor.Game.View.Maps;
using Honeymoor.Game.View.Pools;
using Shared.StaticData;
using Shared.Util;

namespace Honeymoor.Game.Field;

/// <summary>
/// Owns the running world: its map and the queue of the next ones, what holds it still, where characters appear, and the
/// clocks of bosses and summoned monsters.
/// </summary>
public sealed partial class WorldManager : PersistentManager<WorldManager>, IGameWorld
{
    private readonly ConcurrentQueue<Action> _reservedMapLoad = new();

    /// <summary>For each kind of map the scene in which it is played.</summary>
    private readonly Dictionary<eDefineMapType, string> _scenes = [];

    private bool _isMapLoading;

    /// <summary>The party has left its map, and only the server knows the next one.</summary>
    private bool _isAwaited;

    /// <summary>The field has begun; the title ends it.</summary>
    public bool Playing { get; set; }

    /// <summary>None in scenes that aren't steered.</summary>
    public CustomJoystick? Joystick { get; set; }

    public int WorldID { get; set; }

    public FieldNews News { get; } = new();

    /// <summary>The row of the current map; none before the first one.</summary>
    public TableMap? MapTable { get; private set; }

    public TableMap? MapTablePrev { get; set; }

    /// <summary>The floor of the current map, where characters can walk.</summary>
    public WalkGround Floor { get; } = new();

    /// <summary>At the end of the frame the player's own map on the field is loaded.</summary>
    public bool MapLoadReserved { get; set; }

    /// <summary>No spawn point makes new characters; holds from the start of a load until the scene has entered the map.</summary>
    public bool AutoSpawnPaused { get; set; }

    /// <summary>The scene that shows its own battles on every map while it is open; none lets each kind of map have its scene.</summary>
    public string? HeldScene { get; set; }

    /// <summary>None in scenes whose world is flat.</summary>
    public WorldBendController? WorldBendController { get; set; }

    /// <summary>What the camera follows in simulated battles, and whom the view of the field goes by.</summary>
    public SceneObject? WorldBendPivot { get; set; }

    /// <summary>The current map shows a battle that runs in the simulation, at any speed.</summary>
    public bool IsSimulationMap => HeldScene is not null
        || MapTable is
        {
            MapType: eDefineMapType.Arena or eDefineMapType.Tower or eDefineMapType.RuinsOfChaos or eDefineMapType.BossRush or eDefineMapType.Special,
        };

    public bool IsElsewhere => !_isAwaited && MapTable is { MapType: not eDefineMapType.Field };

    /// <summary>The party looks for its enemies by itself.</summary>
    public bool IsAutoPlay => MapTable?.MapType switch
    {
        eDefineMapType.Tower => DataManager.Instance.TowerAutoPlaying,
        eDefineMapType.Dungeon => DataManager.Instance.DungeonAutoPlaying,
        _ => DataManager.Instance.AutoPlaying,
    };

    /// <summary>What keeps real time at any speed of the game goes this much faster than the game's clock.</summary>
    public float TimeScale => Clock.Scale == 1f ? 1f : 1f / Clock.Scale;

    public override int LateOrder => ManagerOrder.LateMapLoad;

    SceneObject? IGameWorld.Leader => CharacterManager.Instance.MyLeader is { } leader && leader.Exists() ? leader.Object : null;

    Sight? IGameWorld.Sight => CameraManager.Instance.MainCamera is { } camera ? PartySight.Find(CharacterManager.Instance, camera) : null;

    bool IGameWorld.IsMyLeaderAlive => CharacterManager.Instance.IsMyLeaderAlive();

    SceneObject? IGameWorld.SpawnPoint => CharacterManager.Instance.MySpawnPoint is { } point && point.Exists() ? point.Object : null;

    SceneObject? IGameWorld.Pivot
    {
        get => WorldBendPivot;
        set => WorldBendPivot = value;
    }

    /// <summary>Where a point of the world is seen.</summary>
    public Vector3 GetWorldBendPosition(Vector3 position) =>
        WorldBendController.Exists() && WorldBendController.IsActiveAndEnabled ? WorldBendController.Transform(position) : position;

    /// <summary>
    /// Says in which scene maps of some kinds are played, in place of what was said before. A map of a kind without a scene is one
    /// that isn't there.
    /// </summary>
    public void AddScene<T>(string name, params ReadOnlySpan<eDefineMapType> mapTypes) where T : BattleScene, new()
    {
        if (!Runtime.Scenes.CanLoad(name)) BaseScene.Register<T>(Runtime, name);
        foreach (var type in mapTypes) _scenes[type] = name;
    }

    /// <summary>Loads the map that the player's state names when the load begins.</summary>
    public void LoadMap() => LoadMap(() => LoadMapInternal(DataManager.Instance.MapID));

    public void LoadMap(long mapID) => LoadMap(() => LoadMapInternal(mapID));

    /// <summary>Looks where the party is only when the load's turn comes: another fight may be on its way.</summary>
    public void FollowPlayer()
    {
        var entered = DataManager.Instance.MapID;
        // The way into the maze is paid, so a step on the field that the server answers right after it waits for the way back.
        var isMaze = TableManager.Instance.Get<TableMap>(entered) is { MapType: eDefineMapType.Labyrinth };
        LoadMap(() =>
        {
            if (IsElsewhere) LoadMapComplete();
            else LoadMapInternal(isMaze ? entered : DataManager.Instance.MapID);
        });
    }

    /// <summary>The party has left its map and asked the server for the next one.</summary>
    public void AwaitMap() => _isAwaited = true;

    /// <summary>Queues a load. Loads run one after the other, and at most one begins in a frame.</summary>
    public void LoadMap(Action load) => _reservedMapLoad.Enqueue(load);

    /// <summary>Whether the player is on the way to a map. What is still to be seen of the one before shows nothing new.</summary>
    public bool IsOnTheWay => _isMapLoading || _isAwaited || MapLoadReserved || _reservedMapLoad.Count > 0;

    /// <summary>The scene has entered its map, so the next load may begin.</summary>
    public void LoadMapComplete() => _isMapLoading = false;

    /// <summary>The map that was to be entered isn't there. Tells the player, and leads back to one that is.</summary>
    public void OfferWayBack()
    {
        var lost = MapTable;
        FrameworkEvents.Loading.Raise(false);
        SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, "UI_Hud_NoWay_Title", "UI_Hud_NoWay_Desc", "UI_Hud_NoWay_Back", "")
            ?.AddOnClosed(() => TurnBack(lost));
    }

    /// <summary>Asks the server to move the player to a map that they have reached.</summary>
    public void ReqEnterMap(long id)
    {
        if (DataManager.Instance.FindMapData(id) is not { } map) return;
        // Another rank of the same map begins in place: nothing loads, so nobody would take the waiting sign away.
        if (id != DataManager.Instance.MapID)
        {
            FrameworkEvents.Loading.Raise(true);
            EventManager.Instance.DispatchEvent(EventType.ExitMap);
            AwaitMap();
        }
        // Whoever fights elsewhere is led back to it.
        else if (IsElsewhere) DataManager.Instance.SwitchMap(id);
        DataManager.Instance.Requests?.ReqEnterMap(id, map.Rank);
    }

    /// <summary>A world by the language its number begins with: 1203 is the third of language 12.</summary>
    public static string GetServerName(int world)
    {
        var digits = world.ToString(CultureInfo.InvariantCulture);
        if (digits.Length < 3) return digits;
        var (language, number) = (int.Parse(digits.AsSpan(0, 2), CultureInfo.InvariantCulture), int.Parse(digits.AsSpan(2), CultureInfo.InvariantCulture));
        var code = TableManager.Instance.Get<TableLanguage>(language)?.Code;
        return string.Create(CultureInfo.InvariantCulture, $"{code?.ToUpperInvariant() ?? digits[..2]}{number}");
    }

    /// <summary>Stands on a map that a scene has built itself.</summary>
    internal void SetMap(TableMap map)
    {
        MapTable = map;
        SetFloor(map);
    }

    internal void LoadMapInternal(long mapID)
    {
        MapTablePrev = MapTable;
        (AutoSpawnPaused, _isAwaited) = (true, false);
        MapTable = TableManager.Instance.Get<TableMap>(mapID);
        Clock.Scale = 1f;
        if (MapTable is not { } map || (HeldScene ?? _scenes.GetValueOrDefault(map.MapType)) is not { } scene)
        {
            // Nobody will enter this map, so nobody else would let the next load begin.
            Runtime.Log.Error(MapTable is null ? $"There is no map {mapID}." : $"There is no scene for maps like {mapID}.");
            LoadMapComplete();
            OfferWayBack();
            return;
        }
        SetFloor(map);
        if (scene != GlobalManager.Instance.GetLastScene()?.Name)
        {
            ClearPools();
            GlobalManager.Instance.LoadScene(scene, completeFunc: static () => EventManager.Instance.DispatchEvent(EventType.EnterMap));
            // The change of the scene has emptied the bus. Screens that show something at once say so after this one has heard of it.
            EventManager.Instance.AddListener(News, EventManager.MapOrder);
            return;
        }
        // Another rank of the same map goes on with the same characters.
        if (MapTablePrev?.ID != map.ID) ClearPools();
        EventManager.Instance.DispatchEvent(EventType.EnterMap);
    }

    protected override void OnBecameInstance()
    {
        Runtime.Services.Add<IGameWorld>(this);
        MapTemplates.Register(Runtime);
        EffectTemplates.Register(Runtime);
        BattleScenes.Register(this);
    }

    protected override void OnLateFrame()
    {
        if (MapLoadReserved)
        {
            MapLoadReserved = false;
            LoadMap();
        }
        if (_isMapLoading || !_reservedMapLoad.TryDequeue(out var load)) return;
        _isMapLoading = true;
        load();
    }

    /// <summary>Whatever waits in the pools is made anew when it is needed again.</summary>
    internal static void ClearPools()
    {
        ResourceManager.Instance.ClearResourcePool();
        ResourceManager.Instance.DropItemPool.AddData(DropItem.CreateTemplate);
    }

    /// <summary>To the map before, or to where everybody begins.</summary>
    private void TurnBack(TableMap? lost)
    {
        var player = DataManager.Instance;
        var back = MapTablePrev is { MapType: eDefineMapType.Field } before && before != lost
            ? before
            : TableManager.Instance.Group<MapDataGroup>()?.GetTableByRegionRank(1);
        if (back is null) return;
        // Whoever is still there for the server only has to be shown it again.
        if (player.MapID == back.ID)
        {
            LoadMap();
            return;
        }
        AwaitMap();
        player.Requests?.ReqEnterMap(back.ID, Math.Clamp(player.MapRank, back.StartRank, back.MaxRank));
    }

    private void SetFloor(TableMap map)
    {
        var (left, right) = (map.ServerLocationLimitValue_X_Min, map.ServerLocationLimitValue_X_Max);
        var (near, far) = (map.ServerLocationLimitValue_Z_Min, map.ServerLocationLimitValue_Z_Max);
        Floor.Clear();
        Floor.AddRectangle(left, near, right, far);
        SimulationManager.Instance.Context.SetMapRect(new Rect(far, near, left, right));
    }
}
