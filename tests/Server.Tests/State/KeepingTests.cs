/*
 * Checks that the server saves what it can when its database or its copy is damaged, a write fails
 * or the clock jumps. Most tests play a little, then call Kill with an action that harms the files
 * while the server is down, and look at what the player finds afterwards. FindRestoration tells
 * what was brought back: null for nothing, otherwise the time of the copy and whether the whole
 * state was replaced. Damages, Run and BlockCopies do the harm, and FindDamaged lists the files
 * that the server has set aside.
 */
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Honeymoor.Server.Tests.State;

/// <summary>What is left of a player when files, disks and clocks fail.</summary>
public sealed class KeepingTests
{
    /// <summary>
    /// A new player has this hero at level 1, so level 2 shows that a later step was kept.
    /// </summary>
    private const long FirstHero = 1100601;

    /// <summary>
    /// The database, the two files that SQLite keeps beside it for its write-ahead log, and the
    /// server's own copy.
    /// </summary>
    private static readonly string[] Files = ["Server.db", "Server.db-wal", "Server.db-shm", "Server.copy.db"];

    /// <summary>
    /// Each takes the path of a file and harms it in place. Those that halve, zero or flip read the
    /// file first and fail if it isn't there.
    /// </summary>
    private static readonly Dictionary<string, Action<string>> Damages = new()
    {
        ["gone"] = File.Delete,
        ["empty"] = static file => File.WriteAllBytes(file, []),
        ["halved"] = static file => File.WriteAllBytes(file, File.ReadAllBytes(file)[..(int)(new FileInfo(file).Length / 2)]),
        ["zeroed"] = static file => File.WriteAllBytes(file, new byte[new FileInfo(file).Length]),
        ["a folder"] = static file =>
        {
            // The file has to go first, since a folder can't be made under a name that is taken.
            File.Delete(file);
            Directory.CreateDirectory(file);
        },
        ["flipped"] = static file =>
        {
            var bytes = File.ReadAllBytes(file);
            // Changes bytes 50, 1047, 2044 and so on, and leaves the length as it is. XOR with a
            // number other than 0 changes every byte it meets, but a file of 50 bytes or less
            // stays whole.
            for (var i = 50; i < bytes.Length; i += 997) bytes[i] ^= 0x5A;
            File.WriteAllBytes(file, bytes);
        },
    };

    /// <summary>
    /// Pairs four files with six damages, 24 cases in all. A new entry in either adds its cases by
    /// itself.
    /// </summary>
    public static TheoryData<string, string> Cases => [.. Files.SelectMany(static _ => Damages.Keys, static (file, damage) => (file, damage))];

    [Theory]
    [MemberData(nameof(Cases))]
    public async Task The_player_outlives_every_damaged_file(string file, string damage)
    {
        await using var server = await TestServer.Create();
        var playerID = await server.Server.FindOrMakeOwnPlayerID();
        await using (var game = await server.Connect())
        {
            await game.LogIn(playerID);
            await game.Create("Lumo");
            await game.Hunt(20);
            await game.Ask<AnsHeroLevelUp>(new ReqHeroLevelUp { TID = FirstHero });
        }

        // The server is killed rather than closed, so what it would still write at an orderly end
        // is missing too.
        await server.Kill(folder => Damages[damage](Path.Combine(folder, file)));

        Assert.Equal(playerID, await server.Server.FindOrMakeOwnPlayerID());
        await using var again = await server.Connect();
        await again.LogIn(playerID);
        var level = (await again.Select()).OfType<AnsHeroes>().Single().Heroes.Single(hero => hero.TID == FirstHero).Level;
        Assert.Equal("Lumo", again.Entity.Name);
        // Either nothing is missing, or the player hears of it.
        if (file != "Server.db") Assert.Null(await server.Server.FindRestoration());
        else Assert.True(level == 2 || await server.Server.FindRestoration() is { CopyTime: not null });
    }

    /// <summary>
    /// The first text isn't JSON. The second is, but its amount was changed without the record's
    /// sum, so reading it isn't enough to find the damage.
    /// </summary>
    [Theory]
    [InlineData("""{"ID":2,"Amou""")]
    [InlineData("""{"ID":2,"Amount":999999,"Since":"2026-12-23T12:00:00"}""")]
    public async Task A_record_that_cant_be_read_costs_no_other(string gold)
    {
        await using var server = await TestServer.Create();
        await using (var game = await server.Join()) await game.Hunt(20);
        // After this there is a copy with the hunted gold. The hero is levelled up later, so that
        // step is in the database alone.
        await server.Restart();
        await using (var game = await server.Connect())
        {
            await game.LogIn("Lumo");
            await game.Select();
            await game.Ask<AnsHeroLevelUp>(new ReqHeroLevelUp { TID = FirstHero });
        }

        await server.Kill(folder => Run(Path.Combine(folder, "Server.db"), $"UPDATE Record SET Value = '{gold}' WHERE Kind = 'Goods' AND ID = 2"));

        // Not whole means that single records were taken from the copy and the rest of the
        // database was left in place.
        Assert.True(await server.Server.FindRestoration() is { IsWhole: false, CopyTime: not null });
        Assert.Contains("Goods 2 of player 1", Assert.Single(server.Lines));
        await using var again = await server.Connect();
        await again.LogIn("Lumo");
        var state = await again.Select();
        // Level 2 is newer than the copy. Had the whole copy been put back, this would be 1.
        Assert.Equal(2, state.OfType<AnsHeroes>().Single().Heroes.Single().Level);
        // The gold may be as old as the copy, but it may neither be gone nor be the 999999 of the
        // changed record.
        Assert.InRange(state.OfType<AnsGoodsList>().Single().GoodsList.Single(static goods => goods.TID == eDefineGoods.Gold).Amount, 1, 99999);
    }

    /// <param name="lost">The kind, the id or the value of a record that comes before the wanted one, by its place in the record's head.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public async Task A_damaged_copy_gives_what_it_still_has(int lost)
    {
        // The head tells the types of player, kind, id, value and sum: 9 for the number 1, 13 and twice its length for a text, 0 for nothing.
        byte[] head = [9, (byte)(13 + 2 * "Formation".Length), 9];
        await using var server = await TestServer.Create();
        await using (var game = await server.Join()) await game.Hunt(20);
        await server.Restart();
        var gold = await FindGold(server);

        await server.Kill(folder =>
        {
            // With the gold broken in the database, it can come from the copy alone.
            Run(Path.Combine(folder, "Server.db"), "UPDATE Record SET Value = '{' WHERE Kind = 'Goods' AND ID = 2");
            var copy = Path.Combine(folder, "Server.copy.db");
            var bytes = File.ReadAllBytes(copy);
            // Pages also hold what was moved elsewhere, so it may be found more than once.
            for (var i = 0; i < bytes.Length; i++)
            {
                if (bytes.AsSpan(i).StartsWith(head)) bytes[i + lost] = 0;
            }
            // If the head isn't found, nothing was damaged and the test would prove nothing. This
            // catches a change in how records are laid out.
            Assert.NotEqual(File.ReadAllBytes(copy), bytes);
            File.WriteAllBytes(copy, bytes);
        });

        Assert.Equal(gold, await FindGold(server));
    }

    /// <summary>
    /// Two failures follow each other: first a record is mended from the copy, then the whole
    /// database breaks. The second can be mended only if the copy is still there after the first.
    /// </summary>
    [Fact]
    public async Task A_mended_state_keeps_its_copy_until_there_is_a_new_one()
    {
        await using var server = await TestServer.Create();
        await using (await server.Join()) { }
        await server.Restart();

        await server.Kill(folder =>
        {
            Run(Path.Combine(folder, "Server.db"), "UPDATE Record SET Value = '{' WHERE Kind = 'Goods' AND ID = 1");
            // No new copy can be written now, so the second mending has to use the old one.
            BlockCopies(folder);
        });
        Assert.True(await server.Server.FindRestoration() is { IsWhole: false });
        await server.Kill(static folder => Damages["flipped"](Path.Combine(folder, "Server.db")));

        // This time the whole database was replaced, so IsWhole is true.
        Assert.True(await server.Server.FindRestoration() is { IsWhole: true, CopyTime: not null });
        await using var game = await server.Connect();
        await game.LogIn("Lumo");
        await game.Select();
        Assert.Equal("Lumo", game.Entity.Name);
    }

    /// <summary>Somebody may still get something out of them.</summary>
    /// <param name="state">What happens to the whole state; null when a single record breaks.</param>
    [Theory]
    [InlineData("flipped", "flipped")]
    [InlineData("halved", "empty")]
    [InlineData("empty", "empty")]
    [InlineData(null, "flipped")]
    public async Task Files_that_cant_be_read_are_kept_when_nothing_can_take_their_place(string? state, string copy)
    {
        await using var server = await TestServer.Create();
        await using (await server.Join()) { }
        await server.Restart();
        var damaged = new List<byte[]>();

        await server.Kill(folder =>
        {
            if (state is null) Run(Path.Combine(folder, "Server.db"), "UPDATE Record SET Value = '{' WHERE Kind = 'Goods' AND ID = 1");
            foreach (var (name, damage) in new[] { ("Server.db", state), ("Server.copy.db", copy) })
            {
                // Without damage to the whole state the database stays readable apart from one
                // record, so its bytes aren't expected among those set aside.
                if (damage is null) continue;
                var file = Path.Combine(folder, name);
                Damages[damage](file);
                // An empty file holds nothing worth keeping.
                if (damage != "empty") damaged.Add(File.ReadAllBytes(file));
            }
            BlockCopies(folder);
        });

        var isWhole = state is not null;
        // If the whole state is lost, there is no copy time, because no copy could be used. With a
        // single broken record the answer has to be another one.
        Assert.Equal(isWhole, await server.Server.FindRestoration() == new Restoration(null, IsWhole: true));
        Assert.Equal(isWhole, server.Lines.Any(static line => line.Contains("everybody begins anew")));
        await using (await server.Join("Pebbin")) { }
        // The way is free for new copies again. What was set aside must survive this start too,
        // when the server could write over it.
        await server.Kill(static folder => Directory.Delete(NewCopy(folder)));
        var kept = FindDamaged(server).Select(File.ReadAllBytes).ToList();
        // Compares the content and not the names, so every damaged file has to be found again byte
        // for byte.
        Assert.All(damaged, bytes => Assert.Contains(kept, bytes.SequenceEqual));
    }

    /// <summary>The clock of these tests stands still.</summary>
    [Fact]
    public async Task What_is_set_aside_takes_the_place_of_nothing_else()
    {
        await using var server = await TestServer.Create();
        var damaged = new List<byte[]>();
        // Each round sets two files aside at the same time of the clock. Names made from the time
        // alone would meet, and the second round would write over the first.
        foreach (var name in (string[])["Lumo", "Pebbin"])
        {
            await using (await server.Join(name)) { }
            await server.Restart();
            await server.Kill(folder =>
            {
                foreach (var file in (string[])["Server.db", "Server.copy.db"])
                {
                    Damages["flipped"](Path.Combine(folder, file));
                    damaged.Add(File.ReadAllBytes(Path.Combine(folder, file)));
                }
            });
        }
        var kept = FindDamaged(server).Select(File.ReadAllBytes).ToList();
        Assert.All(damaged, bytes => Assert.Contains(kept, bytes.SequenceEqual));

        // Copies have the system's time; some of these are less than a second apart.
        await using (await server.Join()) { }
        await server.Restart();
        for (var mended = 1; mended <= 5; mended++)
        {
            await server.Kill(static folder => Run(Path.Combine(folder, "Server.db"), "UPDATE Record SET Value = '{' WHERE Kind = 'Goods' AND ID = 1"));
            // Each mending has to add exactly one file. If two got the same name, the count would
            // fall behind.
            Assert.Equal(kept.Count + mended, FindDamaged(server).Length);
        }
    }

    [Fact]
    public async Task Boards_with_more_steps_than_before_keep_what_was_trained()
    {
        // Of the 20 steps that all boards had, a quarter was trained on the eighth; the first still has them.
        const string Trained = """
            INSERT INTO Record (PlayerID, Kind, ID, Value) VALUES (1, 'Training', {0}02, '{{"Board":{0},"Stat":2,"Level":5}}')
            """;
        await using var server = await TestServer.Create();
        await using (await server.Join()) { }
        await server.Kill(folder =>
        {
            // For board 7001 this writes record 700102 with level 5. The doubled braces in the
            // text become single ones, and no sum is given, so a record without one must be
            // readable.
            foreach (var board in (int[])[7001, 7008]) Run(Path.Combine(folder, "Server.db"), string.Format(CultureInfo.InvariantCulture, Trained, board));
        });

        // The second visit shows that the steps are converted once. Level 5 of 20 is a quarter and
        // becomes 25, a quarter of 100; converted again it would be 125.
        for (var visit = 0; visit < 2; visit++)
        {
            await using var game = await server.Connect();
            await game.LogIn("Lumo");
            var boards = (await game.Select()).OfType<AnsInfluences>().Single().Influences;
            Assert.Equal([(7001L, 5), (7008L, 25)], boards.Select(static board => (board.TID, board.Levels.Single().Level)).Order());
        }
    }

    /// <summary>
    /// Lets a write fail at every place in turn: after none, after one, after two and so on, each
    /// time with a new player. It notes what was answered, and after a kill each player must have
    /// just that, no less and no more. The loop ends with the first player for whom both requests
    /// succeed.
    /// </summary>
    [Fact]
    public async Task A_failed_write_costs_nothing_that_was_answered()
    {
        await using var server = await TestServer.Create();
        var players = new List<(string Name, int Rank, long Level)>();
        for (var writes = 0; players.Count == 0 || !players[^1].Name.EndsWith("whole", StringComparison.Ordinal); writes++)
        {
            var name = $"Lumo{writes}";
            await using var game = await server.Join(name);
            await game.Hunt(20);
            await server.Server.Faults.FailWrite(after: writes);
            // No answer means that the map wasn't cleared, so the rank has to be 1 still, after
            // the restart as well.
            var rank = await game.Try<AnsClearMap>(new ReqClearMap()) is null ? 1 : 2;
            var level = (await game.Try<AnsHeroLevelUp>(new ReqHeroLevelUp { TID = FirstHero }))?.Level ?? 1;
            players.Add((rank == 2 && level == 2 ? name + " whole" : name, rank, level));
        }
        // All but the last had a request that failed, so at least five places were tried. Fewer
        // would mean that the fault no longer reaches the writes.
        Assert.True(players.Count > 5);

        await server.Kill();

        foreach (var (name, rank, level) in players)
        {
            await using var game = await server.Connect();
            // Takes off the " whole" that marks the last player; it was never part of the name
            // used to log in.
            await game.LogIn(name.Split(' ')[0]);
            var state = await game.Select();
            Assert.Equal((rank, level), (state.OfType<AnsMaps>().Single().Maps.Single().Rank, state.OfType<AnsHeroes>().Single().Heroes.Single().Level));
        }
    }

    /// <summary>
    /// Does everything that is limited by time once with the clock a year ahead, and again after it
    /// is set back. The times kept in the first round then lie in the future, and must not block
    /// the player for a year.
    /// </summary>
    [Fact]
    public async Task Days_go_on_after_a_clock_was_a_year_ahead()
    {
        const long grumbark = 51301201;
        var year = TimeSpan.FromDays(365);
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using (await server.Join()) { }

        server.Clock.Advance(year);
        foreach (var isAhead in new[] { true, false })
        {
            await using var game = await server.Connect();
            await game.LogIn("Lumo");
            Assert.NotEmpty((await game.Select()).OfType<NtfAttendanceReward>());
            await game.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 21 });
            await game.Ask<AnsFieldDailyReward>(new ReqFieldDailyReward());
            // The second round still logs in as "Lumo" although the player is called "Lumina" by
            // then: one is the account, the other a name in the game.
            await game.Ask<AnsChangeName>(new ReqChangeName { Name = isAhead ? "Lumina" : "Lumo" });
            await game.Ask<AnsFieldNpcInteraction>(new ReqFieldNpcInteraction { TID = grumbark });
            await game.Ask<AnsAdvReward>(new ReqAdvReward { TID = 101 });
            if (isAhead) server.Clock.Advance(-year);
        }
    }

    [Fact]
    public async Task Presents_come_back_after_a_clock_was_months_ahead()
    {
        const int mostHidden = 100;
        const long fiftyRubies = 247484988;
        var months = TimeSpan.FromDays(70);
        await using var server = await TestServer.Create(isDeveloperMode: true);
        await using (var game = await server.Join())
        {
            var welcome = Assert.Single((await game.Ask<AnsMail>(new ReqMail())).Mails);
            await game.Ask<AnsReadMail>(new ReqReadMail { ID = welcome.ID });
            // Sent twice, this gives 2 * 51 = 102 presents, two more than the 100 that are kept
            // while hidden.
            var rubies = new ReqAdminCommand { Type = eAdminCommandType.AddMail, Variable1 = mostHidden / 2 + 1, Variable2 = fiftyRubies };
            for (var i = 0; i < 2; i++) await game.Ask<AnsAdminCommand>(rubies);
        }

        foreach (var isAhead in new[] { true, false })
        {
            // The first round goes 70 days ahead, the second the same 70 days back, so the clock
            // ends where it began.
            server.Clock.Advance(isAhead ? months : -months);
            await using var game = await server.Connect();
            await game.LogIn("Lumo");
            // What is hidden is no news.
            Assert.Equal(!isAhead, (await game.Select()).OfType<NtfNewMail>().Any());
            var presents = (await game.Ask<AnsMail>(new ReqMail())).Mails.Where(static mail => mail.PackageTID == fiftyRubies).ToList();
            // None is shown while the clock is ahead. Afterwards 100 of the 102 are back, and the
            // next line checks that they can still be opened.
            Assert.Equal(isAhead ? 0 : mostHidden, presents.Count);
            if (!isAhead) Assert.NotEmpty((await game.Ask<AnsRewardMail>(new ReqRewardMail { ID = presents[0].ID })).Reward.Rewards);
        }
    }

    /// <summary>They hold the key that signs tokens.</summary>
    [Fact]
    public async Task Nobody_else_reads_the_files()
    {
        // Windows has no such file modes, and asking for them there throws.
        if (OperatingSystem.IsWindows()) return;
        const UnixFileMode everybody = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead;
        await using var server = await TestServer.Create();
        // The files are looked at while a player is connected, when SQLite's two extra files are
        // there as well.
        await using (await server.Join()) AssertClosed(Files);

        // As earlier versions left them, with one that was set aside.
        const string damaged = "Server.db.damaged-20260101-120000";
        await server.Kill(folder =>
        {
            // Stands for a file set aside long ago. The server has to close it too, though it no
            // longer opens it.
            File.Copy(Path.Combine(folder, "Server.db"), Path.Combine(folder, damaged));
            foreach (var file in Directory.GetFiles(folder))
            {
                if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(file, everybody);
            }
        });
        await using (await server.Join("Pebbin")) AssertClosed([.. Files, damaged]);

        // The mode has to be exactly reading and writing for the owner; any further right fails,
        // even for the group.
        void AssertClosed(string[] files)
        {
            foreach (var file in files)
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(Path.GetDirectoryName(server.DatabaseFile)!, file)));
        }
    }

    /// <summary>
    /// A name given by the caller decides, though another player came first, and it is remembered
    /// over a restart. Where no name was ever given, the one player there is gets chosen.
    /// </summary>
    [Fact]
    public async Task The_machines_player_is_the_one_who_has_played_here()
    {
        await using var server = await TestServer.Create();
        await using (await server.Join("Pebbin")) { }
        await using (await server.Join("Lumo")) { }

        // The settings of an earlier version name it, or are lost.
        Assert.Equal("Lumo", await server.Server.FindOrMakeOwnPlayerID("Lumo"));
        await server.Restart();
        Assert.Equal("Lumo", await server.Server.FindOrMakeOwnPlayerID());

        await using var other = await TestServer.Create();
        await using (await other.Join("Pebbin")) { }
        Assert.Equal("Pebbin", await other.Server.FindOrMakeOwnPlayerID());
    }

    /// <summary>
    /// Opens a connection of its own, so it can be called before and after a kill. The player
    /// "Lumo" has to exist.
    /// </summary>
    private static async Task<long> FindGold(TestServer server)
    {
        await using var game = await server.Connect();
        await game.LogIn("Lumo");
        return (await game.Select()).OfType<AnsGoodsList>().Single().GoodsList.Single(static goods => goods.TID == eDefineGoods.Gold).Amount;
    }

    private static string[] FindDamaged(TestServer server) => Directory.GetFiles(Path.GetDirectoryName(server.DatabaseFile)!, "*.damaged-*");

    /// <summary>A folder stands where the next copy would be written.</summary>
    private static void BlockCopies(string folder) => Directory.CreateDirectory(NewCopy(folder));

    private static string NewCopy(string folder) => Path.Combine(folder, "Server.copy.db.new");

    /// <summary>
    /// Changes the database behind the server's back, so it is called just from actions given to
    /// Kill. Pooling is off so that the file is let go at once and can be damaged or opened by the
    /// server.
    /// </summary>
    private static void Run(string file, string sql)
    {
        using var database = new SqliteConnection($"Data Source={file};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = sql;
        // Exactly one row must change. A condition that no longer fits any record would otherwise
        // leave the test without its damage.
        Assert.Equal(1, command.ExecuteNonQuery());
    }
}
