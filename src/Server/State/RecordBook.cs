namespace Honeymoor.Server.State;

/// <summary>Saves what it holds: a kind of records that was added here is loaded, saved, taken back and told like all others.</summary>
internal sealed class RecordBook
{
    private readonly Dictionary<string, IRecords> _kinds = new(StringComparer.Ordinal);

    /// <param name="kind">What it is called in the store of every player, so it never changes.</param>
    public Records<T> Add<T>(string kind) where T : class, IStored
    {
        var records = new Records<T>(kind);
        _kinds.Add(kind, records);
        return records;
    }

    /// <summary>Takes one thing from the store. Kinds that an older or newer server knew are passed over.</summary>
    public void Load(string kind, string json) => _kinds.GetValueOrDefault(kind)?.Load(json);

    /// <summary>What the running request changed.</summary>
    public IEnumerable<(string Kind, long ID, string? Json)> Changes() =>
        _kinds.Values.SelectMany(static records => records.Changes().Select(change => (records.Kind, change.ID, change.Json)));

    public void Commit()
    {
        foreach (var records in _kinds.Values) records.Commit();
    }

    public void Undo()
    {
        foreach (var records in _kinds.Values) records.Undo();
    }

    public void ForgetNews()
    {
        foreach (var records in _kinds.Values) records.ForgetNews();
    }
}
