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

    /// <summary>The slots of a package.</summary>
    public const int MaxMetaCount = 10;

    /// <summary>The kind of reward in a slot, counted from 0; None for an empty or absent slot.</summary>
    public eDefineMetaType GetMetaType(int num) => num switch
    {
        0 => MetaType_1,
        1 => MetaType_2,
        2 => MetaType_3,
        3 => MetaType_4,
        4 => MetaType_5,
        5 => MetaType_6,
        6 => MetaType_7,
        7 => MetaType_8,
        8 => MetaType_9,
        9 => MetaType_10,
        _ => eDefineMetaType.None,
    };

    /// <summary>The id of the reward in a slot, counted from 0; -1 for an absent slot.</summary>
    public long GetMetaID(int num) => num switch
    {
        0 => MetaID_1,
        1 => MetaID_2,
        2 => MetaID_3,
        3 => MetaID_4,
        4 => MetaID_5,
        5 => MetaID_6,
        6 => MetaID_7,
        7 => MetaID_8,
        8 => MetaID_9,
        9 => MetaID_10,
        _ => -1,
    };

    /// <summary>The amount in a slot, counted from 0; 0 for an absent slot.</summary>
    public long GetMetaValue(int num) => num switch
    {
        0 => Value_1,
        1 => Value_2,
        2 => Value_3,
        3 => Value_4,
        4 => Value_5,
        5 => Value_6,
        6 => Value_7,
        7 => Value_8,
        8 => Value_9,
        9 => Value_10,
        _ => 0,
    };

    /// <summary>What the reward in a slot shows of itself.</summary>
    public MetaInfo GetMetaInfo(int num, StaticDataContext context) => context.GetMetaInfo(GetMetaType(num), GetMetaID(num));

    /// <summary>Whether a slot's amount is shown in the short form of large numbers.</summary>
    public bool HasShortValueText(int num) => GetMetaType(num) == eDefineMetaType.Goods
        && (eDefineGoods)GetMetaID(num) is eDefineGoods.Gold or eDefineGoods.HeroExp or eDefineGoods.GoldCapsule;
}
