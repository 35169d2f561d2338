using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Modes;

/// <summary>The cameras of a battle: some that stand still, and one that keeps everybody in sight.</summary>
public abstract partial class SimulationWidget
{
    /// <summary>Room for the figures at both edges, in world units.</summary>
    private const float CameraOffsetDistance = 14f;

    /// <summary>Seconds in which the automatic camera could go from its nearest to its farthest view.</summary>
    private const float AutoCameraDuration = 2.5f;

    /// <summary>From 0 for the nearest view to 1 for the farthest.</summary>
    private float _autoCameraClampRatio;
    private float _autoCameraPositionX;

    /// <summary>The camera has framed this battle already; until then it jumps.</summary>
    private bool _autoCameraStarted;
    private int _cameraNum = MapCameras.Automatic;

    public override void OnClickCamera() => OnClickCamera(_cameraNum + 1);

    public override void OnClickCamera(int num)
    {
        if (CameraManager.Instance.SequencePlaying || CameraManager.Instance.HasNextCameraData()) return;
        _cameraNum = num;
        SetCamera();
    }

    public override void SetCameraOn()
    {
        if (_cameraNum >= CameraDataCount) _cameraNum = 0;
        for (var i = 0; i < CameraButtons.Count; i++) CameraButtons[i].IsSelected = i == _cameraNum;
    }

    /// <summary>Looks as the player has chosen for this battle.</summary>
    public override void SetCamera()
    {
        if (CameraManager.Instance.SequencePlaying) return;
        SetCameraOn();
        if (!IsAutoCamera()) CameraManager.Instance.SetCameraData(GetCameraData(_cameraNum));
        else if (_autoCameraStarted) CameraManager.Instance.SetCameraData(FrameAt(_autoCameraClampRatio, _autoCameraPositionX));
    }

    public bool IsAutoCamera() => _cameraNum == MapCameras.Automatic;

    /// <summary>The next battle is framed at once.</summary>
    public void ResetAutoCamera() => _autoCameraStarted = false;

    /// <summary>Keeps all fighters in sight, no faster than the eye can follow.</summary>
    public void Frame(SimulationScene scene)
    {
        if (!IsAutoCamera() || CameraManager.Instance.SequencePlaying || scene.FindFighters() is not var (left, right)) return;
        var (nearest, farthest) = (MapCameras.NearestWidth, MapCameras.FarthestWidth);
        var ratio = Math.Clamp((right - left + CameraOffsetDistance - nearest) / (farthest - nearest), 0f, 1f);
        var x = (left + right) / 2f;
        if (_autoCameraStarted)
        {
            var step = Clock.Delta / AutoCameraDuration;
            ratio = Approach(_autoCameraClampRatio, ratio, step);
            x = Approach(_autoCameraPositionX, x, step * farthest);
            if (ratio == _autoCameraClampRatio && x == _autoCameraPositionX) return;
        }
        (_autoCameraClampRatio, _autoCameraPositionX, _autoCameraStarted) = (ratio, x, true);
        CameraManager.Instance.SetCameraData(FrameAt(ratio, x));
        // Each step is small, so the camera is simply there.
        CameraManager.Instance.SetTweenerReserved(false);
    }

    private static CameraAsset FrameAt(float ratio, float x)
    {
        var camera = CameraAsset.Between(MapCameras.Nearest, MapCameras.Farthest, ratio);
        return camera with { Position = camera.Position with { X = x } };
    }

    private static float Approach(float from, float to, float step) => from + Math.Clamp(to - from, -step, step);
}
