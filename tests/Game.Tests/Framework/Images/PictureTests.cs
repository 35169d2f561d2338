/*
 * Checks that the pictures named in the tables exist and that an ImageLoader ends up with the
 * picture asked for last. The first test finds the columns by reflection over the tables and loads
 * each path; the second registers sprites of its own and holds one back with a gate, so that the
 * loads finish in a known order.
 */
using System.Reflection;
using Honeymoor.Engine.Ui;
using Shared.StaticData;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Framework;

public sealed class PictureTests : IDisposable
{
    /// <summary>
    /// Only paths that begin with one of these are checked. Other strings in marked columns are
    /// passed over, so a new picture folder goes unchecked until it is listed here.
    /// </summary>
    private static readonly string[] Folders = ["icons/", "portraits/", "figures/", "views/"];

    private readonly TestGame _game = new TestGame().WithTables();

    [Fact]
    public void Every_picture_that_the_tables_name_can_be_shown()
    {
        // Misses are gathered rather than asserted one by one, so that a single run names each row
        // and column to mend.
        var missing = new List<string>();
        foreach (var (type, group) in TableManager.Instance.Context.GetGroups())
        {
            var columns = type.GetProperties()
                .Where(property => property.GetCustomAttribute<AssetKeyAttribute>() is not null && property.PropertyType == typeof(string)).ToArray();
            foreach (var row in group.GetList())
            {
                foreach (var column in columns)
                {
                    if (column.GetValue(row) is string path && Folders.Any(folder => path.StartsWith(folder, StringComparison.Ordinal))
                        && Core.LoadAsset<ISprite>(path) is null)
                        missing.Add($"{type.Name} {row.ID}.{column.Name}: {path}");
                }
            }
        }
        Assert.Empty(missing);
    }

    [Fact]
    public void A_picture_that_comes_late_shows_only_if_it_is_still_wanted()
    {
        var assets = _game.Runtime.Services.Get<Engine.Assets>();
        var (slow, quick) = (new Picture(), new Picture());
        using var gate = new ManualResetEventSlim();
        // Has to load in the background: on the game's own thread gate.Wait() would block the very
        // code that opens the gate.
        assets.Register<ISprite>(Core.AssetDirectory + "slow", () => { gate.Wait(); return slow; }, inBackground: true);
        assets.Register<ISprite>(Core.AssetDirectory + "quick", () => quick, inBackground: true);
        var image = new Image();
        var loader = new ImageLoader(image);

        _game.Wait(() =>
        {
            loader.LoadAsync("slow");
            loader.Load("quick");
            // Opened only after "quick" was asked for, so "slow" cannot arrive while it is still
            // wanted.
            gate.Set();
            // The same load, which the loader has awaited first.
            return Core.LoadAssetAsync<ISprite>("slow");
        });
        // One more frame gives a late result its chance to reach the image, which is just what
        // must not happen.
        _game.Host.Run(1);
        Assert.Same(quick, image.Sprite);

        loader.Load("");
        Assert.False(image.ActiveSelf);
        // Switches the image on again between the empty and the unknown path, so that the last
        // check cannot pass on what the empty one left behind.
        loader.Load("quick");
        Assert.True(image.ActiveSelf);
        loader.Load("unknown");
        Assert.False(image.ActiveSelf);
    }

    public void Dispose() => _game.Dispose();

    private sealed class Picture : ISprite
    {
        public SKSize Size => new(10f, 10f);

        public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey) { }
    }
}
