namespace Shared.StaticData.Infos;

/// <summary>A bundle of up to ten rewards. A slot is a kind, an id within that kind and an amount; kind None marks an empty slot.</summary>
public sealed class TablePackage : StaticInfoBase
{
    public eDefineMetaType MetaType_1 { get; set; }
    [MetaRef(nameof(MetaType_1))] public long MetaID_1 { get; set; } = -1;
    public long Value_1 { get; set; }
    public eDefineMetaType MetaType_2 { get; set; }
    [MetaRef(nameof(MetaType_2))] public long MetaID_2 { get; set; } = -1;
    public long Value_2 { get; set; }
    public eDefineMetaType MetaType_3 { get; set; }
    [MetaRef(nameof(MetaType_3))] public long MetaID_3 { get; set; } = -1;
    public long Value_3 { get; set; }
    public eDefineMetaType MetaType_4 { get; set; }
    [MetaRef(nameof(MetaType_4))] public long MetaID_4 { get; set; } = -1;
    public long Value_4 { get; set; }
    public eDefineMetaType MetaType_5 { get; set; }
    [MetaRef(nameof(MetaType_5))] public long MetaID_5 { get; set; } = -1;
    public long Value_5 { get; set; }
    public eDefineMetaType MetaType_6 { get; set; }
    [MetaRef(nameof(MetaType_6))] public long MetaID_6 { get; set; } = -1;
    public long Value_6 { get; set; }
    public eDefineMetaType MetaType_7 { get; set; }
    [MetaRef(nameof(MetaType_7))] public long MetaID_7 { get; set; } = -1;
    public long Value_7 { get; set; }
    public eDefineMetaType MetaType_8 { get; set; }
    [MetaRef(nameof(MetaType_8))] public long MetaID_8 { get; set; } = -1;
    public long Value_8 { get; set; }
    public eDefineMetaType MetaType_9 { get; set; }
    [MetaRef(nameof(MetaType_9))] public long MetaID_9 { get; set; } = -1;
    public long Value_9 { get; set; }
    public eDefineMetaType MetaType_10 { get; set; }
    [MetaRef(nameof(MetaType_10))] public long MetaID_10 { get; set; } = -1;
    public long Value_10 { get; set; }
}
