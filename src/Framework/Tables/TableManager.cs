using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

/// <summary>Owns the design tables, the texts of the current language and the banned words.</summary>
public sealed partial class TableManager : PersistentManager<TableManager>
{
    private static readonly TableConstant NoConstants = new();

    /// <summary>The design tables and the downloaded texts are loaded.</summary>
    public bool IsInit { get; private set; }

    /// <summary>Filled anew by each load, never replaced.</summary>
    public StaticDataContext Context { get; } = new();

    public TextTableData TextTableData { get; } = new();

    public TableBannedText TableBannedText { get; } = new();

    /// <summary>None until the design tables are loaded.</summary>
    public TableConstant? TableConstant => Context.TableConstant;

    /// <summary>The same for those who are content with the values of new constants until then.</summary>
    public TableConstant Constants => Context.TableConstant ?? NoConstants;

    /// <summary>The code of the player's language, such as "de"; it names the texts to load.</summary>
    public string LanguageCode => Get<TableLanguage>(PrefsManager.GetInitLanguage())?.Code is { Length: > 0 } code ? code : "en";

    /// <summary>The row of an id; none when the table or the id is absent.</summary>
    public T? Get<T>(long tID) where T : StaticInfoBase => Context.Get<T>(tID);

    public StaticDataGroup<T>? GetGroup<T>() where T : StaticInfoBase => Context.GetGroup<T>();

    /// <summary>Every row of a table, to be read only; empty while it isn't loaded.</summary>
    public IReadOnlyList<T> Rows<T>() where T : StaticInfoBase => GetGroup<T>()?.GetList() ?? [];

    /// <summary>A table by its own class, for the look-ups that only it has.</summary>
    public TGroup? Group<TGroup>() where TGroup : class, IDataGroup => Context.Group<TGroup>();

    protected override void OnBecameInstance() => LoadData();
}
