/*
 * Checks the SDK's dialogs, web pages, overlay and developer tool while a simulated device stands
 * in for the real screen. Begin starts a game with a plain scene, Choose picks a defined device by
 * name, and Ask opens a dialog. Press then clicks a button by its text and runs frames, and Texts
 * reads the overlay back. Some tests also save pictures for people to look at.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Immediate;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Service.Tests;

/// <summary>The SDK's screens on devices that developers simulate.</summary>
public sealed class DeviceTests
{
    private static string Pictures => Path.Combine(AppContext.BaseDirectory, "pictures", "Devices");

    [Fact]
    public void APhoneWithANotchShowsWhatTheLayoutReckonedWith()
    {
        using var game = Begin(new MemoryWebEngine());
        Choose(game, "iPhoneX");
        Ask(game);
        // The names are the orientations expected on entry. Each pass ends by rotating, which
        // prepares the next one.
        foreach (var orientation in (string[])["Portrait", "LandscapeLeft"])
        {
            game.Host.RunSeconds(0.6f, 0.05f);
            game.Host.SavePicture(Path.Combine(Pictures, $"Overlay {orientation}.png"));
            var texts = Texts(game);
            // Turning the device swaps width and height, from 375x812 to 812x375.
            Assert.Contains(texts, text => text.StartsWith($"iPhoneX : {(orientation == "Portrait" ? "375x812" : "812x375")}, {orientation}, X3\n", StringComparison.Ordinal));
            Assert.Contains(texts, static text => text.Contains("컷아웃 : L=", StringComparison.Ordinal));
            Assert.Empty(LayoutInspector.FindFaults(game.Host.Runtime.ScreenParts.OfType<Canvas>().Last()));
            // Frames in which nothing changes must not allocate memory.
            Assert.Equal(0, Allocations.Of(() => game.Host.Run(2)));
            Press(game, "Rotate");
        }
        game.Service.CloseLastUi();
        game.Host.Run(2);
        // The overlay goes away with the last screen, although the simulated device is still
        // chosen.
        Assert.Empty(Texts(game));

        var page = game.Service.GetWebView().CreateCommonWebView("https://pages.example.com/a");
        page.SetConfiguration(WebViewConfiguration.Create(useDim: true, useNotShowToday: true));
        page.Show(null);
        // The device starts here where the earlier rotations left it, so these names depend on the
        // loop above.
        foreach (var name in (string[])["upside down", "lying", "upright"])
        {
            game.Host.RunSeconds(0.6f, 0.05f, draw: true);
            game.Host.SavePicture(Path.Combine(Pictures, $"Page {name}.png"));
            Assert.Contains(Texts(game), static text => text.Contains("웹뷰 위치", StringComparison.Ordinal));
            Press(game, "Rotate");
        }
        // An empty device ends the simulation, and the overlay must vanish even though nothing
        // here closes the page.
        game.Service.GetDeviceInfo().GetExtension().SetCustomDevice(default);
        game.Host.Run(3);
        Assert.Empty(Texts(game));
        Assert.Empty(game.Host.Errors);
    }

    [Fact]
    public void ACaptureLeavesPicturesOfEachDeviceAndTheRealScreen()
    {
        using var game = Begin();
        // A quarter of 1080x1920 each way, so the real screen differs from the simulated ones.
        game.Host.Resize(270, 480);
        Choose(game, "GalaxyS20");
        Ask(game);
        game.Host.RunSeconds(0.5f, 0.05f);
        Press(game, "Capture");
        var extension = game.Service.GetDeviceInfo().GetExtension();
        // The capture works across many frames and drops the custom device when it is done, which
        // serves as the sign to go on. At 0.1 seconds a frame, 300 seconds allow about 3000
        // frames.
        Assert.True(game.Host.RunUntil(() => !extension.TryGetCustomDevice(out _), atMostSeconds: 300f, secondsPerFrame: 0.1f));
        game.Host.Run(10);

        var files = Directory.GetFiles(Developer.PictureFolder).Select(static path => Path.GetFileName(path)).ToHashSet();
        // Three pictures are due for each device and orientation. Windows devices count only in
        // Portrait and LandscapeLeft.
        var expected = DeviceDisplayData.Defined.SelectMany(static device => device.OrientationData!.Where(data => device.Os != OsCode.Windows
                || data.Orientation is DeviceDisplayOrientation.Portrait or DeviceDisplayOrientation.LandscapeLeft)
            .SelectMany(data => (string[])[$"{device.Name}_Popup_{data.Orientation}.png", $"{device.Name}_Popup_{data.Orientation}_partial.png",
                $"{device.Name}_Popup_{data.Orientation}_description.png"]));
        // Sorting both sides makes the order of the folder irrelevant, and a surplus file fails
        // the test as much as a missing one.
        Assert.Equal(expected.Order(StringComparer.Ordinal), files.Order(StringComparer.Ordinal));
        foreach (var file in files.Where(static file => file.StartsWith("iPad", StringComparison.Ordinal) || file.StartsWith("GalaxyS20", StringComparison.Ordinal)))
            File.Copy(Path.Combine(Developer.PictureFolder, file), Path.Combine(Pictures, file), overwrite: true);
        // The canvas is 1080 units wide again on the real screen of 270 pixels, and the dialog is
        // still open to be closed.
        Assert.Equal(1080f, game.Host.Runtime.ScreenParts.OfType<Canvas>().Last().Root.CanvasBounds.Width);
        Assert.True(game.Service.CloseLastUi());
    }

    [Fact]
    public void TheToolSwitchesDevices()
    {
        using var game = Begin();
        Control tool = new();
        tool.AddComponent(new Canvas(300));
        // The tool is drawn anew by this callback, within an area that leaves 20 units at either
        // side of a canvas 1080 wide.
        tool.AddComponent(new Gui(static gui =>
        {
            gui.BeginArea(20f, 20f, 1040f, 1100f);
            DeviceTool.Draw(gui);
            gui.EndArea();
        }));
        game.Host.Scene.Add(tool);
        game.Host.Run(2);
        Press(game, "GalaxyFold");
        Press(game, "Rotate");
        Press(game, "Show a dialog");
        game.Host.RunSeconds(0.6f, 0.05f);
        game.Host.SavePicture(Path.Combine(Pictures, "Tool.png"));
        // The size is that of the turned device, wider than it is high.
        Assert.Equal(new Int2(2152, 1536), game.Service.GetDeviceInfo().GetScreenSize());
        Assert.True(game.Service.ContainsUi());
        Press(game, "This device");
        Assert.Equal(new Int2(1080, 1920), game.Service.GetDeviceInfo().GetScreenSize());
        Assert.Equal(0, Allocations.Of(() => game.Host.Run(2)));
    }

    /// <summary>
    /// Halves go to the even number: 7 and 5 at 0.5 give 3.5 and 2.5, written as 4 and 2.
    /// </summary>
    [Theory]
    [InlineData(360, 780, 1.5f, "540x1170")]
    [InlineData(7, 5, 0.5f, "4x2")]
    public void SizesAreWrittenInWholeNumbers(int width, int height, float scale, string text) =>
        Assert.Equal(text, Developer.GetSizeString(new Int2(width, height), scale));

    [Fact]
    public void EdgesAreWrittenByTheirLetters()
    {
        // The values are given as left, right, top and bottom and then scaled, so 12, 0, 44, 34 at
        // 0.5 become 6, 0, 22, 17.
        Assert.Equal("L=6, R=0, T=22, B=17", Developer.GetRectOffsetString(new EdgeOffsets(12, 0, 44, 34), 0.5f));
        Assert.Equal("", Developer.GetRectOffsetString(null, 1f));
    }

    /// <summary>
    /// The caller owns the returned game and must dispose it. The picture folder is made here,
    /// before a test saves or copies into it.
    /// </summary>
    private static TestService Begin(IWebEngine? web = null)
    {
        Directory.CreateDirectory(Pictures);
        var game = new TestService(web: web);
        game.Host.Runtime.Scenes.Register("Empty", static scene => scene.Add(new Page("Behind")).AddComponent(new Canvas()));
        game.Host.Runtime.Scenes.Load("Empty");
        Assert.True(game.Start().IsSuccess);
        return game;
    }

    /// <summary>
    /// An unknown name throws in First, so a renamed device fails here and not in a later check.
    /// </summary>
    private static void Choose(TestService game, string device) =>
        Assert.True(game.Service.GetDeviceInfo().GetExtension().SetCustomDevice(DeviceDisplayData.Defined.First(known => known.Name == device)));

    private static void Ask(TestService game) => game.Service.GetCommonUi().CreatePopupBuilder().SetTitle("Connection lost")
        .SetMessage("The game couldn't reach the server. Your progress is safe. Do you want to try once more?")
        .SetButton(PopupButtonClickType.Negative, "Cancel", null).SetButton(PopupButtonClickType.Positive, "Try again", null).Show();

    private static void Press(TestService game, string text)
    {
        // Of several buttons with the same text the last one found is clicked, and with none Last
        // throws. The frames afterwards let the click take effect.
        All<Button>(game).Last(button => button.Text == text).Click();
        game.Host.Run(2);
    }

    /// <summary>What the overlay says.</summary>
    private static List<string> Texts(TestService game) =>
        [.. All<Label>(game).Where(static label => label.IsActive && label.Text.Contains("<color=", StringComparison.Ordinal)).Select(static label => label.Text)];

    /// <summary>
    /// The array is a snapshot, so a click may change the scene without disturbing the search.
    /// </summary>
    private static IEnumerable<T> All<T>(TestService game) where T : Control =>
        game.Host.Runtime.ScreenParts.OfType<Canvas>().SelectMany(static canvas => Below(canvas.Root)).OfType<T>().ToArray();

    /// <summary>
    /// Goes depth first with each parent before its children: a root with A, holding a, and B gives
    /// root, A, a, B.
    /// </summary>
    private static IEnumerable<SceneObject> Below(SceneObject at) => at.Children.SelectMany(Below).Prepend(at);
}
