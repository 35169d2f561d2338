/*
 * Holds relics of both kinds in one dictionary and tells whether the player can do something with
 * them. Packets enter through the two UpdateRelicData methods, which find or create an entry and
 * let it copy the record, along with the table rows for its level. HasUpgradableRelic later weighs
 * those levels, stacks and rows against the player's goods. A level gained by a held normal relic
 * is also reported to QuestManager.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>The player's relics.</summary>
public sealed partial class DataManager
{
    /// <summary>
    /// The kind is part of the key, so both kinds may use the same number. The casts in
    /// UpdateRelicData rely on an entry's class matching the kind in its key.
    /// </summary>
    public Dictionary<(eDefineRelicType Type, long TID), RelicData> RelicDataDictionary { get; } = [];

    public RelicData? GetRelicData(eDefineRelicType type, long tID) => RelicDataDictionary.GetValueOrDefault((type, tID));

    public List<RelicData> GetCurrentRelicDatas() => [.. RelicDataDictionary.Values];

    public List<RelicData> GetRelicListByType(eDefineRelicType type) => [.. RelicDataDictionary.Values.Where(relic => relic.RelicType == type)];

    public void UpdateRelicData(RelicDataPacket? record)
    {
        if (record is null) return;
        // The quest report must come before CopyData, which overwrites the old level. Going from 3
        // to 5 reports a count of 2 and a reached value of 5; a relic that has just been added
        // reports nothing.
        var relic = (NormalRelicData?)GetRelicData(eDefineRelicType.Relic, record.GroupID);
        if (relic is null) RelicDataDictionary.Add((eDefineRelicType.Relic, record.GroupID), relic = new NormalRelicData());
        else if (relic.Level < record.Level)
            QuestManager.Instance.UpdateQuest(eDefineConditionType.LevelUpArtifact, record.GroupID, record.Level - relic.Level, record.Level, 0, true);
        relic.CopyData(record);
    }

    public void UpdateRelicData(AncientRelicDataPacket? record)
    {
        if (record is null) return;
        var relic = (AncientRelicData?)GetRelicData(eDefineRelicType.AncientRelic, record.TID);
        if (relic is null) RelicDataDictionary.Add((eDefineRelicType.AncientRelic, record.TID), relic = new AncientRelicData());
        relic.CopyData(record);
        // The player wanted this one spared as soon as it comes.
        if (relic is { Level: 1, IsFix: false } && BrevansSaveData?.HasAncientRelicReserveLock(record.TID) == true)
            GameEvents.AncientRelicReserveFix.Raise(record.TID);
    }

    /// <summary>Gives up the ancient relics that aren't listed.</summary>
    public void KeepAncientRelics(IReadOnlyList<AncientRelicDataPacket> records)
    {
        // The list is a copy, so entries can be removed from the dictionary during the loop. Empty
        // records remove all ancient relics; normal ones stay.
        foreach (var relic in GetRelicListByType(eDefineRelicType.AncientRelic))
        {
            if (!records.Any(record => record.TID == relic.TID)) RemoveRelic(relic.RelicType, relic.TID);
        }
    }

    public bool RemoveRelic(eDefineRelicType type, long tID) => RelicDataDictionary.Remove((type, tID));

    public void ResetRelics() => RelicDataDictionary.Clear();

    /// <summary>
    /// Without relics this gives 0, where Max alone would throw.
    /// </summary>
    public int GetRelicMaxLevel() => RelicDataDictionary.Values.Select(static relic => relic.Level).DefaultIfEmpty().Max();

    /// <summary>Whether there is something to do with relics: one to reinforce or sell, or a summon to pay for.</summary>
    /// <param name="searchType">None for both kinds.</param>
    public bool HasUpgradableRelic(eDefineRelicType searchType = eDefineRelicType.None)
    {
        // Ancient relics passed in the loop; their number later picks the summon price.
        var ancientCount = 0;
        var belowTop = false;
        foreach (var relic in RelicDataDictionary.Values)
        {
            if (searchType != eDefineRelicType.None && relic.RelicType != searchType) continue;
            switch (relic)
            {
                case AncientRelicData { ReinforceTable: { } step }:
                    ancientCount++;
                    // The top level has a price as well, but nothing to buy.
                    if (relic.Level < Tables.Group<ReinforceAncientRelicDataGroup>()?.GetMaxLevel() && step.AncientRelicCost.Count > 0
                        && step.AncientRelicCost.TrueForAll(cost => BrevansData.GetGoods(cost.GoodsType) >= cost.GoodsValue))
                        return true;
                    break;
                case NormalRelicData { ReinforceTable: { } step } normal:
                    // At the top level one spare copy is enough, below it the step's cost counts.
                    // With a cost of 5, a stack of 4 fails, but at the top a stack of 1 passes.
                    // Without level rows the relic counts as below the top.
                    var isTop = Tables.Group<RelicLevelDataGroup>()?.FindTables(normal.TID) is { Count: > 0 } levels && normal.Level >= levels[^1].Level;
                    if (normal.Stack >= (isTop ? 1 : step.RelicCost)) return true;
                    belowTop |= !isTop;
                    break;
            }
        }
        // A search for ancient relics skips normal ones, so belowTop stays false and this summon
        // isn't considered.
        if (belowTop && CanSummonRelic()) return true;
        return searchType is eDefineRelicType.None or eDefineRelicType.AncientRelic && CanSummonAncientRelic(ancientCount);
    }

    private bool CanSummonRelic()
    {
        var row = Tables.Group<RelicGachaDataGroup>()?.FindTable(BrevansData.RelicPickUpLevel);
        return BrevansData.GetGoods(row?.PriceGoodsType ?? eDefineGoods.None) >= (row?.PriceValue ?? 0);
    }

    /// <summary>
    /// The price depends on how many are held. No row, or a price of 0, means there is no summon to
    /// pay for.
    /// </summary>
    private bool CanSummonAncientRelic(int heldCount) =>
        Tables.Group<AncientRelicGachaCostDataGroup>() is { } costs
        && costs.GetTableByConditionQuantity(heldCount) is { GoodsValue: > 0 } cost
        && BrevansData.GetGoods(costs.GetGoodsType()) >= cost.GoodsValue;
}
