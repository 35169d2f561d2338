/*
 * Checks which background the title panel paints for the starting language. The language's row is
 * changed first and the panel made afterwards, so that the panel finds the new value. An empty or
 * blank name must lead to the common picture.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Title;

namespace Honeymoor.Game.Tests.Title;

public sealed class TitlePictureTests
{
    /// <summary>One with its own picture has its own lettering there.</summary>
    [Theory]
    [InlineData("", "title")]
    [InlineData(" ", "title")]
    [InlineData("title-awake", "title-awake")]
    public void A_language_may_have_its_own_title(string own, string shown)
    {
        using var game = new TestGame();
        TableManager.Instance.Get<TableLanguage>(PrefsManager.GetInitLanguage())!.TitleImage = own;
        var panel = new TitlePanel();
        var scene = panel.AsControl().Children[0].Children.OfType<Painting>().Single();
        Assert.Equal(shown, scene.Picture);
        // The separate logo belongs to the common picture alone; above a picture with its own
        // lettering the title would stand there twice.
        Assert.Equal(shown == "title", scene.Children.OfType<Painting>().Any(static part => part.Picture == "title-logo"));
    }
}
