using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Honeymoor.Server.Platform;

/// <summary>
/// Gives the SDK its constants, unless it has them already. Each is a text; "{host}" in it becomes the address under which
/// this server was asked, so that one file leads everywhere.
/// </summary>
internal sealed class ConstantsRoute(string file)
{
    private const int NotModified = 10002;

    /// <summary>Stands for a region that nobody knows. Games refuse to sign in from nowhere.</summary>
    private const string Somewhere = "ZZ";

    private readonly Lazy<Dictionary<string, string>> _constants = new(() => JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file))!);

    public void AddTo(PlatformServer server) =>
        server.Add("GET /vexa2/v4/constants/korvaths/versions/5.0", (request, _) => Task.FromResult(Answer(request.RequestUri!)));

    private HttpResponseMessage Answer(Uri address)
    {
        var host = address.GetLeftPart(UriPartial.Authority);
        var constants = _constants.Value.ToDictionary(static pair => pair.Key, pair => pair.Value.Replace("{host}", host, StringComparison.Ordinal));
        var checksum = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(JsonSerializer.Serialize(constants))));
        var (country, name) = FindRegion();
        var geoIp = new { isoCountry = country, isoCity = "", cityName = "", countryName = name };
        return System.Web.HttpUtility.ParseQueryString(address.Query)["checksum"] == checksum
            ? PlatformAnswer.Give(new { checksum, geolocation = country, clientIp = "127.0.0.1", geoIp }, NotModified, "Not modified")
            : PlatformAnswer.Give(new { checksum, geolocation = country, clientIp = "127.0.0.1", geoIp, constants });
    }

    /// <summary>The machine's region.</summary>
    private static (string Country, string Name) FindRegion()
    {
        try
        {
            var region = new RegionInfo(CultureInfo.CurrentCulture.Name);
            return (region.TwoLetterISORegionName, region.EnglishName);
        }
        catch (ArgumentException)
        {
            return (Somewhere, "");
        }
    }
}
