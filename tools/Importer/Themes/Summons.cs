using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The banners, their chances, prices and exchange offers.</summary>
public static class Summons
{
    private const short HeroRates = 1;
    private const short PetRates = 2;

    /// <summary>The guest takes half of his tier, so he weighs as much as all others of it together.</summary>
    private const int UsualWeight = 1;

    private const int GuestDays = 14;
    private const int ManySummons = 300;

    public static void Import(DesignFolder design, GameContent content)
    {
        var book = design.Document<SummonBook>("summon");
        var heroes = design.Sheet("heroes").Select(hero => new Card(eDefineMetaType.Hero, hero.ID, hero.Int("Tier"))).ToList();
        var pets = design.Sheet("pets").Select(pet => new Card(eDefineMetaType.Pet, pet.ID, pet.Int("Tier"))).ToList();

        ImportLevels(eDefineGachaType.Gacha_Hero, HeroRates, book.HeroRates, book.LevelRewards, content);
        ImportLevels(eDefineGachaType.Gacha_Pet, PetRates, book.PetRates, [], content);

        var open = book.Banner("heroes");
        ImportBanner(Banner(open, open.ID, 1, content), heroes, null, book.HeroRates, book.HeroPrices, content);
        ImportExchange(open.ID, heroes, book.Exchange.Where(offer => offer.Banner == open.Key), content);

        var pet = book.Banner("pets");
        ImportBanner(Banner(pet, pet.ID, 1, content), pets, null, book.PetRates, book.PetPrices, content);
        ImportExchange(pet.ID, pets, book.Exchange.Where(offer => offer.Banner == pet.Key), content);

        ImportGuests(design, book, heroes, content);
    }

    /// <summary>One banner for each guest of the cycle, one after the other.</summary>
    private static void ImportGuests(DesignFolder design, SummonBook book, List<Card> heroes, GameContent content)
    {
        var guest = book.Banner("guest");
        var stars = design.Sheet("guests");
        for (var turn = 0; turn < stars.Count; turn++)
        {
            var banner = Banner(guest, guest.ID * 100 + turn + 1, 2, content);
            banner.IsLimitedGacha = true;
            banner.GachaStartDay = Calendar.Day(turn * GuestDays);
            banner.GachaEndDay = Calendar.LastInstant((turn + 1) * GuestDays);
            banner.GachaImage = AssetKey.Figure(stars[turn]["Figure"]);
            ImportBanner(banner, heroes, stars[turn].Long("Hero"), book.HeroRates, book.GuestPrices, content);
            ImportExchange(banner.ID, heroes, book.Exchange.Where(offer => offer.Banner == "heroes"), content);
            content.AddAll(book.GuestBonus.Select((bonus, index) => new TableGachaBonus
            {
                ID = banner.ID * 100 + index + 1,
                GachaID = banner.ID,
                GachaCount = bonus.Count,
                PackageID = content.Packages.Of(bonus.Reward),
            }));
        }
    }

    private static TableGacha Banner(SummonBook.Banners banner, long id, int order, GameContent content)
    {
        var isPets = banner.Line == "pet";
        return new TableGacha
        {
            ID = id,
            DefineGachaType = isPets ? eDefineGachaType.Gacha_Pet : eDefineGachaType.Gacha_Hero,
            GachaOrder = order,
            TierRateKey = isPets ? PetRates : HeroRates,
            GachaUnlockLevel = 1,
            DisplayGoodsID = (long)content.Packages.Price(banner.Ticket + " 1").Goods,
            GachaName = content.Texts.Add("Summon", "Name", banner.ID, banner.Name),
            GachaDesc = content.Texts.Add("Summon", "Desc", banner.ID, banner.Text),
            GachaImage = AssetKey.Icon(isPets ? "pet" : "summon"),
            GachaBanner = AssetKey.Icon(isPets ? "whistle" : "ticket"),
            MileageGoodsID = (long)content.Packages.Price(banner.Mileage + " 1").Goods,
            // Always open, unless it belongs to a guest.
            GachaEndDay = DateTime.MaxValue,
        };
    }

    private static void ImportLevels(
        eDefineGachaType line, short key, IReadOnlyList<SummonBook.Rates> levels, IReadOnlyList<SummonBook.LevelReward> rewards, GameContent content)
    {
        foreach (var level in levels)
        {
            var reward = rewards.FirstOrDefault(reward => reward.Level == level.GachaLevel)?.Reward ?? "";
            content.Add(new TableGachaLevel
            {
                ID = key * 100 + level.GachaLevel,
                DefineGachaType = line,
                GachaLevel = level.GachaLevel,
                LevelUpGachaCount = level.LeaveAt,
                PackageID = content.Packages.Of(reward),
            });

            var rates = level.ByTier;
            if (rates.Sum() != 1_000_000) throw new InvalidDataException($"The chances of {line}, level {level.GachaLevel}, add up to {rates.Sum()}");
            content.AddAll(rates.Select((rate, tier) => new TableGachaTierRate
            {
                ID = (key * 100 + level.GachaLevel) * 10 + tier,
                TierRateKey = key,
                GachaLevel = level.GachaLevel,
                DefineTier = (eDefineTier)tier,
                RateValue = rate,
            }));
        }
    }

    private static void ImportBanner(
        TableGacha banner, List<Card> cards, long? guest, IReadOnlyList<SummonBook.Rates> levels, IReadOnlyList<SummonBook.Price> prices, GameContent content)
    {
        content.Add(banner);
        foreach (var level in levels)
        {
            content.AddAll(cards.Select((card, index) => new TableGachaTierRateGroup
            {
                ID = (banner.ID * 100 + level.GachaLevel) * 100 + index,
                GachaID = banner.ID,
                GachaLevel = level.GachaLevel,
                PackageID = content.Packages.Of(new Reward(card.Type, card.ID, 1)),
                DefineTier = (eDefineTier)card.Tier,
                RateValue = card.ID == guest ? cards.Count(other => other.Tier == card.Tier) - 1 : UsualWeight,
                PickUpOrder = card.ID == guest ? 1 : 0,
            }));
        }
        foreach (var price in prices)
        {
            if (!Enum.TryParse<eDefineSummonType>($"SummonCount_{price.Count}", out var button))
                throw new InvalidDataException($"summon.json: no button summons {price.Count} at once");
            var (goods, amount) = content.Packages.Price(price.Text);
            content.Add(new TableGachaPrice
            {
                ID = (banner.ID * 10 + (int)button) * 10 + price.Order,
                GachaID = banner.ID,
                DefineSummonType = button,
                Order = price.Order,
                GachaCount = price.Count,
                PriceGoodsID = goods,
                PriceGoodsValue = amount,
                CompressData = price.Count >= ManySummons,
            });
        }
    }

    private static void ImportExchange(long banner, List<Card> cards, IEnumerable<SummonBook.Offer> offers, GameContent content)
    {
        foreach (var offer in offers)
        {
            content.AddAll(cards.Where(card => card.Tier == offer.Tier).Select(card => new TableGachaExchangeShop
            {
                ID = banner * 10000 + card.ID % 1_000_000 / 100,
                GachaID = banner,
                ExchangeShopTabID = offer.Tier,
                PackageID = content.Packages.Of(new Reward(card.Type, card.ID, 1)),
                ExchangeGoodsPrice = content.Packages.Price(offer.Price).Count,
            }));
        }
    }

    private sealed record Card(eDefineMetaType Type, long ID, int Tier);
}
