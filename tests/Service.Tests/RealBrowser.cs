namespace Honeymoor.Service.Tests;

/// <summary>The Chromium, Chrome or Edge of this machine, for tests that show real pages.</summary>
internal static class RealBrowser
{
    /// <summary>Skips the test on a machine without one.</summary>
    public static void Require(IWebEngine? browser) =>
        Assert.SkipUnless(browser is { IsAvailable: true }, "This test needs a browser: install the package \"chromium\".");
}
