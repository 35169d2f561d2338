using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>Lords who were beaten and stay in their areas as neighbours. Each has something for the party every few hours.</summary>
internal static class Neighbours
{
    public static List<FieldNpcDataPacket> List(Turn turn) => [.. All(turn.World)
        .Where(entry => entry.Rank <= turn.Player.Entity.BeatenRank || turn.Player.Neighbours.Find(entry.Row.ID) is not null)
        .Select(entry => new FieldNpcDataPacket { TID = entry.Row.ID, CoolTime = turn.Player.Neighbours.Find(entry.Row.ID)?.EndTime ?? default })];

    /// <summary>Tells the game of the lord who was beaten at a rank, if there was one.</summary>
    public static void Welcome(Turn turn, long rank)
    {
        foreach (var (row, _) in All(turn.World).Where(entry => entry.Rank == rank))
            turn.Send(new NtfUpdateFieldNpc { Npcs = [new FieldNpcDataPacket { TID = row.ID }] });
    }

    /// <summary>Lets one of them come before his time.</summary>
    /// <returns>False when there is no such neighbour.</returns>
    public static bool Settle(Turn turn, long id)
    {
        if (!All(turn.World).Any(entry => entry.Row.ID == id)) return false;
        turn.Player.Neighbours.Set(new Lasting(id, default));
        turn.Send(new NtfUpdateFieldNpc { Npcs = [new FieldNpcDataPacket { TID = id }] });
        return true;
    }

    /// <summary>Takes what a neighbour has.</summary>
    /// <exception cref="Refusal">He isn't there yet, or has nothing.</exception>
    public static AnsFieldNpcInteraction Visit(Turn turn, long id)
    {
        if (List(turn).Find(neighbour => neighbour.TID == id) is not { } neighbour || turn.World.Tables.Get<TableCharacter>(id) is not { } row)
            throw new Refusal(eErrorCode.IlligalFieldNpcTIDOwn);
        if (neighbour.CoolTime > turn.Now) throw new Refusal(eErrorCode.IlligalFieldNpcCoolTime);
        var rested = turn.Now.AddSeconds(row.CoolTime);
        turn.Player.Neighbours.Set(new Lasting(id, rested));
        return new AnsFieldNpcInteraction { TID = id, CoolTime = rested, Reward = turn.Rewards.Grant(row.PackageID, row.PackageCount) };
    }

    private static IEnumerable<(TableCharacter Row, long Rank)> All(World world)
    {
        foreach (var lord in world.Rows<TableRegionRank>().Where(row => row.UnitType == (short)eDefineUnitType.BossMonster))
        {
            if (world.Tables.Get<TableCharacter>(TableCharacter.NeighbourIDs + lord.MobID) is { } row) yield return (row, lord.RankMax);
        }
    }
}
