namespace Shared.StaticData;

/// <summary>The band of labyrinth floors of a row: -1 leaves an end open, both ends belong to it.</summary>
public static class FloorBand
{
    public static bool Holds(int floorMin, int floorMax, long floor) =>
        (floorMin == -1 || floor >= floorMin) && (floorMax == -1 || floor <= floorMax);
}
