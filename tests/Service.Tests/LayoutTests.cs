/*
 * Checks the arithmetic that turns a screen's pixels into canvas scale, safe area, padding and
 * panel size, by comparing exact results of UIUtility and WebViewLayout. The tests share only the
 * constant Phone and start no service. The last test chains the calls in the order in which they
 * feed each other: scale factors, then the room inside notch and padding, then the panel placed in
 * that room.
 */
namespace Honeymoor.Service.Tests;

public sealed class LayoutTests
{
    private static readonly Int2 Phone = new(360, 780);

    [Theory]
    [InlineData(OsCode.Android, 1080, 2340, 3f, 1f)]
    [InlineData(OsCode.Windows, 3840, 2160, 1.5f, 1.5f)]
    [InlineData(OsCode.Windows, 1280, 720, 1f, 1f)]
    [InlineData(OsCode.Windows, 4320, 7680, 1.5f, 1.5f)]
    [InlineData(OsCode.Windows, 1080, 1920, 1f, 1f)]
    [InlineData(OsCode.EngineWeb, 3840, 2160, 1f, 1f)]
    public void DevicesDrawInTheirOwnSize(OsCode osCode, int width, int height, float canvas, float ui)
    {
        // The expected ScreenSize is the pixel size divided by the canvas scale and cut to whole
        // units: 3840 x 2160 at 1.5 gives 2560 x 1440.
        var scale = UIUtility.GetScaleFactors(osCode, new Int2(width, height), new FloatRect(0f, 0f, width, height), Phone, 1f);
        Assert.Equal((canvas, ui, new Int2((int)(width / canvas), (int)(height / canvas))), (scale.Canvas, scale.Ui, scale.ScreenSize));
    }

    /// <summary>A phone on a screen that is less slim and has fewer pixels.</summary>
    [Fact]
    public void SimulatedScreensAreShownWhole()
    {
        Int2 screen = new(1080, 2340), real = new(1080, 1920);
        var scale = UIUtility.GetScaleFactors(OsCode.Android, screen, new FloatRect(0f, 0f, 1080f, 2340f), Phone, 3f, real);
        // Height is the tighter side, so 1920 / 780 = 2.46 is the scale. The real width is then
        // 438.75 units, and half of the 78.75 left beside the phone's 360 is cut to 39.
        Assert.Equal((1920f / 780f, Phone, new Int2(39, 0)), (scale.Canvas, scale.ScreenSize, scale.LetterBox));
        Assert.Equal(default, UIUtility.GetScaleFactors(OsCode.Android, screen, new FloatRect(0f, 0f, 1080f, 2340f), Phone, 3f, screen).LetterBox);
    }

    /// <summary>
    /// The room limits the size, the minimum may exceed the room, and the safe length caps both: a
    /// minimum of 480 ends at 450.
    /// </summary>
    [Theory]
    [InlineData(500, 0, 400, 450, 400)]
    [InlineData(500, 420, 400, 450, 420)]
    [InlineData(500, 480, 400, 450, 450)]
    [InlineData(300, 0, 400, 450, 300)]
    public void LengthsFitIntoTheirRoom(int size, int minSize, int room, int safe, int fitted) =>
        Assert.Equal(fitted, UIUtility.GetUiSize(size, minSize, room, safe));

    [Fact]
    public void EdgesAreTheLargerOnes()
    {
        EdgeOffsets cutout = new(30, 0, 44, 34), padding = new(10, 20, 0, 0);
        Assert.Equal(new EdgeOffsets(30, 20, 44, 34), UIUtility.GetScreenOffset(cutout, padding, center: false));
        // Centring raises both of the first two edges to the larger one, so 30 and 20 become 30
        // and 30.
        Assert.Equal(new EdgeOffsets(30, 30, 44, 34), UIUtility.GetScreenOffset(cutout, padding, center: true));
        Assert.Equal(new Int2(1000, 562), UIUtility.SetRatio(1.7777778f, new Int2(1000, 1000)));
        // The second number takes over the parity of the first: 2341 is odd, so 800 becomes 801.
        Assert.Equal(801, UIUtility.SetSizeOddOrEven(2341, 800));
        var room = UIUtility.GetCanvasScaledSafeAreaAndPaddingOffsets(new Int2(800, 360), new FloatRect(40f, 0f, 760f, 360f), null, center: true);
        Assert.Equal((-360f, 360f, 400f), (room.SafeAreaOrPadding.Min.X, room.SafeAreaOrPadding.Max.X, room.SafeArea.Max.X));
    }

    [Theory]
    [InlineData(360, 780, 360, 640)]
    [InlineData(1280, 800, 852, 478)]
    public void PagesKeepTheShapeOfTheScreen(int width, int height, int pageWidth, int pageHeight) =>
        Assert.Equal(new Int2(pageWidth, pageHeight), WebViewLayout.GetSizeOfWebView(new Int2(width, height), new Int2(width, height), 1f, useDim: true));

    /// <summary>A page with buttons on a phone that lies on its side, with a notch.</summary>
    [Fact]
    public void PanelsStandBetweenNotchesPaddingsAndMargins()
    {
        Int2 screen = new(2400, 1080), viewport = new(800, 360);
        var scale = UIUtility.GetScaleFactors(OsCode.Android, screen, new FloatRect(80f, 0f, 2320f, 1080f), viewport, 3f);
        Assert.Equal(new FloatRect(27f, 0f, 773f, 360f), scale.SafeArea);
        var padding = WebViewLayout.GetPaddingOfWebView(true, screen);
        var room = UIUtility.GetCanvasScaledSafeAreaAndPaddingOffsets(scale.ScreenSize, scale.SafeArea, padding, center: true);
        // The notch takes 27 of 800 units on one side, -400 + 27 = -373, and centring mirrors that
        // to the other side. SafeArea isn't mirrored and reaches 400.
        Assert.Equal(new UiArea(new(-373f, -174f), new(373f, 174f)), room.SafeAreaOrPadding);
        Assert.Equal(new UiArea(new(-373f, -180f), new(400f, 180f)), room.SafeArea);
        var panel = UIUtility.GetUiOffset(
            WebViewLayout.GetSizeOfWebView(viewport, scale.ScreenSize, scale.Ui, useDim: true), default, WebViewLayout.GetRatioOfWebView(scale.ScreenSize),
            WebViewLayout.GetMarginOfWebView(true, true, screen), null, scale.ScreenSize, room.SafeArea, room.SafeAreaOrPadding);
        // The height fills the room, 2 x 174 = 348, and 348 x 16 / 9 = 618.67 is cut to 618.
        Assert.Equal((new Int2(618, 348), new UiArea(new(-309f, -174f), new(309f, 174f))), (panel.FinalSize, panel.Area));
    }
}
