/*
 * Maps each summon id to a set of package ids and serializes it by hand, so Load and Save must
 * keep the same order and widths.
 */
namespace Common;

/// <summary>The packages already drawn from each costume summon.</summary>
public sealed class AnsGachaCostumeRewarded : IMessage
{
    public Dictionary<long, HashSet<long>> Packages { get; set; } = [];

    /// <summary>Of a summon that occurs twice, the first entry counts.</summary>
    public void Load(MessageReader reader)
    {
        // The shortest entry is 12 bytes: an 8-byte id and a 4-byte count of zero.
        for (var left = reader.ReadWideCount(sizeof(long) + sizeof(int)); left > 0; left--)
        {
            var summon = reader.ReadInt64();
            var packages = new HashSet<long>();
            for (var count = reader.ReadWideCount(sizeof(long)); count > 0; count--) packages.Add(reader.ReadInt64());
            // The packages of a repeated summon are read before being dropped, which keeps the
            // reader at the next entry.
            Packages.TryAdd(summon, packages);
        }
    }

    public void Save(MessageWriter writer)
    {
        writer.WriteInt32(Packages.Count);
        foreach (var (summon, packages) in Packages)
        {
            writer.WriteInt64(summon);
            writer.WriteInt32(packages.Count);
            foreach (var package in packages) writer.WriteInt64(package);
        }
    }
}
