/*
 * Checks how the player's item data answers updates from the server: stack counts, the red dot on
 * boxes and shared cool-downs. xUnit builds a new instance for each test, so each begins with its
 * own PlayerGame and ends it in Dispose. Steps wrapped in Expect empty the log, act, run one frame
 * and then compare events and requests in exact order.
 */
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Player;

public sealed class ItemTests : IDisposable
{
    private const long Soup = 2101;

    private readonly PlayerGame _game = new();
    private readonly long _box = TableManager.Instance.Rows<TableItem>().First(static row => row.ItemType == eDefineItemType.Box).ID;

    /// <summary>
    /// Looked up at each use, because Restart destroys the managers and creates new ones; a stored
    /// reference would still point to the old one.
    /// </summary>
    private static DataManager Player => DataManager.Instance;

    [Fact]
    public void Boxes_are_there_while_the_player_has_some_and_show_when_there_are_more()
    {
        Player.UpdateItem(new() { TID = Soup, Stack = 2 });
        Assert.Equal((2, null), (Player.FindItemData(Soup)!.StackCount, Player.FindItemData(_box)));
        Watch(1, eDefineConditionType.OwnSpecificItem, _box, value: 3);

        // The watch counts from 3 boxes up, so stacks of 3, 5 and 6 report to quest 1, while 2 and
        // 0 don't. Repeating 3 still reports but raises no red-dot event.
        Case(3, true, "ItemUpdate", "ItemUpdate", ">Quests 1:1", "QuestUpdate", "UpdateInventoryRedDot");
        Case(3, true, "ItemUpdate", "ItemUpdate", ">Quests 1:1", "QuestUpdate");
        Case(5, true, "ItemUpdate", "ItemUpdate", ">Quests 1:1", "QuestUpdate", "UpdateInventoryRedDot");
        _game.Expect(() => Player.ShowBoxByRedDot(_box), "UpdateInventoryRedDot", "UpdateInventoryRedDot");
        Assert.False(Player.NeedShowBoxRedDot());
        _game.Expect(() => Player.ShowBoxByRedDot(Soup));
        Case(6, true, "ItemUpdate", "ItemUpdate", ">Quests 1:1", "QuestUpdate", "UpdateInventoryRedDot");
        Case(2, false, "ItemUpdate", "ItemUpdate", "QuestUpdate", "UpdateInventoryRedDot");
        Case(0, false, "ItemUpdate", "ItemUpdate", "QuestUpdate", "UpdateInventoryRedDot");
        Assert.Null(Player.FindItemData(_box));
        _game.Expect(() => Player.UpdateItems([new() { TID = 1, Stack = 5 }]), "ItemUpdate");

        void Case(long stack, bool isShown, params string[] happened)
        {
            _game.Expect(() => Player.UpdateItems(Wire(new NtfUpdateItem { Items = [new() { TID = _box, Stack = stack }] }).Items), happened);
            // A stack of 0 removes the item, so the missing entry is read as 0.
            Assert.Equal((isShown, stack), (Player.NeedShowBoxRedDot(_box), Player.FindItemData(_box)?.StackCount ?? 0));
        }
    }

    [Fact]
    public void The_device_remembers_which_boxes_were_seen()
    {
        ItemDataPacket[] boxes = [new() { TID = _box, Stack = 4 }];
        Player.UpdateItems(boxes);
        // An unchanged count in the same frame must not keep the change from being stored.
        Player.UpdateItems(boxes);
        // Restart ends the managers as a crash does, so this frame has to store the mark first.
        _game.RunFrame();
        _game.Restart();
        Player.InitItems();
        Player.RefreshBoxCheckList(boxes);
        Player.UpdateItems(boxes);
        Assert.True(Player.NeedShowBoxRedDot(_box));
        _game.RunFrame();
        _game.Expect(() => Player.RefreshBoxCheckList([]), "UpdateInventoryRedDot");
        Assert.False(Player.NeedShowBoxRedDot());
    }

    [Fact]
    public void Items_of_a_kind_cool_down_together()
    {
        Player.InitItems();
        var soup = Player.FindItemData(Soup)!;
        var full = Now.AddSeconds(soup.ItemTable.GlobalCoolTime);
        // The call hands in one second, but with useItem the end is expected near the table's
        // GlobalCoolTime.
        _game.Expect(() => Player.UpdateItemCoolTime(1, Now.AddSeconds(1), useItem: true), "ItemCoolTimeUpdate");
        Assert.Equal(full, soup.EndCoolTime, TimeSpan.FromSeconds(1));
        _game.Expect(() => Player.UpdateItemCoolTimes([(1, Now.AddSeconds(2)), (9, Now)]), "ItemCoolTimeUpdate", "ItemCoolTimeUpdate", "ItemCoolTimeUpdate");
        Assert.Equal(Now.AddSeconds(2), soup.EndCoolTime);
        // Only kinds 1 and 9 were named; 2102 follows kind 1 just as the soup does.
        Assert.Equal(Now.AddSeconds(2), Player.FindItemData(2102)!.EndCoolTime);
        Assert.True(soup.RemainCoolTime > TimeSpan.Zero);
        // The clock goes back by hours, and nobody waits for them.
        Player.SetServerTime(Now.AddHours(-3));
        Assert.True(soup.RemainCoolTime < TimeSpan.Zero);
    }

    public void Dispose() => _game.Dispose();
}
