using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Ruins;
using static Honeymoor.Play.Tests.Play;
using static Honeymoor.Play.Tests.Screen;

namespace Honeymoor.Play.Tests;

/// <summary>A party hits the ruler of the ruins as hard as it can, with the fingers and the real server.</summary>
public sealed class RuinTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "ruins");

    private static RuinScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<RuinScene>();

    private static GameWidget? Field => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>();

    private static long Passes => Player.BrevansData.GetGoods(eDefineGoods.ChaosRuinsTicket);

    private static QuestData Guide => QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest)!;

    [Fact]
    public void A_run_brings_its_score_and_practice_costs_nothing()
    {
        using var play = Begin(
            With(
                new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }, new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 220 },
                new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 200 },
                new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.ChaosRuinsTicket, Variable2 = 2 }),
            isHunting: true);
        play.Until(static () => Field is not null);
        play.Game.Host.RunSeconds(1f);
        play.Until(() =>
        {
            play.Game.Host.Tap(540f, 960f);
            return UIManager.Instance.DialogEventTID == 0;
        });
        Field!.CloseAllPopup();
        Field.OnClickChaosRuinPopup();
        play.Until(static () => Find<ChaosRuinLobbyPopup>() is not null);
        Show(play, "lobby");
        var passes = Passes;

        Run(play, "training", "practice");
        Assert.Equal((passes, 0L), (Passes, Player.ChaosRuinData.HighestScore));
        Assert.True(Player.ChaosRuinData.Score > 0);
        Leave(play);

        Run(play, "ruins-pass", "run");
        Assert.Equal(passes - 1, Passes);
        Assert.True(Player.ChaosRuinData.Score > 0);
        var score = Player.ChaosRuinData.Score;
        Leave(play);
        Assert.Equal(score, Player.ChaosRuinData.HighestScore);
    }

    [Fact]
    public void The_guide_leads_there_by_way_of_the_list_of_events()
    {
        const long step = 10072;
        using var play = Begin(isHunting: true);
        play.Until(static () => Field is not null);
        play.FollowGuide(step);
        Field!.CloseAllPopup();
        Assert.False(Guide.IsCompleteCondition());
        Field.OnClickContentsEventList();
        EventManager.Instance.DispatchEvent(EventType.OpenChaosRuinPopup);
        play.Until(static () => Find<ChaosRuinLobbyPopup>() is not null);
        play.Until(static () => Guide.IsCompleteCondition());
    }

    private static void Run(Play play, string button, string name)
    {
        // A map that still loads covers the buttons.
        play.TapUntil(
            () => Find<ChaosRuinLobbyPopup>() is null ? null : FindControl<Button>(UIManager.Instance.RootCanvas!, control => control.Icon == button),
            static () => Scene is { State: SimulationScene.Phase.Running });
        Show(play, $"{name}-start");
        play.Game.Host.RunSeconds(24f);
        Show(play, $"{name}-fight");
        Scene!.EscapeScene();
        play.Until(static () => Find<ChaosRuinResultPopup>() is not null);
        Show(play, $"{name}-result");
    }

    private static void Leave(Play play)
    {
        Find<ChaosRuinResultPopup>()!.OnClickClose();
        play.Until(static () => Find<ChaosRuinLobbyPopup>() is not null);
        play.Game.Host.RunSeconds(1f);
    }

    private static void Show(Play play, string name)
    {
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"{name}.png"));
    }
}
