/*
 * Drives the service's dialogs, popups, toasts and tools in a simulated game and checks what shows
 * and what is told. Tests that need a game make their own TestService, whose host moves on only
 * when it is told to run, so a change has to be given frames before the screen is examined.
 * Canvases are found through ScreenParts, whose last entry is taken for the uppermost. Many tests
 * save a picture as well, but it is the assertions on bounds, texts and callbacks that decide.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Immediate;
using Honeymoor.Engine.Ui.Kit;
using Korvath.Service.Internal;

namespace Honeymoor.Service.Tests;

public sealed class DialogTests
{
    /// <summary>
    /// Taken from the gallery itself, so a scene whose name is added there is tested without a
    /// change here.
    /// </summary>
    public static TheoryData<string> Scenes => [.. ServiceGallery.Names];

    /// <summary>The pictures lie beside the test program, to be looked at after each change of the look.</summary>
    [Theory]
    [MemberData(nameof(Scenes))]
    public void EveryDialogIsWholeInEveryScript(string scene)
    {
        using var game = new TestService();
        ServiceGallery.Register(game.Host.Runtime.Scenes);
        game.Host.Runtime.Scenes.Load(scene);
        foreach (var height in (int[])[960, 1200])
        {
            game.Host.Resize(540, height);
            // Twelve steps of 0.05 seconds let the dialog settle at the new size before it is
            // measured.
            game.Host.RunSeconds(0.6f, 0.05f);
            if (height == 960) game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", scene + ".png"));
            var canvases = game.Host.Runtime.ScreenParts.OfType<Canvas>().ToArray();
            // Resizing mustn't add a canvas: there are two at either height, and the last is the
            // one inspected.
            Assert.Equal(2, canvases.Length);
            Assert.Empty(LayoutInspector.FindFaults(canvases[^1]));
        }
        // Measured after the frames above, so that what is allocated once while the dialog is
        // built doesn't count. An idle dialog must allocate nothing.
        Assert.Equal(0, Allocations.Of(() => game.Host.Run(2)));
        Assert.Empty(game.Host.Errors);
    }

    [Fact]
    public void ThePageShowsHowTheServiceStands()
    {
        using var game = new TestService();
        ServicePage.Register(game.Host.Runtime.Scenes);
        game.Host.Runtime.Scenes.Load(ServicePage.Scene);
        game.Host.Run(2);
        // Taps go by position on a picture 1080 wide and 1920 high: the right one initializes the
        // service, the left one further down undoes it. If the buttons of ServicePage move, both
        // places must follow.
        game.Host.Tap(780f, 1810f);
        game.Until(() => game.Service.IsInitialized());
        game.Host.Run(3);
        game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Service.png"));
        Assert.Empty(LayoutInspector.FindFaults(game.Host.Scene.Roots[0].GetComponent<Canvas>()!));
        game.Host.Tap(260f, 1810f);
        game.Until(() => !game.Service.IsInitialized());
    }

    /// <summary>The dialog stands within the safe area of the device that a developer looks at, which is shrunk until all of it shows.</summary>
    [Theory]
    [InlineData("iPhoneX")]
    [InlineData("GalaxyFold2")]
    [InlineData("iPadPro12")]
    public void DialogsFitOtherDevices(string name)
    {
        using var game = new TestService();
        // First throws for a name that isn't defined, so a misspelt device fails the test at once.
        var device = DeviceDisplayData.Defined.First(known => known.Name == name);
        var extension = game.Service.GetDeviceInfo().GetExtension();
        extension.SetCustomDevice(device);
        game.Service.GetCommonUi().GetExtension().CreateDropdownBuilder().SetTitle("Title").SetMessage("Message")
            .SetItems([.. Enumerable.Range(1, 40).Select(static number => $"{number}")], 3, null).Show();
        // The dialog is shown once, before the loop, so it also has to follow the turn from
        // upright to lying.
        foreach (var orientation in (DeviceDisplayOrientation[])[DeviceDisplayOrientation.Portrait, DeviceDisplayOrientation.LandscapeLeft])
        {
            extension.SetDeviceDisplayOrientation(orientation);
            game.Host.RunSeconds(0.5f, 0.05f);
            // Chosen by the type of its root, so that another canvas above it isn't measured
            // instead; the cast to Dialog below relies on this.
            var canvas = game.Host.Runtime.ScreenParts.OfType<Canvas>().Last(static canvas => canvas.Root is Dialog);
            var screen = canvas.Root.CanvasBounds;
            Assert.True(device.TryGetOrientationData(orientation, out var data));
            // Only the proportions can be compared, because the device's picture is scaled to fit
            // the window.
            Assert.Equal((float)data.ScreenSize.X / data.ScreenSize.Y, screen.Width / screen.Height, 0.01f);
            var sheet = ((Dialog)canvas.Root).Sheet.CanvasBounds;
            // Taking the width off the upper bound keeps the right edge within the screen as well
            // as the left. The next check does the same for the height and leaves 40 units free at
            // the top.
            Assert.InRange(sheet.Left, screen.Left, screen.Right - sheet.Width);
            Assert.InRange(sheet.Top, screen.Top + 40f, screen.Bottom - sheet.Height);
            game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Devices", $"{name} {orientation}.png"));
        }
        // The default value takes the custom device away, and the canvas must return to its usual
        // width of 1080.
        extension.SetCustomDevice(default);
        game.Host.Run(3);
        Assert.Equal(1080f, game.Host.Runtime.ScreenParts.OfType<Canvas>().Last().Root.CanvasBounds.Width);
    }

    [Fact]
    public void ToolsAreNamedAnewInEachFrame()
    {
        using var game = new TestService();
        var contents = new GuiPopupContents();
        List<string> told = [];
        contents.SetMessage(["one", "two"]);
        contents.SetSelectItems(["first", "second"]);
        contents.SetOnClickNegative("No", () => told.Add("no"));
        contents.SetOnClickExtra("More", () => told.Add("more"));
        var root = new Control();
        root.AddComponent(new Canvas());
        root.AddComponent(new Gui(contents.DrawContents));
        game.Host.Runtime.Scenes.Register("Tool", scene => scene.Add(root));
        game.Host.Runtime.Scenes.Load("Tool");
        game.Host.Run(3);
        Click("second");
        // Choosing an item also runs the negative callback and sets that state, which is why "no"
        // was told though nobody clicked "No".
        Assert.Equal(("second", CloseState.Negative, "no"), (contents.SelectedItem, contents.CurrentCloseState, string.Join(' ', told)));
        // With an empty list the item buttons must vanish, and not stay behind from the frames
        // before.
        contents.SetSelectItems([]);
        Click("More");
        Assert.Equal((CloseState.Extra, "no more"), (contents.CurrentCloseState, string.Join(' ', told)));
        Assert.DoesNotContain("first", Buttons().Select(static button => button.Text));
        Assert.Equal(0, Allocations.Of(() => game.Host.Run(2)));

        void Click(string text)
        {
            // The contents are drawn anew in each frame, so two frames pass before the test looks
            // at what the click has changed.
            Buttons().First(button => button.Text == text).Click();
            game.Host.Run(2);
        }

        IEnumerable<Button> Buttons() => Below(root).OfType<Button>();

        // Walks depth first, each child before its own children, and leaves out the starting
        // object. Where texts are equal, Click takes the first in this order.
        static IEnumerable<SceneObject> Below(SceneObject at) => at.Children.SelectMany(static child => Below(child).Prepend(child));
    }

    [Fact]
    public void TheBackKeyClosesTheUppermostFirst()
    {
        using var game = new TestService();
        var ui = game.Service.GetCommonUi();
        List<string> told = [];
        ui.GetExtension().CreateDropdownBuilder().SetItems(["a", "b"], (_, index) => told.Add($"{index}")).Show();
        var first = Ask().Show(() => told.Add("first"))!;
        Ask().Show(() => told.Add("second"));
        // Closing by code isn't an answer, so "first" is never told. Of the three, the second
        // popup and the dropdown remain, and the key closes them in that order; the dropdown
        // reports no index.
        first.Close();
        Assert.True(game.Service.CloseLastUi() && game.Service.CloseLastUi());
        Assert.Equal(["second"], told);
        Assert.False(game.Service.ContainsUi() || game.Service.CloseLastUi());

        // Without a button there is nothing that the key could stand for.
        ui.CreatePopupBuilder().SetTitle("Wait").Show();
        // The key is taken each time, which is why CloseLastUi answers true, but the popup stays
        // open. It also outlives the change of scene below.
        Assert.True(game.Service.CloseLastUi() && game.Service.CloseLastUi() && game.Service.ContainsUi());
        game.Host.Runtime.Scenes.Register("Next", static _ => { });
        game.Host.Runtime.Scenes.Load("Next");
        game.Host.Run(2);
        Assert.True(game.Service.ContainsUi());

        IPopupBuilder Ask() => ui.CreatePopupBuilder().SetButton(PopupButtonClickType.Positive, "OK", null);
    }

    [Fact]
    public void ButtonsAnswerOrClose()
    {
        using var game = new TestService();
        List<PopupButtonClickType> told = [];
        var popup = game.Service.GetCommonUi().CreatePopupBuilder()
            .SetButton(PopupButtonClickType.Positive, "OK", (_, _, type) => told.Add(type))
            .SetButton(PopupButtonClickType.Negative, "No", null).Show()!;
        game.Host.Run(1);
        // A button with a handler leaves the popup open and lets the handler decide; one with null
        // closes it. SelectExtra is false because no such button was set.
        Assert.True(popup.SelectPositive() && game.Service.ContainsUi());
        Assert.False(popup.SelectExtra());
        Assert.True(popup.SelectNegative());
        Assert.False(game.Service.ContainsUi());
        Assert.Equal([PopupButtonClickType.Positive], told);
    }

    [Fact]
    public void ToastsComeOneAfterTheOther()
    {
        using var game = new TestService();
        // The scene is empty, so the texts that Shown finds can only come from toasts.
        game.Host.Runtime.Scenes.Register("Next", static _ => { });
        game.Host.Runtime.Scenes.Load("Next");
        game.Host.Run(1);
        var builder = game.Service.GetCommonUi().CreateToastBuilder();
        // All four are shown at once, so three have to wait. "one" is still there after 2 seconds
        // and has made way for "two" at 2.5.
        foreach (var (text, seconds) in ((string, float)[])[("one", 2f), ("two", 3f), ("three", 2f), ("four", 2f)]) builder.SetMessage(text).SetDuration(seconds).Show();
        game.Host.RunSeconds(2f);
        Assert.Equal("one", Shown());
        game.Host.RunSeconds(0.5f);
        Assert.Equal("two", Shown());
        game.Host.RunSeconds(3f);
        Assert.Equal("two", Shown());
        // Waiting toasts belong to the service and not to the scene, so "three" still comes after
        // the change.
        game.Host.Runtime.Scenes.Load("Next");
        game.Host.Run(3);
        Assert.Equal("three", Shown());
        // The middle of the toast, 290 units above the lower edge: 1920 - 260 - 30 = 1630. The tap
        // ends "three" long before its 2 seconds are over.
        var (x, y) = (540f, 1920f - 260f - 30f);
        game.Host.Tap(x, y);
        game.Host.Run(2);
        Assert.Equal("four", Shown());
        game.Host.RunSeconds(2.6f);
        Assert.Equal("", Shown());

        // Joins the first text of each root, so two toasts at once would give two words and fail.
        // Roots without a text count as empty.
        string Shown() => string.Join(' ', game.Host.Scene.Roots.Select(static root => root.GetComponentInChildren<LocalizationText>()?.Text.Text));
    }

    /// <summary>
    /// The limit includes the three dots: of 11 digits 7 stay, which makes 10. In the last case the
    /// family is one letter of eight UTF-16 units, and a cut after 7 units would split it, so only
    /// the 6 digits before it stay.
    /// </summary>
    [Theory]
    [InlineData("1234567890", 10, "1234567890")]
    [InlineData("12345678901", 10, "1234567...")]
    [InlineData("123456👨‍👩‍👧8901", 10, "123456...")]
    public void LongTextsAreCutBetweenLetters(string text, int most, string cut) => Assert.Equal(cut, Popup.GetLimitedString(text, most));

    /// <summary>Lists aren't told which way a text runs: the service's language decides.</summary>
    [Fact]
    public void LanguagesThatRunToTheLeftTurnTheirTexts()
    {
        var content = Directory.CreateTempSubdirectory("honeymoor-service-").FullName;
        try
        {
            var known = Path.Combine(AppContext.BaseDirectory, "content");
            // The look is only linked, because nothing in it changes; the service's files are
            // copied, because they are altered.
            Directory.CreateSymbolicLink(Path.Combine(content, "look"), Path.Combine(known, "look"));
            foreach (var file in Directory.GetFiles(Path.Combine(known, "service"), "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(content, Path.GetRelativePath(known, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                // Turns the entry for German into one for Arabic that runs to the left. Files
                // without that entry are copied as they are.
                File.WriteAllText(copy, File.ReadAllText(file).Replace("\"language\": \"German\"", "\"language\": \"Arabic\", \"rtl\": true", StringComparison.Ordinal));
            }
            using var game = new TestService(content: content);
            game.Start();
            Assert.True(game.Service.GetLocalization().SetLanguage(Language.Arabic));
            // The message starts with a Latin word, so a direction guessed from its first letter
            // would be the wrong one.
            game.Service.GetCommonUi().GetExtension().CreateDropdownBuilder().SetTitle("انقطع").SetMessage("Honeymoor لم تتمكن من").SetItems(["نعم"], null).Show();
            game.Host.RunSeconds(0.6f, 0.05f);
            game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Leftwards.png"));
            List<LocalizationText> texts = [];
            game.Host.Runtime.ScreenParts.OfType<Canvas>().Last().Root.CollectComponents(texts);
            Assert.Equal([true, true], texts.Select(static text => text.Text.Leftwards));
        }
        finally
        {
            // The game is disposed at the end of the try block, before its content goes. Deleting
            // removes the link to the look, but not the folder that it points to.
            Directory.Delete(content, recursive: true);
        }
    }
}
