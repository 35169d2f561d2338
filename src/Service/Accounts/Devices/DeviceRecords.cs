namespace Korvath.Service;

public enum DeviceRegistrationStatus
{
    None = 0,
    Unregistered = 1,
    Process = 2,
    Complete = 3,
}

public enum RestrictionStatus
{
    None = 0,
    Restricted = 1,
    Unrestricted = 2,
}

public readonly record struct GetDeviceRegistrationStatusRequestBody(string? DeviceKey);

public sealed record GetDeviceRegistrationStatusResponse : AuthResponse<GetDeviceRegistrationStatusResponseData>;

public sealed record GetRestrictionStatusResponse : AuthResponse<GetRestrictionStatusResponseData>;

public record struct GetDeviceRegistrationStatusResponseData : IJsonRecord
{
    [JsonKey("status")]
    public DeviceRegistrationStatus Status { get; set; }
}

public record struct GetRestrictionStatusResponseData : IJsonRecord
{
    [JsonKey("status")]
    public RestrictionStatus Status { get; set; }
}
