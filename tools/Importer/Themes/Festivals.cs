/*
 * Builds the timed events: a carnival row for each festival with its missions and shop, then one
 * costume draw. Import repeats the whole mission and shop sheets for each festival and keeps the
 * copies apart by putting the festival's ID in front of the row number. ImportCostumeDraw runs
 * once, after the loop, because the draw belongs to no festival. Its cost and reward rows hang on
 * the CostumeDraw ID in the same way.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>What is open for some days only: the festivals and the draw for a legend's costume.</summary>
public static class Festivals
{
    private const float CoinRate = 0.02f;
    /// <summary>
    /// Also the leading digits of the cost and reward IDs, so changing it renumbers those rows too.
    /// </summary>
    private const long CostumeDraw = 17201;
    private const long ThreadProduct = 16027;

    /// <summary>Flutters beside the coat.</summary>
    private const string Admirer = "duskwing";

    public static void Import(DesignFolder design, GameContent content)
    {
        // Missions name an unlock by key, while the table wants its ID. A mission with an empty
        // Part gets 0; a Part that is not among the keys stops the import, as does a key that
        // occurs twice.
        var parts = design.Sheet("unlocks").ToDictionary(unlock => unlock["Key"], unlock => unlock.ID);
        foreach (var festival in design.Sheet("festivals"))
        {
            var (start, end) = Calendar.Period(festival.Int("FirstDay"), festival.Int("Days"));
            content.Add(new TableCarnivalEvent
            {
                ID = festival.ID,
                StartDay = start,
                EndDay = end,
                TitleTID = content.Texts.Add("Festival", "Name", festival.ID, festival["Name"]),
                DescTID = content.Texts.Add("Festival", "Desc", festival.ID, festival["Text"]),
                BannerImage = AssetKey.Picture("festival-" + festival["Ground"]),
                ListBannerImage = AssetKey.Picture("poster-" + festival["Ground"]),
                FieldDropRate = CoinRate,
                FieldDropReward = content.Packages.Of("event-coin 1"),
                EventGoodsID = (long)eDefineGoods.EventCoin,
            });
            // For festival 3 the second mission gets 3 * 100 + 2 = 302. The scheme leaves room for
            // 99 missions; the 101st would get 401, the first ID of festival 4. The title's text
            // key holds only the mission number, so festivals share it.
            content.AddAll(design.Sheet("festival-missions").Select((mission, index) => new TableEventQuest
            {
                ID = festival.ID * 100 + index + 1,
                LinkedEventID = festival.ID,
                ConditionType = mission.Enum<eDefineConditionType>("ConditionType"),
                ConditionID = mission.Long("ConditionID"),
                ConditionCount = mission.Int("ConditionCount"),
                ValueType = mission.Int("ValueType"),
                Reward = content.Packages.Of(mission["Reward"]),
                TitleTID = content.Texts.Add("Festival", "Task", index + 1, mission["Title"]),
                UiMoveType = mission.Enum<eDefineUiMoveType>("UiMoveType"),
                UnLockID = mission["Part"].Length == 0 ? 0 : parts[mission["Part"]],
            }));
            content.AddAll(design.Sheet("festival-shop").Select((product, index) => Product(product, festival.ID, index + 1, content)));
        }
        ImportCostumeDraw(design, content);
    }

    /// <summary>
    /// Numbered like the missions, so the same limit of 99 applies. The sheet's Count serves twice:
    /// as the limit for the account and as the most that one purchase may take.
    /// </summary>
    private static TableEventShopProduct Product(SheetRow product, long festival, int number, GameContent content)
    {
        var (goods, price) = content.Packages.Price(product["Price"]);
        return new TableEventShopProduct
        {
            ID = festival * 100 + number,
            LinkedEventID = festival,
            ProductOrder = number,
            ProductName = content.Texts.Add("Festival", "Product", number, product["Product"]),
            PurchaseLimitType = eDefinePurchaseLimitType.Account,
            PurchaseLimitValue = product.Int("Count"),
            IsMultiPurchase = true,
            MultiPurchaseLimit = product.Int("Count"),
            ProductPackageID = (int)content.Packages.Of(product["Gives"]),
            PurchaseMetaType = eDefineMetaType.Goods,
            PurchaseMetaID = (int)goods,
            PurchaseValue = (int)price,
            IsProductActive = true,
        };
    }

    /// <summary>Each draw has a price and a pool of its own; the last pool holds nothing but the costume.</summary>
    private static void ImportCostumeDraw(DesignFolder design, GameContent content)
    {
        // The order of the sheet matters: its last row must name the costume, because that reward
        // is looked up among the costumes and decides the hero, the skin and the title.
        var draws = design.Sheet("costume-draw");
        var costume = design.Sheet("costumes").Find("Name", draws[^1]["Reward"]);
        content.Add(new TableGachaCostume
        {
            ID = CostumeDraw,
            Text = costume["Name"],
            StartDay = Calendar.Day(0),
            EndDay = Calendar.LastInstant(Calendar.Days),
            CharacterID = costume.Long("Hero"),
            Skin = Costumes.Skin(costume),
            BackGround = AssetKey.Picture("coat-stage"),
            Skeleton = AssetKey.Figure(Admirer),
            ProductID = ThreadProduct,
        });
        // The Draw column is both the grouping key and the number in the IDs; draw 3 costs what
        // row 17201 * 100 + 3 = 1720103 says.
        foreach (var draw in draws.GroupBy(entry => entry.Int("Draw")))
        {
            // Only the first row of a draw needs a price; those in its other rows are not read.
            var (goods, price) = content.Packages.Price(draw.First()["Price"]);
            content.Add(new TableGachaCostumeCost
            {
                ID = CostumeDraw * 100 + draw.Key,
                GachaCostumeID = CostumeDraw,
                GachaNumber = (short)draw.Key,
                PriceGoodsID = (long)goods,
                PriceGoodsValue = price,
            });
            // Adds one digit to the cost row's ID: the second entry of draw 3 becomes 1720103 * 10
            // + 2 = 17201032. An eleventh entry would get 17201041, which is the first of draw 4.
            content.AddAll(draw.Select((entry, index) =>
            {
                // The sheet gives the costume by its bare name, so that it matches the costume
                // sheet, and the count is appended here. Other rewards go to Packages as they are
                // written.
                var isCostume = entry["Reward"] == costume["Name"];
                return new TableGachaCostumeReward
                {
                    ID = (CostumeDraw * 100 + draw.Key) * 10 + index + 1,
                    GachaCostumeID = CostumeDraw,
                    GachaNumber = (short)draw.Key,
                    PackageID = content.Packages.Of(isCostume ? entry["Reward"] + " 1" : entry["Reward"]),
                    RateValue = entry.Int("Weight"),
                    ViewRateValue = entry.Int("Weight"),
                    LegendCostume = isCostume,
                };
            }));
        }
    }
}
