namespace Shared.StaticData.Infos;

/// <summary>One level of one dungeon.</summary>
public sealed class TableDungeonLevel : StaticInfoBase
{
    public eDefineDungeonType DungeonType { get; set; }
    public int DungeonLevel { get; set; }
    [RowRef(typeof(TableCharacter))] public long DungeonBoss { get; set; }
    /// <summary>A mechanism id attached as a Mechanism state to every monster spawned on the dungeon map; an id with no mechanism row attaches nothing.</summary>
    [RowRef(typeof(Mechanism))] public long DungeonBuff { get; set; }
    /// <summary>The scale of the boss picture in the lobby.</summary>
    public float ThumbnailScale { get; set; } = 1;

    /// <summary>The mechanism's description.</summary>
    [TextId] public string DungeonBuffDesc { get; set; } = "";
    /// <summary>The level's reward shown in the lobby.</summary>
    [RowRef(typeof(TablePackage))] public long DungeonReward { get; set; }
    /// <summary>The level's clear reward, shown in the reward steps.</summary>
    [RowRef(typeof(TablePackage))] public long DungeonClearReward { get; set; }
    /// <summary>The kind of the level's cost.</summary>
    public eDefineMetaType MetaType { get; set; }
    [MetaRef(nameof(MetaType))] public long MetaID { get; set; }
    public long Value { get; set; }

    /// <summary>The level's shop product.</summary>
    [RowRef(typeof(TablePackage))] public long ProductPackageID { get; set; }
    [RowRef(typeof(TableDungeon))] public long DungeonID { get; set; }
}
