/*
 * Composes the explanations that the developers' overlay shows, as text with colour tags. Describe
 * gives the lines on the device and the contents; each of the Explain methods tells for one kind
 * of layout, in numbered steps, how the size came about. The steps are followed by legend entries,
 * which Add writes in the colours of the marks on the screen. Numbers are put into words by the
 * helpers of Developer, which take the scale of the UI, or 1 for web pages.
 */
using System.Globalization;
using System.Text;

namespace Korvath.Service.Internal;

/// <summary>Says in words how a screen of the SDK came to its size.</summary>
internal static class DeveloperTexts
{
    /// <summary>
    /// The first three pairs of digits repeat the colours in DeveloperParts, so a change there has
    /// to be made here as well, or the legend no longer fits the marks. Rule has the grey of the
    /// ScreenArea outline and Plain that of the Screen bars. The alpha may differ: Cutout is opaque
    /// here and see-through there.
    /// </summary>
    private const string Cutout = "#FF00CCFF", Padding = "#FF6600FF", Margin = "#0099FF99", ExtraMargin = "#6600FF99", Plain = "#333333FF", Rule = "#666666FF";

    /// <summary>Which device is simulated, and how large the contents are there.</summary>
    public static string Describe(string title, Int2 finalSize, float ui)
    {
        var device = ServiceFactory.GetService().GetDeviceInfo();
        // The invariant culture keeps a decimal point in the scale factor whatever language the
        // system has. The hollow red square in the next line stands for the red outline of
        // ContentsArea.
        return string.Create(CultureInfo.InvariantCulture,
            $"{device.GetDeviceModelForDisplay()} : {Developer.GetSizeString(device.GetViewportSize())}, {device.GetDeviceDisplayOrientation()}, X{device.GetScaleFactor()}\n")
            + $"<color=#FF0000FF>□</color>  {title} : {Developer.GetSizeString(finalSize, ui)}(dp)";
    }

    /// <param name="cutout">None for panels that don't tell it.</param>
    /// <param name="webView">The page that the panel stands in, if it does.</param>
    public static string ExplainPanel(UiPanel place, Int2 least, Int2 most, float ui, EdgeOffsets? padding, EdgeOffsets? cutout = null, Int2? webView = null)
    {
        // Inside a web view the heading names only the padding as taken into account; without one
        // it names the cutout, too.
        var text = new StringBuilder($"[#1] 계산한 UI 크기 : {Developer.GetSizeString(place.FinalSize, ui)} {(webView is null ? "(컷아웃, 여백 반영)" : "(여백 반영)")}");
        if (cutout is not null && !Developer.IsRectOffsetZero(cutout)) Add(text, Cutout, "컷아웃", Developer.GetRectOffsetString(cutout, ui));
        // The size of the page is told only along with a padding that isn't zero; at zero both
        // entries are left out.
        if (!Developer.IsRectOffsetZero(padding))
        {
            if (webView is { } page) Add(text, Padding, "웹뷰 크기", Developer.GetSizeString(page, ui));
            Add(text, Padding, "여백", Developer.GetRectOffsetString(padding, ui));
        }
        // The limits of each side are written as a range, from least to most.
        Add(text, Plain, "UI 가로 길이", $"{Developer.GetSizeString(least.X, ui)}~{Developer.GetSizeString(most.X, ui)}");
        Add(text, Plain, "UI 세로 길이", $"{Developer.GetSizeString(least.Y, ui)}~{Developer.GetSizeString(most.Y, ui)}");
        Add(text, Plain, "UI 위치", Developer.GetPositionString(place.Area.Position, ui));
        Add(text, Plain, "UI 스케일", ui.ToString("0.00", CultureInfo.InvariantCulture));
        return text.ToString();
    }

    /// <summary>A page on a dimmed ground.</summary>
    public static string ExplainPage(
        Int2 screen, Int2 wanted, UiPanel place, EdgeOffsets cutout, EdgeOffsets padding, EdgeOffsets margin, EdgeOffsets extraMargin)
    {
        const int shortSide = WebViewLayout.WEBVIEW_MIN_SCREEN_SIZE_SCALE_BUTTON, button = WebViewLayout.WEBVIEW_MAX_CONTROLLER_BUTTON_SIZE;
        var text = new StringBuilder($"[#1] 희망 웹뷰 크기 : {Developer.GetSizeString(wanted, 1f)} (화면 크기 반영)");
        var (isLandscape, buttonScale) = (UIUtility.IsLandscape(screen), WebViewLayout.GetScaleOfWebViewButton(screen));
        // The rule is worded for the short side of the screen: the height in landscape, the width
        // in portrait. The entry after it gives the other side, which follows from the 16:9 ratio.
        // Both have a round sign, as they stand for rules and not for areas marked on the screen.
        Add(text, Rule, isLandscape ? "세로" : "가로",
            $"화면 {(isLandscape ? "높이" : "너비")} 60%와 820×460(화면 크기 {(isLandscape ? "1024×768" : "768×1024")} 기준) 중 높은 값", "●");
        Add(text, Rule, isLandscape ? "가로" : "세로", "16:9 비율이 성립되는 크기", "●");
        // Without an extra margin the second step already has the final size, is headed so, and
        // the third step is left out. Otherwise the second step shows place.Size as an interim
        // result and the third place.FinalSize.
        var isFinal = Developer.IsRectOffsetZero(extraMargin);
        text.Append(CultureInfo.InvariantCulture, $"\n[#2] {(isFinal ? "최종" : "계산한")} 웹뷰 크기 : {Developer.GetSizeString(place.Size, 1f)} (컷아웃, 여백, 버튼 여백 반영)");
        if (!Developer.IsRectOffsetZero(cutout)) Add(text, Cutout, "컷아웃", Developer.GetRectOffsetString(cutout, 1f));
        if (!Developer.IsRectOffsetZero(padding)) Add(text, Padding, "여백", Developer.GetRectOffsetString(padding, 1f));
        if (!Developer.IsRectOffsetZero(margin)) Add(text, Margin, "버튼 여백", Developer.GetRectOffsetString(margin, 1f));
        if (!isFinal)
        {
            text.Append(CultureInfo.InvariantCulture, $"\n[#3] 최종 웹뷰 크기 : {Developer.GetSizeString(place.FinalSize, 1f)} (하단 버튼 여백 반영)");
            Add(text, ExtraMargin, "하단 버튼 여백",
                $"{Developer.GetRectOffsetString(extraMargin, 1f)} (화면 크기 짧은 쪽 {shortSide} 기준 최대 크기 {WebViewLayout.WEBVIEW_MAX_BOTTOM_BUTTON_SIZE})");
        }
        Add(text, Plain, "버튼 크기", $"{Developer.GetSizeString(button, buttonScale)} (화면 크기 짧은 쪽 {shortSide} 기준 최대 크기 {button})");
        Add(text, Plain, "버튼 스케일", buttonScale.ToString("0.00", CultureInfo.InvariantCulture));
        Add(text, Plain, "웹뷰 위치", Developer.GetPositionString(place.Area.Position, 1f));
        return text.ToString();
    }

    /// <summary>A page that fills the screen.</summary>
    public static string ExplainWholePage(Int2 size, EdgeOffsets cutout) =>
        $"[#1] 최종 웹뷰 크기 : {Developer.GetSizeString(size, 1f)} (화면 크기 반영)\n<color=#FF0099FF>■</color>  컷아웃 : {Developer.GetRectOffsetString(cutout, 1f)}";

    private static void Add(StringBuilder text, string color, string name, string value, string sign = "■") =>
        text.Append(CultureInfo.InvariantCulture, $"\n\u3000 <color={color}>{sign}</color>  {name} : {value}");
}
