/*
 * Loads a few rows per table for maps, ranks, rewards and the labyrinth, and asks for numbers on,
 * just inside and just outside their edges. The tables don't share one rule: some give nothing
 * beyond the last band, others stay on it, and some treat -1 as an open end or list the larger
 * position as the minimum. Each test therefore states the rule of its own table. The last two
 * tests turn to neighbouring groups and to slots that are taken twice.
 */
namespace Honeymoor.Tables.Tests.Maps;

/// <summary>Look-ups by a number that lies in a band, at the bands' edges.</summary>
public sealed class BandTests
{
    /// <summary>
    /// Both maps claim rank 20, and the first one gets it; the second begins in effect at 21.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, 1L)]
    [InlineData(20, 1L)]
    [InlineData(21, 2L)]
    [InlineData(41, null)]
    public void A_rank_lies_on_one_map(long rank, long? map) => Assert.Equal(map, TestTables.Load(
        new TableMap { ID = 1, StartRank = 1, MaxRank = 20 }, new TableMap { ID = 2, StartRank = 20, MaxRank = 40 })
            .Group<MapDataGroup>()!.GetTableByRegionRank(rank)?.ID);

    [Fact]
    public void The_first_monster_band_holds_the_rank()
    {
        var bands = TestTables.Load(Band(3, 30), Band(1, 10), Band(2, 20)).Group<RegionRankDataGroup>()!;
        // The answer starts at the first band whose RankMax reaches 11 and goes on with the higher
        // one; band 1 ends at 10.
        Assert.Equal([2, 3], bands.FindTable(1, 4, 11).Ids());
        Assert.Empty(bands.FindTable(1, 4, 31));
        Assert.Equal([1, 2, 3], bands.FindTableByGID(9).Ids());

        // Only ID and RankMax differ, so the rank alone decides between the bands.
        static TableRegionRank Band(long id, long max) => new() { ID = id, GroupID = 9, MapID = 1, UnitType = 4, RankMax = max };
    }

    [Fact]
    public void Field_rank_rewards_end_where_the_next_begins()
    {
        var context = TestTables.Load(
            new TableFieldRankReward { ID = 1, Order = 2, RequireFieldRank = 51 }, new TableFieldRankReward { ID = 2, Order = 1, RequireFieldRank = 1 },
            new TableFieldRankReward { ID = 3, Order = 3, RequireFieldRank = 101 }, new TableMap { ID = 1, MaxRank = 300 });
        // A step ends one below the next requirement, as 51 - 1 = 50. The last step has no
        // successor and takes its end, 300, from the map's MaxRank.
        Assert.Equal([(1L, 50L), (51L, 100L), (101L, 300L)],
            context.GetGroup<TableFieldRankReward>()!.GetList().Select(step => (step.RequireFieldRank, step.MaxFieldRank)));
    }

    /// <summary>
    /// Tiers 2 and 3 cover the same scores, and the one with a position condition wins where it
    /// fits: position 100 gets tier 3, 101 falls back to tier 2. The condition runs from the larger
    /// number to the smaller. A score of 1000.5 falls between the bands and gets none.
    /// </summary>
    [Theory]
    [InlineData(100, 1000, 1L)]
    [InlineData(1, 1001, 3L)]
    [InlineData(100, 1001, 3L)]
    [InlineData(101, 1001, 2L)]
    [InlineData(1, 1000.5, null)]
    public void An_arena_tier_holds_scores_and_perhaps_positions(int rank, double score, long? tier)
    {
        var tiers = TestTables.Load(
            new TableArenaTier { ID = 1, ArenaTierScoreMin = 0, ArenaTierScoreMax = 1000 },
            new TableArenaTier { ID = 2, ArenaTierScoreMin = 1001, ArenaTierScoreMax = 2000 },
            new TableArenaTier
            {
                ID = 3, ArenaTierScoreMin = 1001, ArenaTierScoreMax = 2000, ArenaTierRankConditionMin = 100, ArenaTierRankConditionMax = 1,
            }).Group<ArenaTierDataGroup>()!;
        Assert.Equal(tier, tiers.GetTable(rank, score)?.ID);
    }

    /// <summary>
    /// The position is divided by the number of players and both ends count: 10 of 100 is 0.1 and
    /// 30 of 100 is 0.3. With no players the answer is false.
    /// </summary>
    [Theory]
    [InlineData(5, 0, false)]
    [InlineData(10, 100, true)]
    [InlineData(30, 100, true)]
    [InlineData(31, 100, false)]
    [InlineData(9, 100, false)]
    public void A_share_of_the_ranking_is_measured_against_all_players(int rank, int players, bool inside) =>
        Assert.Equal(inside, new TableChaosRuinsRankReward { RankWeightConditionMin = 0.1f, RankWeightConditionMax = 0.3f }.IsInRank(rank, players));

    [Fact]
    public void Chaos_ruins_bands_follow_each_other_at_their_damage()
    {
        var first = new TableChaosRuinsLevel { ID = 1, MinLevel = 1, MaxLevel = 10, RequireBossDamageValue = 1000, AddLevelRequireBossDamageWeight = 0.5f };
        var second = new TableChaosRuinsLevel { ID = 2, MinLevel = 11, MaxLevel = 20 };
        TestTables.Load(first, second);
        // Each level adds half of the base: 1000, then 1500. LevelUpTotalDamage is no sum over the
        // levels but the value nine steps up, 1000 * (1 + 9 * 0.5) = 5500.
        Assert.Equal((1000L, 1500L, 5500L), (first.GetLevelUpDamage(0), first.GetLevelUpDamage(1), first.LevelUpTotalDamage));
        Assert.Same(second, first.NextLevelData);
    }

    /// <summary>
    /// An edge of -1 is open, so -1 to 10 takes floors up to and including 10, and 5 to -1 takes
    /// those from 5 on.
    /// </summary>
    [Theory]
    [InlineData(-1, -1, 99, true)]
    [InlineData(-1, 10, 10, true)]
    [InlineData(-1, 10, 11, false)]
    [InlineData(5, -1, 4, false)]
    public void Labyrinth_bands_may_be_open(int min, int max, long floor, bool inside)
    {
        var context = TestTables.Load(
            new TableLabyrinthSpawn { ID = 1, FloorMin = min, FloorMax = max, SpawnPointGroupTemplate = "Ring" },
            new TableLabyrinthBox { ID = 1, FloorMin = min, FloorMax = max });
        Assert.Equal(inside, context.Group<LabyrinthSpawnDataGroup>()!.IsValidate(floor, "Ring"));
        // Template names are compared with letter case, so this fails even on a floor inside the
        // band.
        Assert.False(context.Group<LabyrinthSpawnDataGroup>()!.IsValidate(floor, "ring"));
        Assert.Equal(inside ? 1 : 0, context.Group<LabyrinthBoxDataGroup>()!.GetBoxList(floor).Count);
    }

    [Fact]
    public void Labyrinth_monsters_grow_by_floor()
    {
        // MaxFloorCount -1 leaves the band open upwards, which is why floor 10 finds the row,
        // while floor 0 lies below the minimum.
        var monsters = TestTables.Load(new TableLabyrinthMonsterLevel
        {
            ID = 1, GroupID = 2, MinFloorCount = 1, MaxFloorCount = -1, Health = 100, HealthWeight = 0.1f, LethalRate = 5,
        });
        TableLevel level = monsters.Group<LabyrinthMonsterLevelDataGroup>()!.FindTable(2, 10)!;
        // Health grows by a tenth of its base per level above the first: 100 * (1 + 9 * 0.1) =
        // 190. LethalRate gives 0 although the row holds 5.
        Assert.Equal((100f, 190f, 0f),
            (level.GetStat(eDefineStatType.Health, 1), level.GetStat(eDefineStatType.Health, 10), level.GetStat(eDefineStatType.LethalRate, 10)));
        Assert.Null(monsters.Group<LabyrinthMonsterLevelDataGroup>()!.FindTable(2, 0));
    }

    /// <summary>
    /// TotalTime is the last minute of a step: 60 still belongs to the first and 61 to the second.
    /// Minutes past the last step keep that step.
    /// </summary>
    [Theory]
    [InlineData(10, 1L)]
    [InlineData(60, 1L)]
    [InlineData(61, 2L)]
    [InlineData(999, 2L)]
    public void The_price_of_the_away_time_ends_with_the_last_step(int minutes, long step) => Assert.Equal(step, TestTables.Load(
        new TableAFKRubyCost { ID = 1, TotalTime = 60 }, new TableAFKRubyCost { ID = 2, TotalTime = 120 })
            .Group<AFKRubyCostDataGroup>()!.GetTableFromMinute(minutes)?.ID);

    /// <summary>
    /// RankMin holds the larger number, so the first row covers positions 10 to 1. Position 11 lies
    /// between the rows and has no colour, while 0 and -5 get that of the row reaching to 9999999.
    /// </summary>
    [Theory]
    [InlineData(1, "gold")]
    [InlineData(10, "gold")]
    [InlineData(11, "")]
    [InlineData(0, "grey")]
    [InlineData(-5, "grey")]
    public void A_chat_name_has_the_colour_of_its_position(int rank, string colour) => Assert.Equal(colour, TestTables.Load(
        new TableChatRankColor { ID = 1, RankMin = 10, RankMax = 1, ColorCode = "gold" },
        new TableChatRankColor { ID = 2, RankMin = 9999999, RankMax = 1000, ColorCode = "grey" }).Group<TableChatRankColorGroup>()!.GetColorCode(rank));

    [Fact]
    public void Roulette_groups_know_their_neighbours()
    {
        long[] groups = [5, 3, 5, 8];
        // IDs fall from 9 to 6 as the rows are loaded, which tells load order and ID order apart.
        var wheel = TestTables.Load(
            [.. groups.Select((group, i) => new TableRouletteReward { ID = 9 - i, Group = group, GroupType = eDefineRouletteType.Normal })])
                .Group<TableRouletteRewardGroup>()!;
        // Neighbours follow the order in which groups first appear, 5, 3, 8, not their numbers.
        // Either end and the unknown group 7 give 0.
        Assert.Equal((3, 0, 0, 5, 0, 0),
            (wheel.NextGroupIndex(5), wheel.NextGroupIndex(8), wheel.NextGroupIndex(7), wheel.PrevGroupIndex(3), wheel.PrevGroupIndex(5),
                wheel.PrevGroupIndex(7)));
        // Within a group the rows come by ID, so 7 stands before 9 although it was loaded later.
        Assert.Equal([7, 9], wheel.FindGroupData(eDefineRouletteType.Normal, 5).Ids());
        Assert.Null(wheel.FindGroupData(eDefineRouletteType.Gold, 5));
    }

    [Fact]
    public void A_taken_slot_stays_with_its_first_row()
    {
        var context = TestTables.Load(
            new TableArenaPosition { ID = 1, Team = TeamType.Team2, Slot = 1, Position_X = 4 },
            new TableArenaPosition { ID = 2, Team = TeamType.Team2, Slot = 1, Position_X = 5 },
            new TableTowerEnemyGroup { ID = 1, GroupID = 1, Slot = 3 }, new TableTowerEnemyGroup { ID = 2, GroupID = 1, Slot = 3 });
        Assert.Equal((4, 0), context.Group<TableArenaPositionGroup>()!.FindPosition(TeamType.Team2, 1));
        // A position without a row gives the same (0, 0) as a row at the origin would, so callers
        // can't tell them apart.
        Assert.Equal((0, 0), context.Group<TableArenaPositionGroup>()!.FindPosition(TeamType.Team3, 1));
        Assert.Equal(1, Assert.Single(context.Group<TableTowerEnemyGroupGroup>()!.FindData(1)!).Value.ID);
        // Each row dropped for a taken slot leaves one warning, here one per table.
        Assert.Equal(2, context.Warnings.Count);
    }
}
