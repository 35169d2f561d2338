using System.Numerics;
using Common;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Framework;

/// <summary>
/// Leads the world's camera: it keeps the party in sight, or what a story wants to be seen, as the present preset says, and goes
/// from preset to preset in real time. While it shows a scene of a story the world holds still.
/// </summary>
public sealed class CameraManager : PersistentManager<CameraManager>
{
    /// <summary>World units by which somebody may leave the sight before the camera goes after them.</summary>
    private const float Patience = 1f;

    /// <summary>World units from the middle of the widest picture to its edge. There is no way to a leader who is beyond it.</summary>
    private const float WidestReach = 45f;

    /// <summary>How quickly the camera glides, and how quickly it comes after a leader whom the player steers.</summary>
    private const float Pull = 2.5f, SteeredPull = 8f;

    private CameraAsset? _cameraData;
    private CameraAsset? _nextCameraData;
    private SceneObject? _followTarget;
    private Tween? _sequence;
    private bool _tweenerReserved;
    private long _cameraDataNum = -1;

    /// <summary>Where the camera looks on its way beside the party, and how fast it goes there; 0 while it stands.</summary>
    private float? _lookedAt;
    private float _speed;

    /// <summary>The camera that was placed last. Another one is still where it was made.</summary>
    private WorldCamera? _placed;

    /// <summary>The camera of the present map; it puts itself here.</summary>
    public WorldCamera? MainCamera { get; set; }

    public bool CameraEnabled { get; private set; } = true;

    public bool FollowEnabled { get; private set; } = true;

    public CameraAsset? CameraData => _cameraData;

    public bool SequencePlaying => _sequence is { IsRunning: true, IsPaused: false };

    public override int LateOrder => ManagerOrder.LateCamera;

    private IGameWorld? World => Runtime.Services.Find<IGameWorld>();

    public void SetCameraEnabled(bool enabled)
    {
        CameraEnabled = enabled;
        FollowEnabled = true;
    }

    public void SetFollowEnabled(bool enabled) => FollowEnabled = enabled;

    public void SetTweenerReserved(bool reserved) => _tweenerReserved = reserved;

    /// <summary>A story has taken the camera and will give it back.</summary>
    public bool HasNextCameraData() => _nextCameraData is not null;

    /// <summary>Ends what a story shows; the camera gets back the preset that the story took it from.</summary>
    public void ResetFollowTarget()
    {
        _cameraData = _nextCameraData ?? _cameraData;
        _followTarget = null;
        _nextCameraData = null;
        _tweenerReserved = false;
        // A map that begins shows its party at once.
        _lookedAt = null;
    }

    /// <summary>Changes the preset; from one to another the camera moves. While a story has the camera, that waits for its end.</summary>
    public void SetCameraData(CameraAsset? preset)
    {
        if (HasNextCameraData())
        {
            _nextCameraData = preset;
            if (preset is not null) return;
        }
        if (preset == _cameraData) return;
        if (preset is not null && _cameraData is not null) _tweenerReserved = true;
        _cameraData = preset;
    }

    /// <summary>
    /// Shows a target as a numbered preset says, holds the world meanwhile and then goes back. False when there is no such
    /// preset, or none to go back to.
    /// </summary>
    public bool SetCameraData(long number, SceneObject target)
    {
        if (_cameraData is null || Core.LoadAsset<CameraAsset>($"Asset/Camera/CameraData_{number}.asset") is not { } preset) return false;
        _cameraDataNum = number;
        _followTarget = target;
        _nextCameraData ??= _cameraData;
        _cameraData = preset;
        // Its end is what lets the world go on, so the camera moves even from a preset to the same one.
        _tweenerReserved = true;
        World?.SetSemiPause(true);
        return true;
    }

    /// <summary>Shows where a quest takes place. When it can't be shown, the quest goes on as if it had been.</summary>
    public void SetQuestCameraData(long questID, long cameraNum)
    {
        if (World?.FindQuestSpawnPoint(questID) is not { } target) return;
        var quests = Runtime.Services.Find<IQuestProgress>();
        quests?.UpdateQuestPlayed(eDefineConditionType.MoveCamera, cameraNum);
        if (!SetCameraData(cameraNum, target)) quests?.UpdateQuest(eDefineConditionType.MoveCamera, cameraNum, 1);
    }

    /// <summary>Places the camera at once.</summary>
    public void SetCameraPosition(CameraAsset preset, Vector3 point)
    {
        if (MainCamera.Exists()) Place(MainCamera, new Pose(preset.Fov, preset.PlaceAt(point), preset.Rotation));
    }

    public void StopSequence()
    {
        _sequence?.Stop();
        _sequence = null;
    }

    public void PauseSequence(bool pause)
    {
        if (pause) _sequence?.Pause();
        else _sequence?.Resume();
    }

    /// <summary>
    /// The camera has arrived, or something that plays a part in the scene has played it. Once all have, the camera goes
    /// back and the world goes on.
    /// </summary>
    public void OnCompleteSequence()
    {
        if (HasNextCameraData() && World?.PlaySemiPause() != false)
        {
            ResetFollowTarget();
            if (World is { } world)
            {
                world.Pivot = world.Leader;
                world.SetSemiPause(false);
            }
            Runtime.Services.Find<IQuestProgress>()?.UpdateQuest(eDefineConditionType.MoveCamera, _cameraDataNum, 1);
            if (_cameraDataNum == TableManager.Instance.TableConstant?.BossCameraNum) EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawnedComplete);
        }
        EventManager.Instance.DispatchEvent(EventType.CameraSequenceComplete);
    }

    protected override void OnLateFrame()
    {
        if (!GlobalManager.Instance.Started || !CameraEnabled || !MainCamera.Exists()) return;
        var reserved = _tweenerReserved;
        _tweenerReserved = false;
        KeepPartyInSight();
        if (_cameraData is not { } preset || _sequence is { IsRunning: true }) return;
        if (reserved) Blend(MainCamera, preset);
        else Place(MainCamera, TargetOf(preset));
    }

    private void Place(WorldCamera camera, in Pose pose)
    {
        _placed = camera;
        camera.FieldOfView = pose.Fov;
        camera.Place = pose.Position;
        (camera.Pitch, camera.Yaw) = (pose.Rotation.X, pose.Rotation.Y);
        camera.Aim();
    }

    private Vector3 FollowedPoint()
    {
        if (!FollowEnabled) return Vector3.Zero;
        if (_followTarget.Exists()) return _followTarget.Position;
        if (World is not { } world) return Vector3.Zero;
        if (!world.IsSimulationMap && world.Leader is { } leader && leader.Exists()) return leader.Position with { X = _lookedAt ?? leader.Position.X };
        var followed = world.IsSimulationMap ? world.Pivot : null;
        return (followed.Exists() ? followed : world.SpawnPoint)?.Position ?? Vector3.Zero;
    }

    /// <summary>The camera stands as long as it can, and then glides to the next place where it sees most.</summary>
    private void KeepPartyInSight()
    {
        if (World is not { IsSimulationMap: false, Leader: { } leader, Sight: { } sight })
        {
            _lookedAt = null;
            return;
        }
        if (_lookedAt is not { } place || MathF.Abs(place - leader.Position.X) > WidestReach)
        {
            (_lookedAt, _speed) = (sight.FindBest(leader.Position.X), 0f);
            return;
        }
        if (_speed == 0f && place >= sight.Left - Patience && place <= sight.Right + Patience) return;
        // As a spring that never swings over, however long a frame takes.
        var best = sight.FindBest(place);
        var (way, pull, seconds) = (place - best, sight.IsSteered ? SteeredPull : Pull, Runtime.Clock.Delta);
        var push = _speed + way * pull;
        var rest = MathF.Exp(-pull * seconds);
        _lookedAt = best + (way + push * seconds) * rest;
        _speed = (_speed - push * pull * seconds) * rest;
        if (MathF.Abs(way) < 0.1f && MathF.Abs(_speed) < 0.3f) _speed = 0f;
    }

    private Pose TargetOf(CameraAsset preset) => new(preset.Fov, preset.PlaceAt(FollowedPoint()), preset.Rotation);

    /// <summary>Goes to a preset, and on the way keeps up with whoever it follows.</summary>
    private void Blend(WorldCamera camera, CameraAsset preset)
    {
        // A new map has no way to go from.
        if (camera != _placed) Place(camera, TargetOf(preset));
        var from = new Pose(camera.FieldOfView, camera.Place, new Vector3(camera.Pitch, camera.Yaw, 0f));
        _sequence = Object.Animate(0f, 1f, preset.Duration, part => Place(camera, Pose.Between(from, TargetOf(preset), part)))
            .With(preset.Ease).InRealTime().Then(OnCompleteSequence);
    }

    private readonly record struct Pose(float Fov, Vector3 Position, Vector3 Rotation)
    {
        public static Pose Between(in Pose a, in Pose b, float part) =>
            new(float.Lerp(a.Fov, b.Fov, part), Vector3.Lerp(a.Position, b.Position, part), Vector3.Lerp(a.Rotation, b.Rotation, part));
    }
}
