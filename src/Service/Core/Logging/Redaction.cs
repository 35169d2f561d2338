using System.Text.RegularExpressions;

namespace Korvath.Service;

/// <summary>
/// Takes out of trace lines what would open an account or tell on its player: tokens, credentials, device keys, cookies and
/// the queries of addresses. Some are known by name, and those that the SDK keeps itself wherever they turn up.
/// </summary>
internal static partial class Redaction
{
    private const string Hidden = "***";
    private const string SecretNames = "token|credential|device_?key|cookie|password|secret|authorization|player_?id";
    private const RegexOptions Options = RegexOptions.IgnoreCase | RegexOptions.CultureInvariant;

    public static bool IsSecret(string? name) => name is not null && SecretName.IsMatch(name);

    public static object? Hide(string? tag, object? content)
    {
        if (content is null) return null;
        var text = $"{content}";
        if (text is "" or "true" or "false" or "True" or "False") return content;
        return IsSecret(tag) ? Hidden : Hide(text);
    }

    public static string Hide(string text) => Hide(text, ServiceHost.CurrentOrNone);

    /// <summary>The same for code that runs wherever a thread dies, and so can't tell for which game.</summary>
    public static Func<string, string> ForCurrentGame()
    {
        var host = ServiceHost.Current;
        return text => Hide(text, host);
    }

    private static string Hide(string text, ServiceHost? host)
    {
        text = Query.Replace(text, $"$1?{Hidden}");
        text = JsonMember.Replace(text, $"$1\"{Hidden}\"");
        text = Line.Replace(text, $"$1{Hidden}");
        return host?.Secrets.HideIn(text, Hidden) ?? text;
    }

    [GeneratedRegex(SecretNames, Options)]
    private static partial Regex SecretName { get; }

    [GeneratedRegex("""(\b[a-z][a-z0-9+.-]*://[^\s?#"'<>]*)[?#][^\s"'<>]*""", Options)]
    private static partial Regex Query { get; }

    /// <summary>A member of JSON text, which may itself stand in a JSON text: its value is a text, an object, a list or a word.</summary>
    [GeneratedRegex(
        $$"""(\\*"[^"\s]*(?:{{SecretNames}})[^"\s]*"\s*:\s*)(?:\\+".*?\\+"|"(?:[^"\\]|\\.)*"|\{(?>[^{}]+|\{(?<open>)|\}(?<-open>))*(?(open)(?!))\}|\[[^\]]*\]|(?!null|true|false)[^\s,}\]"{\[]+)""",
        Options | RegexOptions.Singleline)]
    private static partial Regex JsonMember { get; }

    /// <summary>A header, a form's value or a line of a trace: the rest of the line belongs to it.</summary>
    [GeneratedRegex($"""((?:^|(?<=[&;,\s]))[\w.-]*(?:{SecretNames})[\w.-]*\s*[:=][^\S\n]*)(?!null|true|false)[^\s][^\n]*""", Options | RegexOptions.Multiline)]
    private static partial Regex Line { get; }
}
