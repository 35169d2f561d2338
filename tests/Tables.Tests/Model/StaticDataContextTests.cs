/*
 * Checks the store that holds the tables: how a file name picks a table, how rows and constants
 * are loaded or replaced, and how they are looked up. A load that fails must leave no half-made
 * table, and a failed replacement must restore the former state. The remaining tests cover
 * verification, the animation and effect of a state, and lookups that don't allocate.
 */
namespace Honeymoor.Tables.Tests.Model;

public sealed class StaticDataContextTests
{
    /// <summary>
    /// Parts are separated by dots and tried from the end. "TableSkill.Unknown" falls back to
    /// TableSkill, and "TableMap.TableSkill" fills only the skills. Case matters, so "tableskill"
    /// selects nothing and the group stays null.
    /// </summary>
    [Theory]
    [InlineData("TableSkill", 1)]
    [InlineData("A.B.TableSkill", 1)]
    [InlineData("TableSkill.Unknown", 1)]
    [InlineData("TableMap.TableSkill", 1)]
    [InlineData("tableskill", null)]
    [InlineData("Unknown", null)]
    public void The_last_part_of_a_file_name_that_names_a_table_selects_it(string fileName, int? skills)
    {
        var context = new StaticDataContext();
        context.Load(fileName, """{"T": [{"ID": 1}]}""");
        Assert.Equal(skills, context.GetGroup<TableSkill>()?.Count);
        Assert.Null(context.GetGroup<TableMap>());
    }

    [Fact]
    public void Of_a_repeated_id_the_first_row_is_found_and_all_are_listed()
    {
        var context = new StaticDataContext();
        context.Load("TableSkill", """{"T": [{"ID": 5, "CoolTime": 1}, {"ID": 5, "CoolTime": 2}]}""");
        context.Load("TableSkill", """{"T": [{"ID": 5, "CoolTime": 3}, {"ID": 6}]}""");
        // Id 6 is already there, so Set must not add a second row for it; the list stays at four.
        context.GetGroup<TableSkill>()!.Set(new TableSkill { ID = 6 });

        Assert.Equal([5, 5, 5, 6], context.GetGroup<TableSkill>()!.GetList().Ids());
        Assert.Equal(1, context.Get<TableSkill>(5)!.CoolTime);
        Assert.Null(context.Get<TableSkill>(7));
    }

    [Fact]
    public void A_broken_text_adds_no_table()
    {
        var context = new StaticDataContext();
        // The text "x" can't become an ID. The exception reaches the caller, and not even an empty
        // group may be left behind.
        Assert.ThrowsAny<System.Text.Json.JsonException>(() => context.Load("TableSkill", """{"T": [{"ID": "x"}]}"""));
        Assert.Null(context.GetGroup<TableSkill>());
    }

    [Fact]
    public void Constants_are_replaced_as_a_whole_and_only_by_a_record()
    {
        var context = new StaticDataContext();
        // Before any constants are loaded, the time falls back to 30.
        Assert.Equal(30, context.KeepAliveTime);
        context.Load("TableConstant", """{"X": {"PresetSlotMax": 7, "KeepAlivePacketTime": 12}}""");
        // An object without a record inside changes nothing, so 7 and 12 from the load before are
        // still there. FieldMapResetCount was not in that text and has its default, 15.
        context.Load("TableConstant", "{}");

        Assert.Equal((7, 15, 12f), (context.TableConstant!.PresetSlotMax, context.TableConstant.FieldMapResetCount, context.KeepAliveTime));
        // A record replaces the former one and isn't merged into it: even an empty one takes 7 and
        // 12 back to the defaults 5 and 30.
        context.Load("TableConstant", """{"X": {}}""");
        Assert.Equal((5, 30f), (context.TableConstant.PresetSlotMax, context.KeepAliveTime));
    }

    [Fact]
    public void A_failed_replacement_brings_everything_back()
    {
        var context = TestTables.Load(new TableSkill { ID = 1 }, new TableMap { ID = 2 });
        var constants = context.TableConstant;
        // Two relic rows share level 4, which makes the replacement fail. Skill 9 comes in the
        // same asset, so its absence afterwards shows that rows without a fault of their own are
        // rolled back too.
        var broken = TestTables.Asset(
            new TableSkill { ID = 9 }, new TableReinforceAncientRelic { ID = 1, Level = 4 }, new TableReinforceAncientRelic { ID = 2, Level = 4 });

        var error = Assert.Throws<InvalidDataException>(() => context.Replace(broken));

        Assert.Contains("TableReinforceAncientRelic", error.Message);
        Assert.Contains("4", error.Message);
        Assert.True(context.Has<TableSkill>(1) && context.Has<TableMap>(2) && !context.Has<TableSkill>(9));
        // The groups built from the rows have to be back as well, and the constants must be the
        // same object as before.
        Assert.NotNull(context.Group<MapDataGroup>());
        Assert.Same(constants, context.TableConstant);
    }

    [Fact]
    public void Verify_asks_every_row_also_after_a_failure()
    {
        var asked = new List<long>();
        var group = new StaticDataGroup<AskedRow>();
        // The row that fails comes first. Stopping at it would give the same false result, so only
        // the list of asked ids shows that row 2 had its turn.
        group.InitData([new(asked, false) { ID = 1 }, new(asked, true) { ID = 2 }]);
        Assert.False(group.Verify(new StaticDataContext()));
        Assert.Equal([1, 2], asked);
    }

    /// <summary>
    /// Heal has an effect but no animation, and CrowdControl has both. Taunt takes its effect from
    /// the constants, so the missing id 999 doesn't matter. A missing row, or a type such as
    /// Knockback here, gives an empty animation and effect 0.
    /// </summary>
    [Theory]
    [InlineData(eDefineStateType.Heal, 1, "", 11)]
    [InlineData(eDefineStateType.CrowdControl, 1, "Dizzy", 12)]
    [InlineData(eDefineStateType.Taunt, 999, "", 13)]
    [InlineData(eDefineStateType.Heal, 2, "", 0)]
    [InlineData(eDefineStateType.Knockback, 1, "", 0)]
    public void States_show_their_animation_and_effect(eDefineStateType type, long id, string animation, long effect)
    {
        var context = TestTables.Load(new Heal { ID = 1, EffectID = 11 }, new CrowdControl { ID = 1, AniName = "Dizzy", EffectID = 12 });
        context.TableConstant!.Effect_Taunt = 13;
        Assert.Equal((animation, effect), context.GetStateAniEff(type, id));
    }

    [Fact]
    public void Looking_rows_up_allocates_nothing()
    {
        var context = TestTables.Load(
            new TableSkill { ID = 1 }, new TableLevel { ID = 1, GroupID = 1, Level = 5 }, new TableHeroTier { ID = 1, Tier = 2, Level = 3 },
            new TableMap { ID = 1, StartRank = 1, MaxRank = 20 }, new TableArenaTier { ID = 1, ArenaTierScoreMax = 9 },
            new TableDialogEvent { ID = 1, Type = 2, MapID = 1, Rank = 3 });
        // Six hits show that no lookup misses, so the measurement below covers successful
        // searches. This call also gets one-time work done before allocations are counted.
        Assert.Equal(6, Find(context));

        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 1000; i++) Find(context);
        }));
    }

    /// <summary>
    /// Adds 1 per row found. Some requests test a bound: level 4 is answered by the row for level
    /// 5, and rank 20 is the MaxRank of its map. The sum avoids collections, which would allocate
    /// themselves.
    /// </summary>
    private static int Find(StaticDataContext context) =>
        (context.Get<TableSkill>(1) is null ? 0 : 1)
        + (context.Group<LevelDataGroup>()!.FindTable(1, 4) is null ? 0 : 1)
        + (context.Group<HeroTierDataGroup>()!.FindTable(2, 3) is null ? 0 : 1)
        + (context.Group<MapDataGroup>()!.GetTableByRegionRank(20) is null ? 0 : 1)
        + (context.Group<ArenaTierDataGroup>()!.GetTable(1, 9) is null ? 0 : 1)
        + (context.Group<DialogEventDataGroup>()!.FindTable(eDefineDialogEventType.RankUp, 1, 3) is null ? 0 : 1);

    /// <summary>
    /// Notes its ID before it answers, so the shared list shows the order in which rows were asked,
    /// whatever they returned.
    /// </summary>
    private sealed class AskedRow(List<long> asked, bool answer) : StaticInfoBase
    {
        public override bool Verify(StaticDataContext context)
        {
            asked.Add(ID);
            return answer;
        }
    }
}
