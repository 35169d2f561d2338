using System.Numerics;
using System.Runtime.InteropServices;
using Honeymoor.Engine.Drawing.Grounds;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Effects;

namespace Honeymoor.Game.View.Maps;

/// <summary>Shows a painted ground through a camera, so that it lies under the feet of the figures and its props stand among them.</summary>
public sealed class GroundView(string groundID) : Component
{
    /// <summary>Where the party begins: the ground is drawn around this place as it was painted.</summary>
    public const float StartX = 100f;

    /// <summary>A zoom as near to 1 as this is 1; images that aren't stretched are sharp and quick.</summary>
    private const float Tolerance = 0.003f;

    /// <summary>Where everybody stands in this frame, in units of the ground.</summary>
    private readonly List<SKPoint> _feet = [];

    private WorldCamera? _camera;
    private Ground? _ground;

    /// <summary>Light and what drifts in the air.</summary>
    public bool ShowsAir { get; set; }

    /// <summary>World units that the land has moved by itself to the left, below a party that runs on the spot.</summary>
    public float Walked { get; set; }

    /// <summary>Paints the large parts beside the game.</summary>
    public Task PrepareAsync() => Ground is { } ground
        ? Looks.Of(Runtime).Images.With(Runtime.Screen.RenderScale, ground.PrepareAsync)
        : Task.CompletedTask;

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

    private float Seconds => (float)Clock.Time;

    private void DrawBehind(SKCanvas canvas, WorldCamera camera)
    {
        if (!Object.IsActive || Ground is not { } ground) return;
        var view = Lay(canvas, camera);
        ground.DrawBehind(canvas, view.Way, Seconds, view.Left, view.Right, Object.LocalPosition.Y);
        canvas.Restore();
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
        canvas.Restore();
    }

    private void DrawAir(SKCanvas canvas, WorldCamera camera)
    {
        if (!ShowsAir || !Object.IsActive || Ground is not { } ground) return;
        canvas.Save();
        // The light falls from the top of the screen, and its edges are dark, however tall it is.
        var stretch = Runtime.Screen.Height / Screen.LeastHeight;
        if (stretch > 1f) canvas.Scale(1f, stretch);
        ground.DrawAir(canvas, View.Of(camera, Walked).Way, Seconds);
        canvas.Restore();
    }

    /// <summary>Saves the canvas and gives it the units of the ground.</summary>
    private View Lay(SKCanvas canvas, WorldCamera camera)
    {
        var view = View.Of(camera, Walked);
        canvas.Save();
        canvas.Translate(-view.Left * view.Zoom, view.Top);
        if (view.Zoom != 1f) canvas.Scale(view.Zoom);
        return view;
    }

    /// <summary>What of the ground a camera sees.</summary>
    /// <param name="Way">From the start to where the camera is, in units of the ground.</param>
    /// <param name="Top">The height of the canvas at which the ground begins.</param>
    private readonly record struct View(float Way, float Zoom, float Left, float Right, float Top)
    {
        public static View Of(WorldCamera camera, float walked)
        {
            var middle = camera.Project(new Vector3(camera.Place.X, 0f, MapCameras.MiddleZ));
            var zoom = middle.Scale / Skeleton.CanvasPerUnit;
            if (MathF.Abs(zoom - 1f) < Tolerance) zoom = 1f;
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
