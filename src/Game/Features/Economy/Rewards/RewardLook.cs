using Honeymoor.Game.Features.Heroes.Power;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>How a thing that can be given appears: its texts, its picture and the frame of its worth.</summary>
/// <param name="Tier">Counted from 0; none for what comes in no tiers.</param>
/// <param name="IsPortrait">The picture is a face that fills the frame.</param>
public readonly record struct RewardLook(string Name, string Description, string Picture, int? Tier = null, bool IsPortrait = false)
{
    /// <summary>Relics that the player forges have the frame of the best.</summary>
    private const int AncientTier = 5;

    /// <summary>The look of a row; none for an unknown one and for kinds without a picture.</summary>
    public static RewardLook? Find(eDefineMetaType type, long id)
    {
        var tables = TableManager.Instance;
        return type switch
        {
            eDefineMetaType.Goods when tables.Get<TableGoods>(id) is { } row => new(row.GoodsName, row.GoodsDesc, row.IconResource, TierOf((eDefineGoods)id)),
            eDefineMetaType.Item or eDefineMetaType.LabyrinthInstantItem when tables.Get<TableItem>(id) is { } row =>
                new(row.ItemNameTID, row.ItemDescriptionTID, row.IconLink, row.Tier),
            eDefineMetaType.Hero or eDefineMetaType.LabyrinthHero or eDefineMetaType.NPC when tables.Get<TableCharacter>(id) is { } row =>
                new(row.NameTID, "", row.GetIcon(), row.Tier, IsPortrait: true),
            eDefineMetaType.MonsterEssence when tables.Get<TableMonsterEssence>(id) is { } row =>
                new(row.EssenceNameTID, row.EssenceDescriptionTID, row.IconLink, (int)row.Tier),
            eDefineMetaType.Relic when tables.Get<TableRelic>(id) is { } row => new(row.NameTID, "", row.Icon, row.Tier),
            eDefineMetaType.AncientRelic when tables.Get<TableAncientRelic>(id) is { } row => new(row.NameTID, "", row.Icon, AncientTier),
            eDefineMetaType.CharacterCostume when tables.Get<TableCharacterCostume>(id) is { } row =>
                new(row.NameTID, "", row.IconLink, row.Tier, IsPortrait: true),
            eDefineMetaType.Rune when tables.Get<TableRune>(id) is { } row => new(row.RuneName, "", row.RuneIcon, (int)row.RuneTier),
            eDefineMetaType.Pet when tables.Get<TablePet>(id) is { } row => new(row.PetName ?? "", "", row.Icon ?? "", (int)row.Tier, IsPortrait: true),
            eDefineMetaType.Buff when tables.Get<TableBuff>(id) is { } row => new(row.NameTID, row.DescriptionTID, row.BuffIcon),
            eDefineMetaType.LabyrinthPerk when tables.Get<TableLabyrinthPerk>(id) is { } row => new(row.NameTID, row.DescTID, row.Icon),
            eDefineMetaType.Pass when tables.Get<TablePass>(id) is { } row => new(row.TitleTID, "", row.PassIconLink),
            eDefineMetaType.Attendance when tables.Get<TableAttendance>(id) is { } row => new(row.NameTID, "", row.IconLink),
            eDefineMetaType.ADRemove when tables.Get<TableADRemove>(id) is { } row => new(row.NameTID, "", row.IconLink),
            eDefineMetaType.Stat when tables.Get<TableStat>(id) is { } row => new(row.NameTID, "", row.PackageIcon),
            _ => null,
        };
    }

    /// <summary>Goods come in no tiers, but some are worth more than others, and their frames say so.</summary>
    private static int TierOf(eDefineGoods goods) => goods switch
    {
        eDefineGoods.GachaTiket_Hero_PickUp or eDefineGoods.GachaTiket_Pet_PickUp or eDefineGoods.RegendCostumeTicket_1
            or eDefineGoods.RegendCostumeTicket_2 or eDefineGoods.RegendCostumeTicket_3 => 4,
        eDefineGoods.GachaTiket_Hero or eDefineGoods.GachaTiket_Pet or eDefineGoods.ArenaTicket or eDefineGoods.Dice or eDefineGoods.HeroEXPStone
            or eDefineGoods.CostumeTicket or eDefineGoods.AncientRelicPiece or eDefineGoods.AncientClues or eDefineGoods.ChaosRuinsTicket
            or eDefineGoods.BossRushTicket or eDefineGoods.RouletteTicket or (>= eDefineGoods.DungeonTiket_Gold and <= eDefineGoods.DungeonTiket_Pet)
            or (>= eDefineGoods.EventCoin and <= eDefineGoods.EventCoin_6) => 3,
        eDefineGoods.Gold or eDefineGoods.BrevansExp or eDefineGoods.HeroExp or eDefineGoods.PetExp or eDefineGoods.GoldCapsule or eDefineGoods.HeroExpCapsule
            or eDefineGoods.AccessoryPiece or eDefineGoods.LabyrinthCoin => 1,
        _ => 2,
    };

    /// <summary>What explains a thing to the player. Runes tell their effects with the present values; the others have a text.</summary>
    public static string Describe(eDefineMetaType type, long id, string descriptionTID)
    {
        var tables = TableManager.Instance;
        return type == eDefineMetaType.Rune && tables.Get<TableRune>(id) is { } rune
            ? rune.GetTotalDescription(tables.Context, tables.TextTableData,
                static change => CharacterStatTypeHelper.GetStatValueText(change.Value, change.StatType, change.CalculationType, plusSymbol: false))
            : Texts.Find(descriptionTID);
    }
}
