/*
 * Checks the rules of monster research: which levels can be paid for at once, in what order
 * studies are listed, and how far a region's rewards have come. The tests set levels and essences
 * on the player and then ask Research, which works from the player and the tables. The reward item
 * is tested alone, with a sum of levels passed in.
 */
using Honeymoor.Game.Modes.Dungeon.MonsterLab;
using Honeymoor.Game.Tests.Player;

namespace Honeymoor.Game.Tests.Modes.Dungeon;

public sealed class ResearchTests : IDisposable
{
    private const long Region = 1, Capling = 4101, Dewdrop = 4102, Rootling = 4103;

    private readonly PlayerGame _game = new();

    private static DataManager Player => DataManager.Instance;

    /// <summary>The first levels of a study cost 20, 23, 26, 29 ... essences.</summary>
    [Theory]
    [InlineData(0, 19, null)]
    [InlineData(0, 20, 1)]
    [InlineData(0, 68, 2)]
    [InlineData(0, 69, 3)]
    [InlineData(18, 100_000, 20)]
    [InlineData(20, 100_000, null)]
    public void All_that_can_be_paid_for_is_studied_at_once(int level, long essences, int? reached)
    {
        // Three levels cost 20 + 23 + 26 = 69, so 68 essences reach level 2 and 69 reach level 3.
        // From level 18 even 100,000 lead no further than 20, which is the top.
        Player.SetMonsterResearchData(Capling, level, rewarded: false);
        Player.MonsterEssences.Set(Row(Capling).EssenceID, essences);
        // A study that cannot rise is left out of the plan, so null stands for an empty list.
        Assert.Equal(reached is { } to ? [(Capling, to)] : [], Research.PlanAll(Region));
    }

    [Fact]
    public void Studies_of_the_same_essence_share_it()
    {
        var (first, second) = (Row(Capling), Row(Dewdrop));
        var usual = second.EssenceID;
        try
        {
            // This changes the loaded table row itself, so the finally block has to put it back
            // even when an assertion fails.
            second.EssenceID = first.EssenceID;
            // Not enough for the 77 of Capling's last level, but Dewdrop's first three cost 69.
            Player.MonsterEssences.Set(first.EssenceID, 70);
            Player.SetMonsterResearchData(Capling, 19, rewarded: false);
            // The last level of the first costs 77, so the second one gets all.
            Assert.Equal([(Dewdrop, 3)], Research.PlanAll(Region));
            // Capling now takes 77, and the 20 left over pay for just one level of Dewdrop. The
            // first plan changed no levels, so both studies still start where they did.
            Player.MonsterEssences.Set(first.EssenceID, 77 + 20);
            Assert.Equal([(Capling, 20), (Dewdrop, 1)], Research.PlanAll(Region));
        }
        finally
        {
            second.EssenceID = usual;
        }
    }

    [Fact]
    public void What_can_be_done_stands_first_and_what_is_done_last()
    {
        // One study for each standing: Capling is finished and rewarded, Rootling is finished with
        // its reward still waiting, 4104 can pay for its first level, 4105 has been begun, and
        // Dewdrop is untouched.
        Player.SetMonsterResearchData(Capling, 20, rewarded: true);
        Player.SetMonsterResearchData(Rootling, 20, rewarded: false);
        Player.SetMonsterResearchData(4105, 7, rewarded: false);
        Player.MonsterEssences.Set(Row(4104).EssenceID, 20);
        Assert.Equal([Rootling, 4104, 4105, Dewdrop], Research.InOrder(Region).Select(static row => row.ID).Take(4));
        Assert.Equal(Capling, Research.InOrder(Region).Last().ID);
    }

    [Theory]
    [InlineData(0, 15, MonsterLabRewardItem.EState.Lock, 0.75f)]
    [InlineData(0, 20, MonsterLabRewardItem.EState.Reward, 1f)]
    [InlineData(1, 15, MonsterLabRewardItem.EState.Lock, 0f)]
    [InlineData(1, 30, MonsterLabRewardItem.EState.Lock, 0.5f)]
    public void Rewards_for_a_region_come_one_after_the_other(int place, int sum, MonsterLabRewardItem.EState state, float progress)
    {
        var item = new MonsterLabRewardItem();
        // Progress counts from the reward before. The first needs 20, so a sum of 15 gives 0.75.
        // The second runs from 20 to 40, so 15 gives 0 and 30 gives 0.5.
        item.SetData(TableManager.Instance.Rows<TableMonsterResearchReward>()[0], place, sum);
        Assert.Equal((state, progress), (item.CurrentState, item.Progress));
    }

    public void Dispose() => _game.Dispose();

    private static TableMonsterResearch Row(long id) => TableManager.Instance.Get<TableMonsterResearch>(id)!;
}
