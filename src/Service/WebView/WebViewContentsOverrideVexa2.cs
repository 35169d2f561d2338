namespace Korvath.Service.Internal;

/// <summary>Lets the publisher change parts of a page's frame from afar. A constant that is absent or unusable changes nothing.</summary>
public static class WebViewContentsOverrideVexa2
{
    private const string TypeName = "Korvath.Service.WebView.Internal.WebViewContentsOverrideVexa2";

    public static bool OverrideStrokeColor(ref WebViewConfiguration configuration, string key = "strokeColor")
    {
        var trace = Begin("OverrideStrokeColor", key, configuration);
        if (!IsPossible(trace, configuration, Vexa2.TryGetConstants(key, out string? text))) return false;
        if (!WebViewColor.TryParseHtmlString(text, out var color))
        {
            trace.Warn("IsStrokeColorParsed", false);
            trace.Warn("Return", false);
            return false;
        }
        return End(trace, configuration.SetStrokeColor(color));
    }

    public static bool OverrideUseTitleBar(ref WebViewConfiguration configuration, string key = "useGNB")
    {
        var trace = Begin("OverrideUseTitleBar", key, configuration);
        return IsPossible(trace, configuration, Vexa2.TryGetConstants(key, out bool use)) && End(trace, configuration.SetUseTitleBar(use));
    }

    public static bool OverrideUseDim(ref WebViewConfiguration configuration, string key = "useDim")
    {
        var trace = Begin("OverrideUseDim", key, configuration);
        return IsPossible(trace, configuration, Vexa2.TryGetConstants(key, out bool use)) && End(trace, configuration.SetUseDim(use));
    }

    public static bool OverrideUseFloatingBackButton(string key, ref WebViewConfiguration configuration)
    {
        var trace = Begin("OverrideUseFloatingBackButton", key, configuration);
        return IsPossible(trace, configuration, Vexa2.TryGetConstants(key, out bool use)) && End(trace, configuration.SetUseFloatingBackButton(use));
    }

    private static IVexa2 Vexa2 => ServiceFactory.GetService().GetVexa2();

    private static Trace Begin(string operation, string key, in WebViewConfiguration configuration)
    {
        var trace = new Trace(TypeName, $"{operation}(configuration, \"{key}\")");
        if (trace.IsOn) trace.Log("Param", configuration);
        return trace;
    }

    private static bool IsPossible(in Trace trace, in WebViewConfiguration configuration, bool containsConstant)
    {
        var fault = !configuration.IsValid ? "IsConfigurationValid" : !containsConstant ? "ContainsVexa2Constant" : null;
        if (fault is null) return true;
        trace.Warn(fault, false);
        trace.Warn("Return", false);
        return false;
    }

    private static bool End(in Trace trace, bool isChanged)
    {
        trace.Log("Return", isChanged);
        return isChanged;
    }
}
