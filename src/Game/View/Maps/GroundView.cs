using System.Numerics;
using System.Runtime.InteropServices;
using Honeymoor.Engine.Drawing.Grounds;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Effects;

namespace Honeymoor.Game.View.Maps;

/// <summary>Shows a painted ground through a camera, so that it lies under the feet of the figures and its props stand among them.</summary>
public sealed class GroundView(string groundID) : Component
{
    /// <summary>Where the party begins: the ground is drawn around this place as it was painted.</summary>
    public const float StartX = 100f;

    /// <summary>A zoom as near to that of the images as this is the same; images that aren't stretched are sharp and quick.</summary>
    private const float Tolerance = 0.003f;

    /// <summary>Where everybody stands in this frame, in units of the ground.</summary>
    private readonly List<SKPoint> _feet = [];

    private WorldCamera? _camera;
    private Ground? _ground;

    /// <summary>The view that the land is to be painted for.</summary>
    private CameraAsset? _view;

    /// <summary>The zoom that it is painted for.</summary>
    private float _zoom = 1f;

    /// <summary>Light and what drifts in the air.</summary>
    public bool ShowsAir { get; set; }

    /// <summary>World units that the land has moved by itself to the left, below a party that runs on the spot.</summary>
    public float Walked { get; set; }

    /// <summary>
    /// Paints the land beside the game for a camera that is there to stay. Until that is done, and while the camera is on its
    /// way or shows something for a moment, the images of the last view are stretched.
    /// </summary>
    public Task PrepareAsync(CameraAsset view) => view == _view ? Task.CompletedTask : PaintAsync(view);

    public void ShowThrough(WorldCamera camera)
    {
        Hide();
        _camera = camera;
        camera.SceneryOrder = EffectVisual.FigureOrder;
        camera.Backdrop += DrawBehind;
        camera.Scenery += DrawProps;
        camera.Light += DrawAir;
    }

    public void Hide()
    {
        if (_camera is not { } camera) return;
        _camera = null;
        camera.Backdrop -= DrawBehind;
        camera.Scenery -= DrawProps;
        camera.Light -= DrawAir;
    }

    protected override void OnDestroyed() => Hide();

    private Ground? Ground => _ground ??= Object.IsAttached && Looks.Of(Runtime).Grounds.TryGet(groundID, out var ground) ? ground : null;

    private ImageStore Images => Looks.Of(Runtime).Images;

    private float Seconds => (float)Clock.Time;

    private async Task PaintAsync(CameraAsset view)
    {
        _view = view;
        var (detail, zoom) = (Runtime.Screen.RenderScale, MapCameras.ZoomOf(view));
        if (Ground is { } ground) await Task.WhenAll(Images.With(detail, ground.PrepareAirAsync), Images.With(detail * zoom, ground.PrepareAsync));
        // Another one may have been chosen meanwhile.
        if (view == _view) _zoom = zoom;
    }

    private void DrawBehind(SKCanvas canvas, WorldCamera camera)
    {
        if (!Object.IsActive || Ground is not { } ground) return;
        var view = Lay(canvas, camera);
        ground.DrawBehind(canvas, view.Way, Seconds, view.Left, view.Right, Object.LocalPosition.Y);
        Leave(canvas);
        _feet.Clear();
        AddFeet(CharacterManager.Instance.MyHeroList, camera, view);
        AddFeet(CharacterManager.Instance.MonsterList, camera, view);
    }

    private void AddFeet(List<Orv.Character> characters, WorldCamera camera, in View view)
    {
        for (var i = 0; i < characters.Count; i++)
        {
            if (!characters[i].Object.IsActive) continue;
            var place = camera.Project(characters[i].Position + characters[i].Shift);
            _feet.Add(new SKPoint(view.Left + place.X / view.Zoom, (place.Y - view.Top) / view.Zoom));
        }
    }

    private void DrawProps(SKCanvas canvas, WorldCamera camera, float above, float below)
    {
        if (!Object.IsActive || Ground is not { } ground) return;
        var view = Lay(canvas, camera);
        ground.DrawProps(canvas, view.Way, (above - view.Top) / view.Zoom, (below - view.Top) / view.Zoom, view.Left, view.Right,
            CollectionsMarshal.AsSpan(_feet));
        Leave(canvas);
    }

    private void DrawAir(SKCanvas canvas, WorldCamera camera)
    {
        if (!ShowsAir || !Object.IsActive || Ground is not { } ground) return;
        canvas.Save();
        // The light falls from the top of the screen, and its edges are dark, however tall it is.
        var stretch = Runtime.Screen.Height / Screen.LeastHeight;
        if (stretch > 1f) canvas.Scale(1f, stretch);
        ground.DrawAir(canvas, View.Of(camera, Walked, _zoom).Way, Seconds);
        canvas.Restore();
    }

    /// <summary>Saves the canvas and gives it the units of the ground, and images of the view that this is painted for.</summary>
    private View Lay(SKCanvas canvas, WorldCamera camera)
    {
        var view = View.Of(camera, Walked, _zoom);
        canvas.Save();
        canvas.Translate(-view.Left * view.Zoom, view.Top);
        if (view.Zoom != 1f) canvas.Scale(view.Zoom);
        Images.Detail = Runtime.Screen.RenderScale * _zoom;
        return view;
    }

    private void Leave(SKCanvas canvas)
    {
        Images.Detail = Runtime.Screen.RenderScale;
        canvas.Restore();
    }

    /// <summary>What of the ground a camera sees.</summary>
    /// <param name="Way">From the start to where the camera is, in units of the ground.</param>
    /// <param name="Top">The height of the canvas at which the ground begins.</param>
    private readonly record struct View(float Way, float Zoom, float Left, float Right, float Top)
    {
        /// <param name="painted">The zoom of the images.</param>
        public static View Of(WorldCamera camera, float walked, float painted)
        {
            var middle = camera.Project(new Vector3(camera.Place.X, 0f, MapCameras.MiddleZ));
            var zoom = middle.Scale / Skeleton.CanvasPerUnit;
            if (MathF.Abs(zoom - painted) < Tolerance) zoom = painted;
            var left = Ground.Width / 2f - middle.X / zoom;
            return new View((camera.Place.X + walked - StartX) * Skeleton.CanvasPerUnit, zoom, left, left + Screen.Width / zoom,
                middle.Y - MapCameras.MiddleY * zoom);
        }
    }
}

/// <summary>Shows the air of a ground as long as its object is there.</summary>
public sealed class AirView(GroundView ground) : Component
{
    protected override void OnEnabled() => ground.ShowsAir = true;

    protected override void OnDisabled() => ground.ShowsAir = false;
}
