namespace Korvath.Service;

/// <summary>What the player has answered to one of the terms.</summary>
public record struct AgreementListItemData
{
    public AgreementListItemData(string? type, bool agree) => (Type, AgreeRawData) = (type, ConvertBooleanToTextYN(agree));

    /// <summary>The code of the term.</summary>
    [JsonKey("type")]
    public string? Type { get; set; }

    [JsonKey("agreementFlag")]
    public string? AgreeRawData { get; set; }

    public readonly bool Agree => ConvertTextYNToBoolean(AgreeRawData);

    public static string ConvertBooleanToTextYN(bool agree) => agree ? "Y" : "N";

    /// <summary>Only a clear yes is one.</summary>
    public static bool ConvertTextYNToBoolean(string? text) => text == "Y";
}

public record struct AgreementMultipleData
{
    [JsonKey("playerId")]
    public string? PlayerId { get; set; }

    [JsonKey("gameCode")]
    public string? GameCode { get; set; }

    [JsonKey("agreementList")]
    public AgreementListItemData[]? AgreementList { get; set; }
}

public record struct AgreementSingleData
{
    [JsonKey("playerId")]
    public string? PlayerId { get; set; }

    [JsonKey("gameCode")]
    public string? GameCode { get; set; }

    [JsonKey("type")]
    public string? Type { get; set; }

    [JsonKey("agreementFlag")]
    public string? AgreeRawData { get; set; }

    [JsonKey("creationDatetime")]
    public string? CreationDatetime { get; set; }

    [JsonKey("modificationDatetime")]
    public string? ModificationDatetime { get; set; }

    public readonly bool Agree => AgreementListItemData.ConvertTextYNToBoolean(AgreeRawData);
}

/// <summary>How far a player is through the questions that protect children. Kept and sent as its number.</summary>
public enum CoppaStatus
{
    /// <summary>Nobody has asked yet.</summary>
    NONE = 1,

    /// <summary>Old enough, or in a country without such rules.</summary>
    ADULT_AND_AGREED = 2,

    /// <summary>A child whose parents haven't answered yet.</summary>
    CHILD_AND_NOT_CONFIRM = 3,
    CHILD_AND_AGREED = 4,
    CHILD_AND_PARENT_CANCELED = 5,

    /// <summary>The server is still at it, and has to be asked again.</summary>
    CHANNEL_LOAD_COMPLETED = 6,

    /// <summary>A child has told their birthday; next their parents are asked.</summary>
    CHILD_AGE_SELECTED = 7,
}
