/*
 * Sets up a stage without a running game and fills it from a script file. On creation it makes the
 * managers, leaves the game and starts a routine that loads the tables, builds the map, sets the
 * camera and places the props. The sequence that plays the events is added last, so no event can
 * meet a half-built stage. Props are found by name, both for their groups here and for the events
 * later, so names should be unique.
 */
using System.Numerics;
using Honeymoor.Game.Boot;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Drops;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.DevTools.Scenes;

/// <summary>
/// A stage for pictures and short films: figures of the game play what a file tells them, without a player, a server or
/// anything of the game's screens.
/// </summary>
public sealed class AdMakerScene : Component
{
    public const string SceneName = "AdMakerScene";

    /// <summary>
    /// The map table must have a row with this number, or the preparation ends with an exception.
    /// </summary>
    private const long Stage = 9999;
    private static readonly string Script = Path.Combine(AppContext.BaseDirectory, "content", "stages", "meadow.json");

    /// <summary>None until everything is there.</summary>
    public AdMakerSequence? Sequence { get; private set; }

    public static void Register(Runtime runtime) => runtime.Scenes.Register(SceneName, static scene => scene.AddNew(SceneName).AddComponent(new AdMakerScene()));

    protected override void OnCreated()
    {
        ManagerSet.Create(Runtime);
        DeveloperScenes.LeaveGame();
        StartRoutine(Prepare());
    }

    private IEnumerator<Wait> Prepare()
    {
        DataManager.Instance.LoadData();
        // The map row and the characters' templates are read from the tables below, so nothing can
        // be built before these are loaded.
        yield return Wait.For(TableManager.Instance.LoadDataAsync());
        var (stage, bend) = BattleWorld.AddTo(Object.Scene!);
        var world = WorldManager.Instance;
        world.WorldBendController = bend;
        var script = AdMakerAsset.Read(File.ReadAllText(Script));
        var row = TableManager.Instance.Get<TableMap>(Stage) ?? throw new InvalidDataException($"There is no map {Stage}.");
        world.SetMap(row);
        // Only the last part of the template's path names the map: "a/b/c" gives "c".
        var map = MapTemplates.Build(row, row.Template.Split('/')[^1]);
        stage.Add(map);
        var baseMap = map.GetComponent<BaseMap>()!;
        baseMap.Table = row;
        baseMap.SetBackground();
        (bend.BendSize, bend.BendOffset) = baseMap.GetCurvedValue();
        CameraManager.Instance.SetCameraData(null);
        CameraManager.Instance.SetCameraEnabled(true);
        GlobalManager.Instance.Started = true;
        world.SetSemiPause(false);
        var canvas = new Control("Canvas").With(new Canvas());
        Object.Scene!.Add(canvas);
        var props = Place(script.Props, stage, canvas);
        // Puppets take their dress when they first stand on the stage, also those who come later.
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        // Hidden props are placed active and switched off only now, because a puppet that had
        // never stood on the stage would lack its dress when an event shows it.
        foreach (var prop in script.Props.Where(static prop => prop.IsHidden)) props.Find(placed => placed.Name == prop.Name).Object.SetActive(false);
        Sequence = Object.AddComponent(new AdMakerSequence(script, props));
    }

    /// <summary>Puts everything in its place, groups first.</summary>
    private static List<(string Name, SceneObject Object)> Place(IReadOnlyList<AdMakerProp> props, SceneObject world, Control canvas)
    {
        var placed = new List<(string Name, SceneObject Object)>();
        // A group is looked for only among the props placed so far, so it must come before its
        // members in the file. A prop whose group isn't found goes straight into the world.
        foreach (var prop in props)
        {
            var made = Make(prop);
            made.Name = prop.Name;
            // The place is local to the parent: a member with X 2 in a group with X 5 stands at 7.
            made.LocalPosition = new Vector3(prop.X, 0f, prop.Z);
            if (prop.IsGauge) canvas.Add(made);
            else (placed.Find(other => other.Name == prop.Group).Object ?? world).Add(made);
            placed.Add((prop.Name, made));
        }
        return placed;
    }

    /// <summary>
    /// The first kind that fits wins: a gauge, then a drop, then a plain object for TID 0, and a
    /// puppet for the rest. A gauge therefore ignores its TID, and a TID without a character or
    /// template throws.
    /// </summary>
    private static SceneObject Make(AdMakerProp prop)
    {
        if (prop.IsGauge) return new Gauge { Width = 700f, Height = 44f, Anchor = Anchor.TopCenter, Offset = new(0f, 160f) };
        if (prop.Drop.Length > 0)
        {
            var drop = DropItem.CreateTemplate();
            drop.GetComponent<DropVisual>()!.Icon = prop.Drop;
            return drop;
        }
        if (prop.TID == 0) return new SceneObject();
        var figure = TableManager.Instance.Get<TableCharacter>(prop.TID)?.Template ?? throw new InvalidOperationException($"There is no character {prop.TID}.");
        var puppet = CharacterTemplate.Build(figure.Split('/')[^1]);
        // Events for characters look up this component beside the puppet itself, so they reach
        // only figures made here with a TID.
        puppet.AddComponent(new AdMakerCharacter { TID = prop.TID, FaceRight = prop.FaceRight });
        return puppet;
    }
}
