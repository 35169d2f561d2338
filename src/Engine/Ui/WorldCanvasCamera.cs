namespace Honeymoor.Engine.Ui;

/// <summary>Sets the middle of a canvas on an object of the world and lets it grow and shrink with the distance.</summary>
/// <param name="unitsPerMetre">How many units of the canvas measure one unit of the world.</param>
public sealed class WorldCanvasCamera(WorldCamera camera, SceneObject target, float unitsPerMetre = 100f) : ICanvasCamera
{
    public SKMatrix CanvasToScreen
    {
        get
        {
            var place = camera.Project(target.Position);
            if (!place.IsInFront) return SKMatrix.CreateScale(0f, 0f);
            var scale = place.Scale / unitsPerMetre;
            var (middleX, middleY) = (Screen.Width / 2f, target.Runtime.Screen.Height / 2f);
            return new SKMatrix(scale, 0f, place.X - middleX * scale, 0f, scale, place.Y - middleY * scale, 0f, 0f, 1f);
        }
    }
}
