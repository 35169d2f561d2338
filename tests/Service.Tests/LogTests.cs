/*
 * Follows log records from SendGameLog to the test server, through refused connections, a killed
 * game and a restart. Records that can't be delivered lie as .dat files in the "logs" folder, and
 * the retransmitter sends them later, also from the next TestService that is given the same
 * folder. The tests drive the game through Until, Run and RunSeconds, and recognise a record by
 * its I_LogKey, which Has and Wait look up on the server. The time in a file's name decides how
 * old its log is.
 */
using System.Text.Json;

namespace Honeymoor.Service.Tests;

public sealed class LogTests
{
    private static readonly string[] EventKeys =
        ["I_LogId", "I_LogDetailId", "I_PCSeq", "I_LogDes", "I_LogKey", "I_Now", "I_KVTimestamp", "I_KVEventTime"];

    /// <summary>The start itself, the session, and three packages that the platform doesn't know yet.</summary>
    private const int LogsOfStart = 5;

    [Fact]
    public void RecordsCarryTheEventAndTheFactsInTheirOrder()
    {
        using var game = new TestService();
        // Nine hours ahead of UTC tells local time from UTC: I_Now in the record reads 21:00,
        // while I_RequestTime in the envelope reads 12:00 for the same timestamp.
        game.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Nine", TimeSpan.FromHours(9), "Nine", "Nine");
        game.Start();
        var data = new Dictionary<string, object?> { ["Rank"] = 5L, ["Deck"] = "{}", ["Inner"] = new Dictionary<string, object?> { ["a"] = null } };
        var key = game.Service.GetLog().SendGameLog(3, 13, data, "0");
        // Changed after the call on purpose: the record must still say 5, so the facts have to be
        // fixed when SendGameLog returns, not when the record is sent.
        data["Rank"] = 6L;
        var record = Wait(game, key);
        // Compared as raw text, because parsed JSON would hide a changed order of members or
        // another number format.
        Assert.Equal(
            $$$"""{"I_LogId":3,"I_LogDetailId":13,"I_PCSeq":"0","I_LogDes":{"Rank":5,"Deck":"{}","Inner":{"a":null}},"I_LogKey":"{{{key}}}","I_Now":"2026-12-23 21:00:00:000","I_KVTimestamp":1798027200000,"I_KVEventTime":1798027200000,"I_OS":"3",""",
            record.GetRawText()[..record.GetRawText().IndexOf("\"I_DeviceOSVersion\"", StringComparison.Ordinal)]);
        var keys = record.EnumerateObject().Select(static member => member.Name).ToArray();
        Assert.Equal(EventKeys, keys[..8]);
        Assert.Equal(33, keys.Length - 8);
        Assert.Equal("I_KVChannelUserID", keys[^1]);
        Assert.Equal(("drovel", "5.0.5", 32), (Text("I_GameCode"), Text("I_SDKVersion"), Text("I_KVSessionID").Length));

        game.Service.GetPlayer().SetCharacterId("12");
        // Sent after SetCharacterId, so it carries "12". A platform log also names another game
        // code than a game log does.
        var platform = Wait(game, game.Service.GetLog().SendPlatformLog(1, 2, null));
        Assert.Equal(("korvaths", "12"), (platform.GetProperty("I_GameCode").GetString(), platform.GetProperty("I_KVCharacterID").GetString()));
        var envelope = game.Server.Logs.Batches[0];
        Assert.StartsWith(
            """{"I_LogId":0,"I_LogDetailId":0,"I_PCSeq":"0","I_GameCode":"korvaths","I_ConnectIP":"0","I_PID":"","I_RequestTime":"2026-12-23 12:00:00:000","I_KVRequestTime":1798027200000,"I_LogDes":[""",
            envelope.GetRawText(), StringComparison.Ordinal);

        string Text(string name) => record.GetProperty(name).GetString()!;
    }

    /// <summary>The server is away for hours, and the game is killed while it sends old logs.</summary>
    [Fact]
    public void EveryLogArrivesInTheEnd()
    {
        List<string> keys = [];
        using var game = new TestService();
        game.Start();
        game.Until(() => game.Server.Logs.Records.Count() == LogsOfStart);
        var logs = game.Service.GetLog();
        // From here on nothing gets through, so the 60 records have to end up as files.
        game.Server.Faults.RefuseConnects = true;
        for (var i = 0; i < 60; i++) keys.Add(logs.SendGameLog(1, 10, new Dictionary<string, object?> { ["Number"] = i }, "0"));
        game.Until(() => Saved(game).Length == 60);
        List<float> pauses = [];
        // WaitRetransmitTime is read whenever a round starts running, which collects the pause
        // that belongs to that round.
        logs.GetRetransmitter().OnChangeRetransmitStateEvent += (sender, state) =>
        {
            if (state == RetransmitLogState.Running) pauses.Add(sender.WaitRetransmitTime);
        };
        // Hours of the game's clock.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            game.Host.RunSeconds(5f, 5f);
            return pauses.Count > 5;
        }, TimeSpan.FromSeconds(60)));
        // Some may lie there twice: the old ones go when the new ones are safe.
        Assert.InRange(Saved(game).Length, 60, 110);
        // More than five rounds leave just five different pauses, each three times the one before.
        // One of them therefore comes again, and 3645 doesn't follow 1215.
        Assert.Equal([15f, 45f, 135f, 405f, 1215f], pauses.Distinct());

        var copy = Directory.CreateTempSubdirectory("honeymoor-service-").FullName;
        try
        {
            // Killed: nobody tidies up. What is there at any moment must do.
            Directory.CreateDirectory(Path.Combine(copy, "logs"));
            // The first game is still alive here and isn't asked to finish anything, so the copy
            // holds just what a kill would leave.
            foreach (var file in Saved(game)) File.Copy(file, Path.Combine(copy, "logs", Path.GetFileName(file)));
            var time = game.Clock.Now.AddHours(-1).Ticks;
            // Four files that can't be sent: an empty one, one cut off in the middle of its JSON,
            // one whose name holds no time, and one that is no log. An hour of age keeps the first
            // two well inside the seven days after which logs expire.
            foreach (var (name, text) in ((string, string)[])[($"KVLog_retransmitted_{time}.dat", ""), ($"KVLog_retransmitted_{time + 1}.dat", "{\"a\":"), ("KVLog_retransmitted_x.dat", "?"), ("notes.txt", "?")])
                File.WriteAllText(Path.Combine(copy, "logs", name), text);
            using var next = new TestService(copy);
            next.Start();
            next.Until(() => keys.TrueForAll(key => Has(next, key)));
            // A count above 1 in the second game shows that the tries of the first were saved with
            // the record.
            Assert.True(next.Server.Logs.Records.First(record => record.GetProperty("I_LogKey").GetString() == keys[7]).GetProperty("I_RetryCount").GetInt32() > 1);
            // The folder is only settled once the retransmitter has stopped, so the listing below
            // has to wait for it.
            next.Until(() => next.Service.GetLog().GetRetransmitter().LogState == RetransmitLogState.NotRunning);
            // Files with a proper name but unreadable content are renamed and kept, so they no
            // longer match *.dat. Files with other names stay as they are.
            Assert.Equal(
                [$"KVLog_retransmitted_{time}.unreadable", $"KVLog_retransmitted_{time + 1}.unreadable", "KVLog_retransmitted_x.dat", "notes.txt"],
                Directory.GetFiles(Path.Combine(copy, "logs")).Select(Path.GetFileName).Order());
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    /// <summary>The last round has looked at the folder, and doesn't know yet that it is over.</summary>
    [Fact]
    public void ALogThatFailsAtTheLastMomentIsSentAsWell()
    {
        using var game = new TestService();
        game.Start();
        var logs = game.Service.GetLog().GetRetransmitter();
        // The first round may be over already.
        logs.StopRetransmitLog();
        logs.StartRetransmitLog();
        var hasBegun = false;
        logs.OnChangeRetransmitStateEvent += (_, state) => hasBegun |= state == RetransmitLogState.Wait;
        game.Until(() => hasBegun);
        // Real time passes here while the test runs no frames, so work in the background can go
        // on, but the game can't yet take note of its result.
        Thread.Sleep(200);
        logs.Save([new LogDescription { ["I_LogKey"] = "late" }], "", checkLogNeedToRemove: false);
        // Nothing starts the retransmitter again after Save, so the record arrives only if the
        // running one notices the new file.
        Wait(game, "late");
    }

    [Fact]
    public void WhatTheEndOfTheGameOvertakesIsSentTheNextTime()
    {
        string key;
        var game = new TestService();
        // Declared before the second game, so it is disposed after it: the folder must outlive
        // both games.
        using var folder = new Kept(game.Folder);
        game.Start();
        game.Until(() => game.Server.Logs.Records.Count() == LogsOfStart);
        // Far longer than the two frames that follow, so the game ends before the server has
        // answered.
        game.Server.Faults.Delay = TimeSpan.FromSeconds(30);
        key = game.Service.GetLog().SendGameLog(3, 16, null, "0");
        game.Host.Run(2);
        game.DisposeButKeepFiles();
        foreach (var file in Saved(game))
        {
            // Only the owner may read and write a saved log. Unix file modes aren't supported on
            // Windows, hence the condition.
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
        using var next = new TestService(game.Folder);
        next.Start();
        Wait(next, key);
        // Either of the two may arrive first.
        next.Until(() => Sessions().Any());
        // The one game log is the one sent before the end. The second game sends none itself, so
        // the count comes from the first.
        Assert.Equal(1, Sessions().First().GetProperty("I_LogDes").GetProperty("gameLogCount").GetInt32());

        IEnumerable<JsonElement> Sessions() =>
            next.Server.Logs.Records.Where(static record => (record.GetProperty("I_LogId").GetInt32(), record.GetProperty("I_LogDetailId").GetInt32()) == (3, 1));
    }

    [Fact]
    public void OldLogsGoWhenTheirTimeIsUpOrThereAreTooMany()
    {
        using var game = new TestService();
        var logs = Directory.CreateDirectory(Path.Combine(game.Folder, "logs")).FullName;
        // Written before Start, so that the first round finds them. One lies a minute beyond seven
        // days and is dropped unsent, the other an hour within them and is still sent.
        Write(game.Clock.Now.AddDays(-7).AddMinutes(-1), "expired");
        Write(game.Clock.Now.AddDays(-7).AddHours(1), "old");
        game.Start();
        game.Until(() => Saved(game).Length == 0);
        Assert.Equal((false, true), (Has(game, "expired"), Has(game, "old")));

        game.Service.GetVexa2().GetExtension().SetConstants("saveLogMaxSize", "0");
        for (var i = 0; i < 50; i++) Write(game.Clock.Now.AddHours(-1).AddSeconds(i), "new");
        // At an age of about an hour none of the 50 has expired, so it is the size limit of 0 that
        // removes them.
        Assert.Equal(50, game.Service.GetLog().GetRetransmitter().GetPersistentDataManager().RemoveOutOfScope());

        void Write(DateTimeOffset time, string key) =>
            File.WriteAllText(Path.Combine(logs, $"KVLog_retransmitted_{time.Ticks}.dat"), $$"""{"I_LogKey":"{{key}}"}""");
    }

    /// <summary>
    /// The pattern leaves out files renamed to .unreadable. A folder that doesn't exist yet counts
    /// as empty.
    /// </summary>
    private static string[] Saved(TestService game) =>
        Path.Combine(game.Folder, "logs") is var folder && Directory.Exists(folder) ? Directory.GetFiles(folder, "*.dat") : [];

    private static bool Has(TestService game, string key) => game.Server.Logs.Records.Any(record => record.GetProperty("I_LogKey").GetString() == key);

    /// <summary>
    /// Takes the first match, as a record that was sent again may have arrived more than once.
    /// </summary>
    private static JsonElement Wait(TestService game, string key)
    {
        game.Until(() => Has(game, key));
        return game.Server.Logs.Records.First(record => record.GetProperty("I_LogKey").GetString() == key);
    }

    private sealed class Kept(string folder) : IDisposable
    {
        public void Dispose() => Directory.Delete(folder, recursive: true);
    }
}
