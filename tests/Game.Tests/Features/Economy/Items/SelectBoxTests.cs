/*
 * Checks the limit on how many select boxes can be opened at once when they hold monster essences.
 * The test builds its own small tables: the item links to a group, the group's first choice to a
 * package, and the package to the essence that a research uses. SelectBoxRules must follow that
 * chain and compare the need with the player's stock.
 */
using Honeymoor.Game.Features.Economy.Items;
using Honeymoor.Game.Tests.Player;

namespace Honeymoor.Game.Tests.Features.Economy.Items;

public sealed class SelectBoxTests : IDisposable
{
    private const long Group = 77;
    private const long Essence = 7701;
    private const long Research = 7702;

    private readonly PlayerGame _game = new();

    private static DataManager Player => PlayerGame.Player;

    /// <summary>Two steps of 150 and 200 essences are left, of which the player has 100. A box gives 100.</summary>
    [Theory]
    [InlineData(0, 5, 3)]
    [InlineData(0, 2, 2)]
    [InlineData(1, 5, 1)]
    [InlineData(2, 5, 0)]
    public void No_more_boxes_open_than_the_research_needs(int level, int boxes, int most)
    {
        PlayerGame.Add(new TableMonsterEssence { ID = Essence });
        PlayerGame.Add(new TableMonsterResearch { ID = Research, EssenceID = Essence, MaxLevel = 2, DefaultCost = 150, PerLevelCost = 50 });
        PlayerGame.Add(new TablePackage { ID = 7703, MetaType_1 = eDefineMetaType.MonsterEssence, MetaID_1 = Essence, Value_1 = 100 });
        PlayerGame.Add(new TableSelectBox { ID = 7704, GroupID = Group, Order = 1, PackageID = 7703 });
        var item = PlayerGame.Add(new TableItem { ID = 7705, ItemType = eDefineItemType.SelectBox, LinkID = (int)Group });
        Player.InitItems();
        Player.UpdateItems([new ItemDataPacket { TID = item.ID, Stack = boxes }]);
        Player.MonsterEssences.Set(Essence, 100);
        Player.SetMonsterResearchData(Research, level, rewarded: false);

        Assert.Equal(most, SelectBoxRules.GetMaxItemCount(Player.FindItemData(item.ID)!, order: 1));
        // The group has a row for order 1 only, so a choice that doesn't exist allows no boxes.
        Assert.Equal(0, SelectBoxRules.GetMaxItemCount(Player.FindItemData(item.ID)!, order: 2));
    }

    public void Dispose() => _game.Dispose();
}
