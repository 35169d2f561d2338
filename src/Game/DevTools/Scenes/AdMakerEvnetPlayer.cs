using System.Numerics;

namespace Honeymoor.Game.DevTools.Scenes;

/// <summary>Something that a staged scene moves on from frame to frame.</summary>
public class AdMakerEvnetPlayer
{
    protected float currDuration;
    protected float totalDuration;

    /// <summary>The key by which it can be ended; empty for none.</summary>
    public string EventName { get; set; } = "";

    public virtual bool IsPlaying => currDuration < totalDuration;

    /// <param name="dt">Seconds of this frame.</param>
    public virtual void Update(float dt) { }
}

/// <summary>Leads an object around a point of the ground.</summary>
public sealed class AdMakerObjectMoveCircleEventPlayer : AdMakerEvnetPlayer
{
    private readonly SceneObject _groupObject;
    private readonly Vector3 _centerPos;

    /// <summary>From the centre to where the object began, and its height.</summary>
    private readonly Vector3 _srcPos;

    private readonly float _totalDegree;

    public AdMakerObjectMoveCircleEventPlayer(SceneObject groupObject, float x, float z, float degree, float duration)
    {
        _groupObject = groupObject;
        _centerPos = new Vector3(x, 0f, z);
        _srcPos = groupObject.LocalPosition - _centerPos;
        _totalDegree = degree;
        totalDuration = duration;
    }

    public override void Update(float dt)
    {
        if (!IsPlaying) return;
        currDuration += dt;
        var (sin, cos) = MathF.SinCos(_totalDegree * Math.Clamp(currDuration / totalDuration, 0f, 1f) * (MathF.PI / 180f));
        _groupObject.LocalPosition = new Vector3(
            _centerPos.X + _srcPos.X * cos + _srcPos.Z * sin, _srcPos.Y, _centerPos.Z + _srcPos.Z * cos - _srcPos.X * sin);
    }
}
