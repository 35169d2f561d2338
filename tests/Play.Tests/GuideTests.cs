/*
 * Follows the guide quests from step to step and checks that the real screens complete them and
 * that the guide moves on. Reach repeats one round until the wanted step is current: fulfil the
 * condition through Do, wait until it counts, take the reward, wait for the next step. Step is
 * read anew from QuestManager each time, so what must outlast a change is copied first.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Features.Heroes.Influence;

namespace Honeymoor.Play.Tests;

/// <summary>The first steps of the guide, up to those that lead to the team and its training.</summary>
public sealed class GuideTests
{
    private const long FullTeam = 10007;
    private const long Training = 10010;

    private static QuestData? Step => QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest);

    [Fact]
    public void The_team_and_its_training_count()
    {
        using var play = Begin();
        play.Hunt(400);
        Reach(play, FullTeam);
        // The scene has to be registered under its name before LoadScene can ask for it. From here
        // on the test places its popups on the root canvas itself.
        BaseScene.Register<EmptyScene>(play.Game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        play.Game.Host.Run(2);

        var editor = UIManager.Instance.RootCanvas!.Place<FormationPopup>();
        editor.OpenPopup();
        play.Game.Host.RunSeconds(0.6f);
        editor.OnClickAutoFormation();
        editor.ClosePopup();
        // Closing the editor with a changed team only raises the question. The confirmation saves
        // the team, and with it the step is fulfilled.
        SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)!.OnClickConfirm();
        play.Until(static () => Step!.IsCompleteCondition());

        Reach(play, Training);
        var boards = UIManager.Instance.RootCanvas!.Place<InfluencePopup>();
        boards.OpenPopup();
        play.Game.Host.RunSeconds(0.6f);
        var train = FindControl<Button>(boards.Control)!;
        // No frame runs between the clicks, so all five fall on the same moment and have to be
        // handled together.
        for (var i = 0; i < 5; i++) train.Click();
        play.Until(static () => Step!.IsCompleteCondition());
    }

    [Fact]
    public void The_way_to_the_first_soup_is_marked()
    {
        const long soup = 10024;
        using var play = Begin(isHunting: true);
        play.EnterField();
        play.FollowGuide(soup);
        play.Game.Host.Run(2);
        Assert.NotNull(UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.GetComponent<GuideQuestTarget>());
    }

    /// <summary>The answer comes while the field sleeps, as for the story of a new area.</summary>
    [Fact]
    public void The_guide_goes_on_although_nobody_saw_the_reward()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        // Copied now, because Step will be the next quest by the time they are compared.
        var (done, order) = (Step!.QuestID, Step.QuestTable!.QuestOrder);
        // Sets the counter straight to the required count instead of adding to it, so the step is
        // complete whatever it asks for.
        QuestManager.Instance.AddQuestUpdate(done, Step.QuestTable.ConditionCount, overwrite: true);
        play.Until(static () => Step!.IsCompleteCondition());
        play.Settle();
        play.Game.Host.Run(2);

        // Holds the answer back for a second, so that the story begins after the tap and before
        // the reward arrives.
        Client.NetworkDelay = 1f;
        var panel = UIManager.Instance.RootCanvas!.GetComponentInChildren<QuestPanel>()!.Control;
        var reward = FindControl<TapArea>(panel)!.CanvasBounds;
        play.Game.Host.Tap(reward.MidX, reward.MidY);
        play.TellStory();
        play.Until(() => Step!.QuestID != done);
        Assert.Equal(order + 1, Step.QuestTable.QuestOrder);
    }

    /// <summary>Does what the guide asks for and takes each reward, until it asks for a certain step.</summary>
    private static void Reach(Play play, long quest)
    {
        // The loop also ends when no guide quest is left; the assertion after it then fails.
        while (Step is { QuestID: var done } step && done != quest)
        {
            // Earlier play may have fulfilled the step already, and then only its reward is taken.
            if (!step.IsCompleteCondition()) Do(play, step);
            play.Until(() => Step!.IsCompleteCondition());
            play.Settle();
            QuestManager.Instance.AddQuestReward(done);
            play.Until(() => Step?.QuestID != done);
        }
        Assert.Equal(quest, Step?.QuestID);
    }

    private static void Do(Play play, QuestData step)
    {
        const long freeTen = 1800120;
        var row = step.QuestTable!;
        switch (row.ConditionType)
        {
            case eDefineConditionType.LevelUpHero:
                // Hunts before each level to have the experience for it. From level 1 to a
                // required 3 that makes two rounds, each settled before the next.
                for (var level = Player.HeroDataList[0].Level; level < row.ConditionValue; level++)
                {
                    play.Hunt(200);
                    Assert.True(Client.ReqHeroLevelUp(Player.HeroDataList[0].TID));
                    play.Settle();
                }
                break;
            case eDefineConditionType.LevelUpRank:
                // Each rank must be cleared before the next can be entered: from 1 to a required 3
                // the loop clears 1, enters 2, clears 2 and enters 3.
                for (var rank = Player.MaxMapRank; rank < row.ConditionValue; rank++)
                {
                    Assert.True(Client.ReqClearMap());
                    play.Settle();
                    Assert.True(Client.ReqEnterMap(Player.MapID, rank + 1));
                    play.Settle();
                }
                break;
            case eDefineConditionType.RunSummon:
                Assert.True(Client.ReqGachaPickUp(freeTen));
                break;
            // Conditions without a case of their own aren't played but reported as fulfilled with
            // the count the row asks for.
            default:
                QuestManager.Instance.UpdateQuest(row.ConditionType, row.ConditionID, row.ConditionCount);
                break;
        }
    }

    private sealed class EmptyScene : BaseScene;
}
