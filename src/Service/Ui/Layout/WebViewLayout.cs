/*
 * Works out the figures that pages within the game are laid out with. Without dimming a page takes
 * the whole canvas and its edges are 0. With dimming, size, padding and margins branch on the
 * screen's orientation, so they fit together only when they are given screens of the same
 * orientation. Nothing is kept between calls.
 */
namespace Korvath.Service;

/// <summary>The size of pages within the game: the whole screen, or a panel of the screen's shape on a dimmed ground.</summary>
public static class WebViewLayout
{
    public const int WEBVIEW_MIN_SCREEN_SIZE_SCALE_BUTTON = 428;
    public const int WEBVIEW_MAX_CONTROLLER_BUTTON_SIZE = 42;
    public const int WEBVIEW_MAX_BOTTOM_BUTTON_SIZE = 40;
    public const float WEBVIEW_BASE_RATIO = 16f / 9f;
    public const float WEBVIEW_MIN_SIZE_FACTOR = 0.6f;
    public const int WEBVIEW_MIN_WIDTH = 820;
    public const int WEBVIEW_MIN_HEIGHT = 460;

    private const int Padding = 6;
    private const int Margin = 48;
    private const int ExtraMargin = 40;
    private const float PortraitRatio = 0.5625f;

    /// <summary>
    /// A short side of 360 gives 360 / 428 = 0.84; from 428 on the scale stays at 1.
    /// </summary>
    public static float GetScaleOfWebViewButton(Int2 viewportSize) =>
        MathF.Min(Math.Min(viewportSize.X, viewportSize.Y) / (float)WEBVIEW_MIN_SCREEN_SIZE_SCALE_BUTTON, 1f);

    public static float GetRatioOfWebView(Int2 screenSize) => UIUtility.IsLandscape(screenSize) ? WEBVIEW_BASE_RATIO : PortraitRatio;

    /// <summary>
    /// With dimming, a 1280 x 720 viewport and a factor of 1: 720 * 0.6 = 432 is raised to 460, and
    /// 460 * 16 / 9 = 818 is raised to 820. The ratio then cuts 820 x 460 to 818 x 460.
    /// </summary>
    public static Int2 GetSizeOfWebView(Int2 viewportSize, Int2 canvasScaleScreenSize, float uiScaleFactor, bool useDim)
    {
        if (!useDim) return canvasScaleScreenSize;
        var isLandscape = UIUtility.IsLandscape(canvasScaleScreenSize);
        var (shortSide, longSide) = (Math.Min(viewportSize.X, viewportSize.Y), Math.Max(viewportSize.X, viewportSize.Y));
        var thin = UIUtility.Round(MathF.Min(shortSide, MathF.Max(shortSide * WEBVIEW_MIN_SIZE_FACTOR, WEBVIEW_MIN_HEIGHT)) / uiScaleFactor);
        // The short side is already divided by the factor, so it is multiplied back before it
        // meets the least width, which counts in viewport units.
        var wide = UIUtility.Round(MathF.Min(MathF.Max(thin * WEBVIEW_BASE_RATIO * uiScaleFactor, WEBVIEW_MIN_WIDTH), longSide) / uiScaleFactor);
        var viewport = isLandscape ? new Int2(longSide, shortSide) : new Int2(shortSide, longSide);
        var size = UIUtility.SetRatio(GetRatioOfWebView(canvasScaleScreenSize), AsEven(isLandscape ? new Int2(wide, thin) : new Int2(thin, wide)));
        // Cutting to the ratio can turn an even length odd or the reverse, so the sides are
        // matched to the viewport again.
        return AsEven(size);

        Int2 AsEven(Int2 value) => new(UIUtility.SetSizeOddOrEven(viewport.X, value.X), UIUtility.SetSizeOddOrEven(viewport.Y, value.Y));
    }

    public static EdgeOffsets GetPaddingOfWebView(bool useDim, Int2 screenSize) => !useDim ? new EdgeOffsets(0, 0, 0, 0)
        : UIUtility.IsLandscape(screenSize) ? new EdgeOffsets(0, 0, Padding, Padding) : new EdgeOffsets(Padding, Padding, 0, 0);

    public static EdgeOffsets GetMarginOfWebView(bool useDim, bool showButtonObjects, Int2 screenSize) =>
        !useDim || !showButtonObjects ? new EdgeOffsets(0, 0, 0, 0)
        : UIUtility.IsLandscape(screenSize) ? new EdgeOffsets(Margin, Margin, 0, 0) : new EdgeOffsets(0, 0, Margin, Margin);

    /// <summary>
    /// Only the bottom edge grows, and only in landscape: a button scale of 0.84 gives 40 * 0.84 =
    /// 34.
    /// </summary>
    public static EdgeOffsets GetExtraMarginOfWebView(bool useDim, bool showExtraButtonObjects, Int2 screenSize, float scaleOfButton) =>
        new(0, 0, 0, useDim && showExtraButtonObjects && UIUtility.IsLandscape(screenSize) ? UIUtility.Round(ExtraMargin * scaleOfButton) : 0);
}
