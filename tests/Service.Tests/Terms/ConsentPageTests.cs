/*
 * Plays a developer's walk through the scene registered by ConsentPage: sign in, one of the terms,
 * all terms, then the age question, in a real browser. One game and one player serve the whole
 * walk, so the steps build on each other and their order matters. A step clicks a button of the
 * scene, runs frames until a label or a log line tells the outcome, and leaves a picture. The
 * local functions find controls in the scene itself, while those of the game look in the uppermost
 * dialog.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Service.Tests;

/// <summary>The developers' scene, with the publisher's real pages in the player's own browser.</summary>
public sealed class ConsentPageTests
{
    [Fact]
    public void EveryQuestionCanBeTriedByHand()
    {
        using var game = new TermsGame(hasBrowser: true);
        // The settings belong to the service host that the game's constructor has begun, so this
        // can't come before it.
        RealBrowser.Require(ServiceHost.Current.Settings.WebEngine);
        var host = game.Game.Host;
        ((IPlayerSetter)game.Service.GetPlayer()).SetCountryCode("DE");
        ConsentPage.Register(host.Runtime.Scenes);
        host.Runtime.Scenes.Load(ConsentPage.Scene);
        host.Run(3);
        Open("Sign in");
        game.Game.Until(() => Says("Sign in:  0"));
        Open("One of the terms");
        // Log lines are kept for the whole test, so this wait only means something because no
        // earlier step loaded the same address.
        game.Game.Until(() => Has("OnLoadProgressFinished", "pages/terms/news"));
        Save("Term");
        game.Press("Agree");
        game.Game.Until(() => Says("One of the terms: CLOSED 0"));

        Open("All terms");
        game.Game.Until(game.Service.ContainsUi);
        host.RunSeconds(0.5f);
        game.Find<RoundButton>(static button => button.Name == "Detail").Click();
        game.Game.Until(() => Has("OnLoadProgressFinished", "pages/terms/terms_of_service"));
        Save("Detail");
        // The first close takes away the detail page alone, and the dialog beneath must still dim
        // the scene. The second one ends the question.
        game.Service.CloseLastUi();
        host.RunSeconds(0.5f);
        Assert.True(game.Dialog.Dim.IsActive);
        game.Service.CloseLastUi();
        game.Game.Until(() => Says("All terms: FAILED 30017114"));

        Open("Age, as in this country");
        game.Game.Until(game.Service.ContainsUi);
        host.Run(3);
        // The field for four digits is the year. The test clock stands at 23 December 2026, so
        // 1.1.2016 makes a child of ten, who is sent to the parents' page.
        foreach (var field in game.All<InputField>()) field.Text = field.Limit == 4 ? "2016" : "1";
        game.Press("OK");
        game.Game.Until(() => Has("OnLoadProgressFinished", "pages/parents/coppa"));
        Save("Parents");
        // A tap gives the page the keyboard, and with it the first of the two links can be had.
        var view = game.Find<Control>(static control => control.Name == "Browser").CanvasBounds;
        host.Tap(view.MidX, view.Top + 10f);
        foreach (var key in (Key[])[Key.Tab, Key.Enter])
        {
            host.Runtime.Input.Press(key);
            host.Run(1);
            host.Runtime.Input.Release(key);
            host.Run(1);
        }
        game.Game.Until(() => Says("Now the player is CHILD_AND_AGREED"));
        // No page is left to wait for, so the colour isn't asked about.
        Save("Scene", isPage: false);
        Assert.Empty(LayoutInspector.FindFaults(host.Scene.Roots[0].GetComponent<Canvas>()!));
        Assert.Empty(host.Errors);

        void Open(string button) => Below(host.Scene.Roots[0]).OfType<Button>().First(known => known.Text == button).Click();

        bool Says(string text) => Below(host.Scene.Roots[0]).OfType<Label>().Any(label => label.Text.StartsWith(text, StringComparison.Ordinal));

        bool Has(string what, string address) =>
            game.Game.Lines.Any(line => line.Contains(what, StringComparison.Ordinal) && line.Contains(address, StringComparison.Ordinal));

        // The browser paints in its own time, and takes no taps before.
        void Save(string name, bool isPage = true)
        {
            host.RunSeconds(0.5f);
            if (isPage)
                game.Game.Until(() => Ground() == new SKColor(0xFF, 0xF8, 0xE8), () => $"It shows {Ground()}: white is an empty page, darker cream the dialog.");
            host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Terms", "Scene", $"{name}.png"));
        }

        SKColor Ground()
        {
            using var picture = host.TakePicture();
            using var pixels = SKBitmap.FromImage(picture);
            // Looks at the middle, two thirds down: at (270, 640) in a picture of 540 by 960.
            return pixels.GetPixel(pixels.Width / 2, pixels.Height * 2 / 3);
        }
    }

    /// <summary>
    /// Goes depth first with parents before their children, and leaves out the start: A with a
    /// child B, then C, gives A, B, C.
    /// </summary>
    private static IEnumerable<SceneObject> Below(SceneObject at) => at.Children.SelectMany(static child => Below(child).Prepend(child));
}
