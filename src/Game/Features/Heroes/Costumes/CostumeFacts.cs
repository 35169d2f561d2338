using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Features.Heroes.Costumes;

/// <summary>How the player stands to a costume.</summary>
public enum CostumeState
{
    Worn,
    Owned,
    Buyable,

    /// <summary>No shop sells it; its text says where it comes from.</summary>
    Limited,

    /// <summary>Its hero isn't there to wear it.</summary>
    HeroMissing,

    /// <summary>The same, though the costume hangs in the wardrobe already.</summary>
    Waiting,
}

/// <summary>What costumes are, cost and give.</summary>
internal static class CostumeFacts
{
    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    /// <summary>What a hero wears; who never changed wears what it came in.</summary>
    public static long WornBy(HeroData hero) => hero.CostumeID != 0 ? hero.CostumeID : hero.CharacterTable?.DefaultCostumeID ?? 0;

    public static CostumeState StateOf(HeroData hero, TableCharacterCostume costume)
    {
        var isOwned = Player.GetCostumeData(costume.ID) is not null;
        if (Player.FindHeroData(hero.TID) is not { } owned) return isOwned ? CostumeState.Waiting : CostumeState.HeroMissing;
        return WornBy(owned) == costume.ID ? CostumeState.Worn
            : isOwned || costume.ID == hero.CharacterTable?.DefaultCostumeID ? CostumeState.Owned
            : costume.Limite != 0 ? CostumeState.Limited
            : CostumeState.Buyable;
    }

    /// <summary>What a costume costs in goods; nothing for what isn't sold for them.</summary>
    public static (eDefineGoods Goods, long Amount) PriceOf(TableCharacterCostume costume) =>
        Tables.Get<TableShopProduct>(costume.ShopProductID) is { PurchaseMetaType: eDefineMetaType.Goods } product
            ? ((eDefineGoods)product.PurchaseMetaID, product.PurchaseValue)
            : (eDefineGoods.None, 0);

    public static IReadOnlyList<(string Icon, string Name, string Value)> Gains(TableCharacterCostume costume) =>
        [.. costume.TableData.Select(static bonus => (Bonus: bonus, Delta: Tables.Get<StatusDelta>(bonus.LinkedID))).Select(static gain => (
            Roster.HeroCards.StatIcon(gain.Delta?.StatType ?? eDefineStatType.None), Texts.Find(gain.Bonus.DescTID),
            gain.Delta is { } delta ? "+" + CharacterStatTypeHelper.GetDisplayStat(delta.StatType, gain.Bonus.Value, delta.CalculationType, includeSymbol: true) : ""))];

    /// <summary>What the whole wardrobe gives together.</summary>
    public static IReadOnlyList<(string Name, string Value)> SumUp(IEnumerable<TableCharacterCostume> costumes) =>
        [.. costumes.SelectMany(static costume => costume.TableData).GroupBy(static bonus => bonus.LinkedID).OrderBy(static kind => kind.Key)
            .Select(static kind => (Kind: kind, Delta: Tables.Get<StatusDelta>(kind.Key))).Where(static kind => kind.Delta is not null)
            .Select(static kind => (Texts.Find(kind.Kind.First().DescTID), Write(kind.Delta!.CalculationType, kind.Kind.Sum(static bonus => bonus.Value))))];

    /// <summary>The sum of many small floats ends a little below what a player would expect.</summary>
    private static string Write(eDefineCalculationType calculation, float total) => calculation == eDefineCalculationType.Value
        ? (total + 0.000001f).ToString("F0", Texts.Culture)
        : ((total + 0.000001f) * 100f).ToString("0.##", Texts.Culture) + " %";
}
