using System.Numerics;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine;

/// <summary>
/// Looks at the world from a point above the floor and draws every visual of its layers. Its numbers are those of a
/// perspective camera: a place, a pitch and a turn in degrees, and a vertical field of view for the least canvas height;
/// a taller canvas shows more and not larger.
/// </summary>
public sealed class WorldCamera : Component, IScreenPart
{
    private readonly List<Visual> _sorted = [];
    private readonly CoarsePicture _coarse = new();
    private readonly Action<SKCanvas> _drawWorld;
    private Vector3 _right, _up, _forward;
    private float _focal;

    public WorldCamera() => _drawWorld = DrawWorld;

    public int DrawOrder { get; init; }

    /// <summary>One bit for each layer that this camera sees.</summary>
    public ulong LayerMask { get; set; } = ulong.MaxValue;

    public Vector3 Place { get; set; } = new(0f, 100f, -100f);

    /// <summary>Degrees by which the camera looks down.</summary>
    public float Pitch { get; set; } = 42f;

    /// <summary>Degrees about the vertical axis; 0 looks along z.</summary>
    public float Yaw { get; set; }

    public float FieldOfView { get; set; } = 60f;

    /// <summary>Moves the whole picture, in canvas units; a shake sets it anew each frame.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>Where a point of the world is seen if not where it is. None for a flat world.</summary>
    public Func<Vector3, Vector3>? Bend { get; set; }

    /// <summary>Canvas units for one world unit at the spot of the floor that shows in the middle. 0 for a camera that looks up.</summary>
    public float FloorScale { get; private set; }

    /// <summary>Drawn before all visuals: sky and ground.</summary>
    public Action<SKCanvas, WorldCamera>? Backdrop { get; set; }

    /// <summary>
    /// Draws what stands on the floor without being a visual. Called between the visuals of <see cref="SceneryOrder"/>, from
    /// back to front, for everything whose foot lies between two heights of the canvas, the first not included.
    /// </summary>
    public Action<SKCanvas, WorldCamera, float, float>? Scenery { get; set; }

    /// <summary>Visuals of lower orders lie flat on the floor, those of higher ones are drawn over all scenery.</summary>
    public int SceneryOrder { get; set; }

    /// <summary>Drawn after all visuals, as a part of the world.</summary>
    public Action<SKCanvas, WorldCamera>? Light { get; set; }

    /// <summary>Drawn over the world with all pixels of the window: numbers and bars.</summary>
    public Action<SKCanvas, WorldCamera>? Overlay { get; set; }

    public void HandleInput() { }

    public void Layout() => Aim();

    public void Draw(SKCanvas canvas)
    {
        if (Runtime.Screen.RenderScale < 1f)
        {
            var images = Looks.Of(Runtime).Images;
            images.Detail = Runtime.Screen.RenderScale;
            _coarse.Draw(canvas, Runtime.Screen, _drawWorld);
            images.Detail = 1f;
        }
        else DrawWorld(canvas);
        Overlay?.Invoke(canvas, this);
    }

    private void DrawWorld(SKCanvas canvas)
    {
        Backdrop?.Invoke(canvas, this);
        var visuals = Runtime.Visuals;
        _sorted.Clear();
        for (var i = 0; i < visuals.Count; i++)
        {
            var visual = visuals[i];
            if ((LayerMask & (1ul << visual.Object.Layer)) == 0) continue;
            visual.SortDepth = Vector3.Dot(visual.Anchor - Place, _forward);
            InsertByDepth(visual);
        }
        var drawn = float.MinValue;
        for (var i = 0; i < _sorted.Count; i++)
        {
            var place = Project(_sorted[i].Anchor);
            if (!place.IsInFront) continue;
            if (_sorted[i].SortingOrder >= SceneryOrder) DrawScenery(canvas, _sorted[i].SortingOrder == SceneryOrder ? place.Y : float.MaxValue, ref drawn);
            _sorted[i].Draw(canvas, this, place);
        }
        DrawScenery(canvas, float.MaxValue, ref drawn);
        Light?.Invoke(canvas, this);
    }

    public ScreenPlace Project(Vector3 point)
    {
        var from = (Bend?.Invoke(point) ?? point) - Place;
        var depth = Vector3.Dot(from, _forward);
        if (depth <= 0.01f) return new ScreenPlace(0f, 0f, 0f, depth);
        var scale = _focal / depth;
        return new ScreenPlace(
            Screen.Width / 2f + Vector3.Dot(from, _right) * scale + Shift.X,
            Runtime.Screen.Height / 2f - Vector3.Dot(from, _up) * scale + Shift.Y,
            scale,
            depth);
    }

    /// <summary>The point of the floor that shows at a place of the canvas; none when that place shows the sky.</summary>
    public Vector3? PointOnFloor(float x, float y, float floorHeight = 0f)
    {
        var ray = _forward
            + _right * ((x - Shift.X - Screen.Width / 2f) / _focal)
            + _up * ((Runtime.Screen.Height / 2f - y + Shift.Y) / _focal);
        if (ray.Y >= -1e-5f) return null;
        return Place + ray * ((floorHeight - Place.Y) / ray.Y);
    }

    /// <summary>Takes over the present numbers; called before each drawing, and by whoever projects right after a change.</summary>
    public void Aim()
    {
        var (sinPitch, cosPitch) = MathF.SinCos(Pitch * (MathF.PI / 180f));
        var (sinYaw, cosYaw) = MathF.SinCos(Yaw * (MathF.PI / 180f));
        _forward = new Vector3(sinYaw * cosPitch, -sinPitch, cosYaw * cosPitch);
        _right = new Vector3(cosYaw, 0f, -sinYaw);
        _up = Vector3.Cross(_forward, _right);
        _focal = Screen.LeastHeight / 2f / MathF.Tan(FieldOfView * (MathF.PI / 360f));
        FloorScale = sinPitch > 0f && Place.Y > 0f ? _focal * sinPitch / Place.Y : 0f;
    }

    protected internal override void OnEnabled()
    {
        Aim();
        Runtime.AddScreenPart(this);
    }

    protected internal override void OnDisabled()
    {
        Runtime.RemoveScreenPart(this);
        _coarse.Dispose();
    }

    private void DrawScenery(SKCanvas canvas, float until, ref float drawn)
    {
        if (until <= drawn) return;
        Scenery?.Invoke(canvas, this, drawn, until);
        drawn = until;
    }

    private void InsertByDepth(Visual visual)
    {
        var place = _sorted.Count;
        _sorted.Add(visual);
        while (place > 0 && IsBefore(visual, _sorted[place - 1]))
        {
            _sorted[place] = _sorted[place - 1];
            place--;
        }
        _sorted[place] = visual;
    }

    private static bool IsBefore(Visual a, Visual b) =>
        a.SortingOrder != b.SortingOrder ? a.SortingOrder < b.SortingOrder : a.SortDepth > b.SortDepth;
}
