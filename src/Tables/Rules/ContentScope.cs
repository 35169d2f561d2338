namespace Shared.StaticData.Rules;

/// <summary>The data that the rules look at.</summary>
/// <param name="tables">All tables, those of the server too.</param>
/// <param name="texts">The texts by language code.</param>
/// <param name="hasAsset">Whether an asset key leads to an asset.</param>
public sealed class ContentScope(
    StaticDataContext tables, IReadOnlyDictionary<string, TextTableData> texts, Func<string, bool> hasAsset)
{
    private const string OriginalLanguage = "en";

    private readonly Dictionary<(Type, string), HashSet<long>> _keys = [];

    public StaticDataContext Tables { get; } = tables;

    public IReadOnlyDictionary<string, TextTableData> Texts { get; } = texts;

    /// <summary>The texts that all other languages are translated from.</summary>
    public TextTableData Original { get; } = texts.GetValueOrDefault(OriginalLanguage) ?? new();

    public Func<string, bool> HasAsset { get; } = hasAsset;

    /// <summary>The rows of a table; none when it isn't loaded.</summary>
    public IReadOnlyList<T> Rows<T>() where T : StaticInfoBase => Tables.GetGroup<T>()?.GetList() ?? [];

    /// <summary>Whether a table has a row with that value in a column.</summary>
    public bool HasKey(Type table, string column, long value)
    {
        if (!_keys.TryGetValue((table, column), out var values))
        {
            var property = table.GetProperty(column)!;
            var rows = Tables.GetGroups().GetValueOrDefault(table)?.GetList() ?? [];
            _keys.Add((table, column), values = [.. rows.Select(row => Cell.ToNumber(property.GetValue(row)))]);
        }
        return values.Contains(value);
    }

    /// <summary>Every value in every table and in the constants; list columns give one cell per entry.</summary>
    public IEnumerable<Cell> Cells()
    {
        foreach (var group in Tables.GetGroups().Values)
        {
            foreach (var row in group.GetList())
            {
                foreach (var cell in Cell.Of(row, $"{row.ID}")) yield return cell;
            }
        }
        if (Tables.TableConstant is { } constants)
        {
            foreach (var cell in Cell.Of(constants, "-")) yield return cell;
        }
    }
}
