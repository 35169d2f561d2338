using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Honeymoor.Server.Platform;

/// <summary>The key and the vector with which the game's documents are sealed, as Base64.</summary>
public sealed record DocumentSeal(string Key, string Vector)
{
    /// <summary>One that nobody else has.</summary>
    public static DocumentSeal Create() =>
        new(Convert.ToBase64String(RandomNumberGenerator.GetBytes(32)), Convert.ToBase64String(RandomNumberGenerator.GetBytes(16)));

    internal string Close(byte[] document)
    {
        using var aes = Aes.Create();
        aes.Key = Convert.FromBase64String(Key);
        return Convert.ToBase64String(aes.EncryptCbc(document, Convert.FromBase64String(Vector)));
    }
}

/// <summary>What the publisher may tell games before they start: how they are configured, and which servers there are.</summary>
public sealed class PlatformDocuments
{
    private const string Folder = "/cdn";
    private const string ServerList = "ServerList/serverlist_real.config";

    internal PlatformDocuments(string contentFolder, int port)
    {
        Configuration = ReadConfiguration();
        Servers = [new JsonObject { ["Type"] = "real", ["Address"] = "127.0.0.1", ["Port"] = port }];

        JsonObject ReadConfiguration()
        {
            var file = Path.Combine(contentFolder, "platform", "configuration.json");
            return File.Exists(file) ? JsonNode.Parse(File.ReadAllBytes(file))!.AsObject() : [];
        }
    }

    /// <summary>By the names that the game reads.</summary>
    public JsonObject Configuration { get; }

    /// <summary>For players whom the configuration sends there; that of the others when there is none.</summary>
    public JsonObject? Mirror { get; set; }

    public JsonArray Servers { get; }

    /// <summary>Newer files of the game by their path, with the catalogue that lists them; none while the game brings all along.</summary>
    public ConcurrentDictionary<string, byte[]> Bundle { get; } = new(StringComparer.Ordinal);

    internal void AddTo(PlatformServer server, DocumentSeal seal)
    {
        server.Add($"GET {Folder}/*/*/*/cdn.config", (request, _) =>
        {
            var isMirror = request.RequestUri!.Segments[^2].EndsWith("_mirror/", StringComparison.Ordinal);
            var configuration = ((isMirror ? Mirror : null) ?? Configuration).DeepClone();
            configuration["PathServerList"] ??= ServerList;
            return Give(configuration);
        });
        server.Add($"GET {Folder}/{ServerList}", (_, _) => Give(new JsonObject { ["ServerList"] = Servers.DeepClone() }));

        foreach (var depth in (string[])["*", "*/*", "*/*/*"]) server.Add($"GET {Folder}/bundle/*/*/{depth}", (request, _) => Task.FromResult(GiveFile(request.RequestUri!)));

        HttpResponseMessage GiveFile(Uri address) => Bundle.TryGetValue(Uri.UnescapeDataString(string.Concat(address.Segments[5..])), out var file)
            ? new HttpResponseMessage { Content = new ByteArrayContent(file) }
            : PlatformAnswer.Refuse(HttpStatusCode.NotFound, "There is no such file.");

        Task<HttpResponseMessage> Give(JsonNode document) =>
            Task.FromResult(new HttpResponseMessage { Content = new StringContent(seal.Close(System.Text.Encoding.UTF8.GetBytes(document.ToJsonString()))) });
    }
}
