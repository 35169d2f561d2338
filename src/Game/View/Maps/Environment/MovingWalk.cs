using System.Numerics;

namespace Honeymoor.Game.View.Maps;

/// <summary>Moves a row of tiles along, and the land with them, while the party runs on the spot. Tiles that have left come back at the other end.</summary>
public sealed class MovingWalk : Component
{
    private const float LeastStep = 1e-6f;

    private float _totalDelta;

    public float TileSize { get; init; } = 210f;

    /// <summary>World units per second; below 0 the party runs to the right.</summary>
    public float Delta { get; init; } = -100f;

    /// <summary>The way after which a tile changes ends.</summary>
    public float MaxDelta { get; init; } = 210f;

    public IReadOnlyList<SceneObject> Tiles { get; init; } = [];

    /// <summary>The land that the tiles stand on.</summary>
    public GroundView? Ground { get; init; }

    public void UpdateTile(float dt)
    {
        var step = Delta * dt;
        if (MathF.Abs(step) <= LeastStep) return;
        if (Ground is not null) Ground.Walked -= step;
        if (Tiles.Count < 2) return;
        foreach (var tile in Tiles) tile.LocalPosition += new Vector3(step, 0f, 0f);
        _totalDelta += step;
        if (MathF.Abs(_totalDelta) < MaxDelta) return;
        var (first, last) = (Tiles.MinBy(static tile => tile.LocalPosition.X)!, Tiles.MaxBy(static tile => tile.LocalPosition.X)!);
        if (_totalDelta > 0f) last.LocalPosition = last.LocalPosition with { X = first.LocalPosition.X - TileSize };
        else first.LocalPosition = first.LocalPosition with { X = last.LocalPosition.X + TileSize };
        _totalDelta = 0f;
    }
}
