namespace Shared.StaticData;

/// <summary>One design table: its rows in source order and the indexes over them.</summary>
public interface IDataGroup
{
    /// <summary>Appends a ready list of this table's rows.</summary>
    void InitData(IReadOnlyList<StaticInfoBase> listData);

    /// <summary>Appends the rows of one table text.</summary>
    void AppendFrom(string jsonString);

    StaticInfoBase? Get(long tID);

    /// <summary>Every row, repeats of an id included; not a copy.</summary>
    IReadOnlyList<StaticInfoBase> GetList();

    int Count { get; }

    void Clear();

    /// <summary>Checks every row, also after one has failed.</summary>
    bool Verify(StaticDataContext context);

    /// <summary>Derives links and indexes; may run again and then gives the same result.</summary>
    void PostProcess(StaticDataContext context);

    bool ContainsKey(long id);
}
