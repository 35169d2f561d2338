using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>Surprise offers. A milestone opens one for a while, and it never comes back; those of the weekend return with it.</summary>
internal static class Offers
{
    /// <summary>The offers that run.</summary>
    public static AnsPopUpPackages List(Turn turn) => new()
    {
        List = [.. turn.Player.Offers.All.Where(offer => offer.EndTime > turn.Now).Select(offer => (offer.ID, offer.EndTime))],
    };

    /// <summary>Opens what the player has earned since the last time. Whoever passed several milestones gets the offer of the last.</summary>
    public static void Open(Turn turn)
    {
        var points = turn.Player.Entity.PurchasePoint;
        var earned = turn.World.Rows<TablePopUpPackage>()
            .Where(row => row.PurchasePointMin <= points && points <= row.PurchasePointMax && ValueOf(turn, row) >= row.DetailDataValue).ToList();
        foreach (var row in earned.Where(row => row.WeekendLogin == 0)
            .GroupBy(row => (row.PopUpPackageType, row.DetailDataID))
            .Select(kind => kind.MaxBy(row => row.DetailDataValue)!))
        {
            if (turn.Player.Offers.Find(row.ID) is null)
                turn.Player.Offers.Set(new Lasting(row.ID, turn.Now.AddSeconds(row.PurchaseTimeLimit)));
        }
        if (turn.Now.DayOfWeek is not (DayOfWeek.Saturday or DayOfWeek.Sunday)) return;
        var monday = Period.NextAfter(eDefineRefreshTime.Weekly, turn.Now);
        foreach (var row in earned.Where(row => row.WeekendLogin > 0)) turn.Player.Offers.Set(new Lasting(row.ID, monday));
    }

    /// <summary>Whether a product is one of an offer that doesn't run.</summary>
    public static bool IsClosed(Turn turn, TableShopProduct product) =>
        turn.World.Group<PopUpPackageDataGroup>().FindTable(product.ID) is { } row
        && !(turn.Player.Offers.Find(row.ID)?.EndTime > turn.Now);

    /// <summary>What the player has reached of what an offer goes by; null when that is nothing yet.</summary>
    private static long? ValueOf(Turn turn, TablePopUpPackage row)
    {
        var player = turn.Player;
        return (eDefinePopUpPackageType)row.PopUpPackageType switch
        {
            eDefinePopUpPackageType.Stage => Climb.HighestRank(turn),
            eDefinePopUpPackageType.BrevansLevel => player.Entity.Level,
            eDefinePopUpPackageType.TowerFloor => player.Entity.TowerFloor,
            eDefinePopUpPackageType.Dungeon => player.Dungeons.Find(row.DetailDataID)?.Level,
            eDefinePopUpPackageType.HeroLevel => player.Heroes.Find(row.DetailDataID)?.Level,
            eDefinePopUpPackageType.HeroGrade => player.Heroes.Find(row.DetailDataID)?.Grade,
            eDefinePopUpPackageType.PetLevel => player.Pets.Find(row.DetailDataID)?.Level,
            eDefinePopUpPackageType.PetGrade => player.Pets.Find(row.DetailDataID)?.Grade,
            _ => null,
        };
    }
}
