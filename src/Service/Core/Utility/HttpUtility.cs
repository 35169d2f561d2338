using System.Collections.Specialized;
using System.Net;
using System.Text;
using Web = System.Web.HttpUtility;

namespace Korvath.Service.Core.Utility;

/// <summary>Texts of forms, queries and headers.</summary>
public static class HttpUtility
{
    public static string? UrlEncode(string? text) => UrlEncode(text, Encoding.UTF8);

    /// <summary>Encodes a text as forms do, but for the apostrophe, which stays.</summary>
    public static string? UrlEncode(string? text, Encoding encoding) => Web.UrlEncode(text, encoding)?.Replace("%27", "'", StringComparison.Ordinal);

    public static NameValueCollection ParseQueryString(string query) => ParseQueryString(query, Encoding.UTF8);

    /// <summary>Names and values of a query. Names are equal whatever their case, and one may carry several values.</summary>
    public static NameValueCollection ParseQueryString(string query, Encoding encoding) => Web.ParseQueryString(WebUtility.HtmlDecode(query), encoding);

    /// <summary>Gives a parameter of an address one value, in place of all it had.</summary>
    public static string AddOrSetQuery(string url, string key, string? value)
    {
        try
        {
            var parts = new UriBuilder(url);
            var query = ParseQueryString(parts.Query);
            query.Set(key, value);
            parts.Query = ToQueryString(query);
            return parts.Uri.AbsoluteUri;
        }
        catch (Exception error) when (error is UriFormatException or ArgumentNullException)
        {
            return url;
        }
    }

    public static string ToQueryString(IReadOnlyDictionary<string, string?>? pairs) =>
        pairs is null ? "" : string.Join('&', pairs.Select(static pair => $"{UrlEncode(pair.Key)}={UrlEncode(pair.Value)}"));

    /// <summary>A value without a name stands alone, as it was read.</summary>
    public static string ToQueryString(NameValueCollection pairs) => string.Join('&', pairs.AllKeys.Select(name =>
        name is null ? UrlEncode(pairs[name]) : $"{UrlEncode(name)}={UrlEncode(pairs[name])}"));

    /// <summary>Headers for a line of the log.</summary>
    public static string ToHeaderString(IReadOnlyDictionary<string, string?>? headers) =>
        headers is null ? "" : string.Join('\n', headers.Select(static header => $"{header.Key}: {header.Value}"));
}
