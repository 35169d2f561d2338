using System.Globalization;
using System.Text;
using Honeymoor.Importer.Design;

namespace Honeymoor.Importer.Output;

/// <summary>
/// The packages that rows name as rewards. The design data writes them as <c>ruby 50; hero-ticket 3</c>, with the keys of
/// goods and items; equal rewards share one package.
/// A single hero, pet, relic, essence or costume is a package with the id of what it gives. Every other package's id is made
/// of its contents, so that it stays the same whatever else changes.
/// </summary>
public sealed class PackageBook
{
    /// <summary>The ticket that spares its owner the puppet shows.</summary>
    public const long NoShows = 1;

    private const int SlotsOfPackage = 10;
    private const long FirstMixedID = 200_000_000;
    private const long MixedIDs = 700_000_000;

    private readonly Dictionary<string, (eDefineMetaType Type, long ID)> _keys = [];
    private readonly SortedDictionary<long, IReadOnlyList<Reward>> _packages = [];

    public PackageBook(DesignFolder design)
    {
        foreach (var goods in design.Sheet("goods")) _keys.Add(goods["Key"], (eDefineMetaType.Goods, goods.ID));
        foreach (var item in design.Sheet("items")) _keys.Add(item["Key"], (eDefineMetaType.Item, item.ID));
        foreach (var pass in design.Sheet("passes")) _keys.Add(pass["Key"], (eDefineMetaType.Pass, pass.ID));
        foreach (var costume in design.Sheet("costumes")) _keys.Add(costume["Name"], (eDefineMetaType.CharacterCostume, costume.ID));
        foreach (var research in design.Sheet("research")) _keys.Add(research["EssenceName"], (eDefineMetaType.MonsterEssence, research.Long("Essence")));
        foreach (var rune in design.Sheet("runes")) _keys.Add(rune["Name"], (eDefineMetaType.Rune, rune.ID));
        _keys.Add("no-shows", (eDefineMetaType.ADRemove, NoShows));
    }

    /// <summary>The package of a reward text; 0 for an empty one.</summary>
    public long Of(string rewards) => rewards.Length == 0 ? 0 : Of(Parse(rewards));

    public long Of(params IReadOnlyList<Reward> rewards)
    {
        if (rewards.Count > SlotsOfPackage)
            throw new InvalidDataException($"A package holds {SlotsOfPackage} rewards, not {rewards.Count}");
        var id = rewards is [{ Count: 1, Type: not (eDefineMetaType.Goods or eDefineMetaType.Item) } card] ? card.ID : MixedID(rewards);
        if (!_packages.TryAdd(id, rewards) && !_packages[id].SequenceEqual(rewards))
            throw new InvalidDataException($"Two different packages got the id {id}");
        return id;
    }

    /// <summary>Reads a reward text.</summary>
    public IReadOnlyList<Reward> Parse(string rewards) => [.. rewards.Split(';', StringSplitOptions.TrimEntries).Select(ParseOne)];

    /// <summary>The goods of a price such as <c>ruby 30</c>.</summary>
    public (eDefineGoods Goods, long Count) Price(string price) => Parse(price) is [{ Type: eDefineMetaType.Goods } goods]
        ? ((eDefineGoods)goods.ID, goods.Count)
        : throw new InvalidDataException($"\"{price}\" is no price in goods");

    public IEnumerable<TablePackage> ToRows() => _packages.Select(package => ToRow(package.Key, package.Value));

    private Reward ParseOne(string text)
    {
        var space = text.LastIndexOf(' ');
        if (space < 0
            || !_keys.TryGetValue(text[..space], out var key)
            || !long.TryParse(text.AsSpan(space + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var count))
            throw new InvalidDataException($"\"{text}\" is no reward: it takes the key of a goods or an item and a count");
        return new Reward(key.Type, key.ID, count);
    }

    private static long MixedID(IReadOnlyList<Reward> rewards)
    {
        const ulong Offset = 14695981039346656037;
        const ulong Prime = 1099511628211;
        var contents = string.Join(';', rewards.Select(reward => FormattableString.Invariant($"{(int)reward.Type}:{reward.ID}:{reward.Count}")));
        var hash = Encoding.ASCII.GetBytes(contents).Aggregate(Offset, (hash, letter) => unchecked((hash ^ letter) * Prime));
        return FirstMixedID + (long)(hash % MixedIDs);
    }

    private static TablePackage ToRow(long id, IReadOnlyList<Reward> rewards)
    {
        var (r1, r2, r3, r4, r5) = (Slot(0), Slot(1), Slot(2), Slot(3), Slot(4));
        var (r6, r7, r8, r9, r10) = (Slot(5), Slot(6), Slot(7), Slot(8), Slot(9));
        return new TablePackage
        {
            ID = id,
            MetaType_1 = r1.Type, MetaID_1 = r1.ID, Value_1 = r1.Count,
            MetaType_2 = r2.Type, MetaID_2 = r2.ID, Value_2 = r2.Count,
            MetaType_3 = r3.Type, MetaID_3 = r3.ID, Value_3 = r3.Count,
            MetaType_4 = r4.Type, MetaID_4 = r4.ID, Value_4 = r4.Count,
            MetaType_5 = r5.Type, MetaID_5 = r5.ID, Value_5 = r5.Count,
            MetaType_6 = r6.Type, MetaID_6 = r6.ID, Value_6 = r6.Count,
            MetaType_7 = r7.Type, MetaID_7 = r7.ID, Value_7 = r7.Count,
            MetaType_8 = r8.Type, MetaID_8 = r8.ID, Value_8 = r8.Count,
            MetaType_9 = r9.Type, MetaID_9 = r9.ID, Value_9 = r9.Count,
            MetaType_10 = r10.Type, MetaID_10 = r10.ID, Value_10 = r10.Count,
        };

        Reward Slot(int index) => index < rewards.Count ? rewards[index] : new Reward(eDefineMetaType.None, -1, 0);
    }
}
