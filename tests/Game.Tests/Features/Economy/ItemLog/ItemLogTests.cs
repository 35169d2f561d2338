/*
 * Checks how the item log sums up drops and kills, and shows it filled in a sample. Test and
 * sample both feed the log through Drop, which packs plain tuples into the answer that
 * ItemLogData.Append takes.
 */
using Honeymoor.Game.Features.Economy.ItemLog;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Economy.ItemLog;

public sealed class ItemLogTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    private ItemLogData Log => _game.Runtime.Services.Get<ItemLogData>();

    [Fact]
    public void Equal_drops_add_up_and_a_new_map_begins_anew()
    {
        var events = _game.RecordEvents();
        Log.Append(Drop((eDefineMetaType.Goods, (long)eDefineGoods.Gold, 50), (eDefineMetaType.Item, 5, 3)));
        Log.Append(Drop((eDefineMetaType.Goods, (long)eDefineGoods.Gold, 50), (eDefineMetaType.Goods, 987_654, 1)));
        // Gold comes to 50 + 50 = 100 in one entry, item 5 keeps its 3, and the goods id 987654
        // from the second drop gets no entry.
        Assert.Equal([((long)eDefineGoods.Gold, 100L), (5L, 3L)], Log.List.Select(static element => (element.TID, element.Count)));
        for (var i = 0; i < 20; i++) Log.AddKill();
        _game.Host.Run(1);
        // Two drops and twenty kills make three updates in all, so kills must not raise one each.
        // The frame before this has to run for the count to be complete.
        Assert.Equal((20, 3), (Log.KillCount, events.Count(static name => name == "ItemLogUpdate")));
        Log.Init();
        // Init empties the log and also moves the start time to the present server time.
        Assert.Equal((0, 0, DataManager.Instance.CurrentServerTime), (Log.KillCount, Log.List.Count, Log.StartTime));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Puts all rewards into a single drop; call Append twice to test how separate drops add up.
    /// </summary>
    internal static AnsDrop Drop(params (eDefineMetaType Type, long TID, long Amount)[] rewards) => new()
    {
        Drops = [(1, 1, false, new RewardResultPacket
        {
            Rewards = [.. rewards.Select(static reward => new RewardResultPacket.Reward { Type = reward.Type, TID = reward.TID, Amount = reward.Amount })],
        })],
    };
}

public sealed class ItemLogSamples : ScreenSamples
{
    public ItemLogSamples()
    {
        Add<ItemLogPopup>((game, view) =>
        {
            var log = game.Runtime.Services.Get<ItemLogData>();
            // The log is a service of the game, so it is emptied first to keep earlier drops out
            // of the picture.
            log.Init();
            // Nine items with the amounts 1, 4, 7 up to 25, then gold with seven digits, give the
            // list both short and long numbers.
            log.Append(ItemLogTests.Drop(
                [.. TableManager.Instance.Rows<TableItem>().Take(9).Select(static (row, i) => (eDefineMetaType.Item, row.ID, 3L * i + 1)),
                    (eDefineMetaType.Goods, (long)eDefineGoods.Gold, 1_234_567)]));
            for (var i = 0; i < 1_234; i++) log.AddKill();
            view.OpenPopup();
        });
    }
}
