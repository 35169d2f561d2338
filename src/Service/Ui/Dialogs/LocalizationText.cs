using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;

namespace Korvath.Service;

/// <summary>Fills the label that carries it with a text of the SDK's current language, or with one that it is given.</summary>
public sealed class LocalizationText : Component
{
    private Label? _text;
    private TextAlign _initialTextAlignment;

    /// <summary>The text that is shown at the start; empty for none.</summary>
    public string Key { get; init; } = "";

    /// <summary>In the language's bold face.</summary>
    public bool Bold { get; private set; }

    /// <summary>Texts that run to the left stand on the other side.</summary>
    public bool UseTextAlignment { get; init; }

    public Label Text
    {
        get
        {
            if (_text is not null) return _text;
            _text = (Label)Object;
            _initialTextAlignment = _text.Align;
            return _text;
        }
    }

    private static ILocalization Localization => ServiceFactory.GetService().GetLocalization();

    /// <summary>The beginning of a text, cut between two letters as a reader counts them.</summary>
    /// <param name="most">UTF-16 units.</param>
    public static string Cut(string text, int most)
    {
        var length = 0;
        while (length < text.Length && length + StringInfo.GetNextTextElementLength(text, length) is var next && next <= most) length = next;
        return text[..length];
    }

    public bool SetLocalized(string key)
    {
        if (!Localization.TryGetLocalizedString(key, out var text)) return false;
        SetText(text);
        return true;
    }

    public void SetText(string? text) => SetText(text, Localization.GetLocalizationLanguage().Rtl);

    public void SetText(string? text, bool useRtl)
    {
        Text.Text = Markup.Plain(text ?? "");
        Text.Leftwards = useRtl;
        if (!useRtl || !UseTextAlignment) return;
        // Start and End turn by themselves.
        if (_initialTextAlignment == TextAlign.Left) Text.Align = TextAlign.Right;
        else if (_initialTextAlignment == TextAlign.Right) Text.Align = TextAlign.Left;
    }

    public void SetBold(bool bold)
    {
        if (Bold == bold) return;
        Bold = bold;
        SetFont();
    }

    /// <summary>Takes the face that the current language names: "body" for reading, "display" for the round one.</summary>
    public bool SetFont()
    {
        var language = Localization.GetLocalizationLanguage();
        var font = language.IsValid ? Bold ? language.BoldFont : language.RegularFont : null;
        if (font is not ("body" or "display")) return false;
        Text.IsBody = font == "body";
        return true;
    }

    protected override void OnStart()
    {
        if (Key != "") SetLocalized(Key);
        SetFont();
    }
}

/// <summary>Writes a text of the SDK's current language on the button that carries it.</summary>
public sealed class LocalizedButton : Component
{
    public required string Key { get; init; }

    protected override void OnStart() => ((Honeymoor.Engine.Ui.Kit.Button)Object).Text = ServiceFactory.GetService().GetLocalization().GetLocalizedString(Key) ?? "";
}

/// <summary>Mirrors its object where the SDK's language runs to the left.</summary>
public sealed class LocalizationFlip : Component
{
    public void SetLocalScale(float x, float y, float z)
    {
        var isLeftwards = ServiceFactory.GetService().GetLocalization().GetLocalizationLanguage().Rtl;
        Object.LocalScale = new System.Numerics.Vector3(isLeftwards ? -x : x, y, z);
    }
}
