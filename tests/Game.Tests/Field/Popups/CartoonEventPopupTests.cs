/*
 * Plays one cartoon strip and follows it by the clock: a click to close after 1.4 seconds is
 * ignored, the strip has ended by 2.4 seconds, and the popup has gone without a click by 5.4.
 */
using Honeymoor.Game.Field.Popups;

namespace Honeymoor.Game.Tests.Field.Popups;

public sealed class CartoonEventPopupTests
{
    [Fact]
    public void Strip_stays_until_its_last_picture_and_then_closes_by_itself()
    {
        using var game = new TestGame().WithTables();
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Run(2);
        var popup = UIManager.Instance.RootCanvas!.Place<CartoonEventPopup>();

        popup.Play(TableManager.Instance.Get<TableCartoonEvent>(2)!);
        game.Host.RunSeconds(1.4f, 0.05f);
        popup.OnClickClose();
        Assert.True(popup.IsShown);

        game.Host.RunSeconds(1f, 0.05f);
        // The end of playing and the closing are separate moments; the last picture stays for a
        // while.
        Assert.False(popup.IsPlaying);
        Assert.True(popup.IsShown);
        game.Host.RunSeconds(3f, 0.05f);
        Assert.False(popup.IsShown);
    }

    private sealed class EmptyScene : BaseScene;
}
