/*
 * Builds a small world of its own and lets a developer page through its maps. OnCreated sets up
 * the managers, clears what the game left and starts loading the tables; Initialize waits for
 * them, builds the maps, fetches the walking character and opens the first map. From then on
 * OnFrame and the overlay both lead to SelectMap and ToggleUI, and the stick moves the character.
 * The maps stay in _maps, where _slot picks the one that is active.
 */
using System.Numerics;
using Honeymoor.Engine.Ui.Immediate;
using Honeymoor.Game.Boot;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Maps;
using Honeymoor.Game.View.Pools;
using Orv;

namespace Honeymoor.Game.DevTools.Scenes;

/// <summary>
/// Shows the ground of every fight, one at a time, with its own camera, land and bend, and one character to walk over it with
/// keys or the stick. It needs neither a player nor a server.
/// </summary>
public sealed class MapEditorScene : Component
{
    public const string SceneName = "MapEditorScene";

    /// <summary>Whoever shows the maps to newcomers as well.</summary>
    private const long Walker = 1100101;

    /// <summary>
    /// Also how far ahead of the character its walking target is set.
    /// </summary>
    private const float WalkSpeed = 100f;

    /// <summary>Steering shorter than this is none.</summary>
    private const float LeastStep = 1e-5f;

    /// <summary>The overlay was laid out for a screen a third as wide as the canvas.</summary>
    private const float Scale = 3f;

    private static readonly SKRect PrevRect = SKRect.Create(10f, 10f, 80f, 30f);
    private static readonly SKRect NextRect = SKRect.Create(95f, 10f, 80f, 30f);
    private static readonly SKRect NameRect = SKRect.Create(185f, 15f, 85f, 30f);
    private static readonly SKRect UiRect = SKRect.Create(10f, 45f, 80f, 30f);

    private readonly List<BaseMap> _maps = [];
    private readonly CustomJoystick _joystick = new();
    private Orv.Character? _character;
    private WorldBendController? _bend;
    private SceneObject? _world;
    /// <summary>
    /// Index into _maps. It changes only in Initialize and SelectMap, which must keep it inside the
    /// list once the maps are built.
    /// </summary>
    private int _slot;
    private bool _drawUI = true;
    /// <summary>
    /// Set at the very end of Initialize, so steering doesn't touch the character before it stands
    /// on a map.
    /// </summary>
    private bool _isInitialized;

    /// <summary>The map on view; none until the tables are there.</summary>
    public BaseMap? CurrentMap => _slot < _maps.Count ? _maps[_slot] : null;

    public int MapCount => _maps.Count;

    public Orv.Character? Character => _character;

    public static void Register(Runtime runtime) => runtime.Scenes.Register(SceneName, static scene => scene.AddNew(SceneName).AddComponent(new MapEditorScene()));

    /// <param name="prev">To the map before; else to the next one.</param>
    public void SelectMap(bool prev)
    {
        // There is no wrapping round: with 3 maps, slot 0 has nothing before it and slot 2 nothing
        // after it. While the list is still empty both directions return here, so the keys do no
        // harm during loading.
        if (prev ? _slot == 0 : _slot >= _maps.Count - 1) return;
        // With only one map, the slot 1 that Initialize starts from lies past the end, and there
        // is no map to leave.
        if (CurrentMap is { } left)
        {
            left.ReturnResources();
            left.Object.SetActive(false);
        }
        _slot += prev ? -1 : 1;
        var map = CurrentMap!;
        WorldManager.Instance.SetMap(map.Table!);
        map.SetBackground();
        map.Object.SetActive(true);
        (_bend!.BendSize, _bend.BendOffset) = map.GetCurvedValue();
        GlobalManager.Instance.Started = true;
        CameraManager.Instance.SetCameraData(map.GetCameraData(0));
        CharacterManager.Instance.SetMyLeader(_character);
        if (_character is null) return;
        // The agent is off while the character is carried to another map, and on again only when
        // it stands there.
        _character.SetNavMeshAgentEnabled(false);
        if (FindSpawnPoint(map) is { } point) point.SamplePosition(_character);
        else _character.Object.Position = (map.MinPivotPosition + map.MaxPivotPosition) / 2f;
        _character.SetNavMeshAgentEnabled(true);
    }

    protected override void OnCreated()
    {
        // The managers come first, because LeaveGame and the lines after it use their instances.
        ManagerSet.Create(Runtime);
        DeveloperScenes.LeaveGame();
        (_world, _bend) = BattleWorld.AddTo(Object.Scene!);
        WorldManager.Instance.WorldBendController = _bend;
        WorldManager.Instance.Joystick = _joystick;
        DataManager.Instance.LoadData();
        var tables = TableManager.Instance.LoadDataAsync();
        var overlay = new Control("Overlay");
        overlay.AddComponent(new Gui(DrawOverlay));
        Object.Scene!.Add(new Control("Canvas") { Children = [_joystick, overlay] }.With(new Canvas()));
        StartRoutine(Initialize(tables));
    }

    protected override void OnDestroyed()
    {
        // The manager may be gone already, and the stick is taken away only if it is still this
        // scene's, so one set by somebody else stays.
        if (WorldManager.InstanceOrNone is { } world && world.Joystick == _joystick) world.Joystick = null;
    }

    protected override void OnFrame()
    {
        var input = Runtime.Input;
        if (input.WasPressed(Key.Digit1)) SelectMap(prev: true);
        if (input.WasPressed(Key.Digit2)) SelectMap(prev: false);
        if (input.WasPressed(Key.Digit3)) ToggleUI();
        if (!_isInitialized || _character is null) return;
        if (_joystick.TryGetSteering(out var direction))
        {
            _character.PlaySkeletonAnimation(CharacterActionType.Move);
            // The stick is flat, so its Y becomes Z, along the ground.
            SetWalkStep(_character, new Vector3(direction.X, 0f, direction.Y));
        }
        else
        {
            _character.ResetTarget();
            // The walking target lies well ahead, so without dropping the path the character would
            // walk on after the stick is let go.
            _character.StopNavMeshPath();
            _character.PlaySkeletonAnimation(CharacterActionType.Idle, "Idle", loop: true);
        }
    }

    private IEnumerator<Wait> Initialize(Task tables)
    {
        yield return Wait.For(tables);
        BuildMaps();
        yield return Wait.For(SetCharacter());
        // SelectMap returns at once when asked for the map before slot 0. Starting at 1 and
        // stepping back makes it do its whole work for the first map.
        _slot = 1;
        SelectMap(prev: true);
        _isInitialized = true;
    }

    /// <summary>One map for each ground on which somebody fights.</summary>
    private void BuildMaps()
    {
        var grounds = new HashSet<string>(StringComparer.Ordinal);
        foreach (var row in TableManager.Instance.Rows<TableMap>())
        {
            // Rows whose templates end alike share a ground: "Day/Forest" and "Night/Forest" both
            // give "Forest", and only the first row gets a map and becomes its table.
            var ground = row.Template.Split('/')[^1];
            if (!grounds.Add(ground)) continue;
            var made = MapTemplates.Build(row, ground);
            // Hidden before it joins the world, so that only SelectMap brings a map into view.
            made.SetActive(false);
            Silence(made);
            _world!.Add(made);
            var map = made.GetComponent<BaseMap>()!;
            map.Table = row;
            _maps.Add(map);
        }
    }

    /// <summary>Nobody else appears on the map.</summary>
    private static void Silence(SceneObject map)
    {
        var points = new List<SpawnPoint>();
        map.CollectComponents(points);
        foreach (var point in points) point.Object.Parent?.SetActive(false);
    }

    private IEnumerator<Wait> SetCharacter()
    {
        var row = TableManager.Instance.Get<TableCharacter>(Walker);
        // If the pool gives no character, _character stays none; the maps can still be paged
        // through, and OnFrame leaves out the walking.
        if (ResourceManager.Instance.CharacterPool.GetResourceByTable(row, row?.Template ?? "") is not { } character) yield break;
        _character = character;
        character.InitActor(TeamType.TeamNPC);
        character.SetCharacterLayer();
        character.StopNavMeshPath();
        character.PlaySkeletonAnimation(CharacterActionType.Appear);
        character.SetNavMeshAgentEnabled(false);
        character.HideHud();
        yield return Wait.NextFrame;
        character.SetNavMeshAgentEnabled(true);
    }

    private static SpawnPoint? FindSpawnPoint(BaseMap map)
    {
        var points = new List<SpawnPoint>();
        map.Object.CollectComponents(points);
        // Looks at the point's own flag, not at its parent's. Silence switches off the parents, so
        // the points can still be found here although nobody appears at them.
        return points.Find(static point => point is { Enabled: true, Object.ActiveSelf: true });
    }

    private static void SetWalkStep(Orv.Character character, Vector3 direction)
    {
        var length = direction.Length();
        // Dividing by the length keeps the direction alone, so a half-pushed stick walks as fast
        // as a full one: (3, 0, 4) has length 5 and sets the target (60, 0, 80) away. A tiny
        // length would make the division meaningless, so the target is then the character's own
        // place.
        var target = character.Position + (length <= LeastStep ? Vector3.Zero : direction / length * WalkSpeed);
        // When the target is refused, the nearest point found on the walkable ground is tried
        // instead.
        if (!character.SetNavMeshDestination(target, WalkSpeed) && Orv.Character.GetNavMeshSamplePosition(target, WalkSpeed, out var nearest))
            character.SetNavMeshDestination(nearest, WalkSpeed);
    }

    private void ToggleUI()
    {
        // Turning the overlay off also hides the character's skeleton and makes the stick
        // transparent. The buttons are then no longer drawn, so the key 3 is the way back.
        _drawUI = !_drawUI;
        _character?.Skeleton?.Object.SetActive(_drawUI);
        _joystick.Opacity = _drawUI ? 1f : 0f;
    }

    private void DrawOverlay(Gui gui)
    {
        if (!_drawUI) return;
        if (Button(gui, PrevRect, "Prev (1)")) SelectMap(prev: true);
        if (Button(gui, NextRect, "Next (2)")) SelectMap(prev: false);
        if (Button(gui, UiRect, "Off UI (3)")) ToggleUI();
        Begin(gui, NameRect);
        gui.Label(CurrentMap?.Object.Name ?? "");
        gui.EndArea();
    }

    private static bool Button(Gui gui, SKRect place, string text)
    {
        Begin(gui, place);
        var isPressed = gui.Button(text);
        gui.EndArea();
        return isPressed;
    }

    /// <summary>
    /// Turns layout units into those of the canvas: 80 by 30 at (10, 10) becomes 240 by 90 at (30,
    /// 30).
    /// </summary>
    private static void Begin(Gui gui, SKRect place) =>
        gui.BeginArea(place.Left * Scale, place.Top * Scale, place.Width * Scale, place.Height * Scale);
}
