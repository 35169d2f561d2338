/*
 * Checks address building, version comparison, time formatting and the coroutine and main-thread
 * helpers against fixed examples. The routine and dispatcher tests create a TestService before
 * they start or queue work, and then drive it by hand with game.Host.Run. Between runs they
 * compare a list that the callbacks fill, so the order of its entries shows in which frame each
 * step went on.
 */
namespace Honeymoor.Service.Tests;

public sealed class UtilityTests
{
    [Fact]
    public void PutsAddressesTogether()
    {
        // One slash remains at a joint even when both neighbours bring one.
        Assert.Equal("base/api/sign-in", UrlUtility.Combine("base/", "/api/", "sign-in"));
        // A null part still takes its place as an empty segment, hence two slashes.
        Assert.Equal("a//b", UrlUtility.Combine("a", null, "b"));
        Assert.Equal("", UrlUtility.Combine());
        // The key goes in as it is, but the value is encoded, so its & becomes %26 and can't begin
        // another parameter.
        Assert.Equal("p?a b=c+d%26e", UrlUtility.CombineQuery("p", new Dictionary<string, string?> { ["a b"] = "c d&e" }));
        Assert.Equal(["%c3%84", "a*b'", "%7e", null], [.. ((string?[])["Ä", "a*b'", "~", null]).Select(HttpUtility.UrlEncode)]);
        // The name matches regardless of letter case; Y keeps its spelling and place, and z
        // survives without a value.
        Assert.Equal("https://a.invalid/b?x=1&Y=2&z", HttpUtility.AddOrSetQuery("https://a.invalid/b?x=1&Y=5&z", "y", "2"));
        Assert.Equal("no address:", HttpUtility.AddOrSetQuery("no address:", "y", "2"));
    }

    /// <summary>
    /// The two answers part only at plain http: another host passes just the first check, while the
    /// loopback address passes both, even with a port.
    /// </summary>
    [Theory]
    [InlineData("https://a.invalid/b", true, true)]
    [InlineData("http://a.invalid/b", true, false)]
    [InlineData("http://127.0.0.1:80/b", true, true)]
    [InlineData("HTTPS://a.invalid", false, false)]
    [InlineData("https://a b.invalid", false, false)]
    [InlineData(null, false, false)]
    public void ChecksAddresses(string? url, bool isWeb, bool isSafe) =>
        Assert.Equal((isWeb, isSafe), (UrlUtility.IsValidHttpOrHttpsUrl(url), UrlUtility.IsSafeServerUrl(url)));

    [Fact]
    public void ComparesVersions()
    {
        string[] rising = ["1.2.0-alpha", "1.2.0-beta", "1.2", "1.2.0.1", "1 . 3.0"];
        // Reversing first gives Order something to do. Each version is then mapped back to the
        // first text that parses to an equal one.
        Assert.Equal(rising, rising.Reverse().Select(SemanticVersion.Parse).Order().Select(version => rising.First(text => SemanticVersion.Parse(text) == version)));
        Assert.True(SemanticVersion.Parse("1.2") == SemanticVersion.Parse("1.2.0.0") && SemanticVersion.Parse("1.2.0-ALPHA") == SemanticVersion.Parse("1.2.0-alpha"));
        Assert.Equal(["1.2.0", "1.2.0.1", "1.2.3-rc1"], ((string[])["1.2", "1.2.0.1", "1.2.3-rc1"]).Select(text => SemanticVersion.Parse(text).ToNormalizedString()));
        // 1.2-3 is refused although 1.2-a parses below, so a lone digit is no label.
        Assert.All((string[])["1", "1.2-3", "1.2.3.4.5", "", "v1.2"], text => Assert.False(SemanticVersion.TryParse(text, out _)));
        Assert.All((string[])["1.2", "1.2 .3"], text => Assert.False(SemanticVersion.TryParseStrict(text, out _)));
        Assert.Equal(["1", "2", "0", "0"], SemanticVersion.Parse("1.2-a").GetOriginalVersionComponents());
    }

    [Fact]
    public void WritesTimes()
    {
        // Halves go to the even second: 0.5 becomes 0 and 1.5 becomes 2.
        Assert.Equal([0L, 2L], ((double[])[0.5, 1.5]).Select(seconds => DateTimeUtility.ToTimestampSeconds(DateTimeUtility.UNIX_TIMESTAMP_START.AddSeconds(seconds))));
        Assert.Equal("2026-12-23 12:00:00:005", DateTimeUtility.ToDateTimeString(new DateTime(2026, 12, 23, 12, 0, 0, 5)));
    }

    /// <summary>A step that is over from the start still lets a frame pass; values are there when the flag is.</summary>
    [Fact]
    public void RoutinesWaitForListeners()
    {
        using var game = new TestService();
        List<string> told = [];
        ResultDelegate<int, string>? late = null;
        // The routine runs up to its first yield inside this call, before any frame.
        StaticRoutine.StartRoutine(Run());
        Assert.Equal(["begun"], told);
        game.Host.Run(1);
        Assert.Equal(["begun", "1"], told);
        game.Host.Run(3);
        // The listener exists only because the earlier frame carried the routine on to its second
        // step.
        late!(2, "two");
        game.Host.Run(1);
        Assert.Equal(["begun", "1", "2 two"], told);

        IEnumerator<Wait> Run()
        {
            told.Add("begun");
            var atOnce = new ResultDelegateToYieldInstruction<int>((ResultDelegate<int> listener) => listener(1));
            yield return atOnce;
            told.Add($"{atOnce.Result}");
            var inTime = new ResultAndResponseDelegateToYieldInstruction<int, string>(listener => late = listener);
            yield return inTime;
            told.Add($"{inTime.Result} {inTime.Response}");
        }
    }

    [Fact]
    public void StepsThatAreEndedByHandWaitForIt()
    {
        ResultDelegate<int, string>? listener = null;
        var step = new ResultAndResponseDelegateToYieldInstruction<int, string>(given => listener = given, setDoneManually: true);
        listener!(1, "a");
        Assert.True(step is { Invoked: true, KeepWaiting: true } && step.SetDoneManually() && !step.KeepWaiting);
        // A further call takes back the manual end: the step waits again and holds the new result.
        listener(2, "b");
        Assert.True(step is { KeepWaiting: true, Result: 2 });
        var origin = new CallbackToYieldInstruction<int>("", 7);
        // Only the value given at construction, 7, ends the wait; 1 is ignored and leaves Result
        // at 0.
        origin.Callback(1);
        Assert.True(origin is { KeepWaiting: true, Result: 0 });
        origin.Callback(7);
        Assert.False(origin.KeepWaiting);
    }

    [Fact]
    public async Task WorkOfOtherThreadsRunsInOrderWithinOneFrame()
    {
        await Task.Run(() =>
        {
            using var game = new TestService();
            var thread = Environment.CurrentManagedThreadId;
            List<int> done = [];
            Task<bool>? failing = null;
            var other = new Thread(() =>
            {
                EngineMainThreadDispatcher.Enqueue(() =>
                {
                    done.Add(thread == Environment.CurrentManagedThreadId ? 1 : -1);
                    // Queued while the queue is being worked off, this still runs in the same
                    // frame, but behind the job that adds 2.
                    EngineMainThreadDispatcher.Enqueue(() => done.Add(3));
                });
                // The exception ends up in the task and doesn't keep the next job from running.
                failing = EngineMainThreadDispatcher.EnqueueAsync(() => throw new InvalidOperationException("It fails."));
                EngineMainThreadDispatcher.Enqueue(() => done.Add(2));
            });
            other.Start();
            // Without the join, the frame could run before everything is queued and failing is
            // assigned.
            other.Join();
            Assert.Empty(done);
            game.Host.Run(1);
            Assert.Equal([1, 2, 3], done);
            Assert.IsType<InvalidOperationException>(failing!.Exception?.InnerException);
            EngineMainThreadDispatcher.Instance().Object.DestroyNow();
            // Queueing has to work again after the dispatcher's object is destroyed.
            EngineMainThreadDispatcher.Enqueue(() => done.Add(4));
            game.Host.Run(1);
            Assert.Equal(4, done[^1]);
        });
    }
}
