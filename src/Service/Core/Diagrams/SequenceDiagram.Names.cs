/*
 * Gives types the short names that arrows use and shapes type and method names for labels.
 * State.ParticipantNames links a type to its short name, and the participant item in State.Data
 * that bears this name holds the display name and level; two types with one short name therefore
 * share a participant. BeginMethod treats a type as known once it has an entry there, so asking
 * for a short name is also a registration. The remaining methods work on text, cutting namespaces,
 * parameters and listeners.
 */
using System.Globalization;

namespace Korvath.Service.Core.Utility;

// Participants and names.
public static partial class SequenceDiagram
{
    /// <summary>How a line break stands in labels: a backslash and an n.</summary>
    internal const string LabelBreak = "\\n";

    /// <summary>
    /// Compared as whole parameters, so a parameter such as "listenerId" stays in the label.
    /// </summary>
    private static readonly string[] ListenerParameters = ["listener", "onOpenListener", "onCloseListener"];

    /// <summary>The name that arrows use; a type that has none gets the next number.</summary>
    public static string GetShortParticipantName(string typeName)
    {
        if (State.ParticipantNames.TryGetValue(typeName, out var known)) return known;
        // The counter goes up before use, so the first number follows the stored one. Storing the
        // name makes later calls return the same one.
        return State.ParticipantNames[typeName] = (++State.ParticipantNumber).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Replaces a name that is already there, without a check whether another type uses it.
    /// </summary>
    public static void SetShortParticipantName(string typeName, string shortParticipantName) => State.ParticipantNames[typeName] = shortParticipantName;

    /// <summary>Draws two types as one participant.</summary>
    public static bool CopyType(string typeName, string copyTypeName)
    {
        // The copied type is named first if it has no name yet; then both entries hold the same
        // text, and FindParticipant gives the same item for both.
        if (IsDrawing) SetShortParticipantName(typeName, GetShortParticipantName(copyTypeName));
        return IsDrawing;
    }

    /// <summary>
    /// A short name alone is not enough; the recording must also hold a participant item with it.
    /// </summary>
    public static bool ContainsParticipant(string typeName) => FindParticipant(typeName) is not null;

    public static string? GetParticipantDisplayName(string typeName) => FindParticipant(typeName)?.DisplayName;

    public static LogLevel GetParticipantLogLevel(string typeName) => FindParticipant(typeName)?.LogLevel ?? LogLevel.None;

    /// <summary>"Player" for "Korvath.Service.Core.Player.Internal.Player", and the outer one for a nested type.</summary>
    public static string? GetShortTypeName(string? typeName, bool isInterface = false)
    {
        // Without a dot LastIndexOf gives -1, so the cut starts at 0 and the whole name stays.
        // "Game.Outer+Inner" becomes "Outer", and null stays null.
        var name = typeName?[(typeName.LastIndexOf('.') + 1)..].Split('+')[0];
        return isInterface && name is ['I', ..] ? name[1..] : name;
    }

    /// <summary>"TryGet" for "TryGet(out last)".</summary>
    public static string GetShortMethodName(string? methodName) =>
        string.Concat((methodName ?? "").Split('(')[0].Replace(LabelBreak, "", StringComparison.Ordinal).Where(static letter => !". []".Contains(letter, StringComparison.Ordinal))).Trim();

    public static bool IsMultiLineMethod(string? methodName) => methodName?.Contains(LabelBreak, StringComparison.Ordinal) ?? false;

    /// <summary>The label of a method, with the participant's name where the recording wants it.</summary>
    public static string GetFullOrSimpleMethodName(string typeName, string methodName, bool showParameters = true, bool mergeMultiLine = false)
    {
        var label = GetMethodNameWithParameter(methodName, showParameters, mergeMultiLine);
        return UseFullMethodNameForFlow ? $"{GetShortTypeName(GetParticipantDisplayName(typeName))}.{label}" : label;
    }

    /// <summary>
    /// Unlike GetFullOrSimpleMethodName, this takes the type's own name, not the participant's, and
    /// puts it in front whatever the recording's settings.
    /// </summary>
    public static string GetFullMethodName(string typeName, string methodName, bool isInterface = false, bool showParameters = true, bool mergeMultiLine = false) =>
        $"{GetShortTypeName(typeName, isInterface)}.{GetMethodNameWithParameter(methodName, showParameters, mergeMultiLine)}";

    public static string GetReplacedParametersMethodName(string methodName, IEnumerable<string> parameters)
    {
        // "Get(int id)" with "a" and "b" becomes "Get(a, b)". A name without an opening bracket,
        // or without a closing one after it, comes back unchanged.
        var open = methodName.IndexOf('(', StringComparison.Ordinal);
        var close = open < 0 ? -1 : methodName.IndexOf(')', open);
        return close < 0 ? methodName : $"{methodName[..(open + 1)]}{string.Join(", ", parameters)}{methodName[close..]}";
    }

    /// <summary>Listeners tell nothing about a call, so they are left out.</summary>
    private static string GetMethodNameWithParameter(string methodName, bool showParameters, bool mergeMultiLine)
    {
        // Breaks go first, so that a listener standing on a line of its own can be found by the
        // replacements below.
        if (mergeMultiLine) methodName = methodName.Replace(LabelBreak, "", StringComparison.Ordinal).ReplaceLineEndings("");
        if (!showParameters) return methodName.Split('(')[0];
        if (ShowLastListenerParameter) return methodName;
        foreach (var name in ListenerParameters)
        {
            // Four patterns cover a listener that is the only, first, last or a middle parameter.
            // "Open(id, listener, onCloseListener)" turns into "Open(id, onCloseListener)" and,
            // two names later, into "Open(id)".
            methodName = methodName.Replace($"({name})", "()", StringComparison.Ordinal).Replace($"({name}, ", "(", StringComparison.Ordinal)
                .Replace($", {name})", ")", StringComparison.Ordinal).Replace($", {name},", ",", StringComparison.Ordinal);
        }
        return methodName;
    }

    /// <summary>
    /// Goes from type to short name to item, and gives null when either step finds nothing or there
    /// is no recording.
    /// </summary>
    private static SequenceDiagramItemParticipant? FindParticipant(string typeName) => State.ParticipantNames.TryGetValue(typeName, out var name)
        ? State.Data?.Items.OfType<SequenceDiagramItemParticipant>().FirstOrDefault(participant => participant.Name == name)
        : null;
}
