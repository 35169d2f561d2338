/*
 * Checks how the browser listeners send a player to a page and take the answer back, over a
 * loopback port on desktops and through a deep link on phones. UseBrowser puts a device with a
 * scripted browser into the test game, so a test decides what happens when a page is opened.
 * SamplePage supplies the page's address and turns the returned address into a response. IsFree
 * and BecomesFree probe the port from outside to show whether a listener still holds it.
 */
using System.Net;
using System.Net.Sockets;

namespace Honeymoor.Service.Tests;

public sealed class BrowserTests
{
    [Fact]
    public async Task WhatThePlayerDidOnAPageFindsItsWayBack()
    {
        // The whole body stays on one pool thread, which also runs the game's frames; the thread
        // check in the callback relies on that.
        await Task.Run(() =>
        {
            using var game = new TestService();
            List<HttpStatusCode> seen = [];
            var port = 0;
            UseBrowser(game, page =>
            {
                var back = HttpUtility.ParseQueryString(page.Query)["back"]!;
                // The port is known only from the return address, so it is kept for the check at
                // the end.
                port = new Uri(back).Port;
                // Browsers ask for an icon first, and others may guess.
                foreach (var url in (string[])[$"http://127.0.0.1:{port}/favicon.ico", $"http://127.0.0.1:{port}/", back + "?code=5&x=ä", back])
                {
                    using var client = new HttpClient();
                    try
                    {
                        // Waiting for each answer keeps the requests in order, which matters
                        // because the last one must come after the listener has its answer.
                        seen.Add(Task.Run(() => client.GetAsync(url)).GetAwaiter().GetResult().StatusCode);
                    }
                    catch (HttpRequestException)
                    {
                        // Zero stands for a refused connection, as expected when the return
                        // address is visited a second time.
                        seen.Add(0);
                    }
                }
                return true;
            });
            var thread = Environment.CurrentManagedThreadId;
            List<string?> told = [];
            var page = new SamplePage();
            page.Open((result, response) =>
            {
                Assert.Equal(thread, Environment.CurrentManagedThreadId);
                told.Add($"{result.TotalCode} {response}");
            });
            game.Until(() => told.Count == 2);
            // A few more frames give a surplus callback the chance to show up.
            game.Host.Run(5);
            Assert.Equal(["0 ", "0 5"], told);
            Assert.Equal([HttpStatusCode.NotFound, HttpStatusCode.NotFound, HttpStatusCode.OK, 0], seen);
            Assert.True(page.TryConverToResponse());
            Assert.True(BecomesFree(port));
        });
    }

    [Fact]
    public async Task NobodyListensWhenNobodyWaits()
    {
        await Task.Run(() =>
        {
            // Not a using declaration, because disposing the game while a listener still waits is
            // the step under test.
            var game = new TestService();
            UseBrowser(game, static _ => true);
            var stopped = new ExternalDesktopBrowserListener();
            Assert.True(stopped.Open("https://pages.invalid/"));
            var first = new Uri(stopped.GetListenerRedirectUrl()).Port;
            Assert.False(IsFree(first));
            stopped.StopWait();
            Assert.True(BecomesFree(first));
            var waiting = new ExternalDesktopBrowserListener();
            Assert.True(waiting.Open("https://pages.invalid/"));
            var second = new Uri(waiting.GetListenerRedirectUrl()).Port;
            game.Dispose();
            Assert.True(BecomesFree(second));
        });
    }

    [Fact]
    public void PagesThatCannotBeOpenedAreReported()
    {
        using var game = new TestService();
        UseBrowser(game, static _ => false);
        Assert.False(new ExternalDefaultBrowserListener().Open("https://pages.invalid/"));
        List<int> told = [];
        new SamplePage().Open((result, _) => told.Add(result.TotalCode));
        new SamplePage { Base = "" }.Open((result, _) => told.Add(result.TotalCode));
        new SamplePage { Base = "file:///bin/sh" }.Open((result, _) => told.Add(result.TotalCode));
        game.Host.Run(2);
        // A browser that refuses and a file address both give 10010000, while a page without an
        // address gives 40020000.
        Assert.Equal([10010000, 40020000, 10010000], told);
    }

    [Fact]
    public void PhonesReturnByLinks()
    {
        using var game = new TestService();
        UseBrowser(game, static _ => true);
        var listener = new ExternalMobileBrowserListener();
        Assert.True(listener.Open("https://pages.invalid/"));
        GameEngine.OnDeepLinkActivated?.Invoke("kvdrovel://a");
        GameEngine.OnDeepLinkActivated?.Invoke("kvdrovel://b");
        listener.StopWait();
        GameEngine.OnDeepLinkActivated?.Invoke("kvdrovel://c");
        // The later link replaces the earlier one, and a link after StopWait no longer counts.
        Assert.Equal("kvdrovel://b", listener.GetResponseUrl());
    }

    private static void UseBrowser(TestService game, Func<Uri, bool> browser) => game.Host.Runtime.Services.Add(new Device(game.Folder, browser));

    /// <summary>The listener may just be ending.</summary>
    private static bool BecomesFree(int port) => SpinWait.SpinUntil(() => IsFree(port), TimeSpan.FromSeconds(20));

    private static bool IsFree(int port)
    {
        try
        {
            // Exclusive use makes the bind fail while another socket holds the port, and disposing
            // the probe releases it again.
            using var probe = new TcpListener(IPAddress.Loopback, port) { ExclusiveAddressUse = true };
            probe.Start();
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    private sealed class SamplePage : ExternalDesktopBrowserListener<string>
    {
        public string Base { get; init; } = "https://pages.invalid/";

        protected override string? GetUrl() =>
            Base == "" ? null : UrlUtility.CombineQuery(Base, new Dictionary<string, string?> { ["back"] = GetListenerRedirectUrl() });

        /// <summary>
        /// A return address ending in "?code=5&amp;x=ä" yields "5"; one without a code yields null.
        /// </summary>
        protected override void ConvertToResponse(string responseUrl) =>
            InvokeListener(ResultFactory.CreateResult(0), HttpUtility.ParseQueryString(new Uri(responseUrl).Query)["code"]);
    }
}
