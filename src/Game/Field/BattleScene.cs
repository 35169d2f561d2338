using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Field;

/// <summary>
/// Base of the scenes in which fights are seen: a world with its camera, its bend and the pools of its figures. It builds each
/// map that the world names and takes it down again. A scene says in <see cref="Begin"/> what happens on a map that stands.
/// </summary>
public abstract class BattleScene : BaseScene
{
    private const double FirstMinute = 60;

    private SceneObject? _world;
    private Routine? _entering;
    private bool _isEntering;

    /// <summary>The map that has been entered; none between maps.</summary>
    public BaseMap? MapObject { get; private set; }

    protected static WorldManager World => WorldManager.Instance;

    /// <summary>Bends the ground of the present map.</summary>
    protected WorldBendController Bend { get; private set; } = null!;

    public override void PauseScene()
    {
        SoundManager.Instance.PauseEffect(World.Pause);
        ResourceManager.Instance.SetViewPause(World.Pause);
        MapObject?.SetPause(World.Pause);
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.EnterMap:
                EnterMap();
                break;
            case EventType.ExitMap:
                ExitMap();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    /// <summary>Builds the map that the world names, in some frames.</summary>
    public virtual void EnterMap()
    {
        _entering?.Stop();
        _isEntering = true;
        _entering = StartRoutine(Enter());
    }

    /// <summary>Takes the map down with all that stands on it.</summary>
    public virtual void ExitMap()
    {
        CharacterManager.Instance.NeedUpdateBehaviorManager = false;
        SimulationManager.Instance.Context.Clear();
        if (MapObject is not { } map) return;
        SetLoadingPopupEnabled(true);
        SoundManager.Instance.StopMusic();
        SoundManager.Instance.StopEffect();
        // The map first: its points know their characters, and whatever is left then belongs to nobody.
        map.ReturnResources();
        ResourceManager.Instance.ReturnViewResources(character: true);
        map.Object.DestroyNow();
        MapObject = null;
    }

    /// <summary>The map stands and is bent; the curtain is still closed.</summary>
    protected abstract void Begin(BaseMap map, TableMap row);

    /// <summary>The last step of entering, whether there is a map or not.</summary>
    protected virtual void OnEntered() { }

    protected override void OnCreated()
    {
        (_world, Bend) = BattleWorld.AddTo(Object.Scene!);
        base.OnCreated();
    }

    protected override void OnStart()
    {
        Clock.Scale = 1f;
        World.WorldBendController = Bend;
        base.OnStart();
    }

    protected override void OnDestroyed()
    {
        // The next load waits for this one, which will never come to its end.
        if (_isEntering) WorldManager.InstanceOrNone?.LoadMapComplete();
        base.OnDestroyed();
    }

    private IEnumerator<Wait> Enter()
    {
        SetLoadingPopupEnabled(true);
        ExitMap();
        if (World.MapTable is not { } row) yield break;
        var made = Core.InstantiateAsync(row.Template, _world);
        if (made.Result?.GetComponent<BaseMap>() is { } map)
        {
            MapObject = map;
            map.Table = row;
            map.ReturnResources();
            // Shown at once, the ground would be painted within the next frame.
            if (map is { Background: { } background, ChosenCamera: { } view }) yield return Wait.For(background.PrepareAsync(view));
            // The land may be painted already, but a curtain that nobody has seen yet hides nothing, and wouldn't wait for what is to lie over the map.
            yield return Wait.NextFrame;
            // The curtain is closed, so nobody sees the frame that this holds up. Who has just begun has nothing to give back.
            if (Runtime.Services.Get<Device>().HasWindow && Clock.RealTime > FirstMinute) FreeMemory.GiveBack();
            if (map.Exists())
            {
                map.SetBackground();
                // The land comes first; the party and its controls follow in the next frame.
                yield return Wait.NextFrame;
            }
            if (GlobalManager.Instance.Quitted) yield break;
            if (!map.Exists())
            {
                // Something else has led away meanwhile, and its map waits for this one.
                EndEntering();
                yield break;
            }
            Bend.Enabled = true;
            (Bend.BendSize, Bend.BendOffset) = map.GetCurvedValue();
            Begin(map, row);
            Runtime.Log.Info($"Map {row.ID} entered");
        }
        else World.OfferWayBack();
        CameraManager.Instance.StopSequence();
        CameraManager.Instance.ResetFollowTarget();
        World.AutoSpawnPaused = false;
        OnEntered();
        EndEntering();
    }

    private void EndEntering()
    {
        _isEntering = false;
        World.LoadMapComplete();
    }
}
