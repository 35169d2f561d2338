/*
 * Fills DataManager with a player's progress, heroes, formation and items, built as the packets a
 * server would send. Enter takes map, hero and item ids that fit the loaded tables, so the tables
 * must be there before it is called. Its signature suits the enter action of ScreenSamples.
 */
using Common;
using Honeymoor.Game.Framework;
using Honeymoor.Game.Player;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Tests.Screens;

/// <summary>A player some hours into the game, as the server would report them, for screens that show what a player has.</summary>
internal static class SamplePlayer
{
    public const long Rank = 34;
    public const long MaxRank = 42;

    private static readonly long[] Party = [1100601, 1100201, 1101601, 1100501, 1101101];

    public static void Enter()
    {
        var (player, tables) = (DataManager.Instance, TableManager.Instance);
        var maps = tables.Context.Group<MapDataGroup>()!;
        player.SetBrevansData(new BrevansDataPacket { KID = 1, Name = "Ayla", Level = 42, MapTID = maps.GetTableByRegionRank(Rank)!.ID, MapRank = Rank });
        // Keeps field maps that start within rank 42 and caps their rank there: a map ending at 50
        // is reported at 42, one ending at 10 at 10.
        player.SetMapDataList([.. tables.GetGroup<TableMap>()!.GetList()
            .Where(static map => map.MapType == eDefineMapType.Field && map.StartRank is > 0 and <= MaxRank)
            .Select(static map => new MapDataPacket { TID = map.ID, Rank = Math.Min(MaxRank, map.MaxRank) })]);
        player.SetHeroDataList([.. Party.Select(static id => new HeroDataPacket { TID = id, Level = 35, Grade = 3 })]);
        // The position in Party becomes the slot, 0 to 4, so reordering the array changes the
        // formation.
        player.SetFormationData(eDefinePresetType.PresetField, 0, "1", [.. Party.Select(static (id, slot) => (id, (short)slot))]);
        player.InitItems();
        // Stacks repeat as 0, 7, 14 and 21, so empty ones appear among the items.
        player.UpdateItems([.. tables.GetGroup<TableItem>()!.GetList().Take(20).Select(static (row, i) => new ItemDataPacket { TID = row.ID, Stack = i % 4 * 7 })]);
    }
}
