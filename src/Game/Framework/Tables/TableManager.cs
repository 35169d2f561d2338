using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Framework;

/// <summary>Owns the design tables, the texts of the current language and the banned words.</summary>
public sealed partial class TableManager : PersistentManager<TableManager>
{
    /// <summary>The design tables and the downloaded texts are loaded.</summary>
    public bool IsInit { get; private set; }

    public StaticDataContext Context { get; } = new();

    public TextTableData TextTableData { get; } = new();

    /// <summary>None until the design tables are loaded.</summary>
    public TableConstant? TableConstant => Context.TableConstant;

    /// <summary>The row of an id; none when the table or the id is absent.</summary>
    public T? Get<T>(long tID)
        where T : StaticInfoBase => Context.Get<T>(tID);

    public StaticDataGroup<T>? GetGroup<T>()
        where T : StaticInfoBase => Context.GetGroup<T>();
}
