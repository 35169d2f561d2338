using System.Globalization;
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

    /// <summary>A service that shortens the wait for skills, by as many percent.</summary>
    private const string Cooldown = "cooldown ";

    public static void Import(DesignFolder design, GameContent content)
    {
        var lords = design.Sheet("bosses").ToDictionary(boss => boss.ID);
        foreach (var neighbour in design.Sheet("neighbourly-lords"))
        {
            var lord = lords[neighbour.Long("Lord")];
            var id = Characters.TwinID(lord.ID, Characters.Mode.Neighbour);
            content.Add(Characters.Boss(id, 1, Health, 1, 1));
            var service = Service(neighbour["Service"], id, content);
            content.Add(new TableCharacter
            {
                ID = id,
                PassiveType = service.Type,
                PassiveValue = service.Value,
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

    /// <summary>What the party has of a neighbour for as long as it hunts on the field: a stat, whose change carries his id, or quicker skills.</summary>
    private static (eDefineMasteryType Type, int Value) Service(string text, long neighbour, GameContent content)
    {
        if (text.StartsWith(Cooldown, StringComparison.Ordinal))
            return (eDefineMasteryType.SkillCoolTimeReduce, int.Parse(text.AsSpan(Cooldown.Length), CultureInfo.InvariantCulture));
        var (change, value, _) = Stats.Bonuses(text).Single();
        content.Add(new StatusDelta
        {
            ID = neighbour,
            Group = -1,
            StatType = (eDefineStatType)Stats.TypeOf(change),
            CalculationType = eDefineCalculationType.Multiple,
            Value = value,
        });
        return (eDefineMasteryType.StatusDelta, (int)neighbour);
    }
}
