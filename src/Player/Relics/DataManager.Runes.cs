/*
 * Keeps the rune inventory in step with packets: SetRuneDataList first drops what the records
 * don't name, then hands them to UpdateRuneDataList, which adds, changes or removes single runes.
 */
namespace Honeymoor.Game.Player;

public sealed partial class DataManager
{
    private readonly List<RuneData> _runeInventory = [];

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<RuneData> RuneInventory => _runeInventory;

    /// <summary>Takes all runes of the player; those that aren't named are gone.</summary>
    public void SetRuneDataList(IReadOnlyList<RuneDataPacket> records)
    {
        // With no records this empties the inventory, as All holds for an empty list.
        _runeInventory.RemoveAll(rune => records.All(record => record.TID != rune.TID));
        UpdateRuneDataList(records);
    }

    public void UpdateRuneDataList(IReadOnlyList<RuneDataPacket> records)
    {
        foreach (var record in records)
        {
            var rune = _runeInventory.Find(held => held.TID == record.TID);
            if (rune is null)
            {
                if (record.Stack > 0) _runeInventory.Add(new RuneData(record.TID, record.Stack));
            }
            else if (record.Stack == 0) _runeInventory.Remove(rune);
            else rune.Stack = record.Stack;
        }
        // Raised once after the whole batch, so listeners see the finished inventory.
        Dispatch(EventType.Rune_Update);
    }
}
