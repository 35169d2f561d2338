/*
 * Checks reward cells and the popups that show them: how amounts are written, how equal rewards
 * merge, how long a popup stays and how several follow each other. Each test places its view on a
 * canvas in a running host and reads the visible result through Shown and Counts. Most popups have
 * AutoClose off, so that time can't close them in mid-test; the timing test leaves it on. Dispose
 * also belongs to the checks, as it fails a test whose host has collected errors.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Tests.Features.Economy.Rewards;

public sealed class RewardTests : IDisposable
{
    private const long Soup = 2101;

    private readonly TestGame _game = new TestGame().WithTables();
    private readonly Control _canvas = new Control(UIManager.RootCanvasName).With(new Canvas());

    public RewardTests()
    {
        _game.Host.Scene.Add(_canvas);
    }

    [Theory]
    [InlineData(eDefineMetaType.Goods, (long)eDefineGoods.Gold, 1500, 2, "3.00K")]
    [InlineData(eDefineMetaType.Goods, (long)eDefineGoods.Ruby, 1500, 2, "3000")]
    [InlineData(eDefineMetaType.Item, Soup, 12, 1, "12")]
    [InlineData(eDefineMetaType.Stat, 1, 12, 1, "")]
    public void Amounts_are_written_as_their_kind_wants(eDefineMetaType type, long id, long count, long multi, string expected)
    {
        var cell = new RewardCell();
        _canvas.Add(cell);
        cell.SetDataWithoutCount(type, id);
        cell.SetCount(count, multi);
        // Single also makes sure that the cell shows exactly one slot.
        Assert.Equal(expected, Shown<Slot>(cell).Single().Count);
    }

    [Fact]
    public void Runes_tell_what_they_do_in_numbers()
    {
        var cell = new RewardCell();
        _canvas.Add(cell);
        cell.SetData(eDefineMetaType.Rune, 13401, 1, showDescription: true);
        // Looks for a percent sign only, so the wording of the description can change without
        // breaking the test.
        Assert.Contains(Shown<Label>(cell), static label => label.Text.Contains('%', StringComparison.Ordinal));
    }

    [Fact]
    public void Only_what_came_out_of_a_box_names_one()
    {
        var popup = _canvas.Place(new BoxRewardPopup { AutoClose = false });
        // One popup is used three times; the last round has no box again and proves that the name
        // from the round before is gone.
        foreach (var (box, names) in ((long, int)[])[(0, 0), (Soup, 1), (0, 0)])
        {
            popup.SetData(box, SampleRewards.Packet(items: 1));
            _game.Host.Run(1);
            Assert.Equal(names, Shown<Label>(popup.Control).Count(static label => label.Text.StartsWith("From: ", StringComparison.Ordinal)));
            popup.ClosePopup();
        }
    }

    [Fact]
    public void Equal_rewards_share_a_cell_and_stats_never_do()
    {
        var popup = _canvas.Place(new CommonRewardPopup { AutoClose = false });
        popup.OpenPopup();
        popup.SetReward(eDefineMetaType.Item, Soup, 3);
        popup.SetReward(eDefineMetaType.Item, Soup, 4);
        // The popup is open for both calls, so the second adds to the first: 3 + 4 in one cell.
        Assert.Equal(["7"], Counts(popup));

        var bundle = new RewardData();
        bundle.Add(eDefineMetaType.Stat, 1, 3, isNew: false);
        popup.SetReward(bundle);
        // A stat of 3 becomes three cells without a number. The 7 is gone, so a whole bundle
        // replaces what was shown before.
        Assert.Equal(["", "", ""], Counts(popup));

        // Whatever a server says.
        bundle.Add(eDefineMetaType.Stat, 1, long.MaxValue / 2, isNew: false);
        // Together with the huge stat above, this tests the limit: the stat may fill at most
        // MostLines cells and the item adds one more.
        bundle.Add(eDefineMetaType.Item, Soup, long.MaxValue, isNew: false);
        popup.SetReward(bundle);
        Assert.Equal(RewardData.MostLines + 1, Counts(popup).Count());
        // Split up, the item is spread over several lines too, and the list stays at twice
        // MostLines.
        var lines = bundle.ToSeperateList(RewardData.COMMON_SEPERATE_COUNT);
        Assert.Equal(2 * RewardData.MostLines, lines.Count);
        // The split must not lose or invent anything. Sum on long values throws on overflow, so
        // lines that add up to too much fail here as well.
        Assert.Equal(long.MaxValue, lines.Where(static line => line.TID == Soup).Sum(static line => line.GetAmount()));

        bundle.Clear();
        bundle.Add(eDefineMetaType.Goods, (long)eDefineGoods.Ruby, 5, isNew: false);
        popup.SetReward(bundle);
        // After Clear the same bundle can be filled again, and none of its old lines come back.
        Assert.Equal(["5"], Counts(popup));
        // A reward of no type gives null instead of a cell.
        Assert.Null(popup.SetReward(eDefineMetaType.None, 0, 1));
    }

    [Fact]
    public void A_reward_stays_its_full_time_at_each_showing_and_says_so()
    {
        var popup = _canvas.Place<CommonRewardPopup>();
        // The time comes from the game's constants, so the checks below are all relative to it.
        var seconds = TableManager.Instance.TableConstant!.RewardPopupAutoCancelTime;
        // However fast the party fights.
        _game.Runtime.Clock.Scale = 2f;
        popup.OpenPopup();
        var fuse = Shown<Fuse>(popup.Control).Single();
        _game.Host.RunSeconds(seconds - 1f);
        // One second is left. With a time of 4 seconds, say, the fuse would be at a quarter; if it
        // followed the doubled clock, it would have burned out already.
        Assert.Equal(1f / seconds, fuse.Left, 0.01f);
        popup.ClosePopup();
        popup.OpenPopup();
        // Opening again must start a full fuse, not go on with the rest of the last one.
        Assert.Equal(1f, fuse.Left);
        _game.Host.RunSeconds(seconds - 1f);
        Assert.True(popup.IsActive);
        // One second was left, so this goes half a second past the end and doesn't depend on the
        // exact frame.
        _game.Host.RunSeconds(1.5f);
        Assert.False(popup.IsActive);
    }

    [Fact]
    public void Quests_show_their_rewards_one_after_the_other()
    {
        var popup = _canvas.Place(new QuestRewardPopup { AutoClose = false });
        // The second one is a mission, which shows its reward elsewhere.
        foreach (var quest in new long[] { 10001, 11001, 10002 }) popup.AppendData(quest, 1);
        Assert.True(popup.IsActive);
        // The first close leads on to the second quest that counts, so the popup stays active;
        // only the next close finds nothing left.
        popup.ClosePopup();
        Assert.True(popup.IsActive);
        popup.ClosePopup();
        Assert.False(popup.IsActive);
    }

    public void Dispose()
    {
        // Runs after each test and each row of a theory, so an error that the host only collected
        // still makes the test fail.
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private static string[] Counts(CommonRewardPopup popup) =>
        [.. Shown<Slot>(popup.Control).Select(static slot => slot.Count)];

    /// <summary>
    /// Searches children in order and leaves out everything below an inactive one. It stops at a
    /// match, so a T inside another T isn't found, and the parent itself is never returned.
    /// </summary>
    private static IEnumerable<T> Shown<T>(SceneObject parent) where T : SceneObject =>
        parent.Children.Where(static child => child.ActiveSelf).SelectMany(static child => child is T found ? [found] : Shown<T>(child));
}
