/*
 * Sets up player data and asks the static RedDotChecks whether something waits for the player. The
 * checks take no arguments and read the shared DataManager and tables, so each test writes its
 * state there first; PlayerGame provides that state and is disposed after each test.
 */
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Tests.Player;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Field.Hud;

public sealed class RedDotCheckTests : IDisposable
{
    private readonly PlayerGame _game = new();

    private static DataManager Player => DataManager.Instance;

    [Theory]
    [InlineData(3, 2, 0, true)]
    [InlineData(3, 3, 0, false)]
    [InlineData(0, 0, 1, true)]
    public void The_arena_waits_with_tickets_and_unclaimed_tiers(int topTier, int rewardTier, long tickets, bool waits)
    {
        (Player.BrevansData.ArenaTopTier, Player.BrevansData.ArenaRewardTier) = (topTier, rewardTier);
        // Either reason is enough: top tier 3 with rewards taken up to 2 waits without tickets,
        // and one ticket waits without tiers. With 3 of 3 and no ticket nothing waits.
        Player.BrevansData.SetGoods(eDefineGoods.ArenaTicket, tickets);
        Assert.Equal(waits, RedDotChecks.Arena());
    }

    [Fact]
    public void Training_waits_when_the_gold_covers_the_next_levels_of_the_first_open_board()
    {
        var boards = TableManager.Instance.Group<InfluenceDataGroup>()!.SortedList;
        // Brings the whole first board to its limit, so that only the line lowered below has
        // levels left to buy.
        foreach (var line in Player.GetInfluenceList(boards[0].ID)!) line.Level = line.TableData!.MaxLV;
        var open = Player.GetInfluenceList(boards[0].ID)![0];
        var row = open.TableData!;
        open.Level = row.MaxLV - 3;
        // Sums the price of the last three levels. With a MaxLV of 10 the line stands at 7 and the
        // sum covers the steps from 7, 8 and 9. One gold less must not be enough.
        var cost = Enumerable.Range(open.Level, 3).Sum(level => InfluenceData.CalculateCost(row.FirstReinforceCost, row.CostRate, level));
        Player.BrevansData.SetGoods(eDefineGoods.Gold, cost - 1);
        Player.SetMapDataList([new() { TID = 1, Rank = boards[0].UnLockFieldRank }]);
        Assert.False(RedDotChecks.Influence());
        Player.BrevansData.SetGoods(eDefineGoods.Gold, cost);
        Assert.True(RedDotChecks.Influence());
        // The gold still suffices here, so only the rank, one below what the board asks for, can
        // turn the answer.
        Player.SetMapDataList([new() { TID = 1, Rank = boards[0].UnLockFieldRank - 1 }]);
        Assert.False(RedDotChecks.Influence());
    }

    [Theory]
    [InlineData(eDefineMetaType.Free, eDefinePurchaseLimitType.Account, 1, false)]
    [InlineData(eDefineMetaType.Free, eDefinePurchaseLimitType.Account, 0, true)]
    [InlineData(eDefineMetaType.AD, eDefinePurchaseLimitType.None, 9, true)]
    [InlineData(eDefineMetaType.Goods, eDefinePurchaseLimitType.None, 0, false)]
    public void The_shop_waits_with_what_costs_nothing(eDefineMetaType price, eDefinePurchaseLimitType limit, int bought, bool waits)
    {
        const long shop = 91_000, product = 91_001;
        PlayerGame.Add(new TableShop { ID = shop, ShopType = eDefineShopType.VIP });
        // The limit is one purchase, so a free product that was bought once no longer waits.
        // Without a limit the AD product waits even after 9 purchases, and one priced in goods
        // doesn't wait at all.
        PlayerGame.Add(new TableShopProduct { ID = product, ShopID = shop, PurchaseMetaType = price, PurchaseLimitType = limit, PurchaseLimitValue = 1 });
        Player.SetShopData([new ShopDataPacket
        {
            ShopID = shop, ShopType = eDefineShopType.VIP, ShopProductDataPackets = [new ProductDataPacket { ProductID = product, PurchaseCount = bought }],
        }]);
        Assert.Equal(waits, RedDotChecks.MonthlyShop());
    }

    [Fact]
    public void A_name_waits_to_be_chosen_once()
    {
        // The default time stands for a name that was never chosen; once a time is set the check
        // is quiet.
        Player.BrevansData.NameUpdateTime = default;
        Assert.True(RedDotChecks.NameChange());
        Player.BrevansData.NameUpdateTime = PlayerGame.Now;
        Assert.False(RedDotChecks.NameChange());
    }

    public void Dispose() => _game.Dispose();
}
