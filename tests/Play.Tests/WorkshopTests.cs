using Honeymoor.Engine;
using Honeymoor.Game.DevTools;

namespace Honeymoor.Play.Tests;

/// <summary>What developers do to the running game.</summary>
public sealed class WorkshopTests
{
    [Fact]
    public void A_typed_command_reaches_the_server_and_its_gift_the_player()
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        var tools = OpenTools(play);
        var rubies = Play.Player.BrevansData.GetGoods(eDefineGoods.Ruby);

        Type(play, "Ruby 1234");
        play.Settle();

        Assert.Equal(rubies + 1234, Play.Player.BrevansData.GetGoods(eDefineGoods.Ruby));
        play.Game.Host.SavePicture("pictures/Workshop/Console.png");
        Press(play, Key.F12);
        Assert.False(tools.IsOpen);
    }

    private static DeveloperTools OpenTools(Play play)
    {
        var tools = DeveloperTools.Begin(play.Game.Runtime);
        ConsoleCommand.RegisterCommandHandlers();
        Press(play, Key.F12);
        Assert.True(tools.IsOpen);
        return tools;
    }

    private static void Type(Play play, string command)
    {
        play.Game.Runtime.Input.Push(new TextEvent(command, IsComposing: false));
        play.Game.Host.Run(1);
        Press(play, Key.Enter);
    }

    private static void Press(Play play, Key key)
    {
        play.Game.Runtime.Input.Press(key);
        play.Game.Host.Run(1);
        play.Game.Runtime.Input.Release(key);
        play.Game.Host.Run(1);
    }
}
