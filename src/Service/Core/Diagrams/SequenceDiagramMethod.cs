namespace Korvath.Service.Core.Utility;

/// <summary>One traced call. Everything that is drawn for it carries its <see cref="Guid"/>.</summary>
public sealed class SequenceDiagramMethod(string typeName, string methodName, string? displayTypeName, LogLevel logLevel)
{
    private readonly Stack<LogLevel> _lastLogLevels = [];
    private LogLevel? _currentLogLevel;

    /// <summary>Full name of the class, by which filters and settings know it.</summary>
    public string TypeName => typeName;

    /// <summary>The type that is shown in its place.</summary>
    public string DisplayTypeName { get; } = string.IsNullOrEmpty(displayTypeName) ? typeName : displayTypeName;

    /// <summary>With its parameters, such as "Open(listener)". A backslash and an n break its line.</summary>
    public string MethodName => methodName;

    /// <summary>That of the step that is drawn now.</summary>
    public LogLevel CurrentLogLevel => _currentLogLevel ?? logLevel;

    public bool IgnoreCallStack { get; init; }

    public bool IgnoreFilter { get; init; }

    public bool IsGrayscaleWhenFriendly { get; init; }

    /// <summary>How results are named in labels, and whether their values are shown.</summary>
    public IReadOnlyDictionary<string, string>? Extra { get; init; }

    public string Guid { get; } = System.Guid.NewGuid().ToString("N").ToUpperInvariant();

    /// <summary>Who called.</summary>
    public string LastTypeName { get; private set; } = "";

    public string? LastMethodName { get; private set; }

    /// <summary>It was begun while drawing, and nothing forbids to show it.</summary>
    public bool Drawing { get; private set; }

    public void SetLast(string lastTypeName, string? lastMethodName) => (LastTypeName, LastMethodName) = (lastTypeName, lastMethodName);

    public void SetDrawing(bool drawing) => Drawing = drawing;

    public void SetCurrentLogLevel(LogLevel level)
    {
        _lastLogLevels.Push(CurrentLogLevel);
        _currentLogLevel = level;
    }

    public void RevertCurrentLogLevel() => _currentLogLevel = _lastLogLevels.TryPop(out var last) ? last : null;

    public bool TryGetExtraValue(string key, out string? value)
    {
        value = Extra?.GetValueOrDefault(key);
        return value is not null;
    }

    public bool TryGetExtraValue(string key, out bool value) => bool.TryParse(Extra?.GetValueOrDefault(key), out value);
}

/// <summary>Shows a type's steps up to a level.</summary>
public sealed record SequenceDiagramTypeFilter(string TypeName, LogLevel LogLevel);

/// <summary>Lets calls into the diagram. An empty text fits any.</summary>
public sealed record SequenceDiagramFilter(string FromTypeName, string TypeName, string MethodName, LogLevel LogLevel);

/// <summary>Another name under which the call stack may show a method.</summary>
public sealed record SequenceDiagramAlternate(string TypeName, string MethodName, string AlternativeMethodName);

/// <param name="ShowDetailResponse">Off: of calls to this participant only the first and the last arrow stay.</param>
public readonly record struct SequenceDiagramTypeSetting(bool ShowDetailResponse, bool ShowReturnValue);

/// <summary>A method whose calls aren't looked up in the call stack.</summary>
public sealed record SequenceDiagramIgnoreCheckCallStack(string TypeName, string MethodName);

/// <summary>One recording.</summary>
public sealed class SequenceDiagramData(string title, string fileName)
{
    public string Title => title;

    public string FileName => fileName;

    public List<ISequenceDiagramItem> Items { get; } = [];

    public string StartGroupName { get; private set; } = "";

    /// <summary>Full name of the type that is at work.</summary>
    public string CurrentGroupName { get; private set; } = "";

    public string? CurrentMethodName { get; private set; }

    public void SetStartGroup(string groupName) => StartGroupName = CurrentGroupName = groupName;

    public void SetCurrent(string typeName, string? methodName) => (CurrentGroupName, CurrentMethodName) = (typeName, methodName);

    public void Clear()
    {
        Items.Clear();
        SetStartGroup("");
    }
}

/// <summary>Does something when it is disposed.</summary>
public sealed class SequenceDiagramDisposable(Action? onDisposeEvent) : IDisposable
{
    public void Dispose() => onDisposeEvent?.Invoke();
}
