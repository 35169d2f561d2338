/*
 * Turns an asset path below the maps folder into a scene. Register hands the asset store a test
 * and a factory for that folder, and both read the path through Find. The factory calls Build,
 * which makes the root with its ground and air, lets AddField, AddLabyrinth or AddArena fill it by
 * map type, and sets cameras and limits on the map component they return. With, Point and Group
 * wrap components in scene objects.
 */
using System.Globalization;
using System.Numerics;

namespace Honeymoor.Game.View.Maps;

/// <summary>
/// Builds the map of every row of the map table. Where monsters, bosses and neighbours stand goes by the kind of map; who
/// they are is in the tables.
/// </summary>
public static partial class MapTemplates
{
    private const string Folder = Core.AssetDirectory + "maps/";

    /// <summary>Units that the horizon sinks while the leader walks from the near edge to the far one.</summary>
    private const float HorizonSink = 6f;

    /// <summary>Offers each map as maps/1/green-field: its id and its ground.</summary>
    public static void Register(Runtime runtime)
    {
        var assets = runtime.Services.Get<Engine.Assets>();
        // The test demands both a row for the id and a known ground. The factory relies on it,
        // hence the null-forgiving mark on the map.
        assets.RegisterFolder(
            Folder,
            path => Find(path).Map is not null && Looks.Of(runtime).Grounds.TryGet(Find(path).Ground, out _),
            path => new Template(() => Build(Find(path).Map!, Find(path).Ground)));
        assets.Register(Core.AssetDirectory + "Asset/Camera/CameraData_2.asset", static () => MapCameras.Boss, inBackground: false);
        assets.Register(Core.AssetDirectory + "icons/chest", static () => With("Box", new TreasureBox("chest", "chest-open")));
    }

    public static SceneObject Build(TableMap map, string groundID)
    {
        var ground = new GroundView(groundID);
        var root = new SceneObject(groundID) { Children = [With("Background", ground), With(FieldMap.EffectName, new AirView(ground))] };
        BaseMap component = map.MapType switch
        {
            eDefineMapType.Field or eDefineMapType.Dungeon => AddField(root, map),
            eDefineMapType.Labyrinth => AddLabyrinth(root, map),
            _ => AddArena(root, map, ground),
        };
        component.CameraDataList = component is ArenaMap ? MapCameras.BattlePresets : MapCameras.Presets;
        component.Background = ground;
        component.MinPivotPosition = new Vector3(map.ServerLocationLimitValue_X_Min, 0f, map.ServerLocationLimitValue_Z_Min);
        component.MaxPivotPosition = new Vector3(map.ServerLocationLimitValue_X_Max, 0f, map.ServerLocationLimitValue_Z_Max);
        component.MinBackgroundPosition = new Vector3(0f, -HorizonSink, 0f);
        component.MaxBackgroundPosition = new Vector3(0f, HorizonSink, 0f);
        root.AddComponent(component);
        return root;
    }

    private static (TableMap? Map, string Ground) Find(string path)
    {
        var parts = path.Split('/');
        // Only plain digits pass as an id, without sign or spaces. "1/green-field" gives row 1 and
        // "green-field", while "1", "x/green-field" and "1/a/b" give no map and an empty ground.
        return parts.Length == 2 && long.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out var id)
            ? (TableManager.Instance.Get<TableMap>(id), parts[1])
            : (null, "");
    }

    private static SceneObject With(string name, Component component, Vector3 position = default)
    {
        var made = new SceneObject(name) { LocalPosition = position };
        made.AddComponent(component);
        return made;
    }

    private static SceneObject Point(float x, float z, SpawnPoint point) => With("SpawnPoint", point, new Vector3(x, 0f, z));

    /// <summary>
    /// The kind is stored on the group alone here. The points receive it, and their link to the
    /// group, when SetSpawnPointList collects them from the children.
    /// </summary>
    private static SceneObject Group(string name, eDefineUnitType type, params ReadOnlySpan<SceneObject> points)
    {
        var group = With(name, new SpawnPointGroup { UnitType = type });
        foreach (var point in points) group.Add(point);
        return group;
    }
}
