/*
 * Checks how assets are cached, shared between waiting callers, retried after a failure and
 * released, and how sizes are written. The constructor registers a ruby whose loader counts its
 * runs and puts the number in its result, so a test can tell a cached value from a new one.
 */
namespace Honeymoor.Game.Tests.Framework;

public sealed class ResourceManagerTests : IDisposable
{
    private readonly TestGame _game = new();
    private int _loads;

    public ResourceManagerTests() =>
        Service.Register(Core.AssetDirectory + "icons/ruby", () => $"ruby {++_loads}", inBackground: true);

    private static ResourceManager Resources => ResourceManager.Instance;

    private Engine.Assets Service => _game.Runtime.Services.Get<Engine.Assets>();

    [Fact]
    public void An_asset_is_loaded_once_until_its_key_is_released()
    {
        Assert.Equal("ruby 1", Core.LoadAsset<string>("icons/ruby"));
        _game.Wait(() => Core.LoadAssetAsync<string>("icons/ruby"));
        Assert.Equal(1, _loads);
        Assert.Null(Core.LoadAsset<string>("../../secret"));
        Assert.Null(Core.LoadAsset<string>("icons/unknown"));

        // Releasing takes the full key with its directory, while LoadAsset adds the directory
        // itself.
        Resources.RemoveResourceHandle(Core.AssetDirectory + "icons/ruby");
        Assert.Equal("ruby 2", Core.LoadAsset<string>("icons/ruby"));
        Resources.ClearData();
        Assert.Equal("ruby 3", Core.LoadAsset<string>("icons/ruby"));
    }

    [Fact]
    public void An_asset_that_is_on_its_way_can_be_had_at_once()
    {
        var coming = Core.LoadAssetAsync<string>("icons/ruby");
        // The load in the background and the one at once must share a single run of the loader, as
        // the count of 1 shows.
        Assert.NotNull(Core.LoadAsset<string>("icons/ruby"));
        _game.Wait(() => coming);
        Assert.Equal(1, _loads);
    }

    [Fact]
    public void An_asset_that_failed_is_tried_again()
    {
        var works = false;
        // The loader reads the captured variable at each run, so setting it later mends the asset
        // without registering it again.
        Service.Register("odd", () => works ? "good" : throw new InvalidDataException("bad"), inBackground: false);
        Assert.Null(Core.LoadAsset<string>("odd", dir: ""));
        works = true;
        Assert.Equal("good", Core.LoadAsset<string>("odd", dir: ""));
        Assert.Single(_game.Host.Errors);
    }

    /// <summary>
    /// A unit changes at 1000 but divides by 1024, so 1000 bytes read as 0.98KB. GB is the largest,
    /// hence 1024000.00GB.
    /// </summary>
    [Theory]
    [InlineData(999, "999.00Byte")]
    [InlineData(1000, "0.98KB")]
    [InlineData(1048576, "1.00MB")]
    [InlineData(5368709120, "5.00GB")]
    [InlineData(1099511627776000, "1024000.00GB")]
    public void Sizes_read_well(long size, string text) => Assert.Equal(text, Core.GetResourceSizeText(size));

    public void Dispose() => _game.Dispose();
}
