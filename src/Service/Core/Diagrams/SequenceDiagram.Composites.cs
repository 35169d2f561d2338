using System.Diagnostics;

namespace Korvath.Service.Core.Utility;

// Steps that do nothing but record: their calls stand only in programs that were built for it.
public static partial class SequenceDiagram
{
    [Conditional(Symbol)]
    public static void EndMethod(SequenceDiagramMethod? method) => EndMethodInternal(method);

    [Conditional(Symbol)]
    public static void DrawGroupConditionElse(SequenceDiagramMethod? method, string? friendlyCondition = null, bool showWhenFriendly = false) =>
        DrawEndConditionInternal(method, friendlyCondition, showWhenFriendly);

    [Conditional(Symbol)]
    public static void DrawBeginGroup(SequenceDiagramMethod? method, string message, string keyword, string? friendlyName, LogLevel logLevel)
    {
        method?.SetCurrentLogLevel(logLevel);
        DrawBeginGroup(method, message, keyword, friendlyName);
    }

    [Conditional(Symbol)]
    public static void DrawEndGroup(SequenceDiagramMethod? method)
    {
        DrawEndGroupInternal(method);
        method?.RevertCurrentLogLevel();
    }

    [Conditional(Symbol)]
    public static void DrawCondition(SequenceDiagramMethod? method, string? message = null, string? friendlyName = null, bool showWhenFriendly = false) =>
        DrawConditionInternal(method, message, friendlyName, showWhenFriendly);

    [Conditional(Symbol)]
    public static void DrawNote(SequenceDiagramMethod? method, string message, LogLevel logLevel, string direction = "right")
    {
        if (method is null) return;
        method.SetCurrentLogLevel(logLevel);
        DrawNoteInternal(method, message, direction);
        method.RevertCurrentLogLevel();
    }

    [Conditional(Symbol)]
    public static void DrawNote(SequenceDiagramMethod? method, string message, string direction = "right") => DrawNoteInternal(method, message, direction);

    [Conditional(Symbol)]
    public static void DrawSelfMethod(SequenceDiagramMethod? method, string message, string? friendlyName = null, bool isSuccess = false, string? note = null)
    {
        DrawSelfMethodInternal(method, message, friendlyName, isSuccess);
        if (!string.IsNullOrEmpty(note)) DrawNoteInternal(method, note);
    }

    /// <summary>A whole call in one step.</summary>
    [Conditional(Symbol)]
    public static void DrawBeginAndEndMethod(
        string typeName, string methodName, string? displayTypeName = null, string? beginMessage = null, string endMessage = "결과", string? beginFriendlyName = null,
        string? endFriendlyName = null, LogLevel logLevel = LogLevel.Log)
    {
        var method = CreateMethod(typeName, methodName, displayTypeName, ignoreCallStack: true, logLevel: logLevel);
        BeginMethod(method);
        DrawBeginMethod(method, beginMessage, beginFriendlyName);
        DrawEndMethod(method, endMessage, endFriendlyName);
        EndMethodInternal(method);
    }

    /// <summary>The arrow of a call between two types, whoever is at work.</summary>
    [Conditional(Symbol)]
    public static void DrawBeginMethodFromTo(
        string fromTypeName, string toTypeName, string methodName, string? message = null, string? friendlyName = null, bool isFirst = false,
        LogLevel logLevel = LogLevel.Log) =>
        DrawAs(fromTypeName, methodName, toTypeName, methodName, null, logLevel, method => DrawBeginMethod(method, message, friendlyName, isFirst));

    /// <summary>The arrow of an answer between two types, whoever is at work.</summary>
    [Conditional(Symbol)]
    public static void DrawEndMethodFromTo(
        string fromTypeName, string toTypeName, string methodName, string? message = null, string friendlyName = "결과", bool isLast = false,
        LogLevel logLevel = LogLevel.Log) =>
        DrawAs(fromTypeName, methodName, toTypeName, methodName, null, logLevel, method => DrawEndMethod(method, message, friendlyName, isLast));

    /// <summary>An answer of the one at work to a type that didn't call it.</summary>
    [Conditional(Symbol)]
    public static void DrawEndMethodTo(
        string typeName, string methodName, string? message = null, string? displayTypeName = null, string? friendlyName = null, bool isLast = false,
        LogLevel logLevel = LogLevel.Log)
    {
        if (State.Data is { } data)
            DrawAs(typeName, methodName, data.CurrentGroupName, data.CurrentMethodName ?? "", displayTypeName, logLevel, method => DrawEndMethod(method, message, friendlyName, isLast));
    }

    /// <summary>An answer to a type that leaves the diagram.</summary>
    [Conditional(Symbol)]
    public static void DrawEndMethodOutgoing(
        string typeName, string message, string? friendlyName = null, bool isLast = false, bool? isSuccess = null, LogLevel logLevel = LogLevel.Log)
    {
        if (State.Data is { CurrentGroupName: var current })
            DrawAs(typeName, typeName, current, current, null, logLevel, method => DrawOutgoingEndMethod(method, message, friendlyName, isLast, isSuccess ?? true));
    }

    /// <summary>Draws a call as if another type were at work.</summary>
    private static void DrawAs(
        string currentType, string currentMethod, string typeName, string methodName, string? displayTypeName, LogLevel logLevel, Action<SequenceDiagramMethod> draw)
    {
        if (!IsDrawing || State.Data is not { } data) return;
        var (lastType, lastMethod) = (data.CurrentGroupName, data.CurrentMethodName);
        data.SetCurrent(currentType, currentMethod);
        var method = CreateMethod(typeName, methodName, displayTypeName, ignoreCallStack: true, logLevel: logLevel);
        BeginMethod(method);
        draw(method);
        EndMethodInternal(method);
        data.SetCurrent(lastType, lastMethod);
    }
}
