/*
 * Opens a popup, lets it settle, and then requires that drawing it untouched for 60 frames
 * allocates nothing.
 */
using Honeymoor.Game.Features.Settings.News;
using Honeymoor.Game.Modes.Competitive.Rankings;

namespace Honeymoor.Game.Tests.Screens;

public sealed class IdleScreenTests
{
    [Theory]
    [InlineData(typeof(ExitPopup))]
    [InlineData(typeof(RankingPopup))]
    [InlineData(typeof(HallOfFamePopup))]
    [InlineData(typeof(NoticePopup))]
    public void An_open_popup_that_nobody_touches_allocates_nothing(Type popup)
    {
        using var game = new TestGame().WithTables();
        ScreenTests.Open(game, popup.FullName!);
        GlobalManager.Instance.Started = true;
        // These 120 frames absorb one-time work such as opening and first drawing, which would
        // otherwise count as allocations below.
        game.Host.Run(120, draw: true);
        Assert.Equal(0, Allocations.Of(() => game.Host.Run(60, draw: true)));
    }
}
