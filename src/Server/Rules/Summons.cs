/*
 * Draw and Count are separate steps: Draw picks and grants one entry but counts nothing, so its
 * caller has to report the draws to Count. Draws made before that use the old level of the line. A
 * line is shared by the banners of one type and holds the level, while each banner keeps its own
 * count for its milestones. FindDue compares that count with the last milestone rewarded.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>Draws heroes and pets: first the tier by the chances of the line's level, then one of the banner's pool.</summary>
internal static class Summons
{
    /// <summary>
    /// The range of the tier roll, which makes the chances parts of a million.
    /// </summary>
    private const int Always = 1000000;

    public static SummonLine FindLine(Turn turn, long bannerID) =>
        FindLine(turn, turn.World.Tables.Get<TableGacha>(bannerID)?.DefineGachaType ?? eDefineGachaType.None);

    /// <summary>
    /// A line that was never drawn from is made up on the spot and isn't stored until Count does
    /// so.
    /// </summary>
    public static SummonLine FindLine(Turn turn, eDefineGachaType line) => turn.Player.SummonLines.Find((long)line) ?? new SummonLine((long)line);

    /// <summary>
    /// The level needed is that of the shared line, so draws on one banner can open another of the
    /// same type.
    /// </summary>
    public static bool IsOpen(Turn turn, TableGacha banner) => FindLine(turn, banner.DefineGachaType).Level >= banner.GachaUnlockLevel
        && (!banner.IsLimitedGacha || banner.IsOpen(turn.Now));

    /// <summary>One draw. Its first line is the card.</summary>
    public static List<RewardResultPacket.Reward> Draw(Turn turn, TableGacha banner)
    {
        var level = FindLine(turn, banner.DefineGachaType).Level;
        var reward = new RewardResultPacket();
        var entry = Pick(turn.World, banner, level);
        turn.Rewards.Grant(reward, entry.PackageID);
        // Granted second, so that the card stays on the first line.
        if (entry.PackageID2 > 0) turn.Rewards.Grant(reward, entry.PackageID2);
        return reward.Rewards;
    }

    /// <summary>Counts draws towards the level of the line and the milestones of the banner.</summary>
    public static void Count(Turn turn, TableGacha banner, int draws)
    {
        var line = FindLine(turn, banner.DefineGachaType);
        var count = line.Count + draws;
        var level = line.Level;
        var levels = turn.World.Group<GachaLevelDataGroup>();
        // The count isn't reduced at a new level, so the thresholds are totals. With 10 at level 1
        // and 30 at level 2, a count of 35 climbs to level 3 in one go. The climb ends at a
        // threshold of 0 or where the next level has no row.
        while (levels.GetLevelData(banner.DefineGachaType, level) is { LevelUpGachaCount: > 0 } row && count >= row.LevelUpGachaCount
            && levels.GetLevelData(banner.DefineGachaType, level + 1) is not null)
            level++;
        turn.Player.SummonLines.Set(line with { Count = count, Level = level });

        var held = turn.Player.Banners.Find(banner.ID) ?? new Banner(banner.ID);
        turn.Player.Banners.Set(held with { Count = held.Count + draws });
        if (banner.MileageGoodsID > 0) turn.Purse.Add((eDefineGoods)banner.MileageGoodsID, draws);
    }

    /// <summary>The milestones of a banner that were reached but not rewarded, from the first to the last.</summary>
    public static List<TableGachaBonus> FindDue(Turn turn, Banner banner)
    {
        // BonusID names the last milestone rewarded; without one the search starts from 0. If that
        // was the one at 30 and the count is 75, milestones at 50 and 70 are due and one at 100 is
        // not.
        var last = turn.World.Tables.Get<TableGachaBonus>(banner.BonusID)?.GachaCount ?? 0;
        return turn.World.Group<GachaBonusDataGroup>().GetBonusList(banner.ID)?.FindAll(bonus => bonus.GachaCount > last && bonus.GachaCount <= banner.Count) ?? [];
    }

    public static AnsGachaList List(Turn turn)
    {
        var answer = new AnsGachaList();
        foreach (var row in turn.World.Rows<TableGacha>())
            answer.GachaList.Add(ToPacket(turn.World, turn.Player.Banners.Find(row.ID) ?? new Banner(row.ID)));
        // Several banners can share a type, and each line should be listed once.
        foreach (var type in turn.World.Rows<TableGacha>().Select(row => row.DefineGachaType).Distinct())
            answer.GachaTypeList.Add(ToPacket(FindLine(turn, type)));
        return answer;
    }

    public static GachaTypePacket ToPacket(SummonLine line) => new()
    {
        GachaType = (eDefineGachaType)line.ID,
        Level = line.Level,
        Exp = line.Count,
        RewardedLevel = line.RewardedLevel,
    };

    public static GachaDataPacket ToPacket(World world, Banner banner)
    {
        var packet = new GachaDataPacket { TID = banner.ID, RewardedTID = banner.BonusID, Exp = banner.Count };
        if (world.Tables.Get<TableGacha>(banner.ID) is { IsLimitedGacha: true } row)
            (packet.StartDay, packet.EndDay) = (row.GachaStartDay, row.GachaEndDay);
        return packet;
    }

    /// <summary>One of the entries by their weights; null when none weighs anything.</summary>
    public static T? PickByWeight<T>(Random random, IReadOnlyList<T> entries, Func<T, int> weight) where T : class
    {
        // Summed as long, because a sum of ints throws on overflow. Weights 2, 0 and 3 give a roll
        // from 0 to 4: 0 and 1 take the first entry, 2 to 4 the third. A weight of 0 can't bring
        // the roll below zero, so such an entry isn't picked.
        var roll = random.NextInt64(Math.Max(1, entries.Sum(entry => (long)weight(entry))));
        foreach (var entry in entries)
        {
            roll -= weight(entry);
            if (roll < 0) return entry;
        }
        return null;
    }

    private static TableGachaTierRateGroup Pick(World world, TableGacha banner, int level)
    {
        var tier = PickTier(world, banner, level);
        var pools = world.Group<GachaTierRateGroupDataGroup>();
        // A banner may have nothing in a tier; the next lower one then gives.
        for (; tier >= eDefineTier.Tier_0; tier--)
        {
            // A pool whose entries weigh nothing is passed over just like a missing one.
            if (pools.FindList(banner.ID, level, tier) is { } pool && PickByWeight(world.Random, pool, entry => entry.RateValue) is { } entry)
                return entry;
        }
        // Reached when no tier down to the lowest has anything to give. That is an error in the
        // tables, not a Refusal of the player's request.
        throw new InvalidOperationException($"Banner {banner.ID} is empty at level {level}.");
    }

    private static eDefineTier PickTier(World world, TableGacha banner, int level)
    {
        var roll = world.Random.Next(Always);
        foreach (var chance in world.Group<GachaTierRateDataGroup>().FindListByGachaLevelID(banner.TierRateKey, level) ?? [])
        {
            roll -= chance.RateValue;
            if (roll < 0) return chance.DefineTier;
        }
        // Whatever the chances leave of the million falls to the lowest tier: with 10000 and 90000
        // listed, rolls from 100000 up end here, as do all rolls when the level has no list.
        return eDefineTier.Tier_0;
    }
}
