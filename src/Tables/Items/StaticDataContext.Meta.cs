namespace Shared.StaticData;

public sealed partial class StaticDataContext
{
    /// <summary>What the thing behind a meta type and id shows of itself; nothing when its row is absent.</summary>
    public MetaInfo GetMetaInfo(eDefineMetaType type, long id) => FindMetaRow(type, id) switch
    {
        TableGoods row => new(row.IconResource, 0, row.GoodsName, row.GoodsDesc),
        TableItem row => new(row.IconLink, row.Tier, row.ItemNameTID, row.ItemDescriptionTID),
        TableCharacter row => new(row.Icon, row.Tier, row.NameTID),
        TableMonsterEssence row => new(row.IconLink, (int)row.Tier, row.EssenceNameTID, row.EssenceDescriptionTID),
        TableRelic row => new(row.Icon, row.Tier, row.NameTID),
        TableAncientRelic row => new(row.Icon, 0, row.NameTID),
        TableRune row => new(row.RuneIcon),
        TablePet row => new(row.Icon, (int)row.Tier, row.PetName),
        TableBuff row => new(row.BuffIcon),
        TablePass row => new(row.PassIconLink),
        TableStat row => new(row.PackageIcon),
        _ => new(""),
    };

    /// <summary>The row behind a meta type and id; null when it is absent or the kind has no table.</summary>
    public StaticInfoBase? FindMetaRow(eDefineMetaType type, long id) => MetaTables.TryGetValue(type, out var table)
        ? _groups.GetValueOrDefault(table)?.Get(id)
        : null;

    /// <summary>The table of each kind of reward or cost that has one.</summary>
    internal static IReadOnlyDictionary<eDefineMetaType, Type> MetaTables { get; } = new Dictionary<eDefineMetaType, Type>
    {
        [eDefineMetaType.Goods] = typeof(TableGoods),
        [eDefineMetaType.Item] = typeof(TableItem),
        [eDefineMetaType.Hero] = typeof(TableCharacter),
        [eDefineMetaType.MonsterEssence] = typeof(TableMonsterEssence),
        [eDefineMetaType.Relic] = typeof(TableRelic),
        [eDefineMetaType.NPC] = typeof(TableCharacter),
        [eDefineMetaType.CharacterCostume] = typeof(TableCharacterCostume),
        [eDefineMetaType.Rune] = typeof(TableRune),
        [eDefineMetaType.Pet] = typeof(TablePet),
        [eDefineMetaType.Buff] = typeof(TableBuff),
        [eDefineMetaType.AncientRelic] = typeof(TableAncientRelic),
        [eDefineMetaType.Pass] = typeof(TablePass),
        [eDefineMetaType.Stat] = typeof(TableStat),
    };
}
