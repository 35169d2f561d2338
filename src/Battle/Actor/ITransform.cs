namespace Shared.Actor;

/// <summary>Where a combatant stands and faces. The battle lies on the plane of X and Z.</summary>
public interface ITransform
{
    Vector3 Position { get; }

    Vector3 Direction { get; set; }

    /// <summary>Moves there; with a context, to the nearest point inside its battle area.</summary>
    void SetPosition(Vector3 position, Context? context);
}

/// <summary>The model's own transform, until a view object takes its place.</summary>
public sealed class SharedTransform : ITransform
{
    public Vector3 Position { get; set; }

    public Vector3 Direction { get; set; }

    public void SetPosition(Vector3 position, Context? context) =>
        Position = context?.MapRect.GetInsidePoint(position, 0) ?? position;
}
