/*
 * Checks what DataManager keeps around the game itself: the server's clock, what outlives a
 * connection, language, mail and notices, configurations and the camera. Tests act on
 * DataManager.Instance and look at its state, at the log or at what remains after _game.Restart.
 * Time comes from RunFrame, whose seconds move the server's clock. Some tests change state that is
 * shared more widely, such as the current culture or the server zone, and set it back at the end
 * of its use.
 */
using System.Globalization;
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Player;

public sealed class DataManagerTests : IDisposable
{
    private readonly PlayerGame _game = new();

    /// <summary>
    /// Looked up at each use instead of being held, so a test that restarts the game goes on with
    /// the current instance.
    /// </summary>
    private static DataManager Player => DataManager.Instance;

    [Fact]
    public void The_servers_clock_runs_on_without_losing_time()
    {
        Player.SetServerTime(Now);
        Assert.Equal(Now, Player.CurrentServerTime);
        // The frames last 16.4, 16.6 and 20 ms, together 53. Cutting each one to whole
        // milliseconds would give 52.
        foreach (var seconds in (float[])[0.0164f, 0.0166f, 0.02f]) _game.RunFrame(1, seconds);
        Assert.Equal(Now.AddMilliseconds(53), Player.CurrentServerTime);
        // The scale of the game's clock must not touch the server's time. The frames are shorter
        // than a millisecond as well: 100,000 of 0.4 ms must still add up to 40 seconds.
        _game.Game.Runtime.Clock.Scale = 5;
        _game.RunFrame(100_000, 0.0004f);
        Assert.Equal(Now.AddMilliseconds(53 + 40_000), Player.CurrentServerTime, TimeSpan.FromMilliseconds(2));
    }

    [Fact]
    public void Rewards_of_the_day_come_back_with_the_next_day()
    {
        // Only two minutes lie between the two times, but midnight is among them, so the date
        // decides and not the time passed. The case a year back shows that the same day and month
        // are not taken for today.
        Player.RankRewardDateTime = Now.Date.AddMinutes(-1);
        Player.SetServerTime(Now.Date.AddMinutes(1));
        Assert.True(Player.IsRankRewardEnabled());
        Player.RankRewardDateTime = Now;
        Assert.False(Player.IsRankRewardEnabled());
        Player.RankRewardDateTime = Now.AddYears(-1);
        Assert.True(Player.IsRankRewardEnabled());
    }

    [Fact]
    public void The_next_connection_begins_without_the_old_state()
    {
        Player.SetBrevansData(new BrevansDataPacket { KID = 3 });
        Player.SetBrevansDataList([new() { KID = 1 }]);
        Player.SetHeroDataList([new() { TID = 1100101 }]);
        Player.UpdateItems([new() { TID = 2101, Stack = 1 }]);
        Player.AddMailList([new() { ID = Guid.NewGuid(), TID = 1, LimitTime = Now.AddDays(1) }]);
        Player.SaveMail(new MailData { ID = Guid.NewGuid(), TID = 1, LimitTime = Now.AddDays(1) });
        Player.MonsterEssences.Set(1, 1);
        Player.AnnounceData.CopyFrom(Wire(new NtfAnnouncement { Announcement = new() { Message = "Hi", IntervalSec = 4 } }).Announcement);
        // Lists, items, essences and the announcement are emptied, and Items even becomes null.
        // The player's own data keeps its KID of 3, and the archived mail stays, as it is not the
        // server's.
        Player.ClearServerData();
        Assert.Equal((0, 0, null, 0, 0, "", 3),
            (Player.BrevansDataList.Count, Player.HeroDataDict.Count, Player.Items, Player.MailDataList.Count, Player.MonsterEssences.MaxStack(),
                Player.AnnounceData.Message, Player.BrevansData.KID));
        Assert.Single(Player.MailSaveData!.GetMailDataList());
        // A frame has to run on the emptied state without an error, although there are no items
        // any more.
        _game.RunFrame();
        Assert.Empty(_game.Game.Host.Errors);
    }

    [Fact]
    public void Another_language_brings_its_texts()
    {
        // Language 10 is the current one, so setting it again announces nothing.
        _game.Expect(() => Player.LanguageID = 10);
        _game.Game.Wait(TableManager.Instance.LoadTextAsync);
        var count = TableManager.Instance.TextTableData.Count;
        _game.Game.Wait(() =>
        {
            Player.LanguageID = 15;
            return Task.CompletedTask;
        });
        // Setting the language only starts the change: right after it the old texts are still in
        // place, until Language is logged.
        Assert.Equal("Options", Texts.Find("UI_Hud_Option"));
        _game.Game.Until(() =>
        {
            // Whoever looks meanwhile finds all texts, of the old language or the new one.
            Assert.Equal(count, TableManager.Instance.TextTableData.Count);
            return _game.Log.Contains("Language");
        });
        Assert.Equal("Optionen", Texts.Find("UI_Hud_Option"));
        Assert.Equal(("de", "Deutsch", 15), (Player.LanguageCode, Player.LanguageName, PrefsManager.GetLanguage()));
        // An unknown language falls back to 10.
        Player.LanguageID = 9999;
        Assert.Equal(10, Player.LanguageID);
    }

    /// <summary>
    /// English takes the date form of the system if that is English too, so en-GB writes the day
    /// first. On a German system it falls back to the month first.
    /// </summary>
    [Theory]
    [InlineData("en-US", "6/17/2026")]
    [InlineData("en-GB", "17/06/2026")]
    [InlineData("de-AT", "6/17/2026")]
    public void Numbers_and_dates_follow_the_games_language_not_the_systems(string system, string englishDate)
    {
        // Where the runtime has no culture data, German is written with a decimal point, and the
        // test could tell nothing.
        Assert.SkipWhen(CultureInfo.GetCultureInfo("de").NumberFormat.NumberDecimalSeparator == ".", "This machine writes all languages alike.");
        var before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(system);
            var (english, german) = ((10, "Lv. 1234.5", $"1,234.5 {englishDate}"), (15, "Lv. 1234,5", "1.234,5 17.06.2026"));
            // English comes a second time to show that nothing German is left behind after
            // switching back.
            foreach (var (language, text, written) in (ReadOnlySpan<(int, string, string)>)[english, german, english])
            {
                PrefsManager.SetLanguage(language);
                _game.Game.Wait(TableManager.Instance.LoadTextAsync);
                Assert.Equal((text, written), (Texts.Format("UI_Common_Text_1", 1234.5), string.Create(Texts.Culture, $"{1234.5:N1} {Now:d}")));
            }
        }
        finally
        {
            // The culture belongs to the thread and not to the game, so it is restored even when
            // an assertion fails.
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void The_games_fonts_can_write_the_numbers_of_every_language_and_all_count_the_same_years()
    {
        var written = CultureInfo.GetCultures(CultureTypes.NeutralCultures).Select(static language => Languages.CultureOf(language.Name))
            .Select(static culture => string.Create(culture, $"{culture.Name} {-1234567.5:N1} {Now:yyyy}"));
        // Allowed are an ASCII minus, ASCII digits, comma, point and the no-break space, and the
        // year has to be 2026. A culture with its own digits fails, and so does one with a
        // Buddhist calendar, which would write 2569.
        Assert.All(written, static line => Assert.Matches(@"^\S* -[0-9,.\u00A0]+ 2026$", line));
    }

    [Fact]
    public void Claimed_mail_moves_into_the_archive_once()
    {
        var id = Guid.NewGuid();
        var packet = new MailDataPacket { ID = id, TID = 1, LimitTime = Now.AddDays(2), CustomRewards = [(1, 2, 300)] };
        var older = new MailDataPacket { ID = Guid.NewGuid(), TID = 1, LimitTime = Now.AddDays(2), CreateTime = Now.AddDays(-9) };
        var over = new MailDataPacket { ID = Guid.NewGuid(), TID = 1, LimitTime = Now.AddDays(-1) };
        packet.CreateTime = Now;
        // The expired mail is dropped on arrival, and the rest is ordered with the newest first.
        Player.AddMailList(Wire(new AnsMail { Mails = [older, over, packet] }).Mails);
        packet.CustomRewards.Clear();
        packet.Title = "New";
        // The same ID comes again with a new title and no rewards. The title is taken over, the
        // reward of 300 is kept, and no second mail appears.
        Player.AddMailList(Wire(new NtfAddMail { Mails = [packet] }).Mails);
        Assert.Equal([id, older.ID], Player.MailDataList.Select(static mail => mail.ID));
        Assert.Equal(("New", 300), (Player.MailDataList[0].Title, Player.MailDataList[0].CustomRewards[0].value));
        // Claiming takes the mail out of the list and puts it into the archive, and an unknown ID
        // is passed over. Saving the same ID again adds nothing and does not replace the entry, as
        // its title after the restart shows.
        Player.SetMailState([id, Guid.Empty], MailStateType.Reward);
        Player.SaveMail(new MailData { ID = id });
        Assert.Equal((1, 1), (Player.MailDataList.Count, Player.MailSaveData!.GetMailDataList().Count));
        _game.RunFrame();
        _game.Restart();
        Assert.Equal("New", Assert.Single(Player.MailSaveData!.GetMailDataList()).Title);
        Player.DeleteAllMail();
        Assert.Empty(Player.MailSaveData.GetMailDataList());
    }

    [Fact]
    public void Notices_stay_read_while_the_server_has_them()
    {
        var (id, gone) = (Guid.NewGuid(), Guid.NewGuid());
        // Both notices were read earlier. Only a full list from the server may forget one that is
        // missing from it, which happens to gone further down.
        Player.MailSaveData!.GetNoticeList().AddRange([id, gone]);
        // One that comes by itself says nothing about the others.
        Player.AddNoticeList(Wire(new NtfAddNotice { Notice = [new() { ID = Guid.NewGuid() }] }).Notice, areAll: false);
        Assert.Equal([id, gone], Player.MailSaveData.GetNoticeList());
        Player.AddNoticeList(Wire(new AnsNotice { Notice = [new() { ID = id }, new() { ID = Guid.NewGuid() }] }).Notice, areAll: true);
        Assert.Equal([id], Player.MailSaveData.GetNoticeList());
        Assert.Equal(MailStateType.Read, Player.NoticeDataList.Find(notice => notice.ID == id)!.State);
    }

    [Theory]
    [InlineData(1, 20_000 * 24 * 60, "4")]
    [InlineData(1, -1, "5")]
    [InlineData(1, 29 * 60, "1 1")]
    [InlineData(1, 119, "2 1")]
    [InlineData(2, 59, "3 59")]
    public void Mail_tells_how_long_it_stays(long tID, int minutes, string text)
    {
        TableManager.Instance.TextTableData.ClearTable();
        // The texts are replaced by their own numbers, so the result shows which one was chosen.
        // Parts of a unit are dropped: 29 hours are 1 day and 119 minutes are 1 hour. Text 4
        // stands for a limit very far off, text 5 for one that has passed.
        for (var i = 1; i <= 5; i++) TestTexts.Add(($"UI_Mail_ExipireDay_{i}", i < 4 ? $"{i} {{0}}" : $"{i}"));
        Assert.Equal(text, Player.GetMailExpireText(new MailData { TID = tID, LimitTime = Player.CurrentServerTime.AddMinutes(minutes) }));
    }

    [Fact]
    public void Configurations_lead_to_the_servers()
    {
        _game.Game.Runtime.Services.Add(new BuildSettings { LiveBaseUrl = "https://live/", DevelopmentBaseUrl = "https://dev/", MarketUrl = "https://store/" });
        // Two entries have the type real, and the first is taken. Keys that are not known, such as
        // More, are ignored.
        Player.ServerListConfig = ServerListConfig.Read(
            """{"ServerList":[{"Type":"real","Address":"one.example","Port":5,"RemoteLoadPath":"https://files/","AssetVersion":"2"},{"Type":"real"},{"Type":"dev_ftp"}],"More":1}""");
        Assert.Equal(("one.example", 5, "https://files/bundle/android/2"), (Player.IP, Player.Port, Player.GetBundleUrl));
        Assert.StartsWith("https://live/real/android/", DataManager.CDNUrl);
        DataManager.ServerZone = "dev_ftp";
        // The new zone changes the base address at once, but the chosen server is held until
        // ResetCurrentServerInfo. After that the bare dev_ftp entry applies, with the default
        // address and port and no bundle path.
        Assert.Equal(("one.example", "https://dev/"), (Player.IP, DataManager.BaseUrl));
        Player.ServerListConfig.ResetCurrentServerInfo();
        Assert.Equal(("127.0.0.1", 14000, ""), (Player.IP, Player.Port, Player.GetBundleUrl));
        DataManager.ServerZone = "real";

        Player.CDNConfig = CDNConfig.Read("""{"ForcedUpdate":true,"EnableWatermark":true,"WatermarkRemovePids":["staff"]}""");
        // Values missing from the text keep their defaults: crash reports on, 3600 and the zone
        // dev.
        Assert.Equal((true, true, 3600, "dev"),
            (Player.CDNConfig.ForcedUpdate, Player.CDNConfig.CrashReport, Player.CDNConfig.HxTime, Player.CDNConfig.KorvathS.Zone));
        Assert.Equal("https://store/", Player.MarketUrl);
        // The watermark is shown to everyone but the players on the list, so the same
        // configuration gives another answer once the PID is staff.
        Assert.True(((IPlayerState)Player).ShowsWatermark);
        Player.PID = "staff";
        Assert.False(((IPlayerState)Player).ShowsWatermark);
    }

    /// <summary>
    /// Values out of range, of the wrong type or leading to other places are refused, and so is
    /// null where leaving the key out would give a default. Broken JSON must end in the same
    /// InvalidDataException, so callers have one failure to handle. The quotes in the check matter:
    /// PathServerList does not match it and goes to CDNConfig.
    /// </summary>
    [Theory]
    [InlineData("""{"ServerList":[{"Port":70000}]}""")]
    [InlineData("""{"ServerList":[{"Port":"5"}]}""")]
    [InlineData("""{"ServerList":[{"Address":"a b"}]}""")]
    [InlineData("""{"ServerList":[{"RemoteLoadPath":"file:///etc"}]}""")]
    [InlineData("""{"ServerList":[{"AssetVersion":"../../x"}]}""")]
    [InlineData("""{"PathServerList":"//other/list"}""")]
    [InlineData("""{"MarketUrl":"javascript:x"}""")]
    [InlineData("""{"HxTime":-1}""")]
    [InlineData("""{"ServerList":null}""")]
    [InlineData("""{"ServerList":[null]}""")]
    [InlineData("""{"ServerList":[{"Type":null}]}""")]
    [InlineData("""{"KorvathS":null}""")]
    [InlineData("""{"LiveMirrorPids":[null]}""")]
    [InlineData("null")]
    [InlineData("{")]
    public void Configurations_that_lead_nowhere_are_refused(string json) =>
        Assert.Throws<InvalidDataException>(() => json.Contains("\"ServerList\"", StringComparison.Ordinal)
            ? (object)ServerListConfig.Read(json)
            : CDNConfig.Read(json));

    [Fact]
    public void The_camera_is_remembered_for_each_kind_of_map()
    {
        Player.CameraNum = 3;
        // Without a map there is no kind to remember the choice for, so the 3 is not kept. Later
        // the 3 is set in the tower, and the field still answers 0.
        Assert.Equal(0, Player.CameraNum);
        _game.World.MapTable = new TableMap { MapType = eDefineMapType.Tower };
        Player.CameraNum = 3;
        _game.World.MapTable = new TableMap { MapType = eDefineMapType.Field };
        Assert.Equal(0, Player.CameraNum);
    }

    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        Player.SetBrevansData(new BrevansDataPacket { KID = 1, MapTID = 1 });
        Player.BrevansData.SetGoods(eDefineGoods.ArenaTicket, 1);
        Quests.SetQuestList([new() { TID = 10002 }, new() { TID = 11010 }]);
        // These frames come first so that work done once after the data arrives is over before the
        // measured hundred begin.
        _game.RunFrame(100);
        Assert.Equal(0, Allocations.Of(() => _game.Game.Host.Run(100)));
    }

    public void Dispose() => _game.Dispose();
}
