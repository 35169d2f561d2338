/*
 * Covers values that the tables add up along a sequence of rows: stat bonuses along a trait chain,
 * bonuses along both tracks of a pass, and open team slots per level. Each of these tests loads
 * rows, runs PostProcess and only then reads the groups, because the totals and links are worked
 * out from the whole set of rows. The last test needs no tables and asks a single mastery row
 * which contents it allows.
 */
namespace Honeymoor.Tables.Tests.Masteries;

public sealed class RunningTotalTests
{
    [Fact]
    public void A_trait_carries_the_totals_of_its_chain()
    {
        // The rows come in as 3, 1, 2 and each has Index 99, so the expected ids and indices hold
        // only if the chain is sorted by Order and renumbered from 0.
        var context = TestTables.Load(
            Trait(3, eDefineMasteryType.StatusDelta, 5001, 5),
            Trait(1, eDefineMasteryType.StatusDelta, 5001, 10),
            Trait(2, eDefineMasteryType.FieldDropGold, 0, 3));
        context.PostProcess();
        var traits = context.Group<TraitMasteryDataGroup>()!;
        var chain = traits.GetGroupData(1)!;

        Assert.Equal([1, 2, 3], chain.Ids());
        Assert.Equal([0, 1, 2], chain.Select(node => node.Index));
        Assert.Equal([(5001L, 10f)], chain[0].AccrueStatValues);
        // Equal links are merged: 10 from the first trait and 5 from the third give 15 for 5001.
        // The FieldDropGold bonus keeps an entry of its own, under 3 and not under its LinkID 0.
        Assert.Equal([(5001L, 15f), (3L, 3f)], chain[2].AccrueStatValues);
        Assert.Null(chain[0].PreviousTraitMastery);
        Assert.Same(chain[2], chain[1].NextTraitMastery);
        Assert.Null(chain[2].NextTraitMastery);
        Assert.Same(chain[1], traits.FindData(1, 2));
    }

    [Fact]
    public void A_pass_step_carries_the_bonuses_of_both_tracks()
    {
        // Only StatusDelta rewards count. On the free track, step 1 gives 5, the package at step 2
        // adds nothing despite its 9, and step 3 makes it 7.5. The paid track stays empty until
        // step 3.
        var context = TestTables.Load(
            new TablePassOrder
            {
                ID = 3, PassID = 1, Order = 3, FreeRewardType = eDefinePassRewardType.StatusDelta, FreeRewardLinkedID = 100, FreeRewardValue = 2.5f,
                PassRewardType = eDefinePassRewardType.StatusDelta, PassRewardLinkedID = 200, PassRewardValue = 1,
            },
            new TablePassOrder
            {
                ID = 1, PassID = 1, Order = 1, FreeRewardType = eDefinePassRewardType.StatusDelta, FreeRewardLinkedID = 100, FreeRewardValue = 5,
            },
            new TablePassOrder
            {
                ID = 2, PassID = 1, Order = 2, FreeRewardType = eDefinePassRewardType.PackageReward, FreeRewardLinkedID = 100, FreeRewardValue = 9,
            });
        context.PostProcess();
        var steps = context.Group<PassOrderDataGroup>()!.GetOrderList(1)!;

        Assert.Equal([[(100L, 5f)], [(100L, 5f)], [(100L, 7.5f)]], steps.Select(step => step.AccrueFreeStatValues));
        Assert.Equal([[], [], [(200L, 1f)]], steps.Select(step => step.AccruePassStatValues));
    }

    [Fact]
    public void Team_slots_are_counted_alike_each_time()
    {
        int[] opened = [0, 1, 0, 1, 1];
        var context = TestTables.Load([.. opened.Select((slot, i) => new TableBrevansLevel { ID = i + 1, TeamCapacity = slot })]);
        context.PostProcess();
        Assert.Equal([0, 1, 1, 2, 3], context.GetGroup<TableBrevansLevel>()!.GetList().Select(level => level.OpenTeamSlots));
    }

    /// <summary>
    /// Every flag asked for must be set on the mastery. None asks for nothing and passes, while
    /// Field with Arena fails because Arena isn't set.
    /// </summary>
    [Theory]
    [InlineData(eContentsType.None, true)]
    [InlineData(eContentsType.Field, true)]
    [InlineData(eContentsType.Field | eContentsType.Arena, false)]
    public void A_mastery_applies_only_in_all_of_the_contents_asked_for(eContentsType contents, bool allowed) =>
        Assert.Equal(allowed, new TableMastery { Field = true, Labyrinth = true }.IsAllowable(contents));

    private static TableTraitMastery Trait(int order, eDefineMasteryType type, long link, float value) =>
        new() { ID = order, Group = 1, Order = order, Index = 99, Type = type, LinkID = link, Value = value };
}
