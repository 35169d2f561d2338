using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>How many boxes may be opened at once for one choice.</summary>
public static class SelectBoxRules
{
    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    /// <summary>0 when the choice is unknown, or its essence is of no more use.</summary>
    public static int GetMaxItemCount(ItemData box, int order)
    {
        var entry = Tables.Group<SelectBoxDataGroup>()?.FindGroupData(box.ItemTable.LinkID)?.Find(row => row.Order == order);
        if (entry is null || Tables.Get<TablePackage>(entry.PackageID) is not { } package) return 0;
        var limit = Math.Min(box.StackCount, Tables.Constants.RandomBoxUsageLimits);
        for (var slot = 0; slot < TablePackage.MaxMetaCount; slot++)
        {
            if (package.GetMetaType(slot) == eDefineMetaType.MonsterEssence && package.GetMetaValue(slot) is > 0 and var amount
                && CountMissingEssence(package.GetMetaID(slot)) is { } missing) limit = Math.Min(limit, (missing + amount - 1) / amount);
        }
        return (int)Math.Max(0, limit);
    }

    /// <summary>What the research of a monster still needs to be complete, beyond what the player holds. None when nobody studies it.</summary>
    private static long? CountMissingEssence(long essence)
    {
        if (Tables.Get<TableMonsterEssence>(essence) is null
            || Tables.Rows<TableMonsterResearch>().FirstOrDefault(row => row.EssenceID == essence) is not { } research)
        {
            return null;
        }
        var need = 0L;
        for (var level = Player.GetMonsterResearchData(research.ID)?.Level ?? 0; level < research.MaxLevel; level++) need += research.GetRequireCost(level);
        return Math.Max(0, need - Player.MonsterEssences.GetEssence(essence));
    }
}
