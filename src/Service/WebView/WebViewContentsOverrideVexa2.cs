/*
 * Changes single settings of a page's WebViewConfiguration to values found among the publisher's
 * constants. Each public method opens an Operation that traces the call, looks up one constant by
 * key and reaches the configuration's setter only when the configuration is valid and the constant
 * was found. The answer is the setter's own result, or false when a test failed before it. The
 * configuration is passed by ref, so the setter works on the caller's variable.
 */
namespace Korvath.Service.Internal;

/// <summary>Lets the publisher change parts of a page's frame from afar. A constant that is absent or unusable changes nothing.</summary>
public static class WebViewContentsOverrideVexa2
{
    private const string TypeName = "Korvath.Service.WebView.Internal.WebViewContentsOverrideVexa2";

    public static bool OverrideStrokeColor(ref WebViewConfiguration configuration, string key = "strokeColor")
    {
        using var operation = new Operation(nameof(OverrideStrokeColor), key, configuration);
        // The lookup runs before either test, as it is an argument of Fails; its text reaches the
        // parser only if both tests pass.
        if (operation.Fails(configuration, Vexa2.TryGetConstants(key, out string? text))) return false;
        var isColor = WebViewColor.TryParseHtmlString(text, out var color);
        return !operation.Fails(isColor, "IsStrokeColorParsed") && operation.End(isColor && configuration.SetStrokeColor(color));
    }

    public static bool OverrideUseTitleBar(ref WebViewConfiguration configuration, string key = "useGNB")
    {
        using var operation = new Operation(nameof(OverrideUseTitleBar), key, configuration);
        var isKnown = Vexa2.TryGetConstants(key, out bool use);
        return !operation.Fails(configuration, isKnown) && operation.End(isKnown && configuration.SetUseTitleBar(use));
    }

    public static bool OverrideUseDim(ref WebViewConfiguration configuration, string key = "useDim")
    {
        using var operation = new Operation(nameof(OverrideUseDim), key, configuration);
        var isKnown = Vexa2.TryGetConstants(key, out bool use);
        return !operation.Fails(configuration, isKnown) && operation.End(isKnown && configuration.SetUseDim(use));
    }

    public static bool OverrideUseFloatingBackButton(string key, ref WebViewConfiguration configuration)
    {
        using var operation = new Operation(nameof(OverrideUseFloatingBackButton), key, configuration);
        var isKnown = Vexa2.TryGetConstants(key, out bool use);
        return !operation.Fails(configuration, isKnown) && operation.End(isKnown && configuration.SetUseFloatingBackButton(use));
    }

    private static IVexa2 Vexa2 => ServiceFactory.GetService().GetVexa2();

    /// <summary>One change, as it is traced.</summary>
    private readonly struct Operation : IDisposable
    {
        private readonly Trace _trace;
        private readonly TracedCall _call;

        public Operation(string name, string key, in WebViewConfiguration configuration)
        {
            _trace = new Trace(TypeName, $"{name}(configuration, \"{key}\")");
            _call = TracedCall.Begin(TypeName, $"{name}{SequenceDiagram.LabelBreak}(configuration, \"{key}\")");
            // Logs the configuration as it stands before the change.
            if (_trace.IsOn) _trace.Log("Param", configuration);
        }

        /// <summary>
        /// Tests stop at the first failure: with an invalid configuration and a missing constant,
        /// only IsConfigurationValid is reported.
        /// </summary>
        public bool Fails(in WebViewConfiguration configuration, bool containsConstant) =>
            Fails(configuration.IsValid, "IsConfigurationValid") || Fails(containsConstant, "ContainsVexa2Constant");

        /// <summary>
        /// True means the test failed and the false return is already traced, so the caller must
        /// return false without calling End.
        /// </summary>
        public bool Fails(bool isGood, string test)
        {
            if (!_call.Fails(isGood, test, "return False")) return false;
            _trace.Warn(test, false);
            _trace.Warn("Return", false);
            return true;
        }

        public bool End(bool isChanged)
        {
            _trace.Log("Return", isChanged);
            _call.Answer(SequenceDiagram.GetReturnMessage(isChanged));
            return isChanged;
        }

        /// <summary>
        /// Callers hold the operation in a using declaration, so the traced call is closed on early
        /// returns and exceptions too.
        /// </summary>
        public void Dispose() => _call.Dispose();
    }
}
