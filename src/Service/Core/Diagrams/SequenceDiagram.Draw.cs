namespace Korvath.Service.Core.Utility;

// What a traced call writes into the recording. Each answers whether it did.
public static partial class SequenceDiagram
{
    public static bool DrawTitle(string title) => DrawDeclaration(new SequenceDiagramItemTitle(title));

    public static bool DrawBeginNamespace(string name, string? color = null) => DrawDeclaration(new SequenceDiagramItemBoxStart(name, color));

    public static bool DrawEndNamespace() => DrawDeclaration(new SequenceDiagramItemBoxEnd());

    /// <summary>Declares a participant. Calls to types without one aren't drawn.</summary>
    public static bool DrawType(
        string typeName, string? stereoType = null, string? displayName = null, string? friendlyName = null, string participant = "participant",
        string? backgroundColor = null, LogLevel logLevel = LogLevel.Log)
    {
        if (!IsDrawing) return false;
        var shown = IsFriendly && !string.IsNullOrEmpty(friendlyName) ? friendlyName : string.IsNullOrEmpty(displayName) ? GetShortTypeName(typeName) : displayName;
        return Add(new SequenceDiagramItemParticipant(
            GetShortParticipantName(typeName), stereoType, shown, participant, IsFriendly ? backgroundColor : null, DEFAULT_PARTICIPANT_BACKGROUND_COLOR, logLevel));
    }

    /// <summary>The arrow of the call itself.</summary>
    public static bool DrawBeginMethod(SequenceDiagramMethod? method, string? message = null, string? friendlyName = null, bool isFirst = true)
    {
        if (!MayDraw(method) || IsWithinOneParticipant(method)) return false;
        return DrawCall(method, method.LastTypeName, method.DisplayTypeName, CallLabel(method, message, friendlyName), isFirst && !IsFriendly);
    }

    /// <summary>The arrow of an answer to the caller.</summary>
    public static bool DrawEndMethod(
        SequenceDiagramMethod? method, string? message = null, string? friendlyName = null, bool isLast = true, bool isSuccess = true)
    {
        if (!MayDraw(method) || IsWithinOneParticipant(method)) return false;
        var (from, to, label) = (GetShortParticipantName(method.DisplayTypeName), GetShortParticipantName(method.LastTypeName), AnswerLabel(message, friendlyName));
        var color = (IsFriendly && !isLast) || method.IsGrayscaleWhenFriendly ? DEFAULT_FAILED_COLOR : null;
        return Add(new SequenceDiagramItemResponse(method.Guid, from, to, label, color, Align(from, to, label), isSuccess, isLast && !IsFriendly));
    }

    public static bool DrawOutgoingEndMethod(
        SequenceDiagramMethod? method, string? message = null, string? friendlyName = null, bool isLast = false, bool isSuccess = true) =>
        MayDraw(method) && Add(new SequenceDiagramItemOutgoingEnd(
            method.Guid, GetShortParticipantName(method.LastTypeName), AnswerLabel(message, friendlyName), isSuccess, isLast && !IsFriendly));

    /// <summary>The called one asks back.</summary>
    public static bool DrawFromMethod(SequenceDiagramMethod? method, string? message = null, string? friendlyName = null) =>
        MayDraw(method) && DrawCall(method, method.DisplayTypeName, method.LastTypeName, AnswerLabel(message, friendlyName), isFirst: false);

    /// <summary>A further step of the caller.</summary>
    public static bool DrawSingleMethod(SequenceDiagramMethod? method, string? message, string? friendlyName = null) =>
        MayDraw(method) && DrawCall(method, method.LastTypeName, method.DisplayTypeName, CallLabel(method, message, friendlyName), isFirst: false);

    /// <param name="splitPage">A new page begins with it.</param>
    public static bool DrawDivider(SequenceDiagramMethod? method, string? message = null, bool splitPage = false)
    {
        if (IsFriendly || !MayDraw(method)) return false;
        if (splitPage) Add(new SequenceDiagramItemNewPage(method.Guid, null));
        return string.IsNullOrEmpty(message) || Add(new SequenceDiagramItemDivider(method.Guid, message));
    }

    public static bool DrawNewPage(SequenceDiagramMethod? method, string? message = null) =>
        !IsFriendly && MayDraw(method) && Add(new SequenceDiagramItemNewPage(method.Guid, message));

    public static bool DrawSpace(SequenceDiagramMethod? method, int space = 20) => MayDraw(method) && Add(new SequenceDiagramItemSpace(method.Guid, space));

    /// <param name="keyword">PlantUML's word for the kind of group.</param>
    public static bool DrawBeginGroup(SequenceDiagramMethod? method, string message = "Alt", string keyword = "group", string? friendlyName = null) =>
        !IsFriendly && MayDraw(method) && Add(new SequenceDiagramItemConditionPush(method.Guid, $"{keyword} {message}", friendlyName));

    /// <summary>A group with one case. It ends with the call, if nobody ends it before.</summary>
    public static bool DrawBeginSingleGroup(SequenceDiagramMethod? method, string message, string groupName = "Alt") => !IsFriendly && MayDraw(method)
        && Add(new SequenceDiagramItemConditionPush(method.Guid, $"group {groupName}")) && Add(new SequenceDiagramItemConditionElse(method.Guid, message));

    /// <summary>Gives what ends the group that is open, and the weight that its steps had.</summary>
    public static SequenceDiagramDisposable DrawGroup(
        SequenceDiagramMethod? method, string? condition = null, string? friendlyCondition = null, bool showWhenFriendly = false) => new(() =>
    {
        if (!string.IsNullOrEmpty(condition) && !string.IsNullOrEmpty(friendlyCondition)) DrawEndConditionInternal(method, friendlyCondition, showWhenFriendly);
        DrawEndGroupInternal(method);
        method?.RevertCurrentLogLevel();
    });

    public static bool DrawConditionInternal(SequenceDiagramMethod? method, string? message = null, string? friendlyName = null, bool showWhenFriendly = false)
    {
        if (!MayDraw(method)) return false;
        if (!IsFriendly) return Add(new SequenceDiagramItemConditionElse(method.Guid, message));
        return showWhenFriendly && !string.IsNullOrEmpty(friendlyName) && Add(new SequenceDiagramItemConditionPush(method.Guid, $"group {friendlyName}", Space: 0));
    }

    public static bool DrawEndConditionInternal(SequenceDiagramMethod? method, string? friendlyName = null, bool showWhenFriendly = false) =>
        IsFriendly && showWhenFriendly && !string.IsNullOrEmpty(friendlyName) && MayDraw(method) && Add(new SequenceDiagramItemConditionPop(method.Guid));

    private static bool DrawEndGroupInternal(SequenceDiagramMethod? method) => !IsFriendly && MayDraw(method) && Add(new SequenceDiagramItemConditionPop(method.Guid));

    private static bool DrawNoteInternal(SequenceDiagramMethod? method, string? message, string direction = "right") =>
        !IsFriendly && MayDraw(method) && Add(new SequenceDiagramItemConditionNote(method.Guid, message, direction));

    private static bool DrawSelfMethodInternal(SequenceDiagramMethod? method, string? message, string? friendlyName = null, bool isSuccess = true)
    {
        if (!MayDraw(method)) return false;
        var (self, label) = (GetShortParticipantName(method.DisplayTypeName), IsFriendly && !string.IsNullOrEmpty(friendlyName) ? friendlyName : message);
        return Add(new SequenceDiagramItemResponse(method.Guid, self, self, label, null, Align(self, self, label), isSuccess, IsLast: false));
    }

    private static bool DrawCall(SequenceDiagramMethod method, string fromType, string toType, string label, bool isFirst)
    {
        var (from, to) = (GetShortParticipantName(fromType), GetShortParticipantName(toType));
        var color = IsFriendly && method.IsGrayscaleWhenFriendly ? DEFAULT_FAILED_COLOR : null;
        return Add(new SequenceDiagramItemRequest(method.Guid, from, to, label, color, Align(from, to, label), isFirst));
    }

    private static bool DrawDeclaration(ISequenceDiagramItem item) => IsDrawing && !IsFriendly && Add(item);

    private static bool Add(ISequenceDiagramItem item)
    {
        State.Data?.Items.Add(item);
        return true;
    }

    /// <summary>A handbook doesn't tell what the parts of one participant say to each other.</summary>
    private static bool IsWithinOneParticipant(SequenceDiagramMethod method) => IsFriendly && method.LastTypeName != method.DisplayTypeName
        && GetShortParticipantName(method.LastTypeName) == GetShortParticipantName(method.DisplayTypeName);

    private static string CallLabel(SequenceDiagramMethod method, string? message, string? friendlyName) =>
        FindLabel(message, friendlyName) ?? GetFullOrSimpleMethodName(method.DisplayTypeName, method.MethodName);

    private static string AnswerLabel(string? message, string? friendlyName) => FindLabel(message, friendlyName) ?? "return ";

    private static string? FindLabel(string? message, string? friendlyName) =>
        IsFriendly && !string.IsNullOrEmpty(friendlyName) ? friendlyName : string.IsNullOrEmpty(message) ? null : message;

    /// <summary>Texts of several lines, and beside an arrow that comes back, stand at its beginning.</summary>
    /// <returns>None where that is so already.</returns>
    private static string? Align(string from, string to, string? label)
    {
        var direction = from == to || (IsMultiLineMethod(label) && !IsFriendly) ? "direction" : Center;
        if (direction == State.LastDirection) return null;
        return State.LastDirection = direction;
    }
}
