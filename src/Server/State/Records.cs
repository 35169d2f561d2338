using System.Text.Json;

namespace Honeymoor.Server.State;

/// <summary>
/// The things of one kind by their id. It remembers what the running request changed, so that the change can be saved,
/// told to the game or taken back as a whole.
/// </summary>
internal sealed class Records<T>(string kind) : IRecords where T : class, IStored
{
    private readonly Dictionary<long, T> _rows = [];
    private readonly Dictionary<long, T?> _before = [];
    private readonly HashSet<long> _news = [];

    public string Kind => kind;

    public IReadOnlyCollection<T> All => _rows.Values;

    public T? Find(long id) => _rows.GetValueOrDefault(id);

    /// <summary>Adds a thing or puts it in the place of the one with its id.</summary>
    public void Set(T row)
    {
        var old = Find(row.ID);
        if (row.Equals(old)) return;
        _before.TryAdd(row.ID, old);
        _rows[row.ID] = row;
        _news.Add(row.ID);
    }

    public void Remove(long id)
    {
        if (!_rows.Remove(id, out var old)) return;
        _before.TryAdd(id, old);
        _news.Remove(id);
    }

    /// <summary>What the thing was when the request began; null if it is new.</summary>
    public T? Before(long id) => _before.TryGetValue(id, out var old) ? old : Find(id);

    /// <summary>What changed since the game was last told.</summary>
    public List<T> TakeNews()
    {
        var news = _news.Select(id => _rows[id]).ToList();
        _news.Clear();
        return news;
    }

    public void Load(string json)
    {
        var row = JsonSerializer.Deserialize<T>(json) ?? throw new InvalidDataException($"A record of {kind} is empty.");
        _rows[row.ID] = row;
    }

    public IEnumerable<(long ID, string? Json)> Changes() =>
        _before.Keys.Select(id => (id, Find(id) is { } row ? JsonSerializer.Serialize(row) : null));

    public void Commit() => _before.Clear();

    public void Undo()
    {
        foreach (var (id, old) in _before)
        {
            if (old is null) _rows.Remove(id);
            else _rows[id] = old;
        }
        _before.Clear();
        _news.Clear();
    }

    public void ForgetNews() => _news.Clear();

    /// <summary>The game knows by itself what became of this one.</summary>
    public void ForgetNews(long id) => _news.Remove(id);
}
