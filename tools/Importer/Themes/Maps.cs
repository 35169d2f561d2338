using System.Globalization;
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The areas of the field, the grounds of the modes, and who stands where at which rank.</summary>
public static class Maps
{
    /// <summary>The walkable ground of every map, in map units.</summary>
    private const float Left = 0;
    private const float Right = 200;
    private const float Near = -106;
    private const float Far = -54;

    private const int RanksPerBoard = 10;

    public static void Import(DesignFolder design, GameContent content)
    {
        var lords = design.Sheet("bosses").ToDictionary(boss => boss.ID, boss => boss["Figure"]);
        var spawns = design.Sheet("spawns").ToLookup(spawn => (spawn.Long("Area"), spawn.Enum<eDefineUnitType>("Unit")), spawn => spawn.Long("Monster"));
        foreach (var area in design.Sheet("areas"))
        {
            var map = Create(area, eDefineMapType.Field, design, content);
            map.StartRank = area.Long("StartRank");
            map.MaxRank = area.Long("MaxRank");
            map.NextMapLink = area.Long("NextArea");
            map.RegionDropID = area.ID;
            map.GroupID = area.Long("World");
            map.InfluenceID = Training.Board((int)(map.StartRank - 1) / RanksPerBoard);
            // The first area begins with a fight, not with pictures.
            if (map.StartRank > 1) map.IntroCartoonID = Story.AddCartoon(area, lords[spawns[(area.ID, eDefineUnitType.BossMonster)].Last()], content);
            content.Add(map);
        }
        foreach (var mode in design.Sheet("mode-maps")) content.Add(Create(mode, mode.Enum<eDefineMapType>("MapType"), design, content));
        foreach (var group in design.Sheet("spawns").GroupBy(spawn => spawn.Long("Group")))
        {
            var unit = group.First().Enum<eDefineUnitType>("Unit");
            var who = unit == eDefineUnitType.BossMonster ? Monsters.Lead(group, design, content) : [.. group.Select(static spawn => spawn.Long("Monster"))];
            content.AddAll(group.Select((spawn, band) => Spawn(group.Key, band, spawn.Long("Area"), unit, who[band], spawn.Long("RankMax"))));
        }
    }

    /// <summary>
    /// The group of spawn points at which a kind of monster stands: the map's id, then 4 for bosses. The field's normal
    /// monsters have two groups, 1 and 2, so that two kinds mix.
    /// </summary>
    public static long SpawnGroup(long map, eDefineUnitType unit) => map * 10 + (int)unit;

    /// <summary>A band of ranks (of levels in dungeons) at which one monster stands at the points of a group. Bands count from 0.</summary>
    public static TableRegionRank Spawn(long group, int band, long map, eDefineUnitType unit, long monster, long lastRank) => new()
    {
        ID = group * 10 + band,
        GroupID = group,
        MapID = map,
        UnitType = (short)unit,
        MobID = monster,
        RankMax = lastRank,
        isViewRankList = 1,
    };

    private static TableMap Create(SheetRow row, eDefineMapType type, DesignFolder design, GameContent content) => new()
    {
        ID = row.ID,
        MapType = type,
        MapNameTID = content.Texts.Add("Map", "Name", row.ID, row["Name"]),
        Template = AssetKey.Map(row.ID, row["Ground"]),
        Image = AssetKey.View(row["Ground"]),
        SymbolIcon = AssetKey.View(row["Ground"]),
        BGM = Effects.Sound(design, row["Music"]).ToString(CultureInfo.InvariantCulture),
        ServerLocationLimitValue_X_Min = Left,
        ServerLocationLimitValue_X_Max = Right,
        ServerLocationLimitValue_Z_Min = Near,
        ServerLocationLimitValue_Z_Max = Far,
    };
}
