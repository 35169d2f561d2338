/*
 * Plays the banners of the field on a canvas of its own and checks how they look, when they leave
 * and how they hold back popups. A banner is begun with PlayAnimation and, for rank banners, asked
 * to leave by a second call whose second argument is false. Tests then run frames and read
 * IsShown, the opacity or the log, in which requests to the server start with ">". The player
 * starts on the rank in Rank, so a banner for another rank means a real move.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Tests.Features.Economy.Rewards;
using Honeymoor.Game.Tests.Player;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Field.Popups;

/// <summary>Banners lead from rank to rank. The server only notes what it is asked.</summary>
public sealed class BannerTests : IDisposable
{
    private const long Rank = 34;

    private readonly PlayerGame _game = new();
    private readonly Control _canvas = new Control(UIManager.RootCanvasName).With(new Canvas());

    public BannerTests()
    {
        // Reading the save brought back the few texts of the title.
        _game.Game.Wait(() => TableManager.Instance.LoadTextAsync());
        HuntingPlayer.Fill(Rank);
        _game.Game.Host.Scene.Add(_canvas);
        _game.TakeLog();
    }

    private static long MapID => PlayerGame.Player.MapID;

    /// <summary>
    /// Each entry is a delegate, so placing the banner and reading MapID wait until the test plays
    /// it, when the constructor has already filled the player.
    /// </summary>
    public static TheoryData<string, Action<Control>> Banners => new()
    {
        {
            nameof(BossAppearAnimator), canvas =>
            {
                var banner = canvas.Place<BossAppearAnimator>();
                banner.SetData(1300001, MapID, Rank);
                banner.PlayAnimation();
            }
        },
        {
            nameof(RankUpAnimator), canvas =>
            {
                // The rank-up is written to the player before the two banners that celebrate it
                // begin.
                PlayerGame.Player.SetMapRankUp(Rank, new());
                canvas.Place<RankUpAnimator>().PlayAnimation(true, true, -1, 0f);
                canvas.Place<RankUpRewardAnimator>().PlayAnimation(true, SampleRewards.Packet(items: 3), "");
            }
        },
        { nameof(RankChangeAnimator), canvas => canvas.Place<RankChangeAnimator>().PlayAnimation(true, true, MapID, 20, -1, 0f, null, "") },
        { nameof(EventBossAnimator), canvas => canvas.Place<EventBossAnimator>().PlayAnimation(13202, 2) },
        { nameof(TimeOutAnimator), canvas => canvas.Place<TimeOutAnimator>().PlayAnimation() },
    };

    [Theory]
    [MemberData(nameof(Banners))]
    public void Each_banner_is_whole(string name, Action<Control> play)
    {
        play(_canvas);
        _game.Game.Host.RunSeconds(0.35f);
        // The picture is saved before the check, so it is there to look at when the check fails.
        _game.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Banners", name + ".png"));
        Assert.Empty(ScreenCheck.FindFaults(_game.Game));
    }

    [Fact]
    public void A_request_names_whom_it_is_about_once()
    {
        var banner = _canvas.Place<EventBossAnimator>();
        banner.PlayAnimation(13202, 2);
        // Compares the complete list of labels, so a name that is written twice fails.
        Assert.Equal(["Level 2", Texts.Find("Wanted_Name_13202")], banner.Object.Below().OfType<Label>().Select(static label => label.Text));
    }

    [Fact]
    public void A_rank_change_enters_the_map_and_leaves_when_the_field_is_ready()
    {
        var banner = _canvas.Place<RankChangeAnimator>();
        banner.PlayAnimation(true, true, MapID, 20, -1, 0f, null, "");
        // Asked to leave before any frame has run, the banner must remember the request and not
        // act on it yet.
        banner.PlayAnimation(true, false, 0, 0, -1, 0f, null, "");
        _game.RunFrame(60);
        Assert.True(banner.IsShown, "It mustn't go before it has taken the step.");

        // Two requests to go are one, and so is a late one.
        banner.PlayAnimation(true, false, 0, 0, -1, 0f, null, "");
        banner.PlayAnimation(true, false, 0, 0, -1, 0f, null, "");
        _game.RunFrame(6);
        // Taken six frames into the fade. If the late request started the fade anew, the opacity
        // two frames later wouldn't be lower by at least 0.01.
        var opacity = banner.Control.Opacity;
        banner.PlayAnimation(true, false, 0, 0, -1, 0f, null, "");
        _game.RunFrame(2);
        Assert.InRange(banner.Control.Opacity, 0f, opacity - 0.01f);
        var log = _game.RunFrame(60);
        Assert.False(banner.IsShown);
        // Repeated requests to leave must not make the field check for its boss more than once.
        Assert.Single(log, "CheckAutoBossMonsterSpawn");
    }

    [Fact]
    public void What_a_called_monster_brought_can_be_read()
    {
        var banner = _canvas.Place<RankChangeAnimator>();
        banner.PlayAnimation(true, true, MapID, Rank, -1, 0f, SampleRewards.Packet(items: 3), "");
        _game.RunFrame(40);
        banner.PlayAnimation(true, false, 0, 0, -1, 0f, null, "");
        _game.RunFrame(80);
        // The banner that carries rewards is still fully opaque 80 frames after it was asked to
        // leave, which gives time to read them; it is gone 60 frames later.
        Assert.Equal(1f, banner.Control.Opacity);
        _game.RunFrame(60);
        Assert.False(banner.IsShown);
    }

    [Fact]
    public void A_change_to_where_the_player_is_asks_nobody()
    {
        // Map and rank are those the player already has, so no EnterMap request goes out, while
        // MapRankUpdate must still be announced.
        _canvas.Place<RankChangeAnimator>().PlayAnimation(true, true, MapID, Rank, -1, 0f, null, "");
        var log = _game.RunFrame(60);
        Assert.Contains("MapRankUpdate", log);
        Assert.DoesNotContain(log, static line => line.StartsWith(">EnterMap", StringComparison.Ordinal));
    }

    [Fact]
    public void A_refused_change_takes_its_banner_away()
    {
        // Cutting the connection makes the server refuse the move. Nobody asks the banner to leave
        // here, so it has to go by itself.
        _game.IsConnected = false;
        var banner = _canvas.Place<RankChangeAnimator>();
        banner.PlayAnimation(true, true, MapID, 20, -1, 0f, null, "");
        _game.RunFrame(120);
        Assert.False(banner.IsShown);
    }

    [Fact]
    public void Popups_wait_until_a_new_rank_is_celebrated()
    {
        // AutoClose is off, so only the banner can be what takes this popup away.
        var open = _canvas.Place(new CommonRewardPopup { GroupID = 1, AutoClose = false });
        open.OpenPopup();
        _game.RunFrame();
        var banner = _canvas.Place<RankUpAnimator>();
        banner.PlayAnimation(true, true, -1, 0f);
        // No frame runs in between: the banner clears the open popup in the very call that starts
        // it.
        Assert.False(open.IsActive);
        // Opened while the banner plays, it is held back until the banner has left.
        var late = _canvas.Place(new CommonRewardPopup { GroupID = 1, AutoClose = false });
        late.OpenPopup();
        Assert.False(late.IsActive);

        _game.RunFrame(60);
        banner.PlayAnimation(true, false, -1, 0f);
        _game.RunFrame(60);
        Assert.True(late.IsActive);
    }

    [Fact]
    public void Popups_come_one_by_one_after_a_new_rank()
    {
        // OpenPopup is never called on this one; the appended quests alone bring it up. It shares
        // group 1 with the waiting popup, so only one of them may show.
        var quests = _canvas.Place(new QuestRewardPopup { GroupID = 1, AutoClose = false });
        quests.AppendData(10_001, 1);
        quests.AppendData(10_002, 1);
        var waiting = _canvas.Place(new CommonRewardPopup { GroupID = 1, AutoClose = false });
        waiting.OpenPopup();
        _game.RunFrame();

        var banner = _canvas.Place<RankUpAnimator>();
        banner.PlayAnimation(true, true, -1, 0f);
        _game.RunFrame(60);
        banner.PlayAnimation(true, false, -1, 0f);
        _game.RunFrame(60);
        // The quest rewards come first, and the other popup follows only after they are closed.
        Assert.Equal((true, false), (quests.IsActive, waiting.IsActive));

        quests.ClosePopup();
        _game.RunFrame();
        Assert.True(waiting.IsActive);
    }

    public void Dispose()
    {
        // Errors logged by the host don't throw by themselves, so a test that passed its own
        // checks can still fail here.
        Assert.Empty(_game.Game.Host.Errors);
        _game.Dispose();
    }
}
