using System.Collections.Specialized;
using System.Net;
using System.Web;

namespace Honeymoor.Server.Platform.Mail;

/// <summary>What a request says in its address and in its body.</summary>
internal static class MailForm
{
    private const int LongestBody = 1 << 14;

    /// <summary>The answer to a body that <see cref="Read"/> can't read.</summary>
    public static HttpResponseMessage Refuse() => PlatformAnswer.Refuse(HttpStatusCode.BadRequest, "This form can't be read.");

    public static NameValueCollection ReadQuery(HttpRequestMessage request) => HttpUtility.ParseQueryString(request.RequestUri!.Query);

    /// <summary>Empty without a body; null when it is too long, or nothing that can be read.</summary>
    public static async Task<NameValueCollection?> Read(HttpRequestMessage request, CancellationToken stop)
    {
        if (request.Content is null) return [];
        try
        {
            await request.Content.LoadIntoBufferAsync(LongestBody, stop).ConfigureAwait(false);
            return HttpUtility.ParseQueryString(await request.Content.ReadAsStringAsync(stop).ConfigureAwait(false));
        }
        catch (Exception error) when (error is HttpRequestException or InvalidOperationException)
        {
            return null;
        }
    }
}
