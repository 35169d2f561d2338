namespace Shared.StaticData.Infos;

/// <summary>One map of any kind. Field maps hold a band of the ranks that run on from map to map.</summary>
public sealed class TableMap : StaticInfoBase
{
    public eDefineMapType MapType { get; set; }

    /// <summary>The map's name (area name on the field HUD, map lists).</summary>
    [TextId] public string MapNameTID { get; set; } = "";

    /// <summary>The asset key of the map's scene object.</summary>
    [AssetKey] public string Template { get; set; } = "";
    [AssetKey] public string Image { get; set; } = "";
    [RowRef(typeof(TableInfluence))] public long InfluenceID { get; set; }

    /// <summary>The first map rank on this map (inclusive).</summary>
    public long StartRank { get; set; }

    /// <summary>The last map rank on this map (inclusive).</summary>
    public long MaxRank { get; set; }
    [RowRef(typeof(TableRegionDrop), nameof(TableRegionDrop.RegionID))] public long RegionDropID { get; set; }
    [RowRef(typeof(TableMap))] public long NextMapLink { get; set; }
    public string BGM { get; set; } = "";
    [AssetKey] public string SymbolIcon { get; set; } = "";

    /// <summary>Scale of the skeleton animation of the last rank's boss in the rank progress panel.</summary>
    public float LastRankBossSkeletonScale { get; set; } = 1;

    /// <summary>The map group (the monster lab shows one tab per group).</summary>
    public long GroupID { get; set; }

    /// <summary>The cartoon event played on first entry; 0 for none.</summary>
    [RowRef(typeof(TableCartoonEvent))] public long IntroCartoonID { get; set; }

    /// <summary>The walkable rectangle of the battle model: lowest X.</summary>
    public float ServerLocationLimitValue_X_Min { get; set; }
    public float ServerLocationLimitValue_X_Max { get; set; }
    public float ServerLocationLimitValue_Z_Min { get; set; }
    public float ServerLocationLimitValue_Z_Max { get; set; }
}
