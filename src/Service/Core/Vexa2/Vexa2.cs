/*
 * Keeps the constants and location of one zone, in memory and in the preferences, and refreshes
 * them from the server. Initialize sets the zone and loads what was stored; Update then sends the
 * checksum of the held set. TakeAnswer stores new constants, confirms the held ones, or leaves it
 * to UseLast to decide whether a failure can be overlooked. The lock covers both data fields and
 * the table of replaced values, while listeners are called outside it.
 */
using System.Globalization;

namespace Korvath.Service.Core.Vexa2.Internal;

/// <inheritdoc cref="IVexa2"/>
public sealed partial class Vexa2 : IVexa2, IVexa2Event, IVexa2Update, IVexa2Extension, IReset
{
    private const string ServerPackageVersion = "5.0";
    private const string ConstantKey = "Korvath.Vexa2.Constant.V3";
    private const string LocationKey = "Korvath.Vexa2.Location.V3";
    private const string EffectiveTimeKey = "Korvath.Vexa2.EffectiveTime.V1";
    private const string EffectiveTimeConstant = "VEXA2EffectiveTime";
    /// <summary>
    /// In seconds, so one day; used when the held constants give no whole number for the duration.
    /// </summary>
    private const int DefaultEffectiveTimeDuration = 86400;
    /// <summary>
    /// The error code that TakeAnswer accepts as confirmation of the held constants, provided the
    /// checksum matches too.
    /// </summary>
    private const int NotModified = 10002;

    private static readonly Trace Trace = new("Korvath.Service.Vexa2.Internal.Vexa2", "Update(listener)");

    private readonly Lock _lock = new();
    private readonly IVexa2Server _server;
    /// <summary>
    /// Values that constants had before their latest change by hand. They belong to the current
    /// _constantData and must be cleared whenever that is replaced.
    /// </summary>
    private readonly Dictionary<string, string?> _lastConstantData = new(StringComparer.Ordinal);
    private Vexa2ConstantData? _constantData;
    private Vexa2LocationData? _locationData;
    private string? _zone;
    private string? _gameCode;

    public Vexa2(IService service, INetworkManager networkManager)
    {
        _server = new Vexa2Server(service, networkManager);
        Preferences.Reset("Korvath.Vexa2.Location.V2");
        Preferences.Reset("Korvath.Vexa2.Constant.V2");
        foreach (var zone in (string[])["alpha", "dev", "real"])
        {
            // Done in the constructor, so that it comes before Initialize reads these keys.
            Preferences.MigrateString("VEXA2_LOCATION_DATA_" + zone, LocationKey, [zone]);
            Preferences.MigrateString("VEXA2_CONSTANT_DATA_" + zone, ConstantKey, [zone]);
        }
    }

    public bool Initialized { get; private set; }

    public NotificationDelegate<IVexa2>? OnUpdateEvent { get; set; }

    /// <summary>Takes up what was fetched for this zone the last time.</summary>
    public void Initialize(string zone, string gameCode)
    {
        (_zone, _gameCode) = (zone, gameCode);
        lock (_lock)
        {
            // Stored text that can't be read leaves no location, and Update then sends no
            // checksum.
            _locationData = JsonComplex.TryGetFromJson(Preferences.GetString(LocationKey, [zone]), out Vexa2LocationData location) ? location : null;
            if (Vexa2ConstantData.TryGetFromJsonText(Preferences.GetString(ConstantKey, [zone]), out var constants)) Hold(constants);
        }
        // Set before the event, so that a handler which looks at it sees true. The event comes
        // even if nothing was stored.
        Initialized = true;
        OnUpdateEvent?.Invoke(this);
    }

    public void Update(ResultDelegate<IResult>? listener)
    {
        // Without constants the server's "not modified" would leave the game with none.
        string? checksum;
        lock (_lock) checksum = _constantData is null ? null : _locationData?.Checksum;
        Trace.Log("Param");
        Trace.Log("Zone", _zone);
        Trace.Log("GameCode", _gameCode);
        Trace.Log("ServerPackageVersion", ServerPackageVersion);
        Trace.Log("Checksum", checksum);
        // Captured now, because _zone may differ by the time the answer arrives.
        var zone = _zone;
        _server.Request(zone, _gameCode, ServerPackageVersion, checksum, (result, response) =>
        {
            // A reset, or a start in another zone, came in between: the answer belongs to nobody.
            if (zone is not null && zone != _zone) result = ResultFactory.CreateResult(ErrorType.USER_CANCELED);
            else result = TakeAnswer(zone, checksum, result, response);
            listener?.Invoke(Trace.Return(result));
        });
    }

    /// <summary>
    /// Clearing the zone also makes the answer to a running request fail the comparison in Update,
    /// so it can't refill what is emptied here.
    /// </summary>
    public void Reset()
    {
        (_zone, _gameCode) = (null, null);
        Preferences.Reset(ConstantKey);
        Preferences.Reset(LocationKey);
        Preferences.Reset(EffectiveTimeKey);
        lock (_lock)
        {
            (_locationData, _constantData) = (null, null);
            _lastConstantData.Clear();
        }
        Initialized = false;
    }

    /// <param name="lastEffectiveTime">When the server answered last, in seconds of universal time.</param>
    /// <param name="effectiveTimeDuration">For how many seconds that holds.</param>
    public bool IsInEffectiveTimeDuration(long lastEffectiveTime, int effectiveTimeDuration)
    {
        // Without both parts there is nothing to fall back on, however recent the last answer was.
        lock (_lock) if (_locationData is null || _constantData is null) return false;
        // The limit is inclusive: with 86400, an answer 86400 seconds old still holds and one of
        // 86401 doesn't.
        return DateTimeUtility.ToTimestampSeconds(DateTimeUtility.UtcNow) - lastEffectiveTime <= effectiveTimeDuration;
    }

    private IResult TakeAnswer(string? zone, string? checksum, IResult result, Vexa2Response response)
    {
        var data = response.ResultData;
        var hasConstants = false;
        lock (_lock) hasConstants = _constantData is not null;
        // The constants are looked at again because a reset may have removed them since the
        // request. The checksum must equal the one that was sent, or the confirmation is about
        // another set.
        if (hasConstants && result.ErrorType == ErrorType.SERVER_ERROR && response.ErrorCode == NotModified && data.Checksum == checksum)
        {
            Trace.Log("IsNotModified", true);
            // Renews location and time without Hold, so changes made by hand survive this kind of
            // answer.
            Keep(zone!, data);
            return ResultFactory.CreateResult(0);
        }
        // A server that has lost its constants must not make the game forget those it has.
        if (result.IsSuccess && data.Constants is null) result = ResultFactory.CreateResult(ErrorType.JSON_PARSING_FAIL);
        if (result.IsSuccess)
        {
            var constants = new Vexa2ConstantData(data.Constants!);
            Trace.Log("ConstantData", constants.Constants);
            // Constants are held and stored before Keep runs, because Keep saves the preferences
            // and raises the event, whose handlers should find the new values.
            lock (_lock) Hold(constants);
            Preferences.SetString(ConstantKey, constants.ToJsonString(), [zone!]);
            Keep(zone!, data);
            return ResultFactory.CreateResult(0);
        }
        return UseLast(zone, result);
    }

    private IResult UseLast(string? zone, IResult failure)
    {
        var stored = zone is null ? null : Preferences.GetString(EffectiveTimeKey, [zone]);
        // A missing or unreadable time gives 0, which makes the last answer look decades old and
        // so expired under the default duration.
        _ = long.TryParse(stored, NumberStyles.Integer, CultureInfo.InvariantCulture, out var last);
        // The held constants can set their own lifetime: "3600" makes them last an hour.
        var duration = TryGetConstants(EffectiveTimeConstant, out int seconds) ? seconds : DefaultEffectiveTimeDuration;
        var isValid = IsInEffectiveTimeDuration(last, duration);
        Trace.Test("IsInEffectiveTimeDuration", isValid, isValid);
        Trace.Log("EffectiveTime", last);
        Trace.Log("EffectiveTimeDuration", duration);
        // While the data holds, the caller gets a plain success and doesn't learn of the failure.
        return isValid ? ResultFactory.CreateResult(0) : failure;
    }

    /// <summary>Keeps where the player is and when the server said so, and tells everybody.</summary>
    private void Keep(string zone, Vexa2ResultData data)
    {
        var location = new Vexa2LocationData { Checksum = data.Checksum, Geolocation = data.Geolocation, ClientIp = data.ClientIp, GeoIp = data.GeoIp };
        lock (_lock) _locationData = location;
        Preferences.SetString(LocationKey, JsonComplex.ToJson(location), [zone]);
        var now = DateTimeUtility.ToTimestampSeconds(DateTimeUtility.UtcNow).ToString(CultureInfo.InvariantCulture);
        Preferences.SetString(EffectiveTimeKey, now, [zone]);
        Trace.Log("EffectiveTimeAsString", now);
        Preferences.Save();
        OnUpdateEvent?.Invoke(this);
    }

    /// <summary>Called under the lock.</summary>
    private void Hold(Vexa2ConstantData constants)
    {
        // The noted values came from the former set; reverting to them later would mix two sets.
        _constantData = constants;
        _lastConstantData.Clear();
    }
}
