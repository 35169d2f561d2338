namespace Shared.StaticData;

/// <summary>
/// The plain table. Rows that repeat an id stay in the list and so in every index built from it; a look-up by id
/// finds the first of them.
/// </summary>
public class StaticDataGroup<T> : IDataGroup where T : StaticInfoBase
{
    private readonly Dictionary<long, T> _rowsById = [];

    /// <summary>Every row in source order until a table sorts it after the load.</summary>
    protected List<T> Rows { get; } = [];

    public int Count => Rows.Count;

    public void InitData(IReadOnlyList<T> listData)
    {
        Rows.EnsureCapacity(Rows.Count + listData.Count);
        _rowsById.EnsureCapacity(_rowsById.Count + listData.Count);
        foreach (var row in listData)
        {
            Rows.Add(row);
            _rowsById.TryAdd(row.ID, row);
        }
    }

    public void AppendFrom(string jsonString) => InitData(TableJson.ReadRows<T>(jsonString));

    public T? Get(long tID) => _rowsById.GetValueOrDefault(tID);

    /// <summary>The table's own list; callers only read it.</summary>
    public List<T> GetList() => Rows;

    public virtual bool ContainsKey(long id) => _rowsById.ContainsKey(id);

    /// <summary>Adds one row unless its id is taken.</summary>
    public void Set(T row)
    {
        if (_rowsById.TryAdd(row.ID, row)) Rows.Add(row);
    }

    public void SetCapacity(int capacity) => Rows.EnsureCapacity(capacity);

    public virtual void Clear()
    {
        Rows.Clear();
        _rowsById.Clear();
    }

    public virtual bool Verify(StaticDataContext context)
    {
        var valid = true;
        foreach (var row in Rows) valid &= row.Verify(context);
        return valid;
    }

    public virtual void PostProcess(StaticDataContext context)
    {
        foreach (var row in Rows) row.PostProcess(context);
    }

    void IDataGroup.InitData(IReadOnlyList<StaticInfoBase> listData) => InitData((IReadOnlyList<T>)listData);

    StaticInfoBase? IDataGroup.Get(long tID) => Get(tID);

    IReadOnlyList<StaticInfoBase> IDataGroup.GetList() => Rows;
}
