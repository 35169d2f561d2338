/*
 * Checks the reward panel of the rankings: the row for the player's own place, and the scroll
 * position of the list. Both tests put ranks into DataManager before the panel is placed and run
 * two frames before they look at its controls.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Modes.Competitive.Rankings;

namespace Honeymoor.Game.Tests.Modes.Competitive.Rankings;

public sealed class RankingRewardTests
{
    [Theory]
    [InlineData(eDefineMapType.Field, 134, 0, "Map rank 121 to 140", 2)]
    [InlineData(eDefineMapType.RuinsOfChaos, 31, 200, "Top fifty", 2)]
    [InlineData(eDefineMapType.RuinsOfChaos, 31, 0, "Everybody", 2)]
    [InlineData(eDefineMapType.RuinsOfChaos, 0, 200, "No place yet, and so no present.", 0)]
    public void The_own_place_shows_once_more_with_all_that_it_pays(eDefineMapType mapType, int place, int players, string step, int rewards)
    {
        using var game = new TestGame().WithTables();
        var player = DataManager.Instance;
        // Both stores get the same place, so a case need not say which one its map type reads.
        // Place 31 falls into "Top fifty" among 200 players but into "Everybody" when the total is
        // 0. Place 0 means no rank and pays nothing.
        player.RankRewardValue = place;
        (player.ChaosRuinData.Rank, player.ChaosRuinData.TotalRank) = (place, players);
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        game.Host.Scene.Add(canvas);

        var panel = canvas.Place(new RankingRewardPanel(mapType));
        game.Host.Run(2);

        var mine = panel.Control.Below().OfType<RankingMyReward>().Single();
        Assert.Contains(mine.Below().OfType<Label>(), label => label.Text == step);
        // Cells that are switched off may still hang below the row, so they are left out of the
        // count.
        Assert.Equal(rewards, mine.Below().OfType<RewardCell>().Count(static cell => cell.IsActive));
    }

    [Fact]
    public void The_list_stays_where_the_player_reads_while_the_party_climbs()
    {
        using var game = new TestGame().WithTables();
        DataManager.Instance.RankRewardValue = 134;
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        game.Host.Scene.Add(canvas);
        var panel = canvas.Place(new RankingRewardPanel(eDefineMapType.Field));
        game.Host.Run(2);
        var list = panel.Control.GetComponentInChildren<RankingRewardScroller>()!.ListView;
        list.NormalisedPosition = 0.5f;
        game.Host.Run(2);

        // The rank itself is still 134. The event alone must not send the list back from the
        // middle to the player's own row or to the top.
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdateComplete);
        game.Host.Run(2);

        Assert.Equal(0.5f, list.NormalisedPosition, 0.01f);
    }
}
