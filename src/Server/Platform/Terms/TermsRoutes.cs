/*
 * Tells the game which terms there are, all together or one by its code, and shows the page with a
 * term's paragraphs. Describe builds the entry for both requests, including the address of that
 * page, which carries the term's code and the language. The terms are read from the server at each
 * request, so terms set later count from the next one.
 */
namespace Honeymoor.Server.Platform;

/// <summary>Gives out the terms, and the page about each.</summary>
internal sealed class TermsRoutes(PlatformServer server)
{
    private const int NoTerms = -1;

    public void AddTo(PageRoutes pages)
    {
        server.Add("GET /terms/game/*/terms", (request, _) =>
        {
            var language = Query(request, "locale");
            var terms = server.Terms.All.ConvertAll(term => Describe(request, term, language));
            // Without terms the code is -1, with an empty list as data.
            return Task.FromResult(Give(terms.Count > 0, new { terms }));
        });
        server.Add("GET /terms/game/*/terms/*", (request, _) =>
        {
            // The code is the last segment of the path; unescaping it reverses what Describe does
            // when it writes the page's address.
            var term = server.Terms.Find(Uri.UnescapeDataString(request.RequestUri!.Segments[^1]));
            return Task.FromResult(Give(term is not null, new { terms = term is null ? null : Describe(request, term, Query(request, "locale")) }));
        });
        pages.AddPage(server, "terms/*", (page, address) =>
        {
            // An unknown code gives a page with an empty title and no paragraphs, not an error.
            var text = server.Terms.Find(Uri.UnescapeDataString(address.Segments[^1]))?.TextFor(page.Language);
            page.TitleText(text?.Title ?? "");
            foreach (var paragraph in text?.Page ?? []) page.Paragraph(paragraph);
            return Task.CompletedTask;
        });
    }

    /// <summary>The game reads no answer without data, also when it says that there is none.</summary>
    private static HttpResponseMessage Give(bool isKnown, object resultData) =>
        PlatformAnswer.GivePlain(new { resultCode = isKnown ? 0 : NoTerms, resultMessage = isKnown ? "" : "There are no terms.", resultData });

    private static object Describe(HttpRequestMessage request, Term term, string? language)
    {
        var text = term.TextFor(language);
        // Taken from the request itself, so the page's address uses the same scheme, host and port
        // by which the game reached the server.
        var host = request.RequestUri!.GetLeftPart(UriPartial.Authority);
        // The address is given even for a term without paragraphs; contentExists is "N" then.
        return new
        {
            title = text.Title,
            url = $"{host}{PageRoutes.Folder}terms/{Uri.EscapeDataString(term.Code)}?{PageRoutes.Language}={Uri.EscapeDataString(language ?? "")}",
            required = Flag(term.IsRequired),
            contentExists = Flag(text.Page is { Length: > 0 }),
            useAgree = Flag(true),
            useNotice = Flag(text.Agreed is not null || text.Refused is not null),
            agreeNotice = text.Agreed ?? "",
            disagreeNotice = text.Refused ?? "",
            termsCode = term.Code,
        };
    }

    private static string Flag(bool value) => value ? "Y" : "N";

    private static string? Query(HttpRequestMessage request, string name) => System.Web.HttpUtility.ParseQueryString(request.RequestUri!.Query)[name];
}
