/*
 * Checks items, choice boxes and packages, whose rows point to other tables by number. Which table
 * a number points to depends on the type beside it, so the tests load targets of several kinds and
 * compare what is found. List order and empty slots are covered as well.
 */
namespace Honeymoor.Tables.Tests.Items;

public sealed class ItemTests
{
    [Fact]
    public void Items_are_listed_in_their_order_and_found_by_the_buff_of_a_dish()
    {
        var context = TestTables.Load(
            new TableItem { ID = 7, ListOrder = 3, ItemType = eDefineItemType.Cooking, LinkID = 4 },
            new TableItem { ID = 8, ListOrder = 1, ItemType = eDefineItemType.Potion, LinkID = 4 },
            new TableItem { ID = 9, ListOrder = 1, ItemType = eDefineItemType.Cooking, LinkID = 4 },
            new TableBuff { ID = 4 });
        var items = context.Group<ItemDataGroup>()!;

        // ListOrder comes first: 8 and 9 share 1, and 7 follows with 3.
        Assert.Equal([8, 9, 7], items.GetList().Ids());
        Assert.Equal(7, items.Get(7)?.ID);
        // Potion 8 has the same LinkID but isn't a dish; of the two dishes, 9 comes earlier in the
        // list.
        Assert.Equal(9, items.FindTableByBuff(4)?.ID);
        Assert.Same(context.Get<TableBuff>(4), items.Get(9)!.LinkInfo);
        Assert.Null(items.Get(8)!.LinkInfo);
    }

    /// <summary>
    /// The type picks the column that LinkID must match: a buff's ID for Cooking, RandomBoxGroup
    /// for Box and GroupID for SelectBox. That is why 20 suits a Box but not a SelectBox. Profile
    /// passes with a number that nothing has, and None fails.
    /// </summary>
    [Theory]
    [InlineData(eDefineItemType.None, 1, false)]
    [InlineData(eDefineItemType.Cooking, 4, true)]
    [InlineData(eDefineItemType.Cooking, 5, false)]
    [InlineData(eDefineItemType.Box, 20, true)]
    [InlineData(eDefineItemType.Box, 21, false)]
    [InlineData(eDefineItemType.SelectBox, 30, true)]
    [InlineData(eDefineItemType.SelectBox, 20, false)]
    [InlineData(eDefineItemType.Profile, 999, true)]
    public void An_item_needs_what_it_links(eDefineItemType type, int link, bool valid)
    {
        var item = new TableItem { ID = 1, ItemType = type, LinkID = link };
        var context = TestTables.Load(item, new TableBuff { ID = 4 }, new TableRandomBox { ID = 1, RandomBoxGroup = 20 },
            new TableSelectBox { ID = 1, GroupID = 30 });
        Assert.Equal(valid, item.Verify(context));
    }

    [Fact]
    public void The_choices_of_a_box_are_sorted_and_ties_stay()
    {
        var boxes = TestTables.Load(
            new TableSelectBox { ID = 1, GroupID = 5, Order = 2 },
            new TableSelectBox { ID = 2, GroupID = 5, Order = 1 },
            new TableSelectBox { ID = 3, GroupID = 5, Order = 2 }).Group<SelectBoxDataGroup>()!;
        // Rows 1 and 3 tie at Order 2 and keep the order they were loaded in.
        Assert.Equal([2, 1, 3], boxes.FindGroupData(5).Ids());
        Assert.Null(boxes.FindGroupData(6));
    }

    [Fact]
    public void A_package_answers_for_each_slot_and_beyond()
    {
        // Columns count from 1 but the methods count from 0, so MetaType_10 is read at index 9.
        var package = new TablePackage
        {
            ID = 1, MetaType_1 = eDefineMetaType.Goods, MetaID_1 = 2, Value_1 = 50, MetaType_10 = eDefineMetaType.Item, MetaID_10 = 3, Value_10 = 1,
        };
        var context = TestTables.Load(package, new TableGoods { ID = 2, GoodsName = "Gold", IconResource = "icons/gold" },
            new TableItem { ID = 3, Tier = 4, ItemNameTID = "Soup" });

        Assert.Equal((eDefineMetaType.Goods, 2L, 50L), (package.GetMetaType(0), package.GetMetaID(0), package.GetMetaValue(0)));
        Assert.Equal((eDefineMetaType.None, -1L, 0L), (package.GetMetaType(1), package.GetMetaID(1), package.GetMetaValue(1)));
        // An index past the last slot answers just as an empty slot does, without throwing.
        Assert.Equal((eDefineMetaType.None, -1L, 0L), (package.GetMetaType(10), package.GetMetaID(10), package.GetMetaValue(10)));
        Assert.Equal(new MetaInfo("icons/gold", 0, "Gold"), package.GetMetaInfo(0, context));
        // The tier comes from the item, whereas goods above show 0; the item's missing icon gives
        // an empty text.
        Assert.Equal(new MetaInfo("", 4, "Soup"), package.GetMetaInfo(9, context));
        Assert.Equal(new MetaInfo(""), package.GetMetaInfo(1, context));
        Assert.True(package.HasShortValueText(0) && !package.HasShortValueText(9));
    }
}
