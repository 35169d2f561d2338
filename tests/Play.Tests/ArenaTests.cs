/*
 * Plays arena matches in the running game against a real server, by tapping buttons, letting
 * frames pass and then reading the client's state. OpenLobby enters the field, forms an arena
 * party and opens the lobby, where most tests start; they then wait for a popup or a phase of the
 * scene before the next step. The state lives in shared singletons such as Player and UIManager,
 * so the scene is looked up anew at each read. WaitForResult adds a check to a watched match: its
 * recorded commands, simulated without views, must leave every fighter with the same health.
 * Pictures are saved for people to look at, and nothing here compares them.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Arena;
using Honeymoor.Server.Tests;
using Shared;
using Shared.Simulation;

namespace Honeymoor.Play.Tests;

/// <summary>A party goes against the neighbours, with the fingers and the real server.</summary>
public sealed class ArenaTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "arena");

    /// <summary>
    /// Null until a canvas holds an arena scene, so waits match it with a property pattern, which
    /// is simply false for null.
    /// </summary>
    private static ArenaScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<ArenaScene>();

    private static GameWidget? Field => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>();

    [Fact]
    public void A_match_is_fought_and_leads_back_to_the_lobby_with_the_new_score()
    {
        using var play = Begin(GrownUp, isHunting: true);
        OpenLobby(play);
        Save(play, "lobby");

        play.Tap(ButtonWith("arena-ticket"));
        play.Until(static () => Find<ArenaStartPopup>() is not null);
        play.Game.Host.RunSeconds(1f);
        Save(play, "versus");
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "start");
        // The fight is sampled once a second for twelve seconds; seconds 4, 8 and 12 are saved as
        // fight1, fight2 and fight3.
        for (var i = 1; i <= 12; i++)
        {
            play.Game.Host.RunSeconds(1f);
            AssertAllInSight();
            if (i % 4 == 0) Save(play, $"fight{i / 4}");
        }
        WaitForResult(play);
        play.Game.Host.RunSeconds(1.5f);
        Save(play, "result");

        // The next one comes in place, and is skipped.
        var first = Player.ArenaReplayData;
        play.Tap(ButtonWith("arena"));
        // The phase alone doesn't tell which match is running, so the replay data must have been
        // replaced as well.
        play.Until(() => Player.ArenaReplayData != first && Scene is { State: SimulationScene.Phase.Running });
        play.Game.Host.RunSeconds(2f);
        play.Tap(ButtonWith("haste"));
        // A skipped match goes through the same check, so skipping must end in the same health as
        // playing every step.
        WaitForResult(play);

        // The same once more, at double speed.
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(ButtonWith("auto"));
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        UIManager.Instance.RootCanvas!.GetComponentInChildren<ArenaWidget>()!.OnClickSpeedUp();
        Assert.Equal(2f, play.Game.Runtime.Clock.Scale);
        WaitForResult(play);
        // The speed belongs to the runtime's clock and not to the match, so it has to be back at 1
        // once the result is there.
        Assert.Equal(1f, play.Game.Runtime.Clock.Scale);

        var score = Player.ArenaReplayData!.Result.Score;
        Find<ArenaResultPopup>()!.OnClickClose();
        play.Until(static () => Find<ArenaLobbyPopup>() is not null);
        // Three fights were seen but only two count: the one from the ticket and the one that came
        // in its place. Showing the second again adds nothing. Wins and losses are summed because
        // either outcome will do.
        Assert.Equal((score, 2), (Player.ArenaTotalData.Score, Player.ArenaTotalData.Win + Player.ArenaTotalData.Lose));
    }

    [Fact]
    public void A_match_whose_result_was_lost_counts_in_the_lobby_as_soon_as_the_player_is_back()
    {
        using var play = Begin(GrownUp, isHunting: true);
        OpenLobby(play);
        var score = Player.ArenaTotalData.Score;
        play.Server.Server.Faults.CutAt(nameof(NtfArenaResult));
        play.Touch(ButtonWith("arena-ticket"));
        // Seeing the connection drop first proves that the cut took place, so the count of 1 below
        // is one that arrived after the loss.
        play.Until(static () => !Client.IsInPlay);
        play.Until(static () => Player.ArenaTotalData.Win + Player.ArenaTotalData.Lose == 1);
        Assert.NotEqual(score, Player.ArenaTotalData.Score);
        play.Game.Host.RunSeconds(0.5f);
        Save(play, "lobby-after-loss");
        // The data alone isn't enough: the open lobby must also have redrawn its label with the
        // new score.
        Assert.NotNull(FindControl<Label>(Find<ArenaLobbyPopup>()!.Control, static label => label.Text == ArenaTiers.ScoreText(Player.ArenaTotalData.Score)));
    }

    [Fact]
    public void Five_matches_are_fought_unseen_and_seen_afterwards()
    {
        using var play = Begin(GrownUp, isHunting: true);
        OpenLobby(play);
        play.Tap(ButtonWith("haste"));
        play.Until(static () => Find<ArenaQuickMatchPopup>() is not null);
        Save(play, "quick");
        Find<ArenaQuickMatchPopup>()!.OnClickConfirm();
        play.Until(static () => Find<ArenaQuickResultPopup>() is not null);
        play.Game.Host.RunSeconds(1f);
        Save(play, "quick-result");
        Assert.Equal(5, Player.ArenaQuickDataList.Count);

        // Some matches are over in a second, and then there is nothing left to quit: the longest one comes to the top.
        Player.ArenaQuickDataList.Sort(static (one, other) => one.CommandList[^1].Tick.CompareTo(other.CommandList[^1].Tick));
        // Sorting the list in place doesn't tell the scroller anything, so its cells are filled
        // again by hand before a button is looked for.
        Find<ArenaQuickResultPopup>()!.Control.GetComponentInChildren<ArenaRecordScroller>()!.ReloadData(keepPosition: false);
        FindControl<RoundButton>(UIManager.Instance.RootCanvas!, static button => button.Icon == "auto")!.Click();
        // An answer that was still on its way doesn't turn the match into a new one.
        EventManager.Instance.DispatchEvent(EventType.ArenaLobbyUpdate);
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        Assert.True(Player.ArenaReplaying);
        // Asked and answered within a frame: the question goes when the match ends.
        Scene!.EscapeScene();
        Find<ArenaQuitPopup>()!.OnClickConfirm();
        play.Until(static () => Find<ArenaQuickResultPopup>() is not null);
        Assert.False(Player.ArenaReplaying);
    }

    [Fact]
    public void A_record_counts_the_same_after_a_restart()
    {
        using var play = Begin(GrownUp, isHunting: true);
        OpenLobby(play);
        play.Tap(ButtonWith("arena-ticket"));
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        play.Until(static () => Find<ArenaResultPopup>() is not null, secondsPerFrame: 0.1f);
        var seen = Describe(Scene!.Statistics);
        // Without any damage, two lists full of zeros would compare equal further down and prove
        // nothing.
        Assert.Contains(seen, static fighter => fighter.Damage > 0f);

        // The file is written beside the game, and read as at the next start.
        var (archive, file) = (Player.ArenaSaveData, Path.Combine(play.Game.Folder, "ArenaSave.sav"));
        Player.SaveArena();
        play.Until(() => File.Exists(file), secondsPerFrame: 0.2f);
        // A file can exist before all of it is written, so the game goes on for a second before it
        // is read.
        play.Game.Host.RunSeconds(1f);
        Player.LoadData();
        // Loading puts a new object in place of the old one; until then the record would still
        // come from memory.
        play.Until(() => Player.ArenaSaveData != archive);
        var record = Assert.Single(Player.ArenaSaveData!.GetArenaData(eDefineArenaType.Arena));
        Assert.NotSame(Player.ArenaReplayData, record);
        var popup = new ArenaStatisticsPopup();
        popup.SetData(record);
        Assert.Equal(seen, Describe(popup.Statistics));

        // Own team first, then the enemy. The lists are compared entry by entry, so the order and
        // the exact floats must survive saving as well.
        static List<(long Serial, float Damage, float Heal)> Describe(ArenaStatistics statistics) =>
            [.. statistics.Of(SimulationScene.MyTeam).Concat(statistics.Of(SimulationScene.EnemyTeam))
                .Select(static entry => (entry.Character.Serial, entry.AttackDamage, entry.TotalHeal))];
    }

    [Fact]
    public void The_lobby_begins_a_new_day_at_midnight()
    {
        using var play = Begin(static async server =>
        {
            await using var player = await server.Join("Lumo");
            // One match fought before the game starts gives the lobby a count above zero, without
            // which the 0 after midnight would show nothing.
            await player.Ask<NtfArenaResult>(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 });
            return "Lumo";
        }, isHunting: true);
        OpenLobby(play);
        Assert.NotNull(LabelWith("Today: 6/200"));
        // The date without its time plus one day is the coming midnight: 15:30 on the 3rd leads to
        // 0:00 on the 4th.
        play.MoveTo(Player.CurrentServerTime.Date.AddDays(1));
        play.Until(static () => LabelWith("Today: 0/200") is not null);
        Save(play, "lobby-at-midnight");

        static Label? LabelWith(string text) => FindControl<Label>(Find<ArenaLobbyPopup>()!.Control, label => label.Text == text);
    }

    private static void Save(Play play, string name) => play.Game.Host.SavePicture(Path.Combine(Pictures, name + ".png"));

    /// <summary>Whoever watched, or didn't, saw the battle that the server has fought.</summary>
    private static void WaitForResult(Play play)
    {
        play.Until(static () => Find<ArenaResultPopup>() is not null);
        // Must run while the result is still open, because the comparison reads the battle of the
        // scene beneath it.
        AssertSameAsUnseen();
    }

    private static void OpenLobby(Play play)
    {
        play.EnterField();
        // The heroes of the highest tier fill the slots from 0 upwards, as many as a team can
        // hold. The party is then sent on to the server too, since that is where the match is
        // fought.
        Player.SetFormationData(eDefinePresetType.PresetArena, 0, "Beach party", [.. Player.HeroDataList.OrderByDescending(static hero => hero.CharacterTable!.Tier)
            .Take(Player.MaxTeamCapacity).Select(static (hero, slot) => (hero.TID, (short)slot))]);
        var party = Player.GetFormationData(eDefinePresetType.PresetArena, 0);
        Client.Owe(() => Client.ReqSavePreset(eDefinePresetType.PresetArena, 0, party.Name, party.ToSlotList()));
        Field!.OnClickArena();
        play.Until(static () => Find<ArenaLobbyPopup>() is not null);
        play.Game.Host.RunSeconds(1f);
    }

    /// <summary>
    /// The exclamation mark only quiets the compiler. If no button has this icon, null goes on to
    /// the caller, so wait for the popup that holds it first.
    /// </summary>
    private static Button ButtonWith(string icon) => FindControl<Button>(UIManager.Instance.RootCanvas!, button => button.Icon == icon)!;

    /// <summary>Whether somebody watches makes no difference to a battle.</summary>
    private static void AssertSameAsUnseen()
    {
        // Builds the battle again from the commands of the last match. It advances in fixed steps
        // until no command is left, and then by one more, so the frame rate of the watched match
        // has no part in the outcome.
        var unseen = Replay.Create(TableManager.Instance.Context, ArenaScene.Area, Player.ArenaReplayData!.CommandList);
        Replay.Begin(unseen);
        while (unseen.SavedCommands!.Count > 0) unseen.Update(Context.UPDATE_INTERVAL);
        unseen.Update(Context.UPDATE_INTERVAL);
        Assert.Equal(HealthOf(unseen), HealthOf(Scene!.Battle!));
    }

    private static void AssertAllInSight()
    {
        var camera = CameraManager.Instance.MainCamera!;
        // Only the horizontal place of each active fighter's position is checked, not its height
        // or the width of its figure.
        foreach (var fighter in Scene!.Views.Where(static view => view.Object.IsActive))
            Assert.InRange(camera.Project(fighter.Position).X, 0f, Honeymoor.Engine.Screen.Width);
    }

    /// <summary>
    /// Keeps the battle's own order of characters, so two battles are equal only if serials, order
    /// and exact health agree.
    /// </summary>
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
        // The commands are sent one after another in this order, each waiting for its answer, with
        // the heroes coming before their level. The 1L makes every value in the array a long.
        foreach (var (type, value) in new[]
        {
            (eAdminCommandType.AllHeroes, 1L), (eAdminCommandType.AllHeroLevel, 220), (eAdminCommandType.FieldMapRank, 200), (eAdminCommandType.ArenaScoreChange, 4100),
        }) await player.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = type, Variable1 = value });
        return "Lumo";
    }
}
