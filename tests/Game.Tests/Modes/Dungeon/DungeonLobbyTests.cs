/*
 * Checks that the drop-down of the dungeon lobby lists parties without a name as "Party 1" to
 * "Party 5", with the popup taken from DungeonSamples.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Modes.Dungeon.Dungeons;

namespace Honeymoor.Game.Tests.Modes.Dungeon;

public sealed class DungeonLobbyTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    [Fact]
    public void Parties_without_a_name_are_called_as_everywhere_else()
    {
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        _game.Host.Scene.Add(canvas);
        var popup = (DungeonLobbyPopup)new DungeonSamples().Screens[typeof(DungeonLobbyPopup).FullName!](_game, canvas);
        _game.Host.Run(2);
        var parties = popup.Object.Below().OfType<DropDown>().Single().Entries;
        // The whole list is compared, so the number of parties and their order count as well.
        Assert.Equal(["Party 1", "Party 2", "Party 3", "Party 4", "Party 5"], parties);
    }

    public void Dispose() => _game.Dispose();
}
