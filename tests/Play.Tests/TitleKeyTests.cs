namespace Honeymoor.Play.Tests;

/// <summary>What the back key does before the game has begun.</summary>
public sealed class TitleKeyTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(60)]
    public void At_the_opening_clip_it_only_ends_the_clip(int framesHeld)
    {
        using var play = Open();
        play.Game.Host.RunSeconds(0.5f);
        Assert.True(Title!.Splash.Object.ActiveSelf);
        play.PressBack(framesHeld);
        // Comes at once, and not when the clip would have ended by itself.
        play.Game.Host.RunSeconds(0.5f);
        Assert.False(Title!.Splash.Object.ActiveSelf);
        Assert.Null(UIManager.Instance.LatestPopup as ExitPopup);

        play.PressBack();
        Assert.IsType<ExitPopup>(UIManager.Instance.LatestPopup);
    }
}
