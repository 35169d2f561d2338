using System.Globalization;

namespace Honeymoor.Engine;

/// <summary>
/// The log as a file beside the game's other files. It stays small in a game that runs for months: the same line again is
/// only counted, and a full file gives way to a new one, of which two are kept.
/// </summary>
public sealed class LogFile : IDisposable
{
    private const long FullSize = 2 << 20;

    private readonly Lock _lock = new();
    private readonly TimeProvider _time;
    private StreamWriter? _writer;
    private string _last = "";
    private int _repeats;

    public LogFile(string path, TimeProvider time)
    {
        (Path, _time) = (path, time);
        Open();
    }

    public string Path { get; }

    public void Write(LogLevel level, string text)
    {
        lock (_lock)
        {
            if (text == _last)
            {
                _repeats++;
                return;
            }
            WriteRepeats();
            _last = text;
            WriteLine(level, text);
        }
    }

    public void Dispose()
    {
        lock (_lock)
        {
            WriteRepeats();
            _writer?.Dispose();
            _writer = null;
        }
    }

    private void WriteRepeats()
    {
        if (_repeats > 0) WriteLine(LogLevel.Info, $"(the line above {_repeats} more times)");
        _repeats = 0;
    }

    private void WriteLine(LogLevel level, string text)
    {
        if (_writer is null) return;
        try
        {
            if (_writer.BaseStream.Length > FullSize)
            {
                _writer.Dispose();
                Open();
            }
            _writer?.WriteLine($"{_time.GetUtcNow().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)} {level} {text}");
        }
        catch (IOException)
        {
            // A full disk ends the log, not the game.
            _writer = null;
        }
    }

    private void Open()
    {
        _writer = null;
        try
        {
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(Path)!);
            if (File.Exists(Path)) File.Move(Path, System.IO.Path.ChangeExtension(Path, ".old.txt"), overwrite: true);
            _writer = new StreamWriter(File.Open(Path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"There is no log file: {error.Message}");
        }
    }
}
