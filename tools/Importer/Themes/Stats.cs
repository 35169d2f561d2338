using System.Globalization;
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The stats, their weight in the combat power, and the keywords that fighters carry.</summary>
public static class Stats
{
    public static void Import(DesignFolder design, GameContent content)
    {
        foreach (var stat in design.Sheet("stats"))
        {
            content.Add(new TableStat
            {
                ID = stat.ID,
                NameTID = content.Texts.Add("Stat", "Name", stat.ID, Capitalise(stat["Stat"])),
                StatIcon = AssetKey.Icon(stat["Icon"]),
                PackageIcon = AssetKey.Icon(stat["Icon"]),
                CombatPowerWeight = stat.Float("PowerWeight"),
            });
        }
        foreach (var keyword in design.Sheet("keywords"))
        {
            content.Add(new TableKeyword
            {
                ID = keyword.ID,
                KeywordName = content.Texts.Add("Keyword", "Name", keyword.ID, keyword["Name"]),
                KeywordIcon = AssetKey.Icon(keyword["Icon"]),
            });
        }
    }

    /// <summary>
    /// Reads permanent bonuses such as <c>122:0.05:0.002; 112:0.04</c>: the stat change, what it gives at once and what each
    /// further level adds. Stat change 122 raises stat 12 / 10, attack, by calculation 2, multiple.
    /// </summary>
    public static IEnumerable<(long StatusDelta, float Value, float PerLevel)> Bonuses(string text) =>
        from bonus in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        let parts = bonus.Split(':')
        select (long.Parse(parts[0], CultureInfo.InvariantCulture), Number(parts, 1), Number(parts, 2));

    /// <summary>The stat that a permanent bonus changes.</summary>
    public static long TypeOf(long statusDelta) => (statusDelta - 100) / 10;

    /// <summary>The name of the stat that a permanent bonus changes.</summary>
    public static string NameText(long statusDelta) => FormattableString.Invariant($"Stat_Name_{TypeOf(statusDelta)}");

    /// <summary>A line with the name of a stat and what it gains.</summary>
    public static string GainText(GameContent content) => content.Texts.Add("Stat", "Text", "Gain", "{0} +{1}");

    /// <summary>A line with the name of a stat and its value; the value brings its own sign.</summary>
    public static string ValueText(GameContent content) => content.Texts.Add("Stat", "Text", "Value", "{0} {1}");

    public static string Capitalise(string text) => text.Length == 0 ? text : char.ToUpperInvariant(text[0]) + text[1..];

    private static float Number(string[] parts, int index) =>
        index < parts.Length ? float.Parse(parts[index], CultureInfo.InvariantCulture) : 0;
}
