namespace Honeymoor.Service.Tests;

/// <summary>Notes what leaves the game on its way to the servers.</summary>
internal sealed class SentRequests() : DelegatingHandler(ServiceSettings.CreateNetworkHandler())
{
    private readonly List<(string Path, string Body)> _sent = [];

    /// <summary>Answers in place of a server, by the end of the path.</summary>
    public Dictionary<string, string> Answers { get; } = [];

    /// <summary>Those that tell something of the player; logs and constants go out by themselves.</summary>
    public int Count
    {
        get
        {
            lock (_sent) return _sent.Count(static request => request.Path != "/log" && !request.Path.StartsWith("/vexa2/", StringComparison.Ordinal));
        }
    }

    public string? BodyOf(string path)
    {
        lock (_sent) return _sent.Find(request => request.Path.EndsWith(path, StringComparison.Ordinal)).Body;
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var path = request.RequestUri!.AbsolutePath;
        var body = request.Content is null ? "" : await request.Content.ReadAsStringAsync(cancellationToken);
        lock (_sent) _sent.Add((path, body));
        return Answers.FirstOrDefault(answer => path.EndsWith(answer.Key, StringComparison.Ordinal)).Value is { } answer
            ? new HttpResponseMessage { Content = new StringContent(answer) }
            : await base.SendAsync(request, cancellationToken);
    }
}
