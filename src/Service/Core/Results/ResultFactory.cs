namespace Korvath.Service;

/// <summary>Makes every outcome of the SDK, with the standard message of its kind where nobody gave one.</summary>
public static class ResultFactory
{
    private static readonly Dictionary<int, string> Messages = new()
    {
        [ErrorType.SUCCESS] = "Success.",
        [ErrorType.FAILURE] = "Failure",
        [ErrorType.UNKNOWN] = "Unknown",
        [ErrorType.IN_PROGRESS] = "In progress",
        [ErrorType.NETWORK_UNAVAILABLE] = "Network unavailable",
        [ErrorType.TIMEOUT] = "Timeout",
        [ErrorType.USER_CANCELED] = "User canceled",
        [ErrorType.NOT_SUPPORTED] = "Not supported",
        [ErrorType.PERMISSION] = "Permission",
        [ErrorType.CLIENT_ERROR] = "Client error",
        [ErrorType.SERVER_ERROR] = "Server error",
        [ErrorType.NOT_AUTHENTICATED] = "Not authenticated",
        [ErrorType.THIRD_PARTY_PLUGIN_ERROR] = "3rd-party plugin error",
        [ErrorType.EXCEPTION] = "Exception",
        [ErrorType.INVALID_PARAM] = "Invalid parameter",
        [ErrorType.INVALID_TOKEN] = "Invalid token",
        [ErrorType.JSON_PARSING_FAIL] = "Invalid Json",
    };

    public static IResult CreateResult(int totalCode) => CreateResult(totalCode, null);

    public static IResult CreateResult(int totalCode, string? message) => new Result(totalCode, MessageOfKind(totalCode, message));

    public static IResult CreateResult(int totalCode, int detailCode, string? detailRawData) =>
        new Result(totalCode, MessageOfKind(totalCode, null), detailCode, detailRawData);

    public static IResult CreateResult(int totalCode, string? message, int detailCode, string? detailRawData) =>
        new Result(totalCode, MessageOfCode(totalCode, message), detailCode, detailRawData);

    /// <summary>Takes over what another outcome tells in detail.</summary>
    public static IResult CreateResult(int totalCode, string? message, IDetailResult detailResult) =>
        CreateResult(totalCode, message, detailResult.DetailCode, detailResult.DetailRawData);

    /// <summary>Carries another outcome as its detail: that one's code and message.</summary>
    public static IResult CreateResult<T>(int totalCode, T result) where T : IResult => CreateResult(totalCode, null, result);

    /// <inheritdoc cref="CreateResult{T}(int, T)"/>
    public static IResult CreateResult<T>(int totalCode, string? message, T result) where T : IResult =>
        CreateResult(totalCode, message, result.TotalCode, result.Message);

    public static bool TryCreateErrorTypeResult(int errorType, string? message, out IResult? result)
    {
        result = Messages.ContainsKey(errorType) ? CreateResult(errorType, message) : null;
        return result is not null;
    }

    public static bool TryCreateErrorTypeResult(int errorType, string? message, int detailCode, string? detailRawData, out IResult? result)
    {
        result = Messages.ContainsKey(errorType) ? CreateResult(errorType, message, detailCode, detailRawData) : null;
        return result is not null;
    }

    public static bool TryGetErrorTypeResultMessage(int errorType, string? message, out string? resultMessage)
    {
        resultMessage = Messages.TryGetValue(errorType, out var standard) ? OrStandard(message, standard) : null;
        return resultMessage is not null;
    }

    public static string ToJsonString(IResult result) => result.ToJsonString(false);

    public static bool TryGetResultFromJsonText(string? json, out IResult? result)
    {
        result = Json.TryGetFromJson(json, out Result read) ? read : null;
        return result is not null;
    }

    /// <summary>The outcome in a text; one that can't be read is a failure, too.</summary>
    public static IResult FromJsonString(string? json) => TryGetResultFromJsonText(json, out var result) ? result! : CreateResult(ErrorType.JSON_PARSING_FAIL);

    /// <summary>A code without a message gets that of its kind. Small codes such as 200 are of no kind, and no success.</summary>
    private static string? MessageOfKind(int totalCode, string? message) =>
        Result.GetErrorType(totalCode) is var kind && (kind != 0 || totalCode == 0) && Messages.TryGetValue(kind, out var standard)
            ? OrStandard(message, standard)
            : message;

    private static string? MessageOfCode(int totalCode, string? message) =>
        Messages.TryGetValue(totalCode, out var standard) ? OrStandard(message, standard) : message;

    private static string OrStandard(string? message, string standard) => string.IsNullOrEmpty(message) ? standard : message;
}
