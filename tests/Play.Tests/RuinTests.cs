/*
 * Plays the weekly Chaos Ruins through the running client and checks scores, passes, skipped views
 * and the change of the week. Each test begins a play with admin commands that grant what it
 * needs, waits for the field, and then gets into the ruins by taps or by a direct request. Scene,
 * popups and player data are looked up anew on each read, so a step that opens something has to be
 * followed by a wait before the next one touches it. Game time passes only as the tests run the
 * host, and taking a picture does that, too.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Rankings;
using Honeymoor.Game.Modes.Competitive.Ruins;

namespace Honeymoor.Play.Tests;

/// <summary>A party hits the ruler of the ruins as hard as it can, with the fingers and the real server.</summary>
public sealed class RuinTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "ruins");

    /// <summary>
    /// Null while there is no canvas or no ruin on it, so waits match it against a pattern first
    /// and only then use it with an exclamation mark.
    /// </summary>
    private static RuinScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<RuinScene>();

    private static GameWidget Field => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    private static Orv.ChaosRuinData Data => Player.ChaosRuinData;

    private static long Passes => Player.BrevansData.GetGoods(eDefineGoods.ChaosRuinsTicket);

    [Fact]
    public void The_guide_leads_to_a_run_that_counts_and_to_practice_that_costs_nothing()
    {
        const long step = 10072;
        using var play = Begin(With(Contests.GrownUp(eDefineGoods.ChaosRuinsTicket, level: 220)), isHunting: true);
        play.EnterField();
        play.ComeTo(step);
        play.FormParty(eDefinePresetType.PresetRuin);
        play.TapEvent<ChaosRuinLobbyPopup>("Chaos Ruins");
        var guide = QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest)!;
        // Opening the lobby is what this step asks for. The wait accepts two ends: the condition
        // is met but the quest still stands, or the next quest has already taken its place.
        play.Until(() => guide.QuestID != step || guide.IsCompleteCondition());
        Show(play, "lobby");
        // Taken once before both runs: practice must leave the count as it is, and the real run
        // must lower it by exactly one.
        var passes = Passes;

        play.TapStart(static button => button.Icon == "training");
        play.TapToEnd<ChaosRuinResultPopup, ChaosRuinLobbyPopup>(() =>
        {
            Show(play, "practice-result");
            // It is the best so far, though only the next real run is remembered.
            var best = FindControl<Image>(Find<ChaosRuinResultPopup>()!.Control, static image => image.Icon == "trophy")!.ParentControl!;
            Assert.NotNull(FindControl<Label>(best, static label => label.Text == Data.Score.ToString("N0", Texts.Culture)));
        });
        Assert.True(Data.Score > 0);
        // Only Data.Score knows of the practice. Nothing was played for real before, so the best
        // score and the rank have to be 0 still.
        Assert.Equal((passes, 0L, 0L), (Passes, Data.HighestScore, Data.Rank));

        play.TapStart(static button => button.Name == "Enter");
        Assert.Equal(passes - 1, Passes);
        Show(play, "run-start");
        play.Game.Host.RunSeconds(24f);
        Show(play, "run-fight");
        // Read in the middle of the fight, yet it has to equal the best score after the end: what
        // a real run is worth is settled before its view is over.
        var score = Data.Score;
        play.TapToEnd<ChaosRuinResultPopup, ChaosRuinLobbyPopup>(() => Show(play, "run-result"));
        Assert.True(score > 0);
        Assert.Equal((score, true), (Data.HighestScore, Data.Rank > 0));
        play.Tap(FindControl<ChaosRuinBuffItem>(Find<ChaosRuinLobbyPopup>()!.Control)!);
        Show(play, "turn");
        play.Game.Host.Tap(540f, 1500f);
        Find<ChaosRuinLobbyPopup>()!.OnClickInformation();
        Show(play, "ruler");
        Find<ChaosRuinBossDetailPopup>()!.OnClickClose();
        play.Tap(FindControl<RoundButton>(Find<ChaosRuinLobbyPopup>()!.Control, static button => button.Icon == "trophy")!);
        play.Settle();
        Show(play, "ranking");
        play.Tap(FindControl<RankingCellView>(Find<RankingPopup>()!.Control)!);
        play.Until(static () => Find<PlayerFormationPopup>() is not null);
        Show(play, "ranked");
        play.Tap(FindControl<RoundButton>(Find<PlayerFormationPopup>()!.Control, static button => button.Icon == "x")!);
        play.Until(static () => Find<PlayerFormationPopup>() is null);
        var tabs = FindControl<TabBar>(Find<RankingPopup>()!.Control)!.CanvasBounds;
        // A quarter of the width right of the middle is the centre of the right half: a bar from
        // 100 to 500 has its middle at 300 and is tapped at 400.
        play.Game.Host.Tap(tabs.MidX + tabs.Width / 4f, tabs.MidY);
        Show(play, "ranking-rewards");
    }

    /// <summary>The level of damage, too, which the view counts for itself.</summary>
    [Fact]
    public void A_skipped_run_does_the_same_damage()
    {
        using var play = Begin(With(Contests.GrownUp(eDefineGoods.ChaosRuinsTicket, level: 220)), isHunting: true);
        play.EnterField();
        play.FormParty(eDefinePresetType.PresetRuin);
        // The only request of this test. The later rounds just switch to the map again, so all
        // three show the same run and their ends can be compared.
        Assert.True(Client.ReqChaosRuinsEnter(0));
        var ends = new List<(long, float)>();
        // The first round is watched for up to 150 seconds, the second is skipped at once, the
        // third after 50. Whichever has no result by then is ended by EscapeScene.
        foreach (var seconds in (float[])[150f, 0f, 50f])
        {
            if (ends.Count > 0) Player.SwitchMap(Data.TableData!.MapID);
            play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
            play.Game.Host.RunUntil(static () => Find<ChaosRuinResultPopup>() is not null, seconds, secondsPerFrame: 0.1f);
            if (Find<ChaosRuinResultPopup>() is null) Scene!.EscapeScene();
            play.Until(static () => Find<ChaosRuinResultPopup>() is not null);
            ends.Add((Data.DamageLevel, Data.TotalAccureDamage));
            Find<ChaosRuinResultPopup>()!.OnClickClose();
            play.Until(static () => Find<ChaosRuinLobbyPopup>() is not null);
        }
        Assert.Single(ends.Distinct());
        // Three equal ends prove nothing if no damage was counted at all.
        Assert.True(ends[0].Item1 > 0);
    }

    [Fact]
    public void Practice_is_worth_as_much_as_the_real_thing()
    {
        // Also the number of passes asked for below, as each round spends one on its real run and
        // none on practice.
        const int runs = 10;
        using var play = Begin(With([.. Contests.GrownUp(eDefineGoods.ChaosRuinsTicket, level: 150),
            new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.ChaosRuinsTicket, Variable2 = runs }]), isHunting: true);
        play.EnterField();
        play.FormParty(eDefinePresetType.PresetRuin);
        var (real, practice) = (0.0, 0.0);
        for (var i = 0; i < runs; i++)
        {
            // Practice of the round before has left its score here. Without the reset the wait
            // below would end at once and count that score as the real one.
            Data.Score = 0;
            Assert.True(Client.ReqChaosRuinsEnter(0));
            play.Until(static () => Data.Score > 0);
            real += Data.Score;
            play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
            ChaosRuinPractice.Run(Data.TableData!);
            // Read without a wait, so Run has to leave the score in Data by the time it returns.
            practice += Data.Score;
            play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        }
        // Compares sums, so a single round may stray further: with 1,000,000 from the real runs,
        // practice may bring 950,000 to 1,050,000. The wait for a score above 0 keeps the divisor
        // from being zero.
        Assert.InRange(practice / real, 0.95, 1.05);
    }

    /// <summary>
    /// One real run gives the week a score to reward. Then the clock moves to just before the
    /// count, into it and past it, and the lobby, the old ruler and the reward are checked at each
    /// stage.
    /// </summary>
    [Fact]
    public void Each_week_has_its_ruler_and_ends_with_a_reward()
    {
        using var play = Begin(With(Contests.GrownUp(eDefineGoods.ChaosRuinsTicket, level: 220)), isHunting: true);
        play.EnterField();
        Assert.True(Client.ReqChaosRuinsEnter(0));
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        Scene!.EscapeScene();
        play.Until(static () => Find<ChaosRuinResultPopup>() is not null);
        Find<ChaosRuinResultPopup>()!.OnClickClose();
        play.Until(static () => Find<ChaosRuinLobbyPopup>() is not null);
        // Keeps the popup itself, as Find returns only active ones and couldn't tell later that
        // this one has closed.
        var (lobby, ruler, score) = (Find<ChaosRuinLobbyPopup>()!, Data.TID, Data.HighestScore);

        // On Monday morning they count, and nobody gets in.
        play.MoveTo(new DateTime(2026, 12, 28, 3, 59, 0));
        Assert.True(lobby.IsActive);
        play.MoveTo(new DateTime(2026, 12, 28, 4, 0, 1));
        Assert.False(lobby.IsActive);
        play.Settle();
        Assert.Equal((ruler, score), (Data.TID, Data.HighestScore));
        Client.Owe(static () => Client.ReqChaosRuinsEnter(0));
        play.Settle();
        Assert.Null(Scene);

        play.MoveTo(new DateTime(2026, 12, 28, 5, 0, 1));
        play.Settle();
        // It waits till nothing else is open: the party has been away for days.
        play.Until(static () => Find<ConnectionPopup>() is not null);
        play.Game.Host.RunSeconds(1f);
        Assert.Null(Find<ChaosRuinSeasonRewardPopup>());
        Find<ConnectionPopup>()!.ClosePopup();
        play.Until(static () => Find<ChaosRuinSeasonRewardPopup>() is not null);
        Show(play, "last-week");
        Assert.NotNull(FindControl<Label>(Find<ChaosRuinSeasonRewardPopup>()!.Control, static label => label.Text == "This waits for you among your letters."));
        Find<ChaosRuinSeasonRewardPopup>()!.OnClickClose();
        play.Settle();
        Field.CloseAllPopup();
        Field.OnClickContentsEventList();
        play.Until(() => Data.TID != ruler);
        play.Game.Host.RunSeconds(1f);
        // The reward was closed above, and neither the event list nor the new ruler may bring it
        // up a second time.
        Assert.Null(Find<ChaosRuinSeasonRewardPopup>());
    }

    /// <summary>
    /// Runs the game for a second before the picture is saved, so each call also moves fights and
    /// popups on.
    /// </summary>
    private static void Show(Play play, string name)
    {
        play.Game.Host.RunSeconds(1f, draw: true);
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"{name}.png"));
    }
}
