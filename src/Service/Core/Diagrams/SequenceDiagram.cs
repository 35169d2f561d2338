namespace Korvath.Service.Core.Utility;

/// <summary>
/// Draws what the SDK's modules ask of each other, recorded while the code runs. Traced code passes its conditions through
/// <see cref="If(bool)"/>, <see cref="IsFalse"/> and <see cref="Return"/>: as long as nothing is recorded they answer as they are asked,
/// and during a recording every branch is entered and no early return is taken, so that one run draws all ways. That is
/// nothing for a game with a player in it: only tests record, against doubles.
/// </summary>
public static partial class SequenceDiagram
{
    public const string USER_GROUP_NAME = "User";
    public const string START_GROUP_NAME = "GameClient";
    public const string DEFAULT_FAILED_COLOR = "#6";
    public const string DEFAULT_PARTICIPANT_BACKGROUND_COLOR = "#3";
    public const string KORVATH_BACKGROUND_COLOR = "#5c3723";

    /// <summary>Steps that only record stand in programs that were built for that; in all others they cost nothing.</summary>
    private const string Symbol = "KORVATH_SEQUENCE_DIAGRAM";

    private const string Center = "center";

    /// <summary>A recording runs.</summary>
    public static bool IsDrawing => SingletonLazy<Recorder>.Exists && State.IsDrawing;

    public static bool IsFriendly => State.IsFriendly;

    public static bool UseFullMethodNameForFlow => State.UseFullMethodNameForFlow;

    public static bool ShowLastListenerParameter => State.ShowLastListenerParameter;

    public static SequenceDiagramData? SequenceDiagramData => State.Data;

    public static int ParticipantNumber
    {
        get => State.ParticipantNumber;
        set => State.ParticipantNumber = value;
    }

    private static Recorder State => SingletonLazy<Recorder>.Instance;

    /// <summary>Starts a recording; one that runs is dropped.</summary>
    /// <param name="fileName">Of the text that is written in the end.</param>
    /// <param name="isFriendly">For readers of a handbook: plain words in place of method names, and no details.</param>
    public static void Begin(
        string? fileName = null, string startGroupName = START_GROUP_NAME, bool isFriendly = false, bool useFullMethodNameForFlow = false,
        bool showLastListenerParameter = false)
    {
        SetFlags(true, isFriendly, useFullMethodNameForFlow, showLastListenerParameter);
        State.LastDirection = Center;
        State.Data = new SequenceDiagramData("", fileName ?? "");
        State.Data.SetStartGroup(startGroupName);
        ForgetParticipants();
    }

    /// <summary>Ends the recording. Filters and settings stay for the next one.</summary>
    public static void Clear()
    {
        SetFlags(false, false, false, false);
        State.Data?.Clear();
        State.Data = null;
        ForgetParticipants();
    }

    public static void SetUseFullMethodNameForFlow(bool use) => State.UseFullMethodNameForFlow = use;

    public static void AddTypeFilter(string typeName, LogLevel logLevel) => State.TypeFilters.Add(new(typeName, logLevel));

    public static void AddFilter(string typeName, string methodName, LogLevel logLevel) => AddFilter("", typeName, methodName, logLevel);

    /// <summary>Without any filter nothing is drawn.</summary>
    public static void AddFilter(string fromTypeName, string typeName, string methodName, LogLevel logLevel) =>
        State.Filters.Add(new(fromTypeName, typeName, methodName, logLevel));

    public static void ClearFilters() => State.Filters.Clear();

    public static void AddAlternate(string typeName, string methodName, string alternativeMethodName) =>
        State.Alternates.Add(new(typeName, methodName, alternativeMethodName));

    public static void ClearAlternate() => State.Alternates.Clear();

    /// <exception cref="ArgumentException">The type has a setting already.</exception>
    public static void AddTypeSetting(string typeName, SequenceDiagramTypeSetting typeSetting) => State.TypeSettings.Add(typeName, typeSetting);

    public static void ClearTypeSetting() => State.TypeSettings.Clear();

    public static bool TryGetTypeSetting(string typeName, out SequenceDiagramTypeSetting typeSetting) => State.TypeSettings.TryGetValue(typeName, out typeSetting);

    public static void AddIgnoreCheckCallStacks(string typeName, string methodName) => State.IgnoredCallStacks.Add(new(typeName, methodName));

    public static void ClearIgnoreCheckCallStacks() => State.IgnoredCallStacks.Clear();

    public static bool If(bool condition) => IsDrawing || condition;

    /// <param name="doneBefore">Whether a branch of the chain was the real one.</param>
    public static bool If(bool condition, out bool doneBefore)
    {
        doneBefore = condition;
        return IsDrawing || condition;
    }

    public static bool ElseIf(bool condition, ref bool doneBefore)
    {
        var isNext = condition && !doneBefore;
        doneBefore |= condition;
        return IsDrawing || isNext;
    }

    public static bool Else(ref bool doneBefore)
    {
        var isNext = !doneBefore;
        doneBefore = true;
        return IsDrawing || isNext;
    }

    public static bool IsTrue(bool condition) => IsDrawing || condition;

    public static bool IsFalse(bool condition) => IsDrawing || !condition;

    /// <summary>Whether a method may really end here.</summary>
    public static bool Return() => !IsDrawing;

    private static void SetFlags(bool isDrawing, bool isFriendly, bool useFullMethodNameForFlow, bool showLastListenerParameter) =>
        (State.IsDrawing, State.IsFriendly, State.UseFullMethodNameForFlow, State.ShowLastListenerParameter) =
            (isDrawing, isFriendly, useFullMethodNameForFlow, showLastListenerParameter);

    private static void ForgetParticipants()
    {
        State.ParticipantNames.Clear();
        State.ParticipantNumber = 0;
    }

    /// <summary>What is recorded in a running game.</summary>
    private sealed class Recorder
    {
        public bool IsDrawing { get; set; }

        public bool IsFriendly { get; set; }

        public bool UseFullMethodNameForFlow { get; set; }

        public bool ShowLastListenerParameter { get; set; }

        /// <summary>How the last arrow's text was aligned.</summary>
        public string LastDirection { get; set; } = Center;

        public SequenceDiagramData? Data { get; set; }

        public Dictionary<string, string> ParticipantNames { get; } = [];

        public int ParticipantNumber { get; set; }

        public List<SequenceDiagramTypeFilter> TypeFilters { get; } = [];

        public List<SequenceDiagramFilter> Filters { get; } = [];

        public List<SequenceDiagramAlternate> Alternates { get; } = [];

        public Dictionary<string, SequenceDiagramTypeSetting> TypeSettings { get; } = [];

        public List<SequenceDiagramIgnoreCheckCallStack> IgnoredCallStacks { get; } = [];
    }
}
