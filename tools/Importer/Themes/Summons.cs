/*
 * Turns the summon document into banners with their levels, chances, prices and exchange offers.
 * ImportLevels writes the chances of the tiers once for heroes and once for pets; the banners
 * refer to them by TierRateKey. Banner only builds a row, which ImportGuests may still change, and
 * ImportBanner adds it together with the weights of its cards and its prices. Which card comes out
 * thus rests on two tables: the rate of its tier and its weight among the cards of that tier. The
 * goods must already be in the content, because Banner looks up the picture of its ticket there.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The banners, their chances, prices and exchange offers.</summary>
public static class Summons
{
    /// <summary>
    /// The two keys link a banner to its chances and also lead the IDs of the level rows, so they
    /// have to differ.
    /// </summary>
    private const short HeroRates = 1;
    private const short PetRates = 2;

    /// <summary>The guest takes half of his tier, so he weighs as much as all others of it together.</summary>
    private const int UsualWeight = 1;

    private const int GuestDays = 14;
    /// <summary>
    /// From this count on, a price row is marked with CompressData.
    /// </summary>
    private const int ManySummons = 300;

    /// <summary>
    /// The names are columns of the rate sheets, and their position is the number cast to
    /// eDefineTier, so the order must match that enum: Common is 0, Mythic 5.
    /// </summary>
    private static readonly string[] Tiers = ["Common", "Fine", "Rare", "Epic", "Legend", "Mythic"];

    public static void Import(DesignFolder design, GameContent content)
    {
        var book = design.Document("summon");
        var heroes = design.Sheet("heroes").Select(hero => new Card(eDefineMetaType.Hero, hero.ID, hero.Int("Tier"))).ToList();
        var pets = design.Sheet("pets").Select(pet => new Card(eDefineMetaType.Pet, pet.ID, pet.Int("Tier"))).ToList();

        // The rate sheets are used twice, here for the chances and below for the weights of each
        // banner, so both cover the same levels.
        ImportLevels(eDefineGachaType.Gacha_Hero, HeroRates, book.Rows("heroRates"), book.Rows("levelRewards"), content);
        ImportLevels(eDefineGachaType.Gacha_Pet, PetRates, book.Rows("petRates"), [], content);

        var banners = book.Rows("banners");
        var open = banners.Find("Key", "heroes");
        ImportBanner(Banner(open, open.ID, 1, content), heroes, null, book.Rows("heroRates"), book.Rows("heroPrices"), content);
        ImportExchange(open.ID, heroes, book.Rows("exchange").Where(offer => offer["Banner"] == open["Key"]), content);

        var pet = banners.Find("Key", "pets");
        ImportBanner(Banner(pet, pet.ID, 1, content), pets, null, book.Rows("petRates"), book.Rows("petPrices"), content);
        ImportExchange(pet.ID, pets, book.Rows("exchange").Where(offer => offer["Banner"] == pet["Key"]), content);

        ImportGuests(design, book, heroes, content);
    }

    /// <summary>One banner for each guest of the cycle, one after the other.</summary>
    private static void ImportGuests(DesignFolder design, SheetRow book, List<Card> heroes, GameContent content)
    {
        var guest = book.Rows("banners").Find("Key", "guest");
        var stars = design.Sheet("guests");
        for (var turn = 0; turn < stars.Count; turn++)
        {
            // Each turn needs its own ID: guest banner 3 becomes 301, 302 and so on. Name and
            // description hang on the row of the sheet instead, so all guests share them.
            var banner = Banner(guest, guest.ID * 100 + turn + 1, 2, content);
            banner.IsLimitedGacha = true;
            // Periods follow each other without a gap: the first guest starts at day 0, the second
            // at 14, the third at 28. This replaces the endless period that Banner sets.
            banner.GachaImage = AssetKey.Figure(stars[turn]["Figure"]);
            (banner.GachaStartDay, banner.GachaEndDay) = Calendar.Period(turn * GuestDays, GuestDays);
            ImportBanner(banner, heroes, stars[turn].Long("Hero"), book.Rows("heroRates"), book.Rows("guestPrices"), content);
            // Guests have no offers of their own; they repeat those listed for the usual hero
            // banner.
            ImportExchange(banner.ID, heroes, book.Rows("exchange").Where(offer => offer["Banner"] == "heroes"), content);
            content.AddAll(book.Rows("guestBonus").Select((bonus, index) => new TableGachaBonus
            {
                ID = banner.ID * 100 + index + 1,
                GachaID = banner.ID,
                GachaCount = bonus.Int("Count"),
                PackageID = content.Packages.Of(bonus["Reward"]),
            }));
        }
    }

    private static TableGacha Banner(SheetRow banner, long id, int order, GameContent content)
    {
        var isPets = banner["Line"] == "pet";
        // Price reads goods with an amount, so a 1 is added to the bare name; only the goods are
        // used.
        var ticket = content.Packages.Price(banner["Ticket"] + " 1").Goods;
        return new TableGacha
        {
            ID = id,
            DefineGachaType = isPets ? eDefineGachaType.Gacha_Pet : eDefineGachaType.Gacha_Hero,
            GachaOrder = order,
            TierRateKey = isPets ? PetRates : HeroRates,
            GachaUnlockLevel = 1,
            DisplayGoodsID = (long)ticket,
            GachaName = content.Texts.Add("Summon", "Name", banner.ID, banner["Name"]),
            GachaDesc = content.Texts.Add("Summon", "Desc", banner.ID, banner["Text"]),
            GachaImage = AssetKey.Icon(isPets ? "pet" : "summon"),
            GachaBanner = content.Rows<TableGoods>().Single(goods => goods.ID == (long)ticket).IconResource,
            MileageGoodsID = (long)content.Packages.Price(banner["Mileage"] + " 1").Goods,
            // Always open, unless it belongs to a guest.
            GachaEndDay = DateTime.MaxValue,
        };
    }

    /// <summary>
    /// Level 3 of the heroes, key 1, gets ID 103, and its tiers 1030 to 1035. Level numbers must
    /// therefore stay below 100. Pets come with an empty list, so none of their levels finds a
    /// reward.
    /// </summary>
    private static void ImportLevels(eDefineGachaType line, short key, Sheet levels, IEnumerable<SheetRow> rewards, GameContent content)
    {
        foreach (var level in levels)
        {
            var number = level.Int("GachaLevel");
            var reward = rewards.FirstOrDefault(reward => reward.Int("Level") == number)?["Reward"] ?? "";
            content.Add(new TableGachaLevel
            {
                ID = key * 100 + number,
                DefineGachaType = line,
                GachaLevel = number,
                LevelUpGachaCount = level.Long("LeaveAt"),
                PackageID = content.Packages.Of(reward),
            });

            var rates = Tiers.Select(tier => level.Int(tier)).ToList();
            // Chances are counted in millionths, and each level has to share out exactly one
            // million among its tiers; otherwise the import stops.
            if (rates.Sum() != 1_000_000) throw new InvalidDataException($"The chances of {line}, level {number}, add up to {rates.Sum()}");
            content.AddAll(rates.Select((rate, tier) => new TableGachaTierRate
            {
                ID = (key * 100 + number) * 10 + tier,
                TierRateKey = key,
                GachaLevel = number,
                DefineTier = (eDefineTier)tier,
                RateValue = rate,
            }));
        }
    }

    /// <summary>
    /// Without a guest, the comparison with null matches no card and all weigh the same. In a tier
    /// of eight, a guest weighs 7 against seven others of 1 each, which makes his half. The ID
    /// leaves two digits for the position of the card, so a banner can hold at most 100 cards.
    /// </summary>
    private static void ImportBanner(TableGacha banner, List<Card> cards, long? guest, Sheet levels, Sheet prices, GameContent content)
    {
        content.Add(banner);
        foreach (var level in levels)
        {
            var number = level.Int("GachaLevel");
            content.AddAll(cards.Select((card, index) => new TableGachaTierRateGroup
            {
                ID = (banner.ID * 100 + number) * 100 + index,
                GachaID = banner.ID,
                GachaLevel = number,
                PackageID = content.Packages.Of(new Reward(card.Type, card.ID, 1)),
                DefineTier = (eDefineTier)card.Tier,
                RateValue = card.ID == guest ? cards.Count(other => other.Tier == card.Tier) - 1 : UsualWeight,
                PickUpOrder = card.ID == guest ? 1 : 0,
            }));
        }
        foreach (var price in prices)
        {
            var count = price.Int("Count");
            // Counts are not free: each needs a member of eDefineSummonType named after it, and
            // its number becomes part of the ID. Order has one digit there, so it must stay
            // between 0 and 9.
            if (!Enum.TryParse<eDefineSummonType>($"SummonCount_{count}", out var button)) throw new InvalidDataException($"No button summons {count} at once");
            var (goods, amount) = content.Packages.Price(price["Price"]);
            content.Add(new TableGachaPrice
            {
                ID = (banner.ID * 10 + (int)button) * 10 + price.Int("Order"),
                GachaID = banner.ID,
                DefineSummonType = button,
                Order = (short)price.Int("Order"),
                GachaCount = count,
                PriceGoodsID = goods,
                PriceGoodsValue = amount,
                CompressData = count >= ManySummons,
            });
        }
    }

    /// <summary>
    /// Each card of the offered tier can be had for the same price, of which only the amount is
    /// kept. The ID takes four digits from the card: 1234500 gives 2345. Cards that differ only in
    /// their last two digits, or two offers for one tier, would collide within a banner.
    /// </summary>
    private static void ImportExchange(long banner, List<Card> cards, IEnumerable<SheetRow> offers, GameContent content)
    {
        foreach (var offer in offers)
        {
            content.AddAll(cards.Where(card => card.Tier == offer.Int("Tier")).Select(card => new TableGachaExchangeShop
            {
                ID = banner * 10000 + card.ID % 1_000_000 / 100,
                GachaID = banner,
                ExchangeShopTabID = offer.Int("Tier"),
                PackageID = content.Packages.Of(new Reward(card.Type, card.ID, 1)),
                ExchangeGoodsPrice = content.Packages.Price(offer["Price"]).Count,
            }));
        }
    }

    private sealed record Card(eDefineMetaType Type, long ID, int Tier);
}
