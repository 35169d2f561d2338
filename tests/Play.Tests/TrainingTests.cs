/*
 * Buys levels on the training boards by button and by request, and checks that client and server
 * agree on level and gold even after a refusal, a lost connection or an early reopening. Each test
 * begins its own play, brings up an InfluencePopup on an empty scene or over the running field,
 * and advances the host by hand. Settle is the dividing line: checks before it see what the client
 * assumed by itself, checks after it see what the answer left.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Influence;

namespace Honeymoor.Play.Tests;

/// <summary>A new player spends gold on the training boards, with the buttons on the screen.</summary>
public sealed class TrainingTests
{
    private const long FirstBoard = 7001;

    /// <summary>
    /// Reads the current amount at each use, so a test has to copy it into a local before it acts.
    /// </summary>
    private static long Gold => Player.BrevansData.GetGoods(eDefineGoods.Gold);

    [Fact]
    public void Stats_rise_step_by_step_as_far_as_the_gold_goes()
    {
        using var play = Begin();
        play.Hunt(200);
        SoundTests.Listen();
        // The same line object is read again after the answers, so the test relies on Player
        // updating it in place.
        var attack = Player.GetInfluenceList(FirstBoard)!.Find(static line => line.StatType == eDefineStatType.Attack)!;
        BaseScene.Register<EmptyScene>(play.Game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        play.Game.Host.Run(2);
        var popup = UIManager.Instance.RootCanvas!.Place<InfluencePopup>();
        popup.OpenPopup();
        play.Game.Host.RunSeconds(0.6f);
        var button = FindControl<Button>(popup.Control)!;
        // The price is kept because NextCost moves on with the level, and the later sums need the
        // price of the first step.
        var (gold, price) = (Gold, attack.NextCost);
        Assert.True(gold > 5 * price);

        // One tap is one level, in the next frame already; the server agrees.
        play.Push(PointerAction.Down, button);
        play.Push(PointerAction.Up, button);
        // Read before Settle, so the client has taken the price itself. From 1000 gold at a price
        // of 10, this check and the one after the answer both want 990; a second charge would show
        // as 980.
        Assert.Equal(gold - price, Gold);
        Assert.Contains(new[] { "10021", "10022", "10023" }, SoundManager.Instance.IsPlaying);
        play.Settle();
        Assert.Equal((1, gold - price), (attack.Level, Gold));

        // Held, it goes on until the gold or the line has ended.
        play.Push(PointerAction.Down, button);
        play.Game.Host.RunSeconds(4f);
        play.Push(PointerAction.Up, button);
        play.Game.Host.Run(1);
        play.Settle();
        Assert.True(attack.IsMaxLevel || Gold < attack.NextCost);
        // The tap and a hold that counted once would give only level 2, so more than 5 proves that
        // holding repeats.
        Assert.True(attack.Level > 5);

        // What the server holds is what the player saw.
        var (level, left) = (attack.Level, Gold);
        popup.ClosePopup();
        play.Hunt(1);
        // The hunt may bring in some gold, hence a range. An amount below left would mean that the
        // server had charged more than the player saw.
        Assert.InRange(Gold, left, left + price);
        Assert.Equal(level, attack.Level);
    }

    [Fact]
    public void A_refused_level_goes_back()
    {
        using var play = Begin();
        BaseScene.Register<EmptyScene>(play.Game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        play.Game.Host.Run(2);
        var popup = UIManager.Instance.RootCanvas!.Place<InfluencePopup>();
        // The server knows of no such riches.
        Player.BrevansData.SetGoods(eDefineGoods.Gold, 1_000_000);
        popup.OpenPopup();
        play.Game.Host.RunSeconds(0.6f);
        var button = FindControl<Button>(popup.Control)!;
        // Time to look before the refusal comes.
        Client.NetworkDelay = 1f;
        play.Push(PointerAction.Down, button);
        play.Push(PointerAction.Up, button);
        // The answer is still held back, so this level is the client's own guess.
        Assert.NotNull(FindControl<Label>(popup.Control, static label => label.Text.StartsWith("Lv. 1/", StringComparison.Ordinal)));

        play.Settle();
        play.Game.Host.Run(2);
        Assert.Null(FindControl<Label>(popup.Control, static label => label.Text.StartsWith("Lv. 1/", StringComparison.Ordinal)));
    }

    /// <summary>The step may have been paid for or not: what counts is what the server says afterwards.</summary>
    [Theory]
    [InlineData(nameof(ReqUpgradeInfluence), 0)]
    [InlineData(nameof(AnsUpgradeInfluence), 1)]
    public void After_a_lost_connection_the_open_board_shows_what_the_server_holds(string lost, int level)
    {
        // A cut at the request leaves level 0 and all the gold; a cut at the answer leaves level 1
        // and the price gone.
        using var play = Begin();
        play.Hunt(200);
        BaseScene.Register<EmptyScene>(play.Game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        play.Game.Host.Run(2);
        var popup = UIManager.Instance.RootCanvas!.Place<InfluencePopup>();
        popup.OpenPopup();
        play.Game.Host.RunSeconds(0.6f);
        var (gold, price) = (Gold, Player.GetInfluenceList(FirstBoard)![0].NextCost);

        play.Server.Server.Faults.CutAt(lost);
        FindControl<Button>(popup.Control)!.Click();
        // Without waiting for the loss first, the next wait could pass at once on the connection
        // that is about to break.
        play.Until(static () => !Client.IsInPlay);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Settle();

        Assert.Equal((level, gold - price * level), (Player.GetInfluenceList(FirstBoard)![0].Level, Gold));
        Assert.NotNull(FindControl<Label>(popup.Control, label => label.Text.StartsWith($"Lv. {level}/", StringComparison.Ordinal)));
        // One more tap is one more step.
        FindControl<Button>(popup.Control)!.Click();
        play.Settle();
        Assert.Equal(level + 1, Player.GetInfluenceList(FirstBoard)![0].Level);
    }

    [Fact]
    public void The_open_board_unlocks_with_the_rank_that_opens_it()
    {
        const long secondBoard = 7002;
        using var play = Begin(With(
            new() { Type = eAdminCommandType.FieldMapRank, Variable1 = 10 }, new() { Type = eAdminCommandType.IncreaseGold, Variable1 = 1_000_000 }), isHunting: true);
        foreach (var line in Player.GetInfluenceList(FirstBoard)!)
        {
            Assert.True(Client.ReqUpgradeInfluence(FirstBoard, line.StatType, line.TableData!.MaxLV));
            play.Settle();
        }
        play.EnterField();
        play.GoTo(10);
        var board = OpenOnField(play);
        var button = FindControl<Button>(board.Control)!;
        Assert.Equal("lock", button.Icon);

        play.BeatBoss();
        // The button was found while the board was locked, so tapping it now shows that the open
        // popup unlocks without being opened again.
        play.Tap(button);
        play.Settle();
        Assert.Equal(1, Player.GetInfluenceList(secondBoard)![0].Level);
    }

    [Fact]
    public void Whoever_comes_back_before_the_answer_trains_on_from_there()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.IncreaseGold, Variable1 = 1_000_000 }), isHunting: true);
        play.EnterField();
        var board = OpenOnField(play);
        Client.NetworkDelay = 2f;
        play.Tap(FindControl<Button>(board.Control)!);
        board.ClosePopup();
        OpenOnField(play);
        var line = Player.GetInfluenceList(FirstBoard)![0];
        // Still 0 proves that the first answer is outstanding when the second tap comes.
        Assert.Equal(0, line.Level);
        // The popup was closed and reopened, yet board is used again: the test counts on the hub
        // showing the same instance.
        play.Tap(FindControl<Button>(board.Control)!);
        play.Settle();
        // Both taps must count, 0 + 1 + 1 = 2, and the second request must not be refused for
        // starting from the old level.
        Assert.Equal((2, eErrorCode.Succeed), (line.Level, Client.ErrorCode));
    }

    private static InfluencePopup OpenOnField(Play play)
    {
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub.OpenPopup(HudPopup.InfluencePopup);
        play.Game.Host.RunSeconds(0.5f);
        return Find<InfluencePopup>()!;
    }

    private sealed class EmptyScene : BaseScene;
}
