/*
 * Registers the web pages with the platform server and writes their contents. A request for a page
 * goes through AddPage, which finds the language, begins a PageWriter, lets one of the Write
 * methods fill it and turns it into the answer. Rows and texts come from one shared PageContent,
 * while notices, chat and the data folder come from Game. The cookie route stores the language, so
 * that later pages asked without one still find it. Besides the pages, a few routes answer the
 * game in JSON.
 */
using System.Globalization;
using System.Net;

namespace Honeymoor.Server.Platform;

/// <summary>
/// The publisher's web pages: the guide, the news, help for players in trouble, the forum and the festivals' offers. They
/// are made of what the game has anyway, in the player's language.
/// </summary>
public sealed class PageRoutes
{
    /// <summary>All pages lie below it, and nothing else does.</summary>
    public const string Folder = "/pages/";

    /// <summary>
    /// Limits the chat lines that WriteForum shows.
    /// </summary>
    private const int NewestLines = 50;

    /// <summary>What the pages want to know. All else that they are told, such as the player's token, is nowhere kept.</summary>
    internal const string Language = "KVLanguage";

    /// <summary>
    /// Shared by all requests, since it keeps the rows and texts it has read.
    /// </summary>
    private readonly PageContent _content;

    internal PageRoutes(string contentFolder) => _content = new PageContent(contentFolder);

    /// <summary>What the pages tell of.</summary>
    public PlayedGame Game { get; set; } = new();

    /// <summary>
    /// The handlers read Game at each request and not here, so a Game that is set after this call
    /// still counts.
    /// </summary>
    internal void AddTo(PlatformServer server)
    {
        server.Add($"GET {Folder}cookie", (request, _) => Task.FromResult(KeepCookies(request)));
        AddPage("guide/*", WriteGuide);
        AddPage("notice/*/list", WriteNews);
        AddPage("support", WriteSupport);
        AddPage("forum/*", WriteForum);
        AddPage("offer/*", WriteOffer);
        server.Add($"POST {Folder}mobileNotice/*/getNoticeCount",
            async (_, _) => PlatformAnswer.GivePlain(new { rtnCode = 0, totalCount = (await Game.ListNotices()).Count }));
        // A new OfferList for each request, so it takes the Game of that moment.
        server.Add("POST /promotion/v1", async (request, stop) => await new OfferList(_content, Game).Answer(request, stop));
        server.Add("GET /forum/cafe/officialCafeId", static (_, _) => Task.FromResult(PlatformAnswer.GivePlain(new { resultCode = "SUCCESS", cafeId = "world" })));
        // Only what greets players with the forum asks that, and nothing here comes up by itself.
        server.Add("GET /forum/api/game/*/information/exist",
            static (_, _) => Task.FromResult(PlatformAnswer.GivePlain(new { code = 0, msg = "", exist = false, cafeId = "" })));

        // The writers get the last segment of the path: "guide/abc" gives "abc", and
        // "notice/7/list" gives "list". Only WriteOffer makes use of it.
        void AddPage(string path, Func<PageWriter, string, Task> write) => this.AddPage(server, path, (page, address) => write(page, address.Segments[^1]));
    }

    /// <summary>Adds a page, which is written anew whenever somebody asks for it.</summary>
    internal void AddPage(PlatformServer server, string path, Func<PageWriter, Uri, Task> write) => server.Add($"GET {Folder}{path}", async (request, _) =>
    {
        var query = System.Web.HttpUtility.ParseQueryString(request.RequestUri!.Query);
        // The address goes before the cookie, so a link can name another language than the stored
        // one. A language without texts becomes English in PageContent.
        var page = Begin(query[Language] ?? query["language"] ?? ReadCookie(request, Language));
        await write(page, request.RequestUri);
        return page.ToAnswer();
    });

    /// <summary>An empty page in the player's language.</summary>
    internal PageWriter Begin(string? asked)
    {
        var (language, texts) = _content.Texts(asked);
        return new PageWriter(language, texts);
    }

    /// <summary>Keeps the player's language, and leads on to a page of this server, where it was asked.</summary>
    private static HttpResponseMessage KeepCookies(HttpRequestMessage request)
    {
        var query = System.Web.HttpUtility.ParseQueryString(request.RequestUri!.Query);
        // Needs an absolute address whose path begins with the pages' folder; a missing or
        // relative-looking one that doesn't parse so is refused with 404.
        if (!Uri.TryCreate(query["redirect_url"], UriKind.Absolute, out var target) || !target.AbsolutePath.StartsWith(Folder, StringComparison.Ordinal))
            return PlatformAnswer.Refuse(HttpStatusCode.NotFound, "There is no such page.");
        var answer = new HttpResponseMessage(HttpStatusCode.Found) { Content = new ByteArrayContent([]) };
        // Only path, query and fragment of the target are kept, and the host is that of the
        // request. A target on another host with the path "/pages/support" leads to this server's
        // own support page.
        answer.Headers.Location = new Uri(new Uri(request.RequestUri.GetLeftPart(UriPartial.Authority)), target.PathAndQuery + target.Fragment);
        // The value is escaped so that a semicolon in it can't end the cookie early; ReadCookie
        // undoes that. The path has browsers send it to the pages only.
        answer.Headers.TryAddWithoutValidation(
            "Set-Cookie", $"{Language}={Uri.EscapeDataString(query[Language] ?? "")}; Path={Folder}; HttpOnly; SameSite=Lax");
        return answer;
    }

    private static string? ReadCookie(HttpRequestMessage request, string name)
    {
        if (!request.Headers.TryGetValues("Cookie", out var lines)) return null;
        // Splits at the first equals sign alone, so a value may hold more of them. "a=1;
        // KVLanguage=de" gives the pairs a, 1 and KVLanguage, de.
        var pairs = lines.SelectMany(static line => line.Split(';')).Select(static pair => pair.Trim().Split('=', 2));
        // The first pair of that name wins. Without one, the null doesn't match the pattern and
        // the result is null.
        return pairs.FirstOrDefault(pair => pair.Length == 2 && pair[0] == name) is [_, var value] ? Uri.UnescapeDataString(value) : null;
    }

    private Task WriteGuide(PageWriter page, string game)
    {
        page.Title("Page_Guide");
        // Grouped twice: rows into topics here, topics into groups below. Both keep the order in
        // which the rows first name them, and the titles come from the first row of each.
        var topics = _content.Rows<TableHelp>().GroupBy(static row => (row.Group, row.SubGroup)).ToArray();
        foreach (var group in topics.GroupBy(static topic => topic.Key.Group))
        {
            page.Heading(page.Find(group.First().First().GroupNameTID));
            foreach (var topic in group)
            {
                // The name serves as the fragment of links to the topic: group 3 with subgroup 7
                // gives "cont/307". The two digits keep the subgroup's place fixed.
                page.Fold(
                    string.Create(CultureInfo.InvariantCulture, $"cont/{topic.Key.Group}{topic.Key.SubGroup:00}"),
                    page.Find(topic.First().SubGroupNameTID), topic.OrderBy(static row => row.Page).Select(row => page.Find(row.HelpDescTID)));
            }
        }
        return Task.CompletedTask;
    }

    private async Task WriteNews(PageWriter page, string list)
    {
        page.Title("Page_News");
        var texts = _content.Rows<TableMail>().ToDictionary(static row => row.ID);
        // Notices without a mail row are dropped here, which the lookups by id below rely on. The
        // newest comes first.
        var notices = (await Game.ListNotices()).Where(notice => texts.ContainsKey(notice.MailTID)).OrderByDescending(static notice => notice.Time).ToArray();
        if (notices.Length == 0) page.Paragraph(page.Find("Page_NoNews"));
        foreach (var (id, time) in notices) page.Card(page.Find(texts[id].MailName), page.Find(texts[id].MailDesc), page.Date(time));
    }

    private Task WriteSupport(PageWriter page, string name)
    {
        page.Title("Page_Support");
        page.Paragraph(page.Find("Page_SupportHint"));
        page.Card(page.Find("Page_DataFolder"), Game.DataFolder);
        page.Card(page.Find("Page_LogFile"), Path.Combine(Game.DataFolder, "log.txt"));
        return Task.CompletedTask;
    }

    private async Task WriteForum(PageWriter page, string cafe)
    {
        page.Title("Page_Forum");
        // Filters before it counts, so other types and empty lines don't use up the limit. Of 60
        // fitting lines the last 50 remain, still in the order of ListChat.
        var lines = (await Game.ListChat()).Where(static line => line is { Type: 0, Message.Length: > 0 }).TakeLast(NewestLines).ToArray();
        page.Paragraph(page.Find(lines.Length > 0 ? "Page_ForumHint" : "Page_NoForum"));
        foreach (var line in lines) page.Card(line.Name, line.Message, page.Time(line.ChatTime));
    }

    private Task WriteOffer(PageWriter page, string id)
    {
        // Compares as text, so an id that is no number simply finds nothing, and "07" doesn't find
        // festival 7.
        var festival = _content.Rows<TableCarnivalEvent>().FirstOrDefault(row => row.ID.ToString(CultureInfo.InvariantCulture) == id);
        // Without a festival the page is only this title, and the answer is still an ordinary
        // page.
        page.Title(festival?.TitleTID ?? "Page_NoOffer");
        if (festival is null) return Task.CompletedTask;
        page.Paragraph(page.Find(festival.DescTID));
        // The date is already written in the page's language; the invariant culture only puts it
        // into the text.
        page.Paragraph(string.Format(CultureInfo.InvariantCulture, page.Find("Page_OfferUntil"), page.Date(festival.EndDay)));
        foreach (var task in _content.Rows<TableEventQuest>().Where(task => task.LinkedEventID == festival.ID)) page.Item(page.Find(task.TitleTID));
        page.Link(page.Find("Page_OfferClose"), "kvdrovel://kvwebview/close");
        return Task.CompletedTask;
    }
}
