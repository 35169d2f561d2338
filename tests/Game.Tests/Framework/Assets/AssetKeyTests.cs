/*
 * Runs the asset rule over the game's tables and fails if a row names an asset that the game has
 * not registered. Sounds are registered separately before the check, so that their keys are known
 * too.
 */
using Shared.StaticData;
using Shared.StaticData.Rules;

namespace Honeymoor.Game.Tests.Framework;

/// <summary>Every picture, figure, effect and sound that the design names can be had from the game.</summary>
public sealed class AssetKeyTests
{
    [Fact]
    public void Every_asset_that_a_row_names_exists()
    {
        using var game = new TestGame().WithTables();
        GameAssets.RegisterSounds(game.Runtime, Path.Combine(AppContext.BaseDirectory, "content"));
        var assets = game.Runtime.Services.Get<Engine.Assets>();
        // A key passes if it is known either below the asset directory or exactly as written.
        var content = new ContentScope(TableManager.Instance.Context, new Dictionary<string, TextTableData>(),
            key => assets.Knows(Core.AssetDirectory + key) || assets.Knows(key));
        var faults = new AssetKeyRule().Check(content).ToArray();
        // The message lists at most 50 faults after their full count, to stay readable.
        Assert.True(faults.Length == 0, $"{faults.Length} faults\n{string.Join('\n', faults.Take(50))}");
    }
}
