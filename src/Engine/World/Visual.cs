using System.Numerics;

namespace Honeymoor.Engine;

/// <summary>A component that is seen through the cameras whose layers include its object's.</summary>
public abstract class Visual : Component
{
    internal float SortDepth;

    /// <summary>Higher ones are drawn over lower ones; equal ones from the farthest to the nearest.</summary>
    public int SortingOrder { get; set; }

    /// <summary>The point of the world that decides place and depth.</summary>
    public virtual Vector3 Anchor => Object.Position;

    /// <summary>Draws with the canvas in units of the screen.</summary>
    /// <param name="place">Where <see cref="Anchor"/> appears.</param>
    public abstract void Draw(SKCanvas canvas, WorldCamera camera, in ScreenPlace place);

    protected internal override void OnEnabled() => Runtime.Visuals.Add(this);

    protected internal override void OnDisabled() => Runtime.Visuals.Remove(this);
}
