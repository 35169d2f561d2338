using System.Reflection;

namespace Honeymoor.Game.DevTools;

/// <summary>
/// Calls marked methods by their typed names. Keeps what was typed and what came of it, together with what the game logs
/// meanwhile.
/// </summary>
public sealed class CommandConsole : IDisposable
{
    private const int MostLines = 80;
    private const int LongestLine = 600;

    private readonly Runtime _runtime;
    private readonly SortedDictionary<string, MethodInfo> _commands = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<string> _history = [];
    private readonly Queue<string> _lines = [];

    public CommandConsole(Runtime runtime)
    {
        _runtime = runtime;
        runtime.Log.Written += Hear;
        runtime.Log.Cleared += Clear;
    }

    /// <summary>Something was written, by a command or by the game.</summary>
    public event Action? Changed;

    /// <summary>The names of all commands, in order.</summary>
    public IReadOnlyCollection<string> Commands => _commands.Keys;

    /// <summary>What was typed before, the latest last.</summary>
    public IReadOnlyList<string> History => _history;

    /// <summary>The latest lines, the newest last.</summary>
    public IReadOnlyCollection<string> Lines => _lines;

    /// <summary>Offers every marked method of a class.</summary>
    public void Register(Type type)
    {
        foreach (var method in type.GetMethods(BindingFlags.Public | BindingFlags.Static))
        {
            if (method.IsDefined(typeof(CommandHandlerAttribute))) _commands[method.Name] = method;
        }
    }

    /// <summary>How a command is typed: its name and what it takes, with defaults.</summary>
    public string Describe(string name) => _commands.TryGetValue(name, out var method) ? CommandLine.Describe(method) : "";

    /// <summary>The commands whose names hold a text, those that begin with it first.</summary>
    public IEnumerable<string> Find(string text) =>
        _commands.Keys.Where(name => name.Contains(text, StringComparison.OrdinalIgnoreCase))
            .OrderByDescending(name => name.StartsWith(text, StringComparison.OrdinalIgnoreCase));

    /// <summary>Does what was typed, and writes why if it can't.</summary>
    /// <returns>Whether the command ran to its end.</returns>
    public bool Run(string typed)
    {
        typed = typed.Trim();
        if (typed.Length == 0) return false;
        if (_history.LastOrDefault() != typed) _history.Add(typed);
        Write($"> {typed}");
        try
        {
            var (name, arguments) = CommandLine.Split(typed);
            if (!_commands.TryGetValue(name, out var method)) throw new FormatException($"There is no command {name}.");
            method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, CommandLine.Read(method, arguments), null);
            return true;
        }
        catch (FormatException error)
        {
            Write(error.Message);
        }
        catch (Exception error)
        {
            _runtime.Log.Error(typed, error);
        }
        return false;
    }

    public void Write(string line)
    {
        _lines.Enqueue(line.Length > LongestLine ? $"{line[..LongestLine]} …" : line);
        if (_lines.Count > MostLines) _lines.Dequeue();
        Changed?.Invoke();
    }

    public void Dispose()
    {
        _runtime.Log.Written -= Hear;
        _runtime.Log.Cleared -= Clear;
    }

    /// <summary>Whoever logs may do so on any thread.</summary>
    private void Hear(LogLevel level, string text) =>
        _runtime.MainThread.Post(() => Write(level == LogLevel.Info ? text : $"{level}: {text}"));

    /// <summary>Takes its turn behind the lines that came before it.</summary>
    private void Clear() => _runtime.MainThread.Post(() =>
    {
        _lines.Clear();
        Changed?.Invoke();
    });
}
