using System.Numerics;
using Honeymoor.Game.Field;

namespace Honeymoor.Game.View.Maps;

/// <summary>Moves a piece of scenery along its key frames. What doesn't change between two of them is left to others.</summary>
public sealed class EnvObject : Component
{
    private const float SameValue = 9.9999994e-11f;

    private int _timeLineIndex;

    /// <summary>One key frame. Rotation is in degrees: Y about the vertical axis, Z about the one that points to the viewer.</summary>
    public sealed record TimeLine
    {
        /// <summary>Seconds from the start.</summary>
        public float MaxTime { get; init; }

        public Vector3 Position { get; init; }

        public Vector3 Scale { get; init; } = Vector3.One;

        public Vector3 Rotation { get; init; }

        /// <summary>Red, green, blue and opacity from 0 to 1.</summary>
        public Vector4 Color { get; init; } = Vector4.One;
    }

    public SpriteView? Image { get; init; }

    public bool Loop { get; init; }

    public bool PlayOnStart { get; init; }

    /// <summary>Ascending by time.</summary>
    public IReadOnlyList<TimeLine> TimeLines { get; init; } = [];

    public float CurrentTick { get; private set; }

    public bool IsPlaying { get; private set; }

    public float MaxTime => TimeLines.Count > 0 ? TimeLines[^1].MaxTime : 0f;

    /// <summary>Called at the end of each round.</summary>
    public Action? OnPlayEndCallBack { get; set; }

    /// <summary>Starts from the first key frame, or stops where it is.</summary>
    public void SetPlay(bool isPlay)
    {
        if (IsPlaying == isPlay) return;
        IsPlaying = isPlay;
        if (isPlay) Rewind();
    }

    protected override void OnStart()
    {
        Rewind();
        IsPlaying = PlayOnStart;
        if (TimeLines.Count == 0) return;
        var first = TimeLines[0];
        (Object.LocalPosition, Object.LocalScale) = (first.Position, first.Scale);
        SetRotation(first.Rotation);
        if (Image is not null) Image.Color = ToColor(first.Color);
    }

    protected override void OnFixedStep()
    {
        if (!IsPlaying || WorldManager.Instance.Pause) return;
        CurrentTick += Clock.FixedStep;
        OnExecute();
        if (CurrentTick < MaxTime) return;
        if (Loop) Rewind();
        else IsPlaying = false;
        OnPlayEndCallBack?.Invoke();
    }

    private static SKColor ToColor(Vector4 color) => (SKColor)new SKColorF(color.X, color.Y, color.Z, color.W);

    private void Rewind() => (CurrentTick, _timeLineIndex) = (0f, 0);

    private void SetRotation(Vector3 degrees)
    {
        Object.LocalTurn = degrees.Y;
        if (Image is not null) Image.Roll = degrees.Z;
    }

    private void OnExecute()
    {
        if (_timeLineIndex >= TimeLines.Count - 1) return;
        var (from, to) = (TimeLines[_timeLineIndex], TimeLines[_timeLineIndex + 1]);
        if (to.MaxTime < CurrentTick)
        {
            _timeLineIndex++;
            return;
        }
        var part = to.MaxTime > from.MaxTime ? Math.Clamp((CurrentTick - from.MaxTime) / (to.MaxTime - from.MaxTime), 0f, 1f) : 1f;
        if (Differ(from.Position, to.Position)) Object.LocalPosition = Vector3.Lerp(from.Position, to.Position, part);
        if (Differ(from.Scale, to.Scale)) Object.LocalScale = Vector3.Lerp(from.Scale, to.Scale, part);
        if (Differ(from.Rotation, to.Rotation)) SetRotation(Vector3.Lerp(from.Rotation, to.Rotation, part));
        if (Image is not null && Vector4.DistanceSquared(from.Color, to.Color) >= SameValue) Image.Color = ToColor(Vector4.Lerp(from.Color, to.Color, part));
        static bool Differ(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) >= SameValue;
    }
}
