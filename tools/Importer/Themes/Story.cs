using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>What is told on the way: talks between heroes and troublemakers, cut scenes and the cartoons that areas begin with.</summary>
public static class Story
{
    private const float LineTime = 3;
    private const float PictureScale = 2.2f;

    /// <summary>Bosses are 1.3 to 1.85 times as large as everybody else; so they keep inside the picture.</summary>
    private const float LordScale = 1.5f;

    public static void Import(DesignFolder design, GameContent content)
    {
        var speakers = new[] { "heroes", "bosses", "pets" }
            .SelectMany(sheet => design.Sheet(sheet))
            .ToDictionary(speaker => speaker["Name"], speaker => speaker["Figure"]);
        var lords = design.Sheet("bosses").Select(boss => boss["Name"]).ToHashSet();
        var areas = design.Sheet("areas").ToDictionary(area => area.ID);
        var scenes = design.Sheet("scenes").ToLookup(line => line.Long("Rank"));
        // Only talks with a higher id than the last one play, so the ids follow the story.
        var talk = 0;
        foreach (var lines in design.Sheet("story").GroupBy(line => (When: line["When"], Map: line.Long("Area"), Rank: line.Long("Rank"))))
        {
            talk++;
            var moment = Moment(lines.Key.When);
            var scene = moment == eDefineDialogEventType.BossKilled ? scenes[lines.Key.Rank].ToList() : [];
            content.Add(new TableDialogEvent
            {
                ID = talk,
                Type = (short)moment,
                MapID = lines.Key.Map,
                Rank = lines.Key.Rank,
                PortraitID = scene.Count == 0 ? talk : 0,
                CutsceneID = scene.Count == 0 ? 0 : talk,
            });

            // A scene begins with the talk, on the ground where the two sides met.
            var told = lines.Concat(scene).Select((line, index) => new Told(
                line.Has("Ground") ? line["Ground"] : areas[lines.Key.Map]["Ground"],
                speakers[line["Speaker"]],
                lords.Contains(line["Speaker"]) ? LordScale : PictureScale,
                line["Side"] == "right",
                content.Texts.Add("Story", "Speaker", speakers[line["Speaker"]], line["Speaker"]),
                content.Texts.Add("Story", "Line", talk * 100 + index + 1, line["Text"]))).ToList();
            if (scene.Count == 0) AddTalk(talk, told, content);
            else Scenes.Add(talk, told, content);
        }
    }

    /// <summary>Four pictures without words: the heroes arrive, take the lord of the area for a good place to sleep, something stirs, and there he is.</summary>
    public static long AddCartoon(SheetRow area, string lord, GameContent content)
    {
        content.Add(new TableCartoonEvent
        {
            ID = area.ID,
            CartoonImage1 = AssetKey.Comic(1, area["Ground"], lord),
            CartoonImage2 = AssetKey.Comic(2, area["Ground"], lord),
            CartoonImage3 = AssetKey.Comic(3, area["Ground"], lord),
            CartoonImage4 = AssetKey.Comic(4, area["Ground"], lord),
        });
        return area.ID;
    }

    private static void AddTalk(long talk, IEnumerable<Told> lines, GameContent content) =>
        content.AddAll(lines.Select((line, index) => new TablePortrait
        {
            ID = talk * 100 + index + 1,
            GroupID = talk,
            Order = index + 1,
            PortraitReverse = line.IsRight,
            ImageReverse = !line.IsRight,
            Time = LineTime,
            PortraitLink = AssetKey.Portrait(line.Figure),
            TextBoxTellerName = line.SpeakerTID,
            TextBoxScript = line.TextTID,
        }));

    private static eDefineDialogEventType Moment(string when) => when switch
    {
        "start" => eDefineDialogEventType.GameStart,
        "rank up" => eDefineDialogEventType.RankUp,
        "boss spawned" => eDefineDialogEventType.BossSpawned,
        "boss killed" => eDefineDialogEventType.BossKilled,
        _ => throw new InvalidDataException($"The story knows no moment called \"{when}\""),
    };
}

/// <summary>One line of the story: who says it, how large his picture is, on which side and where he stands.</summary>
public sealed record Told(string Ground, string Figure, float Scale, bool IsRight, string SpeakerTID, string TextTID);
