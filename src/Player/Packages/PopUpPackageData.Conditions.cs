/*
 * Tells whether an offer's milestone is reached by comparing the player's present progress with
 * the row's DetailDataValue. CheckCondition gets that number from FindCurrentValue, which picks
 * the source by the row's type and reads it afresh at each call, so nothing here is stored. A
 * missing row counts as not reached, and reaching the value exactly is enough.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Player;

public sealed partial class PopUpPackageData
{
    /// <summary>Whether the player has reached the milestone of an offer.</summary>
    public static bool CheckCondition(TablePopUpPackage? row) =>
        row is not null && FindCurrentValue((eDefinePopUpPackageType)row.PopUpPackageType, row.DetailDataID) >= row.DetailDataValue;

    /// <summary>
    /// The id matters only for dungeons, heroes and pets. A hero or pet that isn't found counts as
    /// 0, which still meets a DetailDataValue of 0.
    /// </summary>
    private static long FindCurrentValue(eDefinePopUpPackageType type, long id)
    {
        var player = DataManager.Instance;
        // The first matching arm wins, so a type named above is never looked up among the
        // accumulated counts. A type with neither an arm nor a count gives 0.
        return type switch
        {
            eDefinePopUpPackageType.Stage => player.MaxMapRank,
            eDefinePopUpPackageType.Dungeon => player.DungeonData.GetLevel(id),
            eDefinePopUpPackageType.HeroLevel => player.FindHeroData(id)?.Level ?? 0,
            eDefinePopUpPackageType.HeroGrade => player.FindHeroData(id)?.Grade ?? 0,
            eDefinePopUpPackageType.PetLevel => player.PetDictionary.GetValueOrDefault(id)?.Level ?? 0,
            eDefinePopUpPackageType.PetGrade => player.PetDictionary.GetValueOrDefault(id)?.Grade ?? 0,
            eDefinePopUpPackageType.RelicLevel => player.BrevansData.RelicPickUpLevel,
            eDefinePopUpPackageType.GachaLevel_Hero => player.GetGachaTypeData(eDefineGachaType.Gacha_Hero)?.Level ?? 0,
            eDefinePopUpPackageType.GachaLevel_Pet => player.GetGachaTypeData(eDefineGachaType.Gacha_Pet)?.Level ?? 0,
            eDefinePopUpPackageType.ArenaScore => (long)player.ArenaTotalData.Score,
            eDefinePopUpPackageType.BrevansLevel => player.BrevansData.Level,
            eDefinePopUpPackageType.GuideQuestClear => FindClearedGuideQuests(),
            eDefinePopUpPackageType.TowerFloor => player.BrevansData.TowerLevel,
            eDefinePopUpPackageType.InfluenceStep => FindInfluenceStep(),
            eDefinePopUpPackageType.Roulette => player.RouletteData.TotalPlayCount,
            _ when AccuCountData.FindCountType(type) is { } counted => player.AccuCountData.GetCount(counted),
            _ => 0,
        };
    }

    /// <summary>The step before the present one; all of them once there is none left.</summary>
    private static long FindClearedGuideQuests() =>
        QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest)?.QuestTable is { } row
            ? row.QuestOrder - 1
            : TableManager.Instance.Rows<TableQuest>().Select(static quest => quest.QuestOrder).DefaultIfEmpty().Max();

    private static long FindInfluenceStep()
    {
        // The index below points into this sorted list, so both must follow the same order.
        var panels = TableManager.Instance.Group<InfluenceDataGroup>()?.SortedList ?? [];
        var index = DataManager.Instance.GetInfluenceCurrentProgressIndex();
        // A negative index has no panel, and reading it would throw.
        if (index < 0) return 0;
        var order = panels[index].Order;
        // The panel in progress isn't counted yet, except the last: of 5 panels, order 3 gives 2,
        // but order 5 gives 5.
        return order == panels.Count ? order : order - 1;
    }
}
