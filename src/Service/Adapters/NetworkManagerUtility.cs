namespace Korvath.Service.Core.Utility;

/// <summary>Reads a record from the bytes of an answer.</summary>
public delegate bool TryGetFromBytearrayMethod<T>(byte[]? bytearray, out T? value);

/// <summary>Reads a value from a text.</summary>
public delegate bool TryGetFromTextMethod<T>(string? text, out T value);

/// <summary>What every client of a platform server does with an answer: one outcome in the SDK's codes, and the server's record.</summary>
public static class NetworkManagerUtility
{
    public static bool IsResultNetworkError(IResult? result) =>
        result is not null && ServiceFactory.GetService().GetNetworkManager().IsNetworkError(result.TotalCode);

    public static bool IsResultHttpError(IResult? result) =>
        result is not null && ServiceFactory.GetService().GetNetworkManager().IsHttpError(result.TotalCode);

    /// <returns>Whether the server was reached, understood, and did what it was asked.</returns>
    public static bool GetResultAndResponse<T>(
        IResult networkManagerResult, byte[]? networkManagerResponse, TryGetFromBytearrayMethod<T> method,
        out IResult result, out T? response, string? typeName = null, string? methodName = null)
        where T : IIsSuccess
    {
        var trace = new Trace(typeName ?? "", methodName ?? "");
        response = default;
        if (IsResultNetworkError(networkManagerResult))
        {
            trace.Warn("IsResultNetworkError", true);
            result = ResultFactory.CreateResult(ErrorType.NETWORK_UNAVAILABLE, networkManagerResult.TotalCode, networkManagerResult.DetailRawData);
        }
        else if (!TryGetFromJson(method, networkManagerResponse, out response))
        {
            trace.Warn("IsResponseParsed", false);
            result = ResultFactory.CreateResult(ErrorType.JSON_PARSING_FAIL, networkManagerResult.DetailCode, networkManagerResult.DetailRawData);
        }
        else if (!IsResponseSuccess(response!))
        {
            trace.Warn("IsResponseSuccess", false);
            result = ResultFactory.CreateResult(ErrorType.SERVER_ERROR, (response as IResponse)?.ErrorCode ?? 0, networkManagerResult.DetailRawData);
        }
        else if (IsResultHttpError(networkManagerResult))
        {
            trace.Warn("IsResultHttpError", true);
            result = ResultFactory.CreateResult(ErrorType.SERVER_ERROR, networkManagerResult.DetailCode, networkManagerResult.DetailRawData);
        }
        else
        {
            result = ResultFactory.CreateResult(ErrorType.SUCCESS, networkManagerResult.DetailCode, networkManagerResult.DetailRawData);
        }
        trace.Return(result);
        trace.Test("Return.Response", result.IsSuccess, response);
        return result.IsSuccess;
    }

    public static bool TryGetFromJson<T>(TryGetFromBytearrayMethod<T> method, byte[]? bytearray, out T? response) => method(bytearray, out response);

    public static bool IsResponseSuccess<T>(T response) where T : IIsSuccess => response.IsSuccess;
}
