/*
 * Checks which rows lists show when they open, and whether they hold that place through new data,
 * scrolling, tab changes and resizing. Each test puts a popup or panel on a canvas of its own,
 * directly or from the samples of its feature through Open, runs a few frames and compares visible
 * row indices with the player's state. Data changes go through DataManager or the chat, and where
 * a screen must be told, an event follows. xUnit makes a new instance for each case, so each has
 * its own game, which Dispose ends.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Features.Crews;
using Honeymoor.Game.Modes.Competitive.Arena;
using Honeymoor.Game.Modes.Competitive.Rankings;
using Honeymoor.Game.Modes.Competitive.Rush;
using Honeymoor.Game.Tests.Features.Chat;
using Honeymoor.Game.Tests.Features.Crews;
using Honeymoor.Game.Tests.Modes.Competitive.Rush;

namespace Honeymoor.Game.Tests.Screens;

/// <summary>Lists show what matters to the player when their screen opens for the first time, and keep showing it.</summary>
public sealed class OpeningPlaceTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();
    private readonly Control _canvas = new Control(UIManager.RootCanvasName).With(new Canvas());

    public OpeningPlaceTests()
    {
        _game.Host.Scene.Add(_canvas);
    }

    private ChatData Chat => _game.Runtime.Services.Get<ChatData>();

    [Theory]
    [InlineData(0)]
    [InlineData(60)]
    public void The_newest_line_of_the_world_is_in_sight(int more)
    {
        // The lines are there before the popup opens, so the first check is about the opening
        // place and the loop about keeping up.
        ChatSamples.Fill();
        Say(more);
        var popup = _canvas.Place(new ChatPopup(isTall: false));
        popup.OpenPopup();
        var list = popup.Object.GetComponentInChildren<ChatScroller>()!.ListView;
        AssertEnds(list);
        // One line a frame, so the list has to follow again and again while it may still be moving
        // from the line before.
        for (var i = 0; i < 20; i++)
        {
            Say(1);
            _game.Host.Run(1);
        }
        AssertEnds(list);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(60)]
    public void The_newest_line_of_a_crew_is_in_sight_however_much_room_it_has(int more)
    {
        var list = Open<CrewPopup, ChatScroller>(new CrewSamples()).ListView;
        // Open returns only the list, so the popup is fetched from the canvas, where the sample
        // has placed it.
        var popup = _canvas.GetComponentInChildren<CrewPopup>()!;
        AssertEnds(list);
        // The lines carry the selected crew's id; with the default of 0 they would not belong to
        // this crew.
        Say(more, DataManager.Instance.CrewData.SelectedCrewID);
        AssertEnds(list);
        popup.OnClickExpand();
        AssertEnds(list);
        popup.OnClickFold();
        AssertEnds(list);
    }

    [Fact]
    public void The_points_of_the_season_open_at_the_players_own_and_stay_where_they_look()
    {
        var list = Open<BossRushLobbyPopup, BossRushScoreRewardScroller>(new RushSamples()).ListView;
        var reached = list.FirstVisible;
        // Guards the test itself: if the list opened at the top, scrolling to 0 below would prove
        // nothing.
        Assert.True(reached > 1);

        list.ScrollPosition = 0d;
        // An update that has nothing to do with the reward must leave the list where the player
        // scrolled it.
        EventManager.Instance.DispatchEvent(EventType.GoodsUpdate);
        _game.Host.Run(2);
        Assert.Equal(0, list.FirstVisible);

        // A change of the season's reward, in contrast, brings the list back to the row it opened
        // at.
        DataManager.Instance.BossRushData.SetScoreRewardTID(3);
        EventManager.Instance.DispatchEvent(EventType.BossRushWorldReward);
        _game.Host.Run(2);
        Assert.Equal(reached, list.FirstVisible);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(290)]
    public void The_rewards_of_the_field_open_at_the_players_rank(int rank)
    {
        // Set before the panel is made, since the test is about where it opens.
        DataManager.Instance.RankRewardValue = rank;
        var rewards = _canvas.Place(new RankingRewardPanel(eDefineMapType.Field));
        _game.Host.Run(2, draw: true);
        var list = rewards.Object.GetComponentInChildren<RankingRewardScroller>()!;
        // FindIndex gives -1 if no step is current, which lies below any visible row and so fails
        // too.
        Assert.InRange(list.DataList.ToList().FindIndex(static step => step.IsCurrent), list.ListView.FirstVisible, list.ListView.LastVisible);
    }

    /// <summary>The league changes while its list is in sight, while another tab is, and while the popup is closed.</summary>
    [Fact]
    public void The_rewards_of_the_arena_open_at_the_players_league()
    {
        var popup = _canvas.Place<ArenaRankingRewardPopup>();
        popup.OpenPopup();
        // Without names this expects no marked row: no score has arrived yet.
        AssertMine();
        Stand(1450);
        AssertMine("Acorn 2");
        Stand(4150);
        AssertMine("Moon 2");

        var tabs = popup.Control.Below().OfType<TabBar>().Single();
        tabs.Selected = 0;
        AssertMine("Moon 2");
        // The score arrives while tab 0 is selected, and choosing tab 1 must then show the new
        // league.
        Stand(1050);
        tabs.Selected = 1;
        AssertMine("Crumb 3");

        popup.ClosePopup();
        // The popup is closed when this event comes, so it has to catch up on opening.
        Stand(2550);
        popup.OpenPopup();
        AssertMine("Lantern 3");

        // Takes the labels of the rows that must be marked as the player's, in order; no arguments
        // means that none may be.
        void AssertMine(params string[] leagues)
        {
            _game.Host.Run(2, draw: true);
            // Rows are told apart by the surface of their plate. Inactive ones are skipped first,
            // as they may still carry an old mark.
            var mine = popup.Control.Below().OfType<ArenaRankingRewardCellView>()
                .Where(static row => row.IsActive && row.Children.OfType<Plate>().Single().Surface == "plate.mine").ToList();
            Assert.Equal(leagues, mine.Select(static row => row.Below().OfType<Label>().First().Text));
            // The whole row must lie inside its parent; one that is half scrolled away fails.
            Assert.All(mine, static row => Assert.True(row.ParentControl!.CanvasBounds.Contains(row.CanvasBounds)));
        }
    }

    /// <summary>Of 39 leagues, the player has reached some and taken what part of them pays.</summary>
    [Theory]
    [InlineData(20, 20, 20)]
    [InlineData(20, 18, 19)]
    [InlineData(0, 0, 1)]
    public void The_rewards_for_leagues_open_at_what_is_due_or_was_taken_last(int reached, int taken, int first)
    {
        (DataManager.Instance.BrevansData.ArenaTopTier, DataManager.Instance.BrevansData.ArenaRewardTier) = (reached, taken);
        var rewards = _canvas.Place(new RankingRewardPanel(eDefineMapType.Arena));
        _game.Host.Run(2, draw: true);
        var list = rewards.Object.GetComponentInChildren<RankingRewardScroller>()!;
        // The first row is the lowest step not yet taken, or the last one if nothing is due: with
        // 20 reached and 18 taken it is 19, with all 20 taken it is 20. With 0 reached it is the
        // first step, 1.
        Assert.Equal(first, list.DataList[list.ListView.FirstVisible].Step);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Runs the sample stored under the plain type name; a sample that was added only with a state
    /// behind its name is not found and throws.
    /// </summary>
    private TList Open<TScreen, TList>(ScreenSamples samples) where TScreen : BaseView where TList : Scroller
    {
        var screen = samples.Screens[typeof(TScreen).FullName!](_game, _canvas);
        _game.Host.Run(2, draw: true);
        return screen.Object.GetComponentInChildren<TList>()!;
    }

    /// <summary>
    /// Requires both that the last row is visible and that the scroll position is at its end, since
    /// a last row may be in sight while partly cut off.
    /// </summary>
    private void AssertEnds(ListView list)
    {
        _game.Host.Run(2, draw: true);
        Assert.Equal(list.Count - 1, list.LastVisible);
        Assert.Equal(list.ScrollLength, list.ScrollPosition, 0.1d);
    }

    /// <summary>
    /// Stores a new arena score and announces it. The event is needed because setting the data
    /// alone is not what the test counts on to refresh the screen.
    /// </summary>
    private static void Stand(double score)
    {
        DataManager.Instance.ArenaTotalData.SetData(new ArenaDataPacket { TID = 1, Score = score, Rank = 40 });
        EventManager.Instance.DispatchEvent(EventType.ArenaLobbyUpdate);
    }

    /// <summary>
    /// Numbers start at 0 in each call, so lines from separate calls can have the same text. A crew
    /// of 0 stands for the world chat.
    /// </summary>
    private void Say(int lines, long crew = 0)
    {
        for (var i = 0; i < lines; i++) Chat.Append(ChatSamples.Line(ChatSamples.Mina, "Mina Underhill", $"Spoon number {i} is gone, too.", crew: crew));
    }
}
