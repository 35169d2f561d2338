namespace Shared.StaticData.Infos;

public sealed class TableDungeonLevel : StaticInfoBase
{
    public eDefineDungeonType DungeonType { get; set; }
    public int DungeonLevel { get; set; }
    [RowRef(typeof(TableCharacter))] public long DungeonBoss { get; set; }

    /// <summary>Attached to every monster of the level.</summary>
    [RowRef(typeof(Mechanism))] public long DungeonBuff { get; set; }

    /// <summary>The scale of the boss picture in the lobby.</summary>
    public float ThumbnailScale { get; set; } = 1;
    [TextId] public string DungeonBuffDesc { get; set; } = "";

    /// <summary>The level's reward shown in the lobby.</summary>
    [RowRef(typeof(TablePackage))] public long DungeonReward { get; set; }

    /// <summary>The level's clear reward, shown in the reward steps.</summary>
    [RowRef(typeof(TablePackage))] public long DungeonClearReward { get; set; }
    public eDefineMetaType MetaType { get; set; }
    [MetaRef(nameof(MetaType))] public long MetaID { get; set; }
    public long Value { get; set; }
    [RowRef(typeof(TablePackage))] public long ProductPackageID { get; set; }
    [RowRef(typeof(TableDungeon))] public long DungeonID { get; set; }
}
