namespace Honeymoor.Game.Features.Heroes.Roster;

/// <summary>
/// What decides where a hero or pet stands in lists: those who are out with the player come first, then those whom the player
/// has, then it goes by level, tier and grade, in one of two directions.
/// </summary>
/// <param name="Last">Decides between equals, in the same direction.</param>
public readonly record struct Standing(bool IsOut, bool IsOwned, long Level, int Tier, int Grade, long Last)
{
    public static int Compare(Standing a, Standing b, bool highestFirst)
    {
        var order = b.IsOut.CompareTo(a.IsOut);
        if (order == 0) order = b.IsOwned.CompareTo(a.IsOwned);
        if (order != 0) return order;
        order = (a.Level, a.Tier, a.Grade, a.Last).CompareTo((b.Level, b.Tier, b.Grade, b.Last));
        return highestFirst ? -order : order;
    }
}
