using Honeymoor.Game.Features.Heroes;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>What the summon screens ask about banners, prices and rewards that wait.</summary>
internal static class SummonRules
{
    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    /// <summary>Prices may be kept for players who have bought enough.</summary>
    public static bool IsOffered(this TableGachaPrice price) => price.PurchasePoint <= Player.TotalPurchasePoint;

    public static bool IsAffordable(this TableGachaPrice price) =>
        price.PriceGoodsValue != 0 && Player.BrevansData.GetGoods(price.PriceGoodsID) >= price.PriceGoodsValue;

    /// <summary>Whether the guide leads to this summon now. It asks for ten at once, and never for rubies.</summary>
    public static bool IsWanted(this TableGachaPrice price) =>
        price is { DefineSummonType: eDefineSummonType.SummonCount_10, PriceGoodsID: not eDefineGoods.Ruby } && price.IsOffered() && price.IsAffordable()
        && Tables.Get<TableGacha>(price.GachaID) is { } banner && banner.IsOpen(Player.CurrentServerTime) && HeroGuide.WantsSummons(banner.DefineGachaType);

    public static bool IsWanted(this GachaData banner) => Tables.Group<GachaPriceDataGroup>()?.GetPriceList(banner.TID)?.Exists(IsWanted) == true;

    /// <summary>Whether a level that was reached still owes its reward. Some levels have none.</summary>
    public static bool HasLevelReward(eDefineGachaType type) => Player.GetGachaTypeData(type) is { } line
        && Tables.Group<GachaLevelDataGroup>()?.GetLevelList(type)?.Exists(row => row.PackageID > 0 && row.GachaLevel > line.CompleteRewardLevel
            && row.GachaLevel <= line.Level) == true;

    /// <summary>Asks for the rewards of all levels up to one that was reached, as soon as the client is idle.</summary>
    public static void ClaimLevel(eDefineGachaType type, int level)
    {
        var client = NetworkManager.Instance.Client;
        // A second tap finds nothing left when its turn comes.
        client.Owe(() => Player.GetGachaTypeData(type) is { } line && line.CompleteRewardLevel < level && level <= line.Level
            && client.ReqGachaLevelReward(type, level));
    }

    /// <summary>Guests that have left may still owe something.</summary>
    public static bool HasBonusReward(eDefineGachaType type) =>
        Player.GetGachaTypeData(type)?.DataList.Exists(static banner => banner.GachaTableData is { IsLimitedGacha: true } && banner.HasBonusReward()) == true;

    public static bool HasBonusReward(this GachaData banner) =>
        Tables.Group<GachaBonusDataGroup>()?.GetBonusList(banner.TID)?.Exists(banner.IsClaimable) == true;

    /// <summary>Whatever was claimed covers all that comes before it.</summary>
    public static bool IsClaimed(this GachaData banner, TableGachaBonus bonus) => bonus.GachaCount <= (banner.BonusTableData?.GachaCount ?? 0);

    public static bool IsClaimable(this GachaData banner, TableGachaBonus bonus) => !banner.IsClaimed(bonus) && bonus.GachaCount <= banner.Exp;

    public static bool HasHeroReward() => HasLevelReward(eDefineGachaType.Gacha_Hero) || HasBonusReward(eDefineGachaType.Gacha_Hero);

    public static bool HasPetReward() => !IsPetLocked() && (HasLevelReward(eDefineGachaType.Gacha_Pet) || HasBonusReward(eDefineGachaType.Gacha_Pet));

    public static bool IsPetLocked() => Player.IsLocked(ContentIDs.Pets);

    public static eDefineTier TierOf(RewardResultPacket.Reward card) => card.Type switch
    {
        eDefineMetaType.Hero => (eDefineTier)(Tables.Get<TableCharacter>(card.TID)?.Tier ?? 0),
        eDefineMetaType.Pet => Tables.Get<TablePet>(card.TID)?.Tier ?? eDefineTier.Tier_0,
        _ => eDefineTier.Tier_0,
    };
}
