/*
 * Lists a player's items and uses them up. Use checks the item and the count, takes the items
 * away, then acts by item type: potions and dishes start a cool-down, dishes also begin a buff,
 * and boxes hand out packages through Unpack. Rewards gather in the one answer that is sent at the
 * end, after the quests have counted the use.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Potions, dishes and boxes.</summary>
internal static class ItemRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqItems>((turn, _) => turn.Send(Entrance.ListItems(turn)));
        table.Add<ReqUseItem>(Use);
    }

    private static void Use(Turn turn, ReqUseItem request)
    {
        // The item has to exist in the tables and be held by the player; either lack gives the
        // same refusal.
        if (turn.World.Tables.Get<TableItem>(request.TID) is not { } item || turn.Player.Items.Find(item.ID) is not { } held)
            throw new Refusal(eErrorCode.IlligalItemTID);
        // Keeps the count between 1 and the smaller of what is held and RandomBoxUsageLimits. That
        // limit holds for potions and dishes too, not just for boxes.
        if (request.Count < 1 || request.Count > held.Count || request.Count > turn.World.Constants.RandomBoxUsageLimits)
            throw new Refusal(eErrorCode.OverItemCount);
        // The check above keeps the rest from going below zero: 5 held and 3 used leave 2.
        turn.Player.Items.Set(held with { Count = held.Count - request.Count });

        // CoolTime starts as the present moment, which is what boxes answer with; potions and
        // dishes replace it with the end of their cool-down.
        var answer = new AnsUseItem { TID = item.ID, Count = request.Count, Category = item.GlobalCoolCategory, CoolTime = turn.Now };
        switch (item.ItemType)
        {
            case eDefineItemType.Potion:
                answer.CoolTime = CoolDown(turn, item);
                break;
            case eDefineItemType.Cooking:
                answer.CoolTime = CoolDown(turn, item);
                Buffs.Begin(turn, item.LinkID, request.Count);
                break;
            case eDefineItemType.Box:
                // Each box is drawn separately, so several boxes of one kind can give different
                // things.
                for (var i = 0; i < request.Count; i++) Open(turn, answer.Reward, item.LinkID);
                break;
            case eDefineItemType.SelectBox:
                // The player's choice is matched by Order within the box's group. An unknown group
                // or order leaves null, which the next line refuses.
                var choice = turn.World.Group<SelectBoxDataGroup>().FindGroupData(item.LinkID)?.Find(choice => choice.Order == request.Order);
                Unpack(turn, answer.Reward, choice?.PackageID ?? throw new Refusal(eErrorCode.IlligalPackageTID), request.Count);
                break;
            default:
                throw new Refusal(eErrorCode.IlligalItemTID);
        }
        turn.Quests.Count(eDefineConditionType.UseSpecificItem, item.ID, request.Count);
        turn.Quests.Count(eDefineConditionType.UseTypeItem, (long)item.ItemType, request.Count);
        turn.Answer(answer);
    }

    /// <summary>
    /// Starts the cool-down of the item's whole category and returns its end. With a GlobalCoolTime
    /// of 30 at 12:00:00 the end is 12:00:30; an earlier use running until 12:00:20 is refused, one
    /// that ended at 12:00:00 isn't.
    /// </summary>
    private static DateTime CoolDown(Turn turn, TableItem item)
    {
        var end = turn.Now.AddSeconds(item.GlobalCoolTime);
        // A cool-down can't outlast a new one, unless the clock was set back.
        if (turn.Player.CoolTimes.Find(item.GlobalCoolCategory) is { } running && running.EndTime > turn.Now && running.EndTime <= end)
            throw new Refusal(eErrorCode.illigalItemUseCoolTime);
        turn.Player.CoolTimes.Set(new Lasting(item.GlobalCoolCategory, end));
        return end;
    }

    /// <summary>A box gives one thing of each of its parts.</summary>
    private static void Open(Turn turn, RewardResultPacket reward, long boxID)
    {
        // Rows sharing a SubGroup compete for one draw. A box without rows gives nothing.
        foreach (var part in (turn.World.Group<RandomBoxDataGroup>().GetGroupDatas(boxID) ?? []).GroupBy(row => row.SubGroup))
        {
            // Next leaves out its upper bound, hence the + 1: 3 to 5 can give 3, 4 or 5. A
            // CountMax below CountMin counts as CountMin.
            if (Summons.PickByWeight(turn.World.Random, [.. part], row => row.Rate) is { } row)
                Unpack(turn, reward, row.Reward, turn.World.Random.Next(row.CountMin, Math.Max(row.CountMin, row.CountMax) + 1));
        }
    }

    /// <summary>A box stays closed while there is no room for what it holds.</summary>
    private static void Unpack(Turn turn, RewardResultPacket reward, long packageID, long times)
    {
        turn.Rewards.CheckRoom(packageID, times);
        turn.Rewards.Grant(reward, packageID, times);
    }
}
