/*
 * Works out from the event table and the turn's time which festivals run, and answers with their
 * missions and products. Nothing resets when a festival returns: progress carries the start day it
 * was made under, purchases carry their time, and both are compared with the current start day
 * when they are read. Count writes mission progress to the player, while Drop only rolls for loot.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>Festivals, each with its own missions, shop and coins. What comes round again begins anew.</summary>
internal static class Festivals
{
    /// <summary>
    /// Both ends are inclusive: a festival still runs at the exact moment of EndDay.
    /// </summary>
    public static IEnumerable<TableCarnivalEvent> Running(Turn turn) =>
        turn.World.Rows<TableCarnivalEvent>().Where(row => row.StartDay <= turn.Now && turn.Now <= row.EndDay);

    public static TableCarnivalEvent FindRunning(Turn turn, long id) =>
        Running(turn).FirstOrDefault(row => row.ID == id) ?? throw new Refusal(eErrorCode.IlligalCarnivalExpireTime);

    /// <summary>
    /// A fresh task is only returned, not stored; it reaches the player's data when a caller sets
    /// it, as Count does.
    /// </summary>
    public static FestivalTask Find(Turn turn, TableEventQuest quest)
    {
        var start = turn.World.Tables.Get<TableCarnivalEvent>(quest.LinkedEventID)?.StartDay ?? default;
        return turn.Player.FestivalTasks.Find(quest.ID) is { } task && task.Start == start ? task : new FestivalTask(quest.ID, start);
    }

    public static AnsCarnivalMissions ListTasks(Turn turn) => new()
    {
        Missions = [.. Running(turn).SelectMany(row => TasksOf(turn, row)).Select(quest => ToEntry(Find(turn, quest)))],
    };

    public static AnsCarnivalShop ListProducts(Turn turn) => new()
    {
        Products = [.. Running(turn)
            .SelectMany(row => turn.World.Group<EventShopProductDataGroup>().FindData(row.ID) ?? [])
            .Select(product => (product.ID, CountBought(turn, product)))],
    };

    /// <summary>How often a product was bought since its festival began.</summary>
    public static int CountBought(Turn turn, TableEventShopProduct product)
    {
        var start = turn.World.Tables.Get<TableCarnivalEvent>(product.LinkedEventID)?.StartDay;
        // Listing products can therefore change the player's data. Without a festival row start is
        // null, the comparison is false and the purchase stays.
        if (turn.Player.Purchases.Find(product.ID) is { } bought && bought.Time < start) turn.Player.Purchases.Remove(product.ID);
        return Shops.CountBought(turn, product);
    }

    /// <summary>Something happened that a festival's missions may count.</summary>
    public static void Count(Turn turn, eDefineConditionType type, long id, long count, long value, long valueType)
    {
        foreach (var quest in Running(turn).SelectMany(row => TasksOf(turn, row)))
        {
            if (quest.ConditionType != type || !QuestBook.Fits(quest.ConditionID, quest.ValueType, quest.ConditionValue, id, valueType, value))
                continue;
            var task = Find(turn, quest);
            // Capped at the goal: with 8 of 10 done, a count of 5 stores 10, not 13.
            turn.Player.FestivalTasks.Set(task with { Count = (int)Math.Min(quest.ConditionCount, task.Count + count) });
        }
    }

    /// <summary>What monsters drop during a festival besides their usual loot.</summary>
    public static void Drop(Turn turn, RewardResultPacket reward)
    {
        foreach (var festival in Running(turn))
        {
            // Each festival rolls for itself, so one call can grant several drops. NextDouble
            // stays below 1, so a rate of 1 hits every time and 0 never.
            if (turn.World.Random.NextDouble() < festival.FieldDropRate) turn.Rewards.Grant(reward, festival.FieldDropReward);
        }
    }

    public static (long TID, int Count, short State) ToEntry(FestivalTask task) => (task.ID, task.Count, (short)(task.IsRewarded ? 1 : 0));

    private static List<TableEventQuest> TasksOf(Turn turn, TableCarnivalEvent festival) =>
        turn.World.Group<EventQuestDataGroup>().FindData(festival.ID) ?? [];
}
