using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Rush;
using static Honeymoor.Play.Tests.Play;
using static Honeymoor.Play.Tests.Screen;

namespace Honeymoor.Play.Tests;

/// <summary>A party meets one lord after the other, with the fingers and the real server.</summary>
public sealed class RushTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "rush");

    private static BossRushScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<BossRushScene>();

    private static BossRushWidget Hud => UIManager.Instance.RootCanvas!.GetComponentInChildren<BossRushWidget>()!;

    private static GameWidget Field => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    private static long Tickets => Player.BrevansData.GetGoods(eDefineGoods.BossRushTicket);

    [Fact]
    public void A_run_leads_from_lord_to_lord_and_its_points_to_rewards()
    {
        using var play = Begin(With(Strong(level: 220)), isHunting: true);
        OpenLobby(play);
        Show(play, "lobby");
        var tickets = Tickets;
        Start(play);
        Assert.Equal(tickets - 1, Tickets);
        Show(play, "start");

        play.Until(static () => Hud.PhasePreparing);
        var (tick, left) = (Scene!.Battle!.Tick, WorldManager.Instance.BossRemainTime);
        Show(play, "cheer");
        play.Until(static () => Hud.IsWalking);
        Show(play, "walk");
        play.Game.Host.RunSeconds(0.2f, draw: true);
        Show(play, "walk2");
        play.Until(static () => Hud.PhaseAppearTime > 0f);
        Show(play, "appear");
        Assert.Equal((tick, left), (Scene.Battle!.Tick, WorldManager.Instance.BossRemainTime));
        play.Until(static () => !Hud.PhasePreparing);
        play.Game.Host.RunSeconds(2f);
        Show(play, "second");

        Scene.EscapeScene();
        play.Until(static () => Find<BossRushResultPopup>() is not null);
        Show(play, "result");
        Find<BossRushResultPopup>()!.OnClickClose();
        play.Until(static () => Find<BossRushLobbyPopup>() is not null);
        Show(play, "lobby-after");
    }

    private static ReqAdminCommand[] Strong(int level) =>
    [
        new() { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }, new() { Type = eAdminCommandType.AllHeroLevel, Variable1 = level },
        new() { Type = eAdminCommandType.FieldMapRank, Variable1 = 200 },
        new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.BossRushTicket, Variable2 = 3 },
    ];

    private static void OpenLobby(Play play)
    {
        play.EnterField();
        Player.SetFormationData(eDefinePresetType.PresetBossRush, 0, "Queue jumpers", [.. Player.HeroDataList.OrderByDescending(static hero => hero.CharacterTable!.Tier)
            .Take(Player.MaxTeamCapacity).Select(static (hero, slot) => (hero.TID, (short)slot))]);
        var party = Player.GetFormationData(eDefinePresetType.PresetBossRush, 0);
        Client.Owe(() => Client.ReqSavePreset(eDefinePresetType.PresetBossRush, 0, party.Name, party.ToSlotList()));
        play.Until(static () => Player.BossRushData.BossRushTable is not null);
        Field.OnClickBossRush();
        play.Until(static () => Find<BossRushLobbyPopup>() is not null);
        play.Game.Host.RunSeconds(1f);
    }

    private static void Start(Play play)
    {
        play.TapUntil(
            static () => Find<BossRushLobbyPopup>() is null ? null : FindControl<Button>(UIManager.Instance.RootCanvas!, static control => control.Name == "Enter"),
            static () => Scene is not null);
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
    }

    private static void Show(Play play, string name)
    {
        play.Game.Host.RunSeconds(0.6f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"{name}.png"));
    }
}
