using System.Numerics;
using Common;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Framework;

/// <summary>
/// Leads the world's camera: it follows the leader, or what a story wants to be seen, as the present preset says, and goes
/// from preset to preset in real time. While it shows a scene of a story the world holds still.
/// </summary>
public sealed class CameraManager : PersistentManager<CameraManager>
{
    /// <summary>So far from the middle of the screen everybody is well in sight, in world units.</summary>
    private const float ClearReach = 17f;

    /// <summary>So far from the middle of the screen somebody is still seen, in world units.</summary>
    private const float SeenReach = 36f;

    /// <summary>World units a second.</summary>
    private const float LeadSpeed = 40f;

    private CameraAsset? _cameraData;
    private CameraAsset? _nextCameraData;
    private SceneObject? _followTarget;
    private Tween? _sequence;
    private bool _tweenerReserved;
    private long _cameraDataNum = -1;
    private float _lead;

    /// <summary>Who led in the last frame, and where the camera looked.</summary>
    private (SceneObject Leader, float LookedAt)? _last;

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
        _last = null;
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
        if (_nextCameraData is { } back && World?.PlaySemiPause() != false)
        {
            _cameraData = back;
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
        Lead();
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
        if (!world.IsSimulationMap && world.Leader is { } leader && leader.Exists()) return leader.Position + Vector3.UnitX * _lead;
        var followed = world.IsSimulationMap ? world.Pivot : null;
        return (followed.Exists() ? followed : world.SpawnPoint)?.Position ?? Vector3.Zero;
    }

    /// <summary>
    /// A leader who shoots stands so far from a boss that the camera looks ahead of him, as far as it takes to see both. From one
    /// who strikes it looks back to those who shoot, as far as the boss allows. From one who has fallen it goes on to the next.
    /// </summary>
    private void Lead()
    {
        var world = World is { IsSimulationMap: false } field ? field : null;
        var leader = world?.Leader;
        if (leader is not null && _last is { } last && last.Leader != leader
            && last.LookedAt - leader.Position.X is >= -SeenReach and <= SeenReach and var behind)
        {
            _lead = behind;
        }
        var wanted = 0f;
        if (leader is not null && world?.Boss is { } boss)
        {
            wanted = Beyond(ClearReach, (world.FindFarthestHero(boss) ?? leader).Position.X - leader.Position.X);
            wanted += Beyond(Math.Clamp(world.BossReach, 0f, ClearReach), boss.Position.X - leader.Position.X - wanted);
            wanted = Math.Clamp(wanted, -ClearReach, ClearReach);
        }
        else if (_last is null) _lead = 0f;
        // While the party cheers, the picture stands.
        else if (world is { IsRankEnding: true }) wanted = _lead;
        var step = LeadSpeed * Runtime.Clock.Delta;
        _lead += Math.Clamp(wanted - _lead, -step, step);
        _last = leader is null ? null : (leader, leader.Position.X + _lead);

        static float Beyond(float reach, float way) => way - Math.Clamp(way, -reach, reach);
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
