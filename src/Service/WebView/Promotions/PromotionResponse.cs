namespace Korvath.Service;

/// <summary>The pages that the server offers for a place in the game.</summary>
public record struct PromotionResponse : IResponse, IIsSuccess
{
    [JsonKey("errorCode", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("errorMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("errorCause")]
    public string? ErrorCause { get; set; }

    [JsonKey("promotion")]
    public PromotionResultData Data { get; set; }

    public readonly bool IsSuccess => ErrorCode == 0;

    public static bool TryGetFromJsonBytearray(byte[]? bytearray, out PromotionResponse response) => JsonComplex.TryGetFromBytearray(bytearray, out response);

    public static bool TryGetFromJsonText(string? json, out PromotionResponse response) => JsonComplex.TryGetFromText(json, out response);

    public readonly string ToJsonString(bool prettyPrint = false) => JsonComplex.ToJson(this, prettyPrint);
}

public record struct PromotionResultData
{
    /// <summary>"true" or "false"; anything else leaves it to the game.</summary>
    [JsonKey("useDim")]
    public string? UseDim { get; set; }

    [JsonKey("strokeColor")]
    public string? StrokeColor { get; set; }

    /// <summary>The server's time, with which the history is stamped.</summary>
    [JsonKey("exposedDate")]
    public long ExposedDate { get; set; }

    [JsonKey("location")]
    public int Location { get; set; }

    [JsonKey("WebViews")]
    public PromotionWebViewResultData[]? WebViews { get; set; }

    public readonly bool TryGetUseDim(out bool useDim) => bool.TryParse(UseDim, out useDim);

    public readonly bool TryGetStrokeColor(out WebViewColor strokeColor) => WebViewColor.TryParseHtmlString(StrokeColor, out strokeColor);
}

public record struct PromotionWebViewResultData
{
    /// <summary>Names the page in the history and in the logs.</summary>
    [JsonKey("seq")]
    public int Sequence { get; set; }

    [JsonKey("type")]
    public string? Type { get; set; }

    /// <summary>The smallest shows first.</summary>
    [JsonKey("priority")]
    public int Priority { get; set; }

    [JsonKey("weight")]
    public int Weight { get; set; }

    [JsonKey("location")]
    public int Location { get; set; }

    [JsonKey("url")]
    public string? Url { get; set; }

    [JsonKey("link")]
    public string? Link { get; set; }

    [JsonKey("todayEnable")]
    public bool NotShowToday { get; set; }

    [JsonKey("startDateTime")]
    public long StartDateTime { get; set; }

    /// <summary>Thirty days after it, the history forgets the page.</summary>
    [JsonKey("endDateTime")]
    public long EndDateTime { get; set; }

    /// <summary>Whose history counts: "PID" for the player, "CID" for the character.</summary>
    [JsonKey("exposureType")]
    public string? ExposureType { get; set; }

    public readonly bool TryGetWebViewType(out PromotionWebViewType type) => Enum.TryParse(Type, ignoreCase: true, out type) && Enum.IsDefined(type);

    public readonly bool TryGetExposureType(out PromotionExposureType type) => Enum.TryParse(ExposureType, ignoreCase: true, out type) && Enum.IsDefined(type);
}

public enum PromotionWebViewType
{
    Image,
    Html,
    Link,
    Purchase,
}

public enum PromotionExposureType
{
    Pid,
    Cid,
}
