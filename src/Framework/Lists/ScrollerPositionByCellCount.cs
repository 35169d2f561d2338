using System.Numerics;

namespace Honeymoor.Framework;

/// <summary>Moves its object to a place that depends on how many entries a list has; without one, back to where the layout put it.</summary>
public sealed class ScrollerPositionByCellCount(params (int CellCount, Vector2 Position)[] data) : Component
{
    public void UpdatePosition(int cellCount)
    {
        var found = Array.Find(data, entry => entry.CellCount == cellCount);
        Object.LocalPosition = new Vector3(found.Position, 0f);
    }
}
