using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>
/// The lords who have given back their spark. Each stays in his area as a neighbour and has something for the party every few
/// hours; a map has a point for him that carries his id.
/// </summary>
public static class Neighbours
{
    private const int SecondsPerHour = 3600;
    private const double Health = 1000;

    public static void Import(DesignFolder design, GameContent content)
    {
        var lords = design.Sheet("bosses").ToDictionary(boss => boss.ID);
        foreach (var neighbour in design.Sheet("neighbourly-lords"))
        {
            var lord = lords[neighbour.Long("Lord")];
            var id = Characters.TwinID(lord.ID, Characters.Mode.Neighbour);
            content.Add(Characters.Boss(id, 1, Health, 1, 1));
            content.Add(new TableCharacter
            {
                ID = id,
                Type = eDefineUnitType.NPC,
                NPCType = eDefineNPCType.FieldNPCDrop,
                NameTID = TextBook.IdOf("Boss", "Name", lord.ID),
                NPCDescriptionTID = TextBook.IdOf("Boss", "Line", lord.ID),
                DialogString01 = content.Texts.Add("Neighbour", "Speech", $"{lord.ID}_1", neighbour["Speech1"]),
                DialogString02 = content.Texts.Add("Neighbour", "Speech", $"{lord.ID}_2", neighbour["Speech2"]),
                Template = AssetKey.Figure(lord["Figure"]),
                Icon = AssetKey.Portrait(lord["Figure"]),
                Tier = 0,
                LevelLink = id,
                PackageID = content.Packages.Of(neighbour["Gift"]),
                PackageCount = 1,
                CoolTime = neighbour.Int("Hours") * SecondsPerHour,
            });
        }
    }
}
