/*
 * Fills the shop tables from the sheets: tabs first, then products, costumes and visit rewards.
 * Tabs are looked up by name, and the resulting shop ID is handed down to the other methods. A
 * product listed in the popups sheet goes through ImportPopups and becomes a series of numbered
 * offers, any other becomes a single product row. Product and ImportCostumes both leave the price
 * columns to SetPrice. Popup offers, plain products and costumes end up in the same product table,
 * so their IDs must not overlap.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The shop's tabs, what they sell, and the offers that pop up on the way. Nothing is sold for real money.</summary>
public static class Shops
{
    private const int Legend = 4;
    private const int SecondsPerHour = 3600;

    public static void Import(DesignFolder design, GameContent content)
    {
        // The tab name is the key by which products and visits find their shop. Import also asks
        // for the tab named Costume, so renaming it in the sheet alone would make that lookup
        // throw.
        var shops = design.Sheet("shops").ToDictionary(shop => shop["Tab"]);
        // Packages.Price expects goods with an amount, while DisplayGoods holds only the goods.
        // The added 1 completes the text, and just the goods part of the answer is kept.
        content.AddAll(shops.Values.Select(shop => new TableShop
        {
            ID = shop.ID,
            ShopType = shop.Enum<eDefineShopType>("ShopType"),
            ShopCategoryType = shop.Enum<eDefineShopCategoryType>("ShopCategoryType"),
            ShopCategoryOrder = (int)shop.ID,
            ShopCategoryName = content.Texts.Add("Shop", "Tab", shop.ID, shop["Tab"]),
            RefreshTime = shop.Enum<eDefineRefreshTime>("RefreshTime"),
            DisplayGoodsID = content.Packages.Price(shop["DisplayGoods"] + " 1").Goods,
            isInGameActivated = true,
        }));

        // Keyed by product, so a product can have one line of popups at most; a second one throws.
        var popups = design.Sheet("popups").ToDictionary(popup => popup.Long("Product"));
        foreach (var product in design.Sheet("shop"))
        {
            var shop = shops[product["Tab"]].ID;
            // A product with a popup line isn't added under its own ID. It exists only through the
            // offers that ImportPopups derives from it.
            if (popups.TryGetValue(product.ID, out var popup)) ImportPopups(product, popup, shop, design, content);
            else content.Add(Product(product, product.ID, shop, content.Packages.Of(product["Gives"]), content));
        }
        ImportCostumes(design, shops["Costume"].ID, content);
        ImportVisits(design, shops, content);
    }

    /// <summary>Whether a costume has a price; the others come from the start, the pass or a draw.</summary>
    public static bool SellsCostume(SheetRow costume) => costume["Price"].StartsWith("costume-ticket ", StringComparison.Ordinal);

    /// <summary>
    /// The caller chooses the row's ID and package, while texts and order are keyed by the sheet's
    /// product ID. That lets the many offers of one popup product use the same name and
    /// description. Count serves as the purchase limit and also turns on buying several at once
    /// when it is above 1.
    /// </summary>
    private static TableShopProduct Product(SheetRow product, long id, long shop, long package, GameContent content)
    {
        var row = new TableShopProduct
        {
            ID = id,
            ShopID = shop,
            ProductOrder = (int)product.ID,
            ProductName = content.Texts.Add("Shop", "Name", product.ID, product["Product"]),
            ProductDesc = content.Texts.Add("Shop", "Desc", product.ID, product["Text"]),
            ProductInfoText = content.Texts.Add("Shop", "Desc", product.ID, product["Text"]),
            PackageImage = product["Icon"].Length == 0 ? "" : AssetKey.Icon(product["Icon"]),
            TagImage = (int)product.Enum<eDefineTagImageType>("Tag"),
            IsNewMarkActive = product.Enum<eDefineTagImageType>("Tag") == eDefineTagImageType.New,
            PurchaseLimitType = product.Enum<eDefinePurchaseLimitType>("Limit"),
            PurchaseLimitValue = product.Int("Count"),
            IsMultiPurchase = product.Int("Count") > 1,
            MultiPurchaseLimit = product.Int("Count"),
            ProductPackageID = (int)package,
            IsProductActive = true,
        };
        SetPrice(row, product["Price"], content);
        return row;
    }

    private static void SetPrice(TableShopProduct row, string price, GameContent content)
    {
        // A free product gets only its type. The goods ID and amount keep their default of 0.
        if (price == "free")
        {
            row.PurchaseMetaType = eDefineMetaType.Free;
            return;
        }
        // The amount is cast to int for the row, so a price must stay within the range of an int.
        var (goods, amount) = content.Packages.Price(price);
        row.PurchaseMetaType = eDefineMetaType.Goods;
        row.PurchaseMetaID = (int)goods;
        row.PurchaseValue = (int)amount;
    }

    /// <summary>
    /// An offer for each milestone. An offer with copies comes with each new hero from Legend up and holds more
    /// copies of him. Times are in seconds.
    /// </summary>
    private static void ImportPopups(SheetRow product, SheetRow popup, long shop, DesignFolder design, GameContent content)
    {
        var copies = popup.Int("HeroCopies");
        // Without copies the list holds a single 0, which stands for no hero and lets the loop
        // below run once. With copies it holds the IDs of heroes of tier 4 and up, so no hero may
        // have the ID 0.
        var heroes = copies > 0
            ? design.Sheet("heroes").Where(hero => hero.Int("Tier") >= Legend).Select(hero => hero.ID).ToList()
            : [0];
        // Counts on across heroes instead of starting again, which keeps the offers' IDs apart.
        // Product 7 with two heroes and three milestones gives 701 to 706. Beyond 99 offers the
        // IDs would reach into those of the next product.
        var number = 0;
        foreach (var hero in heroes)
        {
            // Both ends are included: From 10, To 30 and Every 10 give offers at 10, 20 and 30.
            // For a single milestone, set From and To alike. Every must be above 0, or the value
            // would never pass To.
            for (var value = popup.Long("From"); value <= popup.Long("To"); value += popup.Long("Every"))
            {
                number++;
                var id = product.ID * 100 + number;
                // An offer for a hero holds only his copies, and the product's Gives column is not
                // read for it.
                var package = hero == 0
                    ? content.Packages.Of(product["Gives"])
                    : content.Packages.Of(new Reward(eDefineMetaType.Hero, hero, copies));
                content.Add(Product(product, id, shop, package, content));
                // The popup and its product share one ID, and ProductID is the link between them.
                // The hero goes into DetailDataID, or 0 when there is none.
                content.Add(new TablePopUpPackage
                {
                    ID = id,
                    PopUpPackageType = (int)popup.Enum<eDefinePopUpPackageType>("Type"),
                    DetailDataID = (int)hero,
                    DetailDataValue = value,
                    ProductID = id,
                    PurchaseTimeLimit = popup.Int("Hours") * SecondsPerHour,
                    PurchasePointMax = long.MaxValue,
                    WeekendLogin = (short)popup.Int("Weekend"),
                });
            }
        }
    }

    /// <summary>Rewards for the days of a season on which the player bought something, be it the free parcel.</summary>
    private static void ImportVisits(DesignFolder design, Dictionary<string, SheetRow> shops, GameContent content)
    {
        // Checked before any visit row is added: a reward for a day past the end of the season
        // could not be reached.
        if (design.Sheet("visits").Any(static visit => visit.Int("Days") > Calendar.SeasonDays))
            throw new InvalidDataException($"A season has only {Calendar.SeasonDays} days");
        // Grouped by shop because a shop with visit rewards needs one schedule row besides its
        // reward rows. A tab missing from the shops sheet throws here.
        foreach (var visits in design.Sheet("visits").GroupBy(visit => shops[visit["Tab"]].ID))
        {
            // The ID joins shop and day, so shop 3 on day 7 becomes 307. A shop can have one
            // reward per number of days, and the days must stay below 100.
            content.AddAll(visits.Select(visit => new TableDailyShop
            {
                ID = visits.Key * 100 + visit.Int("Days"),
                ShopID = visits.Key,
                RequestPurchaseDay = (short)visit.Int("Days"),
                ProductPackageID = content.Packages.Of(visit["Reward"]),
            }));
            // The schedule spans the whole season, from day 0 to the last instant that Calendar
            // gives for its length.
            content.Add(new TableDailyShopSchedule
            {
                ID = visits.Key,
                ShopID = visits.Key,
                SeasonID = 1,
                DailyShopStartDay = Calendar.Day(0),
                DailyShopEndDay = Calendar.LastInstant(Calendar.SeasonDays),
            });
        }
    }

    private static void ImportCostumes(DesignFolder design, long shop, GameContent content)
    {
        // Costumes without a ticket price are left out, by the same test that SellsCostume offers
        // to other code.
        foreach (var costume in design.Sheet("costumes").Where(SellsCostume))
        {
            // The costume's own ID becomes the product ID and its order in the tab. Its name is
            // stored under the Costume texts, not the Shop ones, and an account can buy it once.
            var row = new TableShopProduct
            {
                ID = costume.ID,
                ShopID = shop,
                ProductOrder = (int)costume.ID,
                ProductName = content.Texts.Add("Costume", "Name", costume.ID, costume["Name"]),
                PurchaseLimitType = eDefinePurchaseLimitType.Account,
                PurchaseLimitValue = 1,
                ProductPackageID = (int)content.Packages.Of(new Reward(eDefineMetaType.CharacterCostume, costume.ID, 1)),
                IsProductActive = true,
            };
            SetPrice(row, costume["Price"], content);
            content.Add(row);
        }
    }
}
