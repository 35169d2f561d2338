using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>
/// Gifts that were earned but not taken before their time was over. They come by letter and count as taken, also if only the
/// machine's clock was wrong and their time goes on.
/// </summary>
internal static class Leftovers
{
    /// <summary>Once a day, before anything counts for what has come round again.</summary>
    public static void Send(Turn turn)
    {
        SendShopDays(turn);
        SendErrands(turn);
        SendMilestones(turn);
    }

    private static void SendShopDays(Turn turn)
    {
        foreach (var days in turn.Player.ShopDays.All.Where(days => Shops.FindDays(turn, days.ID)?.Start != days.Start).ToList())
        {
            foreach (var row in turn.World.Group<DailyShopDataGroup>().GetDailyShopList(days.ID) ?? [])
            {
                if (row.RequestPurchaseDay > days.Received && row.RequestPurchaseDay <= days.Days) Write(turn, row.ProductPackageID);
            }
            turn.Player.ShopDays.Set(days with { Received = days.Days });
        }
    }

    private static void SendErrands(Turn turn)
    {
        var running = Festivals.Running(turn).Select(static festival => (festival.ID, festival.StartDay)).ToList();
        foreach (var task in turn.Player.FestivalTasks.All.Where(static task => !task.IsRewarded).ToList())
        {
            if (turn.World.Tables.Get<TableEventQuest>(task.ID) is not { } quest || task.Count < quest.ConditionCount) continue;
            if (running.Contains((quest.LinkedEventID, task.Start))) continue;
            Write(turn, quest.Reward);
            turn.Player.FestivalTasks.Set(task with { IsRewarded = true });
        }
        // The game would take it for the errand of a festival that has come round again.
        turn.Player.FestivalTasks.ForgetNews();
    }

    private static void SendMilestones(Turn turn)
    {
        foreach (var banner in turn.Player.Banners.All.ToList())
        {
            if (turn.World.Tables.Get<TableGacha>(banner.ID) is not { } row || Summons.IsOpen(turn, row)) continue;
            if (Summons.FindDue(turn, banner) is not { Count: > 0 } due) continue;
            foreach (var bonus in due) Write(turn, bonus.PackageID);
            turn.Player.Banners.Set(banner with { BonusID = due[^1].ID });
        }
    }

    private static void Write(Turn turn, long packageID) => Letters.Write(turn, Letters.Leftover, packageID);
}
