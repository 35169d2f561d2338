/*
 * Opens the relic popup on its second tab and checks the layout at two window heights and in two
 * languages. The language is set and its texts are awaited before the player and the popup are
 * made, so the popup is laid out with the right words. After the general screen check, the test
 * switches to the ten-level purchase and compares pixels with and without the second good's icon.
 * Both states are also saved as pictures.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Heroes.Relics;
using Honeymoor.Game.Tests.Screens;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Features.Heroes;

public sealed class RelicPopupTests
{
    /// <summary>The test of all screens sees the tab on which a screen opens.</summary>
    [Theory]
    [InlineData(960, PrefsManager.English)]
    [InlineData(1200, 15)]
    public void The_tab_of_ancient_relics_is_whole(int height, int language)
    {
        using var game = new TestGame().WithTables();
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Resize(540, height);
        game.Host.Run(2);
        PrefsManager.SetLanguage(language);
        game.Wait(() => TableManager.Instance.LoadTextAsync());
        GrownRelics.Enter();
        var view = UIManager.Instance.RootCanvas!.Place<RelicPopup>();
        view.OpenPopup();
        game.Host.Run(2);
        // Tabs count from 0, so this is the second one.
        view.Control.Below().OfType<TabBar>().First().Selected = 1;
        game.Host.RunSeconds(0.6f, 0.05f);
        game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", nameof(RelicPopup), $"Ancient {height}.png"));
        Assert.Empty(ScreenCheck.FindFaults(game));

        // Ten levels cost two goods, and the icon of the second hides no digit.
        DataManager.Instance.UpdateRelicData(new AncientRelicDataPacket { TID = 6106, Level = 20 });
        view.Control.Below().OfType<Toggle>().Last(static toggle => toggle.IsActive).IsOn = true;
        game.Host.RunSeconds(0.6f, 0.05f);
        game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", nameof(RelicPopup), $"Ten levels {height}.png"));
        // A plus sign in the text below marks the button whose price joins two goods.
        var price = view.Control.Below().OfType<Button>().First(static button => button.Under.Contains('+', StringComparison.Ordinal));
        var icon = price.Below().OfType<Image>().Single();
        var digits = CountDigitPixels();
        icon.SetActive(false);
        game.Host.Run(1);
        // Hiding the icon may only remove bright pixels. If the count rose, the icon had been
        // covering white parts of the digits.
        Assert.InRange(CountDigitPixels(), 0, digits);

        int CountDigitPixels()
        {
            using var image = game.Host.TakePicture();
            using var pixels = SKBitmap.FromImage(image);
            var (place, scale) = (icon.CanvasBounds, game.Runtime.Screen.Scale);
            // Bounds are in canvas units and the picture in pixels, hence the scale. The index
            // runs row by row: with 20 pixels to a row, i = 45 is column 5 of row 2.
            return Enumerable.Range(0, (int)(place.Width * place.Height * scale * scale)).Count(i =>
            {
                var wide = (int)(place.Width * scale);
                var color = pixels.GetPixel((int)(place.Left * scale) + i % wide, (int)(place.Top * scale) + i / wide);
                // Nearly white pixels pass for digits; a channel of exactly 235 is already too
                // dark.
                return color is { Red: > 235, Green: > 235, Blue: > 235 };
            });
        }
    }

    private sealed class EmptyScene : BaseScene;
}
