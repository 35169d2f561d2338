using System.Globalization;
using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>The player's way along the field: one map after the other, one rank after the other.</summary>
public sealed partial class DataManager
{
    private long _nextMapRank = 1;

    /// <summary>Where the last victory was won. The party may have travelled on since.</summary>
    private long _beatenMapID;

    public List<MapData> Maps { get; } = [];

    public Dictionary<long, MapData> MapDict { get; } = [];

    /// <summary>The highest rank on any map.</summary>
    public long MaxMapRank { get; private set; }

    /// <summary>False from the moment at which the server grants a rank until the field has celebrated it.</summary>
    public bool RankUpCompleted { get; private set; } = true;

    /// <summary>Where the climb after the last victory leads. Until it is taken, the last rank of all leads to one that no map has.</summary>
    public long NextMapRank => _nextMapRank;

    public long MapID => BrevansData.MapTID;

    public long MapRank => BrevansData.MapRank;

    public MapData? CurrentMapData => Maps.Find(map => map.TID == MapID);

    /// <summary>The land that names the region of the party's hunt. Outside all regions it is the farthest that the party has reached.</summary>
    public TableMap? RegionMap =>
        Tables.Get<TableMap>(MapID) is { GroupID: > 0 } map ? map : Tables.Group<MapDataGroup>()?.GetTableByRegionRank(MaxMapRank);

    /// <summary>The party hunts there, and isn't at a place outside all regions.</summary>
    public bool IsInRegion => RegionMap?.ID == MapID;

    /// <summary>The level of summoned event monsters. Answers only ever raise it.</summary>
    public short EventSummonLevel { get; set; }

    public long LabyrinthFloor { get; set; }

    /// <summary>What the labyrinth's trader offers in the present run.</summary>
    public List<(long, long)> LabyrinthTradeItems { get; } = [];

    public List<long> LabyrinthTradePurchaseList { get; } = [];

    public MapData? FindMapData(long id) => MapDict.GetValueOrDefault(id);

    public static long GetEventSummonClearCount() => 0;

    public void SetMapDataList(IReadOnlyList<MapDataPacket> packets)
    {
        Maps.Clear();
        MapDict.Clear();
        MaxMapRank = 0;
        foreach (var packet in packets)
        {
            var map = new MapData(packet);
            Maps.Add(map);
            MapDict[map.TID] = map;
            MaxMapRank = Math.Max(MaxMapRank, map.Rank);
        }
        CalculateMaxTeamCapacity();
        var current = CurrentMapData;
        SimulationManager.Instance.Context.SetMapRank(current?.TID ?? 0, current?.Rank ?? 0);
    }

    /// <summary>Maps without ranks are for meeting the neighbours, and open with the first of them.</summary>
    public void OpenMeetingPlaces()
    {
        foreach (var row in TableManager.Instance.Rows<TableMap>())
        {
            if (row is not { MapType: eDefineMapType.Field, MaxRank: 0 } || MapDict.ContainsKey(row.ID)) continue;
            var map = new MapData(row.ID, 0);
            Maps.Add(map);
            MapDict.Add(row.ID, map);
        }
    }

    /// <summary>The server granted the victory over a rank's boss. The field celebrates it and then calls <see cref="SetNextMapRank"/>.</summary>
    public void SetMapRankUp(long rank, RewardResultPacket reward)
    {
        // The party may be in the labyrinth by now, where there are no ranks.
        var current = FindMapData(Tables.Group<MapDataGroup>()?.GetTableByRegionRank(rank)?.ID ?? 0);
        if (current?.Rank == rank)
        {
            RankUpCompleted = false;
            (_beatenMapID, _nextMapRank) = (current.TID, rank + 1);
            GameEvents.MapRankUp.Raise(reward);
            return;
        }
        Service?.ReportCustomLog("DataManager::SetMapRankUp", string.Create(CultureInfo.InvariantCulture, $"{rank} != {current?.Rank}"));
    }

    /// <summary>Moves the player to the next rank, on the next map if this one is done, and tells the server.</summary>
    public void SetNextMapRank()
    {
        RankUpCompleted = true;
        var target = _beatenMapID;
        var current = FindMapData(target);
        if (current?.TableData is { } map && _nextMapRank > map.MaxRank)
        {
            // Beyond the last map there is nowhere to climb, so the last rank goes on.
            if (map.NextMapLink <= 0) _nextMapRank = map.MaxRank;
            else
            {
                target = map.NextMapLink;
                if (!MapDict.ContainsKey(target))
                {
                    var next = new MapData(target, _nextMapRank);
                    Maps.Add(next);
                    MapDict.Add(target, next);
                }
            }
        }
        else if (current is not null) current.Rank = _nextMapRank;
        Marketing?.MaxMapRankUpdated(MaxMapRank, _nextMapRank);
        MaxMapRank = Math.Max(MaxMapRank, _nextMapRank);
        CalculateMaxTeamCapacity();
        SimulationManager.Instance.Context.SetMapRank(target, _nextMapRank);
        Requests?.ReqEnterMap(target, _nextMapRank);
        // Of no step at all the server's answer says nothing, and the field waits for it.
        if ((target, _nextMapRank) == (MapID, MapRank)) Dispatch(EventType.MapRankUpdate);
    }
}
