/*
 * Checks that the crew list's search button follows what stands in the code field. The test puts
 * the popup on a canvas of its own, types one text after the other and reads the primary button
 * after each.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Crews;

namespace Honeymoor.Game.Tests.Features.Crews;

public sealed class CrewListTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    [Fact]
    public void Only_a_code_can_be_searched()
    {
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        _game.Host.Scene.Add(canvas);
        var popup = canvas.Place<CrewListPopup>();
        popup.OpenPopup();
        var (field, button) = (popup.Object.Below().OfType<InputField>().First(), popup.Object.Below().OfType<Button>().First(static button => button.Kind == ButtonKind.Primary));
        // Select is lazy, so the comparison itself drives the typing, one code at a time. Two
        // frames pass before each reading, so the popup can react to the new text; a lone space
        // must leave the button disabled.
        Assert.Equal([false, true], new[] { " ", "K7PX2M" }.Select(code =>
        {
            field.Text = code;
            _game.Host.Run(2);
            return button.IsEnabled;
        }));
    }

    public void Dispose() => _game.Dispose();
}
