namespace Honeymoor.Game.Player;

/// <summary>The potentials of every hero, by slot, up to the first empty one.</summary>
public sealed partial class DataManager
{
    /// <summary>More than any hero has; a higher place is nonsense.</summary>
    private const int MostPotentials = 100;

    private readonly Dictionary<long, List<(long TID, bool Fix)>> _potentials = [];

    public IReadOnlyDictionary<long, List<(long TID, bool Fix)>> Potentials => _potentials;

    public void SetPotentials(IReadOnlyDictionary<long, List<(long TID, bool Fix)>> potentials)
    {
        _potentials.Clear();
        foreach (var (hero, lines) in potentials) UpdatePotential(hero, lines);
    }

    public void UpdatePotential(long tID, IReadOnlyList<(long TID, bool Fix)> lines)
    {
        var held = GetPotentials(tID);
        held.Clear();
        held.AddRange(lines.TakeWhile(static line => line.TID >= 1));
    }

    /// <summary>Notes whether a slot is spared when the others are rolled.</summary>
    public void UpdatePotentialFix(long tID, int index, bool fix)
    {
        if (index is < 0 or >= MostPotentials) return;
        var held = GetPotentials(tID);
        while (held.Count <= index) held.Add((-1, false));
        held[index] = (held[index].TID, fix);
    }

    private List<(long TID, bool Fix)> GetPotentials(long tID)
    {
        if (!_potentials.TryGetValue(tID, out var held)) _potentials.Add(tID, held = []);
        return held;
    }
}
