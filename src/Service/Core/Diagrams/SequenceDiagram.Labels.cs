/*
 * Builds the texts that stand on the arrows of answers, in two families: phrases that start with
 * "return", and bare labels such as "result(3, 7), response" made from the values themselves.
 * Longer labels are put together from shorter ones, so a change to GetResult or GetResponse also
 * shows in the pairs and triples. The private helpers at the end write the parentheses, and values
 * become text in Text, free of the machine's culture. Nothing is stored here, and the one piece of
 * outside state that is read is IsDrawing.
 */
using System.Globalization;

namespace Korvath.Service.Core.Utility;

// What stands beside the arrows of answers.
public static partial class SequenceDiagram
{
    /// <summary>
    /// GetResult, GetResponse and GetExtra fall back to these words. Being constants, they are
    /// copied into assemblies that use them, which need a rebuild after a change.
    /// </summary>
    public const string DEFAULT_RESULT_RETURN_MESSAGE = "result";
    public const string DEFAULT_RESPONSE_RETURN_MESSAGE = "response";
    public const string DEFAULT_EXTRA_RETURN_MESSAGE = "extra";

    public static string GetReturnMessage() => "return";

    public static string GetReturnMessage(object? returnObject) => $"return {Text(returnObject)}";

    public static string GetReturnMessageWithResult() => "return result";

    public static string GetReturnMessageWithResult(int totalCode) => $"return result({Text(totalCode)})";

    /// <summary>
    /// The detail appears only if containsDetail is set: 3, true, 7 gives "return result(3, 7)", a
    /// parentDetail of "Full" gives "return result(3, Full)", and false gives "return result(3)".
    /// </summary>
    public static string GetReturnMessageWithResult(int totalCode, bool containsDetail, int detailCode, string? parentDetail = null) =>
        $"return result({Text(totalCode)}{Detail(containsDetail, detailCode, parentDetail)})";

    public static string GetReturnMessageWithResponse() => "return response";

    public static string GetReturnMessageWithParentResult() => "return parentResult";

    public static string GetReturnMessageWithResultAndResponse() => "return result, response";

    public static string GetReturnMessageWithResultAndResponse(int totalCode) => $"{GetReturnMessageWithResult(totalCode)}, response";

    public static string GetReturnMessageWithResultAndResponse(int totalCode, bool containsDetail, int detailCode, string? parentDetail = null) =>
        $"{GetReturnMessageWithResult(totalCode, containsDetail, detailCode, parentDetail)}, response";

    /// <summary>
    /// The response's value is added only while nothing is being drawn: 3 and "ok" give "return
    /// result(3), response(ok)", but "return result(3), response" during a recording.
    /// </summary>
    public static string GetReturnMessageWithResultAndResponse(int totalCode, object? response) =>
        GetReturnMessageWithResultAndResponse(totalCode) + (IsDrawing ? "" : $"({Text(response)})");

    public static string GetReturnMessageWithParentResultAndResponse() => "return parentResult, response";

    public static string GetEmptyResult() => "";

    /// <summary>
    /// Null and empty both lead to the default word, so a caller may hand on a name that was not
    /// found without checking it.
    /// </summary>
    public static string GetResult(string? name = null) => string.IsNullOrEmpty(name) ? DEFAULT_RESULT_RETURN_MESSAGE : name;

    public static string GetResponse(string? name = null) => string.IsNullOrEmpty(name) ? DEFAULT_RESPONSE_RETURN_MESSAGE : name;

    public static string GetExtra(string? name = null) => string.IsNullOrEmpty(name) ? DEFAULT_EXTRA_RETURN_MESSAGE : name;

    public static string GetResultAndResponse(string? responseReturnName = null) => $"{GetResult()}, {GetResponse(responseReturnName)}";

    public static string GetResultResponseAndExtra(string? resultReturnName = null, string? responseReturnName = null, string? extraReturnName = null) =>
        $"{GetResult(resultReturnName)}, {GetResponse(responseReturnName)}, {GetExtra(extraReturnName)}";

    /// <summary>
    /// For the value 5 and no name this is "result(5)" when the value is shown and "result" when it
    /// is not.
    /// </summary>
    public static string GetResult(object? result, string? resultReturnName, bool showResultValue) => GetResult(resultReturnName) + Value(result, showResultValue);

    public static string GetResultAndResponse(
        object? result, object? response, string? resultReturnName, string? responseReturnName, bool showResultValue, bool showResponseValue) =>
        $"{GetResult(result, resultReturnName, showResultValue)}, {GetResponse(responseReturnName)}{Value(response, showResponseValue)}";

    /// <summary>
    /// A result whose static type is an IResult binds to the generic overload of the same length
    /// instead. There the first string names the detail, not the result, so check the order of the
    /// strings when a result's type changes.
    /// </summary>
    public static string GetResultResponseAndExtra(
        object? result, object? response, object? extra, string? resultReturnName, string? responseReturnName, string? extraReturnName, bool showResultValue,
        bool showResponseValue, bool showExtraValue) =>
        GetResultAndResponse(result, response, resultReturnName, responseReturnName, showResultValue, showResponseValue)
        + $", {GetExtra(extraReturnName)}{Value(extra, showExtraValue)}";

    /// <param name="resultDetailCodeName">Stands in place of the detail's number.</param>
    public static string GetResult<T>(T? result, string? resultReturnName, string? resultDetailCodeName, bool showResultValue) where T : IResult =>
        GetResult(resultReturnName) + (showResultValue ? Code(result, resultDetailCodeName) : "");

    /// <inheritdoc cref="GetResult{T}"/>
    public static string GetResultAndResponse<T>(T? result, string? resultDetailCodeName) where T : IResult =>
        $"{GetResult()}{Code(result, resultDetailCodeName)}, {GetResponse()}";

    /// <inheritdoc cref="GetResult{T}"/>
    public static string GetResultAndResponse<T>(
        T? result, object? response, string? resultDetailCodeName, string? resultReturnName, string? responseReturnName, bool showResultValue, bool showResponseValue)
        where T : IResult =>
        $"{GetResult(result, resultReturnName, resultDetailCodeName, showResultValue)}, {GetResponse(responseReturnName)}{Value(response, showResponseValue)}";

    /// <inheritdoc cref="GetResult{T}"/>
    public static string GetResultResponseAndExtra<T>(
        T? result, object? response, object? extra, string? resultDetailCodeName, string? responseReturnName, string? extraReturnName, bool showResultValue,
        bool showResponseValue, bool showExtraValue) where T : IResult =>
        GetResultAndResponse(result, response, resultDetailCodeName, null, responseReturnName, showResultValue, showResponseValue)
        + $", {GetExtra(extraReturnName)}{Value(extra, showExtraValue)}";

    /// <summary>
    /// A missing result reads as code 0 without a detail, which gives "(0)".
    /// </summary>
    private static string Code<T>(T? result, string? detailName) where T : IResult =>
        $"({Text(result?.TotalCode ?? 0)}{Detail(result?.ContainsDetail ?? false, result?.DetailCode ?? 0, detailName)})";

    /// <summary>
    /// Only null falls back to the number; an empty name is kept and leaves nothing after the
    /// comma. The comma belongs to this text, so callers put it straight behind the total code.
    /// </summary>
    private static string Detail(bool containsDetail, int detailCode, string? name) => containsDetail ? $", {name ?? Text(detailCode)}" : "";

    /// <summary>
    /// A null that is shown gives "()", which keeps it apart from a value that is hidden.
    /// </summary>
    private static string Value(object? value, bool isShown) => isShown ? $"({Text(value)})" : "";

    /// <summary>
    /// The invariant culture keeps 1.5 as "1.5" on each machine, so a comma in a label separates
    /// parts and is no decimal sign. Null becomes an empty text.
    /// </summary>
    private static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
