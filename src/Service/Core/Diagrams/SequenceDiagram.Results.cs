/*
 * Draws the answer of a traced call, with a label made from its result, response and extra value.
 * The public methods differ in what they carry, but all build a label and a success flag and hand
 * them to DrawAnswer, which draws the arrow, adds the note and, for the "End" forms, makes the
 * caller current again. Names and visibility of values come from extra values stored in the method
 * object, and values also need the consent of the type's settings. Use a "Draw" form for an answer
 * after which the call stays current, and an "End" form to close it.
 */
using System.Diagnostics;

namespace Korvath.Service.Core.Utility;

// Answers that are labelled by what they carry. Those that begin with "End" also end the call.
public static partial class SequenceDiagram
{
    /// <summary>
    /// Default friendly names: the "Draw" forms that take one start from Failed, the "End" forms
    /// from Done or Outcome.
    /// </summary>
    private const string Failed = "(실패)";
    private const string Done = "완료";
    private const string Outcome = "결과";

    // What a call may say about its labels.
    private const string ResultName = "resultReturnName", ResponseName = "responseReturnName", ExtraName = "extraReturnName";
    /// <summary>
    /// Keys of flags in the method's extra values. A missing flag counts as false, so values stay
    /// hidden until a call asks for them.
    /// </summary>
    private const string ResultValue = "showResultValue", ResponseValue = "showResponseValue", ExtraValue = "showExtraValue";

    /// <summary>
    /// Where the symbol is not defined, the compiler drops the call together with its arguments, so
    /// nothing the program relies on may be computed inside them.
    /// </summary>
    [Conditional(Symbol)]
    public static void DrawEndMethodWithEmptyResult(SequenceDiagramMethod? method, string friendlyName = Failed, string? note = null) =>
        DrawAnswer(method, GetReturnMessage(), friendlyName, true, note, isLast: false);

    [Conditional(Symbol)]
    public static void EndMethodWithEmptyResult(SequenceDiagramMethod? method, string friendlyName = Done, string? note = null) =>
        DrawAnswer(method, GetReturnMessage(), friendlyName, true, note, isLast: true);

    /// <summary>
    /// A resultMessage takes the place of the value inside the parentheses, not of the label:
    /// "full" gives "result(full)", and only if values are shown. The result itself is not
    /// examined, so without isSuccess the answer counts as a success.
    /// </summary>
    [Conditional(Symbol)]
    public static void DrawEndMethodWithResult(
        SequenceDiagramMethod? method, object? result, string? resultMessage = null, bool? isSuccess = null, string friendlyName = Failed, string? note = null) =>
        DrawAnswer(method, Label(method, resultMessage ?? result), friendlyName, isSuccess ?? true, note, isLast: false);

    /// <summary>
    /// For a result typed as an IResult the generic overload is chosen, where the third argument is
    /// the friendly name and not the message. Name the argument when passing a text.
    /// </summary>
    [Conditional(Symbol)]
    public static void EndMethodWithResult(
        SequenceDiagramMethod? method, object? result, string? resultMessage = null, bool? isSuccess = null, string friendlyName = Outcome, string? note = null) =>
        DrawAnswer(method, Label(method, resultMessage ?? result), friendlyName, isSuccess ?? true, note, isLast: true);

    /// <summary>
    /// The block flags can only hide: a value that the type or the call does not show stays hidden
    /// with false as well. With result 3 shown and the response blocked the label is "result(3),
    /// response".
    /// </summary>
    [Conditional(Symbol)]
    public static void EndMethodWithResultAndResponse(
        SequenceDiagramMethod? method, object? result, object? response, string friendlyName = Outcome, bool blockResultValue = false, bool blockResponseValue = false,
        bool? isSuccess = null, string? note = null) =>
        DrawAnswer(
            method,
            GetResultAndResponse(result, response, Name(method, ResultName), Name(method, ResponseName), Shows(method, ResultValue, blockResultValue),
                Shows(method, ResponseValue, blockResponseValue)),
            friendlyName, isSuccess ?? true, note, isLast: true);

    /// <summary>
    /// Takes no friendly name and hands on null, unlike the generic form, which falls back to
    /// Failed.
    /// </summary>
    [Conditional(Symbol)]
    public static void DrawEndMethodWithResultResponseAndExtra(
        SequenceDiagramMethod? method, object? result, object? response, object? extra, bool blockResultValue = false, bool blockResponseValue = false,
        bool blockExtraValue = false, bool? isSuccess = null, string? note = null) =>
        DrawAnswer(method, Label(method, result, response, extra, blockResultValue, blockResponseValue, blockExtraValue), null, isSuccess ?? true, note, isLast: false);

    [Conditional(Symbol)]
    public static void EndMethodWithResultResponseAndExtra(
        SequenceDiagramMethod? method, object? result, object? response, object? extra, bool blockResultValue = false, bool blockResponseValue = false,
        bool blockExtraValue = false, bool? isSuccess = null, string? note = null) =>
        DrawAnswer(method, Label(method, result, response, extra, blockResultValue, blockResponseValue, blockExtraValue), null, isSuccess ?? true, note, isLast: true);

    /// <param name="isSuccessFriendly">Counts in its place where the diagram is for readers of a handbook.</param>
    [Conditional(Symbol)]
    public static void DrawEndMethodWithResult<T>(
        SequenceDiagramMethod? method, T? result, string friendlyName = Failed, string? resultDetailCodeName = null, bool blockResultValue = false,
        bool? isSuccess = null, bool? isSuccessFriendly = null, string? note = null) where T : IResult =>
        DrawAnswer(method, Label(method, result, resultDetailCodeName, blockResultValue), friendlyName,
            Succeeds(result, blockResultValue, IsFriendly ? isSuccessFriendly ?? isSuccess : isSuccess), note, isLast: false);

    /// <summary>
    /// The success flag comes from the result unless isSuccess overrides it. There is no separate
    /// value for handbook readers here, as there is in the "Draw" form.
    /// </summary>
    [Conditional(Symbol)]
    public static void EndMethodWithResult<T>(
        SequenceDiagramMethod? method, T? result, string friendlyName = Outcome, string? resultDetailCodeName = null, bool blockResultValue = false,
        bool? isSuccess = null, string? note = null) where T : IResult =>
        DrawAnswer(method, Label(method, result, resultDetailCodeName, blockResultValue), friendlyName, Succeeds(result, blockResultValue, isSuccess), note, isLast: true);

    /// <inheritdoc cref="DrawEndMethodWithResult{T}"/>
    [Conditional(Symbol)]
    public static void DrawEndMethodWithResultAndResponse<T>(
        SequenceDiagramMethod? method, T? result, object? response, string friendlyName = Failed, string? resultDetailCodeName = null, bool blockResultValue = false,
        bool blockResponseValue = false, bool? isSuccess = null, bool? isSuccessFriendly = null, string? note = null) where T : IResult =>
        DrawAnswer(method, Label(method, result, response, resultDetailCodeName, blockResultValue, blockResponseValue), friendlyName,
            Succeeds(result, blockResultValue, IsFriendly ? isSuccessFriendly ?? isSuccess : isSuccess), note, isLast: false);

    /// <summary>
    /// Blocking the result's value does more than shorten the label: without an explicit isSuccess
    /// the answer then counts as a success, even if the result failed.
    /// </summary>
    [Conditional(Symbol)]
    public static void EndMethodWithResultAndResponse<T>(
        SequenceDiagramMethod? method, T? result, object? response, string friendlyName = Outcome, string? resultDetailCodeName = null, bool blockResultValue = false,
        bool blockResponseValue = false, bool? isSuccess = null, string? note = null) where T : IResult =>
        DrawAnswer(method, Label(method, result, response, resultDetailCodeName, blockResultValue, blockResponseValue), friendlyName,
            Succeeds(result, blockResultValue, isSuccess), note, isLast: true);

    /// <summary>
    /// The detail name replaces only the number of the detail, and shows only if the result
    /// contains one and its value is visible.
    /// </summary>
    [Conditional(Symbol)]
    public static void DrawEndMethodWithResultResponseAndExtra<T>(
        SequenceDiagramMethod? method, T? result, object? response, object? extra, string friendlyName = Failed, string? resultDetailCodeName = null,
        bool blockResultValue = false, bool blockResponseValue = false, bool blockExtraValue = false, bool? isSuccess = null, string? note = null) where T : IResult =>
        DrawAnswer(method, Label(method, result, response, extra, resultDetailCodeName, blockResultValue, blockResponseValue, blockExtraValue), friendlyName,
            Succeeds(result, blockResultValue, isSuccess), note, isLast: false);

    [Conditional(Symbol)]
    public static void EndMethodWithResultResponseAndExtra<T>(
        SequenceDiagramMethod? method, T? result, object? response, object? extra, string friendlyName = Outcome, string? resultDetailCodeName = null,
        bool blockResultValue = false, bool blockResponseValue = false, bool blockExtraValue = false, bool? isSuccess = null, string? note = null) where T : IResult =>
        DrawAnswer(method, Label(method, result, response, extra, resultDetailCodeName, blockResultValue, blockResponseValue, blockExtraValue), friendlyName,
            Succeeds(result, blockResultValue, isSuccess), note, isLast: true);

    private static void DrawAnswer(SequenceDiagramMethod? method, string label, string? friendlyName, bool isSuccess, string? note, bool isLast)
    {
        // Both flags are plain booleans and are passed in the reverse of their order here, isLast
        // first; the compiler would not notice a swap.
        DrawEndMethod(method, label, friendlyName, isLast, isSuccess);
        // Null and empty notes add nothing.
        if (!string.IsNullOrEmpty(note)) DrawNoteInternal(method, note);
        // Comes last, because it makes the caller current. Until then whatever reads the current
        // position, as IsPossibleToDraw does, still finds this call.
        if (isLast) EndMethodInternal(method);
    }

    /// <summary>
    /// An explicit isSuccess wins. Otherwise a missing or blocked result counts as a success, so
    /// only a visible result with IsSuccess false gives false. A hidden failure is thus not given
    /// away by the flag.
    /// </summary>
    private static bool Succeeds<T>(T? result, bool blockResultValue, bool? isSuccess) where T : IResult => isSuccess ?? ((result?.IsSuccess ?? true) || blockResultValue);

    /// <summary>
    /// No block flag exists for this form; the type's settings and the call's own flag alone decide
    /// about the value.
    /// </summary>
    private static string Label(SequenceDiagramMethod? method, object? result) => GetResult(result, Name(method, ResultName), Shows(method, ResultValue));

    /// <summary>
    /// Each part has its own name and its own flag, so one value can be hidden while the other two
    /// are shown.
    /// </summary>
    private static string Label(
        SequenceDiagramMethod? method, object? result, object? response, object? extra, bool blockResultValue, bool blockResponseValue, bool blockExtraValue) =>
        GetResultResponseAndExtra(result, response, extra, Name(method, ResultName), Name(method, ResponseName), Name(method, ExtraName),
            Shows(method, ResultValue, blockResultValue), Shows(method, ResponseValue, blockResponseValue), Shows(method, ExtraValue, blockExtraValue));

    /// <summary>
    /// GetResult takes the result's name before the detail's, while the pair below takes the
    /// detail's first. All are strings, so a mix-up would compile.
    /// </summary>
    private static string Label<T>(SequenceDiagramMethod? method, T? result, string? detailName, bool blockResultValue) where T : IResult =>
        GetResult(result, Name(method, ResultName), detailName, Shows(method, ResultValue, blockResultValue));

    /// <summary>
    /// Only the result is written as codes, such as "(3, 7)"; the response is written as plain text
    /// through Value.
    /// </summary>
    private static string Label<T>(SequenceDiagramMethod? method, T? result, object? response, string? detailName, bool blockResultValue, bool blockResponseValue)
        where T : IResult =>
        GetResultAndResponse(result, response, detailName, Name(method, ResultName), Name(method, ResponseName), Shows(method, ResultValue, blockResultValue),
            Shows(method, ResponseValue, blockResponseValue));

    /// <summary>
    /// The detail name stands first among the strings here too, as the generic
    /// GetResultResponseAndExtra expects.
    /// </summary>
    private static string Label<T>(
        SequenceDiagramMethod? method, T? result, object? response, object? extra, string? detailName, bool blockResultValue, bool blockResponseValue,
        bool blockExtraValue) where T : IResult =>
        GetResultResponseAndExtra(result, response, extra, detailName, Name(method, ResponseName), Name(method, ExtraName),
            Shows(method, ResultValue, blockResultValue), Shows(method, ResponseValue, blockResponseValue), Shows(method, ExtraValue, blockExtraValue));

    /// <summary>
    /// Null stands for a missing method as well as a missing entry, and the label methods then use
    /// their default words.
    /// </summary>
    private static string? Name(SequenceDiagramMethod? method, string key) => method is not null && method.TryGetExtraValue(key, out string? name) ? name : null;

    /// <summary>Values may be secret or long: type and call must both want them.</summary>
    private static bool Shows(SequenceDiagramMethod? method, string key, bool isBlocked = false) => !isBlocked && method is not null
        && TryGetTypeSetting(method.TypeName, out var setting) && setting is { ShowReturnValue: true, ShowDetailResponse: true }
        && method.TryGetExtraValue(key, out bool isShown) && isShown;
}
