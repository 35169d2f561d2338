/*
 * Checks the group photograph on the ruin result popup. With a window the picture is painted
 * beside the running game, and without one the game waits for it. OpenResult starts a game of
 * either kind with the same party and popup, and Picture cuts the photograph out of the whole
 * screen so that the bytes can be compared. The other test plays the photograph by itself and
 * looks at the moment it appears.
 */
using Honeymoor.Engine;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Ruins;
using Honeymoor.Game.Tests.Features.Economy.Seasons;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Modes;

public sealed class GroupPhotoTests
{
    [Fact]
    public void A_photograph_that_is_painted_beside_the_game_is_the_same_as_one_that_the_game_waits_for()
    {
        byte[] expected;
        // This game is closed before the next one opens, because both are reached through the same
        // singletons.
        using (var waiting = OpenResult(hasWindow: false))
        {
            waiting.Host.RunSeconds(1.5f);
            expected = Picture(waiting);
        }
        using var game = OpenResult(hasWindow: true);
        game.Host.RunSeconds(1.5f);
        // After the same 1.5 seconds the photograph is not there yet. This shows that the second
        // game really did not wait.
        Assert.NotEqual(expected, Picture(game));
        // Painting takes real time, not game time, so the test goes on running frames and looking
        // for up to a minute.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            game.Host.RunSeconds(0.5f, 0.1f);
            return Picture(game).SequenceEqual(expected);
        }, TimeSpan.FromSeconds(60)));
        Assert.Empty(game.Host.Errors);
    }

    [Fact]
    public void Nobody_sees_a_photograph_before_its_flash()
    {
        using var game = OpenResult(hasWindow: true);
        var photo = new GroupPhoto();
        UIManager.Instance.RootCanvas!.Add(photo);
        GlobalManager.Instance.StartRoutine(photo.Take("grounds/green-field", eDefinePresetType.PresetRuin, lord: null));
        // Stops as soon as the photograph has any size. By then the flash must already cover the
        // screen, so even the corner pixel is white.
        game.Until(() => photo.LocalScale.X > 0f);
        using var picture = game.Host.TakePicture();
        using var pixels = SKBitmap.FromImage(picture);
        Assert.Equal(SKColors.White, pixels.GetPixel(0, 0));
    }

    private static TestGame OpenResult(bool hasWindow)
    {
        var game = new TestGame().WithTables();
        // Has to be set before the popup opens, as the photograph is taken from then on.
        if (hasWindow) game.Runtime.Services.Get<Device>().Graphics = "window";
        BaseScene.Register<QuietScene>(game.Runtime, "Quiet");
        GlobalManager.Instance.LoadScene("Quiet");
        game.Host.Run(2);
        SampleSeason.Enter();
        var player = DataManager.Instance;
        player.SetFormationData(eDefinePresetType.PresetRuin, 0, "Washers-up", [.. player.HeroDataList.Select(static (hero, slot) => (hero.TID, (short)slot))]);
        var popup = UIManager.Instance.RootCanvas!.Place<ChaosRuinResultPopup>();
        popup.SetData(100, 200, new RewardData());
        popup.OpenPopup();
        return game;
    }

    /// <summary>The pixels of the photograph.</summary>
    private static byte[] Picture(TestGame game)
    {
        using var image = game.Host.TakePicture();
        // Bounds are relative to the parent, so the corner is first turned into canvas units and
        // then into pixels. At scale 2, a corner at 10 and a width of 100 become pixel 20 and 200
        // pixels.
        var (place, scale) = (UIManager.Instance.RootCanvas!.Below().OfType<GroupPhoto>().Single(), game.Runtime.Screen.Scale);
        var corner = place.ParentControl!.ToCanvas(new SKPoint(place.Bounds.Left, place.Bounds.Top));
        using var photo = image.Subset(SKRectI.Round(SKRect.Create(corner.X * scale, corner.Y * scale, place.Bounds.Width * scale, place.Bounds.Height * scale)));
        using var pixels = SKBitmap.FromImage(photo);
        return pixels.Bytes;
    }

    /// <summary>
    /// Adds nothing of its own, so no other scene's content gets into the picture.
    /// </summary>
    private sealed class QuietScene : BaseScene;
}
