namespace Korvath.Service;

/// <summary>What pages handed back.</summary>
public record struct WebViewResponse
{
    public WebViewResponse(string? data) => (Data, AllData) = (data, [data]);

    public WebViewResponse(string?[]? allData) => (Data, AllData) = (allData is [.., var last] ? last : null, allData);

    /// <summary>The last value.</summary>
    [JsonKey("data")]
    public string? Data { get; set; }

    /// <summary>Every value, the oldest first.</summary>
    [JsonKey("allData")]
    public string?[]? AllData { get; set; }

    public override readonly string ToString() => $"Data({Data})";

    public readonly string ToJsonString(bool prettyPrint = false) => Json.ToJson(this, prettyPrint);
}

/// <summary>How a page stands. Both spellings are in use.</summary>
public enum UIViewState
{
    OPENED = 0,
    CLOSED = 1,
    FAILED = 2,
    REWARDED = 3,
    Opened = OPENED,
    Closed = CLOSED,
    Failed = FAILED,
    Rewarded = REWARDED,
}

/// <summary>Why a page closes, as the logs number it.</summary>
public enum WebViewCloseType
{
    Default = 1,
    NotShowToday = 2,
    DeepLink = 3,
    RunGame = 4,
}
