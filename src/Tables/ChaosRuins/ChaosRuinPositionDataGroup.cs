/*
 * Answers where a side's units spawn, from an index keyed first by spawn group and team, then by
 * slot.
 */
namespace Shared.StaticData;

public sealed class ChaosRuinPositionDataGroup : StaticDataGroup<TableChaosRuinsPosition>
{
    private readonly Dictionary<(long, int), OrderedDictionary<int, TableChaosRuinsPosition>> _slotsBySide = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        // Without this, a second run would keep the old rows, since TryAdd never overwrites.
        _slotsBySide.Clear();
        foreach (var row in Rows)
        {
            if (!_slotsBySide.TryGetValue((row.SpawnGroupID, row.Team), out var slots))
                _slotsBySide.Add((row.SpawnGroupID, row.Team), slots = []);
            // When a slot repeats within a side, the first row wins and later ones are dropped
            // silently.
            slots.TryAdd(row.Slot, row);
        }
    }

    /// <summary>
    /// The key holds the team as a number, as the rows do, hence the cast; an unknown side or slot
    /// gives null.
    /// </summary>
    public TableChaosRuinsPosition? FindPosition(long spawnGroupID, TeamType teamType, int slot) =>
        _slotsBySide.GetValueOrDefault((spawnGroupID, (int)teamType))?.GetValueOrDefault(slot);

    /// <summary>A new list of the spots of a side; null when it has none.</summary>
    public List<TableChaosRuinsPosition>? FindPositions(long spawnGroupID, TeamType teamType) =>
        _slotsBySide.TryGetValue((spawnGroupID, (int)teamType), out var slots) ? [.. slots.Values] : null;
}
