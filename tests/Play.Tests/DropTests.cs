/*
 * Plays the game client against a server, breaks the connection at a chosen message or moment, and
 * checks that the player's state comes out as though nothing had happened. A typical test begins a
 * play, sets a fault on the server, sends something through the shared Client and runs frames with
 * play.Until until the client has found its way back. A fault has to be set before the message it
 * should hit. A cut at a Req name loses the request before the server has heard it, while a cut at
 * an Ans name loses only the answer. Settling before the last comparison gives a second payment
 * time to show up.
 */
namespace Honeymoor.Play.Tests;

/// <summary>The connection ends at the worst moments, and the player hardly notices.</summary>
public sealed class DropTests
{
    /// <summary>
    /// The second half of each drop pair sent here. The first half is the serial, which alone tells
    /// one fall from another.
    /// </summary>
    private const long Capling = 1210101;

    /// <summary>
    /// The first name is the message that breaks the connection, the second one breaks the way back
    /// as well; null leaves the way back undisturbed.
    /// </summary>
    [Theory]
    [InlineData(nameof(ReqDrop), null)]
    [InlineData(nameof(AnsDrop), null)]
    [InlineData(nameof(ReqDrop), nameof(ReqDrop))]
    [InlineData(nameof(ReqDrop), nameof(AnsDrop))]
    [InlineData(nameof(AnsDrop), nameof(AnsDrop))]
    [InlineData(nameof(AnsDrop), nameof(AnsServerInfo))]
    [InlineData(nameof(AnsDrop), nameof(ReqLoginWithKorvath))]
    [InlineData(nameof(AnsDrop), nameof(AnsLogin))]
    [InlineData(nameof(AnsDrop), nameof(AnsBrevansList))]
    [InlineData(nameof(AnsDrop), nameof(AnsSelectBrevans))]
    public void Each_fall_is_paid_once(string cutAt, string? cutAgainAt)
    {
        using var play = Begin();
        play.Hunt(10);
        // Made only after the hunt, since the hunt's own falls are not among the four expected
        // below.
        var loot = new Loot();
        var map = play.World.LoadedMaps.Count;
        var events = play.Game.RecordEvents();

        // Set before the first request, so that serial 11 is the one caught by the cut.
        play.Server.Server.Faults.CutAt(cutAt);
        Assert.True(Client.ReqDrop([(11, Capling)]));
        Client.ReqDrop([(12, Capling), (13, Capling)]);
        play.Until(static () => Client.IsReconnectFlow);
        // False means that it was not sent now, not that it is lost: serial 14 is the fourth of
        // the falls awaited below, after 11, 12 and 13.
        Assert.False(Client.ReqDrop([(14, Capling)]));
        Assert.True(play.World.ForcedPause);
        Assert.False(Client.ReqMail());
        // Set only once the client is on its way back, so that it hits the repeated request or the
        // new login instead of the first exchange.
        if (cutAgainAt is not null) play.Server.Server.Faults.CutAt(cutAgainAt);
        play.Until(() => Client.IsIdle && loot.Falls >= 4);
        play.Settle();

        Assert.False(play.World.ForcedPause);
        // Coming back must not load the map again; the player stays where they were.
        Assert.Equal(map, play.World.LoadedMaps.Count);
        Assert.Contains("CheckAutoBossMonsterSpawn", events);
        Assert.DoesNotContain("Reconnect", events);
        loot.AssertAllIsThere(falls: 4);
    }

    /// <summary>
    /// With true the server has handled the drops and only its answer is lost; with false the
    /// request itself never arrives. Both must end with two falls paid.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_server_that_dies_in_the_middle_of_a_fight_pays_once_as_well(bool hasHeard)
    {
        using var play = Begin();
        var loot = new Loot();
        play.Server.Server.Faults.CutAt(hasHeard ? nameof(AnsDrop) : nameof(ReqDrop));
        // Nobody comes back to the one that is about to die.
        play.Server.Server.Faults.RefuseConnects = true;
        Assert.True(Client.ReqDrop([(1, Capling), (2, Capling)]));
        play.Until(static () => Client.IsReconnectFlow);
        // The client must have noticed the cut first, so that the server dies while the drops are
        // still unanswered.
        Do(() => play.Server.Kill());

        play.Until(() => Client.IsIdle && loot.Falls >= 2);
        play.Settle();
        loot.AssertAllIsThere(falls: 2);
    }

    /// <summary>
    /// Cut once before the server counts the step and once after, when repeating the request could
    /// count it twice.
    /// </summary>
    [Theory]
    [InlineData(nameof(ReqUpdateQuest))]
    [InlineData(nameof(AnsUpdateQuest))]
    public void The_guide_counts_each_step_once(string cutAt)
    {
        const long fiveMonsters = 10002;
        using var play = Begin();
        play.FollowGuide(fiveMonsters);
        play.Settle();
        var quest = QuestManager.Instance.FindQuestData(fiveMonsters)!;
        QuestManager.Instance.AddQuestUpdate(fiveMonsters, 1, overwrite: false);
        // The first step has to be through before the cut is set, otherwise it could be the one
        // that is hit.
        play.Until(() => quest.ConditionCount == 1);

        play.Server.Server.Faults.CutAt(cutAt);
        QuestManager.Instance.AddQuestUpdate(fiveMonsters, 2, overwrite: false);
        play.Until(static () => Client.IsReconnectFlow);
        // Waits for more than 1 instead of exactly 3, so that a step counted twice (1 + 2 + 2 = 5)
        // ends the wait and fails at the comparison.
        play.Until(() => Client.IsIdle && quest.ConditionCount > 1);
        play.Settle();
        Assert.Equal(3, quest.ConditionCount);
    }

    /// <summary>
    /// The first batch fails with a database error and the test never sends it again. One more drop
    /// after the disk has room must bring the whole batch along, so MostRepeated + 1 falls are paid
    /// in the end.
    /// </summary>
    [Fact]
    public void A_full_disk_puts_payment_off()
    {
        using var play = Begin();
        var loot = new Loot();
        Do(() => play.Server.Server.Faults.SetDiskFull(true));
        Client.ReqDrop(Enumerable.Range(1, AnsDrop.MostRepeated).Select(static serial => (serial, Capling)));
        // The error must have arrived before the disk is freed, or the batch might simply succeed.
        play.Until(static () => Client.ErrorCode == eErrorCode.DataBaseError);
        Do(() => play.Server.Server.Faults.SetDiskFull(false));
        Client.ReqDrop([(AnsDrop.MostRepeated + 1, Capling)]);
        play.Until(() => loot.Falls > AnsDrop.MostRepeated);
        play.Settle();
        loot.AssertAllIsThere(AnsDrop.MostRepeated + 1);
    }

    /// <summary>
    /// Serial 1 was already answered for this player before the game began. The game counts from 1
    /// again, and its own serial 1 must be paid as a new fall, not taken for a repetition, even
    /// when the cut forces it to be sent anew.
    /// </summary>
    [Fact]
    public void A_game_that_starts_anew_means_other_falls_by_the_same_numbers()
    {
        using var play = Begin(static async server =>
        {
            await using var player = await server.Join("Lumo");
            await player.Ask<AnsDrop>(new ReqDrop { Drops = [(1, Capling)] });
            return "Lumo";
        });
        var loot = new Loot();
        play.Server.Server.Faults.CutAt(nameof(ReqDrop));
        Client.ReqDrop([(1, Capling)]);
        play.Until(() => loot.Falls > 0);
        play.Settle();
        loot.AssertAllIsThere(falls: 1);
    }

    /// <summary>
    /// Here the cut hits the very first login, when there is no earlier session to come back to.
    /// </summary>
    [Theory]
    [InlineData(nameof(AnsServerInfo))]
    [InlineData(nameof(ReqLoginWithKorvath))]
    [InlineData(nameof(AnsLogin))]
    [InlineData(nameof(ReqCreateBrevans))]
    [InlineData(nameof(AnsCreateBrevans))]
    [InlineData(nameof(AnsHeroes))]
    [InlineData(nameof(AnsSelectBrevans))]
    public void The_first_sign_in_gets_there_all_the_same(string cutAt)
    {
        // The fault goes in through BeginWith because after Begin the sign-in would already be
        // over.
        using var play = BeginWith(faults => faults.CutAt(cutAt));
        Assert.Equal("Honeymoor", Player.BrevansData.Name);
        play.Hunt(1);
    }

    [Fact]
    public void A_restarted_server_remembers_what_it_answered()
    {
        using var play = Begin();
        play.Hunt(20);
        Assert.True(Client.ReqHeroLevelUp(Player.HeroDataList[0].TID));
        play.Settle();
        // Taken after the level-up has settled, so a cost charged twice or forgotten by the
        // restarted server shows as a difference.
        var goods = Enum.GetValues<eDefineGoods>().ToDictionary(static type => type, static type => Player.BrevansData.GetGoods(type));

        Do(() => play.Server.Restart());
        // Without this wait the next one could end at once, as the client still counts as in play
        // until it notices the break.
        play.Until(static () => Client.IsReconnectFlow);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Settle();

        Assert.Equal(2, Player.HeroDataList[0].Level);
        Assert.Equal(goods, Enum.GetValues<eDefineGoods>().ToDictionary(static type => type, static type => Player.BrevansData.GetGoods(type)));
    }

    /// <summary>
    /// The level-up is owed while the shop request is pending, and the cut ends that connection. If
    /// the debt outlives it, the hero reaches level 2; otherwise it is dropped and the hero stays
    /// at 1.
    /// </summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void What_is_owed_outlives_the_connection_if_its_owner_wants(bool outlivesConnection, int level)
    {
        using var play = Begin();
        play.Hunt(20);
        play.Server.Server.Faults.CutAt(nameof(ReqShopData));
        Assert.True(Client.ReqShopData());
        Client.Owe(static () => Client.ReqHeroLevelUp(Player.HeroDataList[0].TID), outlivesConnection);
        play.Until(static () => Client.IsReconnectFlow);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Settle();
        Assert.Equal(level, Player.HeroDataList[0].Level);
    }

    [Fact]
    public void A_connection_that_drops_as_soon_as_it_stands_is_made_anew()
    {
        using var play = Begin();
        Client.DisconnectClient(reconnectEnabled: true);
        // Stops at the moment when the new connection stands but the way back is not finished,
        // which is where the restart has to strike.
        play.Until(static () => Client is { IsReconnectFlow: true, IsConnect: true } && !GlobalManager.Instance.NetworkDisconnected);
        Do(play.Server.Restart);
        // Waits without running frames, so the connection closes while the game has had no chance
        // to react.
        Assert.True(SpinWait.SpinUntil(static () => !Client.IsConnect, TimeSpan.FromSeconds(60)));
        // On a busy machine the game's thread hears of it only some frames later.
        var services = play.Game.Runtime.Services;
        // For ten frames the game finds no connection at all, and only then gets the closed one
        // back. This makes the late news happen on purpose instead of by chance.
        services.Add<IGameConnection>(null!);
        play.Game.Host.Run(10);
        services.Add<IGameConnection>(Client);
        // Quitting ends the wait too, so a failure is reported by the assertion instead of a
        // timeout.
        play.Until(static () => GlobalManager.Instance.Quitted || Client is { IsReconnectFlow: false, IsInPlay: true });
        Assert.False(GlobalManager.Instance.Quitted);
    }

    /// <summary>
    /// Nothing closes the connection here; the client has to give up by itself. Long frames let the
    /// game time for that pass in fewer steps.
    /// </summary>
    [Fact]
    public void A_silent_server_is_left_and_found_again()
    {
        using var play = Begin();
        play.Server.Server.Faults.IsSilent = true;
        play.Until(static () => Client.IsReconnectFlow, secondsPerFrame: 1f / 3f);
        play.Server.Server.Faults.IsSilent = false;
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true }, secondsPerFrame: 1f / 3f);
        play.Hunt(1);
    }

    [Fact]
    public void Without_a_server_the_game_ends_with_a_word()
    {
        using var play = Begin();
        play.Server.Server.Faults.RefuseConnects = true;
        Client.DisconnectClient(reconnectEnabled: true);
        // The way back ends with the game, at the latest in the frame after that.
        play.Until(static () => GlobalManager.Instance.Quitted && !Client.IsReconnectFlow, secondsPerFrame: 1f / 3f);
    }

    /// <summary>
    /// The server can be reached but turns the login down, so trying again is no way out and the
    /// game must quit.
    /// </summary>
    [Fact]
    public void A_refused_login_ends_the_game_as_well()
    {
        using var play = Begin();
        play.Server.Server.Faults.Refuse(nameof(ReqLoginWithKorvath), eErrorCode.DataBaseError);
        Client.DisconnectClient(reconnectEnabled: true);
        play.Until(static () => GlobalManager.Instance.Quitted);
    }

    [Fact]
    public void Whoever_is_sent_away_stays_away()
    {
        using var play = Begin();
        play.Server.Server.Faults.Push(new NtfKick { Reason = "Closing time", Message = "See you tomorrow." });
        play.Until(static () => GlobalManager.Instance.Quitted);
        // Closes the line for good after the kick, which would otherwise be the usual reason to
        // reconnect.
        Do(() => play.Server.Server.DisposeAsync().AsTask());
        play.Until(static () => !Client.IsConnect);
        // Sixty frames leave time for an unwanted reconnect to begin.
        play.Game.Host.Run(60);
        Assert.False(Client.IsReconnectFlow);
    }

    /// <summary>The box may have shown another message before.</summary>
    [Fact]
    public void Whoever_is_sent_away_reads_why_and_says_OK()
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        // Leaves another button text in the box, so the check for OK proves that the kick sets its
        // own.
        SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, "UI_Hud_NoWay_Title", "UI_Hud_NoWay_Desc", "UI_Hud_NoWay_Back", "")!.ClosePopup();
        play.Game.Host.RunSeconds(1f);
        play.Server.Server.Faults.Push(new NtfKick { Reason = "Closing time", Message = "See you tomorrow." });
        play.Until(static () => Screen.Message is not null);
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "SentAway.png"));
        Assert.Equal("OK", Screen.FindControl<Button>(Screen.Message!.Control)?.Text);
    }

    /// <summary>
    /// The other device logs in with the same account. The first must lose its connection without
    /// reconnecting, or the two would keep throwing each other out.
    /// </summary>
    [Fact]
    public void A_second_device_takes_the_place_of_the_first()
    {
        using var play = Begin();
        var account = Client.PID;
        var other = Do(play.Server.Connect);
        Do(() => other.LogIn(account));
        play.Until(static () => !Client.IsConnect);
        play.Game.Host.Run(60);
        Assert.False(Client.IsReconnectFlow);
        Assert.NotEmpty(Do(() => other.Select()));
        Do(() => other.DisposeAsync().AsTask());
    }

    /// <summary>
    /// The first case splits messages into single bytes, the second delays them by 30 milliseconds.
    /// </summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 30)]
    public void Slow_lines_do_no_harm(bool isByteByByte, int delay)
    {
        using var play = BeginWith(faults =>
        {
            faults.IsByteByByte = isByteByByte;
            faults.Delay = TimeSpan.FromMilliseconds(delay);
        });
        play.Hunt(5);
        Assert.True(Player.BrevansData.GetGoods(eDefineGoods.Gold) > 0);
    }

    [Fact]
    public void Two_players_dont_get_into_each_others_way()
    {
        using var play = Begin();
        var other = Do(() => play.Server.Join("Pebbin"));
        // Runs beside the hunt, and each answer must carry the serial just asked for, so an answer
        // meant for the other player would show.
        var theirs = Task.Run(async () =>
        {
            for (var round = 1; round <= 50; round++)
                Assert.Equal(round, (await other.Ask<AnsDrop>(new ReqDrop { Drops = [(round, Capling)] })).Drops.Single().Serial);
        });
        for (var round = 0; round < 20; round++) play.Hunt(1);
        // Waiting for the task also brings its failed assertions into this test.
        Do(() => theirs);
        Assert.Equal("Honeymoor", Player.BrevansData.Name);
        Assert.NotEqual(other.Entity.KID, Client.KID);
        Do(() => other.DisposeAsync().AsTask());
    }
}
