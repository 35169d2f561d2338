using System.Reflection;

namespace Korvath.Service;

/// <summary>What every record says of device, player and session; a text that nobody knows is empty.</summary>
public record struct CommonLog
{
    private const string OnlyOnIos = "I_KVIDFV";
    private const string OnlyInPlay = "I_KVCharacterID";

    private static readonly (string Key, PropertyInfo Member)[] Fields =
        [.. typeof(CommonLog).GetProperties().Select(static member => (member.GetCustomAttribute<JsonKeyAttribute>()!.Name, member))];

    [JsonKey("I_OS")] public string? Os { get; set; }
    [JsonKey("I_DeviceOSVersion")] public string? DeviceOSVersion { get; set; }
    [JsonKey("I_DeviceModel")] public string? DeviceModel { get; set; }
    [JsonKey("I_KVManufacturer")] public string? Manufacturer { get; set; }
    [JsonKey("I_KVModel")] public string? Model { get; set; }
    [JsonKey("I_UDID")] public string? Udid { get; set; }
    [JsonKey("I_PlatformADID")] public string? PlatformADID { get; set; }
    [JsonKey("I_KVAppSetID")] public string? AppSetId { get; set; }
    [JsonKey(OnlyOnIos)] public string? Idfv { get; set; }
    [JsonKey("I_GameVersion")] public string? GameVersion { get; set; }
    [JsonKey("I_SDKVersion")] public string? SdkVersion { get; set; }
    [JsonKey("I_GameCode")] public string? GameCode { get; set; }
    [JsonKey("I_KVBuildCode")] public string? BuildCode { get; set; }
    [JsonKey("I_KVMarket")] public string? Market { get; set; }
    [JsonKey("I_TID")] public string? Tid { get; set; }
    [JsonKey("I_ConnectIP")] public string? ConnectIP { get; set; }
    [JsonKey("I_KVMobileIP")] public string? MobileIP { get; set; }
    [JsonKey("I_CountryCD")] public string? CountryCD { get; set; }
    [JsonKey("I_City")] public string? City { get; set; }
    [JsonKey("I_ChannelType")] public string? ChannelType { get; set; }
    [JsonKey("I_PID")] public string? Pid { get; set; }
    [JsonKey("I_Region")] public string? Region { get; set; }
    [JsonKey("I_JoinedCountryCode")] public string? JoinedCountryCode { get; set; }
    [JsonKey("I_LanguageCD")] public string? LanguageCD { get; set; }
    [JsonKey("I_World")] public string? World { get; set; }
    [JsonKey(OnlyInPlay)] public string? CharacterID { get; set; }
    [JsonKey("I_KVSessionID")] public string? SessionID { get; set; }
    [JsonKey("I_TimeZone")] public string? TimeZone { get; set; }
    [JsonKey("I_KVCPU")] public string? Cpu { get; set; }
    [JsonKey("I_KVRAM")] public string? Ram { get; set; }
    [JsonKey("I_KVVGA")] public string? Vga { get; set; }
    [JsonKey("I_KVResolution")] public string? Resolution { get; set; }

    /// <summary>Tells devices apart. It goes with every record, so it must open nothing by itself.</summary>
    [JsonKey("I_KVDeviceKey")] public string? KvDeviceKey { get; set; }
    [JsonKey("I_KVChannelCode")] public string? ChannelCode { get; set; }
    [JsonKey("I_KVChannelUserID")] public string? ChannelUserID { get; set; }

    /// <param name="isIos">Only there a vendor's id means something.</param>
    /// <param name="addAll">Writes also what says nothing here.</param>
    internal readonly void WriteTo(LogDescription record, bool isIos, bool addAll)
    {
        object boxed = this;
        foreach (var (key, member) in Fields)
        {
            var value = (string?)member.GetValue(boxed) ?? "";
            if (addAll || !(key == OnlyOnIos && !isIos) && !(key == OnlyInPlay && value == "")) record[key] = value;
        }
    }
}
