/*
 * Checks which quest the QuestPanel picks, what a tap on it does and how it folds. The constructor
 * loads an empty scene, places the panel on the root canvas and empties the log. Tests put table
 * rows and matching QuestData into the shared managers and then call ReloadData, after which the
 * panel's QuestData, the recorded events or the visible gauge tell the outcome.
 */
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Tests.Player;

namespace Honeymoor.Game.Tests.Field.Hud;

public sealed class QuestPanelTests : IDisposable
{
    private readonly PlayerGame _game = new();
    private readonly QuestPanel _panel;

    public QuestPanelTests()
    {
        BaseScene.Register<EmptyScene>(_game.Game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        _game.Game.Host.Run(2);
        _panel = UIManager.Instance.RootCanvas!.Place<QuestPanel>();
        _game.Game.Host.Run(2);
        // Drops what the setup logged, so that later reads hold just what the test caused.
        _game.TakeLog();
    }

    /// <summary>
    /// The quest that the player should look at next: finished ones first, then the guide, then the one that is nearest to
    /// its end. At the first steps of the guide missions aren't open yet.
    /// </summary>
    [Theory]
    [InlineData(1, "1:Guide:2/10 2:Daily:9/10")]
    [InlineData(2, "1:Guide:2/10 2:Daily:10/10")]
    [InlineData(1, "1:First:2/10 2:Daily:10/10")]
    [InlineData(3, "2:Daily:1/10 3:Daily:5/10")]
    [InlineData(2, "3:Daily:5/10 2:Daily:5/10")]
    [InlineData(0, "")]
    public void The_most_urgent_quest_shows(long shown, string quests)
    {
        // Empties the shared list, so that only the quests of this case compete.
        QuestManager.Instance.SetQuestList([]);
        foreach (var quest in quests.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // "1:Guide:2/10" becomes id 1, kind Guide, 2 done of 10. An empty text gives no
            // entries, the list stays empty and the expected id is 0.
            var parts = quest.Split(':', '/');
            var id = long.Parse(parts[0], System.Globalization.CultureInfo.InvariantCulture);
            var goal = long.Parse(parts[3], System.Globalization.CultureInfo.InvariantCulture);
            // Kinds other than Daily become guide quests, and First differs from Guide only by its
            // order of 1 instead of 100. That early step is why "1:First:2/10" wins over a mission
            // that stands at 10/10. Two missions at 5/10 are settled by the lower id, although it
            // is listed second.
            PlayerGame.Add(new TableQuest
            {
                ID = id, QuestType = parts[1] == "Daily" ? eDefineQuestType.DailyMission : eDefineQuestType.GuideQuest,
                QuestOrder = parts[1] == "First" ? 1 : 100, ConditionType = eDefineConditionType.ShopBuy, ConditionCount = goal,
            });
            QuestManager.Instance.QuestDataList.Add(
                new QuestData(new QuestDataPacket { TID = id, Current = long.Parse(parts[2], System.Globalization.CultureInfo.InvariantCulture) }));
        }
        _panel.ReloadData();
        Assert.Equal(shown, _panel.QuestData?.QuestID ?? 0);
    }

    [Fact]
    public void A_tap_takes_the_reward_or_leads_on()
    {
        var events = _game.Game.RecordEvents();
        PlayerGame.Add(new TableQuest
        {
            ID = 1, QuestType = eDefineQuestType.GuideQuest, ConditionType = eDefineConditionType.ShopBuy, ConditionCount = 3, UnLockID = 109,
            UiMoveType = eDefineUiMoveType.SummonPopup,
        });
        // With 2 of 3 done the tap can't take a reward, so it sends the shortcut event, whose
        // second number is the row's UnLockID.
        var quest = new QuestData(new QuestDataPacket { TID = 1, Current = 2 });
        QuestManager.Instance.QuestDataList.Add(quest);
        _panel.ReloadData();
        _panel.OnClickQuestComplete();
        Assert.Contains("QuestShortcut(600, 109)", events);
        // Reaching the goal of 3 turns the same tap into a request for the reward.
        quest.SetConditionCount(3);
        _panel.OnClickQuestComplete();
        Assert.Contains(">Rewards 1", _game.RunFrame());
    }

    [Fact]
    public void The_panel_begins_as_it_was_left_and_a_tap_turns_what_is_shown()
    {
        PlayerGame.Add(new TableQuest { ID = 1, QuestType = eDefineQuestType.GuideQuest, ConditionType = eDefineConditionType.ShopBuy, ConditionCount = 3 });
        QuestManager.Instance.QuestDataList.Add(new QuestData(new QuestDataPacket { TID = 1 }));
        _panel.ReloadData();
        Assert.True(IsUnfolded(_panel));
        _panel.OnClickFold();
        Assert.False(IsUnfolded(_panel));

        // A second panel has to come up folded, so the choice must outlive the panel on which it
        // was made.
        var next = UIManager.Instance.RootCanvas!.Place<QuestPanel>();
        _game.Game.Host.Run(2);
        next.ReloadData();
        Assert.False(IsUnfolded(next));
        // It unfolds by itself for what has been reached.
        EventManager.Instance.DispatchEvent(EventType.QuestComplete);
        Assert.True(IsUnfolded(next));
        // The saved state was folded while the event had unfolded the panel. A tap must turn what
        // is seen, so it folds again.
        next.OnClickFold();
        Assert.False(IsUnfolded(next));

        // The gauge is active only while the panel is unfolded, so it stands for the state.
        static bool IsUnfolded(QuestPanel panel) => panel.Control.Below().OfType<Gauge>().Any(static gauge => gauge.IsActive);
    }

    public void Dispose() => _game.Dispose();

    private sealed class EmptyScene : BaseScene;
}
