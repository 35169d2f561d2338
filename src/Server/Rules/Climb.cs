using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>The way up the ranks, from map to map.</summary>
internal static class Climb
{
    /// <summary>The rank behind the last boss that was beaten, or the last of all.</summary>
    public static long HighestRank(Turn turn) => HighestRank(turn.World, turn.Player);

    public static long HighestRank(World world, Player player) => Math.Min(player.Entity.BeatenRank + 1, LastRank(world));

    public static long LastRank(World world) => FieldMaps(world).Max(map => map.MaxRank);

    /// <summary>The field maps that the player has reached, each with its highest rank.</summary>
    public static List<MapDataPacket> ReachedMaps(Turn turn)
    {
        var highest = HighestRank(turn);
        return [.. FieldMaps(turn.World).Where(map => IsReached(turn, map))
            .Select(map => new MapDataPacket
            {
                TID = map.ID,
                Rank = Math.Min(highest, map.MaxRank),
                SummonList = [.. turn.Player.Wanted.All
                    .Where(wanted => wanted.Level > 0 && turn.World.Tables.Get<TableEventSummon>(wanted.ID)?.MapGroupID == map.GroupID)
                    .Select(wanted => (wanted.ID, (short)(wanted.Level + 1)))],
            })];
    }

    /// <summary>A map without ranks is for meeting the neighbours, so it opens with the first of them.</summary>
    public static bool IsReached(Turn turn, TableMap map) => map.MaxRank > 0 ? map.StartRank <= HighestRank(turn) : Neighbours.List(turn).Count > 0;

    /// <summary>How many heroes may stand in a formation of the field.</summary>
    public static int TeamCapacity(Turn turn) => turn.World.Group<TeamSlotOpenDataGroup>().GetCapacity(HighestRank(turn));

    public static void MoveTo(Turn turn, long rank)
    {
        var map = turn.World.Group<MapDataGroup>().GetTableByRegionRank(rank) ?? throw new Refusal(eErrorCode.IlligalMapRank);
        turn.Player.Entity = turn.Player.Entity with { MapID = map.ID, Rank = rank, IsClimbing = false };
    }

    private static IEnumerable<TableMap> FieldMaps(World world) => world.Rows<TableMap>().Where(map => map.MapType == eDefineMapType.Field);
}
