using System.Collections.Specialized;
using System.Web;

namespace Honeymoor.Server.Platform.Mail;

/// <summary>What a request says in its address and in its body.</summary>
internal static class MailForm
{
    private const int LongestBody = 1 << 14;

    public static NameValueCollection ReadQuery(HttpRequestMessage request) => HttpUtility.ParseQueryString(request.RequestUri!.Query);

    /// <summary>Empty when the body is too long, or none.</summary>
    public static async Task<NameValueCollection> Read(HttpRequestMessage request, CancellationToken stop)
    {
        if (request.Content is null) return [];
        try
        {
            await request.Content.LoadIntoBufferAsync(LongestBody, stop).ConfigureAwait(false);
            return HttpUtility.ParseQueryString(await request.Content.ReadAsStringAsync(stop).ConfigureAwait(false));
        }
        catch (HttpRequestException)
        {
            return [];
        }
    }
}
