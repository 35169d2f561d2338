/*
 * Measures what a new player meets by letting a Newcomer play frame by frame, and walks the quest
 * tables for steps that can't be reached. The timed tests wait for a leader on the field, then
 * pass Newcomer a delegate that moves the game on, in which a test may also act between frames.
 * The table tests compare rows with the quests the client really holds and with the screens that
 * really open.
 */
using Honeymoor.Game.Features.Economy.Attendance;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Play.Tests;

/// <summary>What a new player meets: always something new, and never a step that leads nowhere.</summary>
public sealed class FirstMinutesTests
{
    private const float FiveMinutes = 300f;

    [Fact]
    public void The_first_five_minutes_keep_their_pace()
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        var newcomer = new Newcomer(seconds => play.Game.Host.Run(1, seconds));
        newcomer.PlayUntil(FiveMinutes);

        var news = string.Join('\n', newcomer.News.Select(static news => $"{news.Time:0} s: {news.What}"));
        // The times are framed by 0 and 300, so the waits before the first and after the last news
        // count too. News at 10 and 80 gives 0, 10, 80, 300, and the last gap of 220 fails.
        // Without news times[1] is 300, which fails as well.
        var times = newcomer.News.Select(static news => news.Time).Where(static time => time < FiveMinutes).Prepend(0f).Append(FiveMinutes).ToList();
        Assert.True(times[1] < 15f, $"The first monster stands too long.\n{news}");
        Assert.True(newcomer.News.First(static news => news.What.EndsWith("go out", StringComparison.Ordinal)).Time < 90f,
            $"The first hero is alone too long.\n{news}");
        Assert.True(times.Zip(times.Skip(1), static (before, after) => after - before).Max() < 75f, $"Too long nothing new.\n{news}");
        Assert.True(Player.MaxMapRank is >= 6 and <= 13, $"Rank {Player.MaxMapRank} is not what the curve expects.\n{news}");
    }

    /// <summary>Whatever comes by itself goes with the back key, also if more of it waits.</summary>
    [Fact]
    public void For_ten_minutes_the_back_key_closes_all_news()
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        const int newsGroup = 1;
        var closed = 0;
        new Newcomer(seconds =>
        {
            play.Game.Host.Run(1, seconds);
            // Only news of this group and quest rewards are closed. With another target, or none,
            // the frame passes without a key press.
            if (UIManager.Instance.EscapeTarget is not { } news || news is not ({ GroupID: newsGroup } or QuestRewardPopup)) return;
            play.PressBack();
            // A calendar may turn to the next one.
            if (news is AttendancePopup && news.IsActive) play.PressBack();
            // What has opened above it meanwhile closes first.
            Assert.False(news == UIManager.Instance.EscapeTarget, $"{news.GetType().Name} stays after {play.Game.Runtime.Clock.Time:0} s.");
            closed++;
        }).PlayUntil(2 * FiveMinutes);
        // Without a lower bound the test would also pass if hardly any news had opened.
        Assert.True(closed > 20, $"{closed} pieces of news");
    }

    [Fact]
    public void Every_bonus_for_missions_can_be_reached()
    {
        using var play = Begin();
        // A bonus for 6 missions in a group of 5 could never be paid, so the count must lie
        // between 1 and the number of quests of its type.
        Assert.All(TableManager.Instance.Rows<TableMissionCompleteBonus>(), static bonus =>
            Assert.InRange(bonus.CompleteCount, 1, QuestManager.Instance.FindQuestDataList(bonus.QuestType)!.Count));
    }

    [Fact]
    public void Every_step_of_the_guide_leads_to_a_screen()
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        var tables = TableManager.Instance;
        var taken = new HashSet<long>();
        var first = QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest)!.QuestTable;
        for (var step = first; step is not null; step = tables.Get<TableQuest>(step.NextQuestID))
        {
            // Add returns false for a step met before, so a chain that runs in a circle fails here
            // and doesn't loop forever.
            Assert.True(taken.Add(step.ID));
            // The set has just grown by this step, so its size is the step's place in the chain:
            // the first must have order 1, the next 2.
            Assert.Equal(taken.Count, step.QuestOrder);
            Assert.True(step.UiMoveType == eDefineUiMoveType.None || Opens(step), $"{Texts.Find(step.ConditionTID)} leads nowhere.");
        }
        // Guide rows that no NextQuestID leads to would be missed by the walk; the equal counts
        // rule them out.
        Assert.Equal(tables.Rows<TableQuest>().Count(static step => step.QuestType == eDefineQuestType.GuideQuest), taken.Count);

        bool Opens(TableQuest step)
        {
            hud.OpenGuideQuestShortcut(step.UiMoveType, 0);
            play.Game.Host.RunSeconds(0.1f);
            // Must be read before the popups are closed, which in turn lets the next step start
            // with none open.
            var isOpen = hud.IsAnyPopupEnabled();
            hud.CloseAllPopup();
            play.Game.Host.RunSeconds(0.1f);
            return isOpen;
        }
    }
}
