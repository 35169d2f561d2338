/*
 * Maps each hero id to an ordered list of potentials, each with its fixed flag. Load and Save are
 * written by hand and must mirror each other; list order is kept because position is the slot.
 */
namespace Common;

/// <summary>The potentials of every hero, in the order of their slots.</summary>
public sealed class AnsHeroPotential : IMessage
{
    /// <summary>
    /// 8 + 1 = 9 bytes, so a hero with three potentials takes 8 + 4 + 27 = 39.
    /// </summary>
    private const int PotentialSize = sizeof(long) + sizeof(bool);

    public Dictionary<long, List<(long TID, bool Fix)>> Potentials { get; set; } = [];

    /// <summary>Of a hero that occurs twice, the first entry counts.</summary>
    public void Load(MessageReader reader)
    {
        for (var left = reader.ReadWideCount(sizeof(long) + sizeof(int)); left > 0; left--)
        {
            var hero = reader.ReadInt64();
            var count = reader.ReadWideCount(PotentialSize);
            var potentials = new List<(long, bool)>(count);
            // C# evaluates tuple elements left to right, so the id is read before the flag, as
            // Save writes them.
            for (; count > 0; count--) potentials.Add((reader.ReadInt64(), reader.ReadBool()));
            Potentials.TryAdd(hero, potentials);
        }
    }

    public void Save(MessageWriter writer)
    {
        writer.WriteInt32(Potentials.Count);
        foreach (var (hero, potentials) in Potentials)
        {
            writer.WriteInt64(hero);
            writer.WriteInt32(potentials.Count);
            foreach (var (id, isFixed) in potentials)
            {
                writer.WriteInt64(id);
                writer.WriteBool(isFixed);
            }
        }
    }
}
