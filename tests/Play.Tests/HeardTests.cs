/*
 * Plays the field and reads what reaches the test publisher's log records, on the good path and
 * when connections are refused. Wait and Of pick records by their two log numbers and return the
 * described content. Other tests replace the video service with Theatre, kill and restart the game
 * with its saved logs, search written files for secrets, or measure allocations. Logs arrive some
 * frames after their cause, so the tests wait for them with Until.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Honeymoor.Engine;
using Honeymoor.Game.Features.Economy.Shows;
using Honeymoor.Game.Field;
using Honeymoor.Game.Service;
using Korvath.CrashReporter.Mobile;
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>What the publisher hears of a game that is played, over real connections.</summary>
public sealed class HeardTests
{
    /// <summary>
    /// Compared as a sequence, so the order of the members matters as well as their names.
    /// </summary>
    private static readonly string[] BossKeys =
    [
        "ServerGroup", "MapTID", "Rank", "BrevansLv", "Deck", "StageResult", "CombatPower", "InfluenceTID", "Attack", "Defense", "Health", "TopMapRank",
    ];

    private static WorldManager World => WorldManager.Instance;

    [Fact]
    public void Lost_fights_and_shows_are_told_as_they_happen()
    {
        using var play = Begin(isHunting: true, isOnNetwork: true);
        play.EnterField();
        Wait(play, 1, 10);
        World.ChangeAutoBossSummon(true, raiseEvent: true);
        GameScene.ProcessAutoBossSummon();
        play.Until(static () => World.BossRemainTimerStarted);
        // Lets the boss's time run out almost at once, so the fight is lost without being played
        // to its end. The record must then carry StageResult 3.
        World.BossRemainTime = 0.01f;
        var boss = Wait(play, 3, 13);
        Assert.Equal(BossKeys, boss.EnumerateObject().Select(static member => member.Name));
        Assert.Equal((Player.MapID, 3), (boss.GetProperty("MapTID").GetInt64(), boss.GetProperty("StageResult").GetInt32()));
        // Deck is a string that itself holds JSON and has to be parsed a second time.
        var hero = JsonDocument.Parse(boss.GetProperty("Deck").GetString()!).RootElement.GetProperty("Heroes")[0];
        Assert.Equal(
            ["HeroTID", "Slot", "Level", "Grade", "RuneTID", "CostumeTID", "StatusDeltas"], hero.EnumerateObject().Select(static member => member.Name));
        // The popup counts down by itself.
        play.Until(static () => !World.Pause);

        List<string> told = [];
        AdManager.Instance.ShowRewardVideo(_ => told.Add("first"), null, 7, 1, "Kitchen");
        Assert.True(World.Pause);
        // Closed before its end, this show must pay nothing: "first" is missing from the list
        // checked below.
        Screen.Find<PuppetShowPopup>()!.OnClickClose();
        play.Until(static () => !World.Pause);
        AdManager.Instance.ShowRewardVideo(
            _ =>
            {
                told.Add("second");
                // The next show starts inside the reward callback of the one before. The pause
                // must hold across that change, which is checked as soon as "second" has been
                // told.
                AdManager.Instance.ShowRewardVideo(_ => told.Add("third"), null, 7, 3, "Kitchen");
            },
            null, 7, 2, "Kitchen");
        play.Until(() => told.Count == 1);
        Assert.True(World.Pause);
        play.Until(() => told.Count == 2);
        Assert.Equal(["second", "third"], told);
        Assert.False(World.Pause);
        Wait(play, 12, 2);
        // Three shows were started but only two seen to the end, so exactly two rewarded events
        // may arrive.
        play.Until(() => Of(play, 12, 1).Count(static log => log.GetProperty("AdEventName").GetString() == "RewardedVideoAdRewardedEvent") == 2);
    }

    [Fact]
    public void However_a_show_ends_the_fight_goes_on_and_a_reward_comes_once()
    {
        var theatre = new Theatre();
        // The service is exchanged in equip, before the game runs, so its shows end only when the
        // test raises an event.
        using var play = Begin(isHunting: true, equip: runtime => runtime.Services.Add<IRewardedVideoService>(theatre));
        play.EnterField();
        (VideoEvent[] End, string Told)[] endings =
        [
            ([new(VideoMoment.Closed)], ""),
            ([new(VideoMoment.ShowFailed, 509, "There is none.")], ""),
            ([new(VideoMoment.ShowFailed, 1055, "It took too long.")], "failed"),
            ([new(VideoMoment.ShowFailed, 1056, "It wasn't ready.")], "failed"),
            ([new(VideoMoment.ShowFailed, 42, "Who knows.")], ""),
            ([new(VideoMoment.Closed), new(VideoMoment.Rewarded), new(VideoMoment.Rewarded)], "paid"),
            ([new(VideoMoment.Rewarded), new(VideoMoment.Closed)], "paid"),
        ];
        // Codes 1055 and 1056 call the failure callback, while 509, 42 and a plain close call
        // neither. A reward pays once, whether it comes before or after the close, and also when
        // it is raised twice.
        foreach (var (end, expected) in endings)
        {
            List<string> told = [];
            AdManager.Instance.ShowRewardVideo(_ => told.Add("paid"), () => told.Add("failed"), 7, 1, "Kitchen");
            Assert.True(World.Pause);
            Array.ForEach(end, theatre.Raise);
            // The callbacks are joined in order, so a double payment would read "paid paid". Raise
            // runs its handlers directly, so no frame is needed before the check.
            Assert.Equal((expected, false), (string.Join(' ', told), World.Pause));
            // An open pause flag alone doesn't prove that the fight goes on; the simulation must
            // also count further within five frames.
            var tick = SimulationManager.Instance.Context.Tick;
            play.Game.Host.Run(5);
            Assert.True(SimulationManager.Instance.Context.Tick > tick);
        }
        // Two of the seven endings pay, and only those may be counted.
        Assert.Equal(2, Player.AccuCountData.GetCount(eDefineAccuCountDataType.SpecialConditionADCount));
    }

    /// <summary>The server is away for an hour, and the program is killed while it sends what has gathered.</summary>
    [Fact]
    public void Every_log_arrives_in_the_end()
    {
        const int count = 60;
        Dictionary<string, byte[]> saved;
        List<(int Number, string Key)> arrived = [];
        using (var play = Begin(isHunting: true, isOnNetwork: true))
        {
            play.EnterField();
            var faults = play.Server.Server.Platform.Faults;
            var logs = Path.Combine(play.Game.Folder, "logs");
            // From here no connection succeeds, so the logs have to gather in the folder.
            faults.RefuseConnects = true;
            World.SetPause(true);
            for (var minute = 0; minute < 60; minute++)
            {
                // Type 99 marks the logs of this test, and the minute from 0 to 59 tells them
                // apart.
                ZED5Manager.Instance.SendFunnelGameLog(99, minute);
                // The server's clock and the game move on by the same minute, so an hour passes on
                // both sides.
                play.Server.Clock.Advance(TimeSpan.FromMinutes(1));
                play.Game.Host.RunSeconds(60f, 5f);
            }
            // Others lie there as well, while one of these may still be on its way.
            play.Until(() => Directory.Exists(logs) && Directory.GetFiles(logs, "*.dat")
                .Select(static file => Regex.Match(Read(file), "\"FunnelType\":99,\"FunnelSubType\":[0-9]+"))
                .Where(static log => log.Success).DistinctBy(static log => log.Value).Count() == count);
            var sender = ServiceFactory.GetService().GetLog().GetRetransmitter();
            faults.RefuseConnects = false;
            // The copy below has to be taken while the sender is at work, as that is the state a
            // killed program leaves on the disk. Before or after that the test would show nothing
            // about a broken transfer.
            play.Until(() => sender.LogState == RetransmitLogState.Running, secondsPerFrame: 5f);
            saved = Directory.GetFiles(logs, "*.dat").ToDictionary(static file => Path.GetFileName(file), File.ReadAllBytes);
            // It may have arrived all the same.
            play.Until(() => sender.LogState != RetransmitLogState.Running);
            // The records belong to this play's server, so they must be gathered before the play
            // is disposed.
            Collect(play);
        }
        // Puts the saved files into the new game's folder before it starts, as if the same device
        // were switched on again.
        using var next = Begin(isHunting: true, isOnNetwork: true, equip: runtime =>
        {
            var logs = Directory.CreateDirectory(Path.Combine(runtime.Services.Get<Device>().DataFolder, "logs")).FullName;
            foreach (var (name, bytes) in saved) File.WriteAllBytes(Path.Combine(logs, name), bytes);
        });
        // Each check adds all records of the server again, so the list fills with repeats. Only
        // the distinct numbers tell whether all 60 have come.
        next.Until(() =>
        {
            Collect(next);
            return arrived.DistinctBy(static log => log.Number).Count() == count;
        }, secondsPerFrame: 1f);
        // A log sent in both runs must keep its key. One that came back under a new key would make
        // 61 keys for 60 numbers, and two logs sharing a key would make 59.
        Assert.Equal(count, arrived.DistinctBy(static log => log.Key).Count());

        // Other records have no FunnelType, hence the careful lookup before the comparison with
        // 99.
        void Collect(Play play) => arrived.AddRange(play.Server.Server.Platform.Logs.Records
            .Where(static log => log.GetProperty("I_LogDes").TryGetProperty("FunnelType", out var type) && type.GetInt32() == 99)
            .Select(static log => (log.GetProperty("I_LogDes").GetProperty("FunnelSubType").GetInt32(), log.GetProperty("I_LogKey").GetString()!)));
    }

    [Fact]
    public void Nothing_that_opens_an_account_is_told_or_written()
    {
        LogFile? file = null;
        using var play = Begin(server =>
        {
            // Turns the service's own log on, so that its lines reach log.txt and are searched
            // too.
            server.Server.Documents.Configuration["KorvathS"]!["UseLog"] = true;
            return Task.FromResult<string?>(null);
        }, isHunting: true, isOnNetwork: true, equip: runtime =>
        {
            // Attached in equip, so the file also holds what is logged while the game starts and
            // signs in.
            file = new LogFile(Path.Combine(runtime.Services.Get<Device>().DataFolder, "log.txt"), TimeProvider.System);
            runtime.Log.Written += file.Write;
        });
        play.EnterField();
        var service = ServiceFactory.GetService();
        var secrets = (string[])[service.GetPlayer().GetAccessToken()!, service.GetDeviceInfo().GetDeviceKey()];
        // A very short value could turn up in the files by chance, and its search would mean
        // little.
        Assert.All(secrets, static secret => Assert.True(secret.Length > 8));
        Wait(play, 1, 10);
        // Refused connections keep the next log on the disk, so there is a file in the folder to
        // look into.
        play.Server.Server.Platform.Faults.RefuseConnects = true;
        ZED5Manager.Instance.SendFunnelGameLog(99, 0);
        // The message carries both secrets on purpose; the crash file has to exist and yet hold
        // neither.
        KVCrashReporterMobile.LogHandledException(new InvalidOperationException($"Refused with {string.Join(" and ", secrets)}"));
        play.Until(() => Directory.Exists(Path.Combine(play.Game.Folder, "logs")) && Directory.GetFiles(Path.Combine(play.Game.Folder, "logs")).Length > 0);

        var written = Directory.GetFiles(play.Game.Folder, "*", SearchOption.AllDirectories)
            .ToDictionary(path => Path.GetRelativePath(play.Game.Folder, path), Read);
        // What was sent counts as much as what was written, so the batches the server received are
        // searched under a name of their own.
        written.Add("batches", string.Join('\n', play.Server.Server.Platform.Logs.Batches.Select(static batch => batch.GetRawText())));
        // Shows, together with the check for a crash file, that there was something to search;
        // empty output would pass the last assertion unnoticed.
        Assert.Contains("[Korvath]", written["log.txt"]);
        Assert.Contains(written.Keys, static name => name.StartsWith("crashes", StringComparison.Ordinal));
        Assert.All(written, pair => Assert.All(secrets, secret => Assert.False(pair.Value.Contains(secret, StringComparison.Ordinal), $"{pair.Key} holds a secret.")));
        // Closed only now, as the game still writes to it while the files are read.
        file!.Dispose();
    }

    [Fact]
    public void An_idle_frame_of_the_field_allocates_nothing_while_logs_are_on()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        Wait(play, 1, 10);
        World.SetPause(true);
        // Runs and draws for a while first, so that what is allocated only once falls before the
        // measurement.
        play.Game.Host.RunSeconds(5f, draw: true);
        // The frames themselves, not what the test does before them.
        play.Game.Host.BeforeFrame = null;
        // Even one allocation in 30 drawn frames fails, so code that runs in each frame must reuse
        // what it has.
        Assert.Equal(0, Allocations.Of(() => play.Game.Host.Run(30, draw: true)));
    }

    private static string Read(string path)
    {
        try
        {
            // The game may still have the file open for writing, and sharing both ways lets it be
            // read all the same.
            using var stream = File.Open(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            using var reader = new StreamReader(stream);
            return reader.ReadToEnd();
        }
        catch (FileNotFoundException)
        {
            // A file that was being written has its final name by now.
            return "";
        }
    }

    /// <summary>
    /// Lets the game run until a matching record is there and returns the earliest one. If the same
    /// pair was logged before, that older record is what comes back.
    /// </summary>
    private static JsonElement Wait(Play play, int logID, int detailID)
    {
        play.Until(() => Of(play, logID, detailID).Any());
        return Of(play, logID, detailID).First();
    }

    /// <summary>
    /// The query is evaluated anew whenever it is enumerated, and filters by both numbers, as one
    /// log number covers several details.
    /// </summary>
    private static IEnumerable<JsonElement> Of(Play play, int logID, int detailID) => play.Server.Server.Platform.Logs.Records
        .Where(log => log.GetProperty("I_LogId").GetInt32() == logID && log.GetProperty("I_LogDetailId").GetInt32() == detailID)
        .Select(static log => log.GetProperty("I_LogDes"));

    /// <summary>Shows nothing; the test says how each show ends.</summary>
    private sealed class Theatre : IRewardedVideoService
    {
        public event Action<VideoEvent>? Raised;

        /// <summary>
        /// Always ready, so a show is never turned away before it begins.
        /// </summary>
        public bool IsRewardedVideoAvailable => true;

        public void Init(string appKey) { }

        public void LoadRewardedVideo() { }

        public void ShowRewardedVideo(string placementName) { }

        /// <summary>
        /// Calls the subscribers at once on the test's own thread, and does nothing while there are
        /// none.
        /// </summary>
        public void Raise(VideoEvent raised) => Raised?.Invoke(raised);
    }
}
