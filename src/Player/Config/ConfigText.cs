using System.Text.Json;

namespace Honeymoor.Game.Player;

/// <summary>Reads configurations that came over the net. Whatever the game would act on is checked here, so a bad one never replaces a good one.</summary>
internal static class ConfigText
{
    private static readonly JsonSerializerOptions Format = new() { RespectNullableAnnotations = true };

    /// <exception cref="InvalidDataException">The text isn't such a configuration.</exception>
    public static T Read<T>(string json) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(json, Format) ?? throw new InvalidDataException("The configuration is empty.");
        }
        catch (JsonException error)
        {
            throw new InvalidDataException("The configuration can't be read.", error);
        }
    }

    public static void Check(bool holds, string what)
    {
        if (!holds) throw new InvalidDataException($"The configuration names no usable {what}.");
    }

    public static bool IsWebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp);

    /// <summary>A place below a base address that can't leave it.</summary>
    public static bool IsPathBelow(string path) =>
        path.Length > 0 && path[0] != '/' && !path.Contains(':') && !path.Contains('\\') && !path.Split('/').Contains("..");
}
