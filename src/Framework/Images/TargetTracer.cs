namespace Honeymoor.Framework;

/// <summary>Points from the edge of the screen at something in the world that is out of sight.</summary>
public sealed class TargetTracer : Control
{
    private const float EdgeMargin = 100f;

    private readonly Image _arrow = new("next") { Width = 120f, Height = 120f, Anchor = Anchor.Center };
    private readonly Control _iconContainer;

    /// <param name="icon">What stands inside the pointer.</param>
    public TargetTracer(Control? icon = null) : base("TargetTracer")
    {
        TakesInput = false;
        Anchor = Anchor.Center;
        (Width, Height) = (120f, 120f);
        _iconContainer = new Control { Children = icon is null ? [] : [icon] };
        Children = [_arrow, _iconContainer];
        SetActive(false);
    }

    /// <summary>Units of the world; what is farther from the camera is too small to be noticed.</summary>
    public float SeenFrom { get; init; } = 300f;

    /// <summary>Points at the target and shows itself. False, and unchanged, when the player can see the target anyway.</summary>
    public bool Set(SceneObject? target)
    {
        if (!target.Exists() || ParentControl is not { } parent || CameraManager.Instance.MainCamera is not { } camera || !camera.Exists()) return false;
        var place = camera.Project(target.Position);
        var (x, y) = (place.X / Screen.Width, place.Y / Runtime.Screen.Height);
        // What lies behind the camera projects to the wrong side.
        if (!place.IsInFront) (x, y) = (1f - x, 1f);
        if (place.IsInFront && x is > 0f and < 1f && y is > 0f and < 1f && place.Depth < SeenFrom) return false;
        var (wayX, wayY) = (Math.Clamp(x, 0f, 1f) * 2f - 1f, Math.Clamp(y, 0f, 1f) * 2f - 1f);
        _arrow.LocalTurn = MathF.Atan2(wayY, wayX) * (180f / MathF.PI);
        LocalPosition = new(Within(wayX, parent.Bounds.Width), Within(wayY, parent.Bounds.Height), 0f);
        SetActive(true);
        return true;
    }

    public void SetIconEnabled(bool enabled) => _iconContainer.SetActive(enabled);

    private static float Within(float way, float length)
    {
        var room = MathF.Max(0f, length / 2f - EdgeMargin);
        return Math.Clamp(way * length / 2f, -room, room);
    }
}
