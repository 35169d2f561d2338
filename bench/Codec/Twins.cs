/*
 * Holds the values of three game messages in plain classes that MemoryPack and MessagePack can
 * serialize, so that the codec benchmarks have something to compare with. The classes are partial
 * because MemoryPack generates their serialization code into them. A field that is added to a
 * message needs its counterpart here and in the benchmark's initialiser.
 */
using MemoryPack;
using MessagePack;

namespace Honeymoor.Bench.Codec;

/// <summary>The fields of <see cref="BossRushDataPacket"/>, for other serializers.</summary>
[MemoryPackable]
[MessagePackObject]
public sealed partial class Numbers
{
    /// <summary>
    /// MessagePack writes the object as an array with the key as index, so the keys run from 0
    /// without gaps. MemoryPack goes by the order of declaration.
    /// </summary>
    [Key(0)] public long SeasonTID { get; set; }
    [Key(1)] public long Phase { get; set; }
    [Key(2)] public long LatestScore { get; set; }
    [Key(3)] public long TotalScore { get; set; }
    [Key(4)] public long WorldScore { get; set; }
    [Key(5)] public long BestPhase { get; set; }
    [Key(6)] public long BestScore { get; set; }
    [Key(7)] public long ScoreRewardTID { get; set; }
    /// <summary>
    /// Travels as ticks: 93 seconds are 930,000,000.
    /// </summary>
    [Key(8)] public TimeSpan LatestClearTime { get; set; }
    [Key(9)] public TimeSpan BestClearTime { get; set; }
}

/// <summary>The fields of <see cref="ChatDataPacket"/>.</summary>
[MemoryPackable]
[MessagePackObject]
public sealed partial class Texts
{
    [Key(0)] public int World { get; set; }
    /// <summary>
    /// The benchmark leaves this at 0, but it is written all the same, as are the other unset
    /// fields.
    /// </summary>
    [Key(1)] public int Type { get; set; }
    [Key(2)] public long KID { get; set; }
    [Key(3)] public long ProfileTID { get; set; }
    [Key(4)] public long ProfileFrameTID { get; set; }
    [Key(5)] public string Name { get; set; } = "";
    [Key(6)] public int Rank { get; set; }
    [Key(7)] public long EmoticonTID { get; set; }
    [Key(8)] public eDefineMetaType MetaType { get; set; }
    [Key(9)] public long MetaTID { get; set; }
    [Key(10)] public long Grade { get; set; }
    [Key(11)] public string Message { get; set; } = "";
    [Key(12)] public DateTime ChatTime { get; set; }
    [Key(13)] public short ChatSubType { get; set; }
    [Key(14)] public long Value { get; set; }
    [Key(15)] public long CrewID { get; set; }
}

/// <summary>The fields of <see cref="PresetDataPacket"/>.</summary>
[MemoryPackable]
[MessagePackObject]
public sealed partial class Lists
{
    [Key(0)] public int Type { get; set; }
    [Key(1)] public short PresetNumber { get; set; }
    /// <summary>
    /// Tuple names don't change the type, so the same lists fit the message and its twin.
    /// </summary>
    [Key(2)] public List<(string Name, List<(long HeroTID, short Slot)> Heroes)> Preset { get; set; } = [];
}
