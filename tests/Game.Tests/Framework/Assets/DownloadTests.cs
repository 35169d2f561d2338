/*
 * Follows ResourceManager through its update check and download against a fake source that can be
 * broken or out of reach. The check raises a popup event when files are missing, DownloadAsset
 * then fetches them, and ResourceChecked tells that play can begin. Work runs on tasks, so tests
 * wait with Until instead of counting frames.
 */
using System.Security.Cryptography;
using Honeymoor.Engine;

namespace Honeymoor.Game.Tests.Framework;

public sealed class DownloadTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Source _source = new();
    private readonly List<string> _events;

    public DownloadTests()
    {
        // New files go to a folder inside the test game's own, so that no test finds what another
        // has downloaded.
        var delivery = new AssetDelivery(Path.Combine(AppContext.BaseDirectory, "content"), Path.Combine(_game.Folder, "new"), _source);
        _game.Runtime.Services.Add(new Assets(_game.Runtime, delivery));
        GameAssets.Register(_game.Runtime, Path.Combine(AppContext.BaseDirectory, "content"));
        _events = _game.RecordEvents();
    }

    private static ResourceManager Resources => ResourceManager.Instance;

    [Fact]
    public void The_player_is_asked_before_a_download_and_plays_after_it()
    {
        Resources.CheckForCatalogUpdates();
        _game.Until(() => _events.Count > 0);
        // The 3 is the size in bytes of the one file that the source offers.
        Assert.Equal(["DownloadPopup(Default, 3)"], _events);
        Assert.False(Resources.ResourceChecked);

        Resources.DownloadAsset("Default");
        _game.Until(() => Resources.ResourceChecked);
        Assert.Null(Resources.GetDownloadException());
        Assert.Equal(1f, Resources.GetDownloadProgress());
        Assert.Empty(_game.Host.Errors);
    }

    [Fact]
    public void A_failed_download_can_be_read_and_tried_again()
    {
        _source.IsBroken = true;
        Resources.CheckForCatalogUpdates();
        _game.Until(() => _events.Count > 0);
        Resources.DownloadAsset("Default");
        _game.Until(() => Resources.GetDownloadException() is not null);
        // A few more frames show that the failure stays as it is: the download still counts as
        // running and the tables are not loaded behind it.
        _game.Host.Run(5);
        Assert.True(Resources.Downloading && !TableManager.Instance.IsInit);

        _source.IsBroken = false;
        // Resetting clears the stored exception, after which the same label can be requested
        // again.
        Resources.ResetDownloadChecked();
        Assert.Null(Resources.GetDownloadException());
        Resources.DownloadAsset("Default");
        _game.Until(() => Resources.ResourceChecked);
    }

    [Fact]
    public void A_service_out_of_reach_keeps_nobody_from_playing()
    {
        // Here the catalogue itself cannot be read, so there is nothing to offer and the check
        // completes without asking.
        _source.IsAway = true;
        Resources.CheckForCatalogUpdates();
        _game.Until(() => Resources.ResourceChecked);
        Assert.DoesNotContain(_events, happened => happened.StartsWith("DownloadPopup", StringComparison.Ordinal));
    }

    public void Dispose() => _game.Dispose();

    private sealed class Source : IDownloadSource
    {
        /// <summary>
        /// The catalogue below states this array's length as 3 and its hash, so the length there
        /// must change with it.
        /// </summary>
        private static readonly byte[] Content = [1, 2, 3];

        public bool IsBroken { get; set; }

        public bool IsAway { get; set; }

        /// <summary>
        /// Failures come as faulted tasks, as from a real request, rather than being thrown at the
        /// call.
        /// </summary>
        public Task<IReadOnlyList<AssetCatalogue>> ReadCataloguesAsync(CancellationToken stop) => IsAway
            ? Task.FromException<IReadOnlyList<AssetCatalogue>>(new HttpRequestException("away"))
            : Task.FromResult<IReadOnlyList<AssetCatalogue>>(
                [new AssetCatalogue("all", "2", [new AssetFile("extra.bin", 3, Convert.ToHexStringLower(SHA256.HashData(Content)), ["Default"])])]);

        /// <summary>
        /// IsBroken is read at each call, so clearing it heals the next try, and every caller gets
        /// a stream of its own.
        /// </summary>
        public Task<Stream> OpenAsync(string path, CancellationToken stop) =>
            IsBroken ? Task.FromException<Stream>(new IOException("broken")) : Task.FromResult<Stream>(new MemoryStream(Content));
    }
}
