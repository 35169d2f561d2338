/*
 * Gives shape to the server's answer and to what is stored on the device. Vexa2Response wraps
 * Vexa2ResultData, which the service splits into Vexa2LocationData and Vexa2ConstantData and
 * stores as two JSON texts. All are value types, so assigning one copies it, but the copies share
 * the same Constants dictionary.
 */
namespace Korvath.Service;

/// <summary>Where the player is, as the server sees it.</summary>
public record struct Vexa2GeoIpData
{
    [JsonKey("isoCountry")]
    public string? IsoCountry { get; set; }

    [JsonKey("isoCity")]
    public string? IsoCity { get; set; }

    [JsonKey("cityName")]
    public string? CityName { get; set; }

    [JsonKey("countryName")]
    public string? CountryName { get; set; }
}

public record struct Vexa2LocationData
{
    /// <summary>Names the set of constants that the server sent last.</summary>
    [JsonKey("checksum")]
    public string? Checksum { get; set; }

    [JsonKey("geolocation")]
    public string? Geolocation { get; set; }

    [JsonKey("clientIp")]
    public string? ClientIp { get; set; }

    [JsonKey("geoIp")]
    public Vexa2GeoIpData GeoIp { get; set; }
}

public record struct Vexa2ResultData
{
    [JsonKey("checksum")]
    public string? Checksum { get; set; }

    [JsonKey("geolocation")]
    public string? Geolocation { get; set; }

    [JsonKey("clientIp")]
    public string? ClientIp { get; set; }

    [JsonKey("geoIp")]
    public Vexa2GeoIpData GeoIp { get; set; }

    /// <summary>
    /// Null if the answer brings none; the service then turns even a success into a parsing
    /// failure.
    /// </summary>
    [JsonKey("constants")]
    public Dictionary<string, string?>? Constants { get; set; }
}

/// <summary>The server's answer.</summary>
public record struct Vexa2Response : IResponse, IIsSuccess
{
    [JsonKey("errorCode")]
    public int ErrorCode { get; set; }

    [JsonKey("errorMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("resultData")]
    public Vexa2ResultData ResultData { get; set; }

    /// <summary>
    /// True for a default response as well, since its code is 0. Vexa2Server passes one when it
    /// refuses a request, so look at the accompanying result first.
    /// </summary>
    public readonly bool IsSuccess => ErrorCode == 0;

    public static bool TryGetFromJsonBytearray(byte[]? bytearray, out Vexa2Response value) => JsonComplex.TryGetFromBytearray(bytearray, out value);
}

/// <summary>The constants by key.</summary>
public readonly record struct Vexa2ConstantData(Dictionary<string, string?> Constants)
{
    public static bool TryGetFromJsonText(string? json, out Vexa2ConstantData value)
    {
        // The JSON text "null" can be read without an error yet gives no dictionary, so it counts
        // as unread.
        var isRead = JsonComplex.TryGetFromJson(json, out Dictionary<string, string?>? constants) && constants is not null;
        value = new Vexa2ConstantData(constants ?? []);
        return isRead;
    }

    /// <summary>
    /// Writes the bare dictionary without a wrapper, the form that TryGetFromJsonText expects.
    /// </summary>
    public string ToJsonString() => JsonComplex.ToJson(Constants);
}
