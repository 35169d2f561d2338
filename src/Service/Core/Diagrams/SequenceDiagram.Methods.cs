/*
 * Keeps track of which traced call is at work while a recording runs. BeginMethod checks a call
 * against the known participants, the call stack and the filters, remembers the caller in the
 * method object and makes the call current; EndMethodInternal puts that caller back.
 * BeginAgainMethod makes a call current once more without judging it again. The current type and
 * method live in State.Data, shared by all calls, so begin and end must come in pairs and nest, or
 * later calls are judged against the wrong caller.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korvath.Service.Core.Utility;

// Traced calls: their begin and end, and whether they are to be seen.
public static partial class SequenceDiagram
{
    private static Honeymoor.Engine.Log Log => ServiceHost.Current.Runtime.Log;

    /// <summary>
    /// Only builds the object. Whether it is drawn, and who called it, is settled later by
    /// BeginMethod.
    /// </summary>
    public static SequenceDiagramMethod CreateMethod(
        string typeName, string methodName, string? displayTypeName = null, bool ignoreCallStack = false, bool ignoreFilter = false,
        bool isGrayscaleWhenFriendly = false, LogLevel logLevel = LogLevel.Log, IReadOnlyDictionary<string, string>? extra = null) =>
        new(typeName, methodName, displayTypeName, logLevel)
        {
            IgnoreCallStack = ignoreCallStack, IgnoreFilter = ignoreFilter, IsGrayscaleWhenFriendly = isGrayscaleWhenFriendly, Extra = extra,
        };

    /// <summary>The call begins.</summary>
    /// <returns>Whether it will be drawn.</returns>
    public static bool BeginMethod(SequenceDiagramMethod? method)
    {
        if (method is null || !IsDrawing || State.Data is not { } data) return false;
        // The caller is read before anything changes, since BeginAgainMethod overwrites the
        // current names below.
        var (type, name) = (data.CurrentGroupName, data.CurrentMethodName);
        // The stack need not be searched when the caller is the start or the user, when the method
        // asks to skip it, or when the caller is listed among the ignored ones.
        var isChecked = type is START_GROUP_NAME or USER_GROUP_NAME || method.IgnoreCallStack
            || State.IgnoredCallStacks.Exists(ignored => ignored.TypeName == type && ignored.MethodName == name);
        var isKnown = State.ParticipantNames.ContainsKey(method.TypeName);
        // A known type reached from elsewhere than the current call is dropped here without a
        // warning. An unknown type passes this line, but gets Drawing false below and is logged.
        if (isKnown && !isChecked && !CallStack.IsFrom(method, type, name, State.Alternates)) return false;
        method.SetDrawing(isKnown && IsPossibleToDraw(method, type));
        if (!method.Drawing)
        {
            Log.Warning($"SequenceDiagram.Stack : {GetShortTypeName(type)}.{name} -> {GetShortTypeName(method.TypeName)}.{method.MethodName}");
            return false;
        }
        // EndMethodInternal returns to these names, and the one-argument IsPossibleToDraw filters
        // by them.
        method.SetLast(type, name);
        return BeginAgainMethod(method);
    }

    /// <summary>The call goes on after others had their turn.</summary>
    public static bool BeginAgainMethod(SequenceDiagramMethod? method)
    {
        if (method is null || !IsDrawing || State.Data is not { } data) return false;
        // True although nothing changes: a recording runs, but this call has no place in it, so
        // the current names must stay with the call that has one.
        if (!method.Drawing) return true;
        data.SetCurrent(method.TypeName, method.MethodName);
        Log.Info($"SequenceDiagram.current : -> {method.TypeName}.{method.MethodName}");
        return true;
    }

    /// <summary>The call is over, and its caller at work again.</summary>
    public static bool EndMethodInternal(SequenceDiagramMethod? method)
    {
        if (method is null || !IsDrawing || State.Data is not { } data) return false;
        // A call that is not drawn never became current, so putting back its caller would move the
        // position wrongly.
        if (!method.Drawing) return true;
        data.SetCurrent(method.LastTypeName, method.LastMethodName);
        Log.Info($"SequenceDiagram.current : <- {method.TypeName}.{method.MethodName}");
        return true;
    }

    public static bool IsPossibleToDraw(SequenceDiagramMethod method) => IsPossibleToDraw(method, method.LastTypeName);

    /// <summary>Whether filters let a call through, and also the one that it stands in.</summary>
    public static bool IsPossibleToDraw(SequenceDiagramMethod method, string lastTypeName)
    {
        if (!method.IgnoreFilter)
        {
            // The first filter that matches decides, so their order counts. A display name must
            // match exactly, while empty fields match anything.
            var filter = State.Filters.Find(filter => (Fits(filter.TypeName, method.TypeName) || filter.TypeName == method.DisplayTypeName)
                && Fits(filter.FromTypeName, lastTypeName) && Fits(filter.MethodName, method.MethodName));
            // No filter means not drawn; equal levels pass.
            if (filter is null || filter.LogLevel < method.CurrentLogLevel) return false;
            // The call now at work must be matched by some filter too, whatever its level, or an
            // arrow would start at something hidden. Start and user are exempt.
            if (State.Data is { CurrentGroupName: not (START_GROUP_NAME or USER_GROUP_NAME) } data
                && !State.Filters.Exists(filter => Fits(filter.TypeName, data.CurrentGroupName) && Fits(filter.MethodName, data.CurrentMethodName))) return false;
        }
        // Applies even to methods that ignore filters. A type without its own entry passes.
        return State.TypeFilters.Find(filter => filter.TypeName == method.TypeName) is not { } typeFilter || typeFilter.LogLevel >= method.CurrentLogLevel;

        static bool Fits(string wanted, string? text) => wanted.Length == 0 || wanted == text;
    }

    /// <summary>Gives what is drawn next another weight, until it is taken back.</summary>
    public static bool SetDrawLevel(SequenceDiagramMethod? method, LogLevel logLevel)
    {
        // IsPossibleToDraw compares this level with the filters, so the same call can be let
        // through for one step and held back for another. RevertDrawLevel must follow.
        method?.SetCurrentLogLevel(logLevel);
        return method is not null;
    }

    public static bool RevertDrawLevel(SequenceDiagramMethod? method)
    {
        method?.RevertCurrentLogLevel();
        return method is not null;
    }

    /// <summary>Whether something of this call may be drawn now.</summary>
    private static bool MayDraw([NotNullWhen(true)] SequenceDiagramMethod? method) =>
        method is { Drawing: true } && IsDrawing && State.Data is not null && IsPossibleToDraw(method);
}
