using System.Globalization;
using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Honeymoor.Server.Platform;

/// <summary>Writes a page in the game's colours. Every text is escaped: some of it was typed by players.</summary>
internal sealed class PageWriter(string language, TextTableData texts)
{
    private const string Style = """
        :root { color-scheme: light; }
        body { margin: 0; padding: 20px 18px 28px; background: #fff8e8; color: #5a3b20; font: 16px/1.5 "Open Sans", system-ui, sans-serif; overflow-wrap: anywhere; }
        h1 { margin: 0 0 14px; color: #4a367c; font-size: 26px; line-height: 1.2; }
        h2 { margin: 24px 0 8px; color: #4a367c; font-size: 18px; }
        p { margin: 0 0 12px; }
        section, details { margin: 0 0 10px; padding: 12px 14px; border-radius: 14px 6px; background: #f0dcb4; }
        summary, b { color: #4a2a4a; font-weight: 700; }
        summary { cursor: pointer; }
        details p { margin: 10px 0 0; }
        time { float: right; margin-left: 10px; color: #6e4e36; font-size: 13px; }
        a, button { display: block; box-sizing: border-box; width: 100%; margin-top: 20px; padding: 13px; border: 0; border-radius: 16px 8px; background: #249a62; color: #fff; font: inherit; font-weight: 700; text-align: center; text-decoration: none; cursor: pointer; }
        a + a { margin-top: 12px; background: #e9d6ae; color: #5a3b20; }
        label { display: block; margin: 0 0 10px; color: #4a2a4a; font-weight: 700; }
        input { display: block; box-sizing: border-box; width: 100%; margin-top: 3px; padding: 9px 12px; border: 2px solid #c9a777; border-radius: 10px; background: #fffdf6; color: #5a3b20; font: inherit; }
        input:focus { border-color: #7152b8; outline: 0; }
        form { margin: 0 0 18px; }
        details form { margin: 12px 0 0; }
        form button { margin-top: 14px; }
        [role] { padding: 10px 12px; border-radius: 10px; background: #d8efd0; color: #1d5b33; }
        [role=alert] { background: #f8d3c4; color: #8a2b16; }
        """;

    private readonly StringBuilder _body = new();
    private readonly CultureInfo _culture = CultureInfo.GetCultureInfo(language);
    private string _title = "";

    public string Language => language;

    public string Find(string? id) => texts.FindText(id);

    public string Date(DateTime time) => time.ToString("d", _culture);

    public string Time(DateTime time) => time.ToString("t", _culture);

    public void Title(string id) => TitleText(Find(id));

    /// <summary>A title for the frame alone, where the page needs its room.</summary>
    public void FrameTitle(string id) => _title = Find(id);

    public void TitleText(string text)
    {
        _title = text;
        _body.Append("<h1>").Append(Escape(_title)).Append("</h1>");
    }

    public void Heading(string text) => _body.Append("<h2>").Append(Escape(text)).Append("</h2>");

    public void Paragraph(string text) => _body.Append("<p>").Append(Escape(text)).Append("</p>");

    /// <summary>One thing of several.</summary>
    public void Item(string text) => _body.Append("<section><b>").Append(Escape(text)).Append("</b></section>");

    /// <summary>A text below its own small title.</summary>
    public void Card(string title, string text, string time = "")
    {
        _body.Append("<section>");
        if (time.Length > 0) _body.Append("<time>").Append(Escape(time)).Append("</time>");
        _body.Append("<b>").Append(Escape(title)).Append("</b><br>").Append(Escape(text)).Append("</section>");
    }

    /// <summary>Paragraphs that open with a tap on their title, or with a link to them.</summary>
    /// <param name="name">What the link's fragment says.</param>
    public void Fold(string name, string title, IEnumerable<string> paragraphs)
    {
        _body.Append("<details><summary>").Append(Escape(title)).Append("</summary><div id=\"").Append(Escape(name)).Append("\">");
        foreach (var paragraph in paragraphs) Paragraph(paragraph);
        _body.Append("</div></details>");
    }

    /// <summary>Tells how the last try went.</summary>
    public void Notice(string text, bool isGood) =>
        _body.Append(isGood ? "<p role=\"status\">" : "<p role=\"alert\">").Append(Escape(text)).Append("</p>");

    /// <summary>Fields and the button that sends them back to the page's own address.</summary>
    /// <param name="action">Tells the forms of a page apart.</param>
    /// <param name="title">A form with a title opens with a tap on it; none for one that is always open.</param>
    /// <param name="hint">Stands below the title.</param>
    public void Form(string action, string submit, IEnumerable<PageField> fields, string? title = null, bool isOpen = false, string hint = "")
    {
        if (title is not null)
            _body.Append("<details").Append(isOpen ? " open" : "").Append("><summary>").Append(Escape(title)).Append("</summary><p>").Append(Escape(hint)).Append("</p>");
        _body.Append("<form method=\"post\">");
        foreach (var (name, type, label, memory, value, isNeeded) in fields)
        {
            _body.Append("<label>").Append(Escape(label)).Append("<input name=\"").Append(name).Append("\" type=\"").Append(type).Append("\" autocomplete=\"").Append(memory)
                .Append("\" value=\"").Append(Escape(value)).Append(isNeeded ? "\" required" : "\"").Append("></label>");
        }
        _body.Append("<button name=\"action\" value=\"").Append(action).Append("\">").Append(Escape(submit)).Append("</button></form>");
        if (title is not null) _body.Append("</details>");
    }

    /// <summary>A large button; where two follow each other, the second is the calm choice.</summary>
    public void Link(string text, string address) => _body.Append("<a href=\"").Append(Escape(address)).Append("\">").Append(Escape(text)).Append("</a>");

    public HttpResponseMessage ToAnswer()
    {
        var html = $"""
            <!doctype html><html lang="{language}"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
            <title>{Escape(_title)}</title><style>{Style}</style></head><body>{_body}</body></html>
            """;
        var content = new StringContent(html, Encoding.UTF8);
        content.Headers.ContentType = new MediaTypeHeaderValue("text/html", "utf-8");
        var answer = new HttpResponseMessage { Content = content };
        // Nothing but the page's own looks: even a text that slipped through could do nothing.
        answer.Headers.TryAddWithoutValidation("Content-Security-Policy", "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'; frame-ancestors 'none'");
        return answer;
    }

    private static string Escape(string text) => WebUtility.HtmlEncode(text);
}

/// <summary>Something to type into a form.</summary>
/// <param name="Memory">What browsers may fill in, as they call it.</param>
internal readonly record struct PageField(string Name, string Type, string Label, string Memory, string Value = "", bool IsNeeded = true);
