/*
 * Tests the service's start against a platform server of the test's own: how long stored constants
 * serve, what the platform is told, in which order modules start and end, and how failures are
 * answered. Several services made on one folder play later runs on the same device, since they
 * share what was stored there. Guest stands for packages and providers and writes its calls into a
 * list that the test compares. Told turns a result into a pair of code and message; a local
 * function of the same name compares log records instead.
 */
using System.Globalization;
using Honeymoor.Server.Platform;

namespace Honeymoor.Service.Tests;

public sealed class StartTests
{
    /// <summary>
    /// Three games share one folder. The first fills it, the second lives through the day on which
    /// the constants hold, and the third starts when they are too old. The cultures are there
    /// because the country is taken from them and because texts and numbers must be read alike in
    /// all three.
    /// </summary>
    [Theory]
    [InlineData("en-US")]
    [InlineData("de-DE")]
    [InlineData("tr-TR")]
    public void LivesOnItsConstantsForADay(string culture)
    {
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = new CultureInfo(culture);
        using var game = new TestService();
        var vexa2 = game.Service.GetVexa2();
        // Nothing is stored yet, so without a server the start has to fail; and it has to leave
        // the service free for the next try.
        game.Server.Faults.RefuseConnects = true;
        Assert.Equal((20019906, "Network Unavailable."), Told(game.Start()));
        Assert.False(game.Service.IsInitialized() || game.Service.IsInitializing());

        game.Server.Faults.RefuseConnects = false;
        Assert.Equal((0, "Success."), Told(game.Start()));
        Assert.True(vexa2.TryGetConstants("VEXA2EffectiveTime", out int seconds));
        Assert.Equal(86400, seconds);
        Assert.True(vexa2.TryGetUrlConstants("authUrl", out var address));
        Assert.StartsWith(game.Listener.Address, address, StringComparison.Ordinal);
        Assert.Equal(new RegionInfo(culture).TwoLetterISORegionName, game.Service.GetPlayer().GetCountryCode());
        // A second start counts as success; the message alone tells it from the first.
        Assert.Equal((0, "Service is already initialized."), Told(game.Start()));

        using var second = new TestService(game.Folder, host: game.Listener.Address);
        Assert.Equal((0, "Success."), Told(second.Start()));
        game.Server.Faults.RefuseConnects = true;
        // The limit itself still belongs to the lifetime: 86400 seconds pass without a server, and
        // one second more, 86401, fails.
        second.Clock.Now += TimeSpan.FromSeconds(86400);
        Assert.Equal(0, second.Wait<IResult>(Update(second)).TotalCode);
        second.Clock.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(20010000, second.Wait<IResult>(Update(second)).TotalCode);

        // Takes over the second game's clock, so the constants in the folder are out of date for
        // it from the beginning, and its start fails as if there were none.
        using var third = new TestService(game.Folder, host: game.Listener.Address) { Clock = { Now = second.Clock.Now } };
        Assert.Equal(20019906, third.Start().TotalCode);
        game.Server.Faults.RefuseConnects = false;
        Assert.Equal(0, third.Start().TotalCode);
        // Reset has to empty the constants in memory too, or addresses from before would still be
        // found; a new start then brings them back.
        third.Reset();
        Assert.False(third.Service.IsInitialized());
        Assert.False(third.Service.GetVexa2().TryGetConstants("authUrl", out string? _));
        Assert.Equal((0, "Success."), Told(third.Start()));
    }

    [Fact]
    public void KeepsTheConstantsThatTheServerHasNotChanged()
    {
        using var game = new TestService(useLog: true);
        game.Start();
        // Drops what the start logged, so that the line found below comes from the update.
        game.Lines.Clear();
        Assert.Equal(0, game.Wait<IResult>(Update(game)).TotalCode);
        Assert.Contains(game.Lines, line => line.EndsWith("IsNotModified: true", StringComparison.Ordinal));
        // An answer of "not modified" brings no constants, so those at hand have to survive it.
        Assert.True(game.Service.GetVexa2().TryGetConstants("authUrl", out string? _));
    }

    [Fact]
    public void TellsThePlatformOfAStartAsOftenAsAgreed()
    {
        // Written as the log's id, a slash and its detail id, the form in which the records are
        // compared below.
        const string started = "4/6", newVersion = "6/1", newSession = "3/1", worldSet = "1/20", worldRemoved = "1/21";
        using var game = new TestService();
        game.Start();
        // The SDK itself, and the packages that bring Google's and Apple's accounts.
        string[] newVersions = [newVersion, newVersion, newVersion];
        // Five records: the start, three new versions and the session.
        Told(game, [started, .. newVersions, newSession]);
        game.Service.GetPlayer().SetWorldId("w1");
        game.Service.GetPlayer().SetWorldId("");
        Told(game, [started, .. newVersions, newSession, worldSet, worldRemoved]);
        game.Reset();
        game.Start();
        // After a reset the same game tells all five again, which makes twelve with the two about
        // the world.
        Told(game, [started, .. newVersions, newSession, worldSet, worldRemoved, started, .. newVersions, newSession]);

        // The same folder in a new game: the versions are known there, so two records are left.
        using var next = new TestService(game.Folder);
        next.Start();
        Told(next, started, newSession);
        // Known versions are kept apart by zone, so "dev" hears of all three again. The zone has
        // to be set before the start.
        using var otherZone = new TestService(game.Folder);
        otherZone.Service.GetConfiguration().SetZone("dev");
        otherZone.Start();
        Told(otherZone, [started, .. newVersions, newSession]);

        static void Told(TestService game, params string[] expected)
        {
            // Waits for the number and then compares sorted lists. A record too many or a
            // duplicate fails if it has arrived by then; one that comes later goes unnoticed.
            game.Until(() => game.Server.Logs.Records.Count() >= expected.Length);
            // Several batches travel at once.
            Assert.Equal(expected.Order(), game.Server.Logs.Records.Select(static log => $"{log.GetProperty("I_LogId")}/{log.GetProperty("I_LogDetailId")}").Order());
        }
    }

    [Fact]
    public void StartsPackagesAndProvidersInOrderAndJoinsCallsOnTheWay()
    {
        using var game = new TestService();
        List<string> told = [];
        game.Service.SetPackage<IFirst>(new Guest("first", told));
        // Answers late, so the provider may start only after that answer; the order below would
        // show if it didn't wait.
        game.Service.SetPackage<ISecond>(new Guest("second", told) { IsSlow = true });
        game.Service.SetIDProvider<IGuestProvider>(new Guest("provider", told));
        game.Service.OnInitializeEvent += _ => told.Add("started");
        game.Service.Initialize(_ => told.Add("listener 1"));
        // Stands between two others to show that a throwing listener doesn't keep the next one
        // from being called.
        game.Service.Initialize(_ => throw new InvalidOperationException("A listener fails."));
        game.Service.Initialize(_ => told.Add("listener 2"));
        // Asked for while the slow package is still starting, so it has to wait until all
        // listeners have heard. Then the provider ends before the packages, which end in the order
        // in which they started.
        game.Service.Reset(() => told.Add("reset"));
        game.Until(() => told.Contains("reset"));
        Assert.Equal(
            ["first starts", "second starts", "provider starts", "started", "listener 1", "listener 2", "provider ends", "first ends", "second ends", "reset"],
            told);
        // The one error is that of the failing listener.
        Assert.Single(game.Host.Errors);
    }

    [Fact]
    public void AnswersAlsoWhenAModuleFails()
    {
        using var game = new TestService();
        // Throws before it calls its listener. The start still has to answer, or whoever waits for
        // it would wait for ever.
        game.Service.SetPackage<IFirst>(new Guest("first", []) { Fails = true });
        Assert.Equal(40010000, game.Start().TotalCode);
        Assert.False(game.Service.IsInitializing());
        game.Reset();
    }

    [Fact]
    public void RefusesPackagesOfAnotherVersion()
    {
        using var game = new TestService();
        var error = Assert.Throws<InvalidOperationException>(() => game.Service.SetPackage<IGoogle>(new Google()));
        Assert.Equal(
            "The version of package Google does not match the version of package Service. Please use version 5.0.5. (expected : 5.0.5, actual : 5.0.4)",
            error.Message);
        // A refused package must not stay registered.
        Assert.Null(game.Service.GetPackage<IGoogle>());
    }

    /// <summary>Each game finds its own service, also from the threads and timers that began in it.</summary>
    [Fact]
    public async Task GamesSideBySideFindTheirOwnService()
    {
        // Each task makes and drives a game of its own, at the same time as the others, so a
        // service kept in one place for all would be mixed up.
        var services = await Task.WhenAll(Enumerable.Range(0, 4).Select(number => Task.Run(() =>
        {
            using var game = new TestService(handler: new PlatformHandler(new PlatformServer(Path.Combine(AppContext.BaseDirectory, "content"))));
            var mine = game.Service;
            mine.GetPlayer().SetCharacterId($"{number}");
            IService? found = null;
            // A plain thread, not the one that drives the game; the result crosses threads, hence
            // the volatile write and read.
            var thread = new Thread(() => Volatile.Write(ref found, ServiceFactory.GetService()));
            thread.Start();
            // Goes off once, at once. The check is queued from the timer's thread, so the
            // dispatcher too has to be that of this game.
            using var timer = new Timer(_ => EngineMainThreadDispatcher.Enqueue(() => Assert.Same(mine, ServiceFactory.GetService())), null, 0, -1);
            game.Until(() => Volatile.Read(ref found) is not null);
            Assert.Same(mine, found);
            Assert.Equal(0, game.Start().TotalCode);
            // The number was set before the start, so another game's player would give itself away
            // here.
            Assert.Equal($"{number}", ServiceFactory.GetService().GetPlayer().GetCharacterId());
            return found;
        })));
        Assert.Equal(4, services.Distinct().Count());
        // Out here no game was made, and those in the tasks must not show.
        Assert.False(ServiceFactory.HasService());
    }

    private static (int, string?) Told(IResult result) => (result.TotalCode, result.Message);

    /// <summary>
    /// Leaves the listener open, so that Wait can put in its own.
    /// </summary>
    private static Action<ResultDelegate<IResult>> Update(TestService game) => ((IVexa2Update)game.Service.GetVexa2()).Update;

    private interface IFirst : IPackage;

    private interface ISecond : IPackage;

    private interface IGoogle : IPackage;

    private interface IGuestProvider : IIDProvider;

    /// <summary>
    /// Unlike Guest, this is an IKorvathPackage, and its version is checked; Guest says "1.0" and
    /// is let in.
    /// </summary>
    private sealed class Google : IGoogle, IKorvathPackage
    {
        public string Version => "5.0.4";

        public string PackageName => "Google";
    }

    /// <summary>
    /// One class for both packages and the provider. They are registered by interface, so three
    /// instances can stand side by side, told apart by name.
    /// </summary>
    private sealed class Guest(string name, List<string> told) : IFirst, ISecond, IGuestProvider, IInitializeAsync, IResetAsync
    {
        public bool IsSlow { get; init; }

        public bool Fails { get; init; }

        public string Version => "1.0";

        public string PackageName => "Service";

        public string TypeName => name;

        public bool Supported => true;

        public bool Initialized => true;

        public string ChannelKey => name;

        public int ChannelCode => 7;

        public int Tier => 100;

        public void SignIn(ResultDelegate<IResult>? listener) => listener?.Invoke(ResultFactory.CreateResult(0));

        public void Initialize(ResultDelegate? listener)
        {
            // Comes before the note, so a failed module leaves no trace in the list.
            if (Fails) throw new InvalidOperationException("The module fails.");
            told.Add($"{name} starts");
            if (IsSlow) EngineMainThreadDispatcher.Enqueue(() => listener?.Invoke(), 0.1f);
            else listener?.Invoke();
        }

        public void Reset(ResultDelegate? listener)
        {
            told.Add($"{name} ends");
            listener?.Invoke();
        }
    }
}
