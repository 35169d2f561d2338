using Shared.StaticData.Infos;

namespace Shared.StaticData;

/// <summary>The loaded design data: every table by its row type, and the tuning constants.</summary>
public sealed partial class StaticDataContext
{
    private readonly OrderedDictionary<Type, IDataGroup> groups = [];

    /// <summary>Null until the design tables are loaded.</summary>
    public TableConstant? TableConstant { get; private set; }

    /// <summary>The row of an id; null when the table or the id is absent.</summary>
    public T? Get<T>(long tID)
        where T : StaticInfoBase => GetGroup<T>()?.Get(tID);

    /// <summary>The table of a row type; null when it isn't loaded.</summary>
    public StaticDataGroup<T>? GetGroup<T>()
        where T : StaticInfoBase => groups.GetValueOrDefault(typeof(T)) as StaticDataGroup<T>;
}
