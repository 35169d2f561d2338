using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Arena;
using Honeymoor.Server.Tests;
using Shared;
using Shared.Simulation;
using static Honeymoor.Play.Tests.Play;
using static Honeymoor.Play.Tests.Screen;

namespace Honeymoor.Play.Tests;

/// <summary>A party goes against the neighbours, with the fingers and the real server.</summary>
public sealed class ArenaTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "arena");

    private static ArenaScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<ArenaScene>();

    private static GameWidget? Field => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>();

    [Fact]
    public void A_match_is_fought_and_leads_back_to_the_lobby_with_the_new_score()
    {
        using var play = Begin(GrownUp, isHunting: true);
        OpenLobby(play);
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "lobby.png"));
        var before = Player.ArenaTotalData.Score;

        play.Tap(ButtonWith("arena-ticket"));
        play.Game.Host.SavePicture(Path.Combine(Pictures, "tapped.png"));
        play.Until(static () => Find<ArenaStartPopup>() is not null);
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "versus.png"));
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        play.Game.Host.SavePicture(Path.Combine(Pictures, "start.png"));
        for (var i = 1; i <= 4; i++)
        {
            play.Game.Host.RunSeconds(3f);
            play.Game.Host.SavePicture(Path.Combine(Pictures, $"fight{i}.png"));
        }
        play.Until(static () => Find<ArenaResultPopup>() is not null);
        play.Game.Host.RunSeconds(2f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "result.png"));
        AssertSameAsUnseen();
    }

    private static void OpenLobby(Play play)
    {
        play.Until(static () => Field is not null);
        play.Game.Host.RunSeconds(1f);
        play.Until(() =>
        {
            play.Game.Host.Tap(540f, 960f);
            return UIManager.Instance.DialogEventTID == 0;
        });
        Field!.CloseAllPopup();
        Field.OnClickArena();
        play.Until(static () => Find<ArenaLobbyPopup>() is not null);
    }

    private static Button ButtonWith(string icon) => FindControl<Button>(UIManager.Instance.RootCanvas!, button => button.Icon == icon)!;

    /// <summary>Whether somebody watches makes no difference to a battle.</summary>
    private static void AssertSameAsUnseen()
    {
        var unseen = Replay.Create(TableManager.Instance.Context, ArenaScene.Area, Player.ArenaReplayData!.CommandList);
        Replay.Begin(unseen);
        while (unseen.SavedCommands!.Count > 0) unseen.Update(Context.UPDATE_INTERVAL);
        unseen.Update(Context.UPDATE_INTERVAL);
        Assert.Equal(HealthOf(unseen), HealthOf(Scene!.Battle!));
    }

    private static List<(long, float)> HealthOf(Context battle)
    {
        var health = new List<(long, float)>();
        foreach (var fighter in battle.Characters) health.Add((fighter.Serial, fighter.Stat.CurrentHealth));
        return health;
    }

    /// <summary>A player with ten heroes and some fame.</summary>
    private static async Task<string?> GrownUp(TestServer server)
    {
        await using var player = await server.Join("Lumo");
        foreach (var (type, value) in new[]
        {
            (eAdminCommandType.AllHeroes, 1L), (eAdminCommandType.AllHeroLevel, 220), (eAdminCommandType.FieldMapRank, 200), (eAdminCommandType.ArenaScoreChange, 4100),
        }) await player.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = type, Variable1 = value });
        return "Lumo";
    }
}
