using System.Numerics;
using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.View.Characters;

/// <summary>The figure of a character in the world. All stand at one size, wherever on the floor they are, so that each stays sharp.</summary>
public sealed class Skeleton(string figureID) : Visual
{
    /// <summary>Canvas units for each world unit where figures appear as they were drawn.</summary>
    public const float CanvasPerUnit = 15f;

    /// <summary>World units of one unit in which figures are drawn; a hero is about 170 of those high.</summary>
    public const float UnitSize = ImageScale / CanvasPerUnit;

    /// <summary>Canvas units for each figure unit as the images are made.</summary>
    internal const float ImageScale = 0.94f;

    /// <summary>Below this difference a figure is drawn as it was made.</summary>
    private const float Tolerance = 0.02f;

    private const float SideMargin = 200f;

    /// <summary>Seconds, and what a blow does to a figure of usual size: canvas units to the side, and how white it gets.</summary>
    private const float BlowTime = 0.16f, BlowWay = 7f, BlowFlash = 0.3f;

    private FigurePlayer? _player;
    private string _preparedSkin = "";

    /// <summary>What is left of the last blow, from 1 to 0, and then of the rest before the next one shows, down to -1.</summary>
    private float _blow = -1f;
    private float _blowSide;

    /// <summary>Plays the clips. None before the object joins a scene, and for a figure that nobody drew.</summary>
    public FigurePlayer? Player
    {
        get
        {
            if (_player is not null || !Object.IsAttached || !Looks.Of(Runtime).Figures.TryGet(figureID, out var figure)) return _player;
            _player = figure!.CreatePlayer();
            _player.Scale = ImageScale;
            return _player;
        }
    }

    private float Blow => MathF.Max(0f, _blow);

    /// <summary>How much larger than drawn a figure appears through a camera.</summary>
    public static float ZoomOf(WorldCamera camera)
    {
        var zoom = camera.FloorScale * UnitSize / ImageScale;
        return MathF.Abs(zoom - 1f) < Tolerance ? 1f : zoom;
    }

    /// <summary>Shows that a blow struck home: the figure flashes and gives way for a moment. The battle knows nothing of it.</summary>
    public void Recoil(bool toRight)
    {
        if (_blow <= -1f) (_blow, _blowSide) = (1f, toRight ? 1f : -1f);
    }

    public bool HasBone(string name) => name.Length > 0 && Player?.TryPoint(name, out _) == true;

    /// <summary>Where a bone is in the world; none when the figure lacks it.</summary>
    public Vector3? GetBone(string name)
    {
        if (Player is not { } player || !player.TryPoint(name, out var point)) return null;
        var unit = UnitSize / player.Scale;
        return Object.Position + new Vector3(point.X * unit, -point.Y * unit * MapCameras.UprightHeight, 0f);
    }

    public override void Draw(SKCanvas canvas, WorldCamera camera, in ScreenPlace place)
    {
        // Whoever hasn't begun to appear isn't there yet.
        if (place.X < -SideMargin || place.X > Screen.Width + SideMargin || Player is not { Entry: not null } player) return;
        var images = CharacterManager.Instance.FigureZoom;
        if (_preparedSkin != player.Skin)
        {
            _preparedSkin = player.Skin;
            images.Prepare(player);
        }
        player.Scale = ImageScale * images.Value;
        var stretch = ZoomOf(camera) / images.Value;
        var x = place.X + _blowSide * Blow * Blow * BlowWay / player.Figure.Scale;
        if (stretch == 1f)
        {
            player.Draw(canvas, x, place.Y);
        }
        else
        {
            canvas.Save();
            canvas.Translate(x, place.Y);
            canvas.Scale(stretch);
            player.Draw(canvas, 0f, 0f);
            canvas.Restore();
        }
        player.Scale = ImageScale;
    }

    protected override void OnFrame()
    {
        if (Player is not { } player) return;
        player.Update(Clock.Delta);
        if (_blow <= -1f) return;
        _blow -= Clock.Delta / BlowTime;
        player.Flash = Blow * BlowFlash;
    }
}
