/*
 * Supplies three kinds of content to the shared benchmarks: mostly numbers, text, and nested
 * lists. Each class passes a filled message and a twin to the base constructor. Both initialisers
 * must hold the same values, or the serializers would be measured on different data.
 */
namespace Honeymoor.Bench.Codec;

/// <summary>
/// The values run from one digit to twelve. MessagePack writes small integers shorter: 4 takes one
/// byte, 123,456,789,012 takes nine.
/// </summary>
public class NumberBenchmarks() : CodecBenchmarks<BossRushDataPacket, Numbers>(
    new BossRushDataPacket
    {
        SeasonTID = 12, Phase = 4, LatestScore = 1_234_567, TotalScore = 9_876_543_210, WorldScore = 123_456_789_012,
        BestPhase = 7, BestScore = 4_567_890, ScoreRewardTID = 31,
        LatestClearTime = TimeSpan.FromSeconds(93), BestClearTime = TimeSpan.FromSeconds(81),
    },
    new Numbers
    {
        SeasonTID = 12, Phase = 4, LatestScore = 1_234_567, TotalScore = 9_876_543_210, WorldScore = 123_456_789_012,
        BestPhase = 7, BestScore = 4_567_890, ScoreRewardTID = 31,
        LatestClearTime = TimeSpan.FromSeconds(93), BestClearTime = TimeSpan.FromSeconds(81),
    });

public class TextBenchmarks() : CodecBenchmarks<ChatDataPacket, Texts>(
    new ChatDataPacket
    {
        World = 1, KID = 700123, ProfileTID = 31, ProfileFrameTID = 2, Name = "Lindenwirt", Rank = 214, Message = Line,
        ChatTime = new DateTime(2026, 5, 1),
    },
    new Texts
    {
        World = 1, KID = 700123, ProfileTID = 31, ProfileFrameTID = 2, Name = "Lindenwirt", Rank = 214, Message = Line,
        ChatTime = new DateTime(2026, 5, 1),
    })
{
    // One constant for both initialisers. The ü takes two bytes in UTF-8, so bytes and characters
    // differ in number.
    private const string Line = "Wer hilft heute Abend noch beim Turm? Mir fehlt ein Heiler für Ebene 40.";
}

public class ListBenchmarks() : CodecBenchmarks<PresetDataPacket, Lists>(
    new PresetDataPacket { Type = 1, PresetNumber = 2, Preset = Formations() },
    new Lists { Type = 1, PresetNumber = 2, Preset = Formations() })
{
    // Static, because the base constructor's arguments can't use an instance. Each call builds new
    // lists: five formations of eight pairs, from (1000, 0) to (1007, 7).
    private static List<(string, List<(long, short)>)> Formations() =>
    [
        .. Enumerable.Range(1, 5).Select(number => (
            $"Formation {number}",
            Enumerable.Range(0, 8).Select(slot => ((long)(1000 + slot), (short)slot)).ToList())),
    ];
}
