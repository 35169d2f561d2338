using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The talks between heroes and troublemakers, one for each moment that has any.</summary>
public static class Story
{
    private const float LineTime = 3;

    public static void Import(DesignFolder design, GameContent content)
    {
        var speakers = new[] { "heroes", "bosses", "pets" }
            .SelectMany(sheet => design.Sheet(sheet))
            .ToDictionary(speaker => speaker["Name"], speaker => speaker["Figure"]);
        // Only talks with a higher id than the last one play, so the ids follow the story.
        var talk = 0;
        foreach (var lines in design.Sheet("story").GroupBy(line => (When: line["When"], Map: line.Long("Area"), Rank: line.Long("Rank"))))
        {
            talk++;
            content.Add(new TableDialogEvent
            {
                ID = talk,
                Type = (short)Moment(lines.Key.When),
                MapID = lines.Key.Map,
                Rank = lines.Key.Rank,
                PortraitID = talk,
            });
            content.AddAll(lines.Select((line, index) => new TablePortrait
            {
                ID = talk * 100 + index + 1,
                GroupID = talk,
                Order = index + 1,
                PortraitReverse = line["Side"] == "right",
                ImageReverse = line["Side"] == "left",
                Time = LineTime,
                PortraitLink = AssetKey.Portrait(speakers[line["Speaker"]]),
                TextBoxTellerName = content.Texts.Add("Story", "Speaker", speakers[line["Speaker"]], line["Speaker"]),
                TextBoxScript = content.Texts.Add("Story", "Line", talk * 100 + index + 1, line["Text"]),
            }));
        }
    }

    private static eDefineDialogEventType Moment(string when) => when switch
    {
        "start" => eDefineDialogEventType.GameStart,
        "rank up" => eDefineDialogEventType.RankUp,
        "boss spawned" => eDefineDialogEventType.BossSpawned,
        "boss killed" => eDefineDialogEventType.BossKilled,
        _ => throw new InvalidDataException($"The story knows no moment called \"{when}\""),
    };
}
